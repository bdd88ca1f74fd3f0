/*
 * Checks how tagged text is cut into pieces of one look each, and how a player's name is kept from
 * acting as tags. The helper outlined writes the pieces as one string, so that a whole result fits
 * into a table row.
 */
#include "engine/rich_text.h"

#include <gtest/gtest.h>

namespace {

// Pieces behind bars, each with its marks: colour by its first letter, b, u and a size that isn't 20.
std::string outlined(const std::string& raw) {
    std::string all;
    for (auto& piece : read_rich_text(raw, {.text = "", .colour = white, .size = 20})) {
        std::string marks;
        if (piece.colour != white) marks += piece.colour.g > 0.5f ? "G" : piece.colour.r > 0.5f ? "R" : "K";
        if (piece.bold) marks += "b";
        if (piece.underlined) marks += "u";
        if (piece.size != 20) marks += std::to_string(int(piece.size));
        all += marks + "|" + piece.text + "|";
    }
    return all;
}

TEST(RichTextTest, TagsSplitTheText) {
    // A closing tag returns to the look around it, and one that closes nothing is dropped. A size
    // in percent is of the basic 20, so 50% gives 10. Unknown tags stay as letters.
    struct {
        std::string raw, pieces;
    } cases[] = {
        {"plain", "|plain|"},
        {"", ""},
        {"a<#f00>b</color>c", "|a|R|b||c|"},
        {"<#F00F>b", "R|b|"},
        {"<color=green>a<#FF0000>b</color>c</color>d", "G|a|R|b|G|c||d|"},
        {"<b>a<u>b</u></b><size=30>c</size><size=50%>d", "b|a|bu|b|30|c|10|d|"},
        {"<u><link=\"name_5\">Ann</link></u>", "u|Ann|"},
        {"<gradient=\"MythicText\">x</gradient>y", "G|x||y|"},
        {"<gradient=\"Unknown\">x", "|<gradient=\"Unknown\">x|"},
        {"1 < 2 <i>x</i> <color=nothing>", "|1 < 2 <i>x</i> <color=nothing>|"},
        {"</b>a\r\nb<", "|a\nb<|"},
        {"<<b>a", "|<|b|a|"},
    };
    for (auto& [raw, pieces] : cases) EXPECT_EQ(outlined(raw), pieces) << raw;
}

TEST(RichTextTest, APlayersTagsAreLettersAmongThoseOfATextAroundThem) {
    for (const std::string name : {"Ann", "<size=99>Ann", "</color>", "<<b>>", "<#f00", "<", "1 < 2"}) {
        // The name has to come out as one green piece, even "</color>", which would otherwise end
        // the green early.
        EXPECT_EQ(outlined("<#0f0>" + with_plain_tags(name) + "</color>, <b>hello"), "G|" + name + "||, |b|hello|");
        EXPECT_EQ(with_live_tags(with_plain_tags(name)), name);
    }
}

}  // namespace
