/*
 * Walks the trees of the scenes and paints a node before its children, so what comes later lies on
 * top. The view and the Around are changed in copies on the way down, so opacity, visible
 * rectangle and a pressed button's shrinking reach a node's descendants but not its siblings. A
 * node with a ground takes over its own children and sorts them by their place. The brush's clip
 * is shared by the whole walk, so whoever narrows it sets it back.
 */
#include "engine/painter.h"

#include "engine/clock.h"
#include "engine/field_text.h"
#include "engine/keyboard.h"
#include "engine/scene.h"
#include "engine/touch.h"
#include "engine/words.h"

#include <numbers>

// A list's text says why nothing is in it.
static bool shows_text(const Node& node) {
    const auto shown = [](const Node* child) { return child->shown(); };
    return !node.text.empty() && !(node.scroll && std::ranges::any_of(node.child(0)->children(), shown));
}

// The upright box around a node that may be turned: both half sides add their share to each
// direction. Half of {10, 5} after a quarter turn, across {0, 1} and up {-1, 0}, gives x = 5 and y
// = 10, so a box 10 wide and 20 high.
static SDL_FRect bounds(const View& view, Vec2 half) {
    float x = std::abs(view.across.x) * half.x + std::abs(view.up.x) * half.y;
    float y = std::abs(view.across.y) * half.x + std::abs(view.up.y) * half.y;
    return {view.middle.x - x, view.middle.y - y, 2 * x, 2 * y};
}

static bool can_be_seen(const Node& node, const View& view, const SDL_FRect& seen) {
    constexpr float shadow = 12;
    SDL_FRect place = bounds(view, node.size() * 0.5f + Vec2{shadow, shadow});
    return SDL_HasIntersectionF(&place, &seen);
}

View Painter::fit(int width, int height) {
    float scale = std::min(width / least_screen_size.x, height / least_screen_size.y);
    // Up is negative because a window counts downwards: at scale 2 in a window 400 high, a point
    // 50 above the middle lands on 200 - 100 = 100.
    return {{scale, 0}, {0, -scale}, {width / 2.f, height / 2.f}};
}

void Painter::draw(int width, int height) {
    View view = fit(width, height);
    Around around{.seen = {0, 0, float(width), float(height)}};
    pressed_ = fingers.pressed_button();
    scale_ = view.across.x;
    brush_.begin_frame(scale_);
    grounds_.next_frame();
    brush_.clip(around.seen);
    for (auto& scene : scenes())
        for (Node* root : scene->roots) draw(*root, view, around);
}

void Painter::draw(const Node& node, const View& above, Around around) {
    around.opacity *= node.opacity;
    if (!node.active() || !node.canvas_on || around.opacity <= 0) return;
    // Sparks use the parent's view and come before the test for a flat one, so they fly even when
    // the node's own view is flat, and they lie beneath its picture.
    if (node.particles && node.particles->playing) draw_sparks(node, above, around.opacity);
    View view = above.inside(node);
    if (view.flat()) return;
    if (&node == pressed_) {
        constexpr float pushed_in = 0.96f;
        view.across = view.across * pushed_in;
        view.up = view.up * pushed_in;
    }
    if (node.ground) return draw_ground(node, view, around);
    // A text may be larger than a node without a size.
    bool anywhere = node.size() == Vec2{} && !node.text.empty();
    // What can't be seen is skipped for the node alone; its children are still visited, since they
    // may lie outside of it.
    if (node.image_on && (anywhere || can_be_seen(node, view, around.seen))) {
        if (around.on_ground) brush_.look_from(std::hypot(view.across.x, view.across.y) / scale_);
        draw_itself(node, view, around.opacity);
    }
    if (!node.children().empty()) draw_children(node, view, around);
}

