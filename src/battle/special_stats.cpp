/*
 * Records an artefact's level under its type, even a level below 1, which then brings no bonus.
 */
#include "battle/special_stats.h"

void LoadSpecialStats(Unit_Battle& unit, int type, int level) {
    const bool known = type >= 1 && type <= std::ssize(unit.basic_special);
    if (known) unit.basic_special[type - 1] = level;
    if (type == 0 || level < 1) return;
    unit._haveSpecial = true;
    if (known) add_special_bonuses(unit, type, level);
}
