/*
 * Checks which class and forms a hero type has and which branches a form can still evolve into.
 * Unit_Control writes its result into static fields, so a result lasts until the next known type
 * and is shared by the tests. CheckEvolutionLine answers directly for a type and a grade.
 */
#include <gtest/gtest.h>

#include "heroes/hero_stat_calculator.h"

using Calculator = HeroStatCalculator;

TEST(EvolutionForms, ATypeHasAClassAndNamedForms) {
    Calculator::Unit_Control(58);
    EXPECT_EQ(Calculator::Unit_Class, "Warrior");
    EXPECT_EQ(Calculator::Unit_Class_int, 1);
    EXPECT_EQ(Calculator::Unit_Forms,
              (std::array<std::string, 10>{"MorskieTvari_1", "MorskieTvari_2a", "MorskieTvari_2b", "MorskieTvari_3a",
                                           "MorskieTvari_3b1", "MorskieTvari_3b2", "MorskieTvari_4a",
                                           "MorskieTvari_4b1", "MorskieTvari_4b2", ""}));
    // Type 17 follows a type that filled places 5 and 8, so the empty strings below show that
    // forms it lacks are cleared and not left over.
    Calculator::Unit_Control(17);
    EXPECT_EQ(Calculator::Unit_Class, "Slayer");
    EXPECT_EQ(Calculator::Unit_Class_int, 5);
    EXPECT_EQ(Calculator::Unit_Forms[0], "Demon_Warrior_1");
    EXPECT_EQ(Calculator::Unit_Forms[5], "");
    EXPECT_EQ(Calculator::Unit_Forms[8], "");
}

TEST(EvolutionForms, AnUnknownTypeKeepsTheLastOne) {
    Calculator::Unit_Control(2);
    // Types without forms, below, between and above the known ones, must leave all that type 2
    // wrote.
    for (int unknown : {0, 67, 130, -1}) Calculator::Unit_Control(unknown);
    EXPECT_EQ(Calculator::Unit_Class, "Animal");
    EXPECT_EQ(Calculator::Unit_Forms[3], "Angel_3a");
}

TEST(EvolutionForms, BranchesThatAFormCanStillReach) {
    // Of a type of each shape, by grades 0 to 8.
    const std::map<int, std::string> branches = {
        {1, "b ab b ab b b a b b"},           {2, "b ab b a b b a b b"},           {3, "b a b a b b a b b"},
        {7, "b2 ab1b2 b2 a b1b2 b2 a b1 b2"}, {21, "b2 a b1b2 a b1b2 b2 a b1 b2"}, {58, "b2 a b1b2 a b1 b2 a b1 b2"},
    };
    for (auto& [type, expected] : branches) {
        std::string found;
        // The space closes each grade's answer, so "a b1" for two grades can't pass for "ab1" of
        // one.
        for (int grade = 0; grade <= 8; ++grade) found += Calculator::CheckEvolutionLine(type, grade) + " ";
        EXPECT_EQ(found, expected + " ") << type;
    }

    struct Case {
        int type, grade;
        // Grades outside 0 to 8 are answered as well: for type 7, grade 25 leads to b1 and 26 to
        // b2, and -1 gives the same as 0. An unknown type has no branches.
        const char* branches;
    } others[] = {{2, 24, "a"},  {2, 25, "b"},   {2, 27, "b"}, {7, 25, "b1"}, {7, 26, "b2"},
                  {7, -1, "b2"}, {58, 10, "b1"}, {0, 6, ""},   {67, 6, ""}};
    for (auto& [type, grade, branches] : others)
        EXPECT_EQ(Calculator::CheckEvolutionLine(type, grade), branches) << type << " grade " << grade;
}
