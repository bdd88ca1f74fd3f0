// Skills that a death sets off. Several deaths can be under way at the same time.
#pragma once

#include "skills/blessings.h"
#include "skills/common_deeds.h"

struct Death {
    Fighter dead, killer;  // one and the same, when a curse killed him in his own turn
    bool mag_damage = false;
};

extern const Reactions<Death, Effect> killers_blessings;  // 180
extern const Reactions<Death> withdrawing_reactions;      // of the dead: 11, 37, 85 to 87, 95, 97
extern const Reactions<Death> parting_reactions;          // of the dead: 45, 46, 125, 126, 197 to 199
extern const Reactions<Death> killers_reactions;          // of the killer: 238 to 241, 244, 246
Task<> leader_rewards_kill(Death& death);                 // of type 58
Task<> lasting_damage_is_rewarded(Death& death);          // by skill 62 of who laid it
void decide_revival(Death& death);

// What the others make of it, each for himself.
struct Witness {
    Fighter unit, dead;
    bool is_ally() const { return unit->is_player == dead->is_player; }  // the dead himself is one, too
    bool has_lost_another() const { return is_ally() && unit != dead; }
};
extern const Reactions<Witness> mourning_reactions;  // 10 to 12, 15, 16, 18 to 21, 252
extern const Reactions<Witness> gloating_reactions;  // 106, 142, 208, 1440

// Of the defence that skill 11 gives to a whole side: so much of it ends for each, never more than is left.
void withdraw_shared_defense(Unit_Battle& holder, const Decimal& percent);
