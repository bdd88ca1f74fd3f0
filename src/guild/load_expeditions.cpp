// The expeditions that the player's guild offers today, and the one that is under way.
#include "guild/expedition.h"
#include "guild/guild.h"
#include "menu/game_control.h"
#include "net/load_data.h"
#include "shop/iap_control.h"

void LoadData::CheckGuildExpedition(const std::array<int, 18>& fields) {
    // The sixth and seventh expedition stand behind the running one in the answer. The two arrays
    // below bring all seven into the order of the list.
    const auto [wait, seconds_to_new_ones, seconds_left, value_1, value_2, value_3, value_4, value_5, done_1, done_2,
                done_3, done_4, done_5, running, value_6, value_7, done_6, done_7] = fields;
    const int values[] = {value_1, value_2, value_3, value_4, value_5, value_6, value_7};
    const int done[] = {done_1, done_2, done_3, done_4, done_5, done_6, done_7};

    Guild& guild = *Guild::GLD;
    // While a new member has to wait, the other fields are not used.
    if (wait >= 1) return guild.wait_for_expeditions(wait);  // a new member
    guild.work_timer_exped = true;
    guild.timer_refreshExpedition = seconds_to_new_ones;
    guild.timer_progress_expedition = seconds_left;
    // The server counts from 1, and 0 means none: it becomes -1, for which there is no row, and
    // the Ref stays empty. The wider type keeps the subtraction from overflowing.
    guild.Selected_Expedition = at(guild.arrayExpedition, std::int64_t(running) - 1);
    guild.work_timer_progress_expedition = bool(guild.Selected_Expedition);
    // The shorter of the two lengths ends the loop, so the place stays below 7, as
    // expedition_is_open needs it.
    for (std::size_t i = 0; i < std::min(guild.arrayExpedition.size(), std::size(values)); ++i) {
        Expedition& row = *guild.arrayExpedition[i];
        row.offer(values[i]);
        const bool open = expedition_is_open(int(i), IAP_Control::IAPC->CurrentVipLevel);
        // A row is hidden when the VIP level is too low, when its value is 0 or when it is done.
        // The sixth one, for example, is hidden at VIP level 3.
        row.node()->show(open && values[i] != 0 && done[i] != 1);
        if (!guild.Selected_Expedition) continue;
        // One expedition runs at a time: its row begins, and the others can't be started.
        guild.Selected_Expedition == &row ? row.begin() : enable(row.Button_Expedition_Start, false);
    }
}
