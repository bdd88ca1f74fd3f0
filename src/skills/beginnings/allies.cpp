// Skills that bless allies at a turn.
#include "skills/beginnings/beginnings.h"

namespace {

// Once in a battle, for three allies and himself.
Task<> rally_once(Moment& turn, Passive p) {
    const auto& battle = *Battle_Control::BC;
    const Fighter unit = turn.unit;
    // The exchange has to come last: a lost turn or too early a round returns before it, and so
    // doesn't use up his one time.
    if (battle._skip_turn || battle.Round < p.value[1] || std::exchange(unit->trigger_132, true)) co_return;
    // Drawn from the comrades, who don't include him, so adding him afterwards can't bless him
    // twice.
    std::vector<Fighter> rallied = random_units(comrades(*unit), 3);
    rallied.push_back(unit);
    for (const Fighter& ally : rallied) {
        PercentHeal(*unit, *ally, p.value[2]);
        bless(*ally, {.type = p.type, .time = whole(p.value[4]), .value = {p.value[3]}});
        show_effect(p.type, ally);
    }
    co_await seconds(0.55f);
}

Task<> ward_some(Moment& turn, Passive p) {
    bool warded = false;
    for (const Fighter& ally : Battle_Control::BC->allies(*turn.unit)) {
        // Asked anew for each ally, so one may be warded and the next not. In a lost turn the
        // answer is no for everybody, and then the pause is left out as well.
        if (!acts_now(p)) continue;
        bless(*ally, {.type = p.type, .time = whole(p.value[2])});
        show_effect(p.type, ally);
        warded = true;
    }
    if (warded) co_await seconds(0.6f);
}

Task<> hasten_army(Moment& turn, Passive p) {
    if (!acts_now(p)) co_return;
    const Fighter unit = turn.unit;
    for (const Fighter& ally : Battle_Control::BC->allies(*unit))
        bless(*ally, {.type = p.type, .time = 1, .value = {p.value[2]}}, again::changes_nothing);
    co_await Passive_Control::PC->AnimEffect(p.type, unit, {}, true, {}, over_side_of(*unit));
}

Task<> empower_some(Moment& turn, Passive p) {
    if (!acts_now(p)) co_return;
    // Slot 2 says how many allies are drawn, slots 3 and 4 go into the blessing and slot 5 is its
    // time.
    for (const Fighter& ally : random_units(Battle_Control::BC->allies(*turn.unit), whole(p.value[2]))) {
        bless(*ally, {.type = p.type, .time = whole(p.value[5]), .value = {p.value[3], p.value[4]}}, again::stacks());
        show_effect(p.type, ally);
    }
    co_await seconds(0.5f);
}

// What he gives is another skill of his own: to all others, or to some.
Task<> share_skill(Moment& turn, Passive p) {
    const Fighter unit = turn.unit;
    // Skill 63 is what he gives away. Without it there is nothing to share, and no chance is
    // rolled.
    const Passive* thorns = unit->passive(63);
    if (!thorns || !acts_now(p)) co_return;
    const bool to_all = p.type == 216;
    const std::vector<Fighter> allies = to_all ? comrades(*unit) : random_units(comrades(*unit), whole(p.value[2]));
    // The time moves by one slot, because 217 needs value[2] for the number of allies and 216
    // doesn't.
    const int time = whole(p.value[to_all ? 2 : 3]);
    for (const Fighter& ally : allies) {
        const bool is_new =
            bless(*ally, {.type = thorns->type, .time = time, .value = {thorns->value[1], thorns->value[2]}});
        // 216 shows its picture just where bless reports true, while 217 shows it on each ally
        // drawn, also where the blessing was there before.
        if (is_new || !to_all) show_effect(p.type, ally);
    }
    if (!allies.empty()) co_await seconds(0.5f);
}

// As strong as he is himself, and whole again each time.
Task<> shield_others(Moment& turn, Passive p) {
    if (!acts_now(p)) co_return;
    const Fighter unit = turn.unit;
    // Worked out once from his own Basic_HP, so weak and strong comrades get the same shield: 1500
    // with value[3] at 10 gives 150. He gets none himself.
    const Decimal strength = floor(unit->Basic_HP * p.value[3] / 100);
    for (const Fighter& ally : comrades(*unit))
        bless(*ally, {.type = p.type, .time = whole(p.value[2]), .value = {strength}}, again::replaces);
    co_await Passive_Control::PC->AnimEffect(p.type, unit, {}, true, {}, over_side_of(*unit));
}

}  // namespace

const Reactions<Moment> blessing_reactions = {
    {132, rally_once},  {133, ward_some},   {183, hasten_army},   {212, empower_some},
    {216, share_skill}, {217, share_skill}, {245, shield_others},
};
