// Most answers are long rows of fields, each with a member of its own. A load lists them:
//
//     return take_fields(split(answer, mark::dash), {{0, Game_Control::Dis_art1}, {9, Game_Control::Dis_art6}});
#pragma once

#include <span>
#include <variant>

#include "engine/decimal.h"
#include "engine/text.h"

// A member and the field that it takes; an array takes as many fields from there on. {6, energy, 0} takes no number
// below 0.
struct FieldTaker {
    template <class T>
    FieldTaker(int field, T& member, std::optional<int> least = {})
        : field(field), least(least), members(std::span<T>(&member, 1)) {}
    template <class T, std::size_t size>
    FieldTaker(int field, std::array<T, size>& member) : field(field), members(std::span<T>(member)) {}

    std::size_t field;
    std::optional<int> least;
    std::variant<std::span<bool>, std::span<int>, std::span<float>, std::span<double>, std::span<Decimal>> members;
};

// All of them, or none when a field is missing, no number or too low. A flag is set by "1" and cleared by anything
// else.
bool take_fields(const Fields& fields, std::initializer_list<FieldTaker> takers);
