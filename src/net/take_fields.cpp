/*
 * Turns text fields into typed members in two passes over the same list. The first pass only reads
 * and checks, the second writes, so a bad field at the very end still leaves each member
 * untouched.
 */
#include "net/take_fields.h"

#include "engine/numbers.h"

// The second parameter only picks the overload by the member's type; its value is ignored.
static std::optional<bool> read(std::string_view text, bool) { return text == "1"; }
static std::optional<int> read(std::string_view text, int) { return read_int(text); }
static std::optional<float> read(std::string_view text, float) { return read_float(text); }
static std::optional<double> read(std::string_view text, double) { return read_double(text); }
static std::optional<Decimal> read(std::string_view text, Decimal) { return Decimal::from(text); }

bool take_fields(const Fields& fields, std::initializer_list<FieldTaker> takers) {
    auto take = [&](std::size_t field, std::optional<int> least, auto members, bool write) {
        // An array of 3 from field 8 on needs 11 fields; with 10 it fails before anything is read.
        if (field + members.size() > fields.size()) return false;
        for (auto& member : members) {
            const auto value = read(fields[field++], member);
            // An absent `least` compares lower than any value, so it sets no limit.
            if (!value || value < least) return false;
            if (write) member = *value;
        }
        return true;
    };
    for (const bool write : {false, true})
        for (auto& taker : takers)
            if (!std::visit([&](auto members) { return take(taker.field, taker.least, members, write); },
                            taker.members))
                return false;
    return true;
}
