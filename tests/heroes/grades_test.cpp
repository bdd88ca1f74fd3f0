/*
 * Checks what follows from a grade alone: grades 0 to 8 are the forms themselves, and from 9 on
 * three grades share each star count while the form runs through 6 to 8 again.
 */
#include <gtest/gtest.h>

#include "heroes/unit.h"

TEST(Grades, TellFormStarsLevelCapAndPassives) {
    struct Case {
        int grade, form, stars, cap;
    } cases[] = {
        {0, 0, 1, 20},   {1, 1, 2, 40},    {2, 2, 2, 40},    {3, 3, 3, 60},   {5, 5, 3, 60},
        {6, 6, 4, 80},   {8, 8, 4, 80},    {9, 6, 5, 100},   {11, 8, 5, 100}, {12, 6, 6, 100},
        {20, 8, 8, 100}, {26, 8, 10, 100}, {27, 6, 11, 100},
    };
    for (auto& [grade, form, stars, cap] : cases) {
        EXPECT_EQ(form_index(grade), form) << grade;
        EXPECT_EQ(star_count(grade), stars) << grade;
        EXPECT_EQ(level_cap(grade), cap) << grade;
        EXPECT_EQ(passive_entry(grade, stars), form) << grade;
    }
}
