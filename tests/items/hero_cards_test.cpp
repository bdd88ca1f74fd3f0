#include <gtest/gtest.h>

#include "heroes/unit_breath_randomizer.h"
#include "items/summon_unit.h"
#include "stage.h"

namespace {

struct HeroCardsTest : testing::Test {
    Stage stage;
    Game_Control& menu = *Game_Control::GC;
    std::vector<Ref<Item>>& cards = Inventory::Inv->All_Inventory_hero;
    LoadData load;
};

TEST_F(HeroCardsTest, AHeroCardShowsTypeGradeAndGold) {
    menu.color_5grade = {1, 0, 0};
    Game_Control::ShowGoldUnitAnim = true;
    menu.Inventory_Prefab_Heroes->get<Item>()->ImageUnit->add<UnitBreathRandomizer>();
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
    menu.reward_slot.clear();
    for (int i = 0; i < 11; ++i) {
        menu.reward_slot.push_back(stage.add<Win_Battle_Reward>());
        menu.reward_slot[i]->node()->hide();
    }
    auto* view = menu.reward_slot[9]->Artefact_class->add<Item>();
    load.GetInventoryHeroes("2—0—1—1—3—0—2—0—4—0—3—0", true, false);
    EXPECT_EQ(view->NameUnit, "Angel_1");
    EXPECT_TRUE(view->is_goldUnit);
    EXPECT_EQ(cards.size(), 3u);
    EXPECT_EQ(menu.selected_reward_slot_list, (std::vector{menu.reward_slot[9], menu.reward_slot[10]}));
    EXPECT_TRUE(menu.reward_slot[10]->node()->shown());
}

TEST_F(HeroCardsTest, RewardedHeroesJoinTheRosterWhileThereIsRoom) {
    stage.add<Summon_Unit>();
    auto* loader = stage.root->add_child()->add<LoadData>();
    stage.run(0.1f);
    loader->stop_tasks();
    stage.network.sent.clear();
    Game_Control::Max_Unit = 3;
    menu.All_Player_Units = {stage.add<Unit>()};
    stage.network.reply = [](auto&, auto&) { return "9—2—0—0—1—1—1—1—5—0‗"; };

    loader->GetInventoryHeroes("2—0—11—0—3—0—12—0—4—0—13—0", false, true);
    stage.run(0.2f);
    std::vector<std::string> summoned;
    for (auto& request : stage.network.sent)
        if (request.form["MethodType"] == "m_summon_inv_hero") summoned.push_back(request.form["targetUnitId"]);
    EXPECT_EQ(summoned, (std::vector<std::string>{"11", "12"}));
    ASSERT_EQ(cards.size(), 1u);
    EXPECT_EQ(cards[0]->Id, "13");
}

}  // namespace
