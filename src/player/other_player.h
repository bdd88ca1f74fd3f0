// Another player's profile: how far he has come, who defends him in the arena, and what friends do with each other.
#pragma once

#include "engine/engine.h"
#include "engine/text.h"

class Slot_Leader;

class OtherPlayer : public Component {
public:
    static inline Ref<OtherPlayer> OP;

    // `list` tells where he was tapped. False when the answer can't be read: nothing has changed.
    bool show(const std::string& answer, int player, const std::string& list) const;
    SCENE_NODES(Alpha_Panel_Another_PlayerInfo)  // all that it fills

    void show_relation(std::string_view relation) const;  // "0" none, "1" he was asked, "2" a friend
    SCENE_NODES(Button_AddFriend, Text_Friend_Send_Request, Text_Friend_AlreadyFriend, Button_DeleteFriend,
                Button_Send_Message)
    SCENE_NODES(Button_DeleteRef, Button_Send_Message_ref)  // of invited players

    SCENE_NODES(Text_Power_Another_Player, Text_Another_Player_Slogan, Text_Another_Player_ArenaPlace,
                Text_Another_Player_Campaing, Text_Another_Player_Campaing_Elite, Text_Another_Player_Dungeon,
                Text_Another_Player_Labyrinth, Text_Another_Player_Collection, Text_Another_Player_Collection_Unit,
                Text_Another_Player_Collection_Gem, Text_Another_Player_Guild)
    SCENE_NODES(Guild_anotherplayer_flag, Guild_anotherplayer_logo)

    // His heroes stand in Game_Control's Player_Slot_AnotherHero.
    SCENE_MEMBERS(Nodes, Empty_Slot_AnotherHero)  // in their places while nobody does
    SCENE_MEMBERS(Ref<Slot_Leader>, Leader_AnotherLeader)
    SCENE_NODES(ParticleForLeader_AnotherLeader)

protected:
    void wake() override { OP = this; }

private:
    void offer_what_fits(int player, const std::string& list, std::string_view relation) const;
    void show_progress(const Fields& profile) const;
    void show_guild(const Fields& profile) const;
    void show_team(std::string_view team) const;
    void show_leader(const Fields& profile) const;
};
