// What one type of effect does, whenever it comes and goes.
#pragma once

#include "skills/blessings.h"

struct EffectRule {
    // Adds to a stat. A blessing gives when it is laid and takes back at its end, a curse the other way round.
    using Stat = void (*)(Unit_Battle&, const Decimal& amount);
    enum When { at_both, when_laid, at_end };
    struct Change {
        Change(Stat stat, int value = 1, When when = at_both, int mark = 0)
            : stat(stat), value(value), when(when), mark(mark) {}
        Stat stat;
        int value;  // which of the effect's values is the amount
        When when;
        int mark;  // only if this value of the effect is 1
    };

    // Two entries of a type are both counted down on the first. What they give back:
    enum Twins {
        first_amounts,  // the amounts of the first, twice
        own_amounts,    // each its own
        apart           // these are counted down apart, too
    };

    struct Special {
        std::optional<std::vector<EffectIcon>> icons = {};      // else Buff or Debuff
        void (*marker)(Unit_Battle&, bool laid) = nullptr;      // what it switches on and off
        bool (*waits)(const Moment&, const Effect&) = nullptr;  // isn't counted down meanwhile
        bool at_once = false;                                   // ends at the first step, whatever its time
        bool by_stacks = false;                                 // its values are those of one stack
        Twins twins = first_amounts;
        const char* lost_turn = nullptr;  // the text over who loses his turn to it
    };

    CountedDown countdown = CountedDown::never;
    std::vector<Change> changes = {};
    Special special = {};
};

const EffectRule& blessing_rule(int type);
const EffectRule& curse_rule(int type);
