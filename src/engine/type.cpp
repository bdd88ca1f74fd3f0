/*
 * Turns the texts of scene files and of operation arguments into values, and keeps the table of
 * component types by name. The result of read() tells whether the text fitted. After false the
 * value may already be partly overwritten, as when only the second part of a vector is wrong.
 */
#include "engine/type.h"

#include <charconv>

#include "engine/numbers.h"

// Built on the first call, because types register from static initialisers in many source files,
// whose order C++ leaves open.
std::map<std::string, Type*>& Type::all() {
    static std::map<std::string, Type*> types;
    return types;
}

namespace types {

template <class T>
static bool take(std::optional<T> read, T& value) {
    if (read) value = *read;
    return read.has_value();
}

bool read(const std::string& text, int& value) { return take(read_int(text), value); }
bool read(const std::string& text, float& value) { return take(read_float(text), value); }

bool read(const std::string& text, bool& value) {
    value = text == "yes";
    return value || text == "no";
}

bool read(const std::string& text, std::string& value) {
    value = text;
    return true;
}

std::vector<std::string> words(const std::string& text) {
    std::vector<std::string> all;
    for (std::size_t at = 0; (at = text.find_first_not_of(" \n\t", at)) != std::string::npos;) {
        std::size_t end = std::min(text.find_first_of(" \n\t", at), text.size());
        all.push_back(text.substr(at, end - at));
        at = end;
    }
    return all;
}

bool read(const std::string& text, Vec2& value) {
    auto parts = words(text);
    return parts.size() == 2 && read(parts[0], value.x) && read(parts[1], value.y);
}

bool read(const std::string& text, Vec3& value) {
    auto parts = words(text);
    // "3 4" is read as 3, 4, 0.
    if (parts.size() == 2) parts.push_back("0");
    return parts.size() == 3 && read(parts[0], value.x) && read(parts[1], value.y) && read(parts[2], value.z);
}

// "#rgb", "#rgba", "#rrggbb" or "#rrggbbaa".
bool read(const std::string& text, Colour& value) {
    if (text.empty() || text[0] != '#') return false;
    std::string digits = text.substr(1);
    // Doubles from the last digit to the first, so that an insertion moves none still to come:
    // "1af" becomes "11aaff".
    if (digits.size() == 3 || digits.size() == 4)
        for (std::size_t i = digits.size(); i-- > 0;) digits.insert(i, 1, digits[i]);
    if (digits.size() == 6) digits += "ff";
    std::uint32_t all = 0;
    auto end = digits.data() + digits.size();
    // from_chars stops at the first character that is no hex digit, so "12g45678" ends early and
    // is refused.
    if (digits.size() != 8 || std::from_chars(digits.data(), end, all, 16).ptr != end) return false;
    value = {float(all >> 24) / 255, float(all >> 16 & 255) / 255, float(all >> 8 & 255) / 255, float(all & 255) / 255};
    return true;
}

bool read(const std::string& text, Picture& value) {
    value = Picture(text);
    return true;
}

}  // namespace types
