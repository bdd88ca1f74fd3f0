// Leaders who act against the other side.
#include "skills/blessings.h"
#include "skills/leaders/leader_skills.h"
#include "skills/skill_names.h"

namespace {

using Stats = std::vector<float SpecialStats::*>;
using S = SpecialStats;

// Pointers to members, so that one loop can scale whichever stats a grade calls for. No stat
// stands in two of the six sets, so a grade that takes several sets still scales a stat once.
const Stats first_odd = {&S::resist_negative,    &S::damage_mage,   &S::defense_mage,
                         &S::resist_crit_change, &S::damage_slot_1, &S::defense_slot_1};
const Stats second_odd = {&S::absolut_evasion,    &S::damage_animal, &S::defense_animal,
                          &S::resist_crit_damage, &S::damage_slot_5, &S::defense_slot_5};
const Stats third_odd = {&S::triple_damage, &S::damage_slayer, &S::defense_slayer,
                         &S::bonus_heal,    &S::damage_slot_3, &S::defense_slot_3};
const Stats first_even = {&S::resist_control,    &S::damage_priest, &S::defense_priest,
                          &S::block_damage_phys, &S::damage_slot_2, &S::defense_slot_2};
const Stats second_even = {&S::absolut_accuracy,  &S::damage_warrior, &S::defense_warrior,
                           &S::bonus_boss_damage, &S::damage_slot_4,  &S::defense_slot_4};
const Stats third_even = {&S::double_damage,    &S::damage_defender, &S::defense_defender,
                          &S::block_damage_mag, &S::damage_slot_6,   &S::defense_slot_6};

// The sets are pointed to, not copied, so they have to live as long as the table does.
struct Weakness {
    Places places;
    float factor;
    std::vector<const Stats*> stats;
};
// Odd and even sets go to different grades. At grade 3 the leader's first two values name the
// places, and twelve stats fall to 0.7 of what they were: 50 becomes 35. Grades 9 and 10 have
// fixed rows instead, so none of the leader's values are read as places.
const std::map<int, Weakness> by_grade = {
    {1, {named(1), 0.8f, {&first_odd}}},
    {2, {named(1), 0.8f, {&first_even}}},
    {3, {named(2), 0.7f, {&first_odd, &second_odd}}},
    {4, {named(2), 0.7f, {&first_even, &second_even}}},
    {6, {named(2), 0.6f, {&first_odd, &second_odd, &third_odd}}},
    {7, {named(2), 0.6f, {&first_even, &second_even, &third_even}}},
    {9, {in_front, 0.5f, {&first_odd, &second_odd, &third_odd}}},
    {10, {behind, 0.5f, {&first_even, &second_even, &third_even}}},
};

}  // namespace

// The cast comes before the grade is looked up, so a leader whose grade has no row, such as 5, is
// still seen to act and then changes nothing.
Task<> lower_special_stats(LeaderCall call) {
    constexpr int weakened = 535;
    co_await cast(call);
    const Battle_Leader& leader = *call.leader;
    const auto weakness = by_grade.find(leader.Grade);
    if (weakness == by_grade.end()) co_return;
    const auto& [places, factor, stats] = weakness->second;
    // Goes on the mark alone: the stats are scaled by the table's factor, whatever stands here. At
    // grades 1 and 2 value 0 names the place, so the number is taken from behind it.
    const int shown_value = leader.Grade <= 2 ? leader.passive_value[1] : 20;
    for (const Fighter& unit : call.other_side()) {
        if (!places.hold(*unit, leader) || CheckBlockNegative(*unit).block_negative) continue;
        // The stats are changed in place, so the mark must be laid first and must be new. Without
        // this check a second call would scale them again: 0.8 twice leaves 0.64.
        if (!curse(*unit, {.type = weakened, .value = {shown_value}}, again::changes_nothing)) continue;
        for (const Stats* set : stats)
            for (auto stat : *set) (*unit).*stat *= factor;
        show_effect(weakened, unit);
    }
}

// Who blocks it may be picked again.
Task<> wound_enemies(LeaderCall call) {
    constexpr int wound = 504, most_picks = 100;
    co_await cast(call);
    const auto& values = call.leader->passive_value;
    // A copy, because the wounded are erased from it below and the battle's own list must stay
    // whole.
    std::vector<Fighter> enemies = call.other_side();
    // The first value is the number of picks, not of wounds: a pick that falls on a blocker is
    // spent. With three picks and two enemies who don't block, both are wounded and the loop ends
    // early.
    for (int pick = 0; pick < std::min(values[0], most_picks) && !enemies.empty(); ++pick) {
        const Fighter unit = random_unit(enemies);
        if (CheckBlockNegative(*unit).block_negative) continue;
        // Who keeps his accuracy is wounded all the same, with a loss of 0.
        const int lost_accuracy = keeps_accuracy(*unit) || unit->has(hawk_eye) ? 0 : values[2];
        curse(*unit, {.type = wound, .time = 1, .value = {values[1], lost_accuracy}}, again::changes_nothing);
        show_effect(wound, unit);
        std::erase(enemies, unit);
    }
}
