#include "battle/battle_control.h"

void Battle_Control::PlaceHitEffect(Ref<Node>, const Unit_Battle&) {}
void Battle_Control::Start_Close_Unit_Info() {}
void Battle_Control::Start_Close_Leader_Info() {}
