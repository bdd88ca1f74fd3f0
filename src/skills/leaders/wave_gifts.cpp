/*
 * Holds the gifts that leaders make at the start of a wave, by leader type and then by grade. The
 * helpers build the lists of rows that several types share, differing in the effect's number and
 * in where its values stand. give_gifts takes the first row whose grades fit, so the order within
 * a list matters wherever ranges overlap.
 */
#include "skills/leaders/leader_skills.h"

// Most name two places up to grade 8 and three from grade 9 on, with the effect's values behind them.
static std::vector<LeaderGift> two_or_three_places(int blessing, std::vector<int> values) {
    // A third named place pushes the effect's values back by one. {3, 4} behind two places becomes
    // {4, 5} behind three.
    std::vector<int> moved = values;
    for (int& value : moved) ++value;
    return {{any_lower, 8, named(2), blessing, values}, {9, any_higher, named(3), blessing, moved}};
}

// The same with a grade 1 that names one place.
static std::vector<LeaderGift> one_to_three_places(int blessing, std::vector<int> values) {
    std::vector<LeaderGift> gifts = two_or_three_places(blessing, values);
    // With one place fewer the values move forward: {3} becomes {2}. This comes after the other
    // rows are built, since they count from the places as passed in.
    for (int& value : values) --value;
    // Must go in front, because the row up to grade 8 covers grade 1 as well and would be found
    // first.
    gifts.insert(gifts.begin(), {1, 1, named(1), blessing, values});
    return gifts;
}

// Some types share these places,
static std::vector<LeaderGift> by_columns(int blessing, std::vector<int> values_at_grade_7) {
    // The places are fixed here, yet the values still begin at the third or fourth. Grades without
    // a row, such as 2, 5 and 8, give nothing, and the leader isn't seen to cast.
    return {{1, 1, places(1, 4), blessing, {3, 4}},    {3, 3, places(1, 4), blessing, {3, 4}},
            {6, 6, places(0, 2), blessing, {3, 4}},    {7, 7, places(3, 5), blessing, values_at_grade_7},
            {9, 9, places(0, 2, 4), blessing, {4, 5}}, {10, 10, places(1, 3, 5), blessing, {4, 5}}};
}

// and others these.
static std::vector<LeaderGift> at_each_grade(int blessing) {
    // The effect has a single value, and its place moves with the grade: the second at 3 and 4,
    // the third at 6 and 7, the fourth at 9 and 10.
    return {{3, 3, places(1), blessing, {2}},       {4, 4, places(4), blessing, {2}},
            {6, 6, places(0, 2), blessing, {3}},    {7, 7, places(3, 5), blessing, {3}},
            {9, 9, places(0, 2, 4), blessing, {4}}, {10, 10, places(1, 3, 5), blessing, {4}}};
}

using enum Chosen;

// Where a row names places, its values must start behind them: named(2) uses up values 1 and 2.
// Type 20 needs its grade 1 row first, for the next one reaches down to any_lower, while the
// ranges of type 51 don't overlap and may stand in any order. For type 33 the grade chooses the
// effect itself, from 537 to 540. The map is filled by code that runs at program start, so
// initializers of statics in other files mustn't read it.
const std::unordered_map<int, LeaderSkill> wave_gifts = {
    {1, {two_or_three_places(534, {3, 4, 5}), true}},
    {8, {two_or_three_places(517, {3, 4})}},
    {11, {two_or_three_places(518, {3})}},
    {12,
     {{{1, 1, anywhere, 500, {2}, as_many_as_value_1},
       {3, 3, anywhere, 500, {2}, as_many_as_value_1},
       {6, 6, places(0, 2), 500, {3}},
       {7, 7, places(3, 5), 500, {3}},
       {9, 9, in_front, 500, {1}},
       {10, 10, behind, 500, {1}}},
      true}},
    {13,
     {{{3, 3, places(1), 503, {2}},
       {4, 4, places(4), 503, {2}},
       {6, 6, places(0, 2), 503, {3}},
       {7, 7, places(3, 5), 503, {3}},
       {9, 9, behind, 503, {4}},
       {10, 10, in_front, 503, {4}}},
      true}},
    {16,
     {{{6, 6, places(0, 2, 4), 501, {4, 5}},
       {7, 7, places(1, 3, 5), 501, {4, 5}},
       {9, 9, places(0, 2, 4), 501, {4, 5}},
       {10, 10, places(1, 3, 5), 501, {4, 5}}}}},
    {17, {at_each_grade(502)}},
    {18,
     {{{6, 6, places(0, 2), 510, {3}},
       {7, 7, places(3, 5), 510, {3}},
       {9, 9, in_front, 510, {1}},
       {10, 10, behind, 510, {1}}}}},
    {19, {{{any_lower, 4, named(1), 511, {2, 3}, one}, {6, 7, named(2), 511, {3, 4}}, {9, 10, named(3), 511, {4, 5}}}}},
    {20,
     {{{1, 1, places(1), 512, {2, 3}}, {any_lower, 8, named(2), 512, {3, 4}}, {9, any_higher, named(3), 512, {4, 5}}}}},
    {23, {one_to_three_places(516, {3})}},
    {24, {two_or_three_places(532, {4, 5, 6})}},
    {25, {two_or_three_places(533, {3, 4, 5, 6})}},
    {28, {{{any_lower, 8, named(2), 522, {3, 5}}, {9, 10, named(3), 522, {4, 6}}}}},
    {29, {two_or_three_places(509, {4})}},
    {30, {two_or_three_places(508, {3, 4})}},
    {33,
     {{{1, 1, named(2), 537, {3, 4}},
       {3, 4, named(2), 538, {3, 4}},
       {6, 7, named(2), 539, {3, 4}},
       {9, 10, named(3), 540, {4, 5}}}}},
    {35,
     {{{1, 1, named(1), 524, {2, 3, 4}}, {any_lower, 8, named(2), 524, {3, 4, 5}}, {9, 10, named(3), 524, {4, 5, 6}}}}},
    {38, {two_or_three_places(519, {3, 4}), true}},
    {39, {{{any_lower, 8, named(2), 523, {3, 4}}, {9, 10, named(3), 523, {4, 5}}}}},
    {41, {two_or_three_places(525, {3, 4})}},
    {45, {at_each_grade(505)}},
    {46, {by_columns(536, {3, 4})}},
    {47, {by_columns(506, {3, 4})}},
    {48, {by_columns(507, {4, 5})}},
    {50, {one_to_three_places(521, {3, 4})}},
    {51,
     {{{1, 1, named(2), 513, {3}},
       {6, 7, named(2), 513, {3}},
       {3, 4, named(1), 513, {2}},
       {9, 10, named(3), 513, {4}}}}},
    {53, {one_to_three_places(514, {3, 4, 5})}},
    {65, {two_or_three_places(526, {3, 4})}},
    {66, {two_or_three_places(527, {3}), true}},
};
