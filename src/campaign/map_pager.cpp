#include "campaign/map_pager.h"

#include "engine/touch.h"

void MapPager::step() {
    constexpr float locations = 20, haste = 8, hardly_seen = 0.003f;
    leave_room_beside();
    Scroll& map = *node()->scroll;
    if (fingers.count() > 0) {
        push = 0;
        return;
    }
    if (map.speed.x != 0) push = map.speed.x;
    map.stop();
    const float place = map.position.x * locations;
    const float begins = push > 0 ? std::floor(place) + 1 : push < 0 ? std::ceil(place) - 1 : std::round(place);
    const float way = std::clamp(begins, 0.f, locations) - place;
    const bool arrives = std::abs(way) < hardly_seen;
    map.position.x = (place + (arrives ? way : way * std::min(1.f, haste * game_clock.unscaled_delta))) / locations;
    if (arrives) push = 0;
}

// Where the view is wider than a location, the first and the last one come to its middle, too.
void MapPager::leave_room_beside() {
    const Ref<Node> map = node()->child(0), location = map->child(0);
    if (!location) return;
    const float room = (node()->size().x - location->size().x) / 2;
    if (std::exchange(map->layout->left, room) == room) return;
    map->layout->right = room;
    map->lay_out();
}
