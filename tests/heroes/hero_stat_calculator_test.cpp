/*
 * Compares the calculated stats of a hero with worked numbers, first for growth by stars and
 * levels and then for each source of bonuses alone. The calculator is given no hero: it works on
 * the static Unit::SelectedUnit, which the fixture sets, and writes its results into that unit,
 * into the static preview values or into the menu's texts. The second fixture starts from 1000 in
 * every stat at one star and level 1, where nothing has grown yet, so a result of 1200 reads
 * directly as a bonus of 20 percent.
 */
#include "heroes/hero_stat_calculator.h"

#include <gtest/gtest.h>

#include "collection/collection.h"
#include "heroes/evolution/evolution_info_tree.h"
#include "heroes/evolution/evolution_links.h"
#include "heroes/mastery_control.h"
#include "stage.h"

using Calculator = HeroStatCalculator;

struct HeroStats : testing::Test {
    Stage stage;
    Unit& hero = *stage.add<Unit>();
    // A stranger's hero is neither flagged as an enemy nor as the player's own, so both flags are
    // false for him.
    enum Whose { enemy, stranger, own };

    HeroStats() {
        Unit::SelectedUnit = &hero;
        hero.HP_Basic = 1000, hero.Damage_Basic = 100, hero.Defense_Basic = 50, hero.Speed_Basic = 100;
        // With 1 here a hero of one star at level 1 keeps exactly his basic stats.
        hero.ArtSet_Bonus = 1;
    }

    void calculate(Whose whose, int stars, int level, int pending_levels = 0) {
        Calculator::Calculate_Max_Stats(stars, false, whose == enemy, pending_levels, whose == own, level);
    }
    std::array<int, 4> stats() const { return {hero.HP, hero.Damage, hero.Defense, hero.Speed}; }
};

// A player's hero with 1000 of every stat, whose bonuses can be read off.
struct OwnHeroStats : HeroStats {
    Mastery_Unit& mastery = *stage.add<Mastery_Unit>();
    EvolutionInfoTree& type = *stage.add<EvolutionInfoTree>();

    OwnHeroStats() {
        hero.Damage_Basic = hero.Defense_Basic = hero.Speed_Basic = 1000;
        hero.Type = 1, hero.Class_int = 2;
        stage.add<Collection>();
        stage.add<Mastery_Control>()->All_Mastery_Units = {&mastery};
        // The list is indexed by the hero's Type, which is 1, so place 0 is left null.
        Game_Control::GC->AllUnits_Evol = {nullptr, &type};
    }

    std::array<int, 4> bonuses(Whose whose = own) {
        calculate(whose, 1, 1);
        return stats();
    }
};

using Stats = std::array<int, 4>;

TEST_F(HeroStats, GrowWithStarsAndLevels) {
    struct Case {
        int stars, level;
        bool gold;
        Stats stats;
    } cases[] = {
        {1, 1, false, {1000, 100, 50, 100}},         {1, 0, false, {1000, 100, 50, 100}},
        {1, 20, false, {1817, 162, 81, 138}},        {2, 10, false, {2628, 217, 98, 160}},
        {2, 10, true, {3154, 261, 118, 192}},        {3, 60, false, {18427, 1153, 247, 345}},
        {6, 100, false, {1210722, 49543, 633, 938}}, {11, 300, false, {363580128, 14877753, 1213, 2438}},
    };
    // Level 0 counts like level 1. Gold adds about a fifth: at two stars and level 10 the health
    // goes from 2628 to 3154.
    for (auto& [stars, level, gold, expected] : cases) {
        hero.isGold = gold;
        calculate(enemy, stars, level);
        EXPECT_EQ(stats(), expected) << stars << " stars, level " << level;
    }
}

TEST_F(HeroStats, ALevelThatCannotBeIsToldAtOnce) {
    // The largest int gives the same stats as level 1000, so the level has to be capped. Growing
    // step by step through two billion levels would hold the game up.
    calculate(enemy, 3, std::numeric_limits<int>::max());
    const Stats most = stats();
    calculate(enemy, 3, 1000);
    EXPECT_EQ(stats(), most);
}

TEST_F(HeroStats, PendingLevelsAreOnlyPreviewed) {
    calculate(enemy, 2, 10);
    // Five levels on top of level 10 leave the hero's own health at 2628 and put 3036 into the
    // preview value.
    calculate(enemy, 2, 10, 5);
    EXPECT_EQ(stats(), (Stats{2628, 217, 98, 160}));
    EXPECT_EQ(
        (Stats{Unit::Temp_Upgrade_HP, Unit::Temp_Upgrade_Damage, Unit::Temp_Upgrade_Defense, Unit::Temp_Upgrade_Speed}),
        (Stats{3036, 245, 107, 170}));
}

