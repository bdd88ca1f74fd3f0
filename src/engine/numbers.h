// Named roundings, number texts and reading numbers. Texts always have a point, whatever the machine's language.
#pragma once

#include <cmath>
#include <concepts>
#include <cstdint>
#include <initializer_list>
#include <optional>
#include <string>
#include <string_view>
#include <type_traits>
#include <variant>

#include "engine/decimal.h"

// Roundings to a whole number. A float stays a float; exact decimals have floor, truncate, round and round_away.
auto down(std::floating_point auto value) { return std::floor(value); }
auto up(std::floating_point auto value) { return std::ceil(value); }
auto cut(std::floating_point auto value) { return std::trunc(value); }
auto half_up(std::floating_point auto value) { return std::round(value); }  // halves away from zero
auto half_even(std::floating_point auto value) { return std::nearbyint(value); }

// Halves to even at the second place, decided in double precision: 0.125 gives 0.12.
float two_decimals(float value);

// Cuts the fraction and stays within the range of an int; what is no number gives 0.
int to_int(double value);
inline int to_int(const Decimal& value) { return static_cast<int>(value); }

// For numbers that come from outside: what doesn't fit stays at the end of the range.
inline int sum(int a, int b) { return to_int(double(a) + b); }
inline int difference(int a, int b) { return to_int(double(a) - b); }

// One step of at most `step` toward the goal, which is reached exactly.
template <std::floating_point Number>
Number move_toward(Number value, std::type_identity_t<Number> goal, std::type_identity_t<Number> step) {
    if (std::abs(goal - value) <= step) return goal;
    return value < goal ? value + step : value - step;
}

// The same for points; their distance is the one seen on the screen, of x and y.
template <class Point>
requires requires(Point point) { point.x, point.y; }
Point move_toward(Point place, std::type_identity_t<Point> goal, float step) {
    const Point way = goal - place;
    const float distance = std::hypot(way.x, way.y);
    return distance <= step ? goal : place + way * (step / distance);
}

// The whole text as one number, white space around it allowed; none for anything else.
std::optional<int> read_int(std::string_view text);
std::optional<std::int64_t> read_int64(std::string_view text);
std::optional<float> read_float(std::string_view text);
std::optional<double> read_double(std::string_view text);

// What stands in a place of a pattern: any number or text. It only looks at a text, and so must not outlive it.
struct TextArgument {
    TextArgument(const Decimal& number) : value(number) {}
    TextArgument(std::integral auto number) : value(Decimal(number)) {}
    TextArgument(std::floating_point auto number) : value(Decimal(number)) {}
    TextArgument(const char* text) : value(std::string_view(text)) {}
    TextArgument(std::string_view text) : value(text) {}
    TextArgument(const std::string& text) : value(std::string_view(text)) {}

    std::variant<Decimal, std::string_view> value;
};

// The decimal mark of percentages: texts of some languages have a comma.
inline char percentage_mark = '.';

// Fills the places {0} to {9}: formatted("{0:#00}:{1:#00}", minutes, seconds). Numbers take a pattern: 0 is a digit
// always written, # one written when it counts, F2 has two decimals, p2 is a percentage; halves go away from zero.
// Surplus arguments are ignored, and a place without one stays empty.
std::string formatted(std::string_view pattern, std::initializer_list<TextArgument> arguments);
std::string formatted(std::string_view pattern, const auto&... arguments) {
    return formatted(pattern, {TextArgument(arguments)...});
}
