/*
 * Lays, stacks, counts down and ends the effects on a fighter, with one set of functions for
 * blessings and curses. A Kind picks the rule table, the list and the sign, and the table's stat
 * changes run through change(), so that what was given is taken back by the same rule. Running out
 * has two steps: end() gives the stats back and the type is queued in the Moment, then
 * ApplyRemovalQueue drops the entry and its icons. In between the entry keeps its place, so a walk
 * by index isn't upset.
 */
#include "skills/blessings.h"

#include "skills/effect_table.h"
#include "skills/passive_control.h"

namespace {

struct Kind {
    const EffectRule& (*rule)(int type);
    Effects Unit_Battle_Passive::*effects;
    int given;  // 1 when laying adds to the stats, -1 when it takes from them
};
constexpr Kind blessings{blessing_rule, &Unit_Battle_Passive::Positive, 1};
constexpr Kind curses{curse_rule, &Unit_Battle_Passive::Negative, -1};

Effects& effects_of(Unit_Battle& bearer, const Kind& kind) { return bearer.Unit_passive.*kind.effects; }

void change(Unit_Battle& bearer, const Kind& kind, const EffectRule& rule, const FiveValues& values, int stacks,
            EffectRule::When when) {
    // Laying a blessing adds and ending it subtracts; for a curse it is the other way round.
    const int sign = (when == EffectRule::when_laid ? 1 : -1) * kind.given;
    // With by_stacks the value is that of one stack: 10 at three stacks takes back 30.
    const int times = rule.special.by_stacks ? sign * stacks : sign;
    // A change with a mark counts only if the value at that place is 1; mark 0 means no condition.
    for (const auto& change : rule.changes)
        if ((change.when == EffectRule::at_both || change.when == when) && (!change.mark || values[change.mark] == 1))
            change.stat(bearer, values[change.value] * times);
}

void give(Unit_Battle& bearer, const Kind& kind, const EffectRule& rule, const FiveValues& values, int stacks = 1) {
    change(bearer, kind, rule, values, stacks, EffectRule::when_laid);
}

void take_back(Unit_Battle& bearer, const Kind& kind, const EffectRule& rule, const FiveValues& values, int stacks) {
    change(bearer, kind, rule, values, stacks, EffectRule::at_end);
}

void stack(Unit_Battle& bearer, const Kind& kind, const EffectRule& rule, Effect& known, const Effect& added) {
    ++known.count;
    // Values are summed so that the end takes back the whole: 20 and then 15 lie there as 35,
    // while only the 15 is given now. With by_stacks the value stays that of the first stack and
    // the end multiplies it by the count, so further stacks must bring the same value.
    if (!rule.special.by_stacks)
        for (int value = 1; value <= 5; ++value) known.value[value] += added.value[value];
    give(bearer, kind, rule, added.value);
}

void take_again(Unit_Battle& bearer, const Kind& kind, const EffectRule& rule, Effect& known, const Effect& added,
                Again again) {
    switch (again.how) {
        case Again::replaces:
            // The old values must be taken back before they are overwritten, or the stats would
            // keep them.
            take_back(bearer, kind, rule, known.value, known.count);
            known.value = added.value;
            give(bearer, kind, rule, known.value, known.count);
            break;
        case Again::stacks:
            if (known.count < again.most) stack(bearer, kind, rule, known, added);
            if (again.keeps_time) return;
            break;
        case Again::lengthens:
            // With 3 left and 2 added, the 3 stays.
            if (known.time > added.time) return;
            break;
        case Again::changes_nothing:
            return;
        case Again::renews:
        case Again::stands_beside:
            break;
    }
    known.time = added.time;
}

bool lay(Unit_Battle& bearer, const Kind& kind, const Effect& effect, Again again) {
    const EffectRule& rule = kind.rule(effect.type);
    Effects& effects = effects_of(bearer, kind);
    Effect* known = effects.find(effect.type);
    if (known && again.how != Again::stands_beside) {
        take_again(bearer, kind, rule, *known, effect, again);
        return false;
    }
    give(bearer, kind, rule, effect.value, effect.count);
    if (rule.special.marker) rule.special.marker(bearer, true);
    // Icons are counted on the stored entry and not on the caller's, since its flags later tell
    // drop() which to take off.
    Effect& laid = effects.add(effect);
    for (EffectIcon icon : *rule.special.icons) count_on(icon, bearer, laid);
    return true;
}

void drop(Unit_Battle& bearer, const Kind& kind, int type) {
    Effects& effects = effects_of(bearer, kind);
    Effect* effect = effects.find(type);
    if (!effect) return;
    for (EffectIcon icon : {EffectIcon::Buff, EffectIcon::Debuff, EffectIcon::Damage, EffectIcon::Skip})
        take_off(icon, bearer, *effect);
    effects.remove(type);
}

void end(Unit_Battle& bearer, const Kind& kind, const Effect& effect, const FiveValues& amounts) {
    const EffectRule& rule = kind.rule(effect.type);
    take_back(bearer, kind, rule, amounts, effect.count);
    if (rule.special.marker) rule.special.marker(bearer, false);
}

void lift(Unit_Battle& bearer, const Kind& kind, int type) {
    const Effect* effect = effects_of(bearer, kind).find(type);
    if (!effect) return;
    // end() must come first, since drop() removes the entry that holds the values.
    end(bearer, kind, *effect, effect->value);
    drop(bearer, kind, type);
}

constexpr int spent = 0;  // the type of an entry that has run out apart from the others of its type

Effect* find_counted(Effects& effects, const Effect& walked, EffectRule::Twins twins) {
    if (twins != EffectRule::apart) return effects.find(walked.type);
    // Entries that lie apart are told from each other by time and first value, as they were when
    // the walk copied them. The first match is taken.
    const auto same = std::ranges::find_if(effects, [&](const Effect& effect) {
        return effect.type == walked.type && effect.time == walked.time && effect.value[1] == walked.value[1];
    });
    return same == effects.end() ? nullptr : &*same;
}

void count_one_down(Moment& moment, const Kind& kind, CountedDown step, const Effect& walked) {
    const EffectRule& rule = kind.rule(walked.type);
    const auto& special = rule.special;
    Effect* counted = find_counted(effects_of(*moment.unit, kind), walked, special.twins);
    if (!counted || rule.countdown != step || (special.waits && special.waits(moment, *counted))) return;
    // A time of 3 goes to 2, then to 1, and the third step ends it; at_once ends it at the first
    // step, whatever the time.
    if (counted->time > 1 && !special.at_once) {
        --counted->time;
        return;
    }
    end(*moment.unit, kind, *counted, special.twins == EffectRule::first_amounts ? counted->value : walked.value);
    // The type is changed so that the queue drops this entry and not a twin that still runs.
    if (special.twins == EffectRule::apart) counted->type = spent;
    moment.run_out.push_back(counted->type);
}

void count_all_down(Moment& moment, const Kind& kind, CountedDown step) {
    const Effects& effects = effects_of(*moment.unit, kind);
    // Passed as a copy, since counting down changes time and type in the entry itself.
    for (int place = 0; place < effects.walked(); ++place) count_one_down(moment, kind, step, Effect(effects[place]));
}

}  // namespace

