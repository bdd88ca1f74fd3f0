/*
 * Lets the bars of a row grow frame by frame while activateSlider is set.
 */
#include "battle/results/battle_stats_slot.h"

// The last step may carry a bar slightly past its stop.
static void grow(Ref<Node> bar, float stop) {
    if (bar && bar->slider->value() < stop) bar->slider->set(bar->slider->value() + 3 * game_clock.delta);
}

void BattleStatsSlot::step() {
    if (!activateSlider) return;
    grow(Slider_damage, stopValue_damage);
    grow(Slider_getdamage, stopValue_getDamage);
    grow(Slider_heal, stopValue_heal);
}
