/*
 * Holds the gifts that leaders make at the start of a round, by leader type and then by grade.
 * give_gifts reads them, and a type or grade without a row gives nothing.
 */
#include "skills/leaders/leader_skills.h"

using enum Chosen;

// The last row of type 40 fits every grade, so it must stay last: grade 3 stops at 520, while
// grade 4 falls through to 5200.
const std::unordered_map<int, LeaderSkill> round_gifts = {
    {13, {{{1, 1, in_front, 503, {1}, one}, {2, 2, behind, 503, {1}, one}}, true}},
    {16,
     {{{1, 1, anywhere, 501, {2, 3}, each_by_chance_of_value_1},
       {3, 3, anywhere, 501, {2, 3}, each_by_chance_of_value_1}}}},
    {17, {{{1, 1, in_front, 502, {1}, one}, {2, 2, behind, 502, {1}, one}}}},
    {18,
     {{{1, 1, anywhere, 510, {2}, as_many_as_value_1},
       {3, 3, in_front, 510, {2}, as_many_as_value_1},
       {4, 4, behind, 510, {2}, as_many_as_value_1}}}},
    {40,
     {{{1, 1, anywhere, 520, {2, 3}, each_by_chance_of_value_1},
       {3, 3, anywhere, 520, {2, 3}, each_by_chance_of_value_1},
       {6, 6, anywhere, 520, {2, 3}, each_by_chance_of_value_1},
       {9, 9, anywhere, 520, {2, 3}, each_by_chance_of_value_1},
       {any_lower, any_higher, anywhere, 5200, {2, 3}, each_by_chance_of_value_1}}}},
    {45, {{{1, 1, anywhere, 505, {2}, as_many_as_value_1}}}},
};
