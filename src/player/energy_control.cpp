#include "player/energy_control.h"

#include "menu/int_to_text.h"

void EnergyControl::show_energy(int energy) {
    Cur_Energy = energy;
    Text_Energy_root->text = IntToText::CheckNumber(energy) + "/" + std::to_string(Max_Energy);
    Slider_Energy_Bar->slider->set(Max_Energy > 0 ? float(energy) / Max_Energy : 0);
}
