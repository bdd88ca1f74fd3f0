// The stats that players see: with worn artefacts, mastery and the guild's skills. A hero's power comes from them.
#pragma once

#include "heroes/unit.h"

struct ShownStats {
    int HP = 0, Damage = 0, Defense = 0, Speed = 0;
};

ShownStats shown_stats(const Unit& hero);
// The same for other stats of his, such as those after a level-up.
ShownStats with_artefacts(const Unit& wearer, const ShownStats& bare);

Decimal power_of(const ShownStats& stats);
