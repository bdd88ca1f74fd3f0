/*
 * Each late step fits the bar to its list, lets fingers move the list's place, and then puts the
 * thumb where that place says.
 */
#include "engine/scroll_bar.h"

#include "engine/touch.h"
#include "engine/view.h"

COMPONENTS(ScrollBar)

void ScrollBar::late_step() {
    constexpr float least = 40;  // that a finger finds
    const float width = node()->size().x, height = List->size().y, all = List->child(0)->size().y;
    node()->opacity = all > height ? 1 : 0;
    if (all <= height) return;
    node()->resize({width, height});
    node()->position = {List->position.x + List->size().x / 2, List->position.y};
    Thumb->resize({width, std::max(height * height / all, least)});
    const float way = height - Thumb->size().y;
    float& place = List->scroll->position.y;
    const View view = view_of(*node());
    for (const Touch& touch : fingers.on(*node())) {
        const Vec2 moved = view.in(touch.place) - view.in(touch.place - touch.moved);
        // With 600 of 2400 seen, the thumb is 150 high and has 450 to go; a finger moving 45
        // shifts the place by 0.1.
        place = std::clamp(place + moved.y / way, 0.f, 1.f);
    }
    Thumb->position = {0, (place - 0.5f) * way};
}
