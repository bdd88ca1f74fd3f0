/*
 * Scales an amount down by thousands and appends the suffix of that power; server text is parsed
 * first and then goes the same way.
 */
#include "menu/int_to_text.h"

#include "engine/numbers.h"

std::string IntToText::CheckNumber(const Decimal& value, bool resources) {
    static const char* AmountSuffixes[] = {"k", "m", "b", "t", "q", "Q", "s", "S", "oc"};
    if (value < (resources ? 100000 : 10000)) return formatted("{0:0}", value);

    Decimal divisor = 1000;
    std::size_t step = 0;
    while (step + 1 < std::size(AmountSuffixes) && divisor * 1000 <= value) divisor = divisor * 1000, ++step;
    // 1,250,000 leaves the loop with divisor 1,000,000 and step 1, which gives 1.25 and "m".
    // Beyond the last suffix only the quotient grows.
    Decimal quotient = value / divisor;
    // Cut, never rounded up: 999,999 is not yet a million.
    bool small = quotient < 10;
    Decimal places = small ? 100 : 10;
    return formatted(small ? "{0:F2}" : "{0:F1}", floor(quotient * places) / places) + AmountSuffixes[step];
}

std::string IntToText::CheckNumber(std::string_view server_text) {
    return CheckNumber(Decimal::from(server_text).value_or(0));
}
