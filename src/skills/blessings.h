// Blessings and curses: the positive and the negative effects that lie on a fighter. What a type changes, on which icon
// it is counted and when it is counted down stands once, in effect_table.cpp: laying, stacking and ending all read it.
#pragma once

#include "skills/rules.h"

// How a further one of a type is taken by whom carries it already.
struct Again {
    enum How { renews, lengthens, replaces, changes_nothing, stands_beside, stacks } how;
    int most = 0;             // stacks
    bool keeps_time = false;  // while it stacks
};
namespace again {
constexpr Again renews{Again::renews};        // its time, and nothing else
constexpr Again lengthens{Again::lengthens};  // its time, if that is longer
constexpr Again replaces{Again::replaces};    // its time and its values
constexpr Again changes_nothing{Again::changes_nothing};
constexpr Again stands_beside{Again::stands_beside};  // as an entry of its own
// One stack more, with the values added to those that lie there. At the most only the time is renewed.
constexpr Again stacks(int most = std::numeric_limits<int>::max()) { return {Again::stacks, most}; }
constexpr Again stacks_in_its_time(int most = std::numeric_limits<int>::max()) { return {Again::stacks, most, true}; }
}  // namespace again

// What it changes is changed at once. True for a new one.
//     bless(*ally, {.type = p.type, .time = 1, .value = {p.value[2]}}, again::stacks());
//     curse(*target, {.type = p.type, .time = whole(p.value[3]), .value = {p.value[2]}, .source = attacker});
bool bless(Unit_Battle& bearer, const Effect& blessing, Again again = again::renews);
bool curse(Unit_Battle& bearer, const Effect& curse, Again again = again::renews);

// Curses unless he shakes it off; then false. The second is for what takes a turn away.
bool weaken(Unit_Battle& target, const Effect& curse, Again again = again::renews);
bool hinder(Unit_Battle& target, const Effect& curse, Again again = again::renews);

// The first of its type goes before its time, and with it what it changed.
void lift_blessing(Unit_Battle& bearer, int type);
void lift_curse(Unit_Battle& bearer, int type);
// It goes, and what it changed stays.
void drop_blessing(Unit_Battle& bearer, int type);
void drop_curse(Unit_Battle& bearer, int type);

// For icons that the table doesn't name, since they come later or not always.
void count_on(EffectIcon icon, Unit_Battle& bearer, Effect& effect);
void take_off(EffectIcon icon, Unit_Battle& bearer, Effect& effect);

// When an effect comes a step nearer to its end. Who lays one while its bearer acts adds 1 to the time: the end of that
// same action is its first step.
enum class CountedDown { never, after_action, turn_start, round_start };

// All effects of that countdown come a step nearer to their end. Those that have run out give back at once what they
// changed, and lie there until ApplyRemovalQueue.
void count_down(Moment& moment, CountedDown step);
// One of them, as it was when the walk came to it.
void count_down_blessing(Moment& moment, CountedDown step, const Effect& blessing);
void count_down_curse(Moment& moment, CountedDown step, const Effect& curse);
void ApplyRemovalQueue(Moment& moment);

// The text over who loses his turn to a curse; none if it takes no turn.
const char* lost_turn_text(int curse);
