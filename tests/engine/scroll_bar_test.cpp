/*
 * Builds a list, its rows, a bar and a thumb, and checks frame by frame that the thumb follows the
 * rows and that dragging it scrolls them.
 */
#include "engine/scroll_bar.h"

#include <gtest/gtest.h>

#include "engine/engine.h"
#include "engine/touch.h"

TEST(ScrollBar, ShowsWhichRowsAreSeenAndMovesThem) {
    Node& root = *add_scene().add_root("root");
    Node *list = root.add_child(), *rows = list->add_child(), *bar = root.add_child(), *thumb = bar->add_child();
    list->resize({200, 400});
    list->scroll->vertical = true;
    bar->picture = Picture("Field_back");
    bar->resize({12, 64});
    auto* scroll_bar = bar->add<ScrollBar>();
    scroll_bar->List = list;
    scroll_bar->Thumb = thumb;
    const auto expect_thumb = [&](Vec2 size, float y) {
        advance(0.1f);
        EXPECT_EQ(bar->opacity, 1);
        EXPECT_EQ(thumb->size(), size);
        EXPECT_NEAR(thumb->position.y, y, 0.1);
    };
    rows->resize({200, 400});
    advance(0.1f);
    EXPECT_EQ(bar->opacity, 0) << "all rows are seen";
    rows->resize({200, 800});
    // The bar is now as tall as the list, 400, and half the rows are seen, so the thumb is 200
    // tall and its centre can go from 100 to -100.
    expect_thumb({12, 200}, 100);
    fingers.press(0, {100, 50});
    expect_thumb({12, 200}, 100);
    fingers.move(0, {100, -30});
    expect_thumb({12, 200}, 20);
    fingers.move(0, {100, -300});
    expect_thumb({12, 200}, -100);
    fingers.release(0);
    advance(0.1f);
    EXPECT_EQ(rows->position.y, 200);
    // 400 * 400 / 80,000 would make a thumb of 2, so a least height of 40 holds.
    rows->resize({200, 80'000});
    expect_thumb({12, 40}, -180);
}
