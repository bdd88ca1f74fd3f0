// Fighters who watch over their side, and help who is hurt.
#include "skills/damage_taken/wound.h"

void guardian_185_quickens(Wound& wound) {
    const Fighter guardian = Unit_Battle::Unit_passive_185.of(*wound.target);
    if (!guardian || !guardian->alive() || wound.mag_damage) return;
    const Passive* skill = guardian->passive(185);
    if (!skill || !chance(skill->value[1])) return;
    bless(*wound.target, {.type = 185, .time = 1, .value = {skill->value[2], skill->value[3]}},
          again::stacks_in_its_time());
    wound.play(185);
}

// Others only, while he has charges left.
void guardian_218_shields(Wound& wound) {
    constexpr int shield = 2018;
    Unit_Battle& hurt = *wound.target;
    const Fighter guardian = Unit_Battle::Unit_passive_218.of(hurt);
    if (!guardian || !guardian->alive() || guardian == wound.target || guardian->trigger_218 < 1) return;
    const Passive* skill = guardian->passive(218);
    if (!skill || hurt.Cur_HP * 100 > hurt.Max_HP * skill->value[1] || hurt.Unit_passive.Positive.has(shield)) return;
    bless(hurt, {.type = shield, .time = whole(skill->value[2])});
    bless(*guardian, {.type = 218, .time = whole(skill->value[4]), .value = {skill->value[3]}}, again::stacks());
    show_effect(218, guardian);
    guardian->trigger_218 -= 1;
}

Task<> guardian_223_heals(Wound&) { co_return; }
