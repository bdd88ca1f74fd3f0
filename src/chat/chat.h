// The chat: a global channel, the guild's and private ones.
#pragma once

#include "engine/engine.h"

class Chat_text_info;
class Friend_info;
class SwitchButton;

class Chat : public Component {
public:
    static inline Ref<Chat> CH;

    static inline int CurrentChat = 1;  // the channel: 1 everybody, 2 the guild, 3 the private chats, 4 one of them
    static inline int SelectedPrivateId = 0;  // with whom that one is; 0 for none

    Task<> getOpenChats();  // brings back the tabs of private chats
    void OpenChat();
    Task<> CheckChat(bool list_down);  // fetches the new messages, and shows the last of them
    void CloseAnswer();                // what is written answers nobody any more

    float timer_check_chat = 5;     // seconds until new messages are fetched
    bool outcome_campaign = true;   // the chat is told when the player wins on the map,
    bool outcome_leader = true;     // which leaders join him,
    bool outcome_evolution = true;  // which heroes evolve,
    bool outcome_myth = true;       // and what mythic artefacts he forges
    bool noGuild = false;           // closes the guild's channel

    std::vector<Ref<SwitchButton>> PrivateChatIdList;                           // the tabs of private chats
    SCENE_MEMBERS(std::vector<Ref<Chat_text_info>>, array_Chat_another_player)  // the messages of the one that is open
    SCENE_NODES(Red_Point_Chat, Red_Point_Chat_Mini, Text_Accept_Block_Chat)

    SCENE_NODES(ramka_for_Send_Message, Input_Text_Chat, Text_AnswerAdress, Button_Close_Answer)

    std::vector<Ref<Friend_info>> list_block_player;
    SCENE_NODES(Content_Block, BlockPlayer_Prefab)  // their list, and what its rows are copied from

    // The hero that somebody shows.
    std::array<int, 5> Pas_type{}, Pas_value_1{}, Pas_value_2{}, Pas_value_3{}, Pas_value_4{}, Pas_value_5{};
    SCENE_NODES(Ramka_Selected_Skill_chat, Text_Skill_Info_Chat_name, Text_Skill_Info_Chat)

    Picture Reput_red, Reput_blue;  // backs of a bad and of a good reputation

    SCENE_NODES(Background_ChatImage, Button_global, Button_guild, Text_Chat_Guild)

protected:
    void wake() override { CH = this; }
};
