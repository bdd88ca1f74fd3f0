/*
 * Writes column numbers along the bottom of the screen and depths along its right side, and counts
 * which corners of a part are on the screen. late_step compares camera, zoom, screen size and gems
 * with those of the last placing and does nothing while they are equal. Otherwise
 * PlaceCoordinateLabels takes labels from two pools, which grow on demand, and parks the rest far
 * outside.
 */
#include "dungeon/dungeon_rulers.h"

#include "collection/collection.h"
#include "dungeon/dungeon_map.h"
#include "engine/map_camera.h"
#include "engine/view.h"

COMPONENTS(CoordLabelLinks, DungeonUI)

static const PictureTable& gem_icons() {
    static const PictureTable icons("Gem_dung_scroll", 125);
    return icons;
}

void DungeonUI::late_step() {
    const auto& gems = Collection::CO->collect_gem_height;
    const float size = mainCam->camera->half_height;
    if (mainCam->position == lastCameraPosition && size == lastOrthoSize && screen_size == last_screen &&
        gems == last_gems)
        return;
    PlaceCoordinateLabels();
    lastCameraPosition = mainCam->position;
    lastOrthoSize = size;
    last_screen = screen_size;
    last_gems = gems;
}

void DungeonUI::PlaceCoordinateLabels() {
    constexpr int deepest = Collection::depth_count;
    const MapCamera& camera = *Ref<MapCamera>(mainCam->get<MapCamera>());
    // Screen places count from the centre, so minus half the size is the lower left corner and
    // plus half the upper right.
    const Vec2 corner = screen_size * 0.5f, low = camera.on_map(corner * -1), high = camera.on_map(corner);
    const int step = mainCam->camera->half_height > zoomThreshold ? 5 : 1;
    // Calls for each number between the two that is shown.
    const auto count = [&](float from, float to, int least, int most, auto call) {
        // Rounding outward keeps cells that are cut by the edge: 2.3 to 7.8 gives 2 to 8, of which
        // a step of 5 leaves only 5.
        const int last = std::clamp(int(std::ceil(to)), least, most);
        for (int number = std::clamp(int(std::floor(from)), least, most); number <= last; ++number)
            if (number % step == 0) call(number);
    };

    labelsX.used = labelsY.used = 0;
    count(low.x, high.x, -widest_column, widest_column, [&](int column) {
        const CoordLabelLinks& label = TakeLabel(labelsX, containerX, Look::centre);
        label.node()->position = {camera.on_screen({float(column) + 0.5f, 0}).x, paddingBottom - corner.y};
        label.text->text = std::to_string(column);
        label.gemIcon->hide();
    });
    // Depths run against the map's y, so the ends swap and change sign: y from -12 to -3 means
    // depths 3 to 12. The half in both loops puts a number at the middle of its cell.
    count(-high.y, -low.y, 1, deepest, [&](int depth) {
        const CoordLabelLinks& label = TakeLabel(labelsY, containerY, Look::right);
        label.node()->position = {corner.x - paddingRight, camera.on_screen({0, 0.5f - float(depth)}).y};
        label.text->text = std::to_string(depth);
        label.gemIcon->show(!Collection::CO->collect_gem_height[depth]);
        // Four depths share a picture: 1 to 4 have the first, 5 to 8 the second. Beyond the table
        // the last one serves.
        label.gemIcon->picture = gem_icons()[std::min((depth - 1) / 4, gem_icons().size() - 1)];
    });
    ParkUnusedLabels(labelsX);
    ParkUnusedLabels(labelsY);
}

const CoordLabelLinks& DungeonUI::TakeLabel(Labels& labels, const Ref<Node>& container, Look::Align align) {
    if (labels.used == labels.pool.size()) {
        Node* made = copy(labelPrefab, container);
        made->show();
        labels.pool.push_back(made->get<CoordLabelLinks>());
        // Set only when a label is made, so one pool must always be used with the same alignment.
        labels.pool.back()->text->align = align;
    }
    return *labels.pool[labels.used++];
}

void DungeonUI::ParkUnusedLabels(Labels& labels) {
    for (std::size_t i = labels.used; i < labels.pool.size(); ++i) labels.pool[i]->node()->position = {-9999, -9999};
}

int RectVisibility::CountVisibleCorners(const Node& part) {
    const View view = view_of(part);
    const Vec2 half = part.size() * 0.5f;
    int seen = 0;
    for (const Vec2 corner : {Vec2{-half.x, -half.y}, {half.x, -half.y}, {half.x, half.y}, {-half.x, half.y}}) {
        // Moves the origin from the centre to the lower left corner, so that being seen means 0 up
        // to, but not including, the screen's size.
        const Vec2 place = view.out(corner) + screen_size * 0.5f;
        seen += place.x >= 0 && place.x < screen_size.x && place.y >= 0 && place.y < screen_size.y;
    }
    return seen;
}
