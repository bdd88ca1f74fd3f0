// What the menu holds of mail, friends, avatars and other players.
#pragma once

#include "engine/engine.h"

class Friend_info;
class Mail;
class Player_Arena;

struct SocialPanels {
    std::vector<Ref<Mail>> All_Mail_list;                          // the newest first
    SCENE_NODES(Content_Mail, Panel_Empty_Mail, All_objects_Mail)  // the last is the letter that is read
    SCENE_NODES(Panel_Another_Unit_Info)                           // the card of another player
    // What its head tells, taken from the row that was tapped.
    SCENE_NODES(Another_Player_Avatar, Another_Player_Ramka, Text_Another_Player_Id, Text_Another_Player_Server,
                Text_Account_Player_Name, Text_Another_Player_Level, Reputation_back_Another_Player,
                BackgroundReputation_AnotherPlayer)

    SCENE_NODES(friend_hearth_root)                           // the hearts that friends send each other
    std::vector<Ref<Friend_info>> array_friendSearch_Prefab;  // whom the last search has found
    SCENE_NODES(Input_Search_Player, Text_NoResultSearchFriend)

    SCENE_NODES(Background_chat, Scroll_View_Chat_Global, Scroll_View_Chat_Guild, Scroll_View_Chat_Player)

    SCENE_NODES(Panel_Change_Avatar, Content_Avatar, Content_Avatar_Skin)
    SCENE_NODES(Text_avatarRamkaInfo)  // how a locked frame is earned

    // Past arena battles; the arrows tell which way the player's place has moved.
    SCENE_MEMBERS(std::vector<Ref<Player_Arena>>, Enemy_history)
    SCENE_NODES(Text_History_noRecords)
    Picture Arrow_History_up{"Arrow_History_up"}, Arrow_History_down{"Arrow_History_down"},
        Arrow_History_equal{"Arrow_History_equal"};
};
