/*
 * Turns touches and the wheel into movements of the dungeon's camera. Each step only notes what is
 * wanted: a target size with its anchor, or the finger that drags. late_step then carries it out,
 * first the zoom, then the drag, then the glide, and last pulls the view back to the known map.
 * Switching the controller on or off clears all of this, so no old gesture goes on afterwards.
 */
#include "dungeon/dungeon_camera_controller.h"

#include "dungeon/dungeon_control.h"
#include "engine/map_camera.h"
#include "engine/touch.h"

MEMBERS(DungeonCameraController, minSize)

void let_view_move(bool moves) {
    auto* controller = DungeonControl::DC->DungeonCameraGrid->get<DungeonCameraController>();
    if (controller) controller->switch_on(moves);
}

bool view_moves() {
    const auto* controller = DungeonControl::DC->DungeonCameraGrid->get<DungeonCameraController>();
    return controller && controller->on();
}

static float square(Vec2 way) { return way.x * way.x + way.y * way.y; }
// Compared with squared speeds, so the glide ends at about 0.03 cells a second.
constexpr float standstill = 0.001f;

MapCamera& DungeonCameraController::view() const { return *Ref<MapCamera>(node()->get<MapCamera>()); }

void DungeonCameraController::wake() {
    float& size = node()->camera->half_height;
    size = std::clamp(size, minSize, maxSize);
}

void DungeonCameraController::ResetCameraState() {
    isZooming = isDragging = pinches = false;
    velocity = {};
    // The next zoom then starts from the size on screen, not from an earlier goal.
    targetSize = node()->camera->half_height;
}

void DungeonCameraController::look_at(Vec2 place) {
    node()->position = {place.x, place.y, node()->position.z};
    // Has to be set before the reset, which copies it into targetSize.
    node()->camera->half_height = minSize;
    ResetCameraState();
}

void DungeonCameraController::HandleCameraInput() {
    const std::vector<Touch> touches = fingers.on(*view().Map);
    const float wheel = fingers.wheel(*view().Map).y;
    pinches = touches.size() == 2;
    if (std::abs(wheel) > 0.001f) {
        // The wheel goes before a pinch. A turn of 1 at sensitivity 0.5 multiplies the size by
        // 0.925, so 10 becomes 9.25 and the view comes closer.
        zoom_to(targetSize * (1 - 0.15f * wheel * zoomSensitivityPC), fingers.place());
    } else if (pinches) {
        const Touch &one = touches[0], &other = touches[1];
        // Taking off each finger's last movement gives the earlier distance. Fingers 100 apart
        // that are now 200 apart halve the size.
        const float before = std::sqrt(square(one.place - one.moved - other.place + other.moved)),
                    now = std::sqrt(square(one.place - other.place));
        if (before > 0.1f && now > 0.1f) zoom_to(before / now * targetSize, (one.place + other.place) * 0.5f);
    }
    // Whichever finger is left alone on the map goes on dragging it.
    const bool one_finger = touches.size() == 1;
    if (one_finger) finger = touches[0].place;
    if (one_finger && !isDragging) {
        // A drag begins anew when a pinch ends with one finger left, so the view doesn't jump to
        // that finger.
        dragOrigin = view().on_map(finger);
        velocity = {};
    }
    isDragging = one_finger;
}

void DungeonCameraController::zoom_to(float size, Vec2 anchor) {
    // Builds on the target and not on the present size, so quick turns of the wheel add up.
    targetSize = std::clamp(size, minSize, maxSize);
    zoomAnchor = view().on_map(anchor);
    isZooming = true;
}

void DungeonCameraController::late_step() {
    // Both have to run, so their results are stored before they are tested.
    const bool zoomed = ZoomCamera(), dragged = DragCamera();
    if (!zoomed && !dragged && square(velocity) <= standstill) return;
    GlideCamera();
    ClampCameraToMap();
}

void DungeonCameraController::move(Vec2 way) { node()->position = node()->position + way; }

// What lies under the anchor stays there.
bool DungeonCameraController::ZoomCamera() {
    if (!isZooming) return false;
    float& size = node()->camera->half_height;
    const float before = size;
    if (std::abs(before - targetSize) < 0.001f) return isZooming = false;
    // A pinch is followed at once. The wheel covers a share of what is left: 0.02 seconds times 12
    // is 0.24.
    const float share = pinches ? 1 : std::clamp(game_clock.delta * zoomSmoothSpeed, 0.f, 1.f);
    size += (targetSize - size) * share;
    // From size 10 to 5 the camera goes 1 - 0.5, half the way to the anchor.
    move((zoomAnchor - node()->position.flat()) * (1 - size / before));
    return true;
}

bool DungeonCameraController::DragCamera() {
    if (!isDragging) return false;
    const Vec2 way = (dragOrigin - view().on_map(finger)) * moveSensitivity;
    move(way);
    const float time = game_clock.delta;
    // The speed for the glide is smoothed: a frame of 0.02 seconds takes over a fifth of the new
    // speed. Without time there is nothing to divide by.
    if (time > 0) velocity = velocity + (way * (1 / time) - velocity) * std::clamp(time * 10, 0.f, 1.f);
    // The view has just moved, so another place lies under the finger now.
    dragOrigin = view().on_map(finger);
    return way != Vec2();
}

void DungeonCameraController::GlideCamera() {
    if (isDragging || square(velocity) < standstill) return;
    move(velocity * game_clock.delta);
    // The clamp stops the view in a very long frame instead of turning it back.
    velocity = velocity * (1 - std::clamp(damping * game_clock.delta, 0.f, 1.f));
}

void DungeonCameraController::ClampCameraToMap() {
    const Ref<DungeonControl> map = DungeonControl::DC;
    if (!map) return;
    // The lower bound wins.
    const auto keep = [](float& place, float low, float high) {
        place = place < low ? low : std::min(place, std::max(low, high));
    };
    Vec3& place = node()->position;
    keep(place.x, float(map->max_width_left) - edgePadding, float(map->max_width_right) + edgePadding);
    // With the deepest row at 10 and a padding of 2, y stays between -12 and 0.
    keep(place.y, -edgePadding - float(map->deepest_row()), 0);
}
