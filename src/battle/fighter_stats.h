// The stats of a fighter as lists, in the order in which battle texts tell them.
#pragma once

#include "battle/unit_battle.h"

template <class Number>
struct FighterStat {
    Number Unit_Battle::*now, Unit_Battle::*basic;
};

inline constexpr FighterStat<Decimal> main_stats[] = {{&Unit_Battle::Max_HP, &Unit_Battle::Basic_HP},
                                                      {&Unit_Battle::Damage, &Unit_Battle::Basic_Damage},
                                                      {&Unit_Battle::Defense, &Unit_Battle::Basic_Defense},
                                                      {&Unit_Battle::Speed, &Unit_Battle::Basic_Speed}};
inline constexpr FighterStat<float> rates[] = {{&Unit_Battle::Accuracy, &Unit_Battle::Basic_Accuracy},
                                               {&Unit_Battle::Evasion, &Unit_Battle::Basic_Evasion},
                                               {&Unit_Battle::Crit_Chance, &Unit_Battle::Basic_Crit_Chance},
                                               {&Unit_Battle::Crit_Damage, &Unit_Battle::Basic_Crit_Damage},
                                               {&Unit_Battle::Damage_Reduction, &Unit_Battle::Basic_Damage_Reduction},
                                               {&Unit_Battle::Ignore_Armor, &Unit_Battle::Basic_Ignore_Armor}};

// Of the guild's six skills of a kind, the one that concerns a fighter's class.
inline int guild_skill_of(const Unit_Battle& unit) { return std::array{1, 5, 0, 2, 3, 4}.at(unit.Class); }
