// The tags inside a text: <#fff>, <color=red>, <b>, <u>, <size=30>, <size=80%>, <gradient=...>, <link=...>, each with
// its end. What is no tag is text.
#pragma once

#include "engine/geometry.h"

struct TextPiece {
    std::string text;  // may hold "\n"
    Colour colour;
    float size = 24;
    bool bold = false, underlined = false;
    std::string link = {};            // what a tap on it opens
    std::optional<Colour> foot = {};  // the colour that it has at its lower edge, if it changes downwards
};

// The text in pieces of one look each, starting with the given one.
std::vector<TextPiece> read_rich_text(std::string_view raw, const TextPiece& plain);

// A player's name must not dress up the screens of others: its tags are shown as they are written, also within a text
// that has tags of its own. With live ones it is again what he wrote.
std::string with_plain_tags(std::string_view text);
std::string with_live_tags(std::string_view text);
