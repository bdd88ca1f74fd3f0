/*
 * Checks how a slider limits and rounds what is written to it, and when it calls its handler. The
 * cases run in order on one slider, so each starts from the value, bounds and rounding that the
 * ones before it left.
 */
#include <gtest/gtest.h>

#include "engine/parts.h"

TEST(SliderTest, ItsHandlerHearsOfEveryTrueChange) {
    Slider slider;
    std::vector<float> heard;
    slider.on_change = [&] {
        heard.push_back(slider.value());
        // The handler writes the same value again. Were that to count as a change, it would call
        // itself without end.
        slider.set(slider.value());
    };
    struct {
        std::string why;
        std::function<void()> write;
        float value;
        bool tells;
    } cases[] = {
        {"held at the maximum", [&] { slider.set(5); }, 1, true},
        {"still there", [&] { slider.set(9); }, 1, false},
        {"a bound moves it", [&] { slider.set_minimum(3); }, 3, true},
        {"the maximum, now below the minimum, counts as that", [&] { slider.set(4); }, 3, false},
        {"and is itself again",
         [&] {
             slider.set_minimum(0);
             slider.set(4);
         },
         1, true},
        {"no number", [&] { slider.set(std::nanf("")); }, 0, true},
        {"a bound that is no number",
         [&] {
             slider.set_maximum(std::nanf(""));
             slider.set(1);
         },
         0, false},
        {"rounded",
         [&] {
             // The value is 0 before this and stays 0 under the new maximum and the rounding, so 3
             // is the one change heard.
             slider.set_maximum(10);
             slider.set_whole_numbers(true);
             slider.set(2.6f);
         },
         3, true},
        {"in silence", [&] { slider.set_without_event(7); }, 7, false},
    };
    for (auto& [why, write, value, tells] : cases) {
        heard.clear();
        write();
        EXPECT_EQ(slider.value(), value) << why;
        EXPECT_EQ(heard, tells ? std::vector{value} : std::vector<float>{}) << why;
    }
}

TEST(SliderTest, AFailingHandlerDoesNotStopWhoeverWrote) {
    Slider slider;
    slider.on_change = [] { throw std::runtime_error("broken"); };
    EXPECT_NO_THROW(slider.set(1));
}
