// The chat's window and its channels: everybody, the guild, the list of private chats, and each of those.
#include "chat/chat.h"
#include "chat/chat_text_info.h"
#include "engine/scene.h"
#include "engine/words.h"
#include "menu/control_panel.h"
#include "menu/game_control.h"
#include "menu/switch_button.h"
#include "settings/music.h"

OPERATIONS(SwitchButton, ButtonClick_ChatList)
OPERATIONS(Chat, M_TurnOnMusicChat)

namespace {

Task<> chat_music() { return Music::change(&Music::Menu_Music_source, &Music::Chat_source); }

// Ties the chat to its panel by name. Opening only schedules OpenChat; closing stops a voice,
// gives the music back to the menu and a moment later returns to the channel for everybody.
ENGINE_AT_START({
    panel_preparations()["Panel_Chat"] = [](Control_Panel& button) {
        button.not_first_time_open = false;  // no clip: it is filled each time
        Chat::CH->call_later<&Chat::OpenChat>(0.15);
        return true;
    };
    panel_endings()["Panel_Chat"] = [] {
        Music::StopAnyPlayingVoice(false);
        // If another channel is still selected, go_back_to_everybody replaces this 30 with 0 after
        // its delay.
        Chat::CH->timer_check_chat = 30;
        Chat::CH->start(Music::change(&Music::Chat_source, &Music::Menu_Music_source));
        Chat::CH->call_later<&Chat::go_back_to_everybody>(0.15);  // hardly anything is left to be seen by then
    };
})

bool is_open(const SwitchButton& tab, int channel) {
    // Private chats can't be told apart by their canvas, which they share, so there the player's
    // id decides. An id of 0 means that no private chat is selected.
    if (channel != Chat::private_chat) return tab.TargetCanvas->canvas_on;
    return Chat::SelectedPrivateId != 0 && Chat::SelectedPrivateId == tab.PlayerChatId;
}

// All private chats share their rows, so the next one is loaded from its beginning.
void leave(SwitchButton& tab) {
    // The other channels keep their rows and their chatLastID, so they can go on from where they
    // were.
    if (tab.ValueSwitch != Chat::private_chat) return;
    tab.chatLastID = 0;
    tab.TargetCanvas->hide();
    Chat::CH->hide_private_messages();
}

void begin_private_chat(SwitchButton& tab) {
    const Chat& chat = *Chat::CH;
    tab.chatLastID = 0;
    Chat_text_info::selected_player_id = tab.PlayerChatId;
    chat.Text_Accept_Block_Chat->text = localized("BlockPlayer2", tab.Text_namePlayer->text);
    tab.RedPointChat->hide();
    // This tab's own red point must be hidden before the search, or it would be found here and
    // keep the two common points alight. Those go out only when no private chat has anything
    // unread.
    const bool more_to_read =
        std::ranges::any_of(chat.PrivateChatIdList, [](auto& other) { return other->RedPointChat->shown(); });
    if (more_to_read) return;
    chat.Red_Point_Chat->hide();
    chat.Red_Point_Chat_Mini->hide();
}

// The player's card, and what it lies on: one of these screens, and perhaps a window of it.
void close_card() {
    static const std::set<std::string_view> screens = {
        "Panel_Friends",   "Panel_FriendSearch", "Panel_Arena",       "Panel_History_Arena",
        "Panel_Guild",     "Panel_Map",          "Panel_Map_Elite",   "Panel_ShowFriendsOnMap",
        "Panel_Champions", "Panel_Boss",         "Panel_Boss_leader", "Panel_Referal"};
    // A panel is closed only if it is shown, bears one of these names and has a Control_Panel;
    // other nodes are passed over.
    for_each_node([&](Node& panel) {
        const bool goes = panel.name == "Panel_Another_Unit_Info" || screens.contains(panel.name);
        auto* control = panel.shown() && goes ? panel.get<Control_Panel>() : nullptr;
        if (control) control->close_at_once();
    });
}

}  // namespace

