/*
 * Opens the guild's tab with its rows hidden and loading set back to the beginning, or closes it
 * and moves a player who was reading there to the channel for everybody.
 */
#include "chat/guild_channel.h"

#include "chat/chat.h"
#include "chat/chat_text_info.h"
#include "menu/game_control.h"
#include "menu/switch_button.h"

// A closed tab stays visible, but faint and deaf to touches.
static void show_tab(Chat& chat, bool open) {
    chat.Button_guild->takes_touches = open;
    chat.Text_Chat_Guild->colour = {1, 1, 1, open ? 1 : 0.32f};
}

void open_guild_channel() {
    Chat& chat = *Chat::CH;
    chat.noGuild = false;
    show_tab(chat, true);
    if (const Ref<SwitchButton> tab = chat.Button_guild->get<SwitchButton>()) tab->chatLastID = 0;
    for (auto& message : chat.array_Chat_guild) message->Father->hide();
    Game_Control::GC->Scroll_View_Chat_Guild->hide();
}

void close_guild_channel() {
    Chat& chat = *Chat::CH;
    show_tab(chat, false);
    if (Chat::CurrentChat == Chat::guild) chat.open_tab(*chat.Button_global->get<SwitchButton>());
}
