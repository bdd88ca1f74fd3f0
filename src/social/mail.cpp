#include "social/mail.h"

#include "engine/dates.h"
#include "engine/words.h"

// How long ago the letter was sent, in the largest unit that fits.
void Mail::CheckTime() {
    constexpr int minute = 60, hour = 60 * minute, day = 24 * hour;
    auto age = utc_now() - time_send;
    auto written = [&](int unit, const char* name) {
        auto count = static_cast<std::int64_t>(std::floor(static_cast<float>(age) / static_cast<float>(unit)));
        return std::to_string(count) + localized(name) + " " + localized("ago");
    };
    Text_mail_date->text = age < hour  ? written(minute, "time_m")
                           : age < day ? written(hour, "time_h")
                                       : written(day, "time_d");
}
