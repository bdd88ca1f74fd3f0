// What the main menu does by the clock: countdowns, the held level-up button, the fading music.
#include "battle/load_data_battle.h"
#include "boss/bosses.h"
#include "engine/dates.h"
#include "engine/words.h"
#include "heroes/skin_control.h"
#include "labyrinth/labyrinth.h"
#include "menu/clock_text.h"
#include "menu/game_control.h"
#include "net/check_session.h"
#include "net/load_data.h"
#include "net/send_data.h"
#include "quests/check_new_day.h"
#include "quests/every_day.h"
#include "settings/music.h"
#include "shop/iap_control.h"

namespace {

// The battle type picks which source is faded, and the call repeats on each step for as long as
// Music_Down stays set.
void fade_music() {
    const Music& music = *Music::Mus;
    Music::fade_out(LoadData_Battle::battle_type == dungeon_battle ? music.Dungeon_source : music.Menu_Music_source);
}

// The daily text reuses the time already formatted; the weekly one is formatted anew with a number
// of whole days: TodayDay 2 gives 4, 6 gives 0, and 7 or more gives 6.
void write_quest_countdowns(const std::string& time) {
    const auto& menu = *Game_Control::GC;
    menu.Text_refreshDaily->text = time;
    // The week ends with day 7.
    const int days = CheckNewDay::TodayDay <= 6 ? 6 - CheckNewDay::TodayDay : 6;
    menu.Text_refreshWeekly->text = clock_text(menu.timer_showTextStoreTime, days);
}

void write_zone_countdowns(const std::string& time) {
    Labyrinth::Lab->Text_bless_zone_button->text = Labyrinth::Lab->Text_curse_zone_button->text = time;
}

// The map shows both.
void write_labyrinth_countdowns(const std::string& time) {
    // showTimerLabRune stands before showTimerLabChanges in the table, so with both set only this
    // writer runs and has to fill the zone texts too.
    const Game_Control& menu = *Game_Control::GC;
    menu.Text_timer_lab_rune->text = time;
    if (menu.showTimerLabChanges) write_zone_countdowns(time);
}

std::string in_words(const std::string& time) { return localized("store_refresh_newday", time); }

// The first that is on screen is served.
struct CountdownText {
    bool MenuClock::*on_screen;
    void (*write)(const std::string& time);
};
// A new countdown needs a flag in MenuClock and an entry here; its position decides which text is
// written when several flags are set.
const CountdownText countdowns[] = {
    {&MenuClock::showTimerRefreshStore,
     [](auto& time) { Game_Control::GC->Text_refreshStore_newDay->text = in_words(time); }},
    {&MenuClock::showTimerSkins, [](auto& time) { Skin_Control::SC->Text_Sale_Timer->text = in_words(time); }},
    {&MenuClock::showTimerLabRune, write_labyrinth_countdowns},
    {&MenuClock::showTimerRefreshBoss, [](auto& time) { Bosses::BO->Text_refreshBoss_newDay->text = in_words(time); }},
    {&MenuClock::showTimerVipFreePoints, [](auto& time) { IAP_Control::IAPC->Text_GetFreeVipPoints->text = time; }},
    {&MenuClock::showTimerQuest, write_quest_countdowns},
    {&MenuClock::showTimerEveryDayReward, [](auto& time) { Game_Control::GC->Text_button_GetEveryDay->text = time; }},
    {&MenuClock::showTimer7DayReward, [](auto& time) { EveryDay::ED->Text_button_Get7DayReward->text = time; }},
    {&MenuClock::showTimerGuildFreeTree, [](auto& time) { Game_Control::GC->Text_GetFreeTreeSkill->text = time; }},
    {&MenuClock::showTimerLabChanges, write_zone_countdowns},
};

}  // namespace

void Game_Control::step() {
    if (Music_Down) fade_music();
    move_evolution_streak();
    repeat_level_up();
    count_down_day();
    count_down_newbie_pack();
}

