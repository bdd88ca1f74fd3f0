// Whom a fighter attacks who isn't led by the player's hand.
#include "battle/battle_control.h"
#include "battle/reach.h"
#include "engine/random.h"
#include "skills/common_deeds.h"
#include "skills/passive_control.h"
#include "skills/skill_names.h"

Task<> Battle_Control::SelectTargetAttack_AI() {
    // Not awaited within the `if`: GCC 12 lays out the frame of such a short task wrongly.
    const bool struck = co_await mass_attack();
    // Only when no mass attack has begun; otherwise he would strike twice in one turn.
    if (!struck) AI_Select_Target_Think();
}

Task<bool> Battle_Control::mass_attack() {
    // A copy, since NowUnitTurn may name somebody else by the time the animation has been awaited.
    const Fighter unit = NowUnitTurn;
    const Passive* storm = unit->passive(165);
    if (!storm || !chance(storm->value[1])) co_return false;

    const Fighter first = enemies(*unit).front();
    // The first enemy is left to GetDamage below, which runs the usual course of an attack; the
    // rest are dealt with here.
    strike_the_others(enemies(*unit), storm->type);
    Unit_Battle::PotencialTarget = Unit_Battle::AnotherPotencialTarget = first;
    _isCrit = false;
    value_crit = 1;
    total_damage_for_attack = 0;
    Unit_Battle::Block_Click = true;
    park_turn_marker();
    _isAttack = turn_waits = true;
    const auto side = unit->is_player ? Passive_Control::over_right_side : Passive_Control::over_left_side;
    // Awaited, so that the first enemy's damage comes after the animation. GetDamage itself is
    // only started and may still be running when the caller gets true.
    co_await Passive_Control::PC->AnimEffect(storm->type, first, {}, true, {}, side);
    start(GetDamage(true, true, 0, first, unit));
    co_return true;
}

void Battle_Control::AI_Select_Target_Think() {
    if (Targets_for_AI.empty()) return;
    // Stays the choice if he is the only target or if AI_Skip_Target rules out all of them, so a
    // turn with targets always leads to an attack.
    Fighter choice = Targets_for_AI.front();
    if (Targets_for_AI.size() > 1) {
        struct Candidate {
            Fighter unit;
            float score;
        };
        std::vector<Candidate> candidates;
        const auto forecast = Get_Turn_Forecast(2);
        for (const Fighter& target : Targets_for_AI)
            if (!AI_Skip_Target(*target))
                candidates.push_back({target, AI_Target_Score(*NowUnitTurn, *target, forecast)});
        // Equal scores keep the order of Targets_for_AI. The second best may be taken only within
        // 5000 points of the best.
        std::ranges::stable_sort(candidates, std::greater(), &Candidate::score);
        if (!candidates.empty()) choice = candidates[0].unit;
        // Now and then the second best, so that nobody can foresee every blow.
        if (candidates.size() > 1 && random_int(0, 100) < 15 && candidates[0].score - candidates[1].score < 5000)
            choice = candidates[1].unit;
    }
    Unit_Battle::PotencialTarget = choice;
    Attack(NowUnitTurn, choice);
}

// First those who have yet to act in this round, then whole rounds at today's speeds. If A, B and
// C follow each other by speed, A has acted and B is acting, two rounds give C, A, B, C, A, B, C.
std::vector<Fighter> Battle_Control::Get_Turn_Forecast(int rounds) {
    std::vector<Fighter> turns, living;
    for (const Fighter& unit : Sort_Unit_Battle)
        if (unit->alive() && !unit->already_turn && unit != NowUnitTurn) turns.push_back(unit);
    std::ranges::copy_if(All_Units_Battle, std::back_inserter(living), [](auto& unit) { return unit->alive(); });
    std::ranges::stable_sort(living, std::greater(), [](auto& unit) { return unit->Speed; });
    for (int round = 0; round < rounds; ++round) turns.insert(turns.end(), living.begin(), living.end());
    return turns;
}

// Nothing hurts him now, or not for long.
bool Battle_Control::AI_Skip_Target(const Unit_Battle& target) {
    return is_immortal(target) || target.Unit_passive.Positive.has_any({brotherhood, last_breath});
}

