/*
 * Drives the army list frame by frame: a running SmoothShowUnits reveals the cards, and
 * SortUnitsInArmy replaces that reveal with a filtered list. Both work on the same cards, so a
 * reveal that outlived the filter would show cards of the wrong class. Story::TutorialStep tells
 * whether the reveal reached its end.
 */
#include <gtest/gtest.h>

#include "cards.h"
#include "story/story.h"

TEST(ListReveal, OneHeroFadesInEachFrameAndHiddenOnesArePassedOver) {
    Stage stage;
    auto& menu = *Game_Control::GC;
    stage.add<Story>();
    Story::TutorialStep = 2;
    menu.Button_StartBattle->picture = menu.Button_blue;
    for (int i = 0; i < 4; ++i) menu.All_Player_Units.push_back(add_card<Unit>(stage));
    menu.All_Player_Units[1]->node()->hide();

    // The first card appears within start itself. Card 1 is hidden and costs no frame, so the next
    // frame shows card 2. The tutorial moves on one frame after the last card.
    menu.start(menu.SmoothShowUnits());
    EXPECT_EQ(visible(menu.All_Player_Units), "1000");
    advance(0.01f);
    EXPECT_EQ(visible(menu.All_Player_Units), "1010");
    advance(0.01f);
    EXPECT_EQ(visible(menu.All_Player_Units), "1011");
    EXPECT_EQ(Story::TutorialStep, 2);
    advance(0.01f);
    EXPECT_EQ(Story::TutorialStep, 4);
}

TEST(ListReveal, AFilterEndsItAndShowsItsCardsAtOnce) {
    Stage stage;
    auto& menu = *Game_Control::GC;
    stage.add<Story>();
    Story::TutorialStep = 8;
    for (int i = 0; i < 4; ++i) {
        menu.All_Player_Units.push_back(add_card<Unit>(stage));
        menu.All_Player_Units[i]->Class = i == 3 ? "Mage" : "Priest";
    }
    menu.start(menu.SmoothShowUnits());
    menu.SortUnitsInArmy("Mage");
    stage.run(0.5f);
    EXPECT_EQ(menu.List_Units_ForFastSwitch[0]->CV->opacity, 1);
    EXPECT_EQ(menu.All_Player_Units[1]->CV->opacity, 0);
    EXPECT_EQ(Story::TutorialStep, 8);
}

// The scroll position is still 0.3 right after the sort and becomes 1, the top, with the next
// frame.
TEST(ListReveal, AListGoesToItsTopAfterTheFrame) {
    Stage stage;
    auto& menu = *Game_Control::GC;
    menu.Scroll_units->scroll->position.y = 0.3f;
    menu.SortUnitsInArmy("All");
    EXPECT_EQ(menu.Scroll_units->scroll->position.y, 0.3f);
    advance(0.01f);
    EXPECT_EQ(menu.Scroll_units->scroll->position.y, 1);
}
