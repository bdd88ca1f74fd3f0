// What a tap on the map of the dungeon does.
#include "dungeon/dungeon_control.h"
#include "engine/map_camera.h"
#include "engine/platform.h"
#include "engine/touch.h"
#include "menu/control_panel.h"
#include "menu/game_control.h"
#include "net/load_data.h"
#include "net/server_urls.h"
#include "settings/music.h"

// On the map. What is longer than a tap moves the view.
class DungeonTaps : public Component {
    // In the units of touch places, and the limit itself is already too far: 8 across and 12 up
    // make about 14.4 and still count as a tap, 9 and 12 make 15 and don't.
    static constexpr float too_far = 15;
    Vec2 start;

    bool pressed(const Touch& touch) override {
        start = touch.place;
        return false;
    }
    bool drag_began(const Touch&) override { return true; }
    bool tapped(const Touch& touch) override {
        DungeonControl::DC->tap_map(touch.place);
        return true;
    }
    void drag_ended(const Touch& touch) override {
        const Vec2 way = touch.place - start;
        // The node may have been hidden during the drag; then a short one does nothing.
        if (node()->active() && std::hypot(way.x, way.y) < too_far) tapped(touch);
    }
};
COMPONENTS(DungeonTaps)

// Each server has a dungeon of its own.
static std::string key_of(const char* value) { return value + std::to_string(ServerUrls::ActiveServer); }
// The server's number is put at the end, so server 3 keeps its column under
// "SelectedWeightDung_3".
static const char *const column_key = "SelectedWeightDung_", *const depth_key = "SelectedHeightDung_";

void DungeonControl::wake() {
    DC = this;
    SelectedWeight = platform.settings.get(key_of(column_key), 0);
    SelectedHeight = platform.settings.get(key_of(depth_key), 1);
}

void DungeonControl::select(Cell cell) {
    Selected_Dungeon_Slot_X = cell.x;
    // Two forms of the same column: the plain one goes into settings and to the server, the other
    // indexes the arrays.
    Selected_Dungeon_Slot_X_Array = column_index(cell.x);
    Selected_Dungeon_Slot_Y = cell.y;
    platform.settings.set(key_of(column_key), cell.x);
    platform.settings.set(key_of(depth_key), cell.y);
}

void DungeonControl::tap_map(Vec2 screen_place) {
    const Game_Control& menu = *Game_Control::GC;
    if (Control_Panel::ignores_presses()) return;
    for (auto& above : {Panel_Info_Afk, Panel_Select_Level_Dungeon, menu.Panel_reward, menu.BlockLoadingPanel})
        if (above->active()) return;

    const Ref<MapCamera> camera = DungeonCameraGrid->get<MapCamera>();
    // Tiles count upwards and cells downwards, so tile (2, -3) is cell (2, 3). Depths start at 1,
    // which is why anything above is turned away below.
    const Cell tile = Grid_Dungeon->ground->cell_at(camera->on_map(screen_place)), cell{tile.x, -tile.y};
    if (cell.y < 1 || !IsCellVisible(cell)) return;
    // The choice is remembered before the next check, so a cell that is already set up becomes the
    // selected one too, though it opens nothing.
    select(cell);
    if (value(Array_afkSetup, cell)) return;
    Music::play_sound(&Music::Sound_Click);
    // A beaten cell offers to open the zone; one not yet beaten shows its enemies.
    value(Array_Clear, cell) ? OpenWindowNewZoneOpen() : SelectEnemyDung();
}

void DungeonControl::SelectEnemyDung() {
    if (Control_Panel::ignores_presses()) return;
    Ref<Control_Panel>(Panel_Select_Level_Dungeon->get<Control_Panel>())->OpenPanel();
    LoadData::LD->start(LoadData::LD->GetDungeonEnemyPreview());
}

void DungeonControl::OpenWindowNewZoneOpen() { Button_Close_Dungeon_Afk_info->OpenPanel(); }
