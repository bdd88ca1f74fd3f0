/*
 * Does the arithmetic, rounding and conversion of decimals held as a sign, up to 96 bits of digits
 * and a count of decimal places. Sums, products and quotients first try a path that stays within
 * 128 bits. What doesn't fit goes through the 192-bit Wide to fit(), which drops places, rounds
 * half to even and stops at the largest value. Trailing zeros may stay in a result, so equal
 * numbers can differ in scale; comparison and to_text() allow for that.
 */
#include "engine/decimal.h"

#include <bit>
#include <ostream>

#include "engine/text.h"

namespace {

constexpr int most_places = 28;

// 10^0 to 10^38, the last power that 128 bits can hold.
constexpr auto powers_of_ten = [] {
    std::array<unsigned __int128, 39> powers{1};
    for (std::size_t i = 1; i < powers.size(); ++i) powers[i] = powers[i - 1] * 10;
    return powers;
}();

// Wider than a double: they are exact up to 10^27, and scaling by them makes no halves that were none.
constexpr auto binary_powers_of_ten = [] {
    std::array<long double, most_places + 1> powers{};
    for (std::size_t i = 0; i < powers.size(); ++i) powers[i] = static_cast<long double>(powers_of_ten[i]);
    return powers;
}();

// 2^96 - 1, or 79228162514264337593543950335.
constexpr unsigned __int128 most_digits = (static_cast<unsigned __int128>(1) << 96) - 1;

}  // namespace

// 192 bits, signed: room for every product and every exact sum before it is rounded back to 96 bits.
struct Decimal::Wide {
    std::array<std::uint64_t, 3> parts;  // lowest first

    // Long multiplication in halves of 64 bits. The middle sum has no carry of its own to spare,
    // so the upper halves must be small: both factors below 2^96, or one of them below 2^64.
    static Wide product(Digits a, Digits b) {
        const Digits a_low = static_cast<std::uint64_t>(a), b_low = static_cast<std::uint64_t>(b);
        const Digits low = a_low * b_low;
        const Digits middle = a_low * (b >> 64) + (a >> 64) * b_low + (low >> 64);
        const Digits high = (a >> 64) * (b >> 64) + (middle >> 64);
        return {
            {static_cast<std::uint64_t>(low), static_cast<std::uint64_t>(middle), static_cast<std::uint64_t>(high)}};
    }

    // Carries from part to part and drops the last carry, which is what makes negative numbers in
    // two's complement add up.
    Wide operator+(const Wide& other) const {
        Wide sum;
        Digits carry = 0;
        for (int i = 0; i < 3; ++i) {
            carry += Digits{parts[i]} + other.parts[i];
            sum.parts[i] = static_cast<std::uint64_t>(carry);
            carry >>= 64;
        }
        return sum;
    }
    // Two's complement: all bits flipped, plus one.
    Wide operator-() const { return Wide{{~parts[0], ~parts[1], ~parts[2]}} + Wide{{1, 0, 0}}; }

    bool negative() const { return parts[2] >> 63; }
    // Reads the parts as unsigned, so a negative sum has to be negated before it is measured.
    int bits() const {
        for (int i = 2; i > 0; --i) {
            if (parts[i]) return i * 64 + std::bit_width(parts[i]);
        }
        return std::bit_width(parts[0]);
    }

    // Leaves the quotient and returns the remainder.
    std::uint64_t divide(std::uint64_t divisor) {
        // The rest stays below the divisor, so each step's quotient fits into 64 bits.
        Digits rest = 0;
        for (int i = 2; i >= 0; --i) {
            rest = rest << 64 | parts[i];
            parts[i] = static_cast<std::uint64_t>(rest / divisor);
            rest %= divisor;
        }
        return static_cast<std::uint64_t>(rest);
    }
};

