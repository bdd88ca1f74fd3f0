#include "skills/passive_control.h"

Task<> Passive_Control::AnimEffect(int, Fighter, Fighter, bool, Vec3, MassSide) { co_return; }
void Passive_Control::show_third_effect(int, Fighter) {}
void Passive_Control::hide_third_effect(int) {}
void Passive_Control::load_effect(int) {}
