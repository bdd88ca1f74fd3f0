#include "menu/elapsed_time.h"

#include "engine/words.h"

std::string elapsed_time(std::int64_t seconds) {
    constexpr int minute = 60, hour = 60 * minute, day = 24 * hour;
    // Rounded down, also for what a wrong clock puts into the future.
    auto written = [&](int unit, const char* name) {
        return std::to_string(std::int64_t(std::floor(double(seconds) / unit))) + localized(name);
    };
    return seconds < hour  ? written(minute, "time_m")
           : seconds < day ? written(hour, "time_h")
                           : written(day, "time_d");
}

std::string recent_time(std::int64_t seconds) {
    constexpr int eight_days = 8 * 24 * 60 * 60;
    return seconds < eight_days ? elapsed_time(seconds) : "> 7" + localized("time_d");
}
