/*
 * Leads the guild's expeditions from the server's list through setting out and waiting to the
 * reward. TimerCheck() drives two separate countdowns, one to the next list and one for the
 * expedition under way, each with a flag that switches it on. The player's presses start
 * coroutines that ask the server first and change the rows only after a good reply. If a reply
 * says that the player is in no guild, both countdowns are stopped and the guild is closed.
 */
#include "guild/expeditions.h"

#include "engine/dates.h"
#include "engine/numbers.h"
#include "guild/expedition.h"
#include "guild/guild.h"
#include "menu/clock_text.h"
#include "menu/control_panel.h"
#include "menu/game_control.h"
#include "net/request.h"
#include "net/server_urls.h"
#include "net/take_fields.h"
#include "shop/iap_control.h"

OPERATIONS(Guild, M_RefreshTimerExpedition, M_SelectExpedition, M_RewardExpedition)

namespace {

void call_to_expeditions(const Expeditions& list, bool called) {
    for (auto& mark : {list.Red_Point_Expedition, list.Red_Point_Guild}) mark->show(called);
}

// Only one member's expedition is under way at a time.
void open_others(const Expeditions& list, const Ref<Expedition>& running, bool open) {
    for (auto& row : list.arrayExpedition)
        if (row != running) enable(row->Button_Expedition_Start, open);
}

void deal(Guild& guild, const std::array<int, expeditions_at_once>& minutes) {
    guild.Panel_refresh_expredition->hide();
    guild.Text_guild_exp_warning->hide();
    guild.Content_expedition->show();
    // The rows are about to be offered anew, so the countdown of the old expedition mustn't go on
    // and write into one of them.
    guild.showTimerExpedition_progress = guild.work_timer_progress_expedition = false;
    guild.timer_refreshExpedition = expedition_pause;
    for (int place = 0; auto& row : guild.arrayExpedition) {
        row->offer(at(minutes, place));
        // The VIP level decides how many rows are seen. The hidden ones get their minutes all the
        // same, and the place moves on only after both calls have used it.
        row->node()->show(expedition_is_open(place++, IAP_Control::IAPC->CurrentVipLevel));
    }
    call_to_expeditions(guild, true);
}

// Compared before the reply is checked for success, because this answer calls for leaving the
// guild and not just for giving up.
constexpr const char* in_no_guild = "Error 127";

// Who was put out meanwhile finds other guilds when he comes back.
void leave(Guild& guild) {
    guild.forget_expeditions();
    guild.close();
}

// A new member's first list comes by itself: there is no button yet that would ask for it again.
Task<> load_new_ones(Ask* ask) {
    constexpr int pause = 5;
    Guild& guild = *Guild::GLD;
    const Reply reply = co_await ask(ServerUrls::StatSetUrl, session_form("m_refreshTimerExpedition"), {});
    if (reply.text == in_no_guild) co_return leave(guild);
    std::array<int, expeditions_at_once> minutes{};
    // A readable list is dealt out. If the reply arrived but can't be used, or no list is on show,
    // the next try comes after the short pause. If nothing arrived while the old list is shown,
    // the countdown stays off, and the player can ask again by the button.
    if (reply && take_fields(split(reply.text, mark::dash), {{0, minutes}})) {
        deal(guild, minutes);
    } else if (reply.arrived || !guild.Content_expedition->shown()) {
        guild.timer_refreshExpedition = pause;
    } else {
        co_return;
    }
    guild.work_timer_exped = true;
}

Task<> set_out(int place) {
    const Blocked blocked;
    const Form form = session_form("m_selectExpedition").add("value", place);
    const Reply reply = co_await post(ServerUrls::StatSetUrl, form);
    Guild& guild = *Guild::GLD;
    if (reply.text == in_no_guild) co_return leave(guild);
    // Places count from 1, rows from 0. The number is widened before the subtraction so that even
    // the smallest int can't overflow, and a place without a row gives nothing.
    const Ref<Expedition> chosen = at(guild.arrayExpedition, std::int64_t(place) - 1);
    if (!reply || !chosen) co_return;
    chosen->begin();
    open_others(guild, chosen, false);
    call_to_expeditions(guild, false);
    // The row has to be set before the flag below goes up, since count_down_running_one() uses it
    // unchecked.
    guild.Selected_Expedition = chosen;
    // The length is in minutes and the countdown in seconds: 45 becomes 2700.
    guild.timer_progress_expedition = 60.0 * chosen->value;
    guild.showTimerExpedition_progress = guild.work_timer_progress_expedition = true;
}

// The reply holds the guild's new totals and not the gain, so the gain is worked out from the
// length of the row and the VIP level. The row must still have its old value here.
void show_what_it_brought(const Expedition& ended) {
    constexpr auto guild_coins = RewardPanel::RewardSlot(19), own_coins = RewardPanel::RewardSlot(20);
    Game_Control& menu = *Game_Control::GC;
    menu.empty_reward_panel();
    menu.add_reward(guild_coins, std::to_string(ended.reward().guild));
    menu.add_reward(own_coins, std::to_string(ended.reward().player));
    menu.open_reward_panel();
}

Task<> come_back(int place) {
    const Blocked blocked;
    const Form form = session_form("m_rewardExpedition").add("value", place);
    const Reply reply = co_await post(ServerUrls::StatSetUrl, form);
    Guild& guild = *Guild::GLD;
    if (reply.text == in_no_guild) co_return leave(guild);
    const Ref<Expedition> ended = at(guild.arrayExpedition, std::int64_t(place) - 1);
    if (!reply || !ended) co_return;
    // If a field can't be read, the row stays as it is with its button, and the reward can be
    // asked for again.
    if (!take_fields(split(reply.text, mark::dash), {{0, guild.level, 0},
                                                     {1, guild.exp, 0},
                                                     {2, guild.coin_guild},
                                                     {3, guild.coin_personal},
                                                     {4, guild.max_player}}))
        co_return;
    guild.show_progress();
    // Hidden before the rows are searched below, or the ended one would count as left and the red
    // points would never go out.
    ended->node()->hide();
    open_others(guild, ended, true);
    const auto is_left = [](auto& row) { return row->node()->shown(); };
    if (std::ranges::none_of(guild.arrayExpedition, is_left)) call_to_expeditions(guild, false);
    show_what_it_brought(*ended);
}

// Also tells whether a reward is still to be fetched: end() shows the button, and come_back()
// hides the row once the reward is in.
bool is_back(const Ref<Expedition>& sent) {
    return sent && sent->node()->shown() && sent->Button_Expedition_End->shown();
}

// Whoever is back brings his coins first: the new list would take them.
Task<> ask_for_new_ones() {
    const Blocked blocked;
    const auto& rows = Guild::GLD->arrayExpedition;
    const Ref<Expedition> last = Guild::GLD->Selected_Expedition;
    // The row's index is turned back into the place that the server counts from 1: the third row
    // has index 2 and is sent as 3.
    if (is_back(last)) co_await come_back(static_cast<int>(std::ranges::find(rows, last) - rows.begin()) + 1);
    // Asked a second time because come_back() may have failed. Then the row is still there, and
    // the new list isn't loaded over it.
    if (!is_back(last)) co_await load_new_ones(post);
}

void count_down_to_new_ones(Guild& guild) {
    if (guild.showTimerExpedition_root)
        guild.Text_refreshExpedition->text = clock_text(std::max<double>(guild.timer_refreshExpedition, 0));
    if (guild.timer_refreshExpedition > 0) return;
    // Lowered before the request starts, or every TimerCheck() during the wait would send another.
    // load_new_ones() raises it again.
    guild.work_timer_exped = false;
    // A list in sight isn't replaced under the player's hands: he gets a panel and asks for the
    // new one himself. With no list shown, it is fetched without him.
    if (guild.Content_expedition->shown()) {
        guild.Panel_refresh_expredition->show();
        guild.Text_refreshExpedition->text = "00:00:00";
    } else {
        guild.start(load_new_ones(post_quietly));
    }
}

void count_down_running_one(Guild& guild) {
    Expedition& running = *guild.Selected_Expedition;
    const double left = guild.timer_progress_expedition;
    if (left <= 0) {
        // Lowered at once, so that the row is ended and the red points are lit a single time.
        guild.showTimerExpedition_progress = guild.work_timer_progress_expedition = false;
        running.end();
        call_to_expeditions(guild, true);
    } else if (guild.showTimerExpedition_progress) {
        const TimeSpan time = time_span(left);
        running.Text_timer_exp->text = formatted("{0:#00}:{1:#00}", time.minutes, time.seconds);
        // The share of the time that has passed: with 450 seconds left of 30 minutes it is 1 - 450
        // / 1800 = 0.75.
        running.Slider_Progress_exped->slider->set(static_cast<float>(1 - left / (60.0 * running.value)));
    }
}

}  // namespace