void Painter::draw_children(const Node& node, const View& view, Around around) {
    SDL_FRect outer = around.seen;
    if (node.scroll) {
        SDL_FRect place = bounds(view, node.size() * 0.5f);
        // The overlap with the outer rectangle becomes the new one, so a list within a list is cut
        // by both. Leaving here is possible without setting the clip back, as it hasn't been
        // changed yet.
        if (!SDL_IntersectFRect(&place, &outer, &around.seen)) return;
        brush_.clip(around.seen);
    }
    // The cells of a layout hold all that is theirs, so a long list costs only what is seen of it.
    for (Node* child : node.children())
        if (!node.layout || can_be_seen(*child, view.inside(*child), around.seen)) draw(*child, view, around);
    if (node.scroll) brush_.clip(outer);
}

// Who stands further down the screen stands further in front.
void Painter::draw_ground(const Node& node, View view, Around around) {
    around.on_ground = true;
    view.middle = {std::round(view.middle.x), std::round(view.middle.y)};  // what is on it moves with it
    grounds_.begin(node, view, around.seen, around.opacity);
    grounds_.draw_floor();
    std::vector<const Node*> standing;
    for (const Node* child : node.children())
        if (!child->tiles && child->active() && !grounds_.hides(child->position.flat())) standing.push_back(child);
    // A larger y is further up and drawn first. Stable, so that those at the same height keep the
    // order of the tree and don't swap from frame to frame.
    std::ranges::stable_sort(standing, std::greater(), [](const Node* child) { return child->position.y; });
    for (const Node* child : standing) {
        // The cover is confined to the pixels that this child has just added, so it has to follow
        // the child's drawing and precede the next one's. The brush's clip then returns to the
        // visible rectangle.
        const std::size_t before = canvas_.count();
        draw(*child, view, around);
        const SDL_Rect drawn = canvas_.added_since(before);
        if (SDL_RectEmpty(&drawn)) continue;
        canvas_.clip(drawn);
        grounds_.cover(child->position.flat(), drawn);
        brush_.clip(around.seen);
    }
    // The children on the ground leave their own nearness in the brush; nodes elsewhere don't set
    // it, so it must be reset here.
    brush_.look_from(1);
    grounds_.draw_fog();
}

static float breathe(const Node& node) {
    constexpr double most = 0.02;
    const auto [phase, speed, strength] = node.breath;
    return float(most * strength * std::sin(2 * game_clock.real * speed + phase));
}

void Painter::draw_itself(const Node& node, const View& view, float opacity) {
    Ink ink{node.colour, node.material == "Grayscale", node.fill, breathe(node)};
    ink.tint.a *= opacity;
    if (node.picture) brush_.picture(node.picture.name(), view, node.size(), ink, node.texture_rect);
    if (node.outline) brush_.skin("Outline", view, node.size() + Vec2{4, 4}, {.tint = {1, 1, 1, opacity}});
    if (node.slider) return draw_slider(node, view, opacity);
    if (node.field) return draw_field(node, view, opacity);
    if (!shows_text(node)) return;
    TextStyle style = style_of(node);
    // The alpha of the text's colour moves into the opacity and leaves 1 behind: 0.5 under an
    // opacity of 0.8 hands over 0.4.
    brush_.text(node.text, style, view, opacity * std::exchange(style.plain.colour.a, 1));
}

