// Exact decimal numbers: 96 bits of digits with up to 28 decimal places. Health, damage and power are counted in them.
#pragma once

#include <compare>
#include <concepts>
#include <cstdint>
#include <iosfwd>
#include <optional>
#include <string>
#include <string_view>

// Results are exact where they fit, else rounded half to even at the last place. What would pass the largest value
// (about 7.9e28) stays at it, and x / 0 and x % 0 are 0: a bad number spoils one value and never stops the game.
class Decimal {
public:
    constexpr Decimal() = default;
    constexpr Decimal(std::integral auto value)
        : low(value < 0 ? 0 - static_cast<std::uint64_t>(value) : static_cast<std::uint64_t>(value)),
          negative(value < 0) {}

    // Keep 7 and 15 significant digits: what a binary number has beyond them is noise.
    explicit Decimal(float value);
    explicit Decimal(double value);

    // "12", "-0.5", " 7 "; none for anything else.
    static std::optional<Decimal> from(std::string_view text);

    explicit operator double() const;
    explicit operator float() const { return static_cast<float>(static_cast<double>(*this)); }
    explicit operator std::int64_t() const;  // both cut the fraction and stay within the type's range
    explicit operator int() const;

    friend Decimal operator+(const Decimal& a, const Decimal& b);
    friend Decimal operator-(const Decimal& a, const Decimal& b) { return a + -b; }
    friend Decimal operator*(const Decimal& a, const Decimal& b);
    friend Decimal operator/(const Decimal& a, const Decimal& b);
    friend Decimal operator%(const Decimal& a, const Decimal& b);  // has the sign of a
    Decimal operator-() const { return {!negative, digits(), scale}; }

    Decimal& operator+=(const Decimal& other) { return *this = *this + other; }
    Decimal& operator-=(const Decimal& other) { return *this = *this - other; }
    Decimal& operator*=(const Decimal& other) { return *this = *this * other; }
    Decimal& operator/=(const Decimal& other) { return *this = *this / other; }
    Decimal& operator%=(const Decimal& other) { return *this = *this % other; }

    friend std::strong_ordering operator<=>(const Decimal& a, const Decimal& b);
    friend bool operator==(const Decimal& a, const Decimal& b) { return (a <=> b) == 0; }

    friend Decimal floor(const Decimal& value);                        // toward minus infinity
    friend Decimal truncate(const Decimal& value);                     // toward zero
    friend Decimal round(const Decimal& value, unsigned places);       // halves to even
    friend Decimal round_away(const Decimal& value, unsigned places);  // halves away from zero

    friend std::string to_text(const Decimal& value);  // all digits that count: "0.5", never "0.50"

private:
    using Digits = unsigned __int128;
    struct Wide;

    Decimal(bool negative, Digits digits, int scale)
        : low(static_cast<std::uint64_t>(digits)),
          high(static_cast<std::uint32_t>(digits >> 64)),
          scale(static_cast<std::uint8_t>(scale)),
          negative(negative && digits != 0) {}

    Digits digits() const { return Digits{high} << 64 | low; }

    static Decimal rounded(double value, int significant);
    static Decimal fit(bool negative, Wide digits, int scale);
    template <class RoundsUp>
    Decimal keep(unsigned places, RoundsUp rounds_up) const;

    std::uint64_t low = 0;
    std::uint32_t high = 0;
    std::uint8_t scale = 0;
    bool negative = false;
};

// Said again, for a friend's declaration cannot hold the default.
Decimal round(const Decimal& value, unsigned places = 0);
Decimal round_away(const Decimal& value, unsigned places = 0);

std::string to_text(std::floating_point auto value) { return to_text(Decimal(value)); }

std::ostream& operator<<(std::ostream& out, const Decimal& value);
