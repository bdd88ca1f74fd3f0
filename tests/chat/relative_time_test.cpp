/*
 * Checks how a message's age is put into words, from Unix seconds and from the server's
 * "hour:minute month-day". The clock and the language are global, so the fixture fixes both and
 * the destructor gives the clock back.
 */
#include "chat/relative_time.h"

#include <gtest/gtest.h>

#include "engine/dates.h"
#include "engine/words.h"

struct RelativeTime : testing::Test {
    static constexpr std::int64_t march_7 = 1'772'885'100;  // 12:05 UTC
    RelativeTime() {
        set_language("English");
        set_clock(march_7);
    }
    ~RelativeTime() { set_clock({}); }
    static std::string ago(std::int64_t seconds) {
        return UnixRelativeTime::ToRelative(std::to_string(march_7 - seconds));
    }
};

TEST_F(RelativeTime, TellsTheLargestUnitThatFits) {
    constexpr int minute = 60, hour = 3600, day = 24 * hour;
    const struct {
        int age;
        std::string told;
    } cases[] = {{-500, "chat_time_now"},        {59, "chat_time_now"},
                 {60, "chat_time_min 1"},        {60 * minute - 1, "chat_time_min 59"},
                 {36 * hour, "chat_time_day 1"}, {13 * day, "chat_time_week 1"},
                 {29 * day, "chat_time_week 4"}, {30 * day, "chat_time_mount 1"},
                 {400 * day, "chat_time_year 1"}};
    for (const auto& [age, told] : cases) {
        // A case is a key with an optional number behind a space; stoi skips that space.
        const auto space = told.find(' ');
        EXPECT_EQ(ago(age), space == told.npos ? localized(told)
                                               : localized(told.substr(0, space), std::stoi(told.substr(space))))
            << age;
    }
}

TEST_F(RelativeTime, ReadsTheServersClock) {
    // The server's clock runs three hours ahead of UTC: its 14:05 is 11:05, an hour before the
    // fixed 12:05.
    EXPECT_EQ(ChatRelativeTime::ToRelative("14:05 03-07"), ago(3600));
    EXPECT_EQ(ChatRelativeTime::ToRelative("14:05 12-31"), ago(0));  // of last year, but nobody can know
    // Text that gives no valid time comes back unchanged; the fixed year has no 29 February.
    for (const char* no_time : {"", "noon", "10:00 02-29"}) EXPECT_EQ(ChatRelativeTime::ToRelative(no_time), no_time);
    EXPECT_EQ(UnixRelativeTime::ToRelative("yesterday"), "yesterday");
}
