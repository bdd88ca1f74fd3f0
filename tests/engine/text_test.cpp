/*
 * Checks the helpers that cut, group, trim and measure UTF-8 text, above all where marks are
 * missing, doubled or at the end.
 */
#include "engine/text.h"

namespace {

TEST(Text, SplitKeepsEmptyFields) {
    EXPECT_EQ(split("7——gold—", mark::dash), (Fields{"7", "", "gold", ""}));
    EXPECT_EQ(split("", mark::dash), Fields{""});
    EXPECT_EQ(split("1_25/2_30/", "_", "/"), (Fields{"1", "25", "2", "30", ""}));
}

TEST(Text, RecordsLeaveOutAnUnfinishedLastOne) {
    // After one field is skipped, a, 1, b, 2 and c remain; c has no partner and is dropped.
    EXPECT_EQ(records(split("head—a—1—b—2—c", "—"), 2, 1), (std::vector<Fields>{{"a", "1"}, {"b", "2"}}));
    // A start beyond the last field gives no records.
    EXPECT_TRUE(records(split("", "—"), 2, 5).empty());
}

TEST(Text, CutsAtTheFirstAndTheLastMark) {
    const std::string_view text = "a⌽b⌽c";
    EXPECT_EQ(before_first(text, "⌽"), "a");
    EXPECT_EQ(before_last(text, "⌽"), "a⌽b");
    EXPECT_EQ(after_first(text, "⌽"), "b⌽c");
    EXPECT_EQ(after_last(text, "⌽"), "c");
    EXPECT_FALSE(before_first(text, "⌓"));
    EXPECT_FALSE(after_last(text, "⌓"));
}

TEST(Text, ASectionRunsFromItsFirstMarkToTheLastNextOne) {
    EXPECT_EQ(section("x‖a‗b‖c‗d", "‖", "‗"), "a‗b‖c");
    // The last ‗ lies before the ‖ and doesn't count, so the section runs to the end.
    EXPECT_EQ(section("x‗y‖a", "‖", "‗"), "a");
    EXPECT_FALSE(section("x‗y", "‖", "‗"));
}

TEST(Text, TrimsAndRaisesLetters) {
    EXPECT_EQ(trim("\t a b \r\n"), "a b");
    EXPECT_EQ(trim(" \n"), "");
    // ÷ stands among the small letters of Latin-1 without being one, and neither ÿ nor ß has its
    // capital there, so these three stay.
    EXPECT_EQ(upper("delete é÷ÿ ёжик хлеб — 9ß"), "DELETE É÷ÿ ЁЖИК ХЛЕБ — 9ß");
    // A first byte without its second is left as it is.
    EXPECT_EQ(upper("a\xD0"), "A\xD0");
}

// The first three characters take one unit each and the emoji, beyond U+FFFF, takes two.
TEST(Text, CountsUnitsOfSixteenBits) { EXPECT_EQ(length_in_units("aё—😀"), 5u); }

}  // namespace
