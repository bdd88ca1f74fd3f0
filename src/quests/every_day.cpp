/*
 * Shows two tracks of gifts, ticks what was taken, and claims today's gift on either. The first
 * week's slots are filled once from a fixed table, while the long track is filled by
 * LoadDataReward after the server's codes, counts and day have been stored. Both claims run
 * through one coroutine, which posts a method name and hands the answer to a function that moves
 * the player's day on, repaints the track and gives the goods.
 */
#include "quests/every_day.h"

#include "engine/numbers.h"
#include "engine/text.h"
#include "engine/words.h"
#include "items/goods.h"
#include "items/item.h"
#include "menu/control_panel.h"
#include "menu/game_control.h"
#include "menu/reward_stars.h"
#include "net/error_list.h"
#include "net/load_data.h"
#include "net/server_urls.h"
#include "quests/first_week.h"
#include "settings/composed_texts.h"

OPERATIONS(EveryDay, M_GetReward, M_GetReward7Day)

namespace {

using Days = std::vector<Ref<RewardStars>>;

void show_gift_of(const RewardStars& day, int code, int count) {
    // Only the code decides: 0 leaves the slot untouched, while a count of 0 is still passed on,
    // as for {14, 0} in the first week.
    if (code) LoadData::FillQuestRewardSlot(day.node()->get_in_children<Item>(), code, std::to_string(count));
}

// The next gift glows, also while it has to wait for tomorrow.
void show_taken(const Days& days, int taken) {
    // Places count from 0, so with 4 taken, places 0 to 3 are ticked and place 4 glows.
    for (int i = 0; i < std::ssize(days); ++i) i < taken ? days[i]->mark_taken() : days[i]->mark_waiting();
    if (const auto next = at(days, taken)) next->Light_CanGet->show();
}

void number_days(const Days& days) {
    for (int number = 0; auto& day : days) day->Text_Day->text = localized("DayNumber", ++number);
}

// Of the two countdowns only the one in view runs, and none keeps others from running later.
void count_down(bool daily, bool first_week) {
    Game_Control& menu = *Game_Control::GC;
    menu.SwitchEveryDayTimer(false);
    menu.Switch7DayTimer(false);
    if (daily) menu.SwitchEveryDayTimer(true);
    if (first_week) menu.Switch7DayTimer(true);
}

}  // namespace

// ED is looked up when the texts are composed, not when the lambda is registered, because it is
// wake that sets it.
ENGINE_AT_START(
    panel_preparations()["Panel_EveryDay"] = [](Control_Panel&) { return count_down(true, false), true; };
    panel_preparations()["Panel_Gift7Days"] = [](Control_Panel&) { return count_down(false, true), true; };
    panel_endings()["Panel_EveryDay"] = panel_endings()["Panel_Gift7Days"] = [] { count_down(false, false); };
    composed_texts().push_back([] { EveryDay::ED->name_days(); });)

void EveryDay::first_step() {
    name_days();
    for (std::size_t i = 0; i < Reward7Day.size(); ++i) {
        const auto [code, count] = at(first_week_gifts, i);
        show_gift_of(*Reward7Day[i], code, count);
    }
}

void EveryDay::name_days() {
    number_days(RewardEveryDay);
    number_days(Reward7Day);
    if (!_alreadyGet) Game_Control::GC->Text_button_GetEveryDay->text = localized("Receive");
}

void EveryDay::LoadDataReward() {
    for (std::size_t i = 0; i < RewardEveryDay.size(); ++i)
        show_gift_of(*RewardEveryDay[i], at(TypeReward, i), at(CountReward, i));
    // Player_Day is the gift that comes next, so the taken ones are one fewer: on 5, four are
    // ticked and the fifth glows.
    show_taken(RewardEveryDay, difference(Player_Day, 1));
}

void EveryDay::LoadDataReward7Day() { show_taken(Reward7Day, difference(Player_Day7Gift, 1)); }

Task<> EveryDay::claim(Ref<Node> button, const char* method, void (EveryDay::*take)(const std::string&)) {
    // Both guards live until the coroutine ends, so they cover the request and the short pause
    // after it. Without a reply neither the day nor the marks change.
    const Blocked blocked;
    const Pressed pressed(button);
    const Reply reply = co_await post(ServerUrls::StatSetUrl, session_form(method));
    if (reply) (this->*take)(reply.text);
    co_await seconds(0.3);
}

Task<> EveryDay::GetEveryDayRewardRoutine() { return claim(Button_Get, "m_GetEveryDayReward", &EveryDay::take_gift); }
Task<> EveryDay::Get7DayRewardRoutine() {
    return claim(Button_Get7Day, "m_Get7DayReward", &EveryDay::take_first_week_gift);
}

// Codes and counts ⌓ heroes
void EveryDay::take_gift(const std::string& answer) {
    constexpr int last_kind = 18;  // of what a day can give
    auto goods = read_goods(before_last(answer, mark::segment).value_or(answer));
    // Leaves before anything is changed, so an unreadable answer doesn't move the day on.
    if (!goods) return ErrorList::CheckError("Error: ");
    std::erase_if(*goods, [](const GivenGood& given) { return given.good->code > last_kind; });

    // The long track starts over: 29 becomes 30, and 30 becomes 1, which leaves no day ticked and
    // the first one glowing.
    Player_Day = Player_Day < std::ssize(TypeReward) ? Player_Day + 1 : 1;
    show_taken(RewardEveryDay, difference(Player_Day, 1));
    _alreadyGet = true;
    Game_Control& menu = *Game_Control::GC;
    menu.Red_Point_EveryDay->hide();
    menu.Red_Point_EveryDayButton->hide();
    enable(Button_Get, false);
    menu.SwitchEveryDayTimer(true);
    give(*goods, std::string(after_first(answer, mark::segment).value_or("")));
}

// The answer tells heroes only.
void EveryDay::take_first_week_gift(const std::string& answer) {
    // Must be read before the day moves on below: on day 1 this is place 0, {2, 500}.
    const auto [code, count] = at(first_week_gifts, difference(Player_Day7Gift, 1));
    _alreadyGet7Day = true;
    Red_Point_7Day->hide();
    Red_Point_7DayGetGift->hide();
    enable(Button_Get7Day, false);
    // The old value is also the number taken by now. A claim on day 3 ticks three gifts, lights
    // the fourth and leaves 4; one on day 7 leaves 8, which ends the track.
    show_taken(Reward7Day, Player_Day7Gift++);
    if (Player_Day7Gift > std::ssize(first_week_gifts)) {
        Button_7DayGift->hide();
        Button_Back7Day->close();
    } else {
        Game_Control::GC->Switch7DayTimer(true);
    }
    const Good* good = good_of_code(code);
    // A code without a good of its own stands for heroes, and those are told by the answer.
    good ? give({{good, count}}) : give({}, answer);
}
