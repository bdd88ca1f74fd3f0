/*
 * Drives the mastery window of a hero type through its requests: raising a place, drawing a bonus
 * for it and upgrading the sun. Each test sets the state of the type and the bag first, opens the
 * window, queues an answer and then reads the fields and texts. The best sun level decides which
 * places can be opened at all, eyes pay for places and draws, and suns pay for the sun. What is
 * gained belongs to the type, so it reaches all heroes listed in its Units.
 */
#include <gtest/gtest.h>

#include "engine/words.h"
#include "panel_stage.h"

namespace {

struct MasteryTest : testing::Test {
    PanelStage stage;
    Mastery_Control& control = *Mastery_Control::MC;
    // The list is indexed by hero type minus one, so 11 is type 12, the type of both heroes below.
    Mastery_Unit& slayers = *control.All_Mastery_Units[11];
    Inventory& bag = *Inventory::Inv;
    Unit &hero = stage.hero({.type = 12}), &other = stage.hero({.type = 12});

    MasteryTest() {
        control.FillCircle = {0, 0.1f, 0.2f, 0.3f, 0.4f, 0.5f, 0.6f, 0.7f, 0.8f, 0.9f, 1};
        // The price at index n raises a place from level n to n + 1: 5 eyes from level 0, 250 from
        // level 9. Level 10 has no price and shows the word for the maximum instead.
        control.CostUpgradeMastery = {5, 10, 15, 25, 40, 60, 90, 130, 180, 250};
        for (int i = 0; i < 6; ++i) control.All_Slots_Mastery[i]->number = i + 1;
        for (Unit* slayer : {&hero, &other}) slayer->Class_int = slayers.Class_int;
        slayers.Units = {&hero, &other};
        // A best sun of 5 opens places 1 to 3, which is enough for the places used by the tests
        // that call open_place.
        slayers.Sun_Level_Max = 5;
        LoadData::LD->GetInventory("Eye_p—25—Sun—4", false);
        hero.OpenPanelUnit();
    }

