#include "skills/passive_control.h"

void Passive_Control::wake() { PC = this; }
void Passive_Control::BuffsGridSetup(EffectIcon, bool, Unit_Battle&) {}
Task<> Passive_Control::AnimEffect(int, Fighter, Fighter, bool, Vec3, MassSide) { co_return; }
void Passive_Control::ShakeCamTime() {}
void Passive_Control::Passive_Clear(Unit_Battle&) {}
Gate CheckBlockNegative(const Unit_Battle&) { return {}; }
