/*
 * Checks the text that CheckNumber makes of amounts from zero up to 29 digits, with and without
 * the resources flag.
 */
#include "menu/int_to_text.h"

#include <gtest/gtest.h>

// Shortened amounts are cut, so 1999999 gives 1.99m and not 2.00m. Shortening starts at 10000, or
// at 100000 with the flag. Below that a fraction is rounded to a whole number, as 2.5 to 3, and
// the negative amount stays in full.
TEST(IntToText, AmountsAreShortAndNeverRoundedUp) {
    struct Case {
        const char* value;
        bool resources;
        const char* text;
    } cases[] = {
        {"0", false, "0"},
        {"9999", false, "9999"},
        {"10000", false, "10.0k"},
        {"45678", false, "45.6k"},
        {"45678", true, "45678"},
        {"99999", true, "99999"},
        {"100000", true, "100.0k"},
        {"999999", false, "999.9k"},
        {"1000000", false, "1.00m"},
        {"1999999", false, "1.99m"},
        {"9999999", false, "9.99m"},
        {"10000000", false, "10.0m"},
        {"2.5", false, "3"},
        {"1234.5", false, "1235"},
        {"2147483647", false, "2.14b"},
        {"-2500000", false, "-2500000"},
        {"1000000000000000000000000000", false, "1.00oc"},
        {"50000000000000000000000000000", false, "50.0oc"},
    };
    for (auto& [value, resources, text] : cases)
        EXPECT_EQ(IntToText::CheckNumber(*Decimal::from(value), resources), text) << value;
}
