/*
 * Lets each cell object work out from the lamps and wall codes of DungeonControl's map whether it
 * is seen, and sets its walls and dark edges to match. WallSetting comes first and settles light
 * and walls; on an active node it starts LateCheckDung, which waits for the end of the frame, asks
 * the map again and starts LateSmoothEdges. That one waits once more, because edges depend on
 * which neighbours are shown. Cells also change the walls, edges and light of the cells they link
 * to, so one cell's update reaches beyond itself.
 */
#include "dungeon/check_visible_dung_place.h"

#include "dungeon/dungeon_control.h"
#include "engine/log.h"

MEMBERS(CheckVisibleDungPlace, posX, posY)
OPERATIONS(CheckVisibleDungPlace, WallSetting, HideSetting)
MEMBERS(Scroll_dungeon_optimization, is_activated)
MEMBERS(DungButtonClick, posX, posY)
OPERATIONS(DungButtonClick, OnClick)
OPERATIONS(DungeonControl, PlaceSibling, CheckPositionDepth)

void DungButtonClick::OnClick() { report(std::to_string(posX) + "/" + std::to_string(posY)); }

namespace {

// What a cell has on each of its sides. The lower wall has no picture.
using Place = CheckVisibleDungPlace;
// Pointers to members let the code below treat a side as an index, on this cell and on its
// neighbour alike.
struct PlaceSide {
    Ref<Place> Place::*next;
    Ref<Node> Place::*wall, Place::*picture, Place::*edge;
};
// The order has to match cell_sides, as one index is used for both. A wall's code is the side plus
// 1, so 1 is the upper wall and 4 the left one.
constexpr PlaceSide place_sides[] = {
    {&Place::place_up, &Place::wall_up, &Place::Wall_color_up, &Place::Smooth_top},
    {&Place::place_right, &Place::wall_right, &Place::Wall_color_right, &Place::Smooth_right},
    {&Place::place_bottom, &Place::wall_bottom, nullptr, &Place::Smooth_bottom},
    {&Place::place_left, &Place::wall_left, &Place::Wall_color_left, &Place::Smooth_left}};

int opposite(int side) { return cell_sides[side].opposite; }
Cell cell_of(const Place& place) { return {place.posX, place.posY}; }
bool has_lamp(Cell cell) { return DungeonMap::value(DungeonControl::DC->Array_afkSetup, cell); }
int wall_code(Cell cell) { return DungeonMap::value(DungeonControl::DC->Array_Wall, cell); }

// At the map's edges the links can lead back.
bool lies_beyond(const Place& place, int side, const Place& next) {
    // With across 1 and down 0, a link from column 3 to column 4 gives 1 > 0 and counts; one that
    // leads back to column 3 or 2 doesn't.
    const auto [across, down, _] = cell_sides[side];
    return (next.posX - place.posX) * across > 0 || (next.posY - place.posY) * down > 0;
}

bool is_under_the_surface(const Place& place) { return place.posY == 1 && place.posX != 0; }

}  // namespace

void CheckVisibleDungPlace::wake() {
    // Keeps later writes to Array_PlaceCanSee inside the array. posX itself stays as it was, so
    // LateSmoothEdges can still tell columns beyond the widest.
    posXArray = std::clamp(column_index(posX), 0, int(std::size(DungeonControl::DC->Array_Clear)) - 1);
    posY = std::clamp(posY, 0, dungeon_depths - 1);
    if (posX == 0 && posY == 0) switch_off();
}

Ref<CheckVisibleDungPlace> CheckVisibleDungPlace::neighbour(int side) const {
    const Ref<CheckVisibleDungPlace> next = this->*place_sides[side].next;
    return next && lies_beyond(*this, side, *next) ? next : nullptr;
}

void CheckVisibleDungPlace::ShowCell(bool shown) {
    // Only opacity and touches change. The node stays as active as it was, so a hidden cell can
    // still run its late tasks, and is_shown reads the opacity back.
    Canvas->opacity = shown;
    Canvas->group_takes_touches = shown;
}

