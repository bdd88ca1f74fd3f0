// Strikes out of turn: answers to an attack, and second actions.
#include "skills/blessings.h"
#include "skills/common_deeds.h"
#include "skills/skill_names.h"

// --- Answers ---

static void strike_back(Unit_Battle& unit, Fighter target, bool& under_way) {
    Unit_Battle::temp_avoid = Battle_Control::BC->avoid;
    // Set before the attack begins, so that an answer to this very strike finds one under way and
    // the two don't strike back for ever.
    under_way = true;
    Battle_Control::BC->Attack(&unit, target);
}

Task<> Passive_Control::CounterStrike(Fighter unit, Fighter target) {
    bool& under_way = Battle_Control::BC->_isCounterStrike;
    if (!unit->has(brother_in_arms) || under_way) co_return;
    co_await AnimEffect(brother_in_arms, unit);
    strike_back(*unit, target, under_way);
}

static bool can_strike_back(const Unit_Battle& unit) {
    const Effects& blessings = unit.Unit_passive.Positive;
    // The blessing counts only among the first walked_effects entries; further down it is there
    // but gives no answer.
    const int by_blessing = blessings.index_of(237);
    return std::ranges::any_of(std::array{78, 79, 80, 139, 249}, [&](int skill) { return unit.has(skill); }) ||
           (by_blessing >= 0 && by_blessing < walked_effects);
}

// Who has struck back already, or is in turn himself, hands the turn on.
static bool answer(Unit_Battle& unit, Fighter target, bool& under_way) {
    if (!can_strike_back(unit)) return false;
    auto& battle = *Battle_Control::BC;
    // Clearing the flag ends the exchange, so a later attack can be answered again. Setting
    // _skip_turn also keeps Passive_Second_Hit from granting a second action while it lasts.
    if (under_way || Battle_Control::NowUnitTurn == &unit) {
        under_way = false;
        battle._skip_turn = true;
        battle.start(battle.CheckNewTurn(&unit));
    } else {
        strike_back(unit, target, under_way);
    }
    // True also when the turn was only handed on; false means that nothing was done at all.
    return true;
}

bool Passive_Control::CounterStrike2(Fighter unit, Fighter target) {
    // The three variants differ only in their flag, so an answer under way in one doesn't block
    // the others.
    return answer(*unit, target, Battle_Control::BC->_isCounterStrike2);
}
bool Passive_Control::CounterStrike3(Fighter unit, Fighter target) {
    return answer(*unit, target, Battle_Control::BC->_isCounterStrike3);
}
bool Passive_Control::CounterStrike4(Fighter unit, Fighter target) {
    return answer(*unit, target, Battle_Control::BC->_isCounterStrike4);
}

// --- Second actions ---

namespace {

struct SecondAction {
    bool (*is_due)(const Unit_Battle& unit, Fighter target, const Passive& p);
    bool strikes_again;  // the same target; else he has a whole further turn
    bool shown;
};

bool by_chance(const Unit_Battle&, Fighter, const Passive& p) { return chance(p.value[1]); }
bool after_kill(const Unit_Battle& unit, Fighter, const Passive&) { return unit.trigger_106_kill; }
bool in_rage(const Unit_Battle& unit, Fighter, const Passive&) { return unit.trigger_berserk; }
bool target_is_weak(const Unit_Battle&, Fighter target, const Passive& p) {
    // With 200 Basic_HP and a value of 30, the strike is due at 60 health or less.
    return target->Cur_HP / target->Basic_HP <= p.value[1] / 100;
}
bool in_his_rounds(const Unit_Battle&, Fighter, const Passive& p) { return comes_in_this_round(p.value[1]); }

const std::unordered_map<int, SecondAction> second_actions = {
    {24, {by_chance, false, true}},     {25, {by_chance, true, true}},      {106, {after_kill, false, true}},
    {140, {in_rage, false, false}},     {141, {in_rage, false, false}},     {244, {target_is_weak, true, false}},
    {148, {in_his_rounds, true, true}}, {149, {in_his_rounds, true, true}},
};

// By what takes a turn away, if it is among the first ten curses.
bool is_disabled(const Unit_Battle& unit) {
    constexpr int looked_at = 10;
    const Effects& curses = unit.Unit_passive.Negative;
    return std::ranges::any_of(std::array{101, 105, 630, 5330, 10046}, [&](int curse) {
        const int place = curses.index_of(curse);
        // Places start at 0: a curse at place 9 disables, one at place 10 doesn't.
        return place >= 0 && place < looked_at;
    });
}

}  // namespace

Task<> Passive_Control::Passive_Second_Hit(Fighter unit, Fighter target) {
    auto& battle = *Battle_Control::BC;
    // Reads and clears the mark in one step: the action that just ended was the second, and the
    // next one starts unmarked.
    const bool was_second = std::exchange(unit->second_hit, false);
    if (was_second) unit->trigger_berserk = false;
    const bool can_act = !battle._skip_turn && !battle.avoid && !is_disabled(*unit);
    // Walks a copy, because the task pauses for the animation and Pas can change meanwhile, as
    // learn does on a death.
    for (const Passive& skill : std::array(unit->Pas)) {
        const auto found = second_actions.find(skill.type);
        if (found == second_actions.end()) continue;
        const auto& [is_due, strikes_again, shown] = found->second;
        const bool after_a_kill = skill.type == 106;
        // After a second action only the turn for a kill can still follow. A repeated strike also
        // needs a living target.
        if (!can_act || (was_second && !after_a_kill) || (strikes_again && !(target && target->alive())) ||
            !is_due(*unit, target, skill))
            continue;

        // The turn for a kill isn't marked as second, so other skills can grant an action after
        // it.
        if (!after_a_kill) unit->second_hit = true;
        // Laid before the attack starts, so that it already holds during the strike.
        if (skill.type == 149) bless(*unit, {.type = 149, .time = whole(skill.value[3]), .value = {skill.value[2]}});
        if (shown) co_await AnimEffect(skill.type, unit);
        if (strikes_again) {
            battle.Attack(unit, target);
        } else {
            battle.start(battle.NewTurn());
        }
        co_return;  // one is enough
    }
    // Reached only when no skill granted an action; the early return above leaves both triggers as
    // they are.
    unit->trigger_106_kill = unit->trigger_berserk = false;
    co_await next_frame();
}
