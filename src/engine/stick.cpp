/*
 * Turns a thumb on the stick, or else the held keys, into a direction, and moves the knob to match
 * it.
 */
#include "engine/stick.h"

#include "engine/keyboard.h"
#include "engine/touch.h"
#include "engine/view.h"

COMPONENTS(Stick)
MEMBERS(Stick, corner)

static float pushed(const char* arrow, const char* letter) {
    return keyboard.holds(arrow) || keyboard.holds(letter) ? 1 : 0;
}

float Stick::reach() const { return (node()->size().x - Knob->size().x) / 2; }

Vec2 Stick::way() const {
    if (!on() || !node()->active()) return {};
    if (const auto thumbs = fingers.on(*node()); !thumbs.empty()) {
        const Vec2 place = view_of(*node()).in(thumbs[0].place);
        // With a reach of 45, a thumb 30 away gives 0.67; one beyond the reach is divided by its
        // own distance and gives 1.
        return place * (1 / std::max({reach(), 1.f, std::hypot(place.x, place.y)}));
    }
    const Vec2 keys{pushed("Right", "D") - pushed("Left", "A"), pushed("Up", "W") - pushed("Down", "S")};
    return keys.x != 0 && keys.y != 0 ? Vec2{keys.x * corner.x, keys.y * corner.y} : keys;
}

void Stick::show_way() {
    const Vec2 place = way() * reach();
    Knob->position = place;
}
