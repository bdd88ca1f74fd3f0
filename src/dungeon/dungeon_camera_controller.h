// Moves the view over the dungeon: a finger drags and flings it, two fingers or the wheel zoom towards where they are.
// It is switched off while a panel covers the dungeon.
#pragma once

#include "engine/engine.h"

class MapCamera;

class DungeonCameraController : public Component {
public:
    float minSize = 1.4f, maxSize = 34;  // half the height of what is seen, in cells
    float zoomSensitivityPC = 0.5f, zoomSmoothSpeed = 12;
    float moveSensitivity = 1, damping = 5;
    float edgePadding = 2;  // cells that the view may go beyond the outermost known ones

    void look_at(Vec2 place);  // from close by
    void ResetCameraState();

protected:
    void wake() override;
    void enabled() override { ResetCameraState(); }
    void disabled() override { ResetCameraState(); }
    void step() override { HandleCameraInput(); }
    void late_step() override;

private:
    void HandleCameraInput();
    void zoom_to(float size, Vec2 anchor);
    bool ZoomCamera();
    bool DragCamera();
    void GlideCamera();
    void ClampCameraToMap();
    void move(Vec2 way);
    MapCamera& view() const;

    float targetSize = 0;
    Vec2 zoomAnchor, dragOrigin, velocity;  // places on the map; cells a second
    Vec2 finger;                            // that drags, on the screen
    bool isZooming = false, isDragging = false, pinches = false;
};
void let_view_move(bool moves);  // not beneath a window
bool view_moves();
Task<> release_dungeon_view();  // once the window is gone

Nodes dungeon_view();  // what is shown of the dungeon while it is open
