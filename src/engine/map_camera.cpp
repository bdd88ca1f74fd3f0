/*
 * Moves and scales a map so that the place under its camera falls on the middle of the screen.
 * Cameras enter a shared list when enabled; move_maps drops those that are gone, off or inactive
 * and lets the others set their maps.
 */
#include "engine/map_camera.h"

#include "engine/inner.h"
#include "engine/view.h"

COMPONENTS(MapCamera)

static auto& cameras = *new std::vector<Ref<MapCamera>>;

// The lower limit keeps a half height of 0 from dividing by zero.
float MapCamera::scale() const { return least_screen_size.y / 2 / std::max(node()->camera->half_height, 1e-3f); }

Vec2 MapCamera::on_map(Vec2 place) const { return node()->position.flat() + place * (1 / scale()); }
Vec2 MapCamera::on_screen(Vec2 place) const { return (place - node()->position.flat()) * scale(); }

void MapCamera::enabled() {
    if (std::ranges::find(cameras, this) == cameras.end()) cameras.push_back(this);
}

void MapCamera::show_map() {
    if (Target) node()->position = {Target->position.x, Target->position.y, node()->position.z};
    // Puts the map's origin in place: with the camera at 10 and a scale of 2, it goes to -20.
    Map->position = on_screen({});
    Map->scale = {scale(), scale()};
}

void MapCameras::move_maps() {
    std::erase_if(cameras, [](auto& camera) { return !camera || !camera->on() || !camera->node()->active(); });
    for (auto& camera : cameras) camera->show_map();
}