bool bless(Unit_Battle& bearer, const Effect& blessing, Again again) { return lay(bearer, blessings, blessing, again); }
bool curse(Unit_Battle& bearer, const Effect& curse, Again again) { return lay(bearer, curses, curse, again); }

bool weaken(Unit_Battle& target, const Effect& effect, Again again) {
    if (!CheckBlockNegative(target).lets_weakening()) return false;
    // curse() is false for one who carries the type already. He hasn't resisted, so the answer is
    // true all the same.
    curse(target, effect, again);
    return true;
}

bool hinder(Unit_Battle& target, const Effect& effect, Again again) {
    if (!CheckBlockNegative(target).lets_control()) return false;
    curse(target, effect, again);
    return true;
}

void lift_blessing(Unit_Battle& bearer, int type) { lift(bearer, blessings, type); }
void lift_curse(Unit_Battle& bearer, int type) { lift(bearer, curses, type); }
void drop_blessing(Unit_Battle& bearer, int type) { drop(bearer, blessings, type); }
void drop_curse(Unit_Battle& bearer, int type) { drop(bearer, curses, type); }

void count_on(EffectIcon icon, Unit_Battle& bearer, Effect& effect) {
    bool& counted = effect.counted[static_cast<int>(icon)];
    // The flag lets a second call pass without counting the icon twice.
    if (!std::exchange(counted, true)) Passive_Control::PC->BuffsGridSetup(icon, true, bearer);
}

void take_off(EffectIcon icon, Unit_Battle& bearer, Effect& effect) {
    bool& counted = effect.counted[static_cast<int>(icon)];
    if (std::exchange(counted, false)) Passive_Control::PC->BuffsGridSetup(icon, false, bearer);
}

void count_down(Moment& moment, CountedDown step) {
    count_all_down(moment, curses, step);
    count_all_down(moment, blessings, step);
}

void count_down_blessing(Moment& moment, CountedDown step, const Effect& blessing) {
    count_one_down(moment, blessings, step, blessing);
}

void count_down_curse(Moment& moment, CountedDown step, const Effect& curse) {
    count_one_down(moment, curses, step, curse);
}

// A type that has run out on one side goes from the other, too.
void ApplyRemovalQueue(Moment& moment) {
    // The queue is emptied first, so a second call has nothing to drop again. A type stands in it
    // once for each entry that ran out, and each time the first of that type goes.
    for (int type : std::exchange(moment.run_out, {})) {
        drop_curse(*moment.unit, type);
        drop_blessing(*moment.unit, type);
    }
}

const char* lost_turn_text(int curse) { return curse_rule(curse).special.lost_turn; }
