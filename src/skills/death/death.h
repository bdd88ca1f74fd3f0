// Skills that a death sets off. Several deaths can be under way at the same time.
#pragma once

#include "skills/blessings.h"
#include "skills/common_deeds.h"

struct Death {
    Fighter dead, killer;  // one and the same, when a curse killed him in his own turn
    bool mag_damage = false;
};

extern const Reactions<Death, Effect> killers_blessings;
extern const Reactions<Death> withdrawing_reactions, parting_reactions;  // of the dead
extern const Reactions<Death> killers_reactions;
Task<> leader_rewards_kill(Death& death);
Task<> lasting_damage_is_rewarded(Death& death);  // by a skill of who laid it
void decide_revival(Death& death);

// What the others make of it, each for himself.
struct Witness {
    Fighter unit, dead;
    bool is_ally() const { return unit->is_player == dead->is_player; }  // the dead himself is one, too
    bool has_lost_another() const { return is_ally() && unit != dead; }
};
extern const Reactions<Witness> mourning_reactions, gloating_reactions;

// Of the defence that a skill gives to a whole side: so much of it ends for each, never more than is left.
void withdraw_shared_defense(Unit_Battle& holder, const Decimal& percent);
