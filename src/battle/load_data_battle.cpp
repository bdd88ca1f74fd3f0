#include "battle/load_data_battle.h"

// Brings both sides onto the field.
void LoadData_Battle::StartLoad() {}
