// The lists of friends, of those who ask to be one, and of those whom the player has asked.
#include "engine/text.h"
#include "engine/words.h"
#include "friends/friends.h"
#include "menu/filling.h"
#include "menu/game_control.h"
#include "menu/switch_button.h"
#include "net/load_data.h"
#include "net/server_urls.h"
#include "net/take_fields.h"
#include "player/friend_info.h"
#include "player/player_look.h"
#include "settings/composed_texts.h"

namespace {

using Rows = std::vector<Ref<Friend_info>>;

// What one tab needs to be asked for and shown. The rows are a reference to the vector inside
// Friends, not a copy, and fields is the length of one record in the answer.
struct FriendList {
    const char* method;
    const Rows& rows;
    Ref<Node> scroll, none;  // the last tells that nobody is in it
    std::size_t fields;
};

// Whatever is neither incoming nor outcoming is treated as the friends' tab. Friends::FR must be
// set by then.
FriendList list_of(Friends::Tab tab) {
    const Friends& all = *Friends::FR;
    if (tab == Friends::incoming)
        return {"m_friendlist_income_New", all.array_Friends_Income_Prefab, all.Scroll_View_Incoming,
                all.Text_NoIncomingFriend, 7};
    if (tab == Friends::outcoming)
        return {"m_friendlist_outcome_New", all.array_Friend_Outcome_Prefab, all.Scroll_View_Outcoming,
                all.Text_NoOutcomingFriend, 7};
    return {"m_friendlist_New", all.array_Friends_Prefab, Game_Control::GC->Scroll_View_Friends, all.Text_NoFriend, 10};
}

// Being shown is the only mark of a row in use: fill sets it, and accepting, rejecting, cancelling
// or deleting hides the row. The counts and the empty texts rely on it.
bool is_used(const Ref<Friend_info>& row) { return row->node()->shown(); }

// To collect, "1" enables the button, "0" shows it disabled and "2" hides it; another value leaves
// it alone. The button to send is shown for "0" only.
void show_hearts(const Friend_info& row, std::string_view collect, std::string_view send) {
    const Game_Control& menu = *Game_Control::GC;
    if (collect == "0" || collect == "1")
        enable(row.friend_gift_get, collect == "1", menu.icon_health_get, menu.icon_health_get_black);
    if (collect == "0" || collect == "1" || collect == "2") row.friend_gift_get->show(collect != "2");
    row.friend_gift_set->show(send == "0");
}

// False when a number is missing. Only of friends it is told when they were here and what hearts there are.
bool show_friend(const Fields& player, Friend_info& row) {
    // The length tells the kind of record. Reputation comes last in both, at index 9 for a friend
    // and 6 for the others, so field 6 is the time online only in a friend's record.
    const bool is_friend = player.size() == 10;
    if (is_friend && !take_fields(player, {{6, row.time_online}})) return false;
    if (!take_fields(player, {{0, row.friend_id},
                              {2, row.friend_level},
                              {4, row.serv_number},
                              {int(player.size()) - 1, row.reputation}}))
        return false;
    // Texts and pictures change only after the numbers have been read.
    row.friend_name = row.Text_Friend_Name->text = player[1];
    row.Text_Friend_level->text = std::to_string(row.friend_level);
    show_player(row.friend_avatar_image, row.friend_ramka_image, row.Reputation_back, player[3], player[5],
                row.reputation);
    if (!is_friend) return true;
    row.show_presence();
    show_hearts(row, player[7], player[8]);
    return true;
}

// A record that can't be read takes no row, and the next one tries the same row. Of three records
// with a bad second, rows 0 and 1 are used, the rest are hidden and 2 is returned. Records beyond
// the last row are dropped.
int fill(const Rows& rows, const std::vector<Fields>& players) {
    std::size_t used = 0;
    for (const Fields& player : players)
        if (used < rows.size() && show_friend(player, *rows[used])) rows[used++]->node()->show();
    for (std::size_t free = used; free < rows.size(); ++free) rows[free]->node()->hide();
    return int(used);
}

// Whoever was here last stands on top.
Rows by_presence(Rows rows) {
    // False sorts before true, so used rows lead, and among them the smaller time_online. Used 5,
    // unused 0, used 2 become used 2, used 5, unused 0. The vector is a copy: Friends keeps its
    // own order.
    std::ranges::stable_sort(rows, {}, [](auto& row) { return std::pair(!is_used(row), row->time_online); });
    std::vector<Node*> order;
    for (auto& row : rows) order.push_back(row->node());
    put_first(order);
    return rows;
}

// Takes the rows by value because show_list returns, and its vector ends, while the fade still
// runs.
Task<> fade_in_friends(Rows rows) { co_await fade_in(rows, Game_Control::stopCorountineSmoothFriend); }

void show_list(Friends::Tab tab, const std::string& answer) {
    const FriendList list = list_of(tab);
    Rows rows = list.rows;
    const int count = fill(rows, records(split(answer, mark::dash), list.fields));
    Friends::FR->check_hearts();
    if (tab == Friends::friends) {
        Friends::FR->show_count(count);
        rows = by_presence(rows);
    }
    // The flag is raised by load when it makes the rows transparent. Taking it down here lets one
    // load fade in once; later ones get full opacity at once.
    if (std::exchange(Game_Control::block_alpha_friend, false)) {
        LoadData::LD->start(fade_in_friends(rows));
    } else {
        set_opacity(rows, 1);
    }
}

}  // namespace

