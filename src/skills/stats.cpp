#include "skills/stats.h"

void RecalculateStat(Unit_Battle& unit, const BonusStat& stat) {
    unit.*stat.now = floor(unit.*stat.basic * (1 + unit.*stat.bonus / 100));
}

void add_bonus(Unit_Battle& unit, const BonusStat& stat, const Decimal& percent) {
    unit.*stat.bonus += percent;
    RecalculateStat(unit, stat);
}

void ChangeCritChance(Unit_Battle& unit, const Decimal& amount) {
    const Passive* sharp_eyes = unit.passive(64);
    // Rounded without what he has, so that the same amount takes it back whole.
    unit.Crit_Chance += static_cast<float>(sharp_eyes ? truncate(amount * (1 + sharp_eyes->value[1] / 100)) : amount);
}
