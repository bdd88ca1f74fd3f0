/*
 * An empty LoadSpecialStats that leaves the fighter's stats as they are.
 */
#include "battle/special_stats.h"

void LoadSpecialStats(Unit_Battle&, int, int) {}
