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
    Calculator::Unit_Control(17);
    EXPECT_EQ(Calculator::Unit_Class, "Slayer");
    EXPECT_EQ(Calculator::Unit_Class_int, 5);
    EXPECT_EQ(Calculator::Unit_Forms[0], "Demon_Warrior_1");
    EXPECT_EQ(Calculator::Unit_Forms[5], "");
    EXPECT_EQ(Calculator::Unit_Forms[8], "");
}

TEST(EvolutionForms, AnUnknownTypeKeepsTheLastOne) {
    Calculator::Unit_Control(2);
    for (int unknown : {0, 67, 130, -1}) Calculator::Unit_Control(unknown);
    EXPECT_EQ(Calculator::Unit_Class, "Animal");
    EXPECT_EQ(Calculator::Unit_Forms[3], "Angel_3a");
}

TEST(EvolutionForms, BranchesThatAFormCanStillReach) {
    struct Case {
        int type, grade;
        const char* branches;
    } cases[] = {
        {1, 0, "b"},     {1, 3, "ab"},   {2, 3, "a"},    {2, 25, "b"},  {2, 27, "b"},  {3, 1, "a"},   {7, 0, "b2"},
        {7, 1, "ab1b2"}, {7, 4, "b1b2"}, {7, 24, "a"},   {7, 25, "b1"}, {7, 26, "b2"}, {7, -1, "b2"}, {21, 2, "b1b2"},
        {58, 4, "b1"},   {58, 5, "b2"},  {58, 10, "b1"}, {0, 6, ""},    {67, 6, ""},
    };
    for (auto& [type, grade, branches] : cases)
        EXPECT_EQ(Calculator::CheckEvolutionLine(type, grade), branches) << type << " grade " << grade;
}
