/*
 * Brings the controller into a known state in two stages. wake resets the selections, publishes
 * the controller as GC and sets the frame rate; first_step then places the panels and applies the
 * stored display switches.
 */
#include "menu/game_control.h"

#include "battle/unit_battle.h"
#include "campaign/map_levels.h"
#include "engine/platform.h"
#include "heroes/evolution/evolution_info_tree.h"
#include "settings/music.h"
#include "settings/resolution_manager.h"
#include "start/version.h"

void Game_Control::wake() {
    SelectedTabLeader = 1;
    timer_newbiePack = 5000;
    Text_game_version->text = "Brimvaulter " + app_version.text();
    Text_game_version_logo->text = app_version.text();
    SelectedQuestType = 0;
    selected_position_setup_army = "Heroes";
    CurrentScene = main_scene;
    // Static members outlive the scene, so a lock or a level left over from before has to be
    // cleared here.
    Unit_Battle::_lock_click_effect = false;
    Map_Levels::SelectedLevel = 0;
    GC = this;
    AllUnits_Evol = make_evolution_records(*node()->add_child("Evolution records"));
    FPS = platform.settings.get("fps", 60);
    apply_frame_rate();
    PowerArenaUnits = PowerArenaAttackUnits = PowerCampaingUnits = 0;
}

void Game_Control::first_step() {
    if (ResolutionManager::Instance) PositionUIPanelByScale(ResolutionManager::Instance->currentScale);
    // Any voice line may come first.
    if (Music::Mus) Music::Mus->last_dialogue_blacksmith = Music::Mus->last_dialogue_store = -1;
    _ShowError = platform.settings.get("ShowError", false);
    _ShowFPS = platform.settings.get("ShowFPS", false);
    ShowGoldUnitAnim = platform.settings.get("ShowGoldUnitAnim", true);
    // With true a switch only applies the value read above, so the reading must come first; false
    // would turn it and store the result.
    SwitchErrors(true);
    SwitchFPS(true);
    SwitchGoldUnitAnim(true);
}
