// The dungeon as the server tells it, and the way from the menu into it.
#include "dungeon/dungeon_camera_controller.h"
#include "dungeon/dungeon_control.h"
#include "engine/text.h"
#include "menu/control_panel.h"
#include "menu/game_control.h"
#include "net/load_data.h"
#include "net/server_urls.h"
#include "settings/music.h"
#include "story/story.h"

// Each reader finds its own part of the answer.
static bool read_dungeon(const std::string& answer) {
    auto& dungeon = *DungeonControl::DC;
    dungeon.dataLoadDung = answer;
    dungeon.DungeonAfkFormula(answer);
    dungeon.BuildDungeonTilemap(answer);
    // The two optional parts are looked for by their marks anywhere in the answer. An answer with
    // neither still sets the formula and the tilemap, and the reader still reports success.
    if (answer.find('&') != answer.npos) dungeon.DungeonFormation(answer);
    if (answer.find(mark::double_bar) != answer.npos) dungeon.DungeonTimeAfkCheck(answer);
    return true;
}

Task<> LoadData::LoadDungeonState(bool check_reward) {
    return start_up_load(36, ServerUrls::StatGetUrl,
                         session_form("m_loadDungeon").add("CheckReward", check_reward ? "True" : "False"),
                         read_dungeon);
}

// Entering shows these nodes and leaving hides them, both through this one list, so a node added
// here is handled both ways.
Nodes dungeon_view() {
    const auto& dungeon = *DungeonControl::DC;
    return {dungeon.Canvas_Coordinate_Dungeon, dungeon.DungeonCameraGrid, dungeon.Grid_Dungeon,
            dungeon.Canvas_Underground_Interface};
}

// At once, or the first frame would show the dungeon's buttons over the adventures.
Task<> LoadData::LoadData_Dungeon() {
    auto& dungeon = *DungeonControl::DC;
    const auto& menu = *Game_Control::GC;
    for (auto& node : dungeon_view()) node->show();
    menu.Background_menu->hide();
    dungeon._showTimerAfk = true;
    Story::end_dungeon_visit();
    // The nodes and the timer's flag are set before this first wait. The view may move only once
    // that frame has ended, and the music changes last.
    co_await end_of_frame();
    let_view_move(true);
    co_await Music::change(&Music::Menu_Music_source, &Music::Dungeon_source);
}

static bool enter_dungeon(Control_Panel&) {
    DungeonControl::DC->StartCalculationReward();
    LoadData::LD->start(LoadData::LD->LoadData_Dungeon());
    return true;
}

static void leave_dungeon() {
    auto& dungeon = *DungeonControl::DC;
    const auto& menu = *Game_Control::GC;
    // Movement stops before the nodes are hidden, the reverse of the order on entering.
    let_view_move(false);
    for (auto& node : dungeon_view()) node->hide();
    menu.Background_battle->hide();
    menu.Background_menu->show();
    dungeon._showTimerAfk = false;
    // This function can't wait, so the change of music is started as a task, with the two sources
    // the other way round than on entering.
    LoadData::LD->start(Music::change(&Music::Dungeon_source, &Music::Menu_Music_source));
}

ENGINE_AT_START({
    panel_preparations()["Panel_Undeground"] = enter_dungeon;
    panel_endings()["Panel_Undeground"] = leave_dungeon;
})
