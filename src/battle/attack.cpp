// The way of a blow to its target: the step forward, whether the target escapes, and whether the blow is critical.
#include "battle/battle_control.h"
#include "battle/load_data_battle.h"
#include "battle/strikes.h"
#include "engine/random.h"
#include "engine/words.h"
#include "settings/music.h"
#include "skills/passive_control.h"
#include "skills/skill_names.h"

// The click block and _isAttack are set before the task starts, so no tap can choose a second
// target while the unit is on its way. What the last blow left in check_attack_other and
// AnotherPotencialTarget is cleared here too, before anything of the new blow runs.
void Battle_Control::Attack(Fighter unit, Fighter target) {
    Unit_Battle::Block_Click = true;
    park_turn_marker();
    _isAttack = turn_waits = true;
    unit->check_attack_other = false;
    Unit_Battle::AnotherPotencialTarget = {};  // whom a blow before this one reached last
    start(StartAnimationAttack(unit, target));
}

void Battle_Control::park_turn_marker() {
    Select_CurrentTurn_Unit->set_parent(Canvas_Units);
    Select_CurrentTurn_Unit->position = vector5000;
}

// The blow lands 0.33 s after the clip begins, and the way back begins 0.33 s after that. Either
// fighter can be gone after a wait, so the references are tested again before each use.
Task<> Battle_Control::StartAnimationAttack(Fighter unit, Fighter target_unit) {
    Node& slot = *unit->node()->parent();
    slot.set_parent(Canvas_Units, true);
    slot.set_sibling_index(static_cast<int>(slot.parent()->children().size()));  // above all others
    unit->node()->animator->play(strike_clip(*unit, *target_unit));
    co_await seconds(0.33f);
    if (unit && target_unit) unit->Anim_Attack_HIT(unit, target_unit);
    co_await seconds(0.33f);
    if (unit) return_to_row(*unit);
}

void Unit_Battle::Anim_Attack_HIT(Fighter, Fighter target_unit) { Battle_Control::BC->CheckAvoid(this, target_unit); }

// Decides in a fixed order: a target that can't be hit skips the rolls, then come the absolute
// values, then accuracy, and evasion last. Each roll is reached only if those before it decided
// nothing, so changing their order changes the odds.
void Battle_Control::CheckAvoid(Fighter unit, Fighter target_unit) {
    const Unit_Battle &attacker = *unit, &target = *target_unit;
    if (!can_be_hit(target)) return CheckAbilityAttack(unit, target_unit);

    // A fire trap value of -1 means that none is set. A set one replaces the fighter's own value
    // and passes by the limits, which otherwise keep accuracy at 20 or more and evasion at 80 or
    // less.
    const bool aim_trapped = attacker.fire_trap_accuracy != -1, feet_trapped = target.fire_trap_evasion != -1;
    calculate_accuracy = aim_trapped ? attacker.fire_trap_accuracy : std::max(attacker.Accuracy, 20.f);
    calculate_evasion = feet_trapped ? target.fire_trap_evasion : std::min(target.Evasion, 80.f);

    const auto escapes = [&](const char* how) {
        target_unit->Text_Miss->text = localized(how);
        Avoid(unit, target_unit);
    };
    // An absolute accuracy of 30 against an absolute evasion of 10 rolls on 20, and success goes
    // straight to Hit, past both accuracy and evasion.
    if (chance(attacker.absolut_accuracy - target.absolut_evasion)) return Hit(unit, target_unit);
    if (chance(target.absolut_evasion)) return escapes("evasion");
    if (!chance(calculate_accuracy)) return escapes("miss");
    // The factor counts twice.
    const float factor = attacker.int_ignore_avoid;
    // An evasion of 40 with a factor of 0.5 becomes 20, then 10. A negative product is raised to 0
    // before the second multiplication.
    const float evasion = std::max(calculate_evasion * factor, 0.f) * factor;
    if (random_float(0, 100) < evasion && !NowUnitTurn->ignore_avoid) return escapes("evasion");
    avoid = false;
    Hit(unit, target_unit);
}

