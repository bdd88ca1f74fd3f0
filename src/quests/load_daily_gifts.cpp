// Gifts for coming back: those of the first seven days, and the track of thirty.
#include "engine/words.h"
#include "menu/game_control.h"
#include "net/load_data.h"
#include "net/server_urls.h"
#include "net/take_fields.h"
#include "quests/every_day.h"

namespace {

// Taken: the button rests until tomorrow. Otherwise it invites the player, as do the marks on the way to it.
void show_gift(bool taken, Ref<Node> button, Ref<Node> button_text, std::initializer_list<Ref<Node>> marks) {
    if (taken) return enable(button, false);
    button_text->text = localized("Receive");
    for (auto& mark : marks) mark->show();
}

bool read_seven_days(const std::string& answer) {
    if (answer.empty()) return true;
    auto& gifts = *EveryDay::ED;
    if (!take_fields(split(answer, mark::dash), {{0, gifts.Player_Day7Gift}, {1, gifts._alreadyGet7Day}})) return false;
    show_gift(gifts._alreadyGet7Day, gifts.Button_Get7Day, gifts.Text_button_Get7DayReward,
              {gifts.Red_Point_7DayGetGift, gifts.Red_Point_7Day});
    // Who has taken today's waits for the next one, as after a claim.
    gifts.Player_Day7Gift = sum(gifts.Player_Day7Gift, gifts._alreadyGet7Day);
    if (gifts.Player_Day7Gift > 7) {
        gifts.Button_7DayGift->hide();
        gifts.Red_Point_7Day->hide();
    } else {
        gifts.LoadDataReward7Day();
    }
    return true;
}

bool read_track(const std::string& answer) {
    auto& gifts = *EveryDay::ED;
    const Fields fields = split(answer, mark::dash);
    auto types = EveryDay::TypeReward, counts = EveryDay::CountReward;
    const int days = std::min(std::size(gifts.RewardEveryDay), types.size());
    for (int day = 0; day < days; ++day)
        if (!take_fields(fields, {{2 + 2 * day, types[day]}, {3 + 2 * day, counts[day]}})) return false;
    if (!take_fields(fields, {{0, gifts.Player_Day}, {1, gifts._alreadyGet}})) return false;

    EveryDay::TypeReward = types;
    EveryDay::CountReward = counts;
    const auto& menu = *Game_Control::GC;
    show_gift(gifts._alreadyGet, gifts.Button_Get, menu.Text_button_GetEveryDay,
              {menu.Red_Point_EveryDay, menu.Red_Point_EveryDayButton});
    gifts.LoadDataReward();
    return true;
}

}  // namespace

Task<> LoadData::LoadSevenDayGift() {
    return start_up_load(24, ServerUrls::StatGetUrl, session_form("m_load7DayGift"), read_seven_days);
}

Task<> LoadData::LoadEveryDayReward() {
    return start_up_load(18, ServerUrls::StatGetUrl, session_form("m_loadEveryDayReward"), read_track);
}
