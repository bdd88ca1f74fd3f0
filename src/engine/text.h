// Cutting the server's answers, lists and passive lines. All pieces are views into the text that was cut.
#pragma once

#include <concepts>
#include <cstddef>
#include <optional>
#include <string>
#include <string_view>
#include <vector>

// The marks between the parts of an answer, by their looks.
namespace mark {
inline constexpr std::string_view dash = "—";           // U+2014, between fields
inline constexpr std::string_view double_bar = "‖";     // U+2016
inline constexpr std::string_view double_line = "‗";    // U+2017
inline constexpr std::string_view close_up = "⁐";       // U+2050
inline constexpr std::string_view boxed_dot = "⊡";      // U+22A1
inline constexpr std::string_view segment = "⌓";        // U+2313
inline constexpr std::string_view barred_circle = "⌽";  // U+233D
inline constexpr std::string_view tee = "┬";            // U+252C
}  // namespace mark

using Fields = std::vector<std::string_view>;

// Empty fields are kept, so a closing mark gives one more empty field.
Fields split(std::string_view text, std::string_view mark);
Fields split(std::string_view text, std::string_view mark, std::string_view other_mark);
void split(std::same_as<std::string> auto&& temporary, auto...) = delete;  // the fields would outlive their text

// for (const Fields& record : records(split(text, mark::dash), 19)) read(record[0]);
// An unfinished last record is left out, and so are the fields before `first`.
std::vector<Fields> records(const Fields& fields, std::size_t size, std::size_t first = 0);

// None when the mark is missing.
std::optional<std::string_view> before_first(std::string_view text, std::string_view mark);
std::optional<std::string_view> before_last(std::string_view text, std::string_view mark);
std::optional<std::string_view> after_first(std::string_view text, std::string_view mark);
std::optional<std::string_view> after_last(std::string_view text, std::string_view mark);

// From the first own mark to the last next one, or to the end when there is none.
std::optional<std::string_view> section(std::string_view text, std::string_view own_mark, std::string_view next_mark);

bool is_utf8(std::string_view text);
std::string_view trim(std::string_view text);
std::string upper(std::string_view text);            // Latin and Cyrillic letters
std::size_t length_in_units(std::string_view text);  // 16-bit units, as the limits of text fields count
