// Skills that answer the death of an ally.
#include "skills/death/death.h"
#include "skills/stats.h"

namespace {

// What he has for each ally becomes less. One life only: the revival has taken all of it.
bool loses_share(const Witness& witness) { return witness.is_ally() && !witness.unit->lost_shares; }

// The dead still counts.
void count_allies(Witness& witness, int blessing) {
    Unit_Battle& unit = *witness.unit;
    const int allies = static_cast<int>(Battle_Control::BC->allies(unit).size()) - 1;
    // A list of three gives a count of 2. A list of one gives 0, and the blessing is dropped
    // instead of staying with an empty count.
    if (allies < 1) return drop_blessing(unit, blessing);
    if (Effect* counted = unit.Unit_passive.Positive.find(blessing)) counted->count = allies;
}

void lose_defense(Witness& witness, const Passive& p) {
    if (!loses_share(witness)) return;
    add_bonus(*witness.unit, defense_stat, -p.value[1]);
    // Both types take back defence, but type 12 also takes damage, by its second value.
    if (p.type == 12) add_bonus(*witness.unit, damage_stat, -p.value[2]);
    count_allies(witness, p.type);
}

void lose_health(Witness& witness, const Passive& p) {
    if (!loses_share(witness)) return;
    witness.unit->Bonus_HP -= p.value[1];
    grow_health(*witness.unit, -p.value[1]);
    count_allies(witness, p.type);
}

Task<> lose_health_and_heal(Witness& witness, Passive p) {
    // The loss and the healing have separate conditions: lose_health does nothing once lost_shares
    // is set, yet the unit is still healed below.
    lose_health(witness, p);
    Unit_Battle& unit = *witness.unit;
    if (!witness.is_ally() || !can_be_healed(unit)) co_return;
    // The percentage is of Basic_HP, not of what is left: 200 with a value of 15 heals 30.
    heal(unit, unit.Basic_HP * p.value[2] / 100, unit);
    co_await Passive_Control::PC->AnimEffect(p.type, {}, witness.unit);
}

void weaken_side(Witness& witness, const Passive& p) {
    // The dead himself is left out, because withdraw_guard has its own reckoning for the holder's
    // death. Here one share ends for the whole side, and what the holder has left is the limit.
    if (witness.has_lost_another()) withdraw_shared_defense(*witness.unit, p.value[1]);
}

void grow_with_loss(Witness& witness, const Passive& p) {
    if (!witness.has_lost_another()) return;
    bless(*witness.unit, {.type = p.type, .value = p.value}, again::stacks());
    show_effect(p.type, witness.unit);
}

}  // namespace

const Reactions<Witness> mourning_reactions = {
    {10, lose_defense},   {11, weaken_side},    {12, lose_defense},   {15, lose_health},    {16, lose_health_and_heal},
    {18, grow_with_loss}, {19, grow_with_loss}, {20, grow_with_loss}, {21, grow_with_loss}, {252, grow_with_loss},
};
