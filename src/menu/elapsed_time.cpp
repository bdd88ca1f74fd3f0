/*
 * Compares the age with the units from the smallest up and hands the whole number of the chosen
 * one to its localized text.
 */
#include "menu/elapsed_time.h"

#include "engine/words.h"

std::string elapsed_time(std::int64_t seconds) {
    constexpr int minute = 60, hour = 60 * minute, day = 24 * hour;
    // Rounded down, also for what a wrong clock puts into the future.
    auto written = [&](int unit, const char* name) {
        // Integer division would cut toward zero; here -30 seconds give -1 minute, not 0.
        return localized(name, std::int64_t(std::floor(double(seconds) / unit)));
    };
    return seconds < hour  ? written(minute, "elapsed_minutes")
           : seconds < day ? written(hour, "elapsed_hours")
                           : written(day, "elapsed_days");
}

std::string recent_time(std::int64_t seconds) {
    // Day 7 lasts up to 691199 seconds, so a plain "8d" never appears.
    constexpr int eight_days = 8 * 24 * 60 * 60;
    return seconds < eight_days ? elapsed_time(seconds) : "> " + localized("elapsed_days", 7);
}