void CheckVisibleDungPlace::show_in_light(bool seen) {
    ShowCell(seen);
    DungeonControl::DC->Array_PlaceCanSee[posXArray][posY] = seen;
}

// A neighbour's picture, too, is that of this depth.
void CheckVisibleDungPlace::SetWallSprites(Ref<Node> image, int side, bool lit) const {
    image->picture = Picture(DungeonMap::wall_picture(side, posY, lit));
}

void CheckVisibleDungPlace::WallSetting() {
    const Cell cell = cell_of(*this);
    wall = wall_code(cell);
    if (has_lamp(cell)) {
        // A cell with a lamp doesn't settle its own light here, only that of neighbours behind
        // their walls; LateCheckDung does the rest.
        for (int side = 0; side < 4; ++side) hide_behind_wall(side);
    } else {
        // Has to come before the walls are hidden below, because is_lit_from_beside looks at which
        // walls of this cell are up.
        show_in_light(is_lit_from_beside());
    }
    if (node()->active()) start(LateCheckDung());

    for (const PlaceSide& side : place_sides) (this->*side.wall)->hide();
    // Code 2 raises the right wall and compares the other three sides with their neighbours; code
    // 0 compares all four. Above 4 the loop does nothing.
    for (int side = 0; side < 4 && wall <= 4; ++side) wall == side + 1 ? raise_wall(side) : face_neighbour(side);

    // Only for sides with a picture: for side_down the member pointer is null.
    const auto close = [&](int side, bool lit) {
        (this->*place_sides[side].wall)->show();
        SetWallSprites(this->*place_sides[side].picture, side, lit);
    };
    // The map's outer walls go up whatever the code says, and come last because all four walls
    // were hidden above.
    if (posX == -widest_column) close(side_left, false);
    if (posX == widest_column) close(side_right, false);
    if (is_under_the_surface(*this)) close(side_up, has_lamp(cell));
}

// The neighbour was seen from here alone, and has a wall towards here.
void CheckVisibleDungPlace::hide_behind_wall(int side) {
    DungeonControl& map = *DungeonControl::DC;
    const Cell hidden = beside(cell_of(*this), side);
    const Ref<CheckVisibleDungPlace> place = this->*place_sides[side].next;
    // The link has to lead to the very cell beside this one, and the map must have it as seen;
    // otherwise there is nothing to hide.
    if (!place || cell_of(*place) != hidden || !DungeonMap::value(map.Array_PlaceCanSee, hidden)) return;
    // Only a wall that belongs to the neighbour counts. To the right, for instance, its code has
    // to be 4, its left wall.
    if (wall == side + 1 || wall_code(hidden) != opposite(side) + 1) return;
    // Another cleared cell next to it is reason enough to leave it in sight.
    for (int other = 0; other < 4; ++other)
        if (other != opposite(side) && DungeonMap::value(map.Array_Clear, beside(hidden, other))) return;
    if (side == side_up && (hidden == Cell{-1, 1} || is_kept_in_sight())) return;
    place->show_in_light(false);
}

// The cell above, by a lamp on one of its sides.
bool CheckVisibleDungPlace::is_kept_in_sight() const {
    // place_up is used unchecked: hide_behind_wall asks only for side_up, after it has found that
    // link set. The cell above shares this column, so posX serves for both.
    const auto shines = [&](int side) {
        const Ref<CheckVisibleDungPlace> next = (*place_up).*place_sides[side].next;
        return next && next->Light && next->wall != opposite(side) + 1 &&
               (next->posX - posX) * cell_sides[side].across > 0;
    };
    return shines(side_right) || shines(side_left);
}

bool CheckVisibleDungPlace::is_lit_from_beside() const {
    for (int side = 0; side < 4; ++side) {
        const Cell next = beside(cell_of(*this), side);
        // The own wall is read from its node, since a neighbour's raise_wall may have put it up;
        // the neighbour's wall is read from its code on the map.
        if (has_lamp(next) && !(this->*place_sides[side].wall)->shown() && wall_code(next) != opposite(side) + 1)
            return true;
    }
    return false;
}