void Expeditions::TimerCheck() {
    Guild& guild = *Guild::GLD;
    if (work_timer_exped) count_down_to_new_ones(guild);
    if (work_timer_progress_expedition) count_down_running_one(guild);
}

// Hiding the list also decides what happens at zero: count_down_to_new_ones() then loads the first
// list by itself instead of showing the refresh panel.
void Expeditions::wait_for_expeditions(int seconds) {
    timer_refreshExpedition = seconds;
    work_timer_exped = true;
    Content_expedition->hide();
    Text_guild_exp_warning->show();
}

// With both flags down TimerCheck() does nothing more, until wait_for_expeditions() or a loaded
// list starts the countdown again.
void Expeditions::forget_expeditions() {
    work_timer_exped = work_timer_progress_expedition = showTimerExpedition_root = showTimerExpedition_progress = false;
    Panel_refresh_expredition->hide();
    call_to_expeditions(*this, false);
}

void Expeditions::M_RefreshTimerExpedition() {
    if (!Control_Panel::ignores_presses()) Guild::GLD->start(ask_for_new_ones());
}
void Expeditions::M_SelectExpedition(int value) {
    if (!Control_Panel::ignores_presses()) Guild::GLD->start(set_out(value));
}
void Expeditions::M_RewardExpedition(int value) {
    if (!Control_Panel::ignores_presses()) Guild::GLD->start(come_back(value));
}
