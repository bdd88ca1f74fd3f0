// The server's day, and how long it still lasts.
#include "menu/game_control.h"
#include "net/check_session.h"
#include "net/load_data.h"
#include "net/server_urls.h"
#include "net/take_fields.h"
#include "quests/check_new_day.h"

// Only one answer tells of a new day. When none came at first, that may have been the one.
static bool missed_midnight(double seconds_left) {
    constexpr double whole_day = 24 * 60 * 60;
    const double session_lasted = game_clock.real - CheckSession::asked_for_session;
    const double day_lasted = whole_day - seconds_left;  // below 0: it is a longer one, as in autumn, or nonsense
    return LoadData::LD->load_retry > 0 && day_lasted >= 0 && session_lasted > day_lasted;
}

static bool read_day(const std::string& answer) {
    const std::string_view day = after_first(answer, mark::double_bar).value_or(answer);
    double seconds_left = 0;
    if (!take_fields(split(day, mark::dash), {{0, seconds_left}, {1, CheckNewDay::TodayDay}})) return false;
    Game_Control::GC->timer_showTextStoreTime = seconds_left;
    const bool has_just_begun = answer.find(mark::tee) != answer.npos || missed_midnight(seconds_left);
    if (has_just_begun) load_scene("Login");  // much of yesterday is loaded
    return true;
}

Task<> LoadData::LoadNewDayState() {
    return start_up_load(3, ServerUrls::NewDayUrl,
                         Form().add("tokenPost", Game_Control::Key).add("Session", CheckSession::Session), read_day);
}
