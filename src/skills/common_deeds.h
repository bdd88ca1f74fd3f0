// What many skills do.
#pragma once

#include "battle/battle_control.h"
#include "engine/random.h"
#include "skills/passive_control.h"

// --- Amounts and chances. engine/random.h has chance(p.value[1]). ---

// Turns, stacks and targets: a value without its fraction. Add to the value, not to the result: whole(value + 1).
inline int whole(const Decimal& value) { return static_cast<int>(value); }
// In every so many-th round; 0 is never.
bool comes_in_this_round(const Decimal& rounds);

// --- Health ---

bool can_be_healed(const Unit_Battle& unit);  // he is alive, hurt and open to it
// By that much, and better or worse as he is healed. The healer has the credit. What was healed comes back.
int heal(Unit_Battle& unit, const Decimal& amount, Unit_Battle& healer);
void give_health(Unit_Battle& unit, const Decimal& amount, Unit_Battle& healer);  // exactly that much
// By a share of his greatest health, if he can be healed.
void PercentHeal(Unit_Battle& healer, Unit_Battle& target, const Decimal& percent);
// Changes the greatest health by a share of the basic one. It never heals; less than nothing shrinks it.
void grow_health(Unit_Battle& unit, const Decimal& percent);
void spend_health(Unit_Battle& unit, const Decimal& amount);  // outside of a blow; he can fall to 0 or below
bool is_immortal(const Unit_Battle& unit);                    // by a blessing: such a fighter spends nothing

bool keeps_accuracy(const Unit_Battle& unit);  // whatever would lower it

// --- Who else is there ---

std::vector<Fighter> others(const std::vector<Fighter>& side, const Unit_Battle& without);
Fighter random_unit(const std::vector<Fighter>& units);                    // none of none
std::vector<Fighter> random_units(std::vector<Fighter> units, int count);  // each once, or all there are
std::vector<Fighter> neighbours(const Unit_Battle& unit);  // who lives and stands beside, before or behind him

// --- Strikes outside of a turn: magic, and never critical ---

Task<> PassiveStrike(bool onlyBasicDamage, Fighter target, Fighter striker);
// A free attack at the beginning of the striker's turn. Nobody there is nothing.
Task<> strike_army(Fighter striker);

void take_counter_strike(Unit_Battle& unit);  // he will strike back after this attack

// --- What is seen ---

// Shows an effect's picture and goes on at once. To go on when it counts: co_await
// Passive_Control::PC->AnimEffect(...).
void show_effect(int number, Fighter at, Fighter companion_at = {}, Vec3 rotate = {});
// Over the whole side on which a unit fights.
Passive_Control::MassSide over_side_of(const Unit_Battle& unit);
Passive_Control::MassSide over_side_against(const Unit_Battle& unit);

// He loses his turn, with a text over him. False when he has lost it already.
bool take_turn(Unit_Battle& unit, const char* text);
Task<> SkipUnitTurn(Fighter unit, const char* text);  // the same, with the time to read it
