/*
 * Checks a decimal number type that holds a whole number of up to 96 bits and up to 28 decimal
 * places. Results that need more are rounded, and those too large stay at the largest value. The
 * tests build numbers from literals, calculate and compare them or their texts, and cover the ways
 * from and to binary numbers.
 */
#include "engine/decimal.h"

namespace {

// A raw literal: the digits arrive as text and never pass through a double, which couldn't hold 29
// of them. A minus in front is applied afterwards.
Decimal operator""_d(const char* text) { return *Decimal::from(text); }

const Decimal largest = 79228162514264337593543950335_d;

TEST(Decimal, CalculatesExactlyAndRoundsHalvesToEvenAtTheLastPlace) {
    // The places give way to the digits in front: 1 / 3 has 28 of them, but after adding
    // 1000000000 only 19 are left. A remainder takes the sign of the dividend, so -7 % 3 is -1.
    const std::pair<Decimal, const char*> results[] = {
        {0.1_d + 0.2_d, "0.3"},
        {1000_d - 0.05_d, "999.95"},
        {1.50_d * 2, "3"},
        {12345_d * 17 / 100, "2098.65"},
        {1_d / 3, "0.3333333333333333333333333333"},
        {200_d / 3, "66.666666666666666666666666667"},
        {1_d / 3 + 1000000000, "1000000000.3333333333333333333"},
        {79228162514264337593543950334_d + 0.5_d, "79228162514264337593543950334"},
        {79228162514264337593543950333_d + 0.5_d, "79228162514264337593543950334"},
        {0.0000000000000000000000000005_d * 0.1_d, "0"},
        {-7_d % 3, "-1"},
        {7.5_d % -0.2_d, "0.1"},
        {5_d / 0.001_d, "5000"},
        {Decimal(std::numeric_limits<std::int64_t>::min()), "-9223372036854775808"},
        {Decimal(std::numeric_limits<std::uint64_t>::max()), "18446744073709551615"},
    };
    for (const auto& [result, text] : results) EXPECT_EQ(to_text(result), text);
}

TEST(Decimal, StaysAtItsLargestValueAndSurvivesADivisionByZero) {
    EXPECT_EQ(largest + 1, largest);
    EXPECT_EQ(-largest * 2, -largest);
    EXPECT_EQ(largest / 0.1_d, largest);
    EXPECT_EQ(Decimal(1e30), largest);
    EXPECT_EQ(Decimal(-std::numeric_limits<float>::infinity()), -largest);
    EXPECT_EQ(Decimal(std::nan("")), 0);
    EXPECT_EQ(5_d / 0, 0);
    EXPECT_EQ(5_d % 0, 0);
}

TEST(Decimal, ComparesByValueWhateverTheNumberOfPlaces) {
    EXPECT_EQ(1.50_d, 1.5_d);
    EXPECT_EQ(-0.0_d, 0);
    EXPECT_LT(-2, 0.0000000000000000000000000001_d);
    EXPECT_LT(largest - 1, largest);
    // Bringing both to the same number of places would overflow, so the comparison must manage
    // without that.
    EXPECT_GT(largest, 0.0000000000000000000000000001_d);
}

TEST(Decimal, RoundsEachWay) {
    struct {
        Decimal value;
        int floor, truncate, round, round_away;
    } cases[] = {
        {2.5_d, 2, 2, 2, 3}, {-2.5_d, -3, -2, -2, -3}, {3.5_d, 3, 3, 4, 4}, {-0.2_d, -1, 0, 0, 0}, {7_d, 7, 7, 7, 7},
    };
    for (const auto& each : cases) {
        EXPECT_EQ(floor(each.value), each.floor) << each.value;
        EXPECT_EQ(truncate(each.value), each.truncate) << each.value;
        EXPECT_EQ(round(each.value), each.round) << each.value;
        EXPECT_EQ(round_away(each.value), each.round_away) << each.value;
    }
    EXPECT_EQ(round(0.125_d, 2), 0.12_d);
    EXPECT_EQ(round_away(0.125_d, 2), 0.13_d);
}

TEST(Decimal, KeepsTheDigitsThatABinaryNumberReallyHas) {
    // A float keeps seven digits and a double fifteen. This difference is about 0.58333337 as a
    // float, hence the 4 at the end.
    EXPECT_EQ(to_text(Decimal(1 - 500.0f / 1200)), "0.5833334");
    EXPECT_EQ(to_text(Decimal(1.3f)), "1.3");
    EXPECT_EQ(to_text(Decimal(123456789.0f)), "123456800");
    EXPECT_EQ(to_text(Decimal(0.1 + 0.2)), "0.3");
    EXPECT_EQ(to_text(Decimal(999.999999999999)), "999.999999999999");
    EXPECT_EQ(to_text(Decimal(19174410399529.94921875)), "19174410399529.9");
    EXPECT_EQ(to_text(Decimal(-0.00001234)), "-0.00001234");
}

TEST(Decimal, BecomesABinaryNumberAgain) {
    EXPECT_EQ(static_cast<float>(0.1_d), 0.1f);
    EXPECT_EQ(static_cast<double>(-1234.5678_d), -1234.5678);
    EXPECT_EQ(static_cast<int>(-7.9_d), -7);
    // Out of range means the nearest limit, not a wrapped value.
    EXPECT_EQ(static_cast<int>(3000000000_d), std::numeric_limits<int>::max());
    EXPECT_EQ(static_cast<std::int64_t>(-largest), std::numeric_limits<std::int64_t>::min());
}

TEST(Decimal, ReadsOnlyWholeNumberTexts) {
    EXPECT_EQ(Decimal::from(" +007.50 "), 7.5_d);
    EXPECT_EQ(Decimal::from("-.5"), -0.5_d);
    // Surplus places are rounded away, whereas a whole part that is too large, like the last text
    // below, is refused.
    EXPECT_EQ(Decimal::from("0." + std::string(60, '0') + "1"), 0);
    for (const char* text : {"", "-", ".", "1,5", "1.2.3", "12a", "--1", "1e5", "79228162514264337593543950336"}) {
        EXPECT_FALSE(Decimal::from(text)) << text;
    }
}

}  // namespace