    // Numbers start at 1, the list at 0. Set levels and eyes before calling this, because the
    // tests read the texts and buttons as they stand after opening.
    void open_place(int number) {
        show_mastery(hero);
        control.All_Slots_Mastery[number - 1]->OpenPanelMastery();
    }
    std::string sent(const char* field) { return stage.network.sent.back().form[field]; }
    // The answer has to be queued before the request is made, and the 0.3 seconds let it arrive.
    // An empty optional stands for no text at all. The loading cover must be gone afterwards,
    // whether the answer was accepted or refused.
    void answer(std::optional<std::string> text, void (Mastery_Control::*request)()) {
        stage.network.queue(std::move(text));
        (control.*request)();
        stage.run(0.3f);
        EXPECT_FALSE(stage.menu.BlockLoadingPanel->shown());
    }
};

TEST_F(MasteryTest, TheBestSunOpensPlaces) {
    // Pairs of best sun level and open places. Places open at 1, 3, 5, 6, 7 and 8; the pairs for 2
    // and 10 check that nothing opens between two steps or beyond the sixth place.
    const std::pair<int, int> opened[] = {{0, 0}, {1, 1}, {2, 1}, {3, 2}, {5, 3}, {6, 4}, {7, 5}, {8, 6}, {10, 6}};
    for (auto [sun, places] : opened) {
        slayers.Sun_Level_Max = sun;
        control.CheckSun();
        for (int number = 1; number <= 6; ++number) {
            const bool open = number <= places;
            Slot_Mastery& place = *control.All_Slots_Mastery[number - 1];
            EXPECT_EQ(place.Mastery_bonus_icon->picture != control.lock_black_spite, open) << sun << " " << number;
            EXPECT_EQ(place.OpenPanelMastery(), open);
        }
    }
    slayers.Sun_Level_Max = 2;
    control.All_Slots_Mastery[1]->OpenPanelMastery();
    // With a best sun of 2 the second place stays shut, and the message names the level it needs,
    // 3.
    EXPECT_EQ(ErrorList::ErList->Text_error->text, localized("text_error_sun_need", 3));
}

TEST_F(MasteryTest, EyesRaiseAPlaceWhichThenDrawsBonuses) {
    open_place(2);
    EXPECT_FALSE(control.Mastery_change_panel->shown());
    // At level 0 there is no bonus to draw, so the upgrade panel stands alone in the middle. From
    // level 1 on it moves aside to make room for the change panel.
    EXPECT_EQ(control.Mastery_upgrade_panel->position.x, 0);
    answer("1", &Mastery_Control::M_UpgradeMastery);
    EXPECT_EQ(sent("TypeUnit") + " " + sent("Slot"), "12 2");
    EXPECT_EQ(slayers.mastery_level_2, 1);
    // Raising from level 0 costs 5 of the 25 eyes. The next price is 10, hence the text 10/20
    // below.
    EXPECT_EQ(bag.Eye_purple, 20);
    EXPECT_TRUE(control.Mastery_change_panel->shown());
    EXPECT_EQ(control.Mastery_upgrade_panel->position.x, -210);
    EXPECT_EQ(control.Text_Need_UpgradeMastery->text + control.Text_Have_UpgradeMastery->text, "10/20");
}

TEST_F(MasteryTest, OnlyWhatCanBePaidIsOffered) {
    struct Case {
        int level, eyes;
        bool raises, draws;
        std::string price;
    };
    // Raising needs the full price, but drawing does not: with 9 eyes at level 1 only drawing is
    // offered, and with none neither is. At level 10 drawing goes on although there is nothing
    // left to raise.
    for (auto& [level, eyes, raises, draws, price] : {Case{0, 5, true, true, "5/5"},
                                                      {1, 9, false, true, "10/9"},
                                                      {9, 250, true, true, "250/250"},
                                                      {10, 999, false, true, localized("Max")},
                                                      {3, 0, false, false, "25/0"}}) {
        slayers.mastery_level_1 = level;
        bag.Eye_purple = eyes;
        open_place(1);
        EXPECT_EQ(control.Button_Upgrade_Mastery->takes_touches, raises) << price;
        EXPECT_EQ(control.Button_Change_Mastery->takes_touches, draws) << price;
        EXPECT_EQ(control.Text_Need_UpgradeMastery->text + control.Text_Have_UpgradeMastery->text, price);
    }
}

TEST_F(MasteryTest, ADrawnBonusStrengthensAllHeroesOfTheType) {
    slayers.mastery_level_1 = slayers.mastery_level_2 = 4;
    // The second place already gives 1 of critical chance, so the test can see that both places
    // are added up and that a draw for the first leaves the second alone.
    slayers.tier_2 = 2, slayers.bonus_mastery_2 = 7, slayers.value_bonus_2 = 1;
    const int health = other.HP;
    open_place(1);
    answer("5—4—1", &Mastery_Control::M_ChangeMastery);
    EXPECT_EQ(control.Text_current_bonus_root->text, localized("Mastery_bonus_1", 12));
    EXPECT_EQ(control.Text_mastery_bonus_color->text, localized("mastery_power_info_active"));
    EXPECT_NEAR(other.HP, health * 1.12, 1);
    EXPECT_EQ(other.Mastery_CritChance, 1);
    // A draw costs one eye whatever the level of the place.
    EXPECT_EQ(bag.Eye_purple, 24);

    answer("2—3—7", &Mastery_Control::M_ChangeMastery);
    EXPECT_EQ(control.Text_mastery_bonus_color->text, localized("mastery_power_info_inactive"));
    EXPECT_EQ(other.HP, health);
    // The new bonus is of the same kind as the one in the second place: 1.5 from here and 1 from
    // there. The health bonus it replaces is gone without a trace.
    EXPECT_EQ(other.Mastery_CritChance, 2.5f);
    // Recalculating every hero of the type must not change which hero is selected.
    EXPECT_EQ(Unit::SelectedUnit, &hero);
}

TEST_F(MasteryTest, ASunRisesOrSinks) {
    slayers.Sun_Level_Current = 4;
    control.SunOpenWindow();
    // The answer holds the current level, then the best one. The sun sinks from 4 to 3 while the
    // best stays 5, and the attempt costs one sun of four.
    answer("3—5", &Mastery_Control::M_UpgradeSun);
    EXPECT_TRUE(control.Text_current_progress->text == localized("SunCurrentResult", 3) &&
                control.Text_best_progress->text == localized("SunBestResult", 5));
    EXPECT_EQ(control.Text_Sun_Chance->text, localized("upgradeArtChance", experience().sun_chance[3]));
    EXPECT_EQ(control.Text_Have_Sun_root->text, "/3");
    EXPECT_EQ(bag.Sun, 3);

    answer("10—10", &Mastery_Control::M_UpgradeSun);
    EXPECT_FALSE(control.Button_Upgrade_Sun->takes_touches);
    EXPECT_EQ(control.Text_Need_Upgrade_Sun->text + control.Text_Have_Sun_root->text, localized("Max"));

    // Another type's sun has a price again.
    stage.hero({.type = 2});
    // The new hero became the selected one when he was made, so the window now shows his type. Two
    // attempts have left two of the four suns.
    control.SunOpenWindow();
    EXPECT_EQ(control.Text_Need_Upgrade_Sun->text + control.Text_Have_Sun_root->text, "1/2");
}

TEST_F(MasteryTest, ARefusedOrCutAnswerChangesNothing) {
    // Values of 1 make both a reset to 0 and an accepted answer visible in the sums below.
    slayers.mastery_level_1 = slayers.tier_1 = slayers.bonus_mastery_1 = slayers.Sun_Level_Current = 1;
    open_place(1);
    const std::optional<std::string> refused[] = {{}, "Error: 003", "<html>"};
    for (auto& text : refused)
        for (auto request :
             {&Mastery_Control::M_UpgradeMastery, &Mastery_Control::M_ChangeMastery, &Mastery_Control::M_UpgradeSun})
            answer(text, request);
    // A draw is colour, tier and bonus. Here fields are missing or unreadable, or one is out of
    // range: colour 7, tier 11, bonus 0.
    for (const char* text : {"", "5", "5—x—1", "7—1—1", "1—11—1", "5—1—0"})
        answer(text, &Mastery_Control::M_ChangeMastery);
    for (const char* text : {"", "1", "2—x", "11—11"}) answer(text, &Mastery_Control::M_UpgradeSun);
    answer("4—3", &Mastery_Control::M_UpgradeSun);  // above its best
    EXPECT_EQ(slayers.mastery_level_1 + slayers.tier_1 + slayers.bonus_mastery_1 + slayers.color_mastery_1, 3);
    EXPECT_EQ(slayers.Sun_Level_Current * 10 + slayers.Sun_Level_Max, 15);
    // Eyes and suns are taken only with an answer that can be read, so the bag is as full as at
    // the start.
    EXPECT_EQ(bag.Eye_purple, 25);
    EXPECT_EQ(bag.Sun, 4);
}

}  // namespace
