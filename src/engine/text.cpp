/*
 * Cuts text at marks by plain searches for bytes, and checks, trims, capitalizes and measures
 * UTF-8. Marks of several bytes need no decoding, as no UTF-8 character begins inside another. The
 * longer cuts are made of the shorter ones: split with two marks of split with one, section of
 * after_first and before_last.
 */
#include "engine/text.h"

Fields split(std::string_view text, std::string_view mark) {
    Fields fields;
    // The mark must not be empty: each round gets on by removing it. "a—b—" gives "a", "b" and,
    // from the rest after the loop, "".
    for (std::size_t place; (place = text.find(mark)) != text.npos; text.remove_prefix(place + mark.size())) {
        fields.push_back(text.substr(0, place));
    }
    fields.push_back(text);
    return fields;
}

Fields split(std::string_view text, std::string_view mark, std::string_view other_mark) {
    Fields fields;
    // The pieces come out in one flat row: "a,b;c" cut at ";" and "," gives a, b, c, and no longer
    // tells which mark stood where.
    for (const std::string_view part : split(text, mark)) {
        const Fields pieces = split(part, other_mark);
        fields.insert(fields.end(), pieces.begin(), pieces.end());
    }
    return fields;
}

std::vector<Fields> records(const Fields& fields, std::size_t size, std::size_t first) {
    std::vector<Fields> whole;
    // `size` must be above 0. Seven fields with size 3 and first 1 end records at 4 and 7; of six
    // fields, the last two are left out.
    for (std::size_t end = first + size; end <= fields.size(); end += size) {
        whole.emplace_back(fields.begin() + (end - size), fields.begin() + end);
    }
    return whole;
}

// A mark at the very start gives an empty view, which is not the same as none.
std::optional<std::string_view> before_first(std::string_view text, std::string_view mark) {
    const std::size_t place = text.find(mark);
    if (place == text.npos) return {};
    return text.substr(0, place);
}

std::optional<std::string_view> before_last(std::string_view text, std::string_view mark) {
    const std::size_t place = text.rfind(mark);
    if (place == text.npos) return {};
    return text.substr(0, place);
}

std::optional<std::string_view> after_first(std::string_view text, std::string_view mark) {
    const std::size_t place = text.find(mark);
    if (place == text.npos) return {};
    return text.substr(place + mark.size());
}

std::optional<std::string_view> after_last(std::string_view text, std::string_view mark) {
    const std::size_t place = text.rfind(mark);
    if (place == text.npos) return {};
    return text.substr(place + mark.size());
}

std::optional<std::string_view> section(std::string_view text, std::string_view own_mark, std::string_view next_mark) {
    const auto rest = after_first(text, own_mark);
    if (!rest) return {};
    // Searched only behind the own mark, so a next mark that stands before it doesn't count.
    return before_last(*rest, next_mark).value_or(*rest);
}

bool is_utf8(std::string_view text) {
    constexpr char32_t smallest[] = {0, 0x80, 0x800, 0x10000};  // a longer form than needed is forbidden
    for (std::size_t i = 0; i < text.size();) {
        unsigned char lead = text[i++];
        int more = lead < 0x80 ? 0 : lead < 0xC0 ? -1 : lead < 0xE0 ? 1 : lead < 0xF0 ? 2 : lead < 0xF8 ? 3 : -1;
        // -1 is a byte that can't begin a character. It is tested first, as it would turn into a
        // huge size.
        if (more < 0 || text.size() - i < std::size_t(more)) return false;
        // The lead keeps 5, 4 or 3 bits for 1, 2 or 3 more bytes. E2 80 94 gives 2, then 0x80,
        // then 0x2014.
        char32_t code = more ? lead & (0x3F >> more) : lead;
        for (int n = 0; n < more; ++n, ++i) {
            if ((text[i] & 0xC0) != 0x80) return false;
            code = code << 6 | (text[i] & 0x3F);
        }
        // Halves of surrogate pairs are no characters of their own, so they are refused too.
        if (code < smallest[more] || code > 0x10FFFF || (code >= 0xD800 && code < 0xE000)) return false;
    }
    return true;
}

std::string_view trim(std::string_view text) {
    constexpr std::string_view white = " \t\r\n\v\f";
    const std::size_t first = text.find_first_not_of(white);
    if (first == text.npos) return {};
    return text.substr(first, text.find_last_not_of(white) + 1 - first);
}

std::string upper(std::string_view text) {
    std::string result(text);
    for (std::size_t i = 0; i < result.size(); ++i) {
        if (result[i] >= 'a' && result[i] <= 'z') result[i] -= 'a' - 'A';
        const auto lead = static_cast<unsigned char>(result[i]);
        // Only leads from 0xC3 to 0xD1 can hold the letters below. The text has to be UTF-8, as
        // the next byte is taken for the second half.
        if (lead < 0xC3 || lead > 0xD1 || i + 1 == result.size()) continue;

        // Letters of two bytes: their capitals have two as well.
        unsigned letter = (lead & 0x1F) << 6 | (result[i + 1] & 0x3F);
        // 0xF7 is the division sign, and the capital of 0xFF isn't 0x20 below it.
        const bool latin = letter >= 0xE0 && letter <= 0xFE && letter != 0xF7;
        if (latin || (letter >= 0x430 && letter <= 0x44F))
            letter -= 0x20;
        else if (letter >= 0x450 && letter <= 0x45F)
            letter -= 0x50;
        // The lead may change as well: U+044F, D1 8F, becomes U+042F, D0 AF. Then the second byte
        // is skipped.
        result[i] = static_cast<char>(0xC0 | letter >> 6);
        result[++i] = static_cast<char>(0x80 | (letter & 0x3F));
    }
    return result;
}

std::size_t length_in_units(std::string_view text) {
    std::size_t units = 0;
    for (const char c : text) {
        const auto byte = static_cast<unsigned char>(c);
        // Bytes that continue a character count nothing. Those of four bytes lie above U+FFFF and
        // take a surrogate pair, so two units.
        if ((byte & 0xC0) != 0x80) units += byte >= 0xF0 ? 2 : 1;
    }
    return units;
}
