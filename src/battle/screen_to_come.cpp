/*
 * Gives these calls for hit effects, info panels, battle speed and auto battle empty bodies, so
 * calling them changes nothing.
 */
#include "battle/battle_control.h"
#include "battle/battle_leader.h"

void Battle_Control::PlaceHitEffect(Ref<Node>, const Unit_Battle&) {}
void Battle_Control::LoadInfoUnit() {}
void Battle_Control::Start_Close_Unit_Info() {}
void Battle_Leader::ShowInfoLeader() {}
void Battle_Control::ChangeSpeedBatle(int) {}
void Battle_Control::EnableAutoBattle() {}
void Battle_Control::Start_Close_Leader_Info() {}
