// Hearts go to friends and come from them; the key seller takes them.
#include "engine/words.h"
#include "friends/friends.h"
#include "menu/control_panel.h"
#include "menu/game_control.h"
#include "net/server_urls.h"
#include "net/take_fields.h"
#include "player/friend_info.h"
#include "quests/quest_numbers.h"
#include "settings/composed_texts.h"

namespace {

// Counted by a quest of the day and one of the week, and by an achievement.
void count_hearts(int sent, int collected) {
    // A heart sent alone arrives here as (1, 0) and one collected alone as (0, 1), so the two
    // quests are given 0 for the latter and the achievement 0 for the former.
    Game_Control& menu = *Game_Control::GC;
    menu.QuestCheckDaily(quest::hearts_sent, sent);
    menu.QuestCheckWeekly(quest::hearts_sent, sent);
    menu.QuestCheckAchievement(achievement::hearts_collected, collected);
    menu.QuestCheckAchievementSort();
}

// Both arguments are new totals, not differences. They are stored first because the text is
// composed from DayHearths.
void own_hearts(int today, int balance) {
    Game_Control::DayHearths = today;
    Game_Control::Hearths = balance;
    Friends::count_hearts_of_the_day();
}

// After a refusal the list shows what has changed meanwhile.
Task<bool> exchange_heart(const char* method, int friend_id) {
    const Form form = session_form(method, {{"Friend_id", friend_id}});
    const Reply reply = co_await post(ServerUrls::StatSetUrl, form);
    // A refusal that arrived reloads the friends before the caller goes on. When nothing arrived
    // the list is left as it was.
    if (reply.arrived && !reply) co_await Friends::FR->load(Friends::friends);
    co_return bool(reply);
}

Task<> SendHearthRoutine(Ref<Friend_info> row) {
    const Blocked blocked;
    if (!co_await exchange_heart("m_SendHearth", row->friend_id)) co_return;
    // The button is hidden before check_hearts, which judges by the buttons that are shown.
    row->friend_gift_set->hide();
    Friends::FR->check_hearts();
    count_hearts(1, 0);
}

Task<> GetHearthRoutine(Ref<Friend_info> row) {
    const Blocked blocked;
    if (!co_await exchange_heart("m_GetHearth", row->friend_id)) co_return;
    row->friend_gift_get->hide();
    Friends::FR->check_hearts();
    // The answer is not read for totals here, so both grow by one on the device: 4 of the day and
    // 10 in all become 5 and 11.
    own_hearts(Game_Control::DayHearths + 1, Game_Control::Hearths + 1);
    count_hearts(0, 1);
}

}  // namespace

void Friends::count_hearts_of_the_day() {
    Game_Control::GC->Text_day_hearths->text = localized("SendGetAllHearth", Game_Control::DayHearths);
}
ENGINE_AT_START(composed_texts().push_back(Friends::count_hearts_of_the_day);)

void Friend_info::M_SendHearth() {
    if (!Control_Panel::ignores_presses()) Friends::FR->start(SendHearthRoutine(this));
}
void Friend_info::M_GetHearth() {
    if (!Control_Panel::ignores_presses()) Friends::FR->start(GetHearthRoutine(this));
}
void Friends::M_SendGetAll() {
    if (!Control_Panel::ignores_presses()) start(SendGetAllHearthRoutine());
}

Task<> Friends::SendGetAllHearthRoutine() {
    const Blocked blocked;
    const Reply reply = co_await post(ServerUrls::StatSetUrl, session_form("m_SendGetAllHearth"));
    if (!reply) co_return;
    int today = 0, balance = 0, collected = 0, sent = 0;
    // Fields 3, 25, 2, 4 mean 3 of the day, a balance of 25, 2 collected and 4 sent. The answer
    // names collected before sent, while count_hearts takes them the other way round.
    if (take_fields(split(reply.text, mark::dash), {{0, today}, {1, balance}, {2, collected}, {3, sent}})) {
        own_hearts(today, balance);
        count_hearts(sent, collected);
    }
    // Runs even if the numbers could not be read, since the hearts in the rows are drawn from the
    // list itself.
    co_await load(friends);
}
