// The expeditions that the player's guild offers today, and the one that is under way.
#include "guild/expedition.h"
#include "guild/guild.h"
#include "menu/game_control.h"
#include "net/load_data.h"
#include "shop/iap_control.h"

static void show_running(const std::vector<Ref<Expedition>>& rows, const Ref<Expedition>& running) {
    for (auto& row : rows) {
        if (row == running) {
            row->Button_Expedition_Start->hide();
            row->Text_progress->show();
        } else {
            enable(row->Button_Expedition_Start, false);
        }
    }
}

void LoadData::CheckGuildExpedition(const std::array<int, 18>& fields) {
    const auto [wait, seconds_to_new_ones, seconds_left, value_1, value_2, value_3, value_4, value_5, done_1, done_2,
                done_3, done_4, done_5, running, value_6, value_7, done_6, done_7] = fields;
    const int values[] = {value_1, value_2, value_3, value_4, value_5, value_6, value_7};
    const int done[] = {done_1, done_2, done_3, done_4, done_5, done_6, done_7};
    constexpr int needed_vip_level[] = {0, 0, 0, 0, 0, 4, 11};

    Guild& guild = *Guild::GLD;
    guild.work_timer_exped = true;
    if (wait >= 1) {  // a new member
        guild.timer_refreshExpedition = static_cast<float>(wait);
        guild.Content_expedition->hide();
        guild.Sliding_Area_expedition->hide();
        guild.Text_guild_exp_warning->show();
        return;
    }
    guild.timer_refreshExpedition = static_cast<float>(seconds_to_new_ones);
    guild.timer_progress_expedition = static_cast<float>(seconds_left);
    guild.Selected_Expedition = at(guild.arrayExpedition, std::int64_t(running) - 1);
    if (guild.Selected_Expedition) {
        guild.work_timer_progress_expedition = true;
        show_running(guild.arrayExpedition, guild.Selected_Expedition);
    }
    for (std::size_t i = 0; i < std::min(guild.arrayExpedition.size(), std::size(values)); ++i) {
        Expedition& row = *guild.arrayExpedition[i];
        row.offer(values[i]);
        const bool open = IAP_Control::IAPC->CurrentVipLevel >= needed_vip_level[i];
        row.node()->show(open && values[i] != 0 && done[i] != 1);
    }
}
