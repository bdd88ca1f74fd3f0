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
    const Decimal factor = sharp_eyes ? 1 + sharp_eyes->value[1] / 100 : 1;
    if (sharp_eyes) unit.Crit_Chance = static_cast<float>(floor(Decimal(unit.Crit_Chance) / factor));
    unit.Crit_Chance += static_cast<float>(amount);
    if (sharp_eyes) unit.Crit_Chance = static_cast<float>(floor(Decimal(unit.Crit_Chance) * factor));
}
