#include "battle/load_data_battle.h"

#include "battle/battle_control.h"

// Brings both sides onto the field.
void LoadData_Battle::StartLoad() {}

MEMBERS(LoadData_Battle, BC)
