// Amounts as the player reads them: 999.9k, 1.25m.
#pragma once

#include "engine/decimal.h"

struct IntToText {
    // Resources stay whole up to 99999, other amounts up to 9999.
    static std::string CheckNumber(const Decimal& value, bool resources = false);
    static std::string CheckNumber(std::string_view server_text);  // 0 for what is no number
};
