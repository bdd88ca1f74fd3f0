/*
 * Lets the three bars of a statistics slot grow, frame by frame, towards their stop values while
 * activateSlider is set.
 */
#include "battle/history_arena.h"

#include "battle/battle_leader.h"

static void grow(Ref<Node> bar, float stop) {
    // The bar is compared before it moves, so its last step may carry it past the stop. A missing
    // bar is skipped.
    if (bar && bar->slider->value() < stop) bar->slider->set(bar->slider->value() + 3 * game_clock.delta);
}

void BattleStatsSlot::step() {
    if (!activateSlider) return;
    grow(Slider_damage, stopValue_damage);
    grow(Slider_getdamage, stopValue_getDamage);
    grow(Slider_heal, stopValue_heal);
}

MEMBERS(HistoryArena, Leader_stat_l, Leader_stat_r, Slots_Units_Left, Slots_Units_Right)
