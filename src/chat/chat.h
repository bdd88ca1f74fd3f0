// The chat: a global channel, the guild's and private ones.
#pragma once

#include "engine/engine.h"

class Friend_info;

class Chat : public Component {
public:
    static inline Ref<Chat> CH;

    Task<> getOpenChats();  // brings back the tabs of private chats

    float timer_check_chat = 5;    // seconds until new messages are fetched
    bool outcome_campaign = true;  // the chat is told when the player wins on the map
    bool outcome_leader = true;    // and which leaders join him
    bool noGuild = false;          // closes the guild's channel

    std::vector<Ref<Friend_info>> list_block_player;
    SCENE_NODES(Content_Block, BlockPlayer_Prefab)  // their list, and what its rows are copied from

    // The hero that somebody shows.
    std::array<int, 5> Pas_type{}, Pas_value_1{}, Pas_value_2{}, Pas_value_3{}, Pas_value_4{}, Pas_value_5{};
    SCENE_NODES(Ramka_Selected_Skill_chat, Text_Skill_Info_Chat_name, Text_Skill_Info_Chat)

    Picture Reput_red, Reput_blue;  // backs of a bad and of a good reputation

    SCENE_NODES(Background_ChatImage, Button_guild, Text_Chat_Guild)

protected:
    void wake() override { CH = this; }
};
