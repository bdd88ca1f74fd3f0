// The chat: a global channel, the guild's and private ones.
#pragma once

#include "chat/chat_news.h"
#include "chat/link_preview.h"
#include "engine/engine.h"
#include "net/request.h"

class Chat_text_info;
class Friend_info;
class SwitchButton;

// Where a request was sent from. What it brings is of use there only: the player may have gone elsewhere meanwhile.
struct ChatPlace {
    Ref<SwitchButton> tab;
    int channel = 0, last_id = 0;
    static ChatPlace now();
    bool operator==(const ChatPlace&) const = default;
};

class Chat : public Component, public Features<ChatNews, LinkPreview> {
public:
    static inline Ref<Chat> CH;

    enum Channel { everybody = 1, guild, private_chats, private_chat };
    static inline int CurrentChat = everybody;
    static inline int SelectedPrivateId = 0;  // with whom the private chat is that is open; 0 for none

    void OpenChat() { start(CheckChat(true)); }
    Task<> CheckChat(bool list_down);  // fetches the new messages; true, for who asked for it: and shows the last
    float timer_check_chat = 5;        // seconds until that happens by itself
    bool noGuild = false;              // closes the guild's channel

    void open_tab(SwitchButton& tab);
    void go_back_to_everybody();  // when the window has closed
    // What the server answered, put into the rows of the open channel.
    void ParseChatGlobal(const std::string& dataLoad);
    void ParseChatGuild(const std::string& dataLoad);
    void ParseChatPlayer(const std::string& dataLoad);

    // Writing. Typed or spoken, a message goes the same way: its form begins and its answer is taken here.
    void Send_Text_Chat();
    Form message_form(const std::string& text) const;
    void add_partner(Form& form) const;                              // of a private chat
    void take_answer(const Reply& reply, const ChatPlace& asked);    // shows what is new, or the error
    void CloseAnswer();                                              // what is written answers nobody any more
    double timer_limit_chat_global = 0, timer_limit_chat_other = 0;  // seconds until the next may be sent
    SCENE_NODES(ramka_for_Send_Message, Input_Text_Chat, Button_Chat_Send, Text_AnswerAdress, Button_Close_Answer)

    // Private chats, each with a tab of its own.
    Task<> getOpenChats();  // brings back their tabs
    void NewChat();         // with Chat_text_info::selected_player_id
    void DeleteChat();      // the open one
    Ref<SwitchButton> tab_with(int player) const;
    Ref<SwitchButton> add_tab(int player, std::string_view name);
    void hide_private_messages();
    std::vector<Ref<SwitchButton>> PrivateChatIdList;
    SCENE_NODES(Pref_Chat_AnotherPlayer, Content_Chat_type, ramka_private_buttons)
    SCENE_NODES(Red_Point_Chat, Red_Point_Chat_Mini)

    // Players whose messages aren't shown.
    void M_BlockPlayerChat();  // the partner of the open private chat
    Task<> LoadBlockPlayers();
    void CheckChatBlockAndUnblockMessage();  // shows the messages and news that the player wants to see
    void tell_news_again();                  // in another language
    std::vector<Ref<Friend_info>> list_block_player;
    SCENE_NODES(Content_Block, BlockPlayer_Prefab)  // their list, and what its rows are copied from
    SCENE_NODES(Text_Accept_Block_Chat)

    // The window. Each list is in the order on screen.
    std::vector<Ref<Chat_text_info>> array_Chat_global, array_Chat_guild, array_Chat_another_player;
    SCENE_NODES(Message_Prefab, Private_Message_Prefab)  // what their rows are copied from
    SCENE_NODES(Panel_Chat, Background_ChatImage, Button_global, Button_guild, Text_Chat_Guild)
    SCENE_NODES(Not_loaded)         // in place of a list that is hidden, as all are until the server has answered
    Picture Reput_red, Reput_blue;  // backs of a bad and of a good reputation

    void M_TurnOnMusicChat();

protected:
    void wake() override;
    void first_step() override;
    void step() override;

private:
    void turn_to(SwitchButton& tab);
    void show_messages(const std::string& answer, bool list_down);
    void show_error(const std::string& answer);
    Task<> SendChatMessage();
    Task<> BlockPlayer();
};
