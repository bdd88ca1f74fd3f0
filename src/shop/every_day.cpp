#include "shop/every_day.h"

// Shows the player what each of the thirty days gives.
void EveryDay::LoadDataReward() {}

// Ticks the gifts already taken and lights the one of today.
void EveryDay::LoadDataReward7Day() {}
