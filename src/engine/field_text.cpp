/*
 * Turns places in a field's text, counted in bytes, into boxes on the screen, and a point back
 * into a place. Both ways go through shown_in() and style_in(), so they agree on secret fields
 * too.
 */
#include "engine/field_text.h"

// In UTF-8, bytes of the form 10xxxxxx continue a character.
static bool begins_character(char c) { return (c & 0xC0) != 0x80; }

std::string shown_in(const Node& field, std::size_t end) {
    const std::string text = field.text.substr(0, end);
    if (!field.field->secret) return text;
    std::string dots;
    for (char c : text)
        if (begins_character(c)) dots += "•";
    return dots;
}

TextStyle style_in(const Node& field) {
    constexpr float margin = 14;
    TextStyle style{.align = field.align, .room = field.size() - Vec2{2 * margin, 0}, .tags = false};
    style.plain = {.text = "", .colour = white, .size = field.text_size, .bold = field.bold};
    return style;
}

std::vector<TextBox> boxes_in(const Node& field, std::size_t begin, std::size_t end, const TextStyle& style) {
    // A dot may take more bytes than the character it hides, so places are measured by the length
    // of what is shown before them.
    return boxes_of(shown_in(field, begin).size(), shown_in(field, end).size(), shown_in(field), style);
}

std::size_t place_at(const Node& field, Vec2 point) {
    const std::string& text = field.text;
    std::vector<std::size_t> places;
    for (std::size_t place = 0; place < text.size(); ++place)
        if (begins_character(text[place])) places.push_back(place);
    places.push_back(text.size());
    const auto box_at = [&, style = style_in(field)](std::size_t place) {
        return boxes_in(field, place, place, style)[0];
    };
    // Above the first line or below the last counts as on it.
    point.y = std::clamp(point.y, box_at(text.size()).middle.y, box_at(0).middle.y);
    // How far behind the point a place stands. Other lines are far away.
    const auto behind = [&](std::size_t place) {
        const TextBox stands = box_at(place);
        const float below = point.y - stands.middle.y;
        return std::abs(below) <= stands.size.y / 2 ? stands.middle.x - point.x : below * 1e6f;
    };
    // Places are in reading order, so behind() rises from negative to positive and can be searched
    // by halves.
    const auto right = std::ranges::lower_bound(places, 0.f, {}, behind);
    if (right == places.begin()) return 0;
    if (right == places.end()) return text.size();
    // The nearer neighbour wins; at equal distance, the right one.
    return -behind(right[-1]) < behind(*right) ? right[-1] : *right;
}
