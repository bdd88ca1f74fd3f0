// Which short function a skill runs at a moment, by its number. Each family of skills has a table in a file of its own,
// and the moment lists its families; effects that act have tables too.
//
//     // Takes strength from whom he hurts.
//     static Task<> sap_strength(Wound& wound, Passive p) { ... co_await ... }
//     static void second_wind(Wound& wound, const Passive& p) { ... }  // one that never waits
//
//     const Reactions<Wound> weakening_reactions = {{32, sap_strength}, {23, second_wind}};
//
// Its own number is `p.type`. Others that several files ask for have names in skill_names.h.
#pragma once

#include <stdexcept>
#include <unordered_map>

#include "battle/unit_battle.h"

// Of a moment that never waits.
template <class Moment, class Cause = Passive>
using Rules = std::unordered_map<int, void (*)(Moment&, const Cause&)>;

// A row of a moment that may.
template <class Moment, class Cause = Passive>
class Reaction {
public:
    Reaction(void (*at_once)(Moment&, const Cause&)) : at_once_(at_once) {}
    Reaction(Task<> (*in_time)(Moment&, Cause)) : in_time_(in_time) {}

    Task<> operator()(Moment& moment, Cause cause) const {
        if (at_once_) {
            at_once_(moment, cause);
        } else {
            co_await in_time_(moment, cause);
        }
    }

private:
    void (*at_once_)(Moment&, const Cause&) = nullptr;
    Task<> (*in_time_)(Moment&, Cause) = nullptr;
};
template <class Moment, class Cause = Passive>
using Reactions = std::unordered_map<int, Reaction<Moment, Cause>>;

// One fighter's own moment: a wave, a round or his turn begins, or he has acted.
struct Moment {
    Fighter unit;
    bool skip = false;              // he lost his turn
    std::vector<int> run_out = {};  // types of effects that go at its end
};

// The families of a moment as one table.
template <class Table>
Table joined(std::initializer_list<const Table*> families) {
    Table all;
    for (const Table* family : families)
        for (const auto& row : *family)
            if (!all.insert(row).second) throw std::logic_error("two rules for " + std::to_string(row.first));
    return all;
}

// All of a fighter's skills act, in their order; one that he has twice acts twice.
template <class Moment>
void act(const Rules<Moment>& rules, Moment& moment, const Unit_Battle& unit) {
    for (const Passive& skill : unit.Pas)
        if (const auto rule = rules.find(skill.type); rule != rules.end()) rule->second(moment, skill);
}

// All of the effects that are walked over, as they are when their turn comes.
template <class Moment>
void act(const Rules<Moment, Effect>& rules, Moment& moment, const Effects& effects) {
    for (int place = 0; place < effects.walked(); ++place) {
        const Effect effect = effects[place];
        if (const auto rule = rules.find(effect.type); rule != rules.end()) rule->second(moment, effect);
    }
}

constexpr auto always = [] { return true; };

// The same for those that may wait. While `may_act` says no, they are passed over.
template <class Moment, class Condition = decltype(always)>
Task<> act(const Reactions<Moment>& reactions, Moment& moment, Fighter unit, Condition may_act = {}) {
    for (std::size_t place = 0; place < unit->Pas.size(); ++place) {
        const Passive skill = unit->Pas[place];
        const auto reaction = reactions.find(skill.type);
        if (reaction != reactions.end() && may_act()) co_await reaction->second(moment, skill);
    }
}

template <class Moment, class Condition = decltype(always)>
Task<> act(const Reactions<Moment, Effect>& reactions, Moment& moment, Fighter blessed, Condition may_act = {}) {
    const auto effects = [&]() -> const Effects& { return blessed->Unit_passive.Positive; };
    for (int place = 0; place < effects().walked(); ++place) {
        const Effect effect = effects()[place];
        const auto reaction = reactions.find(effect.type);
        if (reaction != reactions.end() && may_act()) co_await reaction->second(moment, effect);
    }
}
