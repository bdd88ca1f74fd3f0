// Stats that are counted from their base with a bonus in per cent, and the critical chance.
#pragma once

#include "battle/unit_battle.h"

struct BonusStat {
    Decimal Unit_Battle::*now, Unit_Battle::*basic, Unit_Battle::*bonus;
};
inline constexpr BonusStat damage_stat{&Unit_Battle::Damage, &Unit_Battle::Basic_Damage, &Unit_Battle::Bonus_Damage};
inline constexpr BonusStat defense_stat{&Unit_Battle::Defense, &Unit_Battle::Basic_Defense,
                                        &Unit_Battle::Bonus_Defense};
inline constexpr BonusStat speed_stat{&Unit_Battle::Speed, &Unit_Battle::Basic_Speed, &Unit_Battle::Bonus_Speed};

void RecalculateStat(Unit_Battle& unit, const BonusStat& stat);
void add_bonus(Unit_Battle& unit, const BonusStat& stat, const Decimal& percent);  // and recalculates

// By an amount before the share that a skill of his adds.
void ChangeCritChance(Unit_Battle& unit, const Decimal& amount);