Task<> Friends::load(Tab tab) {
    const Blocked blocked;
    // Awaited and not just returned, so that the block lasts until the list is there.
    co_await load(tab, post);
}
Task<> Friends::load_quietly(Tab tab) { return load(tab, post_quietly); }

Task<> Friends::load(Tab tab, Ask* ask) {
    const FriendList list = list_of(tab);
    list.none->hide();
    if (tab == friends && std::exchange(LoadData::friend_needSmooth, false)) {
        set_opacity(list.rows, 0);
        Game_Control::block_alpha_friend = true;
    }
    const Filling filling(list.scroll->parent());
    const Reply reply = co_await ask(ServerUrls::StatGetUrl, session_form(list.method), {.players_words = true});
    // Without an answer the rows and the hidden empty text stay as they are. A refusal keeps the
    // old rows too, but the empty text is judged again from them.
    if (!reply.arrived) co_return;
    if (reply) show_list(tab, reply.text);
    start(Game_Control::RefreshScroll(list.scroll));
    show_whether_empty(tab);
}

Task<> Friends::load_open_tab() {
    const Ref<SwitchButton> tab = SwitchButton::CurrentFriendSwitchButton;
    // Before a tab has been chosen there is no button to ask, and the friends are loaded.
    return load(tab ? Tab(tab->ValueSwitch) : friends);
}

void Friends::show_whether_empty(Tab tab) const {
    const FriendList list = list_of(tab);
    list.none->show(std::ranges::none_of(list.rows, is_used));
}

void Friends::show_count(int count) {
    friend_count = count;
    // A count of 12 is put into the localized text as "12/30".
    Text_Have_Friend->text = localized("Friends", std::to_string(count) + "/" + std::to_string(most_friends));
}
ENGINE_AT_START(composed_texts().push_back([] { Friends::FR->show_count(Friends::FR->friend_count); });)

void Friends::check_hearts() const {
    // A heart to send counts when its button is shown, one to collect only if its button also
    // takes touches, so a disabled one doesn't. Call this after every change to these buttons or
    // to the rows shown.
    const bool any = std::ranges::any_of(array_Friends_Prefab, [](auto& row) {
        const Ref<Node> collect = row->friend_gift_get;
        return is_used(row) && (row->friend_gift_set->shown() || (collect->shown() && collect->takes_touches));
    });
    enable(Button_SendGetHearths, any);
}

Task<> LoadData::LoadFriends() { return Friends::FR->load(Friends::friends); }
Task<> LoadData::LoadFriends_Income() { return Friends::FR->load(Friends::incoming); }
Task<> LoadData::LoadFriends_Outcome() { return Friends::FR->load(Friends::outcoming); }