// On both sides of the border.
void CheckVisibleDungPlace::raise_wall(int side) {
    const auto raise = [&](CheckVisibleDungPlace& place, int at) {
        (place.*place_sides[at].wall)->show();
        // Each cell's picture is lit by its own lamp, so the two faces of one wall can differ. The
        // lower side has no picture to set.
        if (place_sides[at].picture) SetWallSprites(place.*place_sides[at].picture, at, has_lamp(cell_of(place)));
    };
    raise(*this, side);
    if (const Ref<CheckVisibleDungPlace> next = this->*place_sides[side].next) raise(*next, opposite(side));
}

void CheckVisibleDungPlace::face_neighbour(int side) {
    const Ref<CheckVisibleDungPlace> next = neighbour(side);
    if (!next) return;
    // next->wall is what the neighbour stored in its own WallSetting, not a fresh look at the map.
    // So whichever of the two cells is set last settles the border between them.
    if (next->wall != opposite(side) + 1) return ((*next).*place_sides[opposite(side)].wall)->hide();
    (this->*place_sides[side].wall)->show();
    if (place_sides[side].picture) SetWallSprites(this->*place_sides[side].picture, side, has_lamp(cell_of(*this)));
}

Task<> CheckVisibleDungPlace::LateCheckDung() {
    co_await end_of_frame();
    // The map's answer replaces what WallSetting showed for the time being, on screen and in
    // Array_PlaceCanSee.
    show_in_light(DungeonControl::DC->IsCellVisible(cell_of(*this)));
    if (node()->active()) start(LateSmoothEdges());
}

Task<> CheckVisibleDungPlace::LateSmoothEdges() {
    co_await end_of_frame();
    // Columns beyond the widest stay hidden, and the cell next to them gets its outer wall.
    if (posX < -widest_column) {
        ShowCell(false);
        if (place_right) place_right->wall_left->show();
    }
    if (posX > widest_column) {
        ShowCell(false);
        if (place_left) place_left->wall_right->show();
    } else if (posX == 0 && posY == 1) {
        ShowCell(true);
        if (place_left && place_left->posX == -1) place_left->Smooth_right->hide();
    }
    // A shown cell sets its own four edges; a hidden one sets the edges that its neighbours turn
    // towards it. So a cell that goes dark also darkens neighbours that aren't set again. Links
    // that lead back don't count as darkness.
    for (int side = 0; side < 4; ++side) {
        const Ref<CheckVisibleDungPlace> next = this->*place_sides[side].next;
        if (is_shown()) {
            const bool dark = !next || (!next->is_shown() && lies_beyond(*this, side, *next));
            (this->*place_sides[side].edge)->show(dark || (side == side_up && is_under_the_surface(*this)));
        } else if (next) {
            const bool dark = lies_beyond(*this, side, *next);
            ((*next).*place_sides[opposite(side)].edge)
                ->show(dark || (side == side_down && is_under_the_surface(*next)));
        }
    }
}

void CheckVisibleDungPlace::HideSetting() {
    if (is_shown() && place_right && place_right->is_shown() && !place_right->wall_left->shown()) Smooth_right->hide();
}

void DungeonControl::PlaceSibling() {
    // Sorts the list itself by depth, then column: (depth 1, column -1), (1, 0), (2, -3). The
    // nodes follow in that order, behind Wall_enter if there is one.
    std::ranges::stable_sort(ListDungeon, {}, [](auto& place) { return std::pair(place->posY, place->posX); });
    std::vector<Node*> nodes;
    if (Wall_enter) nodes.push_back(Wall_enter.get());
    for (auto& place : ListDungeon) nodes.push_back(place->node());
    put_first(nodes);
}

void DungeonControl::CheckPositionDepth() {
    for (auto& place : ListDungeon) {
        const Vec3 middle = place->node()->world_position();
        // A depth marker takes only the cell's y and a column marker only its x, so both can stand
        // away from the cells.
        if (const Ref<Node> marker = place->Slider_Height)
            marker->set_world_position({marker->world_position().x, middle.y});
        if (const Ref<Node> marker = place->Slider_Width)
            marker->set_world_position({middle.x, marker->world_position().y});
    }
}
