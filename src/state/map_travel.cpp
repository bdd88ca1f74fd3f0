// Moving along the campaign maps. Each is 20 locations wide, whose pictures are hidden while they are out of view.
#include "battle/campaing_level.h"
#include "engine/touch.h"
#include "engine/words.h"
#include "state/game_control.h"
#include "ui/control_panel.h"
#include "ui/scroll_visible_optimization.h"

MEMBERS(Campaing_Level, AllScroll_Map, AllScroll_Map_Elite)
OPERATIONS(Game_Control, CheckPos_Map, CheckPos_MapElite, Fast_Travel_Elite)
// Two operations have that name; scene files call the icons' one Fast_Travel_icon.
ENGINE_AT_START(
    types::add_operation<Game_Control>(type_of<Game_Control>(), "Fast_Travel",
                                       static_cast<void (Game_Control::*)(bool)>(&Game_Control::Fast_Travel));
    types::add_operation<Game_Control>(type_of<Game_Control>(), "Fast_Travel_icon",
                                       static_cast<void (Game_Control::*)(Ref<Node>)>(&Game_Control::Fast_Travel));)

namespace {

constexpr float location_width = 0.05f;
constexpr int locations = 20;

void find_location(Ref<Node> map, int& location, int& titled, Ref<Node> title) {
    location = std::clamp(to_int(down(map->scroll->position.x / location_width + 1)), 1, locations);
    if (titled == location) return;
    titled = location;
    title->text = localized("Map_name_" + std::to_string(location));
}

using Pieces = std::array<Ref<Scroll_visible_optimization>, locations>;

Task<> jump(Ref<Node> map, const int& location, const Pieces& pieces, bool forward) {
    // The piece behind the one that the jump leads to comes into view while the map moves.
    Ref<Scroll_visible_optimization> piece;
    if (location <= 18) piece = at(pieces, forward ? location + 1 : location - 3);
    if (piece) {
        piece->check = false;
        piece->target->show();
    }
    co_await seconds(0.05);
    const int borders = forward ? location : location - 2;
    // Just behind the border, so that no rounding leads back.
    map->scroll->position.x = borders == 0 ? 0 : borders * location_width + 0.0001f;
    if (piece) piece->check = true;
}

bool ignores_presses() { return Control_Panel::is_anim || fingers.count() > 1; }

}  // namespace

void Game_Control::CheckPos_Map() { find_location(Scroll_map, Map_Pos, Map_Name_index, Text_Name_Location); }

void Game_Control::CheckPos_MapElite() {
    find_location(Scroll_map_Elite, Map_Pos_Elite, Map_Name_index_Elite, Text_Name_Location_Elite);
}

void Game_Control::Fast_Travel(bool forward) {
    if (!ignores_presses()) start(RefreshMapImage(forward));
}

void Game_Control::Fast_Travel_Elite(bool forward) {
    if (!ignores_presses()) start(RefreshMapImageElite(forward));
}

Task<> Game_Control::RefreshMapImage(bool forward) {
    return jump(Scroll_map, Map_Pos, Campaing_Level::CL->AllScroll_Map, forward);
}

Task<> Game_Control::RefreshMapImageElite(bool forward) {
    return jump(Scroll_map_Elite, Map_Pos_Elite, Campaing_Level::CL->AllScroll_Map_Elite, forward);
}

void Game_Control::Fast_Travel(Ref<Node> icon_fast_map) {
    Selected_Fast_Map->set_parent(icon_fast_map);
    Selected_Fast_Map->position = {};
    Selected_Fast_Map->scale = {1, 1, 1};
}
