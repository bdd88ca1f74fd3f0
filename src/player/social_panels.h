// What the menu holds of mail, friends, avatars and other players.
#pragma once

#include "engine/engine.h"

class Mail;
class Player_Arena;

struct SocialPanels {
    std::vector<Ref<Mail>> All_Mail_list;  // the newest first
    SCENE_NODES(Content_Mail, Panel_Empty_Mail)
    SCENE_NODES(Panel_Another_Unit_Info)  // the card of another player
    // What its head tells, taken from the row that was tapped.
    SCENE_NODES(Another_Player_Avatar, Another_Player_Ramka, Text_Another_Player_Id, Text_Another_Player_Server,
                Text_Account_Player_Name, Text_Another_Player_Level, Reputation_back_Another_Player,
                BackgroundReputation_AnotherPlayer)

    SCENE_NODES(Panel_Change_Avatar, Content_Avatar, Content_Avatar_Skin)
    SCENE_NODES(Text_avatarRamkaInfo)  // how a locked frame is earned

    // Past arena battles; the arrows tell which way the player's place has moved.
    SCENE_MEMBERS(std::vector<Ref<Player_Arena>>, Enemy_history)
    SCENE_NODES(Text_History_noRecords)
    Picture Arrow_History_up{"Arrow_History_up"}, Arrow_History_down{"Arrow_History_down"},
        Arrow_History_equal{"Arrow_History_equal"};
    SCENE_NODES(ParticleForLeader_History_Left, ParticleForLeader_History_Right)
};
