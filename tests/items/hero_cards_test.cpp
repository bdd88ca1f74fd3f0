/*
 * Checks the way of stored heroes from an answer to cards in the bag, and from there to the
 * roster. GetInventoryHeroes reads groups of four fields and makes the cards; its second argument
 * also shows the heroes as rewards, its third sends them on to the roster. M_Summon_Inv_Hero asks
 * the server for the one in Item::SelectedHero. A card may leave the bag only after an answer that
 * can be read.
 */
#include <gtest/gtest.h>

#include "collection/collection.h"
#include "heroes/unit_breath_randomizer.h"
#include "loading.h"
#include "summon/summon_unit.h"

namespace {

struct HeroCardsTest : testing::Test {
    Stage stage;
    Game_Control& menu = *Game_Control::GC;
    std::vector<Ref<Item>>& cards = Inventory::Inv->All_Inventory_hero;
    LoadData& load = *LoadData::LD;
};

TEST_F(HeroCardsTest, AHeroCardShowsTypeGradeAndGold) {
    menu.color_5grade = {1, 0, 0};
    Game_Control::ShowGoldUnitAnim = true;
    // Added to the template before the cards are made, so that the cards get it too.
    menu.Inventory_Prefab_Heroes->get<Item>()->ImageUnit->add<UnitBreathRandomizer>();
    // The third field is the Id and the fourth tells gold. The last group starts with "a" instead
    // of a number and is skipped, so two cards remain.
    load.GetInventoryHeroes("2—9—77—1—2—8—78—0—a—1—79—0—", false, false);
    ASSERT_EQ(cards.size(), 2u);
    EXPECT_EQ(cards[0]->NameUnit, "Angel_4a");
    EXPECT_EQ(cards[0]->Id, "77");
    EXPECT_EQ(cards[0]->hero_star, 5);
    EXPECT_EQ(cards[0]->GradeEllipse->colour, menu.color_5grade);
    EXPECT_EQ(cards[0]->RamkaEllipse->picture, menu.Gold_unit_sprite);
    EXPECT_EQ(cards[0]->ImageUnit->get<UnitBreathRandomizer>()->breathOn, 1);
    EXPECT_EQ(cards[1]->hero_star, 4);
    EXPECT_FALSE(cards[1]->Gold_ramka->shown());
}

TEST_F(HeroCardsTest, RewardedHeroesAreShownFromTheTenthPlaceOn) {
    // Eleven slots leave places 9 and 10 for heroes. The third hero finds no slot, but still gets
    // a card in the bag.
    menu.reward_slot = stage.several<Win_Battle_Reward>(11);
    for (auto& slot : menu.reward_slot) slot->node()->hide();
    auto* view = menu.reward_slot[9]->Artefact_class->add<Item>();
    load.GetInventoryHeroes("2—0—1—1—3—0—2—0—4—0—3—0", true, false);
    EXPECT_EQ(view->NameUnit, "Angel_1");
    EXPECT_TRUE(view->is_goldUnit);
    EXPECT_EQ(cards.size(), 3u);
    EXPECT_EQ(menu.selected_reward_slot_list, (std::vector{menu.reward_slot[9], menu.reward_slot[10]}));
    EXPECT_TRUE(menu.reward_slot[10]->node()->shown());
}

TEST_F(HeroCardsTest, WhoIsRefusedStaysInTheBag) {
    load.GetInventoryHeroes("2—7—11—1", false, false);
    Item::SelectedHero = cards[0];
    stage.network.queue("Error: 060");
    SendData::SD->M_Summon_Inv_Hero();
    stage.run(0.1f);
    ASSERT_EQ(cards.size(), 1u);
    // The reference would be empty if the card had been destroyed while its entry stayed in the
    // list.
    EXPECT_TRUE(cards[0]);
}

// Runs on the Loading scene with Collection and Summon_Unit added, for the tests in which an
// answer may turn a card into a unit.
struct StoredHeroes : testing::Test {
    Loading scene;

    StoredHeroes() {
        scene.add<Collection>();
        scene.add<Summon_Unit>();
        scene.menu.Panel_Info_Hero->hide();
    }
};

TEST_F(StoredHeroes, StayInTheBagWhenTheAnswerCantBeRead) {
    scene.loads->GetInventoryHeroes("2—7—11—1", false, false);
    Item::SelectedHero = Inventory::Inv->All_Inventory_hero[0];
    // An empty answer, one with too few fields and one with a word in place of a number. No unit
    // may be left over from a half-read answer.
    for (const char* answer : {"", "11—2—7—1—1000", "11—2—7—1—much—100—50—100—5—0‗"}) {
        scene.network.queue(answer);
        SendData::SD->M_Summon_Inv_Hero();
        scene.run(0.1f);
        EXPECT_TRUE(Item::SelectedHero) << answer;
        EXPECT_TRUE(scene.menu.All_Player_Units.empty()) << answer;
    }
}

TEST_F(StoredHeroes, JoinTheRosterWhileThereIsRoom) {
    // Returns the requested Id, so each hero who joins can be told apart in the roster.
    scene.network.reply = [](auto&, Form form) { return form["targetUnitId"] + "—2—7—1—1000—100—50—100—5—0‗"; };
    // One unit is there already, so two of the three stored heroes fit and the third, 13, keeps
    // his card.
    Game_Control::Max_Unit = 3;
    scene.menu.All_Player_Units = {scene.add<Unit>()};

    scene.loads->GetInventoryHeroes("2—7—11—1—2—7—12—1—4—0—13—0", false, true);
    scene.run(0.2f);
    std::vector<int> roster;
    for (auto& hero : scene.menu.All_Player_Units) roster.push_back(hero->Unit_ID);
    // The unit that was there first has Id 0 and ends up last: those who join are placed before
    // it.
    EXPECT_EQ(roster, (std::vector{11, 12, 0}));
    EXPECT_TRUE(scene.menu.All_Player_Units[0]->isGold);
    EXPECT_GT(scene.menu.All_Player_Units[0]->HP, 0);
    EXPECT_EQ(scene.menu.Text_Have_Unit->text, "3/3");
    ASSERT_EQ(Inventory::Inv->All_Inventory_hero.size(), 1u);
    EXPECT_EQ(Inventory::Inv->All_Inventory_hero[0]->Id, "13");
}

}  // namespace
