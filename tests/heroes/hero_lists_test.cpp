/*
 * Checks how the menu sorts and filters the hero and leader lists. A test puts cards on a Stage,
 * calls a sort on Game_Control::GC, then reads the outcome from the order and visibility of the
 * nodes and from the menu's own lists. The class filter and the gold switch are kept by the menu
 * between calls, so the order of calls within a test is part of what it checks.
 */
#include <gmock/gmock.h>

#include "cards.h"
#include "heroes/leader.h"
#include "trials/trial.h"

using testing::ElementsAre;

namespace {

// The defaults make all heroes equal, so a test names just the field that should decide.
struct HeroLook {
    int id;
    const char* hero_class = "Mage";
    int star = 1, level = 1, type = 1, grade = 0;
    bool gold = false;
};

// Appends to the roster as well, so its order before a sort is the order of these calls.
Ref<Unit> add_hero(Stage& stage, const HeroLook& look) {
    Ref<Unit> hero = add_card<Unit>(stage);
    hero->Unit_ID = look.id;
    hero->Class = look.hero_class;
    hero->Star = look.star;
    hero->Level = look.level;
    hero->Type = look.type;
    hero->Grade = look.grade;
    hero->isGold = look.gold;
    Game_Control::GC->All_Player_Units.push_back(hero);
    return hero;
}

// The heroes that are shown, as the grid has them.
std::vector<int> shown(Stage& stage) {
    std::vector<int> ids;
    for (Node* node : stage.root->children())
        if (auto* hero = node->get<Unit>(); hero && node->shown()) ids.push_back(hero->Unit_ID);
    return ids;
}

}  // namespace

// Heroes 2 to 6 each better hero 1 in a single field, so the result spells out the precedence:
// star, level, type, grade, gold. Heroes 1 and 7 are equal and must not swap.
TEST(HeroList, TheBestComeFirstAndEqualsKeepTheirOrder) {
    Stage stage;
    for (auto& look :
         {HeroLook{.id = 1}, HeroLook{.id = 2, .gold = true}, HeroLook{.id = 3, .grade = 1},
          HeroLook{.id = 4, .type = 2}, HeroLook{.id = 5, .level = 2}, HeroLook{.id = 6, .star = 2}, HeroLook{.id = 7}})
        add_hero(stage, look);
    Game_Control::GC->SortUnitsInArmy("All");
    EXPECT_THAT(shown(stage), ElementsAre(6, 5, 4, 3, 2, 1, 7));
    EXPECT_EQ(Game_Control::GC->List_Units_ForFastSwitch, Game_Control::GC->All_Player_Units);
    EXPECT_EQ(stage.root->child(0), Game_Control::GC->All_Player_Units[0]->node());
}

TEST(HeroList, ClassAndGoldFiltersWorkTogether) {
    Stage stage;
    auto& menu = *Game_Control::GC;
    add_hero(stage, {.id = 1, .hero_class = "Mage", .gold = true})->CV->opacity = 0;
    add_hero(stage, {.id = 2, .hero_class = "Mage"});
    add_hero(stage, {.id = 3, .hero_class = "Priest", .gold = true});
    menu.Ramka_Sort[1]->name = "Sort_Mage";
    menu.gold_circle_heroes_filter->hide();

    menu.SortUnitsInArmy("Mage");
    EXPECT_THAT(shown(stage), ElementsAre(1, 2));
    EXPECT_EQ(menu.All_Player_Units[0]->CV->opacity, 1);
    EXPECT_EQ(menu.Selected_Ramka_Sort->parent(), menu.Ramka_Sort[1].get());
    EXPECT_TRUE(Game_Control::stopCorountineSmoothUnits);

    // The gold switch toggles and outlives a change of class: Mage with gold leaves 1, All with
    // gold gives 1 and 3, and a second call lifts it.
    menu.SortHeroesGold();
    EXPECT_THAT(shown(stage), ElementsAre(1));
    menu.SortUnitsInArmy("All");
    EXPECT_THAT(shown(stage), ElementsAre(1, 3));
    EXPECT_FALSE(menu.gold_circle_heroes_filter_sort[0]->shown());
    EXPECT_TRUE(menu.gold_circle_heroes_filter_sort[1]->shown());

    menu.SortHeroesGold();
    EXPECT_EQ(shown(stage).size(), 3u);
    EXPECT_FALSE(menu.gold_circle_heroes_filter_sort[1]->shown());
}

TEST(HeroList, ATrialShowsNoBarredClass) {
    Stage stage;
    auto& menu = *Game_Control::GC;
    add_hero(stage, {.id = 1, .hero_class = "Priest"});
    add_hero(stage, {.id = 2, .hero_class = "Mage"});
    // With its block hidden the Mage may enter; the Priest's block stays as it was, which keeps
    // hero 1 out.
    stage.add<Trial>()->Block_Mage->hide();
    Game_Control::selected_position_setup_army = "Trial";
    menu.SortUnitsInArmy("AllFromTrial");
    EXPECT_THAT(shown(stage), ElementsAre(2));
    Game_Control::selected_position_setup_army = "Heroes";
    menu.SortUnitsInArmy("AllFromFusion");
    EXPECT_EQ(shown(stage).size(), 2u);
    EXPECT_EQ(menu.current_selected_sort, "All");
}

TEST(HeroList, OnlyTheReturnFromABattleRefreshesAnEmptyRoster) {
    Stage stage;
    auto& menu = *Game_Control::GC;
    // This card is in the fast-switch list but not in the roster, so its disappearance proves a
    // rebuild.
    menu.List_Units_ForFastSwitch = {add_card<Unit>(stage)};
    menu.SortUnitsInArmy("All");
    EXPECT_EQ(menu.List_Units_ForFastSwitch.size(), 1u);
    menu.SortUnitsInArmy("AllFromBackBattle");
    EXPECT_TRUE(menu.List_Units_ForFastSwitch.empty());
}

TEST(LeaderList, AFormationBeginsWithNoLeaderAndAFilterIsAppliedOnce) {
    Stage stage;
    auto& menu = *Game_Control::GC;
    std::vector<Ref<Leader>> leaders{stage.add<Leader>(), stage.add<Leader>(), stage.add<Leader>()};
    leaders[0]->Class = leaders[2]->Class = "Mage";
    leaders[2]->is_Gold = true;
    menu.All_Player_Leader = leaders;
    Game_Control::selected_position_setup_army = "Campaing";

    menu.SortLeadersInArmy("Mage");
    EXPECT_THAT(menu.List_Leader_ForFastSwitch, ElementsAre(leaders[2], leaders[0]));
    EXPECT_FALSE(leaders[1]->node()->shown());
    EXPECT_EQ(menu.Leader_Prefab_Null->sibling_index(), 0);
    EXPECT_EQ(leaders[2]->node()->sibling_index(), 1);

    // The filter is the same as before, so the changed class goes unnoticed until the return from
    // a battle rebuilds the list.
    leaders[1]->Class = "Mage";
    menu.SortLeadersInArmy("Mage");
    EXPECT_EQ(menu.List_Leader_ForFastSwitch.size(), 2u);
    menu.SortLeadersInArmy("AllFromBackBattle");
    EXPECT_EQ(menu.List_Leader_ForFastSwitch.size(), 3u);
}
