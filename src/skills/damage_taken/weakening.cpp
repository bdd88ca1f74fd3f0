// Skills of an attacker that lower his victim's stats.
#include "skills/damage_taken/wound.h"

namespace {

Task<> sap_strength(Wound& wound, Passive p) {
    // The chance is rolled first, and the picture is waited for only if the weakening took hold.
    if (!chance(p.value[1]) || !wound.weaken(p.type, p.value[3], {p.value[2]})) co_return;
    co_await Passive_Control::PC->AnimEffect(p.type, wound.target);
}

// Some take defence, too.
void slow_down(Wound& wound, const Passive& p) {
    // The second value is value[3] as it stands, where slow_down_by_pain takes it as a share of
    // the blow.
    if (!wound.weaken(p.type, p.value[2], {p.value[1], p.value[3], p.value[4]})) return;
    wound.silent();
    wound.play(p.type);
}
// A share of the latest blow goes on hurting him.
void slow_down_by_pain(Wound& wound, const Passive& p) {
    const Decimal pain = wound.share(p.value[3]);
    if (!wound.weaken(p.type, p.value[2], {p.value[1], pain, p.value[4]})) return;
    // Written once more so that the latest blow counts even if the curse was there before. The
    // values count from one, so value[2] is the pain handed over above. The lookup relies on the
    // weakening having succeeded.
    wound.curses().find(p.type)->value[2] = pain;
    wound.silent();
    wound.play(p.type);
}

// Nobody can heal him meanwhile.
void cut_off_from_healers(Wound& wound, const Passive& p) {
    if (wound.mag_damage || !chance(p.value[1])) return;
    if (wound.weaken(p.type, p.value[3], {p.value[2]})) wound.play(p.type);
}

// Needs no luck and shows nothing, whether it succeeds or not.
void dent_armor(Wound& wound, const Passive& p) { wound.weaken(p.type, p.value[4], {p.value[3]}); }

void end_extra_strikes(Wound& wound, const Passive&) { wound.attacker->trigger_106_kill = false; }

void dazzle(Wound& wound, const Passive& p) {
    if (!wound.weaken(p.type, p.value[2], {p.value[1]})) return;
    wound.silent();
    wound.play(p.type);
}

void break_guard(Wound& wound, const Passive& p) {
    if (chance(p.value[1]) && wound.weaken(p.type, p.value[3], {p.value[2], p.value[4]})) wound.play(p.type);
}

void take_over_vigour(Wound& wound, const Passive& p) {
    // The victim's loss is kept as 1136 and the attacker's gain as the skill's own type. He gains
    // nothing if the victim isn't weakened. With value[3] = 2 the loss has a time of 2 and the
    // gain 3.
    if (!chance(p.value[1]) || !wound.weaken(1136, p.value[3], {p.value[2]})) return;
    show_effect(p.type, {}, wound.target);
    bless(*wound.attacker, {.type = p.type, .time = whole(p.value[3] + 1), .value = {p.value[2]}});
    show_effect(p.type, wound.attacker);
}

void blur_sight(Wound& wound, const Passive& p, const Decimal& time, Again again) {
    if (!keeps_accuracy(*wound.target) && wound.weaken(p.type, time, {p.value[1]}, again)) wound.play(p.type);
}
void blur_sight_more_and_more(Wound& wound, const Passive& p) {
    // Here value[2] goes into the rule for repeated hits and the time is 0, while
    // blur_sight_for_a_while uses value[2] as the time.
    blur_sight(wound, p, 0, again::stacks_in_its_time(whole(p.value[2])));
}
void blur_sight_for_a_while(Wound& wound, const Passive& p) { blur_sight(wound, p, p.value[2], again::lengthens); }

// Each of the three traps spares one stat.
void trap_in_fire(Wound& wound, const Passive& p) {
    if (!chance(p.value[1])) return;
    // Has to be asked before the weakening, after which the curse would be found in either case.
    const bool trapped = wound.curses().has(p.type);
    if (!wound.weaken(p.type, p.value[4], {}, again::lengthens)) return;
    wound.play(p.type);
    // A further hit only lengthens the trap. The amounts from the first one stay.
    if (trapped) return;

    Unit_Battle& unit = *wound.target;
    const int aim = whole(p.value[2]), skill = whole(p.value[3]);
    // The curse itself carries no values, so the amounts are kept on the unit. Who keeps his
    // accuracy still loses the rest.
    if (!keeps_accuracy(unit)) unit.fire_trap_accuracy = aim;
    unit.fire_trap_crit_damage = aim;
    // Type 224 spares reductionDamage, 225 evasion and 226 ignoreDefense; the other two of these
    // are set to value[3].
    if (p.type != 224) unit.fire_trap_reductionDamage = skill;
    if (p.type != 225) unit.fire_trap_evasion = skill;
    if (p.type != 226) unit.fire_trap_ignoreDefense = skill;
}

}  // namespace

const Reactions<Wound> weakening_reactions = {
    {32, sap_strength},
    {57, slow_down},
    {58, slow_down_by_pain},
    {59, slow_down},
    {60, slow_down_by_pain},
    {70, cut_off_from_healers},
    {71, cut_off_from_healers},
    {72, cut_off_from_healers},
    {92, dent_armor},
    {106, end_extra_strikes},
    {111, dazzle},
    {112, dazzle},
    {113, dazzle},
    {114, dazzle},
    {118, break_guard},
    {119, break_guard},
    {136, take_over_vigour},
    {186, blur_sight_more_and_more},
    {192, blur_sight_for_a_while},
    {224, trap_in_fire},
    {225, trap_in_fire},
    {226, trap_in_fire},
};
