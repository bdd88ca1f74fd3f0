#include "engine/written_text.h"

#include <gtest/gtest.h>

#include "engine/scene.h"

// Looks along a line of the text for what can be tapped there.
static std::string links_along(const Node& text, float y) {
    std::string found;
    for (float x = -text.size().x / 2; x < text.size().x / 2; ++x) {
        const std::string link = link_at(text, Vec2{x, y} + text.position.flat());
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
        EXPECT_EQ(links_along(text, 28), "");
    }
    text.align = Look::left;
    EXPECT_EQ(link_at(text, {-95, -50}), "");
    text.text = "Two lines\n<link=below>of text</link>";
    EXPECT_EQ(links_along(text, 12) + "|" + links_along(text, -12), "|below");
}
