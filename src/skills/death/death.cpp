/*
 * Runs what a death sets off, in a fixed order: the killer's blessings, the skills of the dead,
 * the killer's skills, then the two rewards. Revival is decided last, and only if ressurect isn't
 * set yet. The other task lets one witness mourn or gloat.
 */
#include "skills/death/death.h"

Task<> Passive_Control::Passive_Dead_Not_Live(Fighter target_unit, Fighter unit_attacking, bool mag_damage) {
    static const auto skills_of_the_dead = joined({&withdrawing_reactions, &parting_reactions});

    Death death{target_unit, unit_attacking, mag_damage};
    co_await act(killers_blessings, death, death.killer);
    co_await act(skills_of_the_dead, death, death.dead);
    co_await act(killers_reactions, death, death.killer);
    co_await leader_rewards_kill(death);
    co_await lasting_damage_is_rewarded(death);
    if (!death.dead->ressurect) decide_revival(death);
}

Task<> Passive_Control::Passive_Dead_Still_Live(Fighter unit, Fighter dead_unit) {
    static const auto reactions = joined({&mourning_reactions, &gloating_reactions});
    Witness witness{unit, dead_unit};
    co_await act(reactions, witness, unit);
}
