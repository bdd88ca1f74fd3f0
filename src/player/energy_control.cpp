/*
 * Lets energy grow with time and counts down the pause of the arena's refresh button, both driven
 * by step. Time gathers in TimeRestore until it is worth whole points, and show_energy then sets
 * the number, the text and the bar together, so they can't drift apart.
 */
#include "player/energy_control.h"

#include <cmath>

#include "campaign/auto_battles.h"
#include "engine/numbers.h"
#include "engine/words.h"
#include "formations/formations.h"
#include "menu/int_to_text.h"

void EnergyControl::show_energy(int energy) {
    Cur_Energy = energy;
    Text_Energy_root->text = IntToText::CheckNumber(energy) + "/" + std::to_string(Max_Energy);
    Slider_Energy_Bar->slider->set(Max_Energy > 0 ? float(energy) / Max_Energy : 0);
}

void EnergyControl::step() {
    // Energy above the maximum must not get into grow, whose std::min would cut it down.
    if (Cur_Energy < Max_Energy) grow();
    if (Timer_Block_Refresh_Enemy > 0) count_down_refresh();
}

void EnergyControl::grow() {
    TimeRestore += game_clock.passed;
    if (TimeRestore < Time1Energy) return;
    // With 300 seconds for a point, 650 give 2 points, and the remaining 50 count towards the next
    // one.
    const int points = to_int(TimeRestore / Time1Energy);
    TimeRestore = std::fmod(TimeRestore, Time1Energy);
    show_energy(std::min(sum(Cur_Energy, points), Max_Energy));
    const AutoBattles battles = normal_auto_battles();
    battles.map.show_energy();
    battles.show_price();  // of as many as are chosen there
}

void EnergyControl::rest_refresh_button() {
    Timer_Block_Refresh_Enemy = 3;
    wake_button(Button_Arena_Refresh_Enemy, false);
}

void EnergyControl::count_down_refresh() {
    Timer_Block_Refresh_Enemy -= game_clock.delta;
    // Rounded up: 2.1 seconds are shown as (3), and (0) isn't left standing, as the label is
    // replaced below.
    Text_refresh->text = "(" + std::to_string(to_int(std::ceil(Timer_Block_Refresh_Enemy))) + ")";
    if (Timer_Block_Refresh_Enemy > 0) return;
    wake_button(Button_Arena_Refresh_Enemy, true);
    Text_refresh->text = localized("refresh");
}