// Drops as many decimal places as it takes, and rounds once, whatever the number of steps.
Decimal Decimal::fit(bool negative, Wide digits, int scale) {
    std::uint64_t dropped = 0, unit = 1;
    bool dropped_before = false;
    for (int bits = digits.bits(); bits > 96 || scale > most_places; bits = digits.bits()) {
        // No places are left to drop, and the whole part alone is too long.
        if (scale == 0) return {negative, most_digits, 0};
        // Remembers that an earlier step dropped something. Without it, a last step that drops
        // exactly half would pass for a tie although the number lies above it.
        dropped_before |= dropped != 0;
        const int too_long = (bits - 97) * 1233 / 4096;  // log10(2), a little less: never drops one too many
        // At least one place, so that the loop ends; at most 19, for 10^19 is the largest power
        // that fits the 64-bit unit.
        const int places = std::clamp(std::max(too_long, scale - most_places), 1, std::min(scale, 19));
        unit = static_cast<std::uint64_t>(powers_of_ten[places]);
        dropped = digits.divide(unit);
        scale -= places;
    }
    Digits kept = Digits{digits.parts[1]} << 64 | digits.parts[0];
    // Half to even: with unit 10, a dropped 5 gives 10, which exceeds the unit only if kept is odd
    // or something was dropped before. With nothing dropped, unit is 1 and this never rounds up.
    if (Digits{dropped} * 2 + dropped_before + (kept & 1) > unit) ++kept;
    // Rounding up can reach 2^96, one too many; another pass then drops a place or stays at the
    // largest value.
    return kept > most_digits ? fit(negative, Wide::product(kept, 1), scale) : Decimal(negative, kept, scale);
}

Decimal::Decimal(float value) { *this = rounded(value, 7); }
Decimal::Decimal(double value) { *this = rounded(value, 15); }

// Scales the number until its significant digits stand before the point, rounds there and strips
// the zeros. 12.5 with 15 digits: the guessed scale 14 gives 1.25e15, which is too long, so 13 is
// taken; 125000000000000 then shrinks to 125 with scale 1.
Decimal Decimal::rounded(double value, int significant) {
    const double size = std::abs(value);
    // Not a number becomes 0, as does what is too small for 28 places.
    if (std::isnan(value) || size < 1e-29) return {};
    if (size > static_cast<double>(most_digits)) return {value < 0, most_digits, 0};

    const auto scaled = [size](int scale) {
        return scale < 0 ? size / binary_powers_of_ten[-scale] : size * binary_powers_of_ten[scale];
    };
    // Guessed from the binary exponent, the scale is right or a little too large.
    int scale = std::min(most_places, significant - 1 - static_cast<int>(std::floor(std::ilogb(size) * 0.30103)));
    while (scaled(scale) >= binary_powers_of_ten[significant]) --scale;
    auto digits = static_cast<std::uint64_t>(std::llrint(scaled(scale)));
    // Large numbers get zeros in place of the digits that were noise, since a scale can't be
    // negative.
    if (scale < 0) return {value < 0, digits * powers_of_ten[-scale], 0};
    for (; scale > 0 && digits % 10 == 0; --scale) digits /= 10;
    return {value < 0, digits, scale};
}

// Takes an optional sign, digits and at most one point. "5." and ".5" are numbers, "." and "" are
// not. A whole part above the largest value gives none, while surplus decimal places are rounded
// by fit().
std::optional<Decimal> Decimal::from(std::string_view text) {
    text = trim(text);
    const bool negative = text.starts_with('-');
    if (negative || text.starts_with('+')) text.remove_prefix(1);

    Digits digits = 0;
    int scale = 0;
    bool any = false, fraction = false;
    for (char c : text) {
        if (c == '.' && !fraction) {
            fraction = true;
            continue;
        }
        if (c < '0' || c > '9') return {};
        any = true;
        // Keeps digits below 10^38, within 128 bits. Skipped characters have still been checked to
        // be digits.
        if (fraction && (scale == 37 || digits >= powers_of_ten[37])) continue;  // far beyond what is kept
        digits = digits * 10 + static_cast<unsigned>(c - '0');
        scale += fraction;
        if (!fraction && digits > most_digits) return {};
    }
    if (!any) return {};
    return fit(negative, Wide::product(digits, 1), scale);
}

