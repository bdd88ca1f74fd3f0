/*
 * Hands hand-written answers to LoadPlayerLeaders and checks the cards in All_Player_Leader and
 * the leader slots of the game modes. The part before the sign ⌽ holds the cards, three fields
 * each, and the part behind it tells which leader stands where.
 */
#include <gtest/gtest.h>

#include "loading.h"

namespace {

struct Leaders : testing::Test {
    Loading scene;
    Game_Control& menu = scene.menu;
    const std::vector<Ref<Leader>>& cards = menu.All_Player_Leader;

    bool load(const std::string& answer) { return scene.load(&LoadData::LoadPlayerLeaders, answer); }
};

TEST_F(Leaders, TheListHasACardForEach) {
    // A second field of 11 yields five stars and the gold frame, while 2 yields two stars and no
    // frame.
    ASSERT_TRUE(load("12—11—1—2—2—0—2—2—0—⌽0—0—0"));
    ASSERT_EQ(cards.size(), 3u);
    EXPECT_TRUE(cards[0]->is_Gold && cards[0]->GoldRamka->shown() && cards[0]->skill_have);
    EXPECT_EQ(cards[0]->Stars, 5);
    EXPECT_EQ(cards[0]->Class, "Slayer");
    EXPECT_FALSE(cards[1]->is_Gold || cards[1]->GoldRamka->shown() || cards[1]->skill_have);
    EXPECT_EQ(cards[1]->Stars, 2);
    EXPECT_EQ(cards[1]->Avatar_leader->picture.name(), "");  // angels have no such form
}

TEST_F(Leaders, EachModeShowsItsOwn) {
    menu.color_2grade_back = {0.2f, 0, 0};
    menu.Slot_Leader_Map->Leader_root->hide();
    menu.Slot_Leader_Arena_Defense->Leader_root->hide();
    // Campaign; arena defence and attack, dungeon; three elite waves.
    ASSERT_TRUE(load("2—1—0—2—1—0⌽2—1—1—0—0—0——0—0—0—0—0—2—1—0—2—1—0—12—3—0—0—0—0—0———"));
    const Slot_Leader& campaign = *menu.Slot_Leader_Map;
    EXPECT_TRUE(campaign.Leader_root->shown());
    EXPECT_EQ(campaign.Avatar_leader->picture, Picture("a_Angel_2"));
    EXPECT_EQ(campaign.gold, 1);
    EXPECT_FLOAT_EQ(menu.ParticleForLeader_Map->particles->colour.r, 0.2f);
    EXPECT_FALSE(menu.Slot_Leader_Arena_Defense->Leader_root->shown());
    // Waves one and two both name the leader 2—1—0, so wave 2 is what the first card keeps, while
    // its twin stays at 0.
    EXPECT_EQ(cards[0]->Campaign_elite, 2);  // of two alike the first, and the last of his waves
    EXPECT_EQ(cards[1]->Campaign_elite, 0);
}

TEST_F(Leaders, ABadNumberMakesNoCards) {
    // The card before ⌽ is readable, yet the x behind it keeps that card out too.
    EXPECT_FALSE(load("2—1—0⌽2—x—0"));
    EXPECT_TRUE(cards.empty());
    EXPECT_TRUE(load("2—1—0"));
    EXPECT_EQ(cards.size(), 1u);
}

}  // namespace
