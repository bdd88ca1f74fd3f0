/*
 * Decides whom a fighter may strike. Ranged classes and holders of certain passives reach
 * everybody; others are stopped by a living ally in the front row before them, then by the first
 * group of enemies where someone stands. CheckWhoCanBeAttacked gathers the targets of the unit in
 * turn in Targets_for_AI and notes in check_turn whether there are any, or passes the turn of a
 * blocked unit. AI_Can_Reach and CheckCanAttack answer for a single pair and change nothing.
 */
#include "battle/reach.h"

#include "battle/battle_control.h"
#include "engine/words.h"
#include "skills/passive_control.h"

using Places = std::vector<int>;

// The other side's places as they shield each other from a melee fighter, by his line: he reaches the first group in
// which someone stands.
static const std::vector<Places> shields[] = {
    {{0, 1}, {2}, {3, 4}, {5}},
    {{0, 1, 2}, {3, 4, 5}},
    {{1, 2}, {0}, {4, 5}, {3}},
};
static const Places front_row = {0, 1, 2};

// With these, anybody reaches everybody.
static constexpr int long_reach = 22, falcons_throw = 2200;

// Places 0 and 3 share a line, as do 1 and 4, and 2 and 5. From place 3 the enemies at 0 and 1
// come first, then the one at 2.
static const std::vector<Places>& shields_before(const Unit_Battle& unit) { return shields[unit.slot_position % 3]; }

static bool stands_in(const Unit_Battle& unit, const Places& places) {
    return std::ranges::find(places, unit.slot_position) != places.end();
}

static bool Any_Alive_In_Slots(const std::vector<Fighter>& side, const Places& places) {
    return std::ranges::any_of(side, [&](const Fighter& unit) { return unit->alive() && stands_in(*unit, places); });
}

// By an ally before him.
static bool is_blocked(const Unit_Battle& unit) {
    // One survivor anywhere in the front row is enough, not just the one straight ahead.
    return !unit.in_front() && Any_Alive_In_Slots(Battle_Control::BC->allies(unit), front_row);
}

static bool reaches(const Unit_Battle& unit, const Unit_Battle& target, const std::vector<Places>& groups) {
    if (is_blocked(unit)) return false;
    for (const Places& group : groups) {
        // Asked before the group's survivors are, or the target would shield itself. From place 1,
        // a target at 4 is reached only when 0, 1 and 2 have all fallen.
        if (stands_in(target, group)) return true;
        if (Any_Alive_In_Slots(Battle_Control::BC->enemies(unit), group)) return false;
    }
    return false;
}

bool is_ranged(const Unit_Battle& unit) { return unit.Class >= 1 && unit.Class <= 3; }

bool has_class_advantage(const Unit_Battle& attacker, const Unit_Battle& target) {
    // The index is the attacker's class, the value the class he beats: 0 beats 4, 4 beats 3, 3
    // beats 1, 1 beats 2, 2 beats 5 and 5 beats 0. A class outside 0 to 5 has no advantage and
    // must not be used as an index.
    constexpr std::array weaker = {4, 2, 5, 1, 3, 0};
    return attacker.Class >= 0 && attacker.Class < 6 && weaker[attacker.Class] == target.Class;
}

// Three questions with small differences: whom the unit in turn may choose, what the automatic choice expects of its
// allies, and whether a unit may answer a blow or a provocation.

Task<> Battle_Control::CheckWhoCanBeAttacked() {
    const Unit_Battle& unit = *NowUnitTurn;
    check_turn = false;
    if (unit.is_enemy) Unit_Battle::Block_Click = true;
    Targets_for_AI.clear();

    const auto take = [&](const Fighter& target) {
        if (!chooses_by_himself(unit)) {
            target->Target_Light->show();
            target->Target_Light->play();
            Color_Target_Light(unit, *target);
        }
        Targets_for_AI.push_back(target);
        check_turn = true;
    };
    const auto lives = [](const Fighter& other) { return other && other->alive(); };
    const Fighter provoker =
        lives(unit.Unit_meduza_provocation) ? unit.Unit_meduza_provocation : unit.Unit_mimicria_provocation;
    // A provoker within reach becomes the only target. One who is out of reach is ignored, and the
    // usual choice follows.
    if (lives(provoker) && Passive_Control::PC->CheckCanAttack(unit, *provoker)) {
        take(provoker);
        co_return;
    }

    canAttackEveryone = unit.has(long_reach) || unit.has(falcons_throw);
    const std::vector<Fighter> others = enemies(unit);
    if (is_ranged(unit) || canAttackEveryone) {
        std::ranges::for_each(others, take);
    } else if (is_blocked(unit)) {
        // Started and not awaited, so this check ends while the turn is passed on its own.
        start(pass_blocked_turn(NowUnitTurn));
    } else {
        for (const Places& group : shields_before(unit)) {
            for (const Fighter& other : others)
                if (stands_in(*other, group)) take(other);
            // Only after the whole group, so that everybody in it can be chosen and nobody behind
            // it.
            if (check_turn) break;
        }
    }
}

// _skip_turn makes CheckNewTurn leave out the answer to an attack, the counter-strike and the
// second hit, as no blow was struck. The fighter is taken by value because the coroutine outlives
// the call that started it.
Task<> Battle_Control::pass_blocked_turn(Fighter unit) {
    _skip_turn = true;
    if (unit->is_player) {
        park_turn_marker();
        Unit_Battle::Block_Click = true;
    }
    unit->Text_No_Move->text = localized("noMove");
    unit->raise(unit->NoMoveInfo);
    co_await seconds(0.55f);
    co_await CheckNewTurn(unit);
}

void Battle_Control::Color_Target_Light(const Unit_Battle& attacker, const Unit_Battle& target) {
    constexpr Colour green{0, 1, 0, 1};
    const bool easy = !target.is_boss && has_class_advantage(attacker, target);
    target.Target_Light_fraction->colour = easy ? green : Orange_Color;
}

static bool Has_Attack_Everyone(const Unit_Battle& unit) {
    return unit.has(long_reach) || unit.has(falcons_throw) ||
           unit.Unit_passive.Positive.has_any({long_reach, falcons_throw});
}

bool Battle_Control::AI_Can_Reach(const Unit_Battle& unit, const Unit_Battle& target) {
    return is_ranged(unit) || Has_Attack_Everyone(unit) || reaches(unit, target, shields_before(unit));
}

// Of the two far-reaching passives only long_reach counts here.
bool Passive_Control::CheckCanAttack(const Unit_Battle& unit_attacking, const Unit_Battle& target_unit) const {
    if (is_ranged(unit_attacking) || unit_attacking.has(long_reach)) return true;
    // From behind an empty front row he reaches as from the middle line, whatever his own.
    return reaches(unit_attacking, target_unit,
                   unit_attacking.in_front() ? shields_before(unit_attacking) : shields[1]);
}
