// The chat's window and its channels: everybody, the guild, the list of private chats, and each of those.
#include "chat/chat.h"
#include "chat/chat_text_info.h"
#include "engine/words.h"
#include "menu/control_panel.h"
#include "menu/game_control.h"
#include "menu/switch_button.h"
#include "settings/music.h"

OPERATIONS(SwitchButton, ButtonClick_ChatList)

namespace {

constexpr int private_chats = 3, private_chat = 4;

void show_chat_background(bool shown) {
    Game_Control::GC->Background_chat->show(shown);
    Game_Control::GC->Background_menu->show(!shown);
}

ENGINE_AT_START({
    panel_preparations()["Panel_Chat"] = [](Control_Panel& button) {
        button.not_first_time_open = false;  // no clip: it is filled each time
        show_chat_background(true);
        Chat::CH->call_later<&Chat::OpenChat>(0.15);
        return true;
    };
    panel_endings()["Panel_Chat"] = [] {
        Music::StopAnyPlayingVoice(false);
        show_chat_background(false);
        Chat::CH->timer_check_chat = 30;
        Chat::CH->start(Music::change(&Music::Chat_source, &Music::Menu_Music_source));
    };
})

bool is_open(const SwitchButton& tab, int channel) {
    if (channel != private_chat) return tab.TargetCanvas->canvas_on;
    return Chat::SelectedPrivateId != 0 && Chat::SelectedPrivateId == tab.PlayerChatId;
}

// All private chats share their rows, so the next one is loaded from its beginning.
void leave(SwitchButton& tab) {
    if (tab.ValueSwitch != private_chat) return;
    tab.chatLastID = 0;
    for (auto& message : Chat::CH->array_Chat_another_player) message->Father->hide();
}

void begin_private_chat(SwitchButton& tab) {
    const Chat& chat = *Chat::CH;
    tab.chatLastID = 0;
    Chat_text_info::selected_player_id = tab.PlayerChatId;
    chat.Text_Accept_Block_Chat->text = localized("BlockPlayer2", tab.Text_namePlayer->text);
    tab.RedPointChat->hide();
    const bool more_to_read =
        std::ranges::any_of(chat.PrivateChatIdList, [](auto& other) { return other->RedPointChat->shown(); });
    if (more_to_read) return;
    chat.Red_Point_Chat->hide();
    chat.Red_Point_Chat_Mini->hide();
}

void change_channel(SwitchButton& tab, int channel) {
    const Game_Control& menu = *Game_Control::GC;
    const Chat& chat = *Chat::CH;
    if (const Ref<SwitchButton> before = std::exchange(SwitchButton::PrevSelectedChat, &tab)) {
        leave(*before);
        if (before->TargetCanvas != tab.TargetCanvas) before->TargetCanvas->canvas_on = false;
    }
    lay_behind(menu.Selected_chat, tab.node());
    if (channel == private_chat) begin_private_chat(tab);
    Chat::SelectedPrivateId = channel == private_chat ? tab.PlayerChatId : 0;
    Chat::CurrentChat = channel;
    chat.ramka_for_Send_Message->show(channel != private_chats);
    chat.Input_Text_Chat->text.clear();
    for (auto& list : {menu.Scroll_View_Chat_Global, menu.Scroll_View_Chat_Guild, menu.Scroll_View_Chat_Player})
        list->scroll->stop();
}

}  // namespace

void SwitchButton::ButtonClick_ChatList(int value) {
    Music::StopAnyPlayingVoice(true);
    Game_Control::GC->Sound_Click->sound->play();
    if (!is_open(*this, value)) {
        change_channel(*this, value);
        Chat::CH->timer_check_chat = 30;
        start(Chat::CH->CheckChat(true));
    }
    Chat::CH->CloseAnswer();
}

void Chat::CloseAnswer() {
    for (const auto& part : {Button_Close_Answer, Text_AnswerAdress}) part->hide();
    Text_AnswerAdress->text.clear();
}
