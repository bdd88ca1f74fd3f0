// The dungeon as the server tells it, and the way from the menu into it.
#include "engine/text.h"
#include "load/load_data.h"
#include "meta/music.h"
#include "modes/dungeon_camera_controller.h"
#include "modes/dungeon_control.h"
#include "net/server_urls.h"
#include "state/game_control.h"

// Each reader finds its own part of the answer.
static bool read_dungeon(const std::string& answer) {
    // The whole answer is kept and handed on uncut, since the methods called here look for their
    // own marks in it.
    auto& dungeon = *DungeonControl::DC;
    dungeon.dataLoadDung = answer;
    dungeon.DungeonAfkFormula(answer);
    dungeon.BuildDungeonTilemap(answer);
    // Without this test an answer that has no formation would be read as an empty one, and
    // DungeonFormation would close the start button if no hero stood in the slots.
    if (answer.find('&') != answer.npos) dungeon.DungeonFormation(answer);
    if (answer.find(mark::double_bar) != answer.npos) dungeon.DungeonTimeAfkCheck(answer);
    return true;
}

Task<> LoadData::LoadDungeonState(bool check_reward) {
    return start_up_load(36, ServerUrls::StatGetUrl,
                         session_form("m_loadDungeon").add("CheckReward", check_reward ? "True" : "False"),
                         read_dungeon);
}

static Task<> change_to_dungeon_music() {
    const Ref<Music> music = Music::Mus;
    music->Menu_Music_source->play("SmoothPlayDungeon");
    // Gives "SmoothPlayDungeon" a second to run before the menu's sound is paused and the
    // dungeon's begins.
    co_await seconds(1);
    music->Menu_Music_source->sound->paused = true;
    music->Dungeon_source->sound->play();
}

Task<> LoadData::LoadData_Dungeon() {
    co_await end_of_frame();
    auto& dungeon = *DungeonControl::DC;
    const auto& menu = *Game_Control::GC;
    menu.BlurCamera->camera->on = false;
    for (auto& shown : {dungeon.Canvas_Coordinate_Dungeon, dungeon.DungeonCameraGrid, dungeon.Grid_Dungeon,
                        dungeon.Canvas_Underground_Interface})
        shown->show();
    menu.Panel_SelectAdventure->hide();
    menu.Background_menu->hide();
    dungeon._showTimerAfk = true;
    // The nodes shown above get a frame of their own before the camera controller is switched on.
    co_await end_of_frame();
    if (auto* controller = dungeon.DungeonCameraGrid->get<DungeonCameraController>()) controller->switch_on();
    // The task waits for the change of music, so it ends about a second later when music is on.
    if (Music::_Music) co_await change_to_dungeon_music();
}
