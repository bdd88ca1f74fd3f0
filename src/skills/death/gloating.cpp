// Skills that answer the death of an enemy.
#include "skills/death/death.h"

// A second kill in one turn ends it again.
static void strike_on(Witness& witness, const Passive&) {
    // A toggle, not a set: the first kill turns it on, the second off. Passive_Second_Hit gives
    // skill 106 its further turn only while it is on.
    bool& strikes_on = witness.unit->trigger_106_kill;
    if (!witness.is_ally()) strikes_on = !strikes_on;
}

static Task<> quicken(Witness& witness, Passive p) {
    if (witness.is_ally()) co_return;
    bless(*witness.unit, {.type = p.type, .value = {p.value[1], p.value[2]}}, again::stacks());
    co_await Passive_Control::PC->AnimEffect(p.type, witness.unit);
}

static void become_immortal(Witness& witness, const Passive& p) {
    if (!witness.is_ally()) bless(*witness.unit, {.type = p.type, .time = 1}, again::stands_beside);
}

static void learn(Witness& witness, const Passive& p) {
    if (witness.is_ally()) return;
    // The growth goes into the unit's own entry in Pas, so it adds up: 10 with a growth of 5 is 15
    // after one death and 20 after two. The unit must still have the skill, as the result of the
    // search is used unchecked.
    FiveValues& skill = std::ranges::find(witness.unit->Pas, p.type, &Passive::type)->value;
    skill[1] += p.value[4];
    skill[2] += p.value[5];
}

const Reactions<Witness> gloating_reactions = {{106, strike_on}, {142, quicken}, {208, become_immortal}, {1440, learn}};
