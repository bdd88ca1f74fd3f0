/*
 * Reads numbers strictly from text and writes them by pattern. formatted() walks a pattern once,
 * copies what lies between the places and sends each argument through argument_text() to
 * number_text(), which leaves the digits to digits_text(). What an argument puts in is not
 * searched for places again.
 */
#include "engine/numbers.h"

#include <charconv>

#include "engine/text.h"

namespace {

template <class Number>
std::optional<Number> read(std::string_view text) {
    text = trim(text);
    // from_chars knows no plus sign, so one is dropped. "+-5" keeps its plus and thereby fails,
    // where "-5" would have passed.
    if (text.starts_with('+') && !text.starts_with("+-")) text.remove_prefix(1);
    Number number{};
    const char* const end = text.data() + text.size();
    const auto [stop, error] = std::from_chars(text.data(), end, number);
    // An empty text and a number too large for the type end here as errors; "12a" ends here
    // because reading stops before the end.
    if (error != std::errc{} || stop != end) return {};
    if constexpr (std::floating_point<Number>) {
        // from_chars also takes "inf" and "nan" as floating-point numbers.
        if (!std::isfinite(number)) return {};
    }
    return number;
}

// At least so many digits before the point and `least` to `most` after it.
std::string digits_text(const Decimal& number, std::size_t before, std::size_t least, std::size_t most) {
    std::string text = to_text(round_away(number, static_cast<unsigned>(most)));
    // 1 when there is a minus sign, so that zeros go in behind it: -5 with two digits before the
    // point becomes -05.
    const std::size_t start = text.starts_with('-');
    std::size_t point = std::min(text.find('.'), text.size());
    if (point < start + before) {
        text.insert(start, start + before - point, '0');
        point = start + before;
    }
    if (least == 0) return text;
    if (point == text.size()) text += '.';
    // Only ever lengthens: 1.5 with `least` 2 has its point at 1, so it grows to 4 characters,
    // 1.50.
    text.resize(std::max(text.size(), point + 1 + least), '0');
    return text;
}

std::string number_text(const Decimal& number, std::string_view pattern) {
    if (pattern.empty()) return to_text(number);
    if (pattern[0] == 'F' || pattern[0] == 'p') {
        const bool percentage = pattern[0] == 'p';
        // A missing or unreadable count means 2 places.
        const std::size_t places = std::clamp(read_int(pattern.substr(1)).value_or(2), 0, 28);
        std::string text = digits_text(percentage ? number * 100 : number, 1, places, places);
        if (!percentage) return text;
        std::ranges::replace(text, '.', percentage_mark);
        return text + '%';
    }
    const auto zeros = [](std::string_view part) { return static_cast<std::size_t>(std::ranges::count(part, '0')); };
    const std::string_view places = after_first(pattern, ".").value_or("");
    // Zeros are digits that must be there, and the length after the point is the limit: "0.0#"
    // writes at least one decimal and at most two.
    return digits_text(number, zeros(before_first(pattern, ".").value_or(pattern)), zeros(places), places.size());
}

std::string argument_text(const TextArgument& argument, std::string_view pattern, bool percentage) {
    if (const auto* text = std::get_if<std::string_view>(&argument.value)) return std::string(*text);
    std::string number = number_text(std::get<Decimal>(argument.value), pattern);
    if (percentage) std::ranges::replace(number, '.', percentage_mark);
    return number;
}

// Some languages have a narrow space before the sign.
bool is_percent_sign(std::string_view next) { return next.starts_with('%') || next.starts_with("\u202f%"); }

// "{0}" or "{0:#00}": a digit, and after a colon the pattern.
bool is_place(std::string_view braces) {
    return braces.size() >= 3 && braces[1] >= '0' && braces[1] <= '9' && (braces[2] == '}' || braces[2] == ':');
}

}  // namespace

float two_decimals(float value) { return static_cast<float>(half_even(static_cast<double>(value) * 100) / 100); }

int to_int(double value) {
    // Clamping lets NaN through, and casting that to int is undefined.
    if (std::isnan(value)) return 0;
    return static_cast<int>(
        std::clamp<double>(value, std::numeric_limits<int>::min(), std::numeric_limits<int>::max()));
}

std::optional<int> read_int(std::string_view text) { return read<int>(text); }
std::optional<std::int64_t> read_int64(std::string_view text) { return read<std::int64_t>(text); }
std::optional<float> read_float(std::string_view text) { return read<float>(text); }
std::optional<double> read_double(std::string_view text) { return read<double>(text); }

std::string formatted(std::string_view pattern, std::initializer_list<TextArgument> arguments) {
    std::string text;
    for (std::size_t open; (open = pattern.find('{')) != pattern.npos;) {
        text += pattern.substr(0, open);
        pattern.remove_prefix(open);
        // Without a closing brace, npos + 1 wraps to 0 and leaves this empty, so the open brace is
        // written as plain text. In "{{0}" the first brace is plain too, and the second opens a
        // place.
        const std::string_view braces = pattern.substr(0, pattern.find('}') + 1);
        if (!is_place(braces)) {
            text += '{';
            pattern.remove_prefix(1);
            continue;
        }
        const std::size_t index = braces[1] - '0';
        // "{0:#00}" has 7 characters; 4 of them are not the pattern, which leaves "#00".
        const std::string_view number_pattern = braces[2] == ':' ? braces.substr(3, braces.size() - 4) : "";
        // Goes before the argument is written, because is_percent_sign() must see what follows the
        // place.
        pattern.remove_prefix(braces.size());
        if (index < arguments.size())
            text += argument_text(arguments.begin()[index], number_pattern, is_percent_sign(pattern));
    }
    return text += pattern;
}
