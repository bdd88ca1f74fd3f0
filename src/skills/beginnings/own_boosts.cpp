// Skills that strengthen a fighter for his turn.
#include "skills/beginnings/beginnings.h"

namespace {

// Strengthens a fighter by blessings on himself at his turn, reached through a table keyed by
// skill type. Each skill fills an Effect from its values, and boost lays it and plays the picture.
// Unless told otherwise, boost passes stands_beside as the rule for one that is there already.
Task<> boost(Fighter unit, Effect blessing, Again again = again::stands_beside) {
    bless(*unit, blessing, again);
    co_await Passive_Control::PC->AnimEffect(blessing.type, unit);
}

Task<> follow_instinct(Moment& turn, Passive p) {
    if (Battle_Control::BC->_skip_turn) co_return;
    // Both are drawn anew each turn and independently, so a high one may come with a low one.
    const Decimal ignored_armor = random_amount(p.value[1], p.value[2]),
                  crit_damage = random_amount(p.value[3], p.value[4]);
    const Effect instinct{.type = p.type, .time = 1, .value = {ignored_armor, crit_damage}};
    co_await boost(turn.unit, instinct);
}

Task<> gather_strength(Moment& turn, Passive p) {
    if (!acts_now(p)) co_return;
    // This second blessing has no time set and stacks, and it takes value[3], which also goes into
    // the one for this turn.
    if (p.type == 200)  // and he grows for good
        bless(*turn.unit, {.type = 2000, .value = {p.value[3]}}, again::stacks());
    const Effect strength{.type = p.type, .time = 1, .value = {p.value[2], p.value[3], p.value[4]}};
    co_await boost(turn.unit, strength);
}

// Built before the chance is asked, which has no effect on him if the answer is no. It passes
// stacks in place of the usual rule.
Task<> sharpen_claws(Moment& turn, Passive p) {
    const Effect claws{.type = p.type, .time = whole(p.value[3]), .value = {p.value[2]}};
    if (acts_now(p)) co_await boost(turn.unit, claws, again::stacks());
}

Task<> become_agile(Moment& turn, Passive p) {
    const Effect agility{.type = p.type, .time = 1, .value = {p.value[2]}};
    if (acts_now(p)) co_await boost(turn.unit, agility);
}

Task<> gain_momentum(Moment& turn, Passive p) {
    // A fixed amount from the Speed he has before the blessing: 90 with value[2] at 35 gives 31.5,
    // floored to 31. Later changes of Speed don't alter it.
    const Decimal damage = floor(turn.unit->Speed * p.value[2] / 100);
    const Effect momentum{.type = p.type, .time = whole(p.value[3]), .value = {damage}};
    if (acts_now(p)) co_await boost(turn.unit, momentum);
}

}  // namespace

const Reactions<Moment> own_boost_reactions = {
    {177, follow_instinct}, {179, gather_strength}, {180, gather_strength},
    {181, gather_strength}, {200, gather_strength}, {227, sharpen_claws},
    {234, become_agile},    {237, become_agile},    {1440, gain_momentum},
};
