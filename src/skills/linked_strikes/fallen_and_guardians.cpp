// The last strike of a fallen ally, and those of the guardians, who pay for it with their health.
#include "skills/linked_strikes/linked_strikes.h"
#include "skills/skill_names.h"

// All, his killer, or some.
static std::vector<Fighter> whom_he_avenges_himself_on(Unit_Battle& fallen) {
    std::vector<Fighter> army = Battle_Control::BC->enemies(fallen);
    if (std::exchange(fallen.trigger_199, false)) return army;
    if (std::exchange(fallen.trigger_198, false)) return {fallen.Unit_passive.Passive_Unit_198};
    const Passive* some = fallen.passive(parting_storm);
    if (!std::exchange(fallen.trigger_197, false) || !some) return {};
    std::erase_if(army, [](const Fighter& unit) { return !unit->alive(); });
    return some->value[2] < army.size() ? random_units(army, whole(some->value[2])) : army;
}

// One in each run: the player's side comes first.
Task<> fallen_ally_strikes(Reckoning&) {
    SideHolders& holders = Unit_Battle::Unit_passive_199;
    Fighter& fallen = holders.Left ? holders.Left : holders.Right;
    if (!fallen) co_return;
    co_await strike_together(false, whom_he_avenges_himself_on(*fallen), fallen);
    fallen = {};
    co_await seconds(0.55f);
}

// False when it was his last health.
static Task<bool> pay(Fighter guardian, const Passive& skill, Fighter acting) {
    auto& battle = *Battle_Control::BC;
    spend_health(*guardian, is_immortal(*guardian) ? 0 : floor(guardian->Basic_HP * skill.value[3] / 100));
    show_effect(skill.type, {}, guardian);
    if (guardian->alive()) co_return true;
    battle.start(battle.Dead(guardian, acting, true));
    co_await seconds(0.85f);
    if (battle.someone_ressurect) co_await seconds(0.85f);
    co_return false;
}

// For the part of a blow that he took on himself; some also strike who dealt it.
static Task<> guardian_pays(Fighter guardian, Reckoning& reckoning) {
    const Fighter acting = reckoning.acting;
    if (!guardian || !reckoning.can_be_struck_by(guardian)) co_return;
    bool& owes = guardian->trigger_250 ? guardian->trigger_250 : guardian->trigger_251;
    const Passive* skill = guardian->passive(guardian->trigger_250 ? 250 : 251);
    if (!owes || !skill) co_return;
    const bool lives = co_await pay(guardian, *skill, acting);
    // After a counter-strike it is an ally's turn that ends.
    if (lives && skill->type == 251 && acting->is_player != guardian->is_player) {
        co_await PassiveStrike(true, acting, guardian);
        show_effect(251, {}, acting);
    }
    owes = false;
    co_await seconds(0.55f);
}

Task<> guardians_pay(Reckoning& reckoning) {
    co_await guardian_pays(Unit_Battle::Unit_passive_250.Left, reckoning);
    co_await guardian_pays(Unit_Battle::Unit_passive_250.Right, reckoning);
}
