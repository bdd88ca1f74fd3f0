// What the server is told of a battle's end.
#include "battle/battle_control.h"
#include "battle/load_data_battle.h"
#include "menu/control_panel.h"
#include "net/send_data.h"

void SendData::M_Battle_Win() {
    if (LoadData_Battle::battle_type == LoadData_Battle::generated_battle) start(BattleWinGeneratorRoutine());
}

// Nobody but this device knows of a generated battle.
Task<> SendData::BattleWinGeneratorRoutine() {
    co_await next_frame();
    Control_Panel::is_anim = false;
    LoadData_Battle::LB->win_check = true;
    Battle_Control& battle = *Battle_Control::BC;
    battle.Canvas_Result_Battle->render_camera = battle.MainCamera;
    battle.ActivateWinLogo();
    battle.Sun_Shaft->show();
    battle.Sun_Shaft->play();
    battle.BluePanel_Win->play();
}
