// Skills that add damage to the blow.
#include "skills/attack/attack.h"

namespace {

// Works out extra damage for one blow and hands it to the Hit, with the functions reached through
// two tables keyed by skill or effect type. The first table feeds them the attacker's Passive, the
// second a blessing he carries. Amounts are percentages of a stat of either fighter, and which
// value slot holds the chance and which the percentage differs from skill to skill. Two of the
// functions write AddDamage directly instead of calling add_damage, so what they do depends on
// what ran before them.
void by_own_health(Hit& hit, const Passive& p) {
    if (!chance(p.value[1])) return;
    hit.add_damage(hit.attacker.Cur_HP * p.value[2] / 100);
    hit.play(p.type);
}

// Measured on full health, not on what is left: Max_HP 2000 with value[2] at 5 adds 100 however
// wounded the target is.
void by_targets_health(Hit& hit, const Passive& p) {
    if (!chance(p.value[1])) return;
    hit.silent();
    hit.add_damage(hit.target.Max_HP * p.value[2] / 100);
    hit.play(p.type);
}

// No chance is rolled here, and so value[1] is already the percentage.
void hunt_animals(Hit& hit, const Passive& p) {
    constexpr int animal = 0;
    if (hit.target.Class == animal) hit.add_damage(hit.attacker.Basic_Damage * p.value[1] / 100);
}

// The chance sits in value[2] and the percentage in value[3], one slot later than in the skills by
// health.
void by_speed(Hit& hit, const Passive& p) {
    if (!chance(p.value[2])) return;
    hit.add_damage(hit.attacker.Speed * p.value[3] / 100);
    hit.play(p.type);
}

// Compares addresses, so another fighter of the same kind doesn't count as the one who strikes
// back.
bool is_answer(const Hit& hit) {
    using Battle = Battle_Control;
    return std::ranges::any_of(
        std::array{Battle::UnitWithCounterStrike, Battle::UnitWithCounterStrike2, Battle::UnitWithCounterStrike3},
        [&](const Fighter& striker) { return striker == &hit.attacker; });
}
void answer_by_basic_damage(Hit& hit, const Passive& p) {
    if (is_answer(hit)) hit.add_damage(hit.attacker.Basic_Damage * p.value[2] / 100);
}
void answer_by_damage(Hit& hit, const Passive& p) {
    if (is_answer(hit)) hit.add_damage(hit.attacker.Damage * p.value[3] / 100);
}

// He strikes on, and harder: in place of all that was added before.
void strike_on_after_kill(Hit& hit, const Passive& p) {
    const Unit_Battle& unit = hit.attacker;
    // The 1 is a single point of damage, not a whole blow: Damage 255 with value[2] at 10 gives
    // 26.5, floored to 26.
    if (unit.trigger_106_kill) Battle_Control::BC->AddDamage = floor(1 + unit.Damage * p.value[2] / 100);
    // Stands outside the condition, so armour is ignored without a kill too.
    hit.ignore_armor(p.value[1]);
}

// Grows with the number of entries in Negative: Basic_HP 1000, value[3] at 2 and three curses add
// 60, and no curses add 0.
void by_curses(Hit& hit, const Passive& p) {
    hit.add_damage(hit.target.Basic_HP * p.value[3] / 100 * hit.target.Unit_passive.Negative.size());
}

// In place of all that was added before.
void by_lost_health(Hit& hit, const Passive& p) {
    // A fraction from 0 to 1, so Max_HP must not be 0. With 300 of 1000 left it is 0.7, and
    // value[1] at 50 with Damage 200 then gives 70. At full health AddDamage becomes 0.
    const Decimal lost = 1 - hit.target.Cur_HP / hit.target.Max_HP;
    Battle_Control::BC->AddDamage = floor(lost * p.value[1] / 100 * hit.attacker.Damage);
}

void by_allies(Hit& hit, const Passive& p) {
    if (!chance(p.value[1])) return;
    const auto allies = Battle_Control::BC->allies(hit.attacker).size();
    // The list counts the attacker himself, so three on his side make two shares. The count is
    // unsigned, and this return also keeps allies - 1 from wrapping round at 0.
    if (allies < 2) return;
    hit.add_damage(hit.attacker.Basic_Damage * p.value[2] / 100 * (allies - 1));
    hit.play(p.type);
}

void by_defence(Hit& hit, const Effect& blessing) {
    // The blessing only names the skill. The numbers come from the attacker's own passive of that
    // type, and without one nothing is added.
    const Passive* skill = hit.attacker.passive(blessing.type);
    if (skill && chance(skill->value[1])) hit.add_damage(hit.attacker.Defense * skill->value[4] / 100);
}

void by_own_health_at_first(Hit& hit, const Effect& blessing) {
    if (!chance(blessing.value[1]) || hit.is_further()) return;
    hit.add_damage(hit.attacker.Cur_HP * blessing.value[2] / 100);
    hit.play(blessing.type);
}

}  // namespace

const Rules<Hit> stronger_blow_rules = {
    {17, by_own_health},
    {40, by_targets_health},
    {51, hunt_animals},
    {52, hunt_animals},
    {79, answer_by_basic_damage},
    {83, by_speed},
    {106, strike_on_after_kill},
    {139, answer_by_damage},
    {192, by_curses},
    {206, by_lost_health},
    {235, by_allies},
};
const Rules<Hit, Effect> stronger_blow_blessings = {{161, by_defence}, {536, by_own_health_at_first}};
