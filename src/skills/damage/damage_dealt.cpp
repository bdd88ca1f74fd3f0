/*
 * Takes the damage of a counted blow through whatever may change it and returns what is left. One
 * DamageDealt goes by reference from step to step, and each step works on what the former ones
 * made of it, so the order in Passive_Change_final_Damage is part of the rules.
 * Passive_check_defender lends the target defence and reduction for a single blow, and end_blow
 * takes them back once the damage is counted. Answers that have to wait for the end of a turn are
 * left on the fighters as triggers and remembered units.
 */
#include "skills/damage/damage_dealt.h"

#include "battle/fighter_stats.h"
#include "battle/load_data_battle.h"
#include "battle/reach.h"
#include "guild/guild_skill_tree.h"
#include "skills/skill_names.h"
#include "skills/stats.h"

namespace {

bool is_one_of(int type, std::initializer_list<int> types) { return std::ranges::find(types, type) != types.end(); }

// The first mark on the target is used up by the blow.
void use_mark(DamageDealt& dealt) {
    // The walk ends at the first mark found, so a second one waits for the next blow. A mark with
    // a value of 150 turns 200 into 300.
    const Effects& curses = dealt.target.Unit_passive.Negative;
    for (int place = 0; place < curses.walked(); ++place) {
        // A copy, as drop_curse takes the mark off the list while its type is still needed below.
        const Effect mark = curses[place];
        if (!is_one_of(mark.type, {eye_for_an_eye, costly_mistake, the_hunt, gatekeepers_toll, dark_reprisal}))
            continue;
        dealt.scale_to(mark.value[1]);
        drop_curse(dealt.target, mark.type);
        // These two are the marks that mark_attacker puts on, together with Passive_Unit_157, so
        // that link is undone with them.
        if (is_one_of(mark.type, {gatekeepers_toll, dark_reprisal})) {
            dealt.target.Unit_passive.Passive_Unit_157 = {};
            dealt.attacker.ignore_damage_reduction = false;
        }
        return;
    }
}

// Takes a part of the blow, for which he pays when the turn has ended.
void guard(DamageDealt& dealt) {
    const Fighter guardian = Unit_Battle::Unit_passive_250.of(dealt.target);
    if (!dealt.is_blow() || !guardian || !guardian->alive() || guardian == &dealt.target) return;
    // Skill 250 goes before 251 if he has both. The trigger set below belongs to the skill that
    // was chosen, and is set only when its chance came up.
    const bool pays_only = guardian->has(250);
    const Passive* shield = guardian->passive(pays_only ? 250 : 251);
    if (!shield || !chance(shield->value[1])) return;
    dealt.reduce(shield->value[2]);
    (pays_only ? guardian->trigger_250 : guardian->trigger_251) = true;
    show_effect(shield->type, &dealt.target);
}

// Who can't move is hurt less; each such curse counts.
void halve(DamageDealt& dealt) {
    // Two such curses leave a quarter: 100 becomes 50 and then 25. Nothing is rounded here, unlike
    // in the steps that go by per cent.
    const Effects& curses = dealt.target.Unit_passive.Negative;
    for (int place = 0; place < curses.walked(); ++place)
        if (is_one_of(curses[place].type, {145, 221, 1182, 2038, 2040, 2200})) dealt.damage /= 2;
}

void weaken_the_provoked(DamageDealt& dealt) {
    const Effects& curses = dealt.attacker.Unit_passive.Negative;
    // The gaze weakens blows at the one who provoked him and no others. A value of 30 leaves 70
    // per cent.
    if (dealt.attacker.Unit_meduza_provocation != &dealt.target) return;
    for (int place = 0; place < curses.walked(); ++place)
        if (curses[place].type == gorgons_gaze) dealt.scale_to(100 - curses[place].value[1]);
}

// The skills of both take turns: his who is struck comes first.
void act_by_turns(DamageDealt& dealt) {
    // Skills without a rule in the table are passed over; they don't touch the damage.
    const auto act = [&](const Rules<DamageDealt>& rules, const Passive& skill) {
        if (const auto rule = rules.find(skill.type); rule != rules.end()) rule->second(dealt, skill);
    };
    // One index walks both lists, so the attacker needs at least as many places as the target.
    // Places matter: a damage that the target's first skill sets to 1 is still scaled by the
    // attacker's first.
    for (std::size_t place = 0; place < dealt.target.Pas.size(); ++place) {
        act(protecting_rules, dealt.target.Pas[place]);
        act(strengthening_rules, dealt.attacker.Pas[place]);
    }
}

// Here the target is the one whose earlier blow set trigger_236 on himself in mirror, and the
// attacker is the one who answers it. How much of the blow remains is the third value of the
// linked fighter's skill, not of his blessing.
void soften_linked_strike(DamageDealt& dealt) {
    const Fighter linked = dealt.target.Unit_passive.Passive_Unit_236;
    if (!dealt.target.trigger_236 || !Battle_Control::BC->is_linked_strike(linked, dealt.attacker)) return;
    if (const Passive* mirror = linked->passive(236)) dealt.scale_to(mirror->value[3]);
}

void use_class_advantage(DamageDealt& dealt) {
    if (has_class_advantage(dealt.attacker, dealt.target) && !dealt.attacker.is_boss && !dealt.target.is_boss)
        dealt.scale_to(115);
}

// What the player's guild has learnt against each class.
void use_guild_skill(DamageDealt& dealt) {
    if (LoadData_Battle::battle_type == generated_battle || !dealt.attacker.is_player || !dealt.target.is_enemy) return;
    // Decimal keeps the fractions: a skill of 50 gives 107 per cent and turns 200 into 214, and a
    // skill of 5 gives 100.7.
    dealt.scale_to(100 + Decimal(common_guild_skill(guild_skill_of(dealt.target))) * 14 / 100);
}

bool reaches(const Unit_Battle& guard, const Unit_Battle& attacker) {
    const auto& slots = Battle_Control::BC->ally_slots(attacker);
    // An attacker who isn't in front can't be reached while one of the first three slots of his
    // side holds a living fighter.
    const bool is_shielded =
        !attacker.in_front() &&
        std::any_of(slots.begin(), slots.begin() + 3, [](const Fighter& unit) { return unit && unit->alive(); });
    return !is_shielded && Passive_Control::PC->CheckCanAttack(guard, attacker);
}

// Every guard of the other side may mark the attacker, and strikes him when his turn has ended.
void mark_attacker(DamageDealt& dealt) {
    auto& battle = *Battle_Control::BC;
    if (dealt.mag_damage || battle.get_damage_from_passive || !dealt.by_another()) return;
    Unit_Battle& attacker = dealt.attacker;
    for (const Fighter& guard : battle.enemies(attacker)) {
        // Each of a guard's marking skills rolls for itself, and the first to succeed is taken.
        // Whether he reaches the attacker is asked afterwards.
        const auto skill = std::ranges::find_if(guard->Pas, [&](const Passive& p) {
            return is_one_of(p.type, {gatekeepers_toll, dark_reprisal}) && guard->Count_Skip == 0 && chance(p.value[1]);
        });
        if (skill == guard->Pas.end() || !reaches(*guard, attacker)) continue;
        curse(attacker, {.type = skill->type, .value = {skill->value[2]}, .source = guard}, again::stands_beside);
        // There is room for one guard, so of several who mark him the last stays remembered.
        attacker.Unit_passive.Passive_Unit_157 = guard;
    }
}

// --- What either has for one blow only ---

void harden(Unit_Battle& unit, const Decimal& defense, float reduction, int picture) {
    // What is lent is also summed up in the two hardened fields. Whoever changes what is added
    // here must change both sides alike, or end_blow takes back a wrong amount.
    unit.hardened_defense += defense;
    unit.hardened_reduction += reduction;
    add_bonus(unit, defense_stat, defense);
    unit.Damage_Reduction += reduction;
    show_effect(picture, &unit);
}

// Each exchange leaves a 0 behind, so a second call takes nothing away. It has to get the same
// target that was hardened, or the loan stays on him.
void end_blow(Unit_Battle& attacker, Unit_Battle& target) {
    attacker.Ignore_Armor -= std::exchange(attacker.sharpened, 0.f);
    add_bonus(target, defense_stat, -std::exchange(target.hardened_defense, 0));
    target.Damage_Reduction -= std::exchange(target.hardened_reduction, 0.f);
}

}  // namespace