// Ends a row of misses and rolls for a critical blow. A chance of 4 is rolled as 5 whatever the
// resistance, while 30 against a resistance of 10 is rolled as 20.
void Battle_Control::Hit(Fighter unit, Fighter target_unit) {
    Unit_Battle& attacker = *unit;
    const Unit_Battle& target = *target_unit;
    attacker.miss_count = 0;

    // Resistance is taken off a real chance only, never off the least one.
    calculate_crit_chance = attacker.Crit_Chance < 5 ? 5 : attacker.Crit_Chance - target.resist_crit_change;
    constexpr int last_drop = 244;  // its second blow is always critical
    _isCrit = chance(calculate_crit_chance) || (attacker.has(last_drop) && attacker.second_hit);
    if (_isCrit) MainCamera->play();
    CheckAbilityAttack(unit, target_unit);
}

float Battle_Control::crit_factor(const Unit_Battle& attacker, const Unit_Battle& target) {
    const auto bounded = [](float damage) { return std::clamp(damage, 10.f, 250.f); };
    // Both the attacker's value and the result after resistance are kept within 10 to 250. A value
    // of 300 is cut to 250, a resistance of 20 leaves 200, and the factor is 3. A fire trap value
    // goes in as it stands, without limits or resistance.
    calculate_crit_damage = attacker.fire_trap_crit_damage != -1
                                ? attacker.fire_trap_crit_damage
                                : bounded(bounded(attacker.Crit_Damage) * (1 - target.resist_crit_damage / 100));
    return 1 + calculate_crit_damage / 100;
}

// Blows that land and blows at a target who can't be hit both come through here; for the latter
// only the attack skills are passed over. The damage sum is set to zero before GetDamage starts,
// so that nothing of an earlier blow is counted.
void Battle_Control::CheckAbilityAttack(Fighter unit, Fighter target_unit) {
    if (can_be_hit(*target_unit)) Passive_Control::PC->Passive_Attack(unit, target_unit);
    value_crit = _isCrit ? crit_factor(*unit, *target_unit) : 1;  // which some skills have just raised
    total_damage_for_attack = 0;
    start(GetDamage(false, false, 0, target_unit, unit));
}

void Battle_Control::Avoid(Fighter unit, Fighter target_unit) {
    constexpr int most_misses = 2;
    // Misses and evasions both count, as both come through Avoid. Outside the arena a player's
    // unit may fail twice in a row; the third failure makes the count 3 and becomes a hit, and Hit
    // sets it back to 0.
    if (unit->is_player && LoadData_Battle::battle_type != arena_battle) {
        unit->miss_count += 1;
        if (unit->miss_count > most_misses) return Hit(unit, target_unit);
    }
    Total_TargetCount += 1;
    avoid = true;
    target_unit->node()->animator->play(target_unit->is_enemy ? "Unit_Avoid_Right" : "Unit_Avoid_Left");
    target_unit->raise(target_unit->Text_Miss);
    Music::play_sound(Miss_Sound);
    start(CheckAbitilyAvoid(unit, target_unit));
}

// Who escapes with one of these skills strikes back after the attacker's turn.
Task<> Battle_Control::CheckAbitilyAvoid(Fighter unit, Fighter target_unit) {
    // Spiteful_dodge goes first, so a fighter with both skills sets only one trigger. The triggers
    // lie on the attacker, and Passive_Unit_193 names who escaped for either of them.
    const bool strikes = target_unit->has(spiteful_dodge),
               strikes_harder = !strikes && target_unit->has(dodge_and_strike);
    if (strikes) unit->trigger_193 = true;
    if (strikes_harder) unit->trigger_194 = true;
    if (strikes || strikes_harder) unit->Unit_passive.Passive_Unit_193 = target_unit;
    // No damage task follows an escape, so the wait that closes the blow has to be started here.
    start(Wait_All_Result_Attack(unit));
    co_return;
}
