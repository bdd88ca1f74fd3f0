#include "story/pointing_hand.h"

#include "engine/keyboard.h"
#include "engine/touch.h"
#include "engine/view.h"
#include "story/lessons.h"

COMPONENTS(Pointer, PointingHand)

static bool reaches(const Node& place, const Node& control) {
    const Node* touched = node_at(view_of(place).middle);
    return touched && touched->lies_in(control);
}

Ref<Node> Pointer::marked() const { return node()->size() == Vec2{} ? node()->parent() : node(); }

bool Pointer::answers() const { return marked()->interactable && reaches(*node(), *node()->parent()); }

void PointingHand::late_step() {
    const auto mark = std::ranges::find_if(Pointer::shown, [](auto& pointer) { return pointer && pointer->answers(); });
    const bool led = mark != Pointer::shown.end();
    if (led) astray = 0;
    const Ref<Node> marked = led ? (*mark)->marked() : find_way_back();
    node()->canvas_on = marked && !fingers.ignores_presses();
    if (node()->canvas_on) point_at(*marked);
}

// After a while, as something may be on its way, or when he taps in vain. Lessons are over when the player is free to
// go where he likes.
Ref<Node> PointingHand::find_way_back() {
    constexpr double patience = 4;
    if (Pointer::shown.empty() || !in_lessons()) return {};
    astray = fingers.missed() ? patience : astray + game_clock.unscaled_delta;
    if (astray < patience) return {};
    if (Node* gift = keyboard.top_button("Gift")) return gift;
    const Ref<Node> way_back = keyboard.top_button("Escape");
    const bool backdrop = way_back && way_back->size().x > screen_size.x / 2;
    return backdrop ? nullptr : way_back;
}

void PointingHand::point_at(const Node& marked) {
    constexpr float margin = 8, room_for_hand = 64, wide = 140;
    const View view = view_of(marked);
    const Vec2 size{marked.size().x * std::hypot(view.across.x, view.across.y),
                    marked.size().y * std::hypot(view.up.x, view.up.y)};
    node()->position = view_of(*node()->parent()).in(view.middle);
    frame->picture = marked.picture == Picture("Disc") ? Picture("Round_glow") : Picture("Glow");
    frame->resize({size.x + margin, size.y + margin});
    // It overlaps a card up to the name, as there may be figures below.
    constexpr float height_of_card = 100, onto_card = 24;
    const float edge = size.y / 2, tip = size.y > height_of_card ? edge - onto_card : edge;
    // At the lower edge of the screen it comes from above.
    const bool from_below = view.middle.y - edge - room_for_hand > -screen_size.y / 2;
    hand->position.y = from_below ? -tip : tip;
    // Texts stand in the middle, also the neighbours'; a tab below the way back is one.
    const bool in_corner = view.middle.x - size.x < -screen_size.x / 2;
    hand->position.x = size.x > wide ? size.x * 0.4f : in_corner ? size.x * -0.4f : 0;
    hand->rotation.z = from_below ? 0 : 180;
}
