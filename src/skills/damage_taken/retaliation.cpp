// Skills of a victim that curse his attacker, or mark him for a later strike.
#include "skills/damage_taken/answers.h"
#include "skills/hits_and_kills.h"

// A blow with mag_damage leaves no vow behind.
static void mark_attacker(Wound& wound, const Passive& p) {
    if (!wound.mag_damage) vow_revenge(wound.target, wound.attacker, p);
}

// Shares lull_attacker with the blessing 63, which hands over its own values, so the values of
// both must keep the same order.
static void lull(Wound& wound, const Passive& p) { lull_attacker(wound, p.value); }

// The passive is taken as a copy because a coroutine that waits would hold on to a mere reference,
// and p is read again after the wait.
static Task<> petrify_attacker(Wound& wound, Passive p) {
    if (!is_plain_blow(wound) || !chance(p.value[3]) || !CheckBlockNegative(*wound.attacker).lets_control()) co_return;
    co_await seconds(0.4f);
    // The mark is set only if the curse took hold, but the effect is shown either way.
    // frighten_attacker writes the same Passive_Unit_101, so the later of the two replaces the
    // earlier.
    if (curse(*wound.attacker, {.type = p.type, .time = whole(p.value[4]), .source = wound.target}))
        wound.attacker->Unit_passive.Passive_Unit_101 = wound.target;
    show_effect(p.type, wound.attacker);
}

static Task<> dazzle_attacker(Wound& wound, Passive p) {
    Unit_Battle& attacker = *wound.attacker;
    // The weakening stands last in the condition since it changes the attacker. It is tried only
    // when the other checks have passed, and the wait and the picture follow only if it succeeded.
    if (wound.mag_damage || keeps_accuracy(attacker) ||
        !weaken(attacker, {.type = p.type, .value = {p.value[1]}, .source = wound.target},
                again::stacks(whole(p.value[2]))))
        co_return;
    co_await seconds(0.25f);
    co_await Passive_Control::PC->AnimEffect(p.type, wound.attacker);
}

static Task<> frighten_attacker(Wound& wound, Passive p) {
    Unit_Battle& attacker = *wound.attacker;
    if (!is_plain_blow(wound) || !CheckBlockNegative(attacker).lets_weakening()) co_return;
    // One is added to the time: value[3] = 1 gives 2.
    const Effect fright{
        .type = p.type, .time = whole(p.value[3] + 1), .value = {p.value[1], p.value[2]}, .source = wound.target};
    if (curse(attacker, fright)) attacker.Unit_passive.Passive_Unit_101 = wound.target;
    co_await Passive_Control::PC->AnimEffect(p.type, wound.attacker);
}

static void unsettle_attacker(Wound& wound, const Passive& p) {
    if (is_plain_blow(wound) &&
        weaken(*wound.attacker,
               {.type = p.type, .time = whole(p.value[2] + 1), .value = {p.value[1]}, .source = wound.target},
               again::stacks()))
        show_effect(p.type, {}, wound.attacker);
}

// Takes back a share of the blow after the attacker's turn.
static void store_blow(Wound& wound, const Passive& p) {
    if (!is_plain_blow(wound) || Battle_Control::BC->durable_damage || !chance(p.value[1])) return;
    // Assigned, not added, so a later blow replaces the stored share. With a damage of 250 and
    // value[2] = 30 it is 75. put_to_sleep may have lowered wound.damage before, as the attacker's
    // skills run first.
    wound.attacker->trigger_dark_armor = floor(wound.damage * p.value[2] / 100);
    wound.attacker->Unit_passive.Passive_Unit_243 = wound.target;
}

const Reactions<Wound> retaliation_reactions = {
    {45, mark_attacker},      {46, mark_attacker},    {63, lull},
    {101, petrify_attacker},  {186, dazzle_attacker}, {209, frighten_attacker},
    {214, unsettle_attacker}, {243, store_blow},
};
