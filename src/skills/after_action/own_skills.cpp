// Skills of who has acted: rewards, and the end of what he had for one action.
#include "skills/after_action/after_action.h"

Task<> grow_with_kill(Fighter unit, Passive p) {
    bless(*unit, {.type = p.type, .time = whole(p.value[2]), .value = {p.value[1]}}, again::stacks());
    co_await Passive_Control::PC->AnimEffect(p.type, unit);
}

// A kill by lasting damage is rewarded when its victim dies.
static Task<> enjoy_kill(Moment& moment, Passive p) {
    const Fighter target = Unit_Battle::PotencialTarget;
    if (Battle_Control::BC->durable_damage || !target || target->alive() || target->is_player == moment.unit->is_player)
        co_return;
    // What has just run out was given back already: it begins anew.
    if (std::erase(moment.run_out, p.type)) drop_blessing(*moment.unit, p.type);
    co_await grow_with_kill(moment.unit, p);
}

static Task<> inspire_side(Moment& moment, Passive p) {
    const auto& battle = *Battle_Control::BC;
    const Fighter unit = moment.unit;
    if (battle.avoid || !chance(p.value[1]) || battle._skip_turn) co_return;
    for (const Fighter& ally : others(Battle_Control::BC->allies(*unit), *unit))
        bless(*ally, {.type = p.type, .time = 1, .value = {p.value[2]}}, again::changes_nothing);
    co_await Passive_Control::PC->AnimEffect(p.type, unit, {}, true, {}, over_side_of(*unit));
    bless(*unit, {.type = 1187, .time = 1, .value = {p.value[3]}}, again::changes_nothing);
}

static void end_piercing(Moment& moment, const Passive&) {
    Unit_Battle& unit = *moment.unit;
    if (std::exchange(unit.trigger_183, false)) unit.Ignore_Armor -= static_cast<float>(unit.trigger_southDragon);
}

static void end_fury(Moment& moment, const Passive&) {
    Unit_Battle& unit = *moment.unit;
    if (std::exchange(unit.trigger_207, false)) unit.Crit_Damage -= static_cast<float>(unit.trigger_transfer_pain);
}

const Reactions<Moment> after_action_reactions = {
    {62, enjoy_kill}, {183, end_piercing}, {187, inspire_side}, {207, end_fury}, {208, end_fury},
};
