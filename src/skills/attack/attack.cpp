/*
 * Readies a blow before its damage is counted: the attacker's own skills act first, then his
 * positive blessings, all on one shared Hit.
 */
#include "skills/attack/attack.h"

void Passive_Control::Passive_Attack(Fighter unit, Fighter target_unit) {
    // Joined at the first blow, since tables of other files may not be built yet while the program
    // starts.
    static const auto skills =
        joined({&stronger_blow_rules, &attackers_boost_rules, &cursing_blow_rules, &further_target_rules});
    static const auto blessings =
        joined({&stronger_blow_blessings, &attackers_boost_blessings, &cursing_blow_blessings});

    // The skills only add to it, so the last blow's sum has to go.
    Battle_Control::BC->AddDamage = 0;
    Hit hit{*unit, *target_unit};
    act(skills, hit, *unit);
    act(blessings, hit, unit->Unit_passive.Positive);
}
