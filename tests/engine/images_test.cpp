/*
 * Checks how pictures are kept, painted on other threads and put into pixels. The image cache is
 * driven by hand through the game clock, and the painter callback records which pictures had to be
 * made anew. The other tests paint into surfaces in memory and read the pixels, sizes or reports
 * back, so no window is needed.
 */
#include "engine/images.h"

#include <gtest/gtest.h>

#include "engine/clock.h"
#include "engine/landscape.h"
#include "engine/log.h"
#include "engine/other_painters.h"
#include "engine/pixels.h"
#include "engine/signs.h"

namespace {

TEST(Images, WhatWasShownStaysForMinutesWhileThereIsRoom) {
    const Surface memory = make_surface(1, 1);
    const Sdl<SDL_Renderer> renderer(SDL_CreateSoftwareRenderer(memory.get()));
    Images images(renderer.get());
    std::vector<int> made;
    const auto show = [&](int side) {
        images.get(std::to_string(side), [&] {
            made.push_back(side);
            return Painted{make_surface(side, side)};
        });
    };
    // Lets the given time pass at 60 frames a second, then shows both pictures and returns those
    // that were painted again. The list is cleared first, so paintings made between two calls do
    // not count.
    const auto show_after = [&](int seconds) {
        for (int frame = 0; frame < seconds * 60; ++frame) {
            ++game_clock.frame;
            images.next_frame();
        }
        made.clear();
        for (int side : {20, 1000}) show(side);
        return made;
    };
    EXPECT_EQ(show_after(0), (std::vector{20, 1000}));
    EXPECT_EQ(show_after(240), (std::vector<int>{}));
    EXPECT_EQ(show_after(3600), (std::vector{20, 1000}));

    constexpr int enough_to_fill_memory = 32;
    // These are about 33 million pixels in all. Ten seconds are far less than the 240 survived
    // above, so only the lack of room can have driven out both pictures.
    for (int i = 1; i <= enough_to_fill_memory; ++i) show(1000 + i);
    EXPECT_EQ(show_after(10), (std::vector{20, 1000}));
}

TEST(Signs, AreDrawnInTheirSizesBySeveralThreadsAtOnce) {
    const auto draw = [](int size) { return draw_sign("♞", Vec2{1, 1} * float(size), white, white); };
    std::vector<std::future<Surface>> drawn;
    for (int size = 20; size < 120; ++size) drawn.push_back(paint_elsewhere([=] { return draw(size); }));
    // The main thread draws the same signs while others may still be at work, and serves as the
    // measure.
    for (int size = 20; size < 120; ++size) EXPECT_EQ(drawn[size - 20].get()->h, draw(size)->h) << size;
}

TEST(OtherPainters, APaintingThatFailsIsNoneAndReported) {
    std::future<Surface> failed = paint_elsewhere([]() -> Surface { throw std::runtime_error("too large"); });
    // Makes sure the painter has thrown before its result is taken.
    wait_for_paintings();
    EXPECT_FALSE(take_painted(failed));
    EXPECT_EQ(latest_reports().back(), "a painting: too large");
}

TEST(Landscape, StarsAreSeenWhereTheyLookSmall) {
    const Colour dark = rgb(0x0c1030);
    const Landscape view{Landscape::hills, dark, dark, dark, dark, "", "night"};
    const auto stars = [&](int width, int height) {
        const Surface night = paint_landscape(view, width, height);
        int bright = 0;
        // Counts in the upper half only. The sky's red is 12, far below 99, so what counts must be
        // a star.
        for (int y = 0; y < height / 2; ++y)
            bright +=
                int(std::count_if(row_of(*night, y), row_of(*night, y) + width, [](auto& p) { return p.r > 99; }));
        return bright;
    };
    EXPECT_GT(stars(1280, 720), 20);
    EXPECT_EQ(stars(160, 90), 0);
}

TEST(Pixels, ManyArePaintedOnceEachAndOnlyInTheirPlace) {
    const Surface surface = make_surface(700, 500);
    // The place reaches beyond the surface, leaving x from 100 to 699 and y from 0 to 349. Half
    // opacity shows double work: blended twice, a pixel would have an alpha near 191 instead of
    // 128.
    paint_over(*surface, {100, -50, 1000, 400}, [](float x, float) { return Colour{x < 300 ? 1.f : 0.f, 0, 0, 0.5f}; });
    for (int y = 0; y < surface->h; ++y)
        for (int x = 0; x < surface->w; ++x) {
            const SDL_Color p = row_of(*surface, y)[x];
            const bool painted = x >= 100 && y < 350;
            ASSERT_EQ(p.a, painted ? 128 : 0) << x << " " << y;
            ASSERT_EQ(p.r, painted && x < 300 ? 255 : 0) << x << " " << y;
        }
}

}  // namespace
