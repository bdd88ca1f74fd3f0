// Private chats: the server keeps them, and tells in which something new stands.
#include "chat/chat.h"
#include "chat/chat_text_info.h"
#include "engine/numbers.h"
#include "engine/text.h"
#include "menu/control_panel.h"
#include "menu/game_control.h"
#include "menu/switch_button.h"
#include "net/send_data.h"
#include "net/server_urls.h"
#include "settings/music.h"
#include "shop/check_every.h"

OPERATIONS(SendData, M_CreateChat, M_DeleteChat)

// Pairs of a player's identifier and name.
static void read_partners(const std::string& answer, const std::function<void(int, std::string_view)>& take) {
    // A pair whose identifier is no number is passed over without ending the loop.
    for (const Fields& partner : records(split(answer, mark::dash), 2))
        if (const auto player = read_int(partner[0])) take(*player, partner[1]);
}

// Gives null when no tab belongs to the player. Callers use that to decide whether to add one.
Ref<SwitchButton> Chat::tab_with(int player) const {
    const auto tab =
        std::ranges::find_if(PrivateChatIdList, [&](auto& one) { return one && one->PlayerChatId == player; });
    return tab == PrivateChatIdList.end() ? nullptr : *tab;
}

// Doesn't look for an existing tab, so callers ask tab_with first; otherwise a player would get
// two. Gives null, and lists nothing, if the button can't be copied or has no SwitchButton.
Ref<SwitchButton> Chat::add_tab(int player, std::string_view name) {
    Node* button = copy(Pref_Chat_AnotherPlayer, Content_Chat_type);
    Ref<SwitchButton> tab = button ? button->get<SwitchButton>() : nullptr;
    if (!tab) return nullptr;
    button->show();
    tab->PlayerChatId = player;
    tab->Text_namePlayer->text = name;
    // All private tabs share this one canvas. What tells them apart is PlayerChatId, not the place
    // where they show their messages.
    tab->TargetCanvas = Game_Control::GC->Scroll_View_Chat_Player;
    PrivateChatIdList.push_back(tab);
    return tab;
}

Task<> Chat::getOpenChats() {
    const Reply reply =
        co_await post_quietly(ServerUrls::StatGetUrl, session_form("m_getOpenChats"), {.players_words = true});
    if (!reply) co_return;
    read_partners(reply.text, [&](int player, std::string_view name) {
        // Tabs that exist are left as they are, so asking again adds just the partners that are
        // new.
        if (!tab_with(player)) add_tab(player, name);
    });
}

Task<> SendData::CheckPrivate() {
    const Reply reply = co_await post_quietly(ServerUrls::StatSetUrl, session_form("m_checkPrivate"),
                                              {.players_words = true, .changes = false});
    // Without news the function ends here, and the timer at the end keeps its value.
    if (!reply || reply.text.empty()) co_return;
    Chat& chat = *Chat::CH;
    read_partners(reply.text, [&](int player, std::string_view name) {
        Ref<SwitchButton> tab = chat.tab_with(player);
        // The open chat needs no mark. One that is marked already is left alone too, so the two
        // marks outside the tabs aren't raised a second time for the same tab.
        if (tab && (tab == SwitchButton::PrevSelectedChat || tab->RedPointChat->shown())) return;
        // A player who has no tab yet gets one here, so a chat begun by the other side appears
        // without getOpenChats.
        if (!tab) tab = chat.add_tab(player, name);
        for (auto& mark : {tab->RedPointChat, chat.Red_Point_Chat, chat.Red_Point_Chat_Mini}) mark->show();
    });
    CheckEvery::timerCheck = 60;
}

void SendData::M_CreateChat() {
    Music::StopAnyPlayingVoice(true);
    start(CreateChat());
}

Task<> SendData::CreateChat() {
    // Lives until the coroutine ends, so it also covers the wait for the server.
    const Blocked blocked;
    const Reply reply = co_await post(
        ServerUrls::StatSetUrl, session_form("m_createNewChat").add("targetId", Chat_text_info::selected_player_id));
    if (reply) Chat::CH->NewChat();
}

void SendData::M_DeleteChat() {
    // Deleting makes sense just for an open private chat; in other channels the press does
    // nothing.
    if (!Control_Panel::ignores_presses() && Chat::CurrentChat == Chat::private_chat) start(DeleteChat());
}

Task<> SendData::DeleteChat() {
    const Blocked blocked;
    const Reply reply =
        co_await post(ServerUrls::StatSetUrl, session_form("m_deleteChat").add("targetId", Chat::SelectedPrivateId));
    // The chat goes from the screen after the server has agreed. A refusal leaves it as it was.
    if (reply) Chat::CH->DeleteChat();
}
