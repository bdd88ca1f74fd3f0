// Skills of an attacker that take his victim's turns, or provoke him.
#include "skills/damage_taken/wound.h"
#include "skills/skill_names.h"

namespace {

// He has to attack who hit him. Another's provocation keeps its mark.
void provoke(Wound& wound, const Passive& p) {
    if (wound.mag_damage || !chance(p.value[1]) || !CheckBlockNegative(*wound.target).lets_weakening()) return;
    if (wound.curses().has(p.type) || !wound.curses().has(lured))
        curse(*wound.target, wound.from_attacker(p.type, 2, {p.value[2]}));
    wound.target->Unit_meduza_provocation = wound.attacker;
    wound.play(p.type);
}

// The first target of an attack falls asleep; for further ones, the skills that come after count less damage.
void put_to_sleep(Wound& wound, const Passive& p) {
    if (wound.is_further()) {
        wound.damage = wound.share(p.value[3]);
    } else if (std::exchange(wound.attacker->trigger_105, false) && wound.hinder(p.type, 1)) {
        show_effect(p.type, {}, wound.target);
    }
}

// Who is stunned already only stays so for longer, and nothing is seen.
void take_turns(Wound& wound, const Passive& p, int picture) {
    const bool stunned = wound.curses().has(p.type);
    if (chance(p.value[1]) && wound.hinder(p.type, p.value[2]) && !stunned) wound.play(picture);
}
void paralyse(Wound& wound, const Passive& p) { take_turns(wound, p, 145); }
void paralyse_behind(Wound& wound, const Passive& p) {
    if (!wound.target->in_front()) paralyse(wound, p);
}
void put_out_eyes(Wound& wound, const Passive& p) {
    if (!wound.mag_damage) take_turns(wound, p, p.type);
}

void stun_by_second_hit(Wound& wound, const Passive& p) {
    if (!wound.attacker->second_hit || CheckBlockNegative(*wound.target).resist_control) return;
    if (curse(*wound.target, wound.from_attacker(2044, 1))) show_effect(p.type, {}, wound.target);
}

}  // namespace

const Reactions<Wound> tormenting_reactions = {
    {95, provoke},   {105, put_to_sleep},       {143, put_out_eyes},
    {145, paralyse}, {244, stun_by_second_hit}, {2200, paralyse_behind},
};
