/*
 * Draws the map at each step towards the beginning of a location, unless a finger is down.
 */
#include "campaign/map_pager.h"

#include "engine/touch.h"

void MapPager::step() {
    constexpr float locations = 20, haste = 8, hardly_seen = 0.003f;
    fit_locations();
    Scroll& map = *node()->scroll;
    if (fingers.count() > 0) {
        push = 0;
        return;
    }
    // Kept before stop() ends the movement, since only its direction is needed.
    if (map.speed.x != 0) push = map.speed.x;
    map.stop();
    const float place = map.position.x * locations;
    // From 3.4 a push forward leads to 4, and a push back or none to 3.
    const float begins = push > 0 ? std::floor(place) + 1 : push < 0 ? std::ceil(place) - 1 : std::round(place);
    const float way = std::clamp(begins, 0.f, locations) - place;
    const bool arrives = std::abs(way) < hardly_seen;
    map.position.x = (place + (arrives ? way : way * std::min(1.f, haste * game_clock.unscaled_delta))) / locations;
    if (arrives) push = 0;
}

void MapPager::fit_locations() {
    const Ref<Node> map = node()->child(0);
    // exchange hands back the old cell size, so the map is laid out again only after a change.
    if (map && std::exchange(map->layout->cell, node()->size()) != node()->size()) map->lay_out();
}
