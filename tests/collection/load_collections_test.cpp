/*
 * Feeds server answers to the three loaders of the collection and checks the totals, bonuses and
 * texts that follow. An answer is a flat row of numbers, taken in fours for artefacts, in threes
 * for heroes and singly for gems. A loader reports failure as false, and a single bad number
 * refuses the whole answer.
 */
#include <gtest/gtest.h>

#include "collection/collection.h"
#include "heroes/hero_stat_calculator.h"
#include "loading.h"

namespace {

struct Collections : testing::Test {
    Loading scene;
    Collection& book = *scene.add<Collection>();
    using Stats = HeroStatCalculator;

    bool load_artefacts(const std::string& answer) { return scene.load(&LoadData::LoadArtCollection, answer); }
    bool load_heroes(const std::string& answer) { return scene.load(&LoadData::LoadUnitCollection, answer); }
    bool load_gems(const std::string& answer) { return scene.load(&LoadData::LoadGemCollection, answer); }
};

TEST_F(Collections, AWholeSetStrengthensAllHeroes) {
    // Each four numbers are rarity, upgrade, set and type. The separator at the end is accepted,
    // and it also lets a further record be appended.
    const std::string five = "2—0—6—1—2—0—6—2—2—0—6—3—2—0—6—4—2—0—6—5—";
    ASSERT_TRUE(load_artefacts(five));
    EXPECT_EQ(book.collectedTotalRare2, 5);
    EXPECT_EQ(book.collectedTotalSet2, 0);
    EXPECT_EQ(Stats::ArtCollection_Mult_Damage, 1);

    book.Text_collect_bonus_hp->text = "none yet";
    for (int times = 0; times < 2; ++times) {  // a load that comes again doubles nothing
        ASSERT_TRUE(load_artefacts(five + "2—0—6—6"));
        EXPECT_EQ(book.collectedTotalRare2, 6);
        EXPECT_EQ(book.collectedTotalSet2, 6);
        EXPECT_EQ(book.rare_damage, 1);
        // The whole is 25 sets * 6 types * 17 upgrades = 2550 places for each rarity.
        EXPECT_FLOAT_EQ(book.collection_triangle_Full[1]->fill, 6 / 2550.f);
        EXPECT_FLOAT_EQ(Stats::ArtCollection_Mult_Damage, 1.015f);
        EXPECT_EQ(Stats::ArtCollection_Mult_HP, 1);
        EXPECT_EQ(book.Text_collected_rare[1]->text, "6/2550\r\n(0.24%)");
        EXPECT_NE(book.Text_collect_bonus_damage->text.find("1.5"), std::string::npos);
        EXPECT_EQ(book.Text_collect_bonus_hp->text, "none yet");
    }
}

TEST_F(Collections, EachHeroStrengthensHisClass) {
    // A gold four-star warrior at level 3, and a one-star animal of the second type at level 2.
    ASSERT_TRUE(load_heroes("1—666—3—0—12—2—"));
    EXPECT_EQ(book.TotalUnitGoldCollected, 3);
    EXPECT_EQ(book.unit_star_gold_4, 3);
    EXPECT_EQ(book.Warrior_hp, 18);
    EXPECT_EQ(book.Animal_damage, 2);
    // There are 139 four-star forms with ten levels in each of two rows, which makes 2780.
    EXPECT_EQ(book.Text_collected_rareUnit[3]->text, "3/2780\r\n(0.11%)");
    EXPECT_NE(book.text_collect_unit_class[0]->text.find("18"), std::string::npos);
    EXPECT_TRUE(book.icon_collect_unit_class[0]->image_on);
    EXPECT_EQ(book.text_collect_unit_class[1]->text, "                -");
    EXPECT_FALSE(book.icon_collect_unit_class[1]->image_on);
}

TEST_F(Collections, GemsStrengthenAStatByTheirNumber) {
    book.Gems = scene.several<CollectionGemInfo>(125);
    // Depths 1 to 124 strengthen health, 125 to 248 damage, 249 to 372 defence and 373 to 500
    // speed, so the list tries both sides of each border. Two depths bring 2%; five, with one gem
    // whole, bring 7%.
    ASSERT_TRUE(load_gems("1—2—3—4—124—125—248—249—372—373—500"));
    EXPECT_EQ((std::array{book.total_gem_hp, book.total_gem_damage, book.total_gem_defense, book.total_gem_speed}),
              (std::array{5, 2, 2, 2}));
    EXPECT_EQ(book.full_gem_hp, 1);
    EXPECT_FLOAT_EQ(Stats::GemCollection_Mult_HP, 1.07f);
    EXPECT_FLOAT_EQ(Stats::GemCollection_Mult_Speed, 1.02f);
    EXPECT_FLOAT_EQ(book.Collect_Circle_Full_Gem->fill, 1 / 125.f);
    const CollectionGemInfo &whole = *book.Gems[0], &begun = *book.Gems[31];
    EXPECT_TRUE(whole.Light_gem->shown() && !whole.Black_Gem->shown() && !whole.Block_gem_line_3->shown());
    EXPECT_EQ(whole.Text_collect_gem->text, "4/4");
    // One of its four depths is reached, so three quarters stay black.
    EXPECT_EQ(begun.Black_Gem->fill, 0.75f);
    EXPECT_TRUE(begun.Block_gem_line_1->shown() && !begun.Block_gem_line_2->shown());
}

TEST_F(Collections, WhatHasNoPlaceInTheBookIsRefused) {
    // Rarity, upgrade, set and type each go past their end once. The fifth answer begins with a
    // good record, which must not be entered when the second fails.
    for (auto bad : {"5—0—1—1", "1—18—1—1", "1—0—26—1", "1—0—1—7", "1—0—1—1—-1—0—1—1", "1—x—1—1"}) {
        EXPECT_FALSE(load_artefacts(bad)) << bad;
        EXPECT_FALSE(book.collect_array[1][0][1][1]) << bad;
    }
    for (auto bad : {"2—0—1", "0—792—1", "0—0—99999999999"}) EXPECT_FALSE(load_heroes(bad)) << bad;
    for (auto bad : {"501", "-1", "gem"}) EXPECT_FALSE(load_gems(bad)) << bad;
    // An empty answer is a valid one and means an empty book.
    EXPECT_TRUE(load_artefacts("") && load_heroes("") && load_gems(""));
    EXPECT_EQ(book.Text_Collect_TotalUnit->text, "Collected 0/10660 (0.00%)");
}

}  // namespace
