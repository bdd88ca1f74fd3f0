/*
 * Asks the server which day it is and starts a new one when the reply brings changes. The reply
 * has the day's fields before mark::tee and the changes after it, both split at dashes. Without a
 * reply or a readable day number, TodayDay stays as it was.
 */
#include "quests/check_new_day.h"

#include "engine/numbers.h"
#include "engine/text.h"
#include "menu/game_control.h"
#include "net/check_session.h"
#include "net/request.h"
#include "net/server_urls.h"
#include "quests/new_day.h"

namespace {

// What can't be read as a number counts as 0.
int number(const Fields& fields, std::size_t place) { return read_int(at(fields, place)).value_or(0); }

NewDay read_new_day(const Fields& day, const Fields& changes) {
    NewDay read{.seconds_left = number(day, 0),
                .days_passed = number(day, 2),
                .arena_reward = std::string(at(changes, 0)),
                .frame_owner = std::string(at(changes, 3))};
    for (std::size_t i = 0; i < read.zones.size(); ++i) read.zones[i] = number(changes, 4 + i);
    for (std::size_t i = 0; i < read.skins.size(); ++i) {
        // Three numbers a skin, after the zones: skins[2] has fields 62, 63 and 64.
        const std::size_t first = 56 + 3 * i;
        read.skins[i] = {number(changes, first), number(changes, first + 1), number(changes, first + 2)};
    }
    return read;
}

}  // namespace

Task<> CheckNewDay::Check() {
    Form form;
    form.add("tokenPost", Game_Control::Key).add("Session", CheckSession::Session);
    const Reply reply = co_await post_quietly(ServerUrls::NewDayUrl, form);
    if (!reply) co_return;
    const std::string_view answer = after_first(reply.text, mark::double_bar).value_or(reply.text);
    const Fields day = split(before_first(answer, mark::tee).value_or(answer), mark::dash);
    const auto today = read_int(at(day, 1));
    if (!today) co_return;
    // The old day is kept for the comparison below, where 0 means that none was known: from 0 to
    // 12 nothing was missed, but from 12 to 13 without changes the session has fallen behind.
    const int day_before = std::exchange(TodayDay, *today);
    if (const auto changes = after_first(reply.text, mark::tee)) {
        co_await begin_new_day(read_new_day(day, split(*changes, mark::dash)));
    } else if (day_before != 0 && day_before != TodayDay) {
        CheckSession::fall_behind();  // a new day is announced only once
    }
}