// A streak of light runs along the lines of an evolution, one after the other, and begins anew after a pause.
void Game_Control::move_evolution_streak() {
    constexpr float a_second = 2.5f;
    constexpr double pause = 2;
    constexpr std::ptrdiff_t most_lines = 4;
    Ref<Node>& line = Evolution_blinks_line_needToMove;
    // A line at -1 or below has finished its run. Without this check the restart below would be
    // scheduled again on every step of the pause.
    if (!Panel_evolution_left->shown() || !line || line->texture_rect.x <= -1) return;
    Evol_blink_Rect = line->texture_rect;
    // Scaled by the frame's time, so a line that starts at 0 reaches -1 after 0.4 seconds at any
    // frame rate.
    Evol_blink_Rect.x -= a_second * game_clock.delta;
    line->texture_rect = Evol_blink_Rect;
    if (Evol_blink_Rect.x > -1) return;
    const auto& lines = Evolution_blinks_line;
    // With three lines, index 1 gives next = 2, which runs; index 2 gives 3, which is past the end
    // and leads to the restart. A line that is no longer in the list gives size + 1 and restarts
    // too.
    const auto next = std::ranges::find(lines, line) - lines.begin() + 1;
    if (next < std::min<std::ptrdiff_t>(lines.size(), most_lines)) {
        // The reference stands for the member itself, so this is what the next step will move.
        line = lines[next];
    } else {
        call_later<&Game_Control::BlinkEvolutionStart>(pause);
    }
}

// While the button is held, levels come by themselves; they are sent together when it has been let go for a while.
void Game_Control::repeat_level_up() {
    if (_unit_lvl_up) {
        if (timer_lvlUpRepeat > 0) {
            timer_lvlUpRepeat -= game_clock.delta;
        } else {
            // Cleared before the next level is tried, so a send that was still waiting from an
            // earlier release is put off.
            _unit_lvl_up_end = false;
            timer_lvlUpRepeat = 0.125f;
            CheckCanUpgradeHero();
        }
    }
    if (!_unit_lvl_up_end) return;
    if (timer_lvlUpSend > 0) {
        timer_lvlUpSend -= game_clock.delta;
    } else {
        // Cleared before the request starts, so that one release leads to one send and not to one
        // on every step.
        _unit_lvl_up_end = false;
        SendData::SD->start(SendData::SD->UpgradeHeroes());
    }
}

void Game_Control::count_down_day() {
    constexpr double until_asked_again = 10;
    if (timer_showTextStoreTime <= 0) {
        // The timer stores a moment of real time, so this means ten seconds from now. Until a
        // later moment replaces it, the check is tried at that interval and not on each step.
        timer_showTextStoreTime = until_asked_again;
        // While the game loads, it asks by itself: a day that began here would only reach what is loaded already.
        if (!CheckSession::Session.empty() && LoadData::LD->all_load)
            CheckNewDay::CND->start(CheckNewDay::CND->Check());
    }
    if (!showTimerNewDay) return;
    auto shown = std::ranges::find_if(countdowns, [&](auto& one) { return this->*one.on_screen; });
    // The master switch can be on while none of the single flags is; then there is no text to
    // write.
    if (shown == std::end(countdowns)) return;
    shown->write(clock_text(timer_showTextStoreTime));
}

void Game_Control::count_down_newbie_pack() {
    if (!_checkTimerNewbie) return;
    auto& shop = *IAP_Control::IAPC;
    // Runs once, because clearing the flag makes the next step return at the top. This step still
    // goes on and writes the text a last time.
    if (timer_newbiePack <= 0) {
        shop.Button_purchase_newbie->hide();
        shop.Scroll_newbie->hide();
        _checkTimerNewbie = false;
    }
    // The countdown runs on below zero after its end, so the text is held at zero.
    const double left = std::max<double>(timer_newbiePack, 0);
    if (showTimerNewbiePack) shop.Text_timer_newbiepack->text = clock_text(left, time_span(left).days);
}

// Each switch sets the master flag along with its own, so switching one off stops all the
// countdown texts, even where another flag is still set.
void Game_Control::SwitchStoreTimer(bool value) { showTimerNewDay = showTimerRefreshStore = value; }
void Game_Control::SwitchStoreSkins(bool value) { showTimerNewDay = showTimerSkins = value; }
void Game_Control::SwitchEveryDayTimer(bool value) {
    // While _alreadyGet is false neither flag changes, whichever value is passed.
    if (EveryDay::ED->_alreadyGet) showTimerNewDay = showTimerEveryDayReward = value;
}
void Game_Control::Switch7DayTimer(bool value) {
    if (EveryDay::ED->_alreadyGet7Day) showTimerNewDay = showTimer7DayReward = value;
}
void Game_Control::SwitchLabChangesTimer(bool value) {
    if (Labyrinth::Lab->_lab_changes_map) showTimerNewDay = showTimerLabChanges = value;
}
