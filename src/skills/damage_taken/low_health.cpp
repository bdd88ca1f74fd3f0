// Skills of a victim that strengthen him when little health is left, or with each hit.
#include "skills/damage_taken/answers.h"

static void rage_when_low(Wound& wound, const Passive& p) {
    if (!falls_low(*wound.target, p.value[1], wound.target->trigger_23)) return;
    if (bless(*wound.target, {.type = p.type, .value = {p.value[2]}}, again::stacks()))
        show_effect(p.type, wound.target);
}

// Looks at his basic health, whatever has been added to it.
static void aim_when_low(Wound& wound, const Passive& p) {
    Unit_Battle& unit = *wound.target;
    if (unit.trigger_53 || unit.Cur_HP * 100 > unit.Basic_HP * p.value[1]) return;
    unit.trigger_53 = true;
    if (!bless(unit, {.type = p.type, .value = {p.value[2], p.value[3]}}, again::stacks())) return;
    Battle_Control::block_sound_hit = true;
    show_effect(p.type, wound.target);
}

// One kind also returns a share of the blow after the attacker's turn.
static void thicken_skin(Wound& wound, const Passive& p) {
    bless(*wound.target, {.type = p.type, .time = 1, .value = {p.value[1]}},
          again::stacks_in_its_time(whole(p.value[2])));
    show_effect(p.type, wound.target);
    if (p.type != 196 || !is_plain_blow(wound)) return;
    wound.attacker->trigger_robot = floor(wound.damage * p.value[3] / 100);
    wound.attacker->Unit_passive.Passive_Unit_196 = wound.target;
}

const Reactions<Wound> low_health_reactions = {
    {23, rage_when_low}, {53, aim_when_low}, {195, thicken_skin}, {196, thicken_skin}};
