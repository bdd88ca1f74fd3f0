/*
 * Keeps a slider's value and a field's text within their limits; changing a limit sends the old
 * value through set again, so the handler hears of it if the value had to move.
 */
#include "engine/parts.h"

#include "engine/inner.h"
#include "engine/text.h"

float Slider::fitted(float value) const {
    if (whole_) value = std::round(value);
    return std::min(std::max(minimum_, value), maximum());  // the minimum for what is no number
}

void Slider::set(float value) {
    value = fitted(value);
    if (value == value_) return;
    // Stored before the handler runs, so that it reads the new value and setting the same one
    // again ends at the comparison above.
    value_ = value;
    // The handler may replace itself, or set this slider again.
    if (Action changed = on_change) guarded("a slider", changed);
}

void Slider::set_minimum(float minimum) {
    minimum_ = minimum;
    set(value_);
}

void Slider::set_maximum(float maximum) {
    maximum_ = maximum;
    set(value_);
}

void Slider::set_whole_numbers(bool whole) {
    whole_ = whole;
    set(value_);
}

std::string TextField::fitted(const std::string& text) const {
    std::string kept;
    std::size_t units = 0;
    for (std::size_t i = 0, end; i < text.size(); i = end) {
        end = i + 1;
        while (end < text.size() && (text[end] & 0xC0) == 0x80) ++end;
        std::string letter = text.substr(i, end - i);
        char c = letter[0];
        bool control = c >= 0 && c < ' ' && !(lines && c == '\n');
        bool fits = !numbers || (c >= '0' && c <= '9') || (c == '-' && kept.empty());
        if (control || !fits) continue;
        units += length_in_units(letter);
        // Stops instead of skipping, so no shorter letter slips in later: with most 3, "ab" and a
        // letter of two units leave "ab".
        if (most > 0 && units > std::size_t(most)) break;
        kept += letter;
    }
    return kept;
}
