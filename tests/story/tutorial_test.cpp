/*
 * Puts the tutorial at chosen steps and checks which pointers appear, where the hand points and
 * which step is really taken. The fixture equips a player with heroes, bottles, souls and a free
 * summon; a test then takes things away or opens windows and calls show, which passes a step to
 * the story. That call may settle on a later step if the lesson can't be done. Pointers are found
 * through the reflected members of Story by the start of their names, and step and tabs are
 * static, so they are set back around each test.
 */
#include <gtest/gtest.h>

#include "campaign/campaing_level.h"
#include "engine/view.h"
#include "formations/formations.h"
#include "heroes/roster.h"
#include "items/inventory.h"
#include "mode_screens.h"
#include "quests/quest.h"
#include "story/story.h"
#include "story/tutorial.h"

namespace {

constexpr int knight = 56, elf = 12, highest_level = 20;

struct TutorialSteps : testing::Test {
    ModeScreens game;
    // Has to stand after game, since members are initialised in the order of their declaration and
    // this one refers into it.
    Game_Control& menu = game.menu;
    Inventory& bag = *Inventory::Inv;

    TutorialSteps() {
        game.node("Loading_screen").hide();
        Story::TutorialStep = Game_Control::SelectedQuestType = Game_Control::Heroes_Info_tab = 0;
    }
    ~TutorialSteps() override { Story::TutorialStep = Game_Control::SelectedQuestType = 0; }

    Ref<Unit> add_hero(int type, int exp = 0, int level = 1, int grade = 0) {
        // Ids run from 1 in the order of adding. They stay unique only as long as a test removes
        // no hero before it adds another.
        const int id = int(menu.All_Player_Units.size()) + 1;
        return add_to_roster({.id = id, .type = type, .grade = grade, .level = level, .exp = exp});
    }
    void add_artefact(int type) {
        const Ref<Item> card = copy(menu.Inventory_Prefab_Art, menu.Content_inventory)->get<Item>();
        card->art_type = type;
        // The step for artefacts looks at this list: when it is emptied, step 18 turns into 20.
        bag.All_Inventory_Art.push_back(card);
    }
    // All that the lessons need.
    void equip_player() {
        // The hero at place 0 is far ahead of the rest; the four Knights after him are what the
        // later lessons use up. Tests rely on these places.
        add_hero(knight, 100000, highest_level);
        for (int i = 0; i < 4; ++i) add_hero(knight);
        bag.Exp_heroes_bottle = 1000000;
        bag.Souls = 100;
        menu.freeSummon = 1;
        Game_Control::Max_Unit = 50;
    }

    static Nodes pointers() {
        Nodes all;
        // The cast holds only while every member of Story with this prefix is a Ref<Node>; a field
        // of another type under such a name would be read wrongly. A reference that is not set is
        // returned too, which is how the first test finds it.
        for (auto& [name, member] : type_of<Story>().members)
            if (name.starts_with("Tutorial_Show_Click_"))
                all.push_back(*static_cast<Ref<Node>*>(member.place(*Story::ST)));
        return all;
    }
    // By the ends of their names.
    static std::string shown() {
        // Joins what follows the prefix with spaces, in the order in which the members are walked,
        // so expected strings must name the pointers in that same order.
        std::string names;
        for (auto& [name, member] : type_of<Story>().members)
            if (const auto end = after_first(name, "Tutorial_Show_Click_");
                end && (*static_cast<Ref<Node>*>(member.place(*Story::ST)))->shown())
                names += (names.empty() ? "" : " ") + std::string(*end);
        return names;
    }
    static void show(int step) { Story::ST->TutorialStepChange(step); }

