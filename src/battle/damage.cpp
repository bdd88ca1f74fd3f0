// A blow that has landed: its damage is shown, taken off and counted, and what comes of it follows.
#include "battle/battle_control.h"

#include <ranges>

#include "battle/load_data_battle.h"
#include "battle/results/battle_stats_slot.h"
#include "engine/random.h"
#include "engine/words.h"
#include "menu/int_to_text.h"
#include "settings/music.h"
#include "skills/blessings.h"
#include "skills/passive_control.h"
#include "skills/skill_names.h"

static bool is_world_boss(const Unit_Battle& unit) {
    return unit.is_boss && LoadData_Battle::battle_type == boss_battle;
}

// Lasting damage takes damage_value as it is, rounded down; for other blows base_damage works the
// amount out and damage_value is not used. final_damage then applies bonuses and blocks before
// anything is shown or taken off.
Task<> Battle_Control::GetDamage(bool onlyBasicDamage, bool mag_damage, Decimal damage_value, Fighter target_unit,
                                 Fighter unit) {
    if (can_be_hit(*target_unit)) {
        Unit_Battle &attacker = *unit, &target = *target_unit;
        const bool is_blow = !durable_damage && !mag_damage;
        // Lasting damage is no critical hit, and a flag left from an earlier blow would send its
        // number to the wrong text.
        if (durable_damage) _isCrit = false;
        Decimal damage = durable_damage ? floor(damage_value) : base_damage(attacker, target, onlyBasicDamage);
        if (is_blow) PlaceHitEffect(_isCrit ? target.Particle_Crit : target.Particle_Damage, target);
        damage = final_damage(attacker, target, damage, mag_damage);

        // Must come before take_damage, because it compares the damage with the health the target
        // still has.
        write_damage(target, damage);
        take_damage(attacker, target, damage);
        show_damage(target, mag_damage);
        wake_up(target);
        if (is_blow && !block_sound_hit && Music::_Sound) play_hit();

        if (target.alive()) {
            co_await NotDead(target_unit, unit, damage, mag_damage);
        } else {
            co_await save_from_death(target_unit, unit, damage, mag_damage);
        }
    } else {
        Total_TargetCount += 1;  // an attack has a result, also when it comes too late
        start(Wait_All_Result_Attack(target_unit));
    }
    // Follows a hit and a missed target alike, so queued targets are not lost when the first one
    // can no longer be hit.
    if (unit) strike_further_targets(unit);
}

void Battle_Control::write_damage(Unit_Battle& target, const Decimal& damage) {
    // Outside boss battles the number shown stops at the health left: 500 damage against 300
    // health reads 300.
    const bool all = LoadData_Battle::battle_type == boss_battle || damage <= target.Cur_HP;
    std::string text = IntToText::CheckNumber(all ? damage : target.Cur_HP);
    if (_triple) text = "X3\r\n" + text;
    if (_double) text = "X2\r\n" + text;
    if (_block) text += "\r\n" + localized("BlockDamage");
    (_isCrit ? target.Text_CritDamage : target.Text_Damage)->text = text;
}

