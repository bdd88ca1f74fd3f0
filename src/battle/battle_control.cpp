/*
 * Clears the battlefield: tasks stop first, so that none goes on among destroyed fighters, then
 * the slots go, and last the battle's state and the static marks return to their defaults.
 */
#include "battle/battle_control.h"

#include "skills/passive_control.h"

void Battle_Control::clear_field() {
    stop_tasks();
    // These two are used again, so they move to Canvas_Units before the slots are destroyed; a
    // sign still hanging on one would go with it.
    for (const auto& sign : {CircleProgressInfo, Select_CurrentTurn_Unit}) {
        sign->set_parent(Canvas_Units);
        sign->position = vector5000;
    }
    for (const auto* side : {&All_Player_Slots, &All_Enemy_Slots})
        for (const Fighter& unit : *side)
            if (unit) unit->node()->parent()->destroy();
    if (const auto skills = Passive_Control::PC)
        for (const auto& effects : {skills->Mass_Spell_Folder_L, skills->Mass_Spell_Folder_R})
            for (Node* effect : effects->children()) effect->hide();
    state() = {};
    for (const auto& panel : {Panel_Unit_Info, Panel_Leader_Info}) panel->hide();
    unit_in_frame = {};
    Close_Leader_Info();
    NowUnitTurn = UnitWithCounterStrike = UnitWithCounterStrike2 = UnitWithCounterStrike3 = {};
    _isAttack = block_sound_hit = activateTimerShowInfo = blockAttackInfo = false;
    Unit_Battle::forget_battle();
}
