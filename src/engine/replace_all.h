/*
 * Replaces from left to right, searching on behind each insertion; old mustn't be empty.
 */
#pragma once

#include <string>
#include <string_view>

inline void replace_all(std::string& text, std::string_view old, std::string_view with) {
    for (auto place = text.find(old); place != text.npos; place = text.find(old, place + with.size()))
        text.replace(place, old.size(), with);
}
