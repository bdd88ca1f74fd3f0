// Strikes of those who are linked to who has acted.
#include "skills/linked_strikes/linked_strikes.h"
#include "skills/skill_names.h"

static constexpr float after_strike = 0.55f;

// His own row, wherever he stands in it.
Task<> link_116_strikes_row(Reckoning& reckoning) {
    Unit_Battle& acting = *reckoning.acting;
    const Fighter striker = acting.Unit_passive.Passive_Unit_116;
    if (!acting.trigger_116 || !reckoning.can_be_struck_by(striker)) co_return;
    // Used up before the strike, even if no blow follows because he is linked to himself.
    acting.trigger_116 = false;
    // A link to himself means no strike at all, and it also ends the reckoning for those who come
    // later in the order.
    reckoning.over = striker == reckoning.acting;
    if (reckoning.over) co_return;

    auto& battle = *Battle_Control::BC;
    std::vector<Fighter> front, back;
    for (const Fighter& unit : battle.ally_slots(acting))
        if (unit && unit->alive()) (unit->in_front() ? front : back).push_back(unit);
    // The front is struck while anybody lives there, and the back otherwise. The next line needs
    // at least one living unit in the row.
    const auto& row = front.empty() ? back : front;
    Unit_Battle::AnotherPotencialTarget = row.front();
    co_await strike_together(true, row, striker);
    co_await seconds(after_strike);
    // Set after the strike and the wait, and not when he is linked to himself.
    battle._skip_turn = true;
}

Task<> link_104_strikes_side(Reckoning& reckoning) {
    const Fighter acting = reckoning.acting, striker = reckoning.links().Passive_Unit_104;
    if (!acting->trigger_104 || !reckoning.can_be_struck_by(striker)) co_return;
    acting->trigger_104 = false;
    std::vector<Fighter> targets = others(Battle_Control::BC->allies(*acting), *acting);
    // He must come first: strike_together aims the blow at the front of the list and gives up if
    // that one can't be hit.
    targets.insert(targets.begin(), acting);
    bool& own_rule = Battle_Control::BC->damage_new_turn_meduza;  // for the damage of these blows
    // The flag belongs to the whole battle, so it is on for just these blows. It has to be cleared
    // even when strike_together returns without striking.
    own_rule = true;
    co_await strike_together(true, targets, striker);
    own_rule = false;
    Passive_Control::PC->ShakeCamTime();
    co_await Passive_Control::PC->AnimEffect(104, acting, {}, true, {}, over_side_of(*acting));
}

// Only if he was the one attacked.
Task<> link_162_strikes_back(Reckoning& reckoning) {
    const Fighter acting = reckoning.acting, striker = reckoning.links().Passive_Unit_162;
    // All conditions come before the trigger is cleared, so if he attacked somebody else the
    // trigger stays set.
    if (!acting->trigger_162 || !reckoning.can_be_struck_by(striker) || Unit_Battle::PotencialTarget != striker)
        co_return;
    acting->trigger_162 = false;
    bool& own_rule = Battle_Control::BC->damage_new_turn_meduza;  // for the damage of this blow
    own_rule = true;
    co_await PassiveStrike(false, acting, striker);
    own_rule = false;
    show_effect(162, acting);
    co_await seconds(after_strike);
}

// Does nothing if the striker lacks the skill or the target keeps his accuracy; the strike that
// follows falls either way. A value[2] of 2 gives a time of 3.
static void blind(Unit_Battle& target, Fighter striker) {
    const Passive* salt = striker->passive(salt_in_the_wound);
    if (!salt || keeps_accuracy(target)) return;
    weaken(target,
           {.type = salt->type, .time = whole(salt->value[2] + 1), .value = {salt->value[1]}, .source = striker});
}

// The damage is counted by the mark, which ends with it.
Task<> link_193_blinds_and_strikes(Reckoning& reckoning) {
    const Fighter acting = reckoning.acting, striker = reckoning.links().Passive_Unit_193;
    if (!(acting->trigger_193 || acting->trigger_194) || !reckoning.can_be_struck_by(striker)) co_return;
    blind(*acting, striker);
    show_effect(salt_in_the_wound, acting);
    co_await PassiveStrike(false, acting, striker);
    // While the striker has the skill, the triggers are left to the mark. Without it there is none
    // to end them, so they are cleared here.
    if (!striker->has(salt_in_the_wound)) acting->trigger_193 = acting->trigger_194 = false;
    // Read after the clearing above: 1.1 seconds if trigger_194 is still set, otherwise 0.55.
    co_await seconds(acting->trigger_194 ? 2 * after_strike : after_strike);
}

Task<> link_196_strikes(Reckoning& reckoning) {
    // A reference to the link itself, so that emptying it below makes this strike happen once. If
    // he can't strike now, the link is kept.
    Fighter& striker = reckoning.links().Passive_Unit_196;
    if (!reckoning.can_be_struck_by(striker)) co_return;
    co_await PassiveStrike(false, reckoning.acting, striker);
    striker = {};
    show_effect(196, {}, reckoning.acting);
    co_await seconds(after_strike);
}

// By as much as the strike will take.
Task<> link_243_heals_and_strikes(Reckoning& reckoning) {
    Fighter& striker = reckoning.links().Passive_Unit_243;
    if (!reckoning.can_be_struck_by(striker)) co_return;
    // Blocked healing skips the health and its effect, but not the strike.
    if (!striker->block_heal_get) {
        // The amount is read from the acting unit before the strike, so he is healed even if the
        // blow then does less.
        give_health(*striker, reckoning.acting->trigger_dark_armor, *striker);
        show_effect(243, {}, striker);
    }
    co_await PassiveStrike(false, reckoning.acting, striker);
    striker = {};
    show_effect(243, reckoning.acting);
    co_await seconds(after_strike);
}

Task<> link_236_strikes(Reckoning& reckoning) {
    Fighter& striker = reckoning.links().Passive_Unit_236;
    if (!reckoning.acting->trigger_236 || !reckoning.can_be_struck_by(striker)) co_return;
    co_await PassiveStrike(true, reckoning.acting, striker);
    // Trigger and link are cleared together after the strike, so during it both are still set,
    // unlike the triggers of 104 and 162.
    reckoning.acting->trigger_236 = false;
    striker = {};
    show_effect(236, {}, reckoning.acting);
    co_await seconds(after_strike);
}
