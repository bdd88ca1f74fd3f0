#include "battle/return_from_battle.h"

// Loads what the battle changed and shows the screen that it was started from.
void ReturnFromBattle::ReturnFrom(int) {}