void Chat::hide_private_messages() {
    for (auto& message : array_Chat_another_player) message->Father->hide();
}

// Turning comes first, so that CheckChat starts with CurrentChat and SelectedPrivateId already set
// to the new tab.
void Chat::open_tab(SwitchButton& tab) {
    turn_to(tab);
    start(CheckChat(true));
}

// There the main screen's line comes from. And what is fetched from a private chat counts as read: nothing would tell
// the player of his friend's answer.
void Chat::go_back_to_everybody() {
    if (CurrentChat == everybody) return;
    // The unfinished words are stored on the tab being left, because turn_to overwrites the input
    // with those of the next tab. When the player comes back, turn_to takes them out again.
    SwitchButton::PrevSelectedChat->half_written = Input_Text_Chat->text;
    turn_to(*Button_global->get<SwitchButton>());
    timer_check_chat = 0;
}

void Chat::turn_to(SwitchButton& tab) {
    const Game_Control& menu = *Game_Control::GC;
    const int channel = tab.ValueSwitch;
    // The old tab is left before the new one is switched on. From one private chat to another both
    // have the same canvas, and in the opposite order it would end up switched off. On the first
    // call there is no tab to leave.
    if (const Ref<SwitchButton> before = std::exchange(SwitchButton::PrevSelectedChat, &tab)) {
        leave(*before);
        before->TargetCanvas->canvas_on = false;
    }
    tab.TargetCanvas->canvas_on = true;
    lay_behind(menu.Selected_chat, tab.node());
    if (channel == private_chat) begin_private_chat(tab);
    // Outside a private chat this must be 0, or is_open would take the last one for still open and
    // a press on its tab would do nothing but close the answer.
    SelectedPrivateId = channel == private_chat ? tab.PlayerChatId : 0;
    CurrentChat = channel;
    ramka_private_buttons->show(channel == private_chat);
    // private_chats is the list and private_chat is one chat out of it; only the list has no field
    // for writing.
    ramka_for_Send_Message->show(channel != private_chats);
    Input_Text_Chat->text = std::exchange(tab.half_written, "");
    for (auto& list : {menu.Scroll_View_Chat_Global, menu.Scroll_View_Chat_Guild, menu.Scroll_View_Chat_Player})
        list->scroll->stop();
    Not_loaded->hide();
    CloseAnswer();
}

void SwitchButton::ButtonClick_ChatList(int value) {
    Music::StopAnyPlayingVoice(true);
    Game_Control::GC->Sound_Click->sound->play();
    // A press on the tab that is already open loads nothing and just drops the answer that was
    // begun.
    if (is_open(*this, value)) return Chat::CH->CloseAnswer();
    Chat::CH->open_tab(*this);
}

void Chat::NewChat() {
    const Game_Control& menu = *Game_Control::GC;
    // Asked before the panel is shown, since afterwards it would be true in any case. The music
    // changes only if the chat wasn't open yet.
    const bool was_open = Panel_Chat->shown();
    const int player = Chat_text_info::selected_player_id;
    // A player who already has a tab gets that one again; a second tab for the same id would make
    // is_open true for both.
    const Ref<SwitchButton> known = tab_with(player),
                            tab = known ? known : add_tab(player, menu.Text_Account_Player_Name->text);
    close_card();
    Panel_Chat->show();
    open_tab(*tab);
    if (!was_open) start(chat_music());
}

void Chat::DeleteChat() {
    if (CurrentChat != private_chat) return;
    // A copy is needed, because open_tab puts another tab into PrevSelectedChat. The node is
    // destroyed last: while turning away, turn_to still calls leave on this tab and switches off
    // its canvas.
    const Ref<SwitchButton> gone = SwitchButton::PrevSelectedChat;
    std::erase(PrivateChatIdList, gone);
    open_tab(*Button_global->get<SwitchButton>());
    gone->node()->destroy();
}

void Chat::M_TurnOnMusicChat() {
    if (!Control_Panel::ignores_presses()) start(chat_music());
}