TEST_F(HeroStats, UnknownStarsChangeNothingButThePower) {
    // There is no growth for 0 or 12 stars, so the stats set here must survive. The power is
    // cleared in each round to show that it is still worked out from them.
    hero.HP = 1000, hero.Damage = 200, hero.Defense = 100;
    for (int stars : {0, 12}) {
        hero.power = 0;
        calculate(enemy, stars, 1);
        EXPECT_EQ(hero.HP, 1000);
        EXPECT_EQ(hero.power, 500);
    }
}

TEST_F(HeroStats, AFormIsShownAtItsBest) {
    hero.isGold = true;
    auto& form = *stage.add<EvolutionLinks>();
    EvolutionLinks::SelectedSlotEvolution = &form;
    form.Pas_type = {4}, form.Pas_value_1 = {100};
    // The hero is gold and the level passed is 1, yet the texts show 1153 and 247, the values of a
    // plain hero with three stars at level 60. The speed of 345 is doubled to 690 by the form's
    // passive of 100, and the hero's own stats stay at zero.
    Calculator::Calculate_Max_Stats(3, true, false, 0, false, 1);
    EXPECT_EQ(Game_Control::GC->Text_Max_Evol_Damage->text, "1153");
    EXPECT_EQ(Game_Control::GC->Text_Max_Evol_Defense->text, "247");
    EXPECT_EQ(Game_Control::GC->Text_Max_Evol_Speed->text, "690");
    EXPECT_EQ(stats(), Stats{});
}

TEST_F(OwnHeroStats, OfLikePassivesTheLastCounts) {
    // Type 1 occurs twice, and its 20 replaces the 10 instead of making 30: 1200 and not 1300.
    // Type 12 touches none of the four stats, and for an enemy no passive counts.
    hero.Pas_type = {1, 3, 1, 12}, hero.Pas_value_1 = {10, 5, 20, 90};
    EXPECT_EQ(bonuses(), (Stats{1200, 1000, 1050, 1000}));
    EXPECT_EQ(bonuses(enemy), (Stats{1000, 1000, 1000, 1000}));
}

TEST_F(OwnHeroStats, MasteryAddsUp) {
    // Unlike passives, two bonuses of one kind are summed: 5 and 7.5 make 12.5 percent, so 1125.
    // Kind 7 changes none of these stats.
    mastery.bonus_mastery_1 = mastery.bonus_mastery_6 = 2;
    mastery.value_bonus_1 = 5, mastery.value_bonus_6 = 7.5f;
    mastery.bonus_mastery_2 = 7, mastery.value_bonus_2 = 50;
    EXPECT_EQ(bonuses(), (Stats{1000, 1125, 1000, 1000}));
}

TEST_F(OwnHeroStats, OwnedSkinsOfTheFormCount) {
    // Each owned skin adds 5 percent of speed, but just for the grades of its own form: two for
    // grades 6 and 9, three for 28, one for 29 and none for 5 and 30.
    type.skin_6_0 = type.skin_6_2 = type.skin_7_0 = type.skin_7_1 = type.skin_7_2 = type.skin_8_1 = true;
    // Two skins make 1.0999999: sums are rounded to single precision one by one.
    const std::map<int, int> speed_by_grade = {{5, 1000}, {6, 1099}, {9, 1099}, {28, 1149}, {29, 1050}, {30, 1000}};
    for (auto [grade, speed] : speed_by_grade) {
        hero.Grade = grade;
        EXPECT_EQ(bonuses()[3], speed) << grade;
    }
}

TEST_F(OwnHeroStats, TheAccountsBonusesAreThePlayersAlone) {
    Collection::CO->Animal_hp = 10;
    // The hero's class is 2, so the 90 for another class must not reach him.
    Collection::CO->Warrior_hp = 90;
    Calculator::Arena_Mult_Damage = 1.5f;
    Calculator::ArtCollection_Mult_Defense = 1.5f;
    Calculator::GemCollection_Mult_Speed = 1.5f;
    EXPECT_EQ(bonuses(), (Stats{1100, 1500, 1500, 1500}));
    EXPECT_EQ(bonuses(stranger), (Stats{1000, 1000, 1000, 1000}));
    // The three multipliers are static and would otherwise carry over into later tests. The
    // collection's 10 percent is not one of them, so the health stays at 1100.
    Calculator::reset_account_bonuses();
    EXPECT_EQ(bonuses(), (Stats{1100, 1000, 1000, 1000}));
}