float Battle_Control::AI_Target_Score(const Unit_Battle& attacker, const Unit_Battle& target,
                                      const std::vector<Fighter>& forecast) {
    const Decimal damage = AI_Expected_Damage(attacker, target);
    if (damage <= 1) return -1'000'000;
    // A killing blow returns here, before the hit chance is weighed. Among several, damage counts
    // most: a victim with 500 damage and 8000 health scores 1,058,000.
    if (damage >= target.Cur_HP) return static_cast<float>(1'000'000 + 100 * target.Damage + target.Max_HP);

    Decimal score;
    // A blow of 2000 against 10,000 full health gives 20,000. With 2500 health left, under three
    // tenths, he gets 50,000 more; 300 defence and that health then take off 32,500, which leaves
    // 37,500.
    if (target.Max_HP > 0) score = damage / target.Max_HP * 100 * 1000;
    if (target.Cur_HP < target.Max_HP * 3 / 10) score += 50'000;
    score -= target.Cur_HP + 100 * target.Defense;

    // Worth more when allies can bring him down before his own turn, and the sooner the better.
    Decimal together = damage;
    int allies_needed = 0;
    // Ends at the target's own next turn. The attacker counts again if a later round brings him up
    // before that.
    for (const Fighter& next : forecast) {
        if (next == &target) break;
        if (next->is_player != attacker.is_player || !next->alive() || !AI_Can_Reach(*next, target)) continue;
        together += AI_Expected_Damage(*next, target);
        ++allies_needed;
        if (together < target.Cur_HP) continue;
        // One further blow needed adds 100,000 / 3, about 33,333; two add 20,000.
        score += Decimal(100'000) / (2 * allies_needed + 1);
        break;
    }

    // Accuracy 10 against evasion 70 gives 40 and costs 50,000. At 20 or less the loss is twice
    // the mark-down for a target that can't be hurt.
    const float certainty = attacker.absolut_accuracy - target.absolut_evasion + 100;
    if (certainty <= 20) {
        score -= 2'000'000;
    } else if (certainty < 50) {
        score -= 50'000;
    }
    return static_cast<float>(score + Decimal(random_float(0, 10)));
}

// An estimate only: neither skills nor places count in it.
Decimal Battle_Control::AI_Expected_Damage(const Unit_Battle& attacker, const Unit_Battle& target) {
    const auto share = [](auto percent) { return Decimal(percent) / 100; };
    Decimal damage = attacker.Damage;
    if (has_class_advantage(attacker, target)) damage = floor(damage * 115 / 100);
    // By the chance itself, as a number.
    if (attacker.triple_damage > 1) {
        damage *= Decimal(attacker.triple_damage);
    } else if (attacker.double_damage > 1) {
        damage *= Decimal(attacker.double_damage);
    }

    const Decimal defense = std::max(target.Defense, Decimal(0));
    // At least a fifth of the defence remains, however great the penetration. With 400 defence, 50
    // per cent penetration and a level of 10, 200 / (200 + 200) leaves half of the damage. Armour
    // alone never takes more than three quarters, nor reduction more than four fifths.
    const Decimal pierced = defense - defense * share(std::min(attacker.Ignore_Armor, 80.f));
    const Decimal armour = 1 - pierced / (200 + 20 * target.LevelForArmorCalculate);
    damage *= std::clamp(armour, Decimal(1) / 4, Decimal(1));
    damage *= std::max(1 - share(target.Damage_Reduction), Decimal(1) / 5);

    const Decimal crit_chance =
        std::clamp(Decimal(attacker.Crit_Chance) - Decimal(target.resist_crit_change), Decimal(5), Decimal(100));
    const Decimal crit_damage = Decimal(attacker.Crit_Damage) * (1 - share(target.resist_crit_damage));
    // The average over critical and plain blows: a chance of 30 and a bonus of 50 per cent give a
    // factor of 1.15. The chance counts as at least 5, whatever the resistance.
    damage *= 1 + share(crit_chance) * share(std::max(crit_damage, Decimal(0)));
    return std::max(damage, Decimal(0));
}
