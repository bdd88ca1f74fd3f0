/*
 * Checks the colour filters from the player's controls down to the matrix that is applied to
 * colours. Choosing a filter and moving its slider both end in the global colour_filter, which the
 * tests read directly. The chosen type and strength also go through the stored settings, so
 * loading the scene again stands for the next start. The last test measures the effect itself, on
 * pairs of colours that certain eyes confuse.
 */
#include "settings/colorblind.h"

#include <gtest/gtest.h>

#include "engine/colour_filter.h"
#include "main_scene.h"

namespace {

struct ColorblindTest : testing::Test {
    MainScene scene;
    ColorblindTest() { scene.run(0.1f); }
    void start_again() {
        // Settings outlive the scene, so what was stored before is what the new one reads.
        load_scene("Main");
        scene.run(0.2f);
    }
};

TEST_F(ColorblindTest, TheChosenFilterIsAsStrongAsItsSlider) {
    Colorblind& filters = *Colorblind::CB;
    EXPECT_FALSE(filters_colours()) << "for a new player";
    EXPECT_EQ(filters.Text_value_colorblind.at(2)->text, "1");

    filters.SwitchColor(2);
    EXPECT_TRUE(filters_colours() && filters.Slider_Colorblind.at(2)->slider->on);
    EXPECT_FALSE(filters.Slider_Colorblind.at(1)->slider->on);
    const ColourMatrix whole = colour_filter;
    // Setting the slider and applying it are two steps. It counts in tenths, so 5 blends the full
    // matrix by 0.5, and 0 turns the filter off.
    filters.Slider_Colorblind.at(2)->slider->set(5);
    filters.SwitchValue(2);
    EXPECT_EQ(colour_filter, whole.blended(0.5f));
    filters.Slider_Colorblind.at(2)->slider->set(0);
    filters.SwitchValue(2);
    EXPECT_FALSE(filters_colours());
}

TEST_F(ColorblindTest, TheNextStartKeepsBoth) {
    platform.settings.set("typeFilter", 3);
    platform.settings.set("valueFilter_3", 4);
    start_again();
    EXPECT_EQ(Colorblind::SelectedColorblind, 3);
    EXPECT_FLOAT_EQ(Colorblind::SelectedValueColorBlind, 0.4f);
    // A number beyond the last filter is brought down to 3 instead of being used as an index.
    platform.settings.set("typeFilter", 77);
    start_again();
    EXPECT_EQ(Colorblind::SelectedColorblind, 3) << "the last one there is";
}

// Colours that eyes without one kind of cones see alike must differ more to them with the filter.
TEST_F(ColorblindTest, EachFilterMovesApartWhatLooksAlike) {
    const struct {
        int filter;
        ColourMatrix seen;  // by such eyes
        Colour one, other;
    } cases[] = {
        {1,
         {{{{0.152f, 1.053f, -0.205f}, {0.115f, 0.786f, 0.099f}, {-0.004f, -0.048f, 1.052f}}}},
         {0.9f, 0.3f, 0.3f},
         {0.4f, 0.45f, 0.3f}},
        {2,
         {{{{0.367f, 0.861f, -0.228f}, {0.28f, 0.673f, 0.047f}, {-0.012f, 0.043f, 0.969f}}}},
         {0.9f, 0.3f, 0.3f},
         {0.5f, 0.5f, 0.3f}},
        {3,
         {{{{1.256f, -0.077f, -0.179f}, {-0.078f, 0.931f, 0.148f}, {0.005f, 0.691f, 0.304f}}}},
         {0.3f, 0.6f, 0.95f},
         {0.3f, 0.7f, 0.6f}},
    };
    for (auto& [filter, seen, one, other] : cases) {
        // Reads the global filter at each call, so the same function measures both before and
        // after the switch. Unfiltered, the second pair differs by 0.4 + 0.2 = 0.6 in itself, but
        // by about 0.025 + 0.023 + 0.013 = 0.061 to such eyes; the filter has to bring that above
        // 0.080.
        const auto difference = [&] {
            const Colour a = seen(colour_filter(one)), b = seen(colour_filter(other));
            return std::abs(a.r - b.r) + std::abs(a.g - b.g) + std::abs(a.b - b.b);
        };
        // Takes off the filter of the previous case, which would otherwise count into the first
        // measurement.
        colour_filter = {};
        const float before = difference();
        Colorblind::CB->SwitchColor(filter);
        EXPECT_GT(difference(), 1.3f * before) << filter;
    }
}

}  // namespace
