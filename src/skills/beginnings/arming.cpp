// Skills that arm a fighter for his turn, or give him a free attack on the whole other side.
#include "skills/beginnings/beginnings.h"

namespace {

// Prepares a fighter at the start of his turn, through a table keyed by skill type. Some entries
// merely change him, by flags, a curse or blessings on himself. Others pass a BattleState flag to
// strike_freely, which hits the whole other side, and then wait for the results to settle. Those
// that roll a chance through acts_now do nothing in a lost turn.
void lower_guard(Moment& turn, const Passive& p) { lift_blessing(*turn.unit, p.type); }

// Of two such skills the later one decides. One that he has twice keeps its first chance.
void aim(Moment& turn, const Passive& p) {
    Unit_Battle& unit = *turn.unit;
    const bool aims = chance(unit.passive(p.type)->value[1]);
    // The three flags are written even when the roll fails, which clears them. After a success 65
    // sets this one alone, 66 also sets the damage reduction flag and 67 the defence flag.
    unit.ignore_avoid = aims;
    unit.ignore_damage_reduction = aims && p.type == 66;
    unit.ignore_defense = aims && p.type == 67;
}

Task<> devour(Moment& turn, Passive p) {
    auto& battle = *Battle_Control::BC;
    auto& skills = *Passive_Control::PC;
    const Fighter unit = turn.unit;
    if (battle._skip_turn) co_return;
    // One who can't be healed still goes on to the attack. The heal is a share of current health:
    // 800 with value[1] at 25 gives 200.
    if (can_be_healed(*unit)) {
        heal(*unit, unit->Cur_HP * p.value[1] / 100, *unit);
        co_await skills.AnimEffect(p.type, {}, unit);
    }
    // Comes after the heal, so he is healed even with no enemy left.
    if (battle.enemies(*unit).empty()) co_return;
    co_await skills.AnimEffect(p.type, unit, {}, false, {}, over_side_against(*unit));
    co_await strike_freely(unit, &BattleState::damage_new_turn_meduza);
    co_await seconds(0.55f);
    if (battle.someone_heal_long) co_await seconds(0.55f);
    co_await let_settle(1.1f);
}

Task<> gaze_at_all(Moment& turn, Passive p) {
    auto& skills = *Passive_Control::PC;
    const Fighter unit = turn.unit;
    if (!acts_now(p) || Battle_Control::BC->enemies(*unit).empty()) co_return;
    // The blow comes before the picture here, the other way round from devour, though both use the
    // same flag.
    co_await strike_freely(unit, &BattleState::damage_new_turn_meduza);
    skills.ShakeCamTime();
    co_await skills.AnimEffect(p.type, {}, {}, true, {}, over_side_against(*unit));
    co_await let_settle(1.1f);
}

Task<> go_berserk(Moment& turn, Passive p) {
    Unit_Battle& unit = *turn.unit;
    // Once the flag is set he can't go berserk again until something clears it. A second hit
    // doesn't start it either.
    if (!acts_now(p) || unit.trigger_berserk || unit.second_hit) co_return;
    unit.trigger_berserk = true;
    curse(unit, {.type = p.type, .time = 1, .value = {p.value[2], p.value[3]}, .source = turn.unit},
          again::stands_beside);
    co_await Passive_Control::PC->AnimEffect(p.type, turn.unit);
}

// The faster he is then, the harder he hits.
Task<> charge(Moment& turn, Passive p) {
    if (!acts_now(p)) co_return;
    Unit_Battle& unit = *turn.unit;
    Effect haste{.type = p.type, .time = 1, .value = {p.value[2]}};
    // Must come before Speed is read below, so that the haste counts. If he then has Speed 130 and
    // value[3] is 50, the second value becomes 65 and the full effect replaces this one.
    bless(unit, haste, again::stands_beside);
    haste.value[2] = floor(unit.Speed * p.value[3] / 100);
    bless(unit, haste, again::replaces);
    co_await Passive_Control::PC->AnimEffect(p.type, turn.unit);
}

}  // namespace

const Reactions<Moment> arming_reactions = {
    {13, lower_guard},  {65, aim},          {66, aim},         {67, aim},         {94, devour},
    {103, gaze_at_all}, {104, gaze_at_all}, {140, go_berserk}, {141, go_berserk}, {144, charge},
};
