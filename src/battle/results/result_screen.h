// What a battle's end shows: a victory with its stars, heroes and rewards, or a defeat.
#pragma once

#include "engine/engine.h"

class Item;
class Win_Battle_Unit;

struct ResultScreen {
    SCENE_NODES(Panel_Victory, Panel_Lose, Panel_Pause)
    SCENE_NODES(Result_waits)  // for the server's answer, and with it all ways on
    SCENE_NODES(soundNewRang, lvlUpPlayer)
    SCENE_MEMBERS(Nodes, Lose_Anim)  // move when a battle is lost
    SCENE_NODES(Text_Why_lost)       // why it was lost, if nobody beat the heroes

    SCENE_NODES(Win_Logo, BluePanel_Win, Sun_Shaft)
    // The second star, the third, and the first, which every victory earns.
    SCENE_MEMBERS(Nodes, Stars_Anim)
    SCENE_NODES(Star_places)  // the world boss can't be beaten, and brings no stars
    SCENE_MEMBERS(std::vector<Ref<Win_Battle_Unit>>, Unit_exp_win)  // by the heroes' places
    SCENE_MEMBERS(Nodes, Reward_Win)                                // by kind
    // What a tap on a reward tells of it. An artefact has its own place there.
    SCENE_NODES(Text_Name_Item, Text_Info_Item, Icon_Item_info)
    SCENE_NODES(Back_Art_Info, Icon_Artefact_info, Rarity_Effect_info, Mythic_Effect_info, Artefact_set_back_info,
                Artefact_set_sprite_info, Artefact_class_Info, Text_RootLevel_equip, stat_art_icon_info_1,
                stat_art_icon_info_2)
    void tell_of(const Item& reward) const;

    SCENE_NODES(Panel_New_Level_Player)
    SCENE_NODES(Text_New_Level, Text_NewLvl_Crystals, Text_New_Max_energy, Avatar_image_Win, AvatarFrame_image_Win)

    // In the arena a place and a rank are at stake.
    SCENE_NODES(Win_Logo_Arena, Panel_New_Grade_Arena, Separator_top_win)
    SCENE_NODES(Arena_outcome, Arena_outcome_unknown)  // below the logo: one of them
    SCENE_NODES(Current_rank_image, Slider_Arena_Rank_exp, Text_New_Rank_Need, Text_New_Honor_Point, Text_Up_Honor,
                Text_New_Place, Icon_Up_Place, Text_Up_Place)
    SCENE_NODES(Old_Rang_image, New_Rang_image, Text_New_Level_Congratulation)  // of a new rank

    SCENE_NODES(Panel_Reconnect, Button_Reconnect)  // the report of a victory got no answer

    // Ways on from a victory: which of them are offered depends on the mode.
    SCENE_NODES(Button_RestartWin, icon_energy_win, Text_Have_Energy_battle, Button_ExitToMenu, Text_Button_ExitToMenu)
    SCENE_NODES(Button_RestartDefeat)
    SCENE_NODES(Button_ExitToMenuDungeon, icon_trial_win, Text_Have_Trial_battle)
    SCENE_NODES(Button_NextWave, Button_RestartWave, Button_ExitElite, Tutorial_Show_Click_ExitBattle)

    // The waves of an elite level, with what was won: lists by wave - 1.
    SCENE_NODES(Back_line_wave_end, back_line_wave_1, back_line_wave_2, Text_info_wave_next)
    SCENE_MEMBERS(Nodes, Galka_wave_win, stars_elite)
};
