/*
 * Checks that the global colour filter acts on tinted, transparent and grey pictures and on the
 * background. Each case is photographed without and with the filter, and the middle pixel of the
 * second picture must be the matrix applied to that of the first.
 */
#include "engine/colour_filter.h"

#include <gtest/gtest.h>

#include "engine/engine.h"
#include "engine/files.h"
#include "engine/picture_files.h"
#include "engine/screen.h"
#include "engine/temporary_folder.h"

namespace {

struct ColourFilterTest : testing::Test {
    TemporaryFolder folder;
    Screen screen{false};
    Node* root = add_scene().add_root("root");

    // Of the screen's middle.
    SDL_Color shown() {
        EXPECT_TRUE(screen.save_picture(folder / "shot.png"));
        const Surface shot = decode_picture(read_file(folder / "shot.png").value());
        // Row 360, column 640, at four bytes a pixel; the picture covers this point until it is
        // hidden.
        const auto* middle = static_cast<std::uint8_t*>(shot->pixels) + 360 * shot->pitch + 640 * 4;
        return {middle[0], middle[1], middle[2], 255};
    }
};

TEST_F(ColourFilterTest, ChangesWhateverIsDrawn) {
    Node* picture = root->add_child();
    picture->resize({400, 400});
    picture->picture = Picture("White");
    // Each change is added to those before it.
    const std::pair<const char*, std::function<void()>> cases[] = {
        {"a tint", [&] { picture->colour = {0.2f, 0.8f, 0.4f}; }},
        {"half seen through", [&] { picture->opacity = 0.5f; }},
        {"a dark one", [&] { picture->colour = {0.1f, 0.3f, 0}; }},
        {"greyed", [&] { picture->material = "Grayscale"; }},
        {"what is behind all", [&] { picture->hide(); }},
    };
    // Each row makes one output channel from red, green and blue. A plain 51, 204, 102 becomes
    // 153, 51 and 127.5.
    const ColourMatrix swapped{{{{0, 0.5f, 0.5f}, {1, 0, 0}, {0, 0.25f, 0.75f}}}};
    for (auto& [what, change] : cases) {
        change();
        colour_filter = {};
        const SDL_Color plain = shown();
        colour_filter = swapped;
        const SDL_Color filtered = shown();
        EXPECT_NEAR(filtered.r, (plain.g + plain.b) / 2.f, 3) << what;
        EXPECT_NEAR(filtered.g, plain.r, 3) << what;
        EXPECT_NEAR(filtered.b, plain.g / 4.f + plain.b * 0.75f, 3) << what;
    }
    // The filter is global and would otherwise colour later tests.
    colour_filter = {};
}

}  // namespace
