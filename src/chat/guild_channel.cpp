#include "chat/guild_channel.h"

#include "chat/chat.h"
#include "menu/game_control.h"
#include "menu/switch_button.h"

static void show_tab(Chat& chat, bool open) {
    chat.Button_guild->takes_touches = open;
    chat.Text_Chat_Guild->colour = {1, 1, 1, open ? 1 : 0.32f};
}

void open_guild_channel() {
    Chat& chat = *Chat::CH;
    chat.noGuild = false;
    show_tab(chat, true);
    if (const Ref<SwitchButton> tab = chat.Button_guild->get<SwitchButton>()) tab->chatLastID = 0;
    if (const Node* messages = Game_Control::GC->Scroll_View_Chat_Guild->child(0))
        for (Node* message : messages->children()) message->hide();
}

void close_guild_channel() {
    constexpr int everybody = 1, guild = 2;
    Chat& chat = *Chat::CH;
    show_tab(chat, false);
    if (Chat::CurrentChat == guild) chat.Button_global->get<SwitchButton>()->ButtonClick_ChatList(everybody);
}
