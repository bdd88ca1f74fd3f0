// Skills that let a blow reach more fighters.
#include "skills/attack/attack.h"

namespace {

const std::vector<int> front_places = {0, 1, 2}, back_places = {3, 4, 5};

// Who lives there on the target's side, himself left out.
std::vector<Fighter> bystanders_at(const Hit& hit, const std::vector<int>& places) {
    std::vector<Fighter> found;
    for (const int place : places)
        if (const Fighter& unit = Battle_Control::BC->ally_slots(hit.target)[place];
            unit && unit->alive() && unit != &hit.target)
            found.push_back(unit);
    return found;
}

void reach_all(const Hit& hit, const std::vector<Fighter>& units, const Passive& p) {
    for (const Fighter& unit : units) {
        hit.reach(unit, p);
        show_effect(p.type, unit);
    }
}

// --- By where they stand ---

// He is struck as hard as the first, and his blow can bring skills about of its own.
void pierce_to_who_stands_behind(Hit& hit, const Passive& p) {
    hit.attacker.check_attack_other = true;
    if (!hit.target.in_front()) return;
    for (const Fighter& unit : bystanders_at(hit, {hit.target.slot_position + 3})) {
        Battle_Control::BC->Other_Targets_phys.push_back({unit, p.type});
        hit.play(p.type, {hit.target.is_enemy ? 0.f : 180.f, -90, 0});
    }
}

void pierce_to_back_row(Hit& hit, const Passive& p) {
    static const std::vector<int> behind[] = {{3, 4}, {3, 4, 5}, {4, 5}};
    if (!chance(p.value[1]) || !hit.spreads()) return;
    if (hit.target.in_front())
        for (const Fighter& unit : bystanders_at(hit, behind[hit.target.slot_position])) hit.reach(unit, p);
    hit.silent();
    hit.play(p.type, {0, hit.target.is_enemy ? 90.f : -90.f, 0});
}

std::vector<Fighter> rest_of_row(const Hit& hit) {
    return bystanders_at(hit, hit.target.in_front() ? front_places : back_places);
}

void sweep_row(Hit& hit, const Passive& p) {
    if (hit.spreads()) reach_all(hit, rest_of_row(hit), p);
}

void strike_hard_and_sweep_row(Hit& hit, const Passive& p) {
    if (!chance(p.value[1])) return;
    hit.add_damage(hit.attacker.Basic_Damage * p.value[2] / 100);
    if (!hit.spreads()) return;
    hit.play(p.type);
    reach_all(hit, rest_of_row(hit), p);
}

// The back row only if nobody else is reached.
void break_front_row(Hit& hit, const Passive& p) {
    if (!chance(p.value[1]) || !hit.spreads()) return;
    const auto& reached = Battle_Control::BC->Other_Targets_mage;
    reach_all(hit, bystanders_at(hit, front_places), p);
    if (reached.empty() && !hit.target.in_front()) reach_all(hit, bystanders_at(hit, back_places), p);
    if (!reached.empty()) hit.silent();
}

// --- All, or whom chance picks ---

void strike_side(Hit& hit, const Passive& p) {
    if (!chance(p.value[4]) || !hit.spreads()) return;
    for (const Fighter& unit : hit.bystanders()) {
        hit.reach(unit, p);
        show_effect(p.type, {}, unit);
    }
    hit.silent();
}

void strike_each_by_chance(Hit& hit, const Passive& p) {
    if (!hit.spreads()) return;
    auto& battle = *Battle_Control::BC;
    for (const Fighter& unit : battle.allies(hit.target)) {
        if (!chance(p.value[1])) continue;
        if (unit != &hit.target) reach_all(hit, {unit}, p);
        if (p.type == 178) battle.damage_other_from_current_damage = true;
    }
}

// From one to the next. False when nobody else is there.
bool bounce(const Hit& hit, const Passive& p, const Decimal& times) {
    const auto reached = random_units(hit.bystanders(), whole(std::clamp(times, Decimal(1), Decimal(5))));
    reach_all(hit, reached, p);
    return !reached.empty();
}
void bounce_loudly(Hit& hit, const Passive& p) {
    if (chance(p.value[1]) && hit.spreads() && bounce(hit, p, p.value[2])) hit.silent();
}
void bounce_always(Hit& hit, const Passive& p) {
    if (hit.spreads()) bounce(hit, p, p.value[1]);
}
void bounce_twice(Hit& hit, const Passive& p) {
    if (!chance(p.value[1]) || !hit.spreads()) return;
    hit.attacker.trigger_105 = true;
    bounce(hit, p, 2);
}

// He is struck as hard as the first, but passes it on to nobody: two such skills would strike for ever.
void strike_one_behind(Hit& hit, const Passive& p) {
    if (std::exchange(hit.attacker.check_attack_other, false) || hit.is_further()) return;
    const Fighter unit = random_unit(bystanders_at(hit, back_places));
    if (!unit) return;
    hit.attacker.check_attack_other = true;
    hit.silent();
    Battle_Control::BC->Other_Targets_phys.push_back({unit, p.type});
    show_effect(p.type, unit, {}, hit.target.is_enemy ? Vec3{0, 0.01f, 0} : Vec3{0, 180, 0});
}

// --- A blow of uncertain strength, whoever else was reached already ---

void strike_wildly(Hit& hit, const Passive& p) {
    const Decimal percent(random_float(1, static_cast<float>(p.value[1])));
    hit.add_damage(hit.attacker.Basic_Damage * percent / 100);
}
void strike_one_wildly(Hit& hit, const Passive& p) {
    strike_wildly(hit, p);
    hit.silent();
    hit.play(p.type);
}
// It can reach two more, and just as hard, or all others.
void strike_several_wildly(Hit& hit, const Passive& p) {
    strike_wildly(hit, p);
    if (!chance(p.value[2])) return;
    const bool all = p.type == 230;
    reach_all(hit, all ? hit.bystanders() : random_units(hit.bystanders(), 2), p);
    if (!all) Battle_Control::BC->damage_other_from_current_damage = true;
    hit.silent();
    hit.play(p.type);
}

}  // namespace

const Rules<Hit> further_target_rules = {
    {35, pierce_to_who_stands_behind},
    {72, strike_side},
    {92, pierce_to_back_row},
    {96, strike_each_by_chance},
    {99, bounce_loudly},
    {105, bounce_twice},
    {110, sweep_row},
    {117, break_front_row},
    {176, strike_hard_and_sweep_row},
    {178, strike_each_by_chance},
    {201, strike_one_behind},
    {211, bounce_always},
    {228, strike_one_wildly},
    {229, strike_several_wildly},
    {230, strike_several_wildly},
    {2010, strike_one_behind},
    {2011, strike_one_behind},
};
