// A fighter comes back from death, by his own skill or by one that watches over his side.
#include "battle/battle_control.h"
#include "battle/special_stats.h"
#include "skills/passive_control.h"
#include "skills/stats.h"

namespace {

constexpr int phoenix = 93, angel = 232, spirit = 233;

// The first that can, and the values of that skill.
const Passive* find_reviver(Unit_Battle& unit) {
    if (unit.res_count_left > 0)
        if (const Passive* own = unit.passive(phoenix)) return own;
    for (const auto& [skill, holders] :
         {std::pair(angel, &Unit_Battle::Unit_passive_232), std::pair(spirit, &Unit_Battle::Unit_passive_233)})
        if (const Fighter holder = holders->of(unit)) return holder->passive(skill);
    return nullptr;
}

void restore_health(Unit_Battle& unit, const Passive& reviver) {
    Decimal percent = reviver.value[2];
    if (reviver.type == phoenix) {  // less each time
        unit.res_count_left -= 1;
        percent = 100 - reviver.value[2] * (reviver.value[1] - unit.res_count_left);
    }
    unit.Max_HP = unit.Basic_HP;
    unit.Cur_HP = std::max(floor(unit.Basic_HP * percent / 100), Decimal(1));  // whatever the skill's values
}

void reset_stats(Unit_Battle& unit) {
    unit.Damage = unit.Basic_Damage;
    unit.Defense = unit.Basic_Defense;
    unit.Speed = unit.Basic_Speed;
    unit.Accuracy = unit.Basic_Accuracy;
    unit.Evasion = unit.Basic_Evasion;
    unit.Crit_Chance = unit.Basic_Crit_Chance;
    unit.Crit_Damage = unit.Basic_Crit_Damage;
    unit.Ignore_Armor = unit.Basic_Ignore_Armor;
    unit.Damage_Reduction = unit.Basic_Damage_Reduction;
    unit.Bonus_HP = unit.Bonus_Damage = unit.Bonus_Defense = unit.Bonus_Speed = unit.Bonus_Crit_Chance = 0;
    unit.trap_values() = {};
    unit.trigger_183 = unit.trigger_207 = false;  // what they would give back isn't his any more
    unit.lost_shares = true;
    unit.Count_Buff = unit.Count_Debuff = unit.Count_Damage = unit.Count_Skip = 0;
    for (const auto& icon : {unit.Icon_Buff, unit.Icon_Debuff, unit.Icon_Damage, unit.Icon_Skip}) icon->hide();
}

void raise_health(Unit_Battle& unit, const Effect& effect) {
    unit.Max_HP += floor(unit.Max_HP * effect.value[1] / 100);
    Passive_Control::PC->BuffsGridSetup(EffectIcon::Buff, true, unit);
}

// Positive effects that outlast death, and what each adds anew.
const std::map<int, void (*)(Unit_Battle&, const Effect&)> lasting = {
    {11,
     [](Unit_Battle& unit, const Effect& effect) {
         const auto others = Battle_Control::BC->allies(unit).size() - 1;
         add_bonus(unit, defense_stat, effect.value[1] * others);
     }},
    {37, [](Unit_Battle& unit, const Effect& effect) { unit.Damage_Reduction += static_cast<float>(effect.value[1]); }},
    {85, raise_health},
    {86,
     [](Unit_Battle& unit, const Effect& effect) {
         raise_health(unit, effect);
         add_bonus(unit, defense_stat, effect.value[2]);
     }},
    {87,
     [](Unit_Battle& unit, const Effect& effect) {
         raise_health(unit, effect);
         add_bonus(unit, damage_stat, effect.value[2]);
     }},
    {97, [](Unit_Battle&, const Effect&) {}},
};

void keep_lasting_effects(Unit_Battle& unit) {
    Effects& effects = unit.Unit_passive.Positive;
    const Effects before = effects;
    effects.clear();
    for (int i = 0; i < before.size(); ++i) {
        const auto found = lasting.find(before[i].type);
        const bool walked = i < walked_effects;
        if (walked && found == lasting.end()) continue;
        if (walked) found->second(unit, *before.find(before[i].type));
        effects.add(before[i]);
    }
}

}  // namespace

Task<> Unit_Battle::Resurrect() {
    auto& battle = *Battle_Control::BC;
    auto& skills = *Passive_Control::PC;
    if (has(phoenix) && res_count_left > 0) phoenix_res = true;
    Unit_passive.Negative.clear();
    block_heal_get = false;
    co_await seconds(0.8f);

    if (const Passive* own = passive(phoenix); own && res_count_left == -1) res_count_left = own->value[1];
    const Passive* reviver = find_reviver(*this);
    if (reviver) co_await skills.AnimEffect(reviver->type, this);
    Visual_objects->scale = {Battle_Control::scale1x.x, Battle_Control::scale1x.y, 0};
    Visual_objects->show();
    node()->animator->play("");
    HP_Bar->show();
    ParticleDead->hide();

    if (reviver) restore_health(*this, *reviver);
    ressurect = false;
    reset_stats(*this);
    keep_lasting_effects(*this);
    if (reviver && reviver->type == angel) {
        Unit_passive.Positive.add({.type = angel, .time = static_cast<int>(reviver->value[3])});
        skills.BuffsGridSetup(EffectIcon::Buff, true, *this);
        immortal_effect->show();
    }
    special_stats() = {};
    for (int type = 1; type <= 6; ++type) LoadSpecialStats(*this, type, basic_special[type - 1]);
    start(HealthBarDamage(false));

    battle.unit_dead_curse = battle.need_wait = phoenix_res = dead_anim = false;
    battle.start(battle.Wait_All_Result_Attack(this));
}
