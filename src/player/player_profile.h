// The player's own name, level, avatar and account as the menus show them.
#pragma once

#include "engine/engine.h"

struct PlayerProfile {
    SCENE_NODES(Text_id, Text_Champions_server)
    SCENE_NODES(Text_Name_Leader_player, Text_Name_arena_player, Text_Name_avatar_panel, Text_Name_Change)
    SCENE_NODES(Text_Level_Select_Avatar, Text_player_leader_level, Text_player_arena_level, Text_Player_Level)

    void show_name(const std::string& name) const;
    void show_player_level() const;

    SCENE_NODES(Slider_Exp_Bar, Text_Exp_root)
    void show_experience(int total) const;  // how far he is in his level

    SCENE_NODES(Avatar_Menu, Player_leader_avatar, Player_arena_avatar, Avatar_image)
    SCENE_NODES(Avatar_Ramka_menu, Leader_Ramka, Arena_Ramka, Avatar_Ramka_setting)
    void show_avatar() const;
    void show_frame() const;

    SCENE_NODES(Text_mail_account, Panel_Registration, Panel_Change_Password, Input_Change_Slogan, Text_day_hearths)
    SCENE_NODES(Text_silver_chest, RedPoint_FreeSummon, Red_Point_SummonRoot)

    int reputation = 0;  // earned in the labyrinth, -255 to 255

    int FirstPurchase = 0;  // its gift: 0 not earned, 1 ready, 2 taken
    SCENE_NODES(Button_GetRewardFirstGift, Red_Point_FirstPurchase, Red_Point_FirstPurchase_Root)
};
