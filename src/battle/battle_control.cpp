#include "battle/battle_control.h"

#include "battle/unit_battle.h"
#include "engine/touch.h"
#include "settings/music.h"
#include "skills/passive_control.h"

void Battle_Control::clear_field() {
    stop_tasks();
    Select_CurrentTurn_Unit->set_parent(Canvas_Units);
    Select_CurrentTurn_Unit->position = vector5000;
    for (const auto* side : {&All_Player_Slots, &All_Enemy_Slots})
        for (const Fighter& unit : *side)
            if (unit) unit->node()->parent()->destroy();
    state() = {};
    NowUnitTurn = UnitWithCounterStrike = UnitWithCounterStrike2 = UnitWithCounterStrike3 = {};
    _isAttack = block_sound_hit = activateTimerShowInfo = blockAttackInfo = false;
    Passive_Control::already_check_Passive_After_Attack_Get_Damage = false;
    Unit_Battle::forget_battle();
}

void Battle_Control::ResumeGame() {
    if (fingers.count() > 1) return;
    for (auto& enemy : All_Enemy)
        if (enemy && enemy->Target_Light->shown()) enemy->Target_Light->animator->unscaled = true;
    game_clock.scale = speedGame;
    if (Mus) {
        if (Music::_Music && !EndBattle) Mus->Menu_Music_source->sound->play();
        Mus->pause = false;
    }
    Text_Round_Campaign->show();
}

// Leads back to where the player came from.
void Battle_Control::ExitBattle() {}

void Battle_Control::AnotherDeviceEnter() {
    freeze_units();
    Canvas_AnotherDeviceEnter->show();
}

void Battle_Control::BlockGame() {
    freeze_units();
    Canvas_BlockGame->show();
}

void Battle_Control::freeze_units() {
    for (auto& unit : Units_anim)
        if (unit) unit->animator->speed = 0;
}

OPERATIONS(Battle_Control, ResumeGame, ExitBattle)
