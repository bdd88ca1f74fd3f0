// Skills that act when a wave, a round or a fighter's own turn begins.
#pragma once

#include "skills/blessings.h"
#include "skills/common_deeds.h"

// A wave.
extern const Reactions<Moment> army_reactions, set_up_reactions;
// A round.
extern const Reactions<Moment> round_start_reactions;

// A turn: first what lies on the fighter, then his skills while he lives.
extern const Reactions<Moment, Effect> lasting_damage_reactions, timed_weakness_reactions;  // of curses
extern const Reactions<Moment, Effect> turn_start_blessings;
extern const Reactions<Moment> army_boost_reactions, arming_reactions, own_boost_reactions, rhythm_reactions,
    blessing_reactions, opposing_reactions;

std::vector<Fighter> comrades(const Unit_Battle& unit);  // who fights beside him
// Whether a skill acts in this turn: by the chance in its first value, and never in a turn that is lost.
bool acts_now(const Passive& skill);
Decimal random_amount(const Decimal& from, const Decimal& to);
// A free attack on the whole other side, if there is one. Which skill it is by tells how hard it hits.
Task<> strike_freely(Fighter striker, bool BattleState::*skill);
// Time to see what came of it.
Task<> let_settle(float time_of_a_revival);

// Damage of a curse to who carries it. It counts for who laid the curse.
Task<> suffer(Moment& turn, Effect curse, Decimal damage, bool mag_damage = false);
// What a value of his first curse of that type says, and then says: 1 at least.
Decimal least_damage(Unit_Battle& bearer, int curse, int value);
// One step of a curse that takes turns, and the turn.
Task<> lose_turn(Moment& turn, Effect curse);
