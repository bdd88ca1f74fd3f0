// A fighter comes back from death, by his own skill or by one that watches over his side.
#include "battle/battle_control.h"
#include "battle/fighter_stats.h"
#include "battle/special_stats.h"
#include "skills/blessings.h"
#include "skills/passive_control.h"
#include "skills/skill_names.h"
#include "skills/stats.h"

namespace {

constexpr int phoenix = 93, spirit = 233;

// The first that can, and the values of that skill.
const Passive* find_reviver(Unit_Battle& unit) {
    // His own phoenix comes first while it has uses left; after it arise, then spirit, and the
    // first with a holder for this unit is taken.
    if (unit.res_count_left > 0)
        if (const Passive* own = unit.passive(phoenix)) return own;
    for (const auto& [skill, holders] :
         {std::pair(arise, &Unit_Battle::Unit_passive_232), std::pair(spirit, &Unit_Battle::Unit_passive_233)})
        if (const Fighter holder = holders->of(unit)) return holder->passive(skill);
    // Without a reviver he still gets up, but Resurrect leaves out the effect and restore_health.
    return nullptr;
}

void restore_health(Unit_Battle& unit, const Passive& reviver) {
    Decimal percent = reviver.value[2];
    if (reviver.type == phoenix) {  // less each time
        unit.res_count_left -= 1;
        // With value[1] = 3 and value[2] = 25 the count has just fallen to 2, which gives 100 - 25
        // * 1 = 75 percent; the next times give 50 and 25. The count must be lowered before this
        // line.
        percent = 100 - reviver.value[2] * (reviver.value[1] - unit.res_count_left);
    }
    // Back to the basic value first; raise_health lifts it again later but leaves Cur_HP alone, so
    // the percentage below is of Basic_HP.
    unit.Max_HP = unit.Basic_HP;
    unit.Cur_HP = std::max(floor(unit.Basic_HP * percent / 100), Decimal(1));  // whatever the skill's values
}

// Has to run after the blessings are lifted and before the lasting ones are renewed: later it
// would wipe out their new bonuses, counts and icons.
void reset_stats(Unit_Battle& unit) {
    unit.Damage = unit.Basic_Damage;
    unit.Defense = unit.Basic_Defense;
    unit.Speed = unit.Basic_Speed;
    for (auto& rate : rates) unit.*rate.now = unit.*rate.basic;
    unit.Bonus_HP = unit.Bonus_Damage = unit.Bonus_Defense = unit.Bonus_Speed = unit.Bonus_Crit_Chance = 0;
    unit.trap_values() = {};
    unit.trigger_183 = unit.trigger_207 = false;  // what they would give back isn't his any more
    unit.lost_shares = true;
    unit.Count_Buff = unit.Count_Debuff = unit.Count_Damage = unit.Count_Skip = 0;
    for (const auto& icon : {unit.Icon_Buff, unit.Icon_Debuff, unit.Icon_Damage, unit.Icon_Skip}) icon->hide();
}

void strengthen_by_allies(Unit_Battle& unit, const FiveValues& value) {
    add_bonus(unit, defense_stat, value[1] * (Battle_Control::BC->allies(unit).size() - 1));
}
void soften_blows(Unit_Battle& unit, const FiveValues& value) { unit.Damage_Reduction += static_cast<float>(value[1]); }
// Takes the percentage of the present Max_HP, so several of these build on each other: 10 percent
// twice makes 1000 into 1100 and then 1210.
void raise_health(Unit_Battle& unit, const FiveValues& value) { unit.Max_HP += floor(unit.Max_HP * value[1] / 100); }
void raise_health_and_defense(Unit_Battle& unit, const FiveValues& value) {
    raise_health(unit, value);
    add_bonus(unit, defense_stat, value[2]);
}
void raise_health_and_damage(Unit_Battle& unit, const FiveValues& value) {
    raise_health(unit, value);
    add_bonus(unit, damage_stat, value[2]);
}

// Blessings that outlast death, and what each adds anew.
struct Lasting {
    void (*renew)(Unit_Battle&, const FiveValues&);
    bool on_icon;
};
// Being listed here is what keeps a blessing; type 97 is kept without adding anything.
const std::map<int, Lasting> lasting = {
    {11, {strengthen_by_allies, false}},
    {37, {soften_blows, false}},
    {85, {raise_health, true}},
    {86, {raise_health_and_defense, true}},
    {87, {raise_health_and_damage, true}},
    {97, {[](Unit_Battle&, const FiveValues&) {}, false}},
};

void lift_curses(Unit_Battle& unit) {
    // A reference, so that the loop sees the list shrink: it ends only because lift_curse takes
    // the first entry out each time.
    const Effects& curses = unit.Unit_passive.Negative;
    while (!curses.empty()) lift_curse(unit, curses[0].type);
}

// Of those that are walked over. How many stay comes back.
int lift_passing_blessings(Unit_Battle& unit) {
    // A copy, because lifting a blessing changes the list while its places are still being
    // counted.
    const Effects before = unit.Unit_passive.Positive;
    int kept = 0;
    for (int place = 0; place < before.walked(); ++place) {
        if (lasting.contains(before[place].type)) {
            ++kept;
        } else {
            lift_blessing(unit, before[place].type);
        }
    }
    return kept;
}

void renew_blessings(Unit_Battle& unit, int kept) {
    Effects& blessings = unit.Unit_passive.Positive;
    for (Effect& blessing : blessings) blessing.counted = {};
    // With the others lifted, the lasting blessings are expected in the first places, as many as
    // were kept; lasting.at would throw for a type that isn't listed.
    for (int place = 0; place < kept; ++place) {
        Effect& blessing = blessings[place];
        const auto& [renew, on_icon] = lasting.at(blessing.type);
        renew(unit, blessings.find(blessing.type)->value);
        if (on_icon) count_on(EffectIcon::Buff, unit, blessing);
    }
}

}  // namespace

Task<> Unit_Battle::Resurrect() {
    auto& battle = *Battle_Control::BC;
    if (has(phoenix) && res_count_left > 0) phoenix_res = true;
    lift_curses(*this);
    block_heal_get = false;
    co_await seconds(0.8f);

    // A count of -1 hasn't been filled yet. That has to happen before find_reviver, which passes
    // over a phoenix whose count isn't above 0.
    if (const Passive* own = passive(phoenix); own && res_count_left == -1) res_count_left = own->value[1];
    const Passive* reviver = find_reviver(*this);
    if (reviver) co_await Passive_Control::PC->AnimEffect(reviver->type, this);
    Visual_objects->scale = {Battle_Control::scale1x.x, Battle_Control::scale1x.y, 0};
    Visual_objects->show();
    node()->animator->play("");
    HP_Bar->show();
    ParticleDead->hide();

    lift_curses(*this);  // those that reached him while he lay there
    const int kept = lift_passing_blessings(*this);
    if (reviver) restore_health(*this, *reviver);
    ressurect = false;
    reset_stats(*this);
    renew_blessings(*this, kept);
    // Given after the lifting, the reset and the renewal, so that none of them touches the new
    // blessing.
    if (reviver && reviver->type == arise) bless(*this, {.type = arise, .time = static_cast<int>(reviver->value[3])});
    special_stats() = {};
    // Types count from 1, basic_special from 0.
    for (int type = 1; type <= 6; ++type) LoadSpecialStats(*this, type, basic_special[type - 1]);
    start(HealthBarDamage(false));

    battle.unit_dead_curse = phoenix_res = dead_anim = false;
    battle.start(battle.Wait_All_Result_Attack(this));
}
