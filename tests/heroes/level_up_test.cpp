/*
 * Follows a level from the press of the button to the server's reply. A press buys a level in the
 * preview, holding it repeats the purchase, and about a second after the release the whole batch
 * goes out as one request. Until the reply arrives the hero keeps his old level, and just the
 * menu's texts, the temporary bottles and the count of pending levels move on. What follows
 * depends on the reply: success is written into the hero, a refusal takes the preview back, and
 * silence keeps the levels for the next request.
 */
#include "heroes/level_up.h"

#include <gtest/gtest.h>

#include "engine/touch.h"
#include "engine/words.h"
#include "panel_stage.h"
#include "quests/quest.h"

namespace {

struct LevelUp : testing::Test {
    PanelStage stage;
    Game_Control& menu = stage.menu;
    Inventory& bag = *Inventory::Inv;
    Unit& hero = stage.hero({.exp = 550});

    LevelUp() {
        // The short list is lengthened in steps of 400 to 40 entries, since the hero can reach
        // level 40 and each level needs its end.
        auto& level_ends = ExperienceTable::ET->_Exp_Heroes_2 = {100, 200, 300, 400, 700, 1000, 1400};
        while (level_ends.size() < 40) level_ends.push_back(level_ends.back() + 400);
        bag.Exp_heroes_bottle = 500;
        hero.OpenPanelUnit();
    }
    ~LevelUp() override { menu._unit_lvl_up = false; }  // or it is held on through the next test
    void press_for(float seconds) {
        menu.Lvl_Up_Unit_Start();
        stage.run(seconds);
        menu.Lvl_Up_Unit_End();
    }
    // Level, price of the next level and bottles left in one text, so that a check covers all
    // three, as in "6/40, needs 300 of 350".
    std::string panel() const {
        return menu.Text_Info_level_unit->text + ", needs " + menu.Text_Need_Bootle->text + " of " +
               std::to_string(bag.Temp_HeroesBottle);
    }
    std::string sent(std::size_t request) const {
        return stage.network.sent.at(request).form["Unit_ID"] + " +" + stage.network.sent[request].form["LvlUp"];
    }
};

TEST_F(LevelUp, AHeldButtonBuysLevelsThatAreSentTogether) {
    EXPECT_EQ(menu.Text_Unit_Exp->text, "150/300");
    EXPECT_EQ(menu.Text_Need_Bootle->text, "150");
    // The fields are the bottles left, the level and the experience. From 500 bottles the two
    // levels take 150 and 300, which leaves 50 and brings 550 experience to 1000.
    stage.network.queue("50—7—1000");

    menu.Lvl_Up_Unit_Start();
    EXPECT_EQ(panel(), "6/40, needs 300 of 350");
    // The first repeat waits longer than 0.4 seconds, so that a plain tap buys one level and not
    // two.
    stage.run(0.4f);
    EXPECT_EQ(panel(), "6/40, needs 300 of 350");
    stage.run(0.2f);
    EXPECT_EQ(panel(), "7/40, needs 400 of 50");
    EXPECT_EQ(menu.Text_Need_Bootle->colour, menu.color_red);
    EXPECT_EQ(menu.Button_LvlUp_Unit->picture, menu.Button_gray);
    EXPECT_FALSE(menu.Button_LvlUp_Unit->takes_touches);
    EXPECT_EQ(hero.Level, 5);

    // The button is held for another second, but the next level costs 400 and 50 are left, so
    // nothing more is added.
    stage.run(1);
    menu.Lvl_Up_Unit_End();
    stage.run(0.8f);
    EXPECT_TRUE(stage.network.sent.empty());
    stage.run(2);
    ASSERT_EQ(stage.network.sent.size(), 1u);
    EXPECT_EQ(sent(0), "1234 +2");
    EXPECT_EQ(hero.Level, 7);
    EXPECT_EQ(hero.Exp, 1000);
    EXPECT_EQ(menu.HowManyLvlUp, 0);
    EXPECT_FALSE(menu.Left_Line_Unit_Block->shown());
    EXPECT_TRUE(SendData::SD->afterUpgradeUnitSaveArena);
}

TEST_F(LevelUp, ATapBeforeTheyAreSentSendsThemAndThenGetsThrough) {
    const auto lay_on_top = [](const char* name) {
        Node* node = add_scene().add_root(name);
        node->resize({100, 100});
        node->picture = Picture("Panel_back");
        return node;
    };
    int taps = 0;
    lay_on_top("button")->on_tap.emplace_back([&] { ++taps; });
    menu.Left_Line_Unit_Block = lay_on_top("cover");
    // The cover catches touches while levels wait to be sent. It is laid above the button, so the
    // tap reaches the button only if the cover passes it on.
    menu.Left_Line_Unit_Block->add<LevelsWait>();
    stage.network.queue("50—7—1000");
    press_for(0.1f);
    fingers.press(0, {}), fingers.release(0);
    // This is well short of the usual wait, so the request can only come from the tap.
    stage.run(0.2f);
    EXPECT_EQ(stage.network.sent.size(), 1u);
    EXPECT_EQ(hero.Level, 7);
    EXPECT_EQ(taps, 1);
}

TEST_F(LevelUp, ThreeRepeatsAreThreeMoreLevels) {
    bag.Exp_heroes_bottle = 5000;
    menu.Lvl_Up_Unit_Start();
    // The loop stops at the fourth level, one from the press and three from repeats, and gives up
    // after five seconds so that a failure cannot hang the test.
    for (int i = 0; i < 100 && menu.HowManyLvlUp < 4; ++i) stage.run(0.05f);
    menu.Lvl_Up_Unit_End();
    // The batch must still wait at 0.85 seconds after the release and be gone at 0.95.
    stage.run(0.85f);
    EXPECT_TRUE(stage.network.sent.empty());
    stage.run(0.1f);
    ASSERT_EQ(stage.network.sent.size(), 1u);
    EXPECT_EQ(sent(0), "1234 +4");
}

TEST_F(LevelUp, EachStepShowsItsGain) {
    const int before = menu.tempHplvlUp;
    menu.Lvl_Up_Unit_Start();
    EXPECT_EQ(menu.pre_uplvl_hero_hp, before);
    EXPECT_GT(menu.tempHplvlUp, before);
    EXPECT_EQ(menu.Text_Info_Unit_HP->text, std::to_string(menu.tempHplvlUp));
    EXPECT_EQ(menu.Effect_StatChange_DarkBack->size().y, 280);
    // The gain is shown in the menu alone; the hero's own health waits for the reply.
    EXPECT_LT(hero.HP, menu.tempHplvlUp);
}

TEST_F(LevelUp, PressesInQuickSuccessionAreOneBatch) {
    press_for(0.1f);
    // Half a second is shorter than the wait, so the second press joins the first batch instead of
    // finding it sent.
    stage.run(0.5f);
    press_for(0.1f);
    EXPECT_TRUE(stage.network.sent.empty());
    stage.run(1.1f);
    ASSERT_EQ(stage.network.sent.size(), 1u);
    EXPECT_EQ(sent(0), "1234 +2");
}

TEST_F(LevelUp, TheHighestLevelIsSentAtOnce) {
    hero.MaxLevel = 6;
    stage.network.queue("350—7—700");
    menu.Lvl_Up_Unit_Start();
    // The button is still down here. At the highest level no further press can join the batch, so
    // the hold ends by itself and the request leaves without the wait.
    stage.run(0.05f);
    ASSERT_EQ(stage.network.sent.size(), 1u);
    EXPECT_FALSE(menu._unit_lvl_up);
    stage.run(0.1f);
    // The reply names level 7, but the hero does not go beyond his MaxLevel of 6.
    EXPECT_EQ(hero.Level, 6);
}

TEST_F(LevelUp, LostLevelsAreSentAgainUntilThePanelIsLeft) {
    // No reply is queued, so nobody knows whether the level was booked. It stays pending, and the
    // next press makes the request +2 instead of +1.
    press_for(0.1f);
    stage.run(1.1f);
    EXPECT_EQ(sent(0), "1234 +1");
    EXPECT_FALSE(menu.Left_Line_Unit_Block->shown());
    EXPECT_EQ(ErrorList::ErList->Text_error->text, localized("text_error_no_answer"));

    press_for(0.1f);
    EXPECT_EQ(panel(), "7/40, needs 400 of 50");
    stage.run(1.1f);
    EXPECT_EQ(sent(1), "1234 +2");

    // Opening the panel anew drops the pending levels, so the count starts again from level 5.
    hero.OpenPanelUnit();
    EXPECT_EQ(menu.Text_Info_level_unit->text, "5/40");
    press_for(0.1f);
    EXPECT_EQ(panel(), "6/40, needs 300 of 350");
    stage.run(1.1f);
    EXPECT_EQ(sent(2), "1234 +1");
}

TEST_F(LevelUp, TheAnswerGoesToTheHeroThatWasSent) {
    Unit& other = stage.hero({.exp = 550});
    stage.network.queue("350—6—700");
    hero.OpenPanelUnit();
    press_for(0.1f);
    // The other hero is opened while the level still waits. The batch has to remember its own
    // hero, for by the time of the reply SelectedUnit is already the other one.
    other.OpenPanelUnit();
    stage.run(1.2f);
    EXPECT_EQ(sent(0), "1234 +1");
    EXPECT_EQ(hero.Level, 6);
    EXPECT_EQ(other.Level, 5);
    EXPECT_EQ(menu.Text_Info_level_unit->text, "5/40");
    EXPECT_TRUE(Unit::SelectedUnit == &other);
}

TEST_F(LevelUp, ARefusalTakesThePreviewBack) {
    // An error and an unreadable text are both replies, so unlike silence they end the batch and
    // restore level, price and health.
    for (const char* answer : {"Error: 003", "no number"}) {
        const std::string health = menu.Text_Info_Unit_HP->text;
        stage.network.queue(answer);
        press_for(0.1f);
        EXPECT_NE(menu.Text_Info_Unit_HP->text, health);
        stage.run(1.2f);
        EXPECT_EQ(menu.Text_Info_Unit_HP->text, health);
        EXPECT_EQ(menu.Text_Info_level_unit->text, "5/40");
        EXPECT_EQ(menu.Text_Need_Bootle->text, "150");
        EXPECT_EQ(menu.HowManyLvlUp, 0);
        EXPECT_FALSE(menu.Left_Line_Unit_Block->shown());
    }
}

TEST_F(LevelUp, ARefusalEndsTheFastButtonsBatchToo) {
    const std::string health = menu.Text_Info_Unit_HP->text;
    for (const char* answer : {"Error: 003", "no number"}) {
        stage.network.queue(answer);
        SendData::SD->StartFastLvlUp();
        // The fast button sends without the wait, so a tenth of a second is enough for request and
        // refusal.
        stage.run(0.1f);
        EXPECT_EQ(menu.Text_Info_Unit_HP->text, health);
        EXPECT_EQ(menu.Text_Need_Bootle->text, "150");
        EXPECT_TRUE(menu.Button_LvlUp_Unit->takes_touches);
        EXPECT_EQ(menu.HowManyLvlUp, 0);
    }
}

TEST_F(LevelUp, LostLevelsCanBeSentAgainWithoutABottleLeft) {
    // Exactly the price of one level. After the lost request the button has to wake again although
    // the preview has used up the bottles, and the second press repeats +1 without adding another
    // level.
    bag.Exp_heroes_bottle = 150;
    for (std::size_t request : {0, 1}) {
        EXPECT_TRUE(menu.Button_LvlUp_Unit->takes_touches);
        press_for(0.1f);
        EXPECT_FALSE(menu.Button_LvlUp_Unit->takes_touches) << "another press would put them off";
        stage.run(1.1f);
        EXPECT_EQ(sent(request), "1234 +1");
    }
}

TEST_F(LevelUp, TheFastButtonBuysAllAtOnce) {
    stage.network.queue("50—7—1000");
    menu.All_quest_Daily = stage.several<Quest>(6);
    press_for(0.1f);  // its level waits to be sent, and the panel tells the price of the one after it
    // The waiting level and the one bought now go out together as +2, and the daily quest counts
    // both.
    SendData::SD->StartFastLvlUp();
    stage.run(1.2f);
    ASSERT_EQ(stage.network.sent.size(), 1u);
    EXPECT_EQ(sent(0), "1234 +2");
    EXPECT_EQ(menu.All_quest_Daily[5]->CurrentValue, 2);
    EXPECT_EQ(menu.Text_Info_level_unit->text, "7/40");
    EXPECT_EQ(bag.Exp_heroes_bottle, 50);
    EXPECT_EQ(menu.Text_Need_Bootle->colour, menu.color_red);
    EXPECT_FALSE(menu.Button_LvlUp_Unit->takes_touches || menu.Button_LvlUp_Unit_Fast->takes_touches);
    // The 50 bottles left do not pay the next 400, so this press sends nothing.
    SendData::SD->StartFastLvlUp();
    stage.run(0.1f);
    EXPECT_EQ(stage.network.sent.size(), 1u);
}

TEST_F(LevelUp, TheArenaIsDefendedAnewWhenThePanelIsLeft) {
    // The hero stands among the defenders, whose saved strength is out of date once he has risen.
    // It is saved when the panel is left and not after each batch.
    hero.AddUnitInDefenseArena({}, false);
    stage.network.queue("50—7—1000");
    SendData::SD->StartFastLvlUp();
    stage.run(0.1f);
    stage.add<Control_Panel>()->Back_From_Info_Unit();
    EXPECT_EQ(stage.network.sent.back().form["MethodType"], "m_SaveArenaDefenders");
}

TEST_F(LevelUp, AHeroAtHisHighestLevelNeedsAnEvolutionIfThereIsOne) {
    constexpr int ten_stars = 24;
    hero.Level = 40;
    // Grade 1 comes last because the checks after the loop are made on it; the level button is
    // gone at the highest level even when an evolution is still ahead.
    for (const int grade : {ten_stars, 1}) {
        hero.Grade = grade;
        show_level(hero);
        EXPECT_EQ(menu.Text_Need_Evol->shown(), grade != ten_stars);
    }
    EXPECT_FALSE(menu.Button_LvlUp_Unit->shown() || menu.Text_Lvl_Up_Hero->shown());
    EXPECT_EQ(menu.Slider_ExpHeroes_Bar->slider->value(), 0);
    // One level below the highest brings the button back, so the VIP level alone decides about the
    // fast one: hidden at 5, shown at 6.
    hero.Level = 39;
    for (int vip : {5, 6}) {
        IAP_Control::IAPC->CurrentVipLevel = vip;
        show_level(hero);
        EXPECT_EQ(menu.Button_LvlUp_Unit_Fast->shown(), vip == 6);
    }
}

}  // namespace
