// The numbers of columns and depths at the edges of the dungeon's screen.
#pragma once

#include "engine/engine.h"

// One number, and beside a depth the gem that still lies there.
class CoordLabelLinks : public Component {
public:
    SCENE_NODES(text, gemIcon)
};

class DungeonUI : public Component {
public:
    SCENE_NODES(mainCam, labelPrefab)
    SCENE_NODES(containerX, containerY)                              // of the columns' labels, and of the depths'
    float zoomThreshold = 8, paddingBottom = 20, paddingRight = 70;  // beyond it only each fifth number is shown

    void PlaceCoordinateLabels();

protected:
    void late_step() override;

private:
    struct Labels {
        std::vector<Ref<CoordLabelLinks>> pool;
        std::size_t used = 0;
    };
    const CoordLabelLinks& TakeLabel(Labels& labels, const Ref<Node>& container, Look::Align align);
    static void ParkUnusedLabels(Labels& labels);

    Labels labelsX, labelsY;
    Vec3 lastCameraPosition{999, 999, 999};
    float lastOrthoSize = 0;
    Vec2 last_screen;
    std::array<bool, 501> last_gems{};
};

// Whether a part of the interface can be seen: at least one of its corners, or all four.
struct RectVisibility {
    static bool IsVisibleFrom(const Node& part) { return CountVisibleCorners(part) > 0; }
    static bool IsFullyVisibleFrom(const Node& part) { return CountVisibleCorners(part) == 4; }
    static int CountVisibleCorners(const Node& part);
};
