#include "engine/field_text.h"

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

std::size_t place_at(const Node& field, float x) {
    const std::string &text = field.text, shown = shown_in(field);
    std::vector<std::size_t> places;
    for (std::size_t place = 0; place < text.size(); ++place)
        if (begins_character(text[place])) places.push_back(place);
    places.push_back(text.size());
    auto stands = [&](std::size_t place) {
        return place_in_line(shown_in(field, place).size(), shown, style_in(field));
    };
    const auto right = std::ranges::lower_bound(places, x, {}, stands);
    if (right == places.begin()) return 0;
    if (right == places.end()) return text.size();
    return x - stands(right[-1]) < stands(*right) - x ? right[-1] : *right;
}
