// Blessings on the target and on the attacker that change a blow's damage.
#include "skills/damage/damage_dealt.h"
#include "skills/skill_names.h"

namespace {

// One is taken off for the target himself, who stands in his own list of allies. With 5 for each
// and four in the list it is whole(5 * 3), 15 per cent; alone he has a chance of 0.
int percent_by_allies(const DamageDealt& dealt, const Decimal& each) {
    return whole(each * (Battle_Control::BC->allies(dealt.target).size() - 1));
}

// --- On the target ---

void ward_off(DamageDealt& dealt, const Effect&) { dealt.damage = 0; }

// The blessing that may_ward_himself gives ends up here, with its chance as the first value.
void may_ward_off(DamageDealt& dealt, const Effect& ward) {
    if (!chance(ward.value[1])) return;
    dealt.damage = 0;
    show_effect(ward.type, &dealt.target);
}

// Wards the blow off, or strikes the attacker when his turn has ended.
void mirror(DamageDealt& dealt, const Effect& mirror) {
    // The roll decides between the two: a blow that is warded off isn't answered. Otherwise the
    // attacker himself keeps who will answer him, and soften_linked_strike reads both fields when
    // that answer falls on him.
    if (chance(mirror.value[1])) {
        dealt.damage = 0;
    } else if (!dealt.mag_damage && dealt.by_another()) {
        dealt.attacker.Unit_passive.Passive_Unit_236 = &dealt.target;
        dealt.attacker.trigger_236 = true;
    }
}

// The more allies stand beside him, the likelier. This blow still hurts.
void may_become_immortal(DamageDealt& dealt, const Effect& blessing) {
    if (!dealt.mag_damage && chance(percent_by_allies(dealt, blessing.value[1])))
        bless(dealt.target, {.type = brotherhood, .time = 1}, again::changes_nothing);
}

// --- On the attacker ---

void speed_strengthens(DamageDealt& dealt, const Effect& blessing) {
    // The strength is read from the attacker's skill of the same number, so the blessing does
    // nothing for one who lacks the skill.
    const Passive* skill = dealt.attacker.passive(blessing.type);
    if (skill && dealt.by_another()) dealt.increase(skill->value[2]);
}

void finish_off(DamageDealt& dealt, const Effect& blessing) {
    const Unit_Battle& target = dealt.target;
    // Health is compared as a fraction: with a second value of 20 and 1000 at most, he can be
    // finished off at 200 or less. The target's blessings have acted by now, so ten times a warded
    // blow is still 0.
    if (!dealt.by_another() || !chance(blessing.value[1]) || target.Cur_HP / target.Max_HP > blessing.value[2] / 100)
        return;
    dealt.damage *= 10;
    show_effect(blessing.type, {}, &dealt.target);
}

// The share is of the damage as it stands here, before the skills of both take their turns.
void drink_life(DamageDealt& dealt, const Effect& blessing) {
    if (!dealt.is_further()) steal_life(dealt, blessing.value[1], blessing.type);
}

// The second value of this blessing becomes the first of 5220, which is the chance that
// may_ward_off rolls for him.
void may_ward_himself(DamageDealt& dealt, const Effect& blessing) {
    if (chance(blessing.value[1]) && !dealt.is_further())
        bless(dealt.attacker, {.type = 5220, .time = 1, .value = {blessing.value[2]}}, again::changes_nothing);
}

void envy(DamageDealt& dealt, const Effect& blessing) {
    const int envied = dealt.target.Unit_passive.Positive.size();
    if (!dealt.is_blow() || !dealt.by_another() || dealt.is_further() || envied == 0) return;
    // Ten for each and three blessings on the target make 130 per cent, so 200 becomes 260.
    dealt.scale_to(100 + blessing.value[1] * envied);
    show_effect(blessing.type, &dealt.target);
}

}  // namespace

// These go before anything of the attacker's. The percentages that come later leave a damage of 0
// at 0.
const Rules<DamageDealt, Effect> protecting_blessings = {
    {29, soften},           {115, ward_off}, {116, ward_off},  {236, mirror},
    {507, soften_critical}, {525, soften},   {5130, ward_off}, {5220, may_ward_off},
};
// A second walk over the same blessings, so these two roll when the protecting ones have acted.
const Rules<DamageDealt, Effect> last_blessings = {{513, may_become_immortal}, {518, swallow}};
const Rules<DamageDealt, Effect> strengthening_blessings = {
    {84, speed_strengthens}, {189, finish_off}, {510, drink_life}, {522, may_ward_himself}, {527, envy}};