    bool points_at(const std::string& name) {
        // The hand needs a moment to move before it is measured. It counts as pointing when its
        // middle lies less than one unit from the middle of the node and its canvas is on.
        game.run(0.1f);
        const Node& hand = game.node("Pointing_hand");
        const Vec2 away = view_of(hand).middle - view_of(game.node(name)).middle;
        return hand.canvas_on && std::hypot(away.x, away.y) < 1;
    }
};

TEST_F(TutorialSteps, EveryPointerStandsInTheScene) {
    for (auto& pointer : pointers()) EXPECT_TRUE(pointer && !pointer->shown());
}

TEST_F(TutorialSteps, AStepOutsideTheTableShowsNothing) {
    Story::TutorialStep = -1;
    // Minus one is final: asking for step 5 changes nothing. From step 1, on the other hand, 0 and
    // 49 are taken as the step but bring up no pointer.
    show(5);
    EXPECT_EQ(Story::TutorialStep, -1) << "the tutorial is over";
    Story::TutorialStep = 1;
    for (int step : {0, 49}) {
        show(step);
        EXPECT_EQ(Story::TutorialStep, step);
    }
    EXPECT_EQ(shown(), "");
}

TEST_F(TutorialSteps, ATabThatIsOpenNeedsNoPointer) {
    equip_player();
    // With tab 2 open, step 10 shows no Quest_0, while step 5 still does.
    Game_Control::SelectedQuestType = 2;
    show(10);
    EXPECT_EQ(shown(), "BackFromMap Quest Quest_1");
    show(5);
    EXPECT_EQ(shown(), "BackFromMap Quest Quest_0 Quest_1");
    // A hero at the highest level would have nothing to learn at step 34 and the step would become
    // 35, so the first hero is put back to level 1.
    menu.All_Player_Units[0]->Level = 1, menu.All_Player_Units[0]->Exp = 1;
    Game_Control::Heroes_Info_tab = 1;
    show(34);
    EXPECT_EQ(shown(), "AddUnit Army BackFromQuest LvlUpHero");
}

TEST_F(TutorialSteps, AFormationIsCompleteWithAllWhoCanStandInIt) {
    for (int type : {elf, elf + 1, elf + 2}) add_hero(type);
    const auto& heroes = menu.All_Player_Units;
    // The heroes at places 0 and 2 are ticked, which leaves place 1 as the only one to be called;
    // the pointer becomes a child of his card.
    heroes[0]->Galka->show(), heroes[2]->Galka->show();
    show(15);
    EXPECT_EQ(shown(), "AddUnit2");
    EXPECT_EQ(Story::ST->Tutorial_Show_Click_AddUnit2->parent(), heroes[1]->node());

    heroes[1]->Galka->show();
    show(27);
    EXPECT_EQ(shown(), "StartBattle") << "there are no more than three";
    // He is no longer ticked but covered, so he can't be called, and the pointer goes to the start
    // of the battle as if all were chosen.
    heroes[1]->Galka->hide(), cover(*heroes[1], true);
    show(15);
    EXPECT_EQ(shown(), "StartBattle") << "a hero of his type stands there";
}

TEST_F(TutorialSteps, ABattleWaitsForAllWhoAreCalled) {
    for (int type : {elf, elf + 1, elf + 2}) add_hero(type);
    // A copy, so that places 2, 0 and 1 go on meaning the same heroes even if the menu's list is
    // put in another order.
    const auto heroes = menu.All_Player_Units;
    const Node& start = *menu.Button_StartBattle;
    menu.FromMapToSelectUnit();
    show(15);
    for (int place : {2, 0, 1}) {
        EXPECT_FALSE(start.interactable);
        heroes[place]->OpenPanelUnit();
    }
    EXPECT_TRUE(start.interactable);
    // Opening a hero who is already called takes him out, so the same call works both ways.
    heroes[0]->OpenPanelUnit();
    EXPECT_FALSE(start.interactable) << "he has been taken out again";
}

TEST_F(TutorialSteps, ThreeKnightsAreGivenForTheMostExperienced) {
    equip_player();
    const auto& heroes = menu.All_Player_Units;
    // Among the Knights the first is raised, then 500 at place 3, 500 at place 4 and 100 at place
    // 1 are picked; equals go by their place. The hero at place 2 has no experience and is spared,
    // and the stranger's 400 doesn't count, because he is of another type.
    heroes[1]->Exp = 100, heroes[3]->Exp = heroes[4]->Exp = 500;
    const Ref<Unit> stranger = add_hero(elf, 400);
    for (auto& [step, place] : {std::pair(35, 0), {37, 3}, {39, 4}, {41, 1}}) {
        show(step);
        EXPECT_EQ(Story::ST->Tutorial_Show_Click_AddUnit->parent(), heroes[place]->node()) << step;
        // While a card is pointed at, the others take no touches; step 43 gives the touches back.
        for (auto& hero : heroes) EXPECT_EQ(hero->node()->takes_touches, hero == heroes[place]) << step;
    }
    show(43);
    EXPECT_TRUE(stranger->node()->takes_touches);
    EXPECT_FALSE(Story::ST->Tutorial_Show_Click_AddUnit->get_in_parents<Unit>()) << "the card may go";
}

TEST_F(TutorialSteps, WhatCantBeLearntIsLeftOut) {
    // The cases build on one another: take_away changes what the earlier ones left and nothing is
    // restored in between, so their order is part of the test. Step 35 with a hero at the highest
    // level stays 35 only because the case before raised him. An empty function tries another step
    // with the same player.
    const struct {
        const char* lack;
        int step, becomes;
        std::function<void()> take_away;
    } cases[] = {
        {"nothing", 12, 12, [&] { menu.All_Player_Units[0]->Level = 1, menu.All_Player_Units[0]->Exp = 0; }},
        {"bottles", 12, 13, [&] { bag.Exp_heroes_bottle = 0; }},
        {"anything to put on", 18, 20, [&] { bag.All_Inventory_Art.clear(); }},
        {"a lower level", 34, 35, [&] { menu.All_Player_Units[0]->Level = highest_level; }},
        {"nothing", 35, 35, [] {}},
        {"bottles for all levels", 34, 43, [&] { menu.All_Player_Units[0]->Level = 1, bag.Exp_heroes_bottle = 10; }},
        {"a high level", 35, 43, [] {}},
        {"souls", 37, 43, [&] { menu.All_Player_Units[0]->Level = highest_level, bag.Souls = 99; }},
        {"a material that may be used up", 35, 43, [&] { bag.Souls = 100, menu.All_Player_Units[2]->isBlock = true; }},
        {"a key", 43, 45, [&] { menu.freeSummon = 0; }},
        {"a place", 43, 45, [&] { menu.freeSummon = 1, Game_Control::Max_Unit = 5; }},
        {"four Knights", 35, 43, [&] { menu.All_Player_Units.resize(3); }},
        {"any hero", 12, 13, [&] { menu.All_Player_Units.clear(); }},
        {"any hero", 19, 20, [] {}},
        {"any hero", 34, 43, [&] { Game_Control::Max_Unit = 50; }},
    };
    equip_player();
    add_artefact(3);
    // With an artefact in the bag step 18 stays, which shows that its later change to 20 comes
    // from clearing the bag.
    show(18);
    EXPECT_EQ(Story::TutorialStep, 18);
    for (auto& c : cases) {
        c.take_away();
        show(c.step);
        EXPECT_EQ(Story::TutorialStep, c.becomes) << "without " << c.lack << " at step " << c.step;
    }
}

// The steps that a new start can begin with.
TEST_F(TutorialSteps, TheMainScreenAlwaysHasAWayOn) {
    const std::pair<const char*, std::vector<int>> ways[] = {{"Mode_campaign", {1, 7, 13, 20, 25, 30}},
                                                             {"Way_quests", {5, 10, 16, 23, 28, 32}},
                                                             {"Way_heroes", {12, 18, 35}},
                                                             {"Way_summon", {43}}};
    equip_player();
    menu.All_Player_Units[0]->Level = 1, menu.All_Player_Units[0]->Exp = 0;
    add_artefact(3);
    for (auto& [way, steps] : ways)
        for (int step : steps) {
            // At level 1 step 35 would be left out and turn into 43. The hero is raised only here,
            // after step 12 was tried with something left to learn.
            if (step == 35) menu.All_Player_Units[0]->Level = highest_level;
            for (auto& pointer : pointers()) pointer->hide();
            // An earlier step may have switched these buttons off, and the hand doesn't point at
            // what takes no touches.
            for (auto& button : {Tutorial::TUT->Button_Army, Tutorial::TUT->Button_Summon})
                button->takes_touches = true;
            show(step);
            EXPECT_TRUE(points_at(way)) << step;
        }
}

TEST_F(TutorialSteps, TheHandPointsAtWhatAnswers) {
    Node& window = game.node("Panel_Settings");
    // Gives this button a name of its own, by which points_at can look it up.
    window.find("Close")->name = "Way_back";
    for (int step : {1, 47}) {
        const std::string way = step == 1 ? "Mode_campaign" : "Mode_arena";
        show(step);
        EXPECT_TRUE(points_at(way));
        game.node(way).takes_touches = false;
        EXPECT_FALSE(points_at(way));
        game.node(way).takes_touches = true;

        window.show();
        EXPECT_FALSE(points_at(way));
        // The hand leaves the covered button at once but turns to the way back only after a while,
        // and at step 47 it doesn't do so at all.
        game.run(4);
        EXPECT_EQ(points_at("Way_back"), step == 1) << "only who has lessons to learn is led back";
        window.hide();
        EXPECT_TRUE(points_at(way));
        for (auto& pointer : pointers()) pointer->hide();
    }
}

TEST_F(TutorialSteps, TheHandLeadsToGiftsBeforeItLeadsAway) {
    show(1);
    Node& gifts = game.node("Panel_EveryDay");
    gifts.find("Back")->name = "Way_back";
    gifts.show();
    game.run(4);
    EXPECT_TRUE(points_at("Button_Get"));
    // Once the gift can't be taken any more, the hand moves on to the way back.
    game.node("Button_Get").takes_touches = false;
    EXPECT_TRUE(points_at("Way_back"));
}

TEST_F(TutorialSteps, TheHandLeadsThroughTheAdventures) {
    // Both modes lie behind the adventures, so the hand needs two stops. The window is left again
    // before the next step, which has to begin at the main screen.
    for (auto& [step, way] : {std::pair(46, "Mode_dungeon"), {48, "Mode_trials"}}) {
        show(step);
        EXPECT_TRUE(points_at("Button_Adventure")) << step;
        game.tap("Button_Adventure");
        EXPECT_TRUE(points_at(way));
        game.tap("Leave_adventures");
        for (auto& pointer : pointers()) pointer->hide();
    }
}

TEST_F(TutorialSteps, PointersGoWhenTheirModeWasVisited) {
    // A visit counts only if its set holds the current step: at step 46 the set {48} leaves all
    // six pointers, while {46, 47, 48} leaves the two that belong to a later part of the lesson.
    const struct {
        int step;
        std::set<int> visit;
        const char* left;
    } cases[] = {
        {46, {48}, "Adventure BackFromMap Dungeon FirstDungeon FirstDungeon2 FirstDungeon3"},
        {46, {46, 47, 48}, "FirstDungeon2 FirstDungeon3"},
        {47, {46, 47, 48}, ""},
        {48, {48}, ""},
    };
    for (auto& c : cases) {
        for (auto& pointer : pointers()) pointer->hide();
        show(c.step);
        Story::end_visit(c.visit);
        EXPECT_EQ(shown(), c.left);
    }
}

TEST_F(TutorialSteps, ANewLevelShowsTheStepAgain) {
    const struct {
        int levels, step, becomes;
        const char* pointers;
    } cases[] = {
        {1, 5, 5, "BackFromMap Quest Quest_0 Quest_1"}, {12, 45, 45, ""}, {20, 45, 48, "Adventure BackFromMap Trial"}};
    for (auto& c : cases) {
        for (auto& pointer : pointers()) pointer->hide();
        // The counter stands one past the levels won. With 20 won, step 45 moves on to 48 and
        // shows its pointers; with 12 it stays 45 and shows none.
        Campaing_Level::CL->total_lastLevel = c.levels + 1;
        Story::TutorialStep = c.step;
        Story::ST->resume_tutorial();
        EXPECT_EQ(Story::TutorialStep, c.becomes);
        EXPECT_EQ(shown(), c.pointers);
    }
}

}  // namespace
