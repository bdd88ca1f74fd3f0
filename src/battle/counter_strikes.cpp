// Who was attacked strikes back, or another of his side does: one after another, each with a blow of its own that leads
// back here.
#include "battle/battle_control.h"
#include "engine/random.h"
#include "skills/passive_control.h"
#include "skills/skill_names.h"

bool Battle_Control::strikes_back() const {
    return _isCounterStrike || _isCounterStrike2 || _isCounterStrike3 || _isCounterStrike4;
}

static bool can_strike_back(const Unit_Battle& striker, const Unit_Battle& attacker) {
    // What takes a turn away, or the hand that strikes.
    return !striker.Unit_passive.Negative.has_any({39,  43,  44,  100, 101, 102,  105,  131,  143,  145,
                                                   146, 164, 221, 247, 630, 1180, 1182, 2038, 2040, 10046}) &&
           Passive_Control::PC->CheckCanAttack(striker, attacker);
}

// The first whose chance comes up.
static Fighter find_avenger(const std::vector<Fighter>& side, const Unit_Battle& attacker) {
    for (const Fighter& unit : side) {
        const bool wants = std::ranges::any_of(
            unit->Pas, [](const Passive& skill) { return skill.type == brother_in_arms && chance(skill.value[1]); });
        if (wants && can_strike_back(*unit, attacker)) return unit;
    }
    return {};
}

// True when somebody does so now.
bool Battle_Control::is_struck_back(Fighter attacker) {
    auto& skills = *Passive_Control::PC;
    if (strikes_back()) {
        _isCounterStrike = false;
        avoid = Unit_Battle::temp_avoid;
    } else if (!avoid) {
        if (const Fighter avenger = find_avenger(enemies(*attacker), *attacker)) {
            start(skills.CounterStrike(avenger, attacker));
            return true;
        }
    }

    struct Registered {
        const Fighter& striker;
        bool& under_way;
        bool (Passive_Control::*strike)(Fighter, Fighter);
    };
    for (const auto& [striker, under_way, strike] :
         {Registered{UnitWithCounterStrike, _isCounterStrike2, &Passive_Control::CounterStrike2},
          Registered{UnitWithCounterStrike2, _isCounterStrike3, &Passive_Control::CounterStrike3},
          Registered{UnitWithCounterStrike3, _isCounterStrike4, &Passive_Control::CounterStrike4}}) {
        if (!striker) continue;
        if (!striker->alive()) {
            under_way = false;
        } else if (strikes_back()) {
            under_way = false;
            avoid = Unit_Battle::temp_avoid;
        } else if (!avoid && can_strike_back(*striker, *attacker) && (skills.*strike)(striker, attacker)) {
            return true;
        }
    }
    return false;
}
