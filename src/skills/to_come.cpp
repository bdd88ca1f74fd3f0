/*
 * Gives the skill helpers neutral answers: every attack is allowed and no negative effect is
 * blocked or resisted.
 */
#include "skills/passive_control.h"

void Passive_Control::wake() { PC = this; }
bool Passive_Control::CheckCanAttack(const Unit_Battle&, const Unit_Battle&) const { return true; }
void Passive_Control::BuffsGridSetup(EffectIcon, bool, Unit_Battle&) {}
void Passive_Control::ShakeCamTime() {}
void Passive_Control::Passive_Clear(Unit_Battle&) {}
// All three flags start false, so lets_weakening and lets_control both say yes.
Gate CheckBlockNegative(const Unit_Battle&) { return {}; }
