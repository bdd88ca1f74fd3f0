/*
 * Splits the seconds with time_span and adds 24 hours for each given day, so 3661 seconds and one
 * day give "25:01:01".
 */
#include "menu/clock_text.h"

#include "engine/dates.h"
#include "engine/numbers.h"

std::string clock_text(double seconds, int days) {
    const TimeSpan span = time_span(seconds);
    return formatted("{0:#00}:{1:#00}:{2:#00}", 24 * days + span.hours, span.minutes, span.seconds);
}
