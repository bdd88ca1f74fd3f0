/*
 * Gives the time, which can be stopped at a chosen instant, and converts between instants, counted
 * in seconds since 1970, and written dates. utc_now and local_now both heed the stopped clock,
 * while read_date and write_date depend only on what they are given.
 */
#include "engine/dates.h"

#include <chrono>
#include <ctime>

#include "engine/numbers.h"

namespace {

struct StoppedClock {
    std::int64_t instant;
    int hours_east;
};
std::optional<StoppedClock> stopped;

constexpr std::int64_t seconds_per_hour = 3600;

}  // namespace

std::int64_t utc_now() { return stopped ? stopped->instant : std::time(nullptr); }

LocalTime local_now() {
    std::tm parts{};
    // Once shifted by the hours east, the instant read as UTC gives the local parts, whatever the
    // computer's own time zone.
    const std::time_t instant = utc_now() + (stopped ? stopped->hours_east * seconds_per_hour : 0);
    stopped ? gmtime_r(&instant, &parts) : localtime_r(&instant, &parts);
    return {parts.tm_year + 1900, parts.tm_mon + 1, parts.tm_mday, parts.tm_hour, parts.tm_min, parts.tm_sec};
}

void set_clock(std::optional<std::int64_t> instant, int hours_east) {
    stopped.reset();
    if (instant) stopped = {*instant, hours_east};
}

std::optional<std::int64_t> read_date(std::string_view text, int hours_east) {
    constexpr std::string_view shape = "00:00 00-00-0000";
    const auto fits = [](char c, char wanted) { return wanted == '0' ? c >= '0' && c <= '9' : c == wanted; };
    // Also fails on a different length, so number below gets nothing but digits.
    if (!std::ranges::equal(text, shape, fits)) return {};

    const auto number = [text](std::size_t place, std::size_t length) { return *read_int(text.substr(place, length)); };
    const int hour = number(0, 2), minute = number(3, 2);
    const std::chrono::year_month_day day(std::chrono::year(number(12, 4)), std::chrono::month(number(6, 2)),
                                          std::chrono::day(number(9, 2)));
    if (!day.ok() || hour > 23 || minute > 59) return {};
    const std::chrono::sys_seconds midnight = std::chrono::sys_days(day);
    // East of Greenwich the same local hour comes earlier: "01:30 01-01-1970" at 1 hour east is
    // 1800.
    return midnight.time_since_epoch().count() + (hour - hours_east) * seconds_per_hour + minute * 60;
}

std::string write_date(std::int64_t instant, int hours_east) {
    const std::time_t there = instant + hours_east * seconds_per_hour;
    std::tm parts{};
    gmtime_r(&there, &parts);
    return formatted("{0:00}:{1:00} {2:00}-{3:00}-{4:0000}", parts.tm_hour, parts.tm_min, parts.tm_mon + 1,
                     parts.tm_mday, parts.tm_year + 1900);
}

TimeSpan time_span(double seconds) {
    // Rounded to milliseconds before the fraction is cut off, so that 59.9996 counts as 60 and not
    // 59.
    const std::int64_t whole = std::llround(seconds * 1000) / 1000;
    // For 90061 seconds each part is 1: a day, an hour, a minute and a second. Days aren't
    // wrapped.
    const auto part = [whole](int unit, int count) { return static_cast<int>(whole / unit % count); };
    return {static_cast<int>(whole / 86400), part(3600, 24), part(60, 60), part(1, 60)};
}
