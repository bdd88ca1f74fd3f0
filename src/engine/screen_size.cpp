#include "engine/screen_size.h"

#include "engine/scene.h"

namespace {

struct Growth {
    Vec2 before, more;

    // Wide and high is what follows the screen's size that way.
    void spread(const Node& node, bool wide, bool high) const {
        if (node.layout || node.scroll || !(wide || high)) return;
        for (Node* child : node.children()) {
            const bool group = child->size() == Vec2{} && child->position.flat() == Vec2{};
            if (group || child->stretch) {
                spread(*child, wide, high);
            } else {
                place(*child, wide, high);
            }
        }
    }

    void place(Node& node, bool wide, bool high) const {
        constexpr float side_margins = 130, other_margins = 60, edge = 65;
        const bool widens = wide && node.size().x > before.x - side_margins;
        const bool heightens = high && node.size().y > before.y - other_margins;
        Vec3& at = node.position;
        const bool above_or_below = high && !heightens && std::abs(at.y) > before.y / 2 - edge;
        const bool aside = wide && !widens && std::abs(at.x) > (above_or_below ? 0 : before.x / 2 - edge);
        if (above_or_below) at.y += (at.y < 0 ? -more.y : more.y) / 2;
        if (aside) at.x += (at.x < 0 ? -more.x : more.x) / 2;
        node.resize(node.size() + Vec2{widens ? more.x : 0, heightens ? more.y : 0});
        spread(node, widens, heightens);
    }
};

}  // namespace

void fit_to_screen(Node& root, Vec2 earlier_size) {
    if (earlier_size != screen_size) Growth{earlier_size, screen_size - earlier_size}.place(root, true, true);
}

void fit_screen_to(int window_width, int window_height) {
    const Vec2 window{float(std::max(window_width, 1)), float(std::max(window_height, 1))};
    const float scale = std::min(window.x / least_screen_size.x, window.y / least_screen_size.y);
    const Vec2 earlier = std::exchange(screen_size, window * (1 / scale));
    for (auto& scene : scenes())
        for (Node* root : scene->roots) fit_to_screen(*root, earlier);
}