Decimal::operator double() const {
    const double whole = high ? static_cast<double>(digits()) : static_cast<double>(low);
    const double size = whole / static_cast<double>(binary_powers_of_ten[scale]);
    return negative ? -size : size;
}

Decimal::operator std::int64_t() const {
    constexpr auto most = std::numeric_limits<std::int64_t>::max();
    const Digits whole = digits() / powers_of_ten[scale];
    // -2^63 comes this way too, and the minimum is its exact value.
    if (whole > static_cast<Digits>(most)) return negative ? std::numeric_limits<std::int64_t>::min() : most;
    return negative ? -static_cast<std::int64_t>(whole) : static_cast<std::int64_t>(whole);
}

Decimal::operator int() const {
    using Range = std::numeric_limits<int>;
    return static_cast<int>(std::clamp<std::int64_t>(static_cast<std::int64_t>(*this), Range::min(), Range::max()));
}

Decimal operator+(const Decimal& a, const Decimal& b) {
    using Digits = Decimal::Digits;
    using Wide = Decimal::Wide;
    // From here on a has the fewer places, and only its digits need scaling up: 1.5 + 0.25 becomes
    // 150 + 25 with scale 2.
    if (a.scale > b.scale) return b + a;
    const int shift = b.scale - a.scale;
    // 2^64 times 10^18 is below 2^127, which leaves room for the sign and for b.
    if (shift == 0 || (a.high == 0 && shift <= 18)) {  // nearly always: the sum fits into 128 bits
        const auto with_sign = [](Digits digits, bool negative) {
            return negative ? -static_cast<__int128>(digits) : static_cast<__int128>(digits);
        };
        const __int128 sum =
            with_sign(a.digits() * powers_of_ten[shift], a.negative) + with_sign(b.digits(), b.negative);
        const Digits size = sum < 0 ? -sum : sum;
        if (size <= most_digits) return {sum < 0, size, b.scale};
    }
    const auto with_sign = [](const Wide& digits, bool negative) { return negative ? -digits : digits; };
    const Wide sum = with_sign(Wide::product(a.digits(), powers_of_ten[shift]), a.negative) +
                     with_sign(Wide::product(b.digits(), 1), b.negative);
    return Decimal::fit(sum.negative(), with_sign(sum, sum.negative()), b.scale);
}

Decimal operator*(const Decimal& a, const Decimal& b) {
    // Two factors of 64 bits can't overflow 128.
    if (a.high == 0 && b.high == 0 && a.scale + b.scale <= most_places) {
        const auto product = a.digits() * b.low;
        if (product <= most_digits) return {a.negative != b.negative, product, a.scale + b.scale};
    }
    return Decimal::fit(a.negative != b.negative, Decimal::Wide::product(a.digits(), b.digits()), a.scale + b.scale);
}

Decimal operator/(const Decimal& a, const Decimal& b) {
    const auto divisor = b.digits();
    if (divisor == 0) return {};
    if (divisor == 100 && b.scale == 0 && a.scale + 2 <= most_places) {  // a percentage: only the point moves
        return {a.negative != b.negative, a.digits(), a.scale + 2};
    }
    auto quotient = a.digits() / divisor, rest = a.digits() % divisor;
    // May be negative at first: 6 / 0.5 is 6 / 5 with scale -1, quotient 1 and rest 1. One more
    // digit makes it 12 with scale 0.
    int scale = a.scale - b.scale;
    // Long division, up to nine digits at a time: a rest of 96 bits has room for them.
    while (scale < 0 || (rest != 0 && scale < most_places)) {
        // As many digits as are still wanted, then fewer if the quotient would outgrow 96 bits.
        int places = std::min(9, scale < 0 ? -scale : most_places - scale);
        while (places > 0 && quotient >= most_digits / powers_of_ten[places]) --places;
        // The quotient is full. With a scale still below 0 the true result is too large to hold.
        if (places == 0) break;
        rest *= powers_of_ten[places];
        quotient = quotient * powers_of_ten[places] + rest / divisor;
        rest %= divisor;
        scale += places;
    }
    const bool negative = a.negative != b.negative;
    if (scale < 0) return {negative, most_digits, 0};
    // Half to even, judged by the rest. This may pass 96 bits by one, which fit() settles.
    if (rest * 2 + (quotient & 1) > divisor) ++quotient;
    return Decimal::fit(negative, Decimal::Wide::product(quotient, 1), scale);
}

