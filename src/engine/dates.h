// The wall clock, dates in texts, and spans of time. An instant is the number of seconds since 1970 in UTC.
#pragma once

#include <cstdint>
#include <optional>
#include <string>
#include <string_view>

std::int64_t utc_now();

struct LocalTime {
    int year, month, day, hour, minute, second;
};
LocalTime local_now();

// Stops the clock at this instant, as seen from so many hours east of UTC; none lets it run again.
void set_clock(std::optional<std::int64_t> instant, int hours_east = 0);

// "HH:mm MM-dd-yyyy" as written so many hours east of UTC; none for what is no such date.
std::optional<std::int64_t> read_date(std::string_view text, int hours_east);
std::string write_date(std::int64_t instant, int hours_east);

struct TimeSpan {
    int days, hours, minutes, seconds;  // hours 0 to 23
};
TimeSpan time_span(double seconds);  // cut to whole seconds, once it is rounded to milliseconds: 59.9999 is a minute
