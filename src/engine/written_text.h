// Sets a text with its tags in lines and draws it.
#pragma once

#include "engine/node.h"
#include "engine/rich_text.h"
#include "engine/surface.h"

struct TextStyle {
    TextPiece plain{};
    Look::Align align = Look::centre;
    Vec2 room{};       // it is wrapped and made smaller to fit in here; 0 is any width
    float detail = 1;  // pixels to a point
    bool tags = true;  // otherwise they are text too
};

TextStyle style_of(const Node& text);

Surface write_text(const std::string& raw, const TextStyle& style);

// What a part of a text without tags covers, line by line, in points from the middle of its room. An empty part is the
// place between two characters.
struct TextBox {
    Vec2 middle, size;
};
std::vector<TextBox> boxes_of(std::size_t begin, std::size_t end, const std::string& text, const TextStyle& style);

// What <link="..."> names at that place of the screen; empty beside the text's links.
std::string link_at(const Node& text, Vec2 place);
