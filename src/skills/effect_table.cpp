/*
 * Holds, for each type of blessing and curse, the stats it changes, the switch it flips, when it
 * is counted down and how it is shown. The small functions at the top are the parts that the rows
 * of the two tables point to: adders, switches, and conditions under which the countdown waits.
 * by_type spreads the rows into a map with one rule for each type, built at the first call of
 * blessing_rule or curse_rule, which afterwards only look up. Nothing is applied to a unit here:
 * whoever uses a rule calls its functions and gives the amounts their sign.
 */
#include "skills/effect_table.h"

#include "battle/battle_control.h"
#include "battle/battle_leader.h"
#include "skills/common_deeds.h"
#include "skills/leaders/leader_of.h"
#include "skills/stats.h"

namespace {

using Amount = const Decimal&;

// --- Stats ---

void damage(Unit_Battle& unit, Amount amount) { add_bonus(unit, damage_stat, amount); }
void defense(Unit_Battle& unit, Amount amount) { add_bonus(unit, defense_stat, amount); }
void speed(Unit_Battle& unit, Amount amount) { add_bonus(unit, speed_stat, amount); }

// Makes an adder for the float member named in the template argument, with the signature of
// EffectRule::Stat, so that a row can point straight to it. A negative amount takes away, so one
// function serves both the laying and the end.
template <float Unit_Battle::*stat>
void change(Unit_Battle& unit, Amount amount) {
    unit.*stat += static_cast<float>(amount);
}
// Being constexpr, these pointers are ready before the tables, which are built at start-up, copy
// them.
constexpr auto accuracy = change<&Unit_Battle::Accuracy>, evasion = change<&Unit_Battle::Evasion>,
               crit_chance = change<&Unit_Battle::Crit_Chance>, crit_damage = change<&Unit_Battle::Crit_Damage>,
               damage_reduction = change<&Unit_Battle::Damage_Reduction>,
               ignored_armor = change<&Unit_Battle::Ignore_Armor>;

// Of who is immune now, whatever he was when it was laid.
void guarded_accuracy(Unit_Battle& unit, Amount amount) {
    if (!keeps_accuracy(unit)) accuracy(unit, amount);
}
// The amount is a percentage, the field a fraction that shrinks as the blessing grows: 30 takes
// off 0.3, and -30 at the end puts it back.
void ignored_evasion(Unit_Battle& unit, Amount percent) { unit.int_ignore_avoid -= static_cast<float>(percent) / 100; }
// A curse takes its amounts when it is laid, so a value of 20 arrives as -20. Turned round once
// more, it adds 20 damage, and the end removes them.
void damage_of_rage(Unit_Battle& unit, Amount amount) { damage(unit, -amount); }  // a curse that gives strength

// --- What is switched on and off ---

void immortality(Unit_Battle& unit, bool laid) { unit.immortal_effect->show(laid); }
void heal_block(Unit_Battle& unit, bool laid) { unit.block_heal_get = laid; }
void fire_trap(Unit_Battle& unit, bool laid) {
    // Laying leaves the values alone; only the end resets them. The two provocations below work in
    // the same way.
    if (!laid) unit.trap_values() = {};
}
void marked_162(Unit_Battle& unit, bool laid) { unit.trigger_162 = laid; }
void gaze(Unit_Battle& unit, bool laid) {
    if (!laid) unit.Unit_meduza_provocation = {};
}
// The picture is a template argument because a marker is a plain function pointer and can't carry
// data: 2041 shows picture 241, 2040 shows 240. Nothing is undone here at the end.
template <int picture>
void lingering(Unit_Battle& unit, bool laid) {
    if (laid) Passive_Control::PC->show_third_effect(picture, &unit);
}
void mimicry(Unit_Battle& unit, bool laid) {
    if (!laid) unit.Unit_mimicria_provocation = {};
}

// --- When it isn't counted down ---

template <int... grades>
bool unless_leader_has(const Moment& moment, const Effect&) {
    const auto leader = leader_of(*moment.unit);
    // True means wait. With grades 1 and 3 listed, a leader of grade 1 or 3 lets the countdown go
    // on; grade 2, or no leader at all, holds it.
    return !leader || ((leader->Grade != grades) && ...);
}
bool under_a_high_leader(const Moment& moment, const Effect&) {
    const auto leader = leader_of(*moment.unit);
    // Waits from grade 6 on. Without a leader the countdown goes on, the opposite of
    // unless_leader_has.
    return leader && leader->Grade > 5;
}
// A time of 0 stands for no limit, so it must be kept out of the countdown; a time of 2 runs down
// as usual.
bool laid_for_ever(const Moment&, const Effect& effect) { return effect.time == 0; }
bool while_turn_is_lost(const Moment& moment, const Effect&) { return moment.skip; }
// Passive_Second_Hit sets second_hit before it grants a second action, so the curses 140 and 141
// lose no time during it.
bool while_he_strikes_again(const Moment& moment, const Effect&) { return moment.unit->second_hit; }

// --- The table ---

using Icons = std::vector<EffectIcon>;
using enum EffectIcon;
using enum CountedDown;
using enum EffectRule::When;
using enum EffectRule::Twins;

// One line of a table: all its types get the same changes and the same special traits. A bare stat
// means value 1, both laid and taken back; {speed, 2} uses value 2 instead. In the row of 210,
// {defense, 1, at_both, 3} changes defence by value 1, but only if value 3 of the effect is 1.
struct Row {
    std::vector<int> types;
    std::vector<EffectRule::Change> changes;
    // What a row leaves out keeps the defaults of Special, except the icons, which by_type fills
    // in.
    EffectRule::Special special = {};
};
using Table = std::vector<std::pair<CountedDown, std::vector<Row>>>;

// Who isn't named is a blessing on the Buff icon that others read, and lasts.
const Table blessing_table = {
    {after_action,
     {
         {{34, 62, 68, 90, 128, 147, 179, 180, 181, 203, 204, 205, 238, 528}, {damage}},
         {{200}, {damage}, {.icons = Icons{}}},
         {{169}, {damage}, {.marker = immortality}},
         {{132, 160, 5140}, {damage, defense}},
         {{136, 5240}, {damage, speed}},
         {{530}, {damage, {speed, 2}}, {.twins = own_amounts}},
         {{212}, {damage, {grow_health, 2}}},
         {{122, 159, 161, 184, 5320}, {defense}},
         {{123}, {defense, {damage_reduction, 2}}},
         {{138}, {defense, damage_reduction}},
         {{1184}, {defense, {damage, 2}}},
         {{195, 196, 218}, {defense}, {.by_stacks = true}},
         {{48, 124}, {defense, {ignored_armor, 2}}},
         {{49}, {defense, {ignored_armor, 2}, {damage, 3}}},
         {{50}, {defense, {ignored_armor, 2}, {crit_chance, 3}}},
         {{183}, {speed}},
         {{185}, {speed, {grow_health, 2}}, {.by_stacks = true}},
         {{244}, {grow_health}},
         {{31}, {damage, ChangeCritChance, ignored_armor}},
         {{126}, {ChangeCritChance}},
         {{130, 1205}, {crit_chance}},
         {{187}, {accuracy}},
         {{190, 191, 239, 240, 241}, {ignored_armor}},
         {{227}, {crit_damage}},
         {{246}, {evasion, {crit_chance, 2}}},
         {{529}, {crit_chance, {crit_damage, 2}}},
         {{2015}, {accuracy, crit_damage, evasion}},
         {{501}, {ignored_armor, {crit_chance, 2}}, {.waits = unless_leader_has<1, 3>}},
         {{502}, {ignored_evasion}, {.waits = unless_leader_has<1, 2>}},
         {{503}, {accuracy}, {.waits = unless_leader_has<1, 2>}},
         {{63, 189}, {}},
         {{115, 116, 5130}, {}, {.icons = Icons{}, .marker = immortality}},
         {{231}, {}, {.icons = Icons{}, .marker = immortality, .waits = while_turn_is_lost}},
     }},
    {turn_start,
     {
         {{29, 133, 236, 245, 5220}, {}},
         {{232, 2018, 5230}, {}, {.marker = immortality}},
         {{208}, {}, {.icons = Icons{}, .marker = immortality}},
         {{69, 84, 125, 127, 129}, {speed}, {.twins = own_amounts}},
         {{144}, {speed, {damage, 2}}, {.twins = own_amounts}},
         {{149, 1187}, {damage_reduction}, {.twins = own_amounts}},
         {{5060}, {damage_reduction}, {.at_once = true, .twins = own_amounts}},
         {{153}, {evasion}, {.twins = own_amounts}},
         {{154}, {damage}, {.twins = own_amounts}},
         {{1440}, {damage}, {.twins = apart}},
         {{156}, {damage, {crit_chance, 2}}, {.twins = own_amounts}},
         {{177}, {ignored_armor, {crit_damage, 2}}, {.twins = own_amounts}},
         {{234}, {damage, evasion}, {.twins = own_amounts}},
         {{237}, {speed, evasion}, {.twins = own_amounts}},
     }},
    {round_start,
     {
         {{505}, {}, {.waits = laid_for_ever}},
         {{510}, {}, {.waits = under_a_high_leader}},
         {{520}, {defense, {damage_reduction, 2}}},
         {{5200}, {defense, {ignored_armor, 2}}},
     }},
    // Until something else ends them, if anything does.
    {never,
     {
         {{13, 19, 28, 37, 121, 5210}, {damage_reduction}},
         {{1210}, {damage_reduction, {defense, 2}}},
         {{85, 2000, 5260}, {grow_health}},
         {{86}, {grow_health, {defense, 2}}},
         {{11}, {}, {.by_stacks = true}},
         {{87}, {grow_health, {damage, 2}}},
         {{142}, {speed, {accuracy, 2}}, {.by_stacks = true}},
         {{20}, {damage, {ignored_armor, 2}}},
         {{21}, {damage_reduction, {crit_damage, 2}}},
         {{252}, {damage_reduction, {crit_chance, 2}}},
         {{155, 249}, {defense}},
         {{500}, {evasion}},
         {{18, 23, 5090}, {damage}},
         {{53}, {crit_chance, {crit_damage, 2}}},
         {{5190}, {crit_damage, {grow_health, 2}}, {.by_stacks = true}},
     }},
};

// Who isn't named is a mark without an icon, which others read.
const Table curse_table = {
    {after_action,
     {
         {{32, 41, 107, 137}, {damage}},
         {{162}, {damage}, {.marker = marked_162}},
         {{70, 71, 72}, {damage}, {.marker = heal_block}},
         {{5110}, {}, {.marker = heal_block}},
         {{92, 117, 222, 1159, 1161}, {defense}},
         {{89, 1160, 5150}, {defense, damage}},
         {{209, 5080}, {damage, {defense, 2}}},
         {{173, 1136, 5241}, {damage, speed}},
         {{2042}, {speed}},
         {{531}, {speed}, {.twins = own_amounts}},
         {{95}, {}, {.marker = gaze}},
         {{2049}, {}, {.marker = mimicry}},
         {{224, 225, 226}, {}, {.marker = fire_trap}},
         {{42, 192}, {accuracy}},
         {{2046}, {evasion}},
         {{1190}, {damage_reduction}},
         {{1191}, {ignored_armor}},
         {{108}, {damage, {speed, 2}}},
         {{109}, {damage, {guarded_accuracy, 2}}},
         {{111, 182}, {guarded_accuracy, damage}},
         {{113}, {guarded_accuracy, damage, evasion, ignored_armor}},
         {{112}, {guarded_accuracy, defense}},
         {{114}, {guarded_accuracy, defense, ChangeCritChance, damage_reduction}},
         {{118}, {defense, {guarded_accuracy, 2, at_end}}},  // gives accuracy that it never took
         {{119}, {defense, {guarded_accuracy, 2}}},
         {{134, 135}, {guarded_accuracy, speed, evasion}},
         {{213, 214, 215}, {guarded_accuracy, crit_damage, evasion}},
         {{2039}, {guarded_accuracy, speed}},
         {{504}, {{accuracy, 2}}, {.icons = Icons{Damage}}},
         {{120}, {ChangeCritChance, {crit_damage, 2}}},
         {{210},
          {{damage, 1, at_both, 2},
           {defense, 1, at_both, 3},
           {guarded_accuracy, 1, at_both, 4},
           {ChangeCritChance, 1, at_both, 5}}},
         {{5370}, {damage, defense, guarded_accuracy}},
         {{5380}, {damage, defense, guarded_accuracy, evasion}},
         {{5390}, {damage, defense, guarded_accuracy, evasion, damage_reduction}},
         {{5400}, {damage, defense, guarded_accuracy, evasion, damage_reduction, crit_chance}},
     }},
    {turn_start,
     {
         {{57}, {speed}},
         {{59}, {speed, {defense, 2}}},
         {{58, 60}, {speed}, {.icons = Icons{Debuff, Damage}}},
         {{163, 188}, {defense}, {.icons = Icons{Debuff, Damage}}},
         {{164}, {defense}, {.icons = Icons{Debuff, Damage, Skip}}},
         {{140}, {defense}, {.waits = while_he_strikes_again, .twins = own_amounts}},
         {{141}, {defense, {damage_of_rage, 2}}, {.waits = while_he_strikes_again, .twins = own_amounts}},
         {{26, 166, 174, 175, 242}, {}, {.icons = Icons{Damage}}},
         {{170, 220}, {}, {.icons = Icons{Damage}, .by_stacks = true}},
         {{75}, {{accuracy, 2}}, {.icons = Icons{Damage}}},
         {{2041}, {{accuracy, 2}}, {.icons = Icons{Damage}, .marker = lingering<241>}},
         {{5340}, {{speed, 2}}, {.icons = Icons{Damage}, .twins = own_amounts}},
         {{102}, {}, {.icons = Icons{Skip, Damage}, .lost_turn = "Stun"}},
         {{39}, {}, {.icons = Icons{Skip}, .at_once = true, .lost_turn = "Panic"}},
         {{2044}, {}, {.icons = Icons{Skip}, .at_once = true, .lost_turn = "Stun"}},
         {{150, 151, 152, 1500}, {}, {.icons = Icons{Skip}, .at_once = true, .lost_turn = "skip"}},
         {{43, 44, 100, 101, 131, 146, 1180, 5330}, {}, {.icons = Icons{Skip}, .lost_turn = "Stun"}},
         {{105, 247}, {}, {.icons = Icons{Skip}, .lost_turn = "Sleep"}},
         {{143}, {}, {.icons = Icons{Skip}, .lost_turn = "Blind"}},
         {{145, 221, 1182, 2038, 2200}, {}, {.icons = Icons{Skip}, .lost_turn = "Paralysis"}},
         {{2040}, {}, {.icons = Icons{Skip}, .marker = lingering<240>, .lost_turn = "Paralysis"}},
         // Seen only once their layer has struck.
         {{10046}, {}, {.icons = Icons{}, .at_once = true, .lost_turn = "Stun"}},
         {{630}, {}, {.icons = Icons{}, .lost_turn = "Sleep"}},
     }},
    {never,
     {
         {{186}, {accuracy}},
         {{535}, {}},
     }},
};

using RulesByType = std::unordered_map<int, EffectRule>;

// Turns rows that are easy to read into a map that is quick to search. The countdown comes from
// the group around the row, so moving a row to another group changes when its types run down.
RulesByType by_type(const Table& table, const Icons& usual_icons) {
    RulesByType rules;
    for (const auto& [countdown, rows] : table)
        for (const Row& row : rows)
            for (int type : row.types) {
                EffectRule rule{countdown, row.changes, row.special};
                // Left out and empty are different things: a row without icons gets the usual
                // ones, while a row with an empty list keeps it and shows none. The rule is a
                // copy, so the table itself stays as it is.
                if (!rule.special.icons) rule.special.icons = usual_icons;
                // A type may stand in a table only once, since emplace would silently keep the
                // first row. The exception comes out of the first lookup, not at start-up. The
                // same number may be in both tables, as each has its own map.
                if (!rules.emplace(type, rule).second)
                    throw std::logic_error("two rows for effect " + std::to_string(type));
            }
    return rules;
}

// Hands back a reference, possibly to the fallback, so both must outlive the call; the two callers
// below pass statics.
const EffectRule& find(const RulesByType& rules, int type, const EffectRule& unnamed) {
    const auto rule = rules.find(type);
    return rule == rules.end() ? unnamed : rule->second;
}

}  // namespace

// The map is built once, and the reference stays valid while the program runs. The tables are
// ordinary globals, so don't call this from the initialiser of a global in another file: they
// might still be empty then, and the map would stay so.
const EffectRule& blessing_rule(int type) {
    static const RulesByType rules = by_type(blessing_table, {Buff});
    // The fallback has no changes and is never counted down, so a new type that needs either must
    // get a row.
    static const EffectRule unnamed{.special = {.icons = Icons{Buff}}};
    return find(rules, type, unnamed);
}

const EffectRule& curse_rule(int type) {
    static const RulesByType rules = by_type(curse_table, {Debuff});
    // An unknown curse gets an empty list of icons, where an unknown blessing gets Buff.
    static const EffectRule unnamed{.special = {.icons = Icons{}}};
    return find(rules, type, unnamed);
}
