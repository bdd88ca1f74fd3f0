// Skills of an attacker that lower stats with each hit, and give what they take to his own side.
#include "skills/damage_taken/wound.h"

namespace {

// Two times at the most, counted for each of them apart.
void steal_defense(Wound& wound, const Passive& p) {
    if (!chance(p.value[1]) || !wound.weaken(p.type + 1000, p.value[3], {p.value[2]}, again::stacks(2))) return;
    show_effect(p.type, {}, wound.target);
    bless(*wound.attacker, {.type = p.type, .time = whole(p.value[3] + 1), .value = {p.value[2]}}, again::stacks(2));
    show_effect(p.type, wound.attacker);
}

bool wear_down(Wound& wound, const Passive& p) {
    if (!wound.weaken(p.type, p.value[2], {p.value[1]}, again::stacks())) return false;
    wound.silent();
    wound.play(p.type);
    return true;
}
void wear_skill_down(Wound& wound, const Passive& p) { wear_down(wound, p); }
void steal_skill(Wound& wound, const Passive& p) {
    if (!wear_down(wound, p) || !chance(p.value[3])) return;
    const Fighter ally = random_unit(Battle_Control::BC->allies(*wound.attacker));
    if (!ally) return;
    const int time = whole(ally == wound.attacker ? p.value[2] + 1 : p.value[2]);
    bless(*ally, {.type = 2015, .time = time, .value = {p.value[1]}}, again::stacks());
    show_effect(p.type, {}, ally);
}

}  // namespace

const Reactions<Wound> stealing_reactions = {
    {159, steal_defense},   {160, steal_defense},   {161, steal_defense},
    {213, wear_skill_down}, {214, wear_skill_down}, {215, steal_skill},
};
