// A fighter's skill: a number that tells what it does, and up to five values of its own.
#pragma once

#include <array>

#include "engine/decimal.h"

// Counted from 1, as skills and their texts count them.
class FiveValues {
public:
    constexpr FiveValues() = default;
    constexpr FiveValues(std::initializer_list<Decimal> values) {
        std::copy_n(values.begin(), std::min(values.size(), values_.size()), values_.begin());
    }
    constexpr Decimal& operator[](int number) { return values_[number - 1]; }
    constexpr const Decimal& operator[](int number) const { return values_[number - 1]; }

private:
    std::array<Decimal, 5> values_;
};

struct Passive {
    int type = 0;  // 0 is none
    FiveValues value = {};
};
