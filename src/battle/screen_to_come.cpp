#include "battle/battle_control.h"

void Battle_Control::PlaceHitEffect(Ref<Node>, const Unit_Battle&) {}
void Battle_Control::Win() {}
void Battle_Control::WinElite() {}
void Battle_Control::Lose() {}
void Battle_Control::ChangeSpeedBatle(int) {}
void Battle_Control::EnableAutoBattle() {}