// Brings both to the finer scale, then takes the rest of the digits. 7.5 % 2 is 75 % 20 = 15, so
// 1.5.
Decimal operator%(const Decimal& a, const Decimal& b) {
    auto divisor = b.digits(), rest = a.digits();
    if (divisor == 0) return {};
    for (int scale = b.scale; scale < a.scale; ++scale) {
        // A divisor larger than a leaves a as it is. Stopping here also keeps the multiplication
        // from overflowing.
        if (divisor > rest) return a;
        divisor *= 10;
    }
    rest %= divisor;
    // Scales the rest step by step, reducing each time so that it stays small: 7 % 0.4 starts with
    // 7 % 4 = 3, then 30 % 4 = 2, so 0.2.
    for (int scale = a.scale; scale < b.scale; ++scale) rest = rest * 10 % divisor;
    return {a.negative, rest, std::max(a.scale, b.scale)};
}

std::strong_ordering operator<=>(const Decimal& a, const Decimal& b) {
    if (a.scale == b.scale && a.negative == b.negative)  // nearly always
        return a.negative ? b.digits() <=> a.digits() : a.digits() <=> b.digits();
    // Rounds only when the difference is longer than 96 bits, so unequal numbers never come out
    // equal.
    const Decimal difference = a - b;
    if (difference.digits() == 0) return std::strong_ordering::equal;
    return difference.negative ? std::strong_ordering::less : std::strong_ordering::greater;
}

template <class RoundsUp>
Decimal Decimal::keep(unsigned places, RoundsUp rounds_up) const {
    // The rule sees digits without their sign, so rounding up means away from zero. At least one
    // digit is dropped, which leaves room for the one added.
    if (scale <= places) return *this;
    const Digits unit = powers_of_ten[scale - places];
    const Digits kept = digits() / unit, dropped = digits() % unit;
    return {negative, kept + rounds_up(kept, dropped, unit), static_cast<int>(places)};
}

Decimal floor(const Decimal& value) {
    // -2.5 keeps 2 and drops 5, so it goes to -3; 2.5 stays at 2.
    return value.keep(0, [&](auto, auto dropped, auto) { return value.negative && dropped != 0; });
}

Decimal truncate(const Decimal& value) {
    return value.keep(0, [](auto, auto, auto) { return false; });
}

Decimal round(const Decimal& value, unsigned places) {
    // 2.5 gives 10 + 0, not above 10, and stays 2; 3.5 gives 10 + 1 and becomes 4.
    return value.keep(places, [](auto kept, auto dropped, auto unit) { return dropped * 2 + (kept & 1) > unit; });
}

Decimal round_away(const Decimal& value, unsigned places) {
    return value.keep(places, [](auto, auto dropped, auto unit) { return dropped * 2 >= unit; });
}

std::string to_text(const Decimal& value) {
    // std::to_string() takes no 128-bit numbers, so the digits are written in two parts, the lower
    // one filled up to 19 digits.
    constexpr auto half = powers_of_ten[19];
    std::string text = std::to_string(static_cast<std::uint64_t>(value.digits() % half));
    if (value.digits() >= half) {
        text = std::to_string(static_cast<std::uint64_t>(value.digits() / half)) + std::string(19 - text.size(), '0') +
               text;
    }
    if (value.scale > 0) {
        // Leaves at least one digit before the point: 5 with scale 2 becomes 005, then 0.05.
        if (text.size() <= value.scale) text.insert(0, value.scale + 1 - text.size(), '0');
        text.insert(text.size() - value.scale, 1, '.');
        text.erase(text.find_last_not_of('0') + 1);
        if (text.ends_with('.')) text.pop_back();
    }
    return value.negative ? "-" + text : text;
}

std::ostream& operator<<(std::ostream& out, const Decimal& value) { return out << to_text(value); }
