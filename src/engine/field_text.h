// How a text field shows what is written in it. Drawing and fingers see the same.
#pragma once

#include "engine/written_text.h"

std::string shown_in(const Node& field, std::size_t end = std::string::npos);  // of its text before that place
TextStyle style_in(const Node& field);

// What a part of it covers there.
std::vector<TextBox> boxes_in(const Node& field, std::size_t begin, std::size_t end, const TextStyle& style);

// The place between two characters that is nearest to a point of the field.
std::size_t place_at(const Node& field, Vec2 point);
