// The chat: a global channel, the guild's and private ones.
#pragma once

#include "engine/engine.h"

class Chat_text_info;
class Friend_info;
class SwitchButton;

class Chat : public Component {
public:
    static inline Ref<Chat> CH;
    static inline int CurrentChat = 1;        // 1 global, 2 guild, 4 private
    static inline int SelectedPrivateId = 0;  // the other player of the open private chat, 0 for none

    Task<> getOpenChats();
    Task<> NewChat();
    void DeleteChat();
    Task<> LoadBlockPlayers();

    float timer_check_chat = 5;  // seconds until new messages are fetched
    bool noGuild = false;        // closes the guild's channel

    std::vector<Ref<Chat_text_info>> array_Chat_guild;
    std::vector<Ref<Friend_info>> list_block_player;
    std::vector<Ref<SwitchButton>> PrivateChatIdList;  // tabs of the private chats
    Ref<SwitchButton> newChat;                         // the tab made last

    Picture Reput_red, Reput_blue;  // backs of a bad and of a good reputation

    SCENE_NODES(Canvas_Chat, Background_ChatImage, Input_Text_Chat, Red_Point_Chat, Red_Point_Chat_Mini,
                // Channels, and what the tabs of private ones are copied from
                Button_global, Button_guild, Text_Chat_Guild, Content_Chat_type, Pref_Chat_AnotherPlayer,
                // Blocked players
                Content_Block, BlockPlayer_Prefab,
                // Tells of other players' successes
                Notification_player_achievement)

protected:
    void wake() override;
};
