/*
 * Plans reminders when the player leaves the game and cancels them all when he returns, so each
 * absence starts from fresh times. A table joins each switch with a function that tells how many
 * seconds remain and with the number that ends its channel and text names. The switches themselves
 * come from the settings on waking, and each tap stores them again.
 */
#include "settings/notification.h"

#include "dungeon/dungeon_control.h"
#include "engine/dates.h"
#include "engine/log.h"
#include "engine/notices.h"
#include "engine/numbers.h"
#include "engine/platform.h"
#include "engine/words.h"
#include "guild/guild.h"

// In seconds; 0 when there is nothing to wait for.
static double until_expedition_ends() { return Guild::GLD->timer_progress_expedition; }
// TimeRestore is taken off as time already spent on the current lamp: with 2 missing, a period of
// 600 and 200 spent, 1000 seconds remain.
static double until_lamps_are_full() {
    const DungeonControl& dungeon = *DungeonControl::DC;
    const int missing = DungeonControl::most_lamps - dungeon.Dungeon_Try;
    return missing > 0 ? double(dungeon.lamp_period()) * missing - dungeon.TimeRestore : 0;
}
static double until_income_is_full() {
    const DungeonControl& dungeon = *DungeonControl::DC;
    return dungeon.idle_cap() - dungeon.time_dungeon_afk;
}

struct Reminder {
    // A reference, so that the table follows each turn of the switch.
    const bool& wanted;
    double (*delay)();
    int number;  // ends the names of what belongs to it
};
static const Reminder reminders[] = {{Notification::Enabled_2, until_expedition_ends, 2},
                                     {Notification::Enabled_3, until_lamps_are_full, 3},
                                     {Notification::Enabled_4, until_income_is_full, 4}};

void Notification::focus(bool here) {
    if (here) return notices.cancel_all();
    for (auto& [wanted, delay, number] : reminders) {
        // The time is asked for only if the reminder is wanted, so a switch that is off never
        // touches the guild or the dungeon.
        const double left = wanted ? delay() : 0;
        // What is full or finished already needs no reminder.
        if (left <= 0) continue;
        const std::string end = "_" + std::to_string(number), channel = "channel_id" + end;
        report(formatted("{0}) {1}", number, std::int64_t(left)));
        notices.register_channel({channel, "Default Channel" + end, "Generic notification" + end});
        notices.send({channel, localized("Notific_text" + end), "applications-games", utc_now() + std::int64_t(left)});
    }
}

void Notification::wake() {
    Notif = this;
    SwitchNotification_1(true);
    SwitchNotification_2(true);
    SwitchNotification_3(true);
    SwitchNotification_4(true);
}

// The stored value is what gets turned, not the flag, so the flag needn't be right beforehand. A
// switch that was never stored counts as off.
void Notification::turn(bool& enabled, const std::string& setting, Ref<Node> check_mark, bool load) {
    enabled = platform.settings.get(setting, false);
    if (!load) platform.settings.set(setting, enabled = !enabled);
    check_mark->colour = enabled ? enable_galka : disable_galka;
}

MEMBERS(Notification, enable_galka, disable_galka)
