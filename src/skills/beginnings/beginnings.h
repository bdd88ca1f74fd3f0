// Skills that act when a wave, a round or a fighter's own turn begins.
#pragma once

#include "skills/blessings.h"
#include "skills/common_deeds.h"

// A wave.
extern const Reactions<Moment> army_reactions;    // 10 to 12, 15, 16, 85 to 87, 97
extern const Reactions<Moment> set_up_reactions;  // 28, 37, 64, 127, 128, 130, 147, 185, 202, 218, 223, 232, 233, 248,
                                                  // 250, 251
// A round.
extern const Reactions<Moment> round_start_reactions;  // 39, 150 to 152, 1500, 182

// A turn: first what lies on the fighter, then his skills while he lives.
extern const Reactions<Moment, Effect> lasting_damage_reactions;  // curses 26, 75, 102, 163, 164, 166, 170, 174, 175,
                                                                  // 220, 242, 504, 2041, 5340
extern const Reactions<Moment, Effect> timed_weakness_reactions;  // curses 58, 60, 188
extern const Reactions<Moment, Effect> turn_start_blessings;      // 526, 532
extern const Reactions<Moment> army_boost_reactions;              // 30, 31, 34, 90, 122 to 124, 129
extern const Reactions<Moment> arming_reactions;                  // 13, 65 to 67, 94, 103, 104, 140, 141, 144
extern const Reactions<Moment> own_boost_reactions;               // 177, 179 to 181, 200, 227, 234, 237, 1440
extern const Reactions<Moment> rhythm_reactions;                  // 153 to 156, 203 to 205
extern const Reactions<Moment> blessing_reactions;                // 132, 133, 183, 212, 216, 217, 245
extern const Reactions<Moment> opposing_reactions;                // 171 to 173, 188, 190, 191, 247, 249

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