// Nothing is stored for a spark: its direction, speed and place follow from its index and the age
// of the burst, so the same moment gives the same picture.
void Painter::draw_sparks(const Node& node, const View& above, float opacity) {
    constexpr double life = 0.45;
    constexpr float degree = std::numbers::pi_v<float> / 180, golden_angle = 2.4f;
    const float age = float((game_clock.real - node.particles->began) / life), reach = node.size().x;
    if (age > 1) return;
    const float larger = std::max(reach / 210, 1.f);  // than a blow's
    // The count grows with the area: a reach of 420 makes larger 2 and gives 72 sparks of twice
    // the size, while 210 or less gives 18.
    const int count = int(18 * larger * larger);
    const float pitch = node.rotation.x * degree, way = node.rotation.y * degree;
    // The depth axis as seen on the plane. Without rotation it is {0, 0} and the sparks fly evenly
    // to all sides; a y rotation of 90 degrees gives {1, 0} and drives them to the right.
    const Vec2 along{std::cos(pitch) * std::sin(way), -std::sin(pitch)};
    Ink ink{node.particles->colour == white ? node.colour : node.particles->colour};
    ink.tint.a *= opacity * (1 - age * age);
    for (int i = 0; i < count; ++i) {
        const float speed = 0.35f + 0.65f * std::fmod(float(i) * 0.7549f, 1.f);
        Vec2 flight = along * 0.8f + Vec2{std::cos(i * golden_angle), std::sin(i * golden_angle)} * 0.6f;
        flight = flight * (speed * reach);
        const float length = std::hypot(flight.x, flight.y);
        if (length < 1) continue;
        const Vec2 side = flight * (1 / length);
        View spark;
        // They start fast and slow down: at half their life they have gone 0.5 * 1.5 = 0.75 of the
        // way.
        spark.middle = above.out(node.position.flat() + flight * (age * (2 - age)));
        spark.across = above.across * side.x + above.up * side.y;
        spark.up = above.up * side.x - above.across * side.y;
        brush_.skin("Disc", spark, Vec2{18 * (1 - age) + 4, 4} * larger, ink);
    }
}

// One that can't be moved is a bar, and fills its node.
void Painter::draw_slider(const Node& node, const View& view, float opacity) {
    Vec2 size = node.size();
    float fraction = node.slider->fraction(), reach = slider_reach(node);
    if (node.interactable) size.y = std::min(size.y, 12.f);
    Ink fill{node.colour == white ? Colour{0.9f, 0.68f, 0.26f} : node.colour};
    fill.tint.a *= opacity;
    // The knob's middle moves by reach to both sides of the node's middle, and the fill must end
    // beneath it. With a width of 200, a reach of 90 and a fraction of 0.25 this is 0.5 - 45 / 200
    // = 0.275, or 55 from the left, where the knob is, too.
    fill.fill = node.interactable ? 0.5f + reach * (2 * fraction - 1) / size.x : fraction;
    brush_.skin("Slider_back", view, size, {.tint = {1, 1, 1, opacity}});
    if (fraction > 0) brush_.skin("Slider_fill", view, size - Vec2{4, 4}, fill);
    if (!node.interactable) return;
    View knob = view;
    knob.middle = view.out({reach * (2 * fraction - 1), 0});
    float width = std::min(node.size().y, 30.f);
    brush_.skin("Slider_knob", knob, {width, width}, {.tint = {1, 1, 1, opacity}});
}

void Painter::draw_field(const Node& node, const View& view, float opacity) {
    TextStyle style = style_in(node);
    style.detail = brush_.detail();
    const std::string text = shown_in(node);
    if (keyboard.field() != &node) {
        const bool hint = text.empty();
        return brush_.text(hint ? localized(node.field->hint) : text, style, view, hint ? opacity * 0.45f : opacity);
    }
    brush_.skin("Outline", view, node.size(), {.tint = {1, 1, 1, opacity}});
    const auto cover = [&](const TextBox& box, float wider, Colour colour) {
        View place = view;
        place.middle = view.out(box.middle);
        colour.a *= opacity;
        brush_.skin("White", place, box.size + Vec2{wider, 0}, {.tint = colour});
    };
    if (const auto [begin, end] = keyboard.marked(); begin < end)
        for (const TextBox& line : boxes_in(node, begin, end, style)) cover(line, 0, {0.33f, 0.47f, 0.9f, 0.7f});
    brush_.text(text, style, view, opacity);
    constexpr float cursor_width = 2;
    const std::size_t cursor = keyboard.cursor();
    // Shown during the first half of each unit of the clock. The empty range at the cursor has to
    // yield a box, since the first is taken unchecked.
    if (std::fmod(game_clock.real, 1) < 0.5) cover(boxes_in(node, cursor, cursor, style)[0], cursor_width, white);
}
