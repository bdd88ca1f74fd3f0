// Friendships begin with a request and end with a tap.
#include "chat/chat_text_info.h"
#include "friends/friends.h"
#include "menu/control_panel.h"
#include "menu/game_control.h"
#include "menu/switch_button.h"
#include "net/error_list.h"
#include "net/server_urls.h"
#include "player/friend_info.h"
#include "player/other_player.h"

void Friend_info::M_AddFriend() {
    if (Control_Panel::ignores_presses()) return;
    // Remembered so that add_friend can change the buttons of this very row when the answer comes.
    SelectedFriendInfoSearch = this;
    Friends::FR->start(Friends::FR->add_friend(friend_id));
}
void Friends::M_AddFriend() { start(add_friend(Chat_text_info::selected_player_id)); }

Task<> Friends::add_friend(int id) {
    const Blocked blocked;
    const Form form = session_form("m_addFriend", {{"TargetId", id}});
    const Reply reply = co_await post(ServerUrls::StatSetUrl, form);
    // Any text but these two ends the routine with nothing changed on the screen.
    const bool asked = reply.text == "Done", is_friend = reply.text == "DoubleAccept";  // he had asked, too
    if (!asked && !is_friend) co_return;
    // The same codes that show_relation reads: "1" for a request already sent, "2" for a friend.
    const std::string_view relation = asked ? "1" : "2";
    OtherPlayer::OP->show_relation(relation);
    // SelectFriend sets this row as well, so it is touched only while the search is on the screen.
    if (Panel_FriendSearch->shown() && Friend_info::SelectedFriendInfoSearch)
        Friend_info::SelectedFriendInfoSearch->show_relation(relation);
    const Ref<SwitchButton> tab = SwitchButton::CurrentFriendSwitchButton;
    if (!tab) co_return;
    // A new request matters only to an open outcoming tab. A friendship reloads whichever tab is
    // open, provided the search is shown.
    const bool list_changes = asked ? tab->ValueSwitch == outcoming : Panel_FriendSearch->shown();
    if (list_changes) start(load_open_tab());
}

void Friends::M_AcceptFriend() { start(AcceptFriendRoutine()); }

// Works on the row that SelectFriend chose before. Only the count is raised here, 12 to 13 for
// example; the list of friends is not loaded.
Task<> Friends::AcceptFriendRoutine() {
    const Blocked blocked;
    const Form form = session_form("m_acceptFriend", {{"player_accept_id", Friend_info::selectedFriend}});
    if (!co_await post(ServerUrls::StatSetUrl, form)) co_return;
    show_count(friend_count + 1);
    // The row must be hidden before the empty text is judged, as only shown rows count.
    Friend_info::SelectedFather->hide();
    show_whether_empty(incoming);
}

// These change and tell nothing when the server refuses.
static Task<bool> is_done(const char* method, const char* field, std::string_view done) {
    const Form form = session_form(method, {{field, Friend_info::selectedFriend}});
    const Reply reply = co_await ask(ServerUrls::StatSetUrl, form);
    if (!reply.arrived && !reply.lost) ErrorList::CheckError("Error: no_answer");
    // Success is this exact word; any other answer makes the callers leave the row in place.
    co_return reply.text == done;
}

// The three pointers are used after a wait, so they must outlive the call. String literals, as
// both callers pass, do.
Task<> Friends::withdraw(const char* method, const char* field, const char* done, Tab tab) {
    const Blocked blocked;
    if (!co_await is_done(method, field, done)) co_return;
    Friend_info::SelectedFather->hide();
    show_whether_empty(tab);
}
void Friends::M_RejectFriend() {
    if (!Control_Panel::ignores_presses())
        start(withdraw("m_rejectFriend", "player_reject_id", "Done_Reject", incoming));
}
void Friends::M_CancelRequestFriend() {
    if (!Control_Panel::ignores_presses())
        start(withdraw("m_cancelRequestFriend", "player_cancel_id", "Done_Cancel", outcoming));
}

void Friends::M_DeleteFriend() {
    if (!Control_Panel::ignores_presses()) start(DeleteFriendRoutine());
}

Task<> Friends::DeleteFriendRoutine() {
    const Blocked blocked;
    if (!co_await is_done("m_deleteFriend", "player_delete_id", "Done_Delete")) co_return;
    Control_Panel::close_around(Game_Control::GC->Panel_Another_Unit_Info);
    Friend_info::SelectedFather->hide();
    // Counted afresh from the rows still shown, after the deleted one is hidden: 13 become 12.
    show_count(int(std::ranges::count_if(array_Friends_Prefab, [](auto& row) { return row->node()->shown(); })));
    show_whether_empty(friends);
    // The deleted friend may have held the last heart to send or to take.
    check_hearts();
}
