/*
 * Checks how tagged text is laid out and drawn. The link tests sample points on a node with
 * link_at, the picture tests draw through write_text and look at the size or pixels of the
 * surface, and one test measures parts of a text with boxes_of. Heights on a node or in a box grow
 * upwards from the middle, while the rows of a picture are counted downwards.
 */
#include "engine/written_text.h"

#include <gtest/gtest.h>

#include "engine/pixels.h"
#include "engine/scene.h"

// Looks along a line of the text for what can be tapped there.
static std::string links_along(const Node& text, float y) {
    std::string found;
    for (float x = -text.size().x / 2; x < text.size().x / 2; ++x) {
        // The sample is shifted by the node's position: at {100, -50} with a width of 400 it runs
        // from x = -100 to 299.
        const std::string link = link_at(text, Vec2{x, y} + text.position.flat());
        // Every string ends with an empty one, so gaps add nothing, and a link met at many
        // neighbouring samples is added once.
        if (!found.ends_with(link)) found += link;
    }
    return found;
}

TEST(TextLinks, LieWhereTheirWordsAreWritten) {
    Node& text = *add_scene().add_root("News");
    text.position = {100, -50};
    text.resize({400, 60});
    text.text_size = 20;
    text.text = "Ann has met <link=\"hero\">the Old Tusker</link>, and <u><link=leader>Bob</link></u>";
    for (const auto align : {Look::left, Look::centre, Look::right}) {
        text.align = align;
        EXPECT_EQ(links_along(text, 0), "heroleader");
        // 28 is still inside the node, whose half height is 30, but above its single line of
        // letters.
        EXPECT_EQ(links_along(text, 28), "");
    }
    text.align = Look::left;
    // This point is 5 from the left edge of the node, on "Ann", which stands before the first
    // link.
    EXPECT_EQ(link_at(text, {-95, -50}), "");
    text.text = "Two lines\n<link=below>of text</link>";
    EXPECT_EQ(links_along(text, 12) + "|" + links_along(text, -12), "|below");
}

// A text of a node that is as large as the room.
static Surface written(const std::string& text, Vec2 room) { return write_text(text, {.room = room}); }

TEST(WrittenText, StaysInItsRoom) {
    const std::string word(200, 'w');
    const struct {
        std::string why, text;
        Vec2 room;
    } cases[] = {{"a word longer than a line", word, {664, 58}},
                 {"in pieces of other looks", "Hello <b>" + word + "</b>" + word, {664, 58}},
                 {"signs", "a🔥🔥🔥🔥🔥🔥🔥🔥🔥🔥🔥🔥🔥🔥🔥🔥🔥🔥🔥🔥", {100, 60}},
                 {"large letters", "<size=200>Hi", {664, 58}},
                 {"large letters that wrap", "<size=200>Hello, who is there? " + word, {664, 58}},
                 {"more lines than there is room for", "a\n\n\n\n\n\n\n\n\n\n\n\n\n\n\n\n\nb", {200, 60}}};
    for (auto& [why, text, room] : cases) {
        const Surface picture = written(text, room);
        // The test stops here without a picture, because the next lines read through it.
        ASSERT_TRUE(picture) << why;
        EXPECT_LE(picture->w, room.x) << why;
        EXPECT_LE(picture->h, room.y) << why;
    }
}

TEST(WrittenText, AWordInTwoColoursIsNotParted) {
    const Surface one = written("Hello everybody", {140, 60}),
                  two = written("Hello <#f00>every</color>body", {140, 60});
    // Equal heights mean equally many lines: a tag inside a word must not become a place to wrap.
    EXPECT_EQ(one->h, two->h);
    EXPECT_NEAR(one->w, two->w, 2);
}

// What no font has is the same box everywhere.
TEST(WrittenText, SignsAreDrawnAmongLetters) {
    const Surface fire = written("a🔥", {}), unicorn = written("a🦄", {}), letter = written("a", {});
    EXPECT_GT(fire->w, letter->w);
    const auto ink = [](const Surface& picture) {
        return std::string(static_cast<const char*>(picture->pixels), std::size_t(picture->pitch) * picture->h);
    };
    EXPECT_NE(ink(fire), ink(unicorn));
    EXPECT_EQ(ink(written("a👍🏽", {})), ink(written("a👍", {}))) << "the tone of a hand is no sign of its own";
}

TEST(WrittenText, PartsAreFoundLineByLine) {
    const TextStyle style{.align = Look::left, .room = {100, 120}, .tags = false};
    const std::string text = "One two three\nfour", word(30, 'w');
    const auto all = boxes_of(0, text.size(), text, style);
    // The space at 7 and the line break at 13 end their lines, so 8 and 14 begin the next ones and
    // 18 is the end of the text.
    ASSERT_EQ(all.size(), 3u);  // "One two", "three", "four"
    for (std::size_t line = 1; line < all.size(); ++line)
        EXPECT_NEAR(all[line - 1].middle.y - all[line].middle.y, all[line].size.y, 1);
    const struct {
        std::size_t place, line;
        bool at_begin;
    } places[] = {{0, 0, true}, {7, 0, false}, {8, 1, true}, {13, 1, false}, {14, 2, true}, {18, 2, false}};
    for (auto& [place, line, at_begin] : places) {
        // An empty range gives a box without width, which marks the place between two letters.
        const TextBox box = boxes_of(place, place, text, style).at(0);
        EXPECT_EQ(box.size.x, 0);
        EXPECT_EQ(box.middle.y, all[line].middle.y) << place;
        EXPECT_NEAR(box.middle.x, all[line].middle.x + all[line].size.x * (at_begin ? -0.5f : 0.5f), 0.1f) << place;
    }
    // A word without spaces is cut into pieces, each of which must lie within 50 of the middle,
    // half of the room's 100.
    for (const TextBox& box : boxes_of(0, word.size(), word, style))
        EXPECT_LE(std::abs(box.middle.x) + box.size.x / 2, 50);
    EXPECT_EQ(boxes_of(0, 0, "", style).at(0).middle.y, 0);
    // Place 4 is behind the line break and so on a new line, below place 3, even though nothing is
    // written there.
    EXPECT_LT(boxes_of(4, 4, "One\n", style).at(0).middle.y, boxes_of(3, 3, "One\n", style).at(0).middle.y);
}

TEST(WrittenText, AGradientChangesItsColourDownwards) {
    const Surface picture = written("<gradient=MythicText>l</gradient>", {});
    const auto solid = [&](int y) {
        const SDL_Color* row = row_of(*picture, y);
        // The most opaque pixel stands for the row, since the edges of a letter are fainter.
        return *std::max_element(row, row + picture->w, [](auto& a, auto& b) { return a.a < b.a; });
    };
    const SDL_Color top = solid(picture->h / 3), foot = solid(picture->h * 2 / 3);
    // Both rows must really cross the letter, or comparing their colours would prove nothing.
    EXPECT_GT(top.a, 200);
    EXPECT_GT(foot.a, 200);
    EXPECT_GT(top.g, foot.g + 30);
}
