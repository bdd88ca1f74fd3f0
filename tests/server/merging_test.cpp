/*
 * Merges two special artefacts into one of the next level and checks both the answer and the
 * account's list. The refused pairs come first and must leave the list as it was; the two merges
 * after them build on each other.
 */
#include "practice_account.h"

// Hero 2 wears artefact 1, hero 6 artefact 5.
TEST(PracticeMerging, TakesTwoThatAreAlike) {
    PracticeAccount game;
    auto& artefacts = game.account.special_artefacts;
    // The numbers are id, type, level and the wearer, who is left out where nobody wears it.
    const std::vector<practice::SpecialArtefact> before = {{1, 3, 10, 2}, {2, 3, 10}, {3, 3, 11}, {4, 4, 10},
                                                           {5, 3, 10, 6}, {6, 1, 40}, {7, 1, 40}};
    artefacts = before;
    const auto merge = [&](const char* first, const char* second, const char* wearer) {
        return game.ask("m_StartMerge", {{"id_item_1", first}, {"id_item_2", second}, {"replace_id", wearer}});
    };
    for (auto [first, second, wearer, why] :
         std::initializer_list<std::array<const char*, 4>>{{"2", "2", "0", "one and the same"},
                                                           {"2", "3", "0", "another level"},
                                                           {"2", "4", "0", "another type"},
                                                           {"2", "99", "0", "nobody has it"},
                                                           {"2", "5", "0", "a hero wears the copy"},
                                                           {"1", "2", "0", "a hero wears it"},
                                                           {"1", "2", "6", "another hero wears it"},
                                                           {"6", "7", "0", "the highest level"}})
        EXPECT_EQ(merge(first, second, wearer), "Error: 009") << why;
    EXPECT_EQ(artefacts, before);

    // Artefacts 1 and 2 go; the new one gets id 8 after the highest, 7, keeps type 3 and hero 2,
    // and rises from level 10 to 11.
    EXPECT_EQ(merge("1", "2", "2"), "8—3—11");
    EXPECT_EQ(artefacts.back(), (practice::SpecialArtefact{8, 3, 11, 2}));
    // Hero 2 wears number 8 now, so it merges only when he is named.
    EXPECT_EQ(merge("3", "8", "0"), "Error: 009");
    EXPECT_EQ(merge("8", "3", "2"), "9—3—12");
    // A merge takes two and adds one: 7, then 6, then 5.
    EXPECT_EQ(artefacts.size(), 5u);
}
