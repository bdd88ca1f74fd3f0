/*
 * Fills the panel that compares the fighters of a battle. ShowStats gathers the rows that count,
 * and compare() finds the largest of each value and gives each row its text and share. The bars
 * then grow in BattleStatsSlot::step until CloseStats stops them.
 */
#include "battle/results/battle_statistics.h"

#include "battle/load_data_battle.h"
#include "menu/control_panel.h"
#include "menu/int_to_text.h"

OPERATIONS(BattleStatsControl, ShowStats, CloseStats)

namespace {

// Pointers to members let compare() treat damage, damage taken and healing in one loop. A further
// value needs only its members and an entry in the table.
struct Measure {
    Decimal BattleStatsSlot::*value;
    Decimal ComparedRows::*largest;
    float BattleStatsSlot::*share;
    Ref<Node> BattleStatsSlot::*text, BattleStatsSlot::*bar;
};
constexpr Measure measures[] = {
    {&BattleStatsSlot::damage, &ComparedRows::max_damage, &BattleStatsSlot::stopValue_damage,
     &BattleStatsSlot::Text_value_damage, &BattleStatsSlot::Slider_damage},
    {&BattleStatsSlot::getdamage, &ComparedRows::max_get_damage, &BattleStatsSlot::stopValue_getDamage,
     &BattleStatsSlot::Text_value_getDamage, &BattleStatsSlot::Slider_getdamage},
    {&BattleStatsSlot::heal, &ComparedRows::max_heal, &BattleStatsSlot::stopValue_heal,
     &BattleStatsSlot::Text_value_heal, &BattleStatsSlot::Slider_heal}};

}  // namespace

void ComparedRows::compare() {
    for (const Measure& measure : measures) {
        // Starts from 0 each time, so no maximum of an earlier battle remains. Damages of 200 and
        // 50 give shares of 1 and 0.25; if nobody did anything, the shares are 0 and nothing is
        // divided by zero.
        Decimal& largest = this->*measure.largest = 0;
        for (const auto& row : AllSlotsStat) largest = std::max(largest, *row.*measure.value);
        for (const auto& row : AllSlotsStat) {
            const Decimal& value = *row.*measure.value;
            (*row.*measure.text)->text = IntToText::CheckNumber(value);
            *row.*measure.share = largest > 0 ? float(value / largest) : 0;
            (*row.*measure.bar)->slider->set(0);
            row->activateSlider = true;
        }
    }
}

void BattleStatsControl::ShowStats() {
    if (Control_Panel::ignores_presses()) return;
    AllSlotsStat.clear();
    for (const auto& row : LoadData_Battle::LB->All_Stats_Slot)
        if (row->Type) AllSlotsStat.push_back(row);
    for (const auto& leader : {Leader_left, Leader_right}) {
        if (!leader) continue;
        // A leader without damage is left out, whatever else his row holds.
        const bool counts = leader->damage > 0;
        leader->Back_slider_leader->show(counts);
        if (counts) AllSlotsStat.push_back(leader);
    }
    compare();
    Panel_Stats->OpenPanel();
}

void BattleStatsControl::CloseStats() {
    if (Control_Panel::ignores_presses()) return;
    Panel_Stats->ClosePanel();
    for (const auto& row : AllSlotsStat) row->activateSlider = false;
}
