// Skills of a victim that protect him better with each part of his health that is gone.
#include "skills/damage_taken/answers.h"

// Some make him stronger, too, or likelier to hit hard.
static void raise_guard(Wound& wound, const Passive& p) {
    const auto& battle = *Battle_Control::BC;
    const int out_of_turn = battle.get_damage_from_passive || battle.strikes_back() ? 1 : 0;
    const Effect guard{
        .type = p.type, .time = whole(p.value[4] + out_of_turn), .value = {p.value[2], p.value[3], p.value[5]}};
    for (int stage = 1; stage <= 5; ++stage) {
        if (!reaches_stage(*wound.target, stage, p.value[1], wound.target->trigger_rider)) continue;
        const bool is_new = bless(*wound.target, guard, stage == 1 ? again::changes_nothing : again::stacks());
        if (is_new || stage > 1) show_effect(p.type, wound.target);
    }
}

static void grow_harder(Wound& wound, const Passive& p) {
    harden(*wound.target, {.blessing = p.type, .picture = p.type, .stages = 4, .each = {p.value[2], p.value[3]}},
           p.value[1], wound.target->trigger_rider);
}

const Reactions<Wound> staged_reactions = {
    {48, raise_guard}, {49, raise_guard}, {50, raise_guard}, {121, grow_harder}, {1210, grow_harder}};
