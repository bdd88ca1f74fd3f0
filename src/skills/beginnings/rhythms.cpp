// Skills that strengthen a fighter in some rounds, or more with each turn.
#include "skills/beginnings/beginnings.h"

namespace {

// He evades in every second round. What the third one brings depends on the skill.
Task<> keep_time(Moment& turn, Passive p) {
    Unit_Battle& unit = *turn.unit;
    // Both rhythms rest while his turn is lost. In round 6, which both 2 and 3 divide, he gets the
    // blessings of both.
    const bool acts = !Battle_Control::BC->_skip_turn, strong = acts && comes_in_this_round(3);
    if (acts && comes_in_this_round(2))
        bless(unit, {.type = 153, .time = 1, .value = {p.value[1]}}, again::changes_nothing);
    // Each third round adds a stack, up to four; after that only the time is renewed.
    if (strong && p.type == 155) bless(unit, {.type = p.type, .value = {p.value[2]}}, again::stacks(4));
    if (strong && (p.type == 154 || p.type == 156)) {
        // Type 154 shares this branch but has no critical part, so it passes 0 there.
        const Decimal crit_chance = p.type == 156 ? p.value[4] : 0;
        bless(unit, {.type = p.type, .time = whole(p.value[3]), .value = {p.value[2], crit_chance}},
              again::changes_nothing);
    }
    co_await Passive_Control::PC->AnimEffect(p.type, turn.unit);
}

Task<> rage(Moment& turn, Passive p) {
    if (Battle_Control::BC->_skip_turn) co_return;
    Unit_Battle& unit = *turn.unit;
    const Decimal damage = random_amount(p.value[1], p.value[2]);
    if (p.type == 203) {
        // Each turn's roll is an entry of its own, so a later roll leaves an earlier one as it
        // was.
        bless(unit, {.type = p.type, .time = 1, .value = {damage}}, again::stands_beside);
    } else {
        const Effect* known = unit.Unit_passive.Positive.find(p.type);
        // Lifting gives back all that the three stacks added, so the next line starts again from a
        // single roll. Without it the sum would keep growing, since stacks() sets no limit here.
        if (known && known->count == 3) lift_blessing(unit, p.type);  // it begins anew
        bless(unit, {.type = p.type, .time = 2, .value = {damage}}, again::stacks());
    }
    if (p.type == 205)
        bless(unit, {.type = 1205, .time = 1, .value = {random_amount(p.value[3], p.value[4])}}, again::stands_beside);
    co_await Passive_Control::PC->AnimEffect(p.type, turn.unit);
}

}  // namespace

const Reactions<Moment> rhythm_reactions = {
    {153, keep_time}, {154, keep_time}, {155, keep_time}, {156, keep_time}, {203, rage}, {204, rage}, {205, rage},
};
