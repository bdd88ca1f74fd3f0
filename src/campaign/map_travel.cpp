// Moving along the campaign maps. Each is 20 locations wide, whose pictures are hidden while they are out of view.
#include "campaign/campaign_map.h"
#include "campaign/scroll_visible_optimization.h"
#include "engine/numbers.h"
#include "menu/control_panel.h"
#include "menu/game_control.h"

OPERATIONS(Game_Control, CheckPos_Map, CheckPos_MapElite, Fast_Travel_Elite)
// Two operations have that name; scene files call the icons' one Fast_Travel_icon.
ENGINE_AT_START(
    types::add_operation<Game_Control>(type_of<Game_Control>(), "Fast_Travel",
                                       static_cast<void (Game_Control::*)(bool)>(&Game_Control::Fast_Travel));
    types::add_operation<Game_Control>(type_of<Game_Control>(), "Fast_Travel_icon",
                                       static_cast<void (Game_Control::*)(Ref<Node>)>(&Game_Control::Fast_Travel));)

namespace {

constexpr int locations = 20;
constexpr float location_width = 0.05f;

// Just behind the border, so that no rounding leads back.
float start_of(int location) { return location == 1 ? 0 : (location - 1) * location_width + 0.0001f; }

void mark_icon(Ref<Node> quick_icon) {
    const Ref<Node> marker = Game_Control::GC->Selected_Fast_Map;
    marker->set_parent(quick_icon);
    marker->position = {};
    marker->scale = {1, 1, 1};
}

// The view lies over the piece of its location and the beginning of the next one.
void show_pieces_in_view(const MapPieces& pieces, int location) {
    for (int place = 1; auto& piece : pieces) {
        if (piece && piece->check) piece->target->show(place == location || place == location + 1);
        ++place;
    }
}

Task<> jump(CampaignMap map, bool forward) {
    // The piece behind the one that the jump leads to comes into view while the map moves.
    Ref<Scroll_visible_optimization> piece;
    if (map.location <= 18) piece = at(map.pieces, forward ? map.location + 1 : map.location - 3);
    if (piece) {
        piece->check = false;
        piece->target->show();
    }
    co_await seconds(0.05);
    // Most of the view lies behind the last location: back leads to that one.
    const bool beyond = map.scroll->scroll->position.x > 1 - location_width / 2;
    map.go_to(map.location + (forward ? 1 : beyond ? 0 : -1));
    if (piece) piece->check = true;
}

}  // namespace

void CampaignMap::find_location() const {
    constexpr float rounding = 0.0001f;  // where a location begins, the one before has ended
    location = std::clamp(to_int(down(scroll->scroll->position.x / location_width + 1 + rounding)), 1, locations);
    if (titled_location == location) return;
    titled_location = location;
    show_pieces_in_view(pieces, location);
    write_names();
    if (auto icon = at(quick_icons, location - 1)) mark_icon(icon);
}

void CampaignMap::go_to(int wanted) const {
    scroll->scroll->stop();
    scroll->scroll->position.x = start_of(wanted);
    find_location();
}

void Game_Control::CheckPos_Map() { normal_map().find_location(); }
void Game_Control::CheckPos_MapElite() { elite_map().find_location(); }

void Game_Control::Fast_Travel(bool forward) {
    if (!Control_Panel::ignores_presses()) start(RefreshMapImage(forward));
}
void Game_Control::Fast_Travel_Elite(bool forward) {
    if (!Control_Panel::ignores_presses()) start(RefreshMapImageElite(forward));
}
Task<> Game_Control::RefreshMapImage(bool forward) { return jump(normal_map(), forward); }
Task<> Game_Control::RefreshMapImageElite(bool forward) { return jump(elite_map(), forward); }

// The icons stand in the order of the locations.
void Game_Control::Fast_Travel(Ref<Node> icon_fast_map) {
    mark_icon(icon_fast_map);
    normal_map().go_to(icon_fast_map->sibling_index() + 1);
}
