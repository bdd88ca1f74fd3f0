// Calls every fighter's skills at the moments of a battle. What a skill does stands in the table of its moment.
#pragma once

#include "battle/unit_battle.h"

class Passive_Control : public Component {
public:
    static inline Ref<Passive_Control> PC;

    // Moments, each waited for unless it says otherwise.
    Task<> Passive_Start_Wave(Fighter unit);
    Task<> Passive_Start_Round(Fighter unit);
    Task<> Passive_Unit_NewTurn(Fighter unit);
    void Passive_Attack(Fighter unit, Fighter target_unit);  // a blow that lands, before its damage is counted
    void Passive_check_defender(Fighter target_unit);        // and then, on who is hit
    Decimal Passive_Change_final_Damage(Fighter unit_attacking, Fighter target_unit, Decimal damage, bool mag_damage);
    Task<> NotDead(Fighter target_unit, Fighter unit_attacking, Decimal damage, bool mag_damage);
    Task<> Passive_Dead_Not_Live(Fighter target_unit, Fighter unit_attacking, bool mag_damage);
    Task<> Passive_Dead_Still_Live(Fighter unit, Fighter dead_unit);  // for each who lives
    Task<> Passive_After_Attack_Get_Damage(Fighter unit_attacking);
    Task<> Passive_After_Attack(Fighter unit, bool skip);
    Task<> Passive_Second_Hit(Fighter unit, Fighter target);
    Task<> CounterStrike(Fighter unit, Fighter target);  // started, not waited for
    // False when he has nothing left to strike back with.
    bool CounterStrike2(Fighter unit, Fighter target);
    bool CounterStrike3(Fighter unit, Fighter target);
    bool CounterStrike4(Fighter unit, Fighter target);

    // What all skills use.
    bool CheckCanAttack(const Unit_Battle& unit_attacking, const Unit_Battle& target_unit) const;
    void BuffsGridSetup(EffectIcon icon, bool add, Unit_Battle& target);  // one more or one less on an icon
    // Shows an effect by its number: at fighters, or over a whole side. With `delay` it waits for the moment at which
    // the effect counts.
    enum MassSide { at_targets, over_left_side, over_right_side };
    Task<> AnimEffect(int numberEffect, Fighter target1 = {}, Fighter target2 = {}, bool delay = true, Vec3 rotate = {},
                      MassSide mass_spell_side = at_targets);
    // An effect's third look, at a fighter. Where it stays, it goes by itself with the effect that it tells of.
    void show_third_effect(int numberEffect, Fighter at);
    void ShakeCamTime();
    void Passive_Clear(Unit_Battle& unit);

    SCENE_NODES(Mass_Spell_Folder_L, Mass_Spell_Folder_R)  // hold effects over a whole side

protected:
    void wake() override;
};

// Whether a unit shakes a negative effect off: asked anew for each effect, just before it is laid.
struct Gate {
    bool block_negative = false, resist_negative = false, resist_control = false;
    bool lets_weakening() const { return !block_negative && !resist_negative; }
    bool lets_control() const { return !block_negative && !resist_control; }  // what takes a turn away
};
Gate CheckBlockNegative(const Unit_Battle& unit);