void Passive_Control::Passive_check_defender(Fighter target_unit) {
    constexpr int brace = 77, sudden_guard = 91, bracing = 512;
    Unit_Battle& unit = *target_unit;
    for (const Passive& skill : unit.Pas) {
        // Each skill has its own roll, so several can add up for the same blow.
        if ((skill.type != brace && skill.type != sudden_guard) || !chance(skill.value[1])) continue;
        const auto amount = static_cast<float>(skill.value[2]);
        if (skill.type == brace) {
            harden(unit, skill.value[2], amount, brace);
        } else {
            // Lifts the reduction up to the amount, not by it: from 10 to 30 it adds 20, and from
            // 40 it adds 0.
            harden(unit, 0, std::max(amount - unit.Damage_Reduction, 0.f), sudden_guard);
        }
    }
    // The blessing works as brace does, with one value for both defence and reduction, and adds to
    // what the skills gave.
    const Effects& blessings = unit.Unit_passive.Positive;
    for (int place = 0; place < blessings.walked(); ++place)
        if (const Effect& blessing = blessings[place]; blessing.type == bracing && chance(blessing.value[1]))
            harden(unit, blessing.value[2], static_cast<float>(blessing.value[2]), bracing);
}

Decimal Passive_Control::Passive_Change_final_Damage(Fighter unit_attacking, Fighter target_unit, Decimal damage,
                                                     bool mag_damage) {
    DamageDealt dealt{*unit_attacking, *target_unit, damage, mag_damage};
    // The damage is counted already, so what was lent for it goes back first. Left in place, it
    // would weigh on the next blow too.
    end_blow(dealt.attacker, dealt.target);
    use_mark(dealt);
    guard(dealt);
    halve(dealt);
    act(protecting_blessings, dealt, dealt.target.Unit_passive.Positive);
    act(last_blessings, dealt, dealt.target.Unit_passive.Positive);
    act(strengthening_blessings, dealt, dealt.attacker.Unit_passive.Positive);
    weaken_the_provoked(dealt);
    act_by_turns(dealt);
    soften_linked_strike(dealt);
    use_class_advantage(dealt);
    use_guild_skill(dealt);
    mark_attacker(dealt);
    return dealt.damage;
}

// Heals by the damage at the moment of the call: 15 per cent of 200 gives 30, whatever later steps
// make of the blow. The picture is shown here, so a caller needs its own only after false.
bool steal_life(DamageDealt& dealt, const Decimal& percent, int picture) {
    Unit_Battle& thief = dealt.attacker;
    if (dealt.mag_damage || !dealt.by_another() || !can_be_healed(thief)) return false;
    heal(thief, dealt.damage * percent / 100, thief);
    show_effect(picture, &thief);
    return true;
}
