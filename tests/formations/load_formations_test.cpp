/*
 * Loads saved formations from the server's text and checks who stands in which slot and whether
 * the start button can be used. Each test hands an answer to one of LoadData's loaders through the
 * Loading scene, whose result tells whether the load counts as done. The slots are then translated
 * back into places of the roster, so that an expected formation can be written as a row of
 * numbers.
 */
#include <gtest/gtest.h>

#include "formations/formations.h"
#include "heroes/roster.h"
#include "loading.h"

namespace {

struct Formations : testing::Test {
    Loading scene;
    Game_Control& menu = scene.menu;

    Formations() {
        // Two heroes share the id 2, so an id in a saved formation can fit more than one place of
        // the roster.
        for (int id : {1, 2, 2, 3}) add_to_roster({.id = id, .type = id, .grade = 15});
    }

    // The places of the roster's heroes, from 1; 0 is nobody.
    std::vector<long> standing(const std::vector<Ref<Slot>>& slots) {
        std::vector<long> places;
        for (auto& slot : slots) {
            auto hero = std::ranges::find(menu.All_Player_Units, slot->slotUnit);
            places.push_back(slot->slotUnit ? hero - menu.All_Player_Units.begin() + 1 : 0);
        }
        return places;
    }
};

TEST_F(Formations, HeroesStandWhereTheyWereLeft) {
    // Six fields for six slots: 3 is the hero at place 4, the two empty fields and the unknown 99
    // give nobody, and 2 takes the first hero with that id, at place 2. The repeated 3 puts the
    // same hero in slots 0 and 5, and he remembers the later one.
    ASSERT_TRUE(scene.load(&LoadData::LoadLabyrinthFormation, "3———2—99—3"));
    EXPECT_EQ(standing(menu.Slots_Labyrinth), (std::vector<long>{4, 0, 0, 2, 0, 4}));
    EXPECT_TRUE(menu.All_Player_Units[3]->SelectedLabyrinthSlot == menu.Slots_Labyrinth[5]);
    EXPECT_EQ(menu.Slots_Labyrinth[0]->Stars_icon->picture, menu.Star_unit_outline[1]);
    EXPECT_TRUE(menu.Button_Start_Labyrinth->interactable);

    ASSERT_TRUE(scene.load(&LoadData::LoadBossFormation, "0—0—0—0—0—0"));
    EXPECT_FALSE(menu.Button_Start_BossGlobal->interactable);
    EXPECT_EQ(menu.Button_Start_BossGlobal->picture, menu.Button_gray);
}

TEST_F(Formations, TheBossesTeamIsAskedForUntilItCameAndSpoilsNoChoice) {
    EXPECT_FALSE(scene.load(&LoadData::LoadBossFormation, "Error: 009"));
    // The player has chosen before the answer comes: roster place 1 in the second slot. The late
    // answer counts as loaded but must not put hero 3 over that choice.
    fill_formation(*find_formation("BossGlobal"), std::array{0, 1});
    EXPECT_TRUE(scene.load(&LoadData::LoadBossFormation, "3—0—0—0—0—0"));
    EXPECT_EQ(standing(menu.Slots_BossGlobal), (std::vector<long>{0, 1, 0, 0, 0, 0}));
}

TEST_F(Formations, AnEliteBattleNeedsAllItsWaves) {
    const Ref<Node> start = menu.Button_StartBattle_Elite;
    start->interactable = false;
    EXPECT_TRUE(scene.load(&LoadData::LoadEliteFormation, "no formation yet"));
    EXPECT_FALSE(start->interactable);

    // Eighteen numbers, six for each wave: the first wave has hero 1, the second hero 2, and the
    // third is empty. That is enough for difficulty 2, but not for 3.
    const std::string two_waves = "⁐0—1—0—0—0—0—0—0—0—0—0—2—0—0—0—0—0—0";
    Campaing_Level::CurrentDifficultElite = 2;
    scene.load(&LoadData::LoadEliteFormation, two_waves);
    EXPECT_TRUE(start->interactable);
    EXPECT_EQ(start->picture, menu.Button_blue);
    Campaing_Level::CurrentDifficultElite = 3;
    scene.load(&LoadData::LoadEliteFormation, two_waves);
    EXPECT_FALSE(start->interactable);
}

}  // namespace
