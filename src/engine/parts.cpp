#include "engine/parts.h"

float Slider::fitted(float value) const {
    if (whole_) value = std::round(value);
    return std::clamp(value, minimum_, maximum_);
}

void Slider::set(float value) {
    value = fitted(value);
    if (value == value_) return;
    value_ = value;
    // The handler may replace itself, or set this slider again.
    if (Action changed = on_change) changed();
}

void Slider::set_minimum(float minimum) {
    minimum_ = minimum;
    maximum_ = std::max(maximum_, minimum_);
    set(value_);
}

void Slider::set_maximum(float maximum) {
    maximum_ = std::max(maximum, minimum_);
    set(value_);
}

void Slider::set_whole_numbers(bool whole) {
    whole_ = whole;
    set(value_);
}
