/*
 * Checks the two rules that govern fusion, each as a table of cases: which grades a hero may turn
 * into next, and which hero or grade serves as the first material.
 */
#include "heroes/evolution/fusion.h"

#include <gtest/gtest.h>

// An empty list ends the road, as at grade 26 of type 2; a fork gives two grades.
TEST(Fusion, LeadsToTheNextStar) {
    struct Case {
        int type, grade;
        std::vector<int> next;
    } cases[] = {{2, 0, {1}},  {2, 1, {3, 4}}, {2, 3, {6}},   {58, 2, {4, 5}}, {7, 4, {7, 8}},
                 {2, 7, {10}}, {2, 10, {13}},  {2, 23, {26}}, {2, 26, {}},     {0, 0, {}}};
    for (auto& [type, grade, next] : cases) EXPECT_EQ(next_grades(type, grade), next) << type << " " << grade;
}

// A bound material must share the hero's kind: {12, 1} is refused for {2, 1} when bound and
// accepted when not.
TEST(Fusion, TheFirstMaterialIsLikeTheHero) {
    // Types 2 and 3 are animals, 12 is a slayer.
    struct Case {
        HeroForm hero, material;
        bool bound, fits;
    } cases[] = {{{2, 1}, {3, 2}, true, true},     {{2, 1}, {12, 1}, true, false}, {{2, 1}, {12, 1}, false, true},
                 {{2, 1}, {3, 3}, false, false},   {{2, 7}, {2, 6}, true, false},  {{2, 7}, {2, 7}, true, true},
                 {{2, 9}, {3, 10}, true, true},    {{2, 12}, {2, 13}, true, true}, {{2, 12}, {3, 12}, true, false},
                 {{2, 18}, {12, 16}, false, true}, {{2, 18}, {2, 18}, true, false}};
    for (auto& [hero, material, bound, fits] : cases)
        EXPECT_EQ(can_be_fused(hero, material, bound), fits) << hero.grade << " with " << material.grade;
    EXPECT_TRUE(can_be_fused({2, 9}, 2, true) && can_be_fused({2, 9}, 0, false));
    EXPECT_FALSE(can_be_fused({2, 9}, 0, true) || can_be_fused({2, 7}, 2, true));
}
