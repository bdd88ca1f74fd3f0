/*
 * Fixes the exact results of rounding, converting, stepping, reading and writing numbers, mostly
 * by tables of inputs and expected values. The edge cases carry the meaning: halves, signs, values
 * out of range, NaN and patterns that don't fit.
 */
#include "engine/numbers.h"

namespace {

TEST(Numbers, EachRoundingTreatsHalvesAndSignsItsOwnWay) {
    // Halves tell the last two columns apart: half_up takes -2.5 away from zero to -3, half_even
    // takes it to the even -2.
    struct {
        float value, down, up, cut, half_up, half_even;
    } cases[] = {
        {2.5f, 2, 3, 2, 3, 2},
        {-2.5f, -3, -2, -2, -3, -2},
        {1.2f, 1, 2, 1, 1, 1},
        {-0.7f, -1, 0, 0, -1, -1},
    };
    for (const auto& each : cases) {
        EXPECT_EQ(down(each.value), each.down) << each.value;
        EXPECT_EQ(up(each.value), each.up) << each.value;
        EXPECT_EQ(cut(each.value), each.cut) << each.value;
        EXPECT_EQ(half_up(each.value), each.half_up) << each.value;
        EXPECT_EQ(half_even(each.value), each.half_even) << each.value;
    }
    // 0.125 is exact in binary, so it is a true half and goes to the even 0.12.
    EXPECT_EQ(two_decimals(0.125f), 0.12f);
    EXPECT_EQ(two_decimals(3.33f * 1.3f), 4.33f);
}

TEST(Numbers, WholeNumbersStayWithinTheirRange) {
    EXPECT_EQ(to_int(-7.9), -7);
    // Beyond the range the nearest limit is given, and NaN becomes 0.
    EXPECT_EQ(to_int(1e20), std::numeric_limits<int>::max());
    EXPECT_EQ(to_int(-std::numeric_limits<double>::infinity()), std::numeric_limits<int>::min());
    EXPECT_EQ(to_int(std::nan("")), 0);
}

TEST(Numbers, MovesTowardTheGoalAndLandsOnIt) {
    EXPECT_EQ(move_toward(1.0f, 0.0f, 0.25f), 0.75f);
    EXPECT_EQ(move_toward(0.9f, 1.0f, 0.25f), 1.0f);
    EXPECT_EQ(move_toward(0.3f, 0.3f, 0.0f), 0.3f);

    struct Point {
        float x, y;
        Point operator+(Point other) const { return {x + other.x, y + other.y}; }
        Point operator-(Point other) const { return {x - other.x, y - other.y}; }
        Point operator*(float by) const { return {x * by, y * by}; }
        bool operator==(const Point&) const = default;
    };
    // The way is 10 long, so a step of 5 goes half of it. From there 5 remain, and the step lands
    // exactly.
    EXPECT_EQ(move_toward(Point{0, 0}, {6, 8}, 5), (Point{3, 4}));
    EXPECT_EQ(move_toward(Point{3, 4}, {6, 8}, 5), (Point{6, 8}));
    // With no way left, dividing by its length would give NaN, which equals nothing.
    EXPECT_EQ(move_toward(Point{6, 8}, {6, 8}, 0), (Point{6, 8}));
}

TEST(Numbers, ReadsAWholeTextOrNothing) {
    EXPECT_EQ(read_int("07"), 7);
    EXPECT_EQ(read_int(" -12\r\n"), -12);
    EXPECT_EQ(read_int("+5"), 5);
    EXPECT_EQ(read_int64("1700000000000"), 1700000000000);
    EXPECT_EQ(read_float("0.1"), 0.1f);
    EXPECT_EQ(read_double("-1.5e3"), -1500);
    // Space around a number is accepted, but not a second sign, a fraction or 2147483648, one more
    // than the largest int.
    for (const char* text : {"", " ", "12.0", "7 8", "+-5", "2147483648", "x"}) EXPECT_FALSE(read_int(text)) << text;
    for (const char* text : {"", "1,5", "nan", "inf", "1e999", "5%"}) EXPECT_FALSE(read_double(text)) << text;
}

TEST(Numbers, FormatsByPattern) {
    // 1.005 is stored slightly below its written value and must still give 1.01, so the decimal
    // digits are rounded, not the binary value. A plain float shows seven significant digits:
    // 16777216 becomes 16777220. What rounds to zero loses its minus.
    const std::pair<std::string, const char*> texts[] = {
        {formatted("{0}/{1}", 3, std::string("ten")), "3/ten"},
        {formatted("{0:#00}:{1:#00}:{2:#00}", 5, 0, 123), "05:00:123"},
        {formatted("+{0:0.##}%", 12.5f), "+12.5%"},
        {formatted("{0:0.##}", 1.005), "1.01"},
        {formatted("{0:0.00#}", 0.5f + 0.002f), "0.502"},
        {formatted("{0:0.00#}", 7), "7.00"},
        {formatted("{0:0}", -2.5), "-3"},
        {formatted("{0:0}", -0.4), "0"},
        {formatted("{0:00}", -5), "-05"},
        {formatted("{0:F1} {0:F0}", Decimal(45678) / 1000), "45.7 46"},
        {formatted("{0:#,###0}", 100), "100"},
        {formatted("{0:p2}", 1234 / 10660.0f), "11.58%"},
        {formatted("{0}", 16777216.0f), "16777220"},
        {formatted("{0}", 0.1f + 0.2f), "0.3"},
    };
    for (const auto& [text, expected] : texts) EXPECT_EQ(text, expected);
}

TEST(Numbers, WritesPercentagesWithTheChosenMark) {
    percentage_mark = ',';
    EXPECT_EQ(formatted("{0:p2} {0:F2}", 1), "100,00% 1.00");
    // The mark is used where a percent sign follows directly or after a narrow no-break space, but
    // not after an ordinary space.
    EXPECT_EQ(formatted("{0}% {0}\u202f% {0}", 1.5f), "1,5% 1,5\u202f% 1.5");
    // The mark is global, and other tests expect a point.
    percentage_mark = '.';
}

TEST(Numbers, ToleratesPatternsThatDoNotFitTheArguments) {
    EXPECT_EQ(formatted("{1} of {0}", 5, 6, 7), "6 of 5");
    // A placeholder without an argument vanishes, braces without a number stay, and inserted text
    // isn't searched for placeholders again.
    EXPECT_EQ(formatted("{0}{3} left", 5), "5 left");
    EXPECT_EQ(formatted("100% {name} {} {0", 5), "100% {name} {} {0");
    EXPECT_EQ(formatted("{0}", "{1}"), "{1}");
}

}  // namespace