void Battle_Control::take_damage(Unit_Battle& attacker, Unit_Battle& target, const Decimal& damage) {
    // The world boss loses no health here. The damage is only added up, and the sum is shown.
    if (is_world_boss(target)) {
        total_damage_for_attack += damage;
        attacker.StatSlot->damage += damage;
        target.StatSlot->getdamage += damage;
        Text_Boss_Damage->text = IntToText::CheckNumber(target.StatSlot->getdamage);
        Text_Boss_Damage->play();
        return;
    }
    if (Effect* shield = target.Unit_passive.Positive.find(245)) {
        shield->value[1] -= damage;
        if (shield->value[1] > 0) return;
        // What the shield could not hold: with 100 left in it and 150 damage, 50 comes through. A
        // target with 40 health then adds 40 to the total of the attack, not 50. A shield used up
        // exactly lets 0 through but is lifted all the same.
        const Decimal rest = -shield->value[1];
        total_damage_for_attack += target.Cur_HP - rest >= 1 ? rest : target.Cur_HP;
        // Who is healed better is hurt more by what a broken shield lets through.
        target.Cur_HP -= rest * Decimal(1 + target.bonus_heal / 100);
        lift_blessing(target, shield->type);
        return;
    }
    const Decimal taken = std::min(target.Cur_HP, damage);
    // A rest of health below 1 counts as none, so the whole health is credited to the blow: 299.5
    // damage against 300 counts as 300 dealt.
    const Decimal dealt = target.Cur_HP - damage >= 1 ? damage : target.Cur_HP;
    total_damage_for_attack += taken;
    // Lasting damage and damage to oneself count as suffered, and nobody is credited with having
    // dealt them.
    if (durable_damage || &attacker == &target) {
        attacker.StatSlot->getdamage += dealt;
    } else {
        attacker.StatSlot->damage += dealt;
        target.StatSlot->getdamage += taken;
    }
    // May fall below 0; the overshoot is not cut off here.
    target.Cur_HP -= damage;
}

void Battle_Control::show_damage(Unit_Battle& target, bool mag_damage) {
    target.start(target.HealthBarDamage(true));
    Unit_Battle::Unit_LastDamageGet = &target;
    target.Red_hit->play();
    if (!_isCrit) target.raise(target.Text_Damage);
    if (_isCrit && !mag_damage) target.raise(target.Text_CritDamage);
    target.node()->animator->play(std::string(_isCrit ? "Unit_GetCrit_" : "Unit_GetDamage_") +
                                  (target.is_enemy ? "Right" : "Left"));
}

// Some effects that take turns away end with the first damage.
void Battle_Control::wake_up(Unit_Battle& target) {
    for (int effect : light_sleep) lift_curse(target, effect);
}

void Battle_Control::let_blows_sound(bool on) {
    for (const auto& source : {Hit_Sound, Hit_Sound2, Miss_Sound, Dead_Sound, Hit_Crit}) source->sound->on = on;
}

void Battle_Control::play_hit() {
    if (_isCrit) return Hit_Crit->sound->play();
    Hit_Sound->sound->pitch = random_float(1.4f, 1.6f);
    Hit_Sound2->sound->pitch = random_float(1, 2);
    Hit_Sound->sound->play();
    Hit_Sound2->sound->play();
}

void Battle_Control::strike_the_others(const std::vector<Fighter>& units, int skill) {
    reached_by = skill;
    // The first unit is left out, as the target of the main strike. The rest wait in the queue
    // until strike_further_targets takes them.
    for (const Fighter& unit : units | std::views::drop(1)) Other_Targets_mage.push_back({unit, skill});
}

void Battle_Control::strike_further_targets(Fighter unit) {
    constexpr int storm_lance = 92;
    const auto next = [this](std::vector<FurtherTarget>& targets) {
        // The extra damage belongs to the first strike and must not carry over to the next target.
        AddDamage = 0;
        const FurtherTarget target = targets.front();
        // Taken out before the blow is struck: GetDamage ends by calling strike_further_targets
        // again, and an entry still in the queue could be hit twice.
        targets.erase(targets.begin());
        reached_by = target.skill;
        return Unit_Battle::AnotherPotencialTarget = target.unit;
    };
    while (!Other_Targets_phys.empty()) CheckAvoid(unit, next(Other_Targets_phys));
    while (!Other_Targets_mage.empty()) {
        // base_damage multiplies by value_crit, so without this reset a critical main strike would
        // raise these hits as well.
        _isCrit = false;
        value_crit = 1;
        const SideHolders& avengers = Unit_Battle::Unit_passive_199;
        // Only basic damage counts, unless one of the sides has a holder in Unit_passive_199 and
        // the striker has storm_lance.
        const bool onlyBasicDamage = !(avengers.Left || avengers.Right) || !unit->has(storm_lance);
        start(GetDamage(onlyBasicDamage, true, 0, next(Other_Targets_mage), unit));
    }
}
