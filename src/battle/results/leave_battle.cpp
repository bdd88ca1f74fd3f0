// The way out of a battle, from the pause or from its result.
#include "battle/battle_control.h"
#include "battle/elite_waves.h"
#include "battle/load_data_battle.h"
#include "battle/results/return_from_battle.h"
#include "engine/touch.h"
#include "generator/control_heroes.h"
#include "labyrinth/tile_map_grid.h"
#include "menu/control_panel.h"
#include "menu/game_control.h"
#include "player/player_state.h"
#include "settings/music.h"
#include "shop/check_every.h"
#include "shop/interstitial_controller.h"

OPERATIONS(Battle_Control, LeaveBattle, ExitBattle)

// The player stays with his victory until the next press.
bool Battle_Control::shows_advertisement() const {
    const auto& ads = InterstitialController::IC;
    if (!Panel_Victory->shown() || Panel_Lose->shown() || !ads || !ads->ad_on || ads->timer_ad > 0) return false;
    ads->timer_ad = 50000;  // until the next one is loaded
    ads->ShowInterstitial();
    return true;
}

// Who leaves an elite level between its waves gives up those that he has won.
static bool would_lose_waves() {
    return LoadData_Battle::battle_type == elite_battle && waves_left() > 0 && waves_left() < wave_count();
}

void Battle_Control::LeaveBattle() {
    if (!would_lose_waves()) return ExitBattle();
    LoadData_Battle::LB->Panel_ExitEliteAcceptPanel->get<Control_Panel>()->OpenPanel();
}

void Battle_Control::ExitBattle() {
    if (fingers.count() <= 1 && !victory_unreported && !shows_advertisement()) leave_field();
}

void Battle_Control::leave_field() {
    const int battle_type = std::exchange(LoadData_Battle::battle_type, 0);
    _EventSystem->hide();
    BlockLoadingPanel->show();
    let_blows_sound(false);
    clear_field();
    Panel_Pause->hide();
    Panel_Victory->hide();
    EndBattle = Music_Down = true;
    if (Mus) Mus->Menu_Music_source->sound->stop();
    game_clock.scale = 1;
    BlackPanel->play("an_PanelBlack_Show");
    CheckEvery::timerCheck = 30;

    if (battle_type == generated_battle) {
        open_controls(false);  // there is nothing to go back to
        return Control_Heroes::CH->ShowPanelAfterEnd();
    }
    if (battle_type == labyrinth_battle) {  // the run goes on
        TileMapGrid::TMG->come_back();
    } else {
        ReturnFromBattle::RFB->ImageReturnPanel->picture = LoadData_Battle::LB->Background->picture;
        show_menus(battle_type);
    }
    node()->scene()->first_root()->hide();
}
