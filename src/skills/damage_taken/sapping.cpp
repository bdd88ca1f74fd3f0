// Skills of an attacker that lower his victim's stats, some of them those of the whole side.
#include "skills/damage_taken/wound.h"

namespace {

// With luck all on his side are struck.
void exhaust(Wound& wound, const Passive& p) {
    auto& skills = *Passive_Control::PC;
    std::vector<Fighter> struck = {wound.target};
    if (chance(p.value[3])) {
        struck = Battle_Control::BC->allies(*wound.target);
        skills.start(skills.AnimEffect(p.type, {}, wound.target, false, {}, over_side_of(*wound.target)));
    } else {
        wound.play(p.type);
    }
    for (const Fighter& unit : struck) weaken(*unit, wound.from_attacker(p.type, p.value[2], {p.value[1], p.value[4]}));
}

void dull_edge(Wound& wound, const Passive& p) {
    if (wound.weaken(p.type, p.value[3], {p.value[1], p.value[2]})) wound.play(p.type);
}

// Nobody shakes it off. He will be struck back if he attacks who marked him.
void mark_for_revenge(Wound& wound, const Passive& p) {
    if (wound.mag_damage) return;
    const bool marked = wound.curses().has(p.type);
    curse(*wound.target, wound.from_attacker(p.type, marked ? 2 : 1, {p.value[1]}));
    if (!marked) wound.target->Unit_passive.Passive_Unit_162 = wound.attacker;
    wound.target->trigger_162 = true;
}

void tire(Wound& wound, const Passive& p) {
    if (wound.mag_damage && p.value[1] > 0) wound.weaken(p.type, 1, {p.value[3]}, again::changes_nothing);
}

// One to four stats, which the effect's values from the second on name.
void lower_by_chance(Wound& wound, const Passive& p) {
    constexpr int accuracy = 4;
    if (wound.curses().has(p.type)) return;
    std::vector<int> stats = {2, 3, accuracy, 5};
    shuffle(stats);
    stats.resize(random_int(1, 5));
    FiveValues values = {p.value[1]};
    for (int stat : stats)
        if (stat != accuracy || !keeps_accuracy(*wound.target)) values[stat] = 1;
    if (wound.weaken(p.type, 1, values)) wound.play(p.type);
}

}  // namespace

const Reactions<Wound> sapping_reactions = {
    {107, exhaust},          {108, exhaust}, {109, exhaust},         {120, dull_edge},
    {162, mark_for_revenge}, {173, tire},    {210, lower_by_chance},
};
