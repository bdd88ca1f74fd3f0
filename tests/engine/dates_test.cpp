/*
 * Checks reading and writing dates with an offset in hours from UTC, the clock that can be stopped
 * for a test, and the splitting of seconds into days, hours, minutes and seconds.
 */
#include "engine/dates.h"

namespace {

TEST(Dates, ReadsAndWritesADateOfAnotherTimeZone) {
    const auto instant = read_date("01:30 03-01-2024", 3);
    EXPECT_EQ(instant, 1709245800);  // 22:30 on 29 February in UTC
    EXPECT_EQ(write_date(*instant, 3), "01:30 03-01-2024");
    EXPECT_EQ(write_date(*instant, 0), "22:30 02-29-2024");
}

TEST(Dates, RefusesWhatIsNoDate) {
    for (const char* text : {"", "12:00 02-29-2023", "24:00 01-01-2024", "12:60 01-01-2024", "12:00 13-01-2024",
                             "1:00 01-01-2024", "12:00 01-01-2024 ", "12:00 01/01/2024", "+1:00 01-01-2024"}) {
        EXPECT_FALSE(read_date(text, 0)) << text;
    }
}

TEST(Dates, AStoppedClockShowsTheLocalTimeOfItsZone) {
    // 23:00 in UTC is 02:00 three hours further east, which here is already the next year.
    set_clock(read_date("23:00 12-31-2023", 0), 3);
    EXPECT_EQ(local_now().year, 2024);
    EXPECT_EQ(local_now().hour, 2);
    // The clock is shared, so it has to run again before other tests use it.
    set_clock({});
    EXPECT_GT(utc_now(), 1750000000);
}

TEST(Dates, SpansAreCutToWholeParts) {
    const auto text = [](double seconds) {
        const auto [days, hours, minutes, rest] = time_span(seconds);
        return std::to_string(days) + " " + std::to_string(hours) + ":" + std::to_string(minutes) + ":" +
               std::to_string(rest);
    };
    EXPECT_EQ(text(2 * 86400 + 3 * 3600 + 4 * 60 + 5.9), "2 3:4:5");
    // What is a hair short of a whole second counts as one, while 5.9 above is cut to 5.
    EXPECT_EQ(text(59.9999), "0 0:1:0");
    EXPECT_EQ(text(0), "0 0:0:0");
}

}  // namespace
