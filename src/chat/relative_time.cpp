/*
 * Turns a moment into words such as minutes or weeks ago. Both ToRelative functions read their own
 * form of date into seconds, subtract them from the present and leave the wording to age_text. A
 * text that can't be read comes back unchanged.
 */
#include "chat/relative_time.h"

#include "engine/dates.h"
#include "engine/words.h"

static std::string age_text(std::int64_t seconds) {
    constexpr std::int64_t minute = 60, hour = 60 * minute, day = 24 * hour;
    struct Span {
        std::int64_t end, unit;
        const char* key;
    };
    // Must stay in rising order, as the first span that is long enough wins. 5400 seconds are past
    // the hour but below a day, so 5400 / 3600 gives 1 hour; ten days give 1 week.
    static constexpr Span spans[] = {{hour, minute, "chat_time_min"},
                                     {day, hour, "chat_time_hr"},
                                     {7 * day, day, "chat_time_day"},
                                     {30 * day, 7 * day, "chat_time_week"},
                                     {365 * day, 30 * day, "chat_time_mount"}};
    if (seconds < minute) return localized("chat_time_now");  // also what a wrong clock puts into the future
    for (const auto& [end, unit, key] : spans)
        if (seconds < end) return localized(key, seconds / unit);
    return localized("chat_time_year", seconds / (365 * day));
}

std::string ChatRelativeTime::ToRelative(const std::string& dateString) {
    constexpr int server_hours_east = 3;
    // The text has no year, so this year is put behind it before it is read.
    const auto then = read_date(dateString + "-" + std::to_string(local_now().year), server_hours_east);
    return then ? age_text(utc_now() - *then) : dateString;
}

std::string UnixRelativeTime::ToRelative(const std::string& dateString) {
    const auto then = read_int64(dateString);
    return then ? age_text(utc_now() - *then) : dateString;
}
