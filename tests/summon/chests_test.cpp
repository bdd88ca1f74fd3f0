/*
 * Opens summoning chests against scripted server answers and checks the request, the animation,
 * the heroes gained and the reward for every twenty summons. A test sets the answer and the keys,
 * taps a button and lets time pass: the reply arrives first, then the chest opens and the cards
 * turn. An answer is a row of hero records, followed by the number of places and the items left.
 * Answers that can't be read must leave heroes, free summon and screen as they were. SummonCycle
 * starts from the same fixture with four of the five rewards already taken.
 */
#include <gtest/gtest.h>

#include "heroes/unit.h"
#include "items/inventory.h"
#include "menu/reward_stars.h"
#include "mode_screens.h"
#include "quests/quest.h"
#include "summon/chest_keys.h"
#include "summon/chest_open_anim.h"
#include "summon/unit_summon_link.h"

namespace {

struct Chests : testing::Test, ModeScreens {
    Summon_Unit& screen = *Summon_Unit::SU;
    // The tail of a hero's record, after his id, his type and two more numbers. It ends with a
    // separator, so that the next record can follow directly.
    const std::string rest = "—1000—100—50—100—95—0—";
    std::string& chest_answer = answers[""];  // its request names no operation

    Chests() {
        // The selected hero and the counts below are static, and values from an earlier test would
        // change what is selected and counted here.
        Unit::SelectedUnit = nullptr;
        Game_Control::Max_Unit = 50;
        for (auto* count : {&Summon_Unit::cycle_reward_count, &Summon_Unit::TotalSummon}) *count = 0;
        screen.Panel_Summon->show();
    }
    void own(const std::string& items) { LoadData::LD->GetInventory(items, false); }
    std::string heroes(int count) const {
        std::string all;
        // Gives hero i the id i and the type i, so heroes(2) begins with "1—1—0—0" and goes on
        // with "2—2—0—0" after the first tail.
        for (int i = 1; i <= count; ++i) all += std::to_string(i) + "—" + std::to_string(i) + "—0—0" + rest;
        return all;
    }
    int seen_cards() const {
        // A card counts only when it is active and at its full width, so cards that are still
        // turning are left out.
        return int(std::ranges::count_if(
            screen.Unit_Summon_Chest, [](auto& card) { return card->node()->active() && card->node()->scale.x == 1; }));
    }
    std::string ways_on() const {
        std::string ways;
        for (auto& button : {screen.Button_Close_summon_anim, screen.Button_Again_Summon_bronze_x1,
                             screen.Button_Again_Summon_silver_x1, screen.Button_Again_Summon_silver_x10,
                             screen.Button_Again_Summon_gold_x1, screen.Button_Again_Summon_gold_x10})
            ways += !button->active() ? '.' : button->takes_touches ? 'O' : 'x';
        // One letter for each button in the order of the list: a dot if it is hidden, O if it can
        // be tapped, x if it is shown but can't. "O...Ox" means close and one gold chest are
        // possible, ten gold chests are not.
        return ways;
    }
    int achieved(int number) const { return menu.All_quest_Achievement[number]->CurrentValue; }
};

TEST_F(Chests, TenHeroesComeOutOne) {
    own("Key3—19");
    // After the double low line stands the number of places, 55, which the screen shows as
    // "10/55". The items behind it leave 9 gold keys, enough for one more chest but not for ten.
    chest_answer = "901—2—1—1" + rest + "902—12—3—0" + rest + heroes(8) + "⌽2—1—1—12—3—0—‗55‖Key3—9";
    node("Gold_ten").tap();
    EXPECT_TRUE(menu.BlockLoadingPanel->shown());
    // The reply has come by now, but the chest is still closed and no card is to be seen; three
    // seconds later all ten have turned.
    run(0.3f);
    EXPECT_TRUE(last_form().url_encoded().starts_with("tokenPost="));
    EXPECT_NE(last_form().url_encoded().find("&countSummon=10&typeSummon=3&Session="), std::string::npos);
    EXPECT_EQ(last_form()["MethodType"], "");
    EXPECT_FALSE(menu.BlockLoadingPanel->shown() || screen.Panel_Summon->shown());
    EXPECT_EQ(ChestOpen_anim::COA->node()->picture, Picture("Chest_3"));
    EXPECT_EQ(seen_cards(), 0);

    run(3);
    EXPECT_EQ(ChestOpen_anim::COA->node()->picture, Picture("Chest_open_3"));
    EXPECT_EQ(seen_cards(), 10);
    EXPECT_EQ(ways_on(), "O...Ox");
    EXPECT_TRUE(screen.Unit_Summon_Chest[0]->Gold_ramka->shown() &&
                screen.Unit_Summon_Chest[0]->BackLightGreen->shown());
    EXPECT_TRUE(screen.Unit_Summon_Chest[1]->BackLightBlue->shown());
    EXPECT_EQ(menu.All_Player_Units.size(), 10u);
    EXPECT_EQ(menu.Text_Have_Unit->text, "10/55");
    EXPECT_EQ(std::vector({achieved(1), achieved(2), achieved(3), achieved(4), achieved(18)}),
              std::vector({10, 0, 0, 10, 1}));
    EXPECT_EQ(menu.All_quest_Daily[6]->CurrentValue, 10);
    EXPECT_EQ(menu.All_quest_Weekly[6]->CurrentValue, 10);
    EXPECT_EQ(screen.Text_CycleSummonCount->text, "10/20");

    // From here the next chest opens at once.
    chest_answer = "911—45—0—0" + rest + "‗55‖Key3—0";
    node("Gold_again").tap();
    run(1);
    EXPECT_EQ(seen_cards(), 1);
    EXPECT_TRUE(screen.Unit_Summon_Chest[0]->node()->sound->playing);
    EXPECT_EQ(ways_on(), "O...xx");
    node("Leave_heroes").tap();
    EXPECT_TRUE(screen.Panel_Summon->shown());
    EXPECT_FALSE(screen.Panel_Summon_Unit_Anim->shown());
}

TEST_F(Chests, OneSilverChestADayIsFree) {
    offer_free_summon(true);
    chest_answer = "1—2—0—0" + rest + "‗50‖Key2—10";
    own("Key2—10");
    // Ten chests are paid with keys and leave the free one untouched, so the button still says
    // "Free". Opening a single one afterwards uses it up.
    node("Silver_ten").tap();
    run(3);
    EXPECT_EQ(menu.Text_silver_chestSummon->text, "Free");
    node("Silver_again").tap();
    run(3);
    EXPECT_EQ(menu.freeSummon, 0);
    EXPECT_EQ(menu.Text_silver_chestSummon->text, "Summon 1");
    EXPECT_EQ(menu.Text_silver_chest->text, "Summon 1");
    EXPECT_FALSE(menu.RedPoint_FreeSummon->shown());
}

TEST_F(Chests, WhatCantBeReadChangesNothing) {
    offer_free_summon(true);
    // In turn: no reply, an error, nothing, a web page, a missing end, places that are no number,
    // a hero's value that is no number, and a hero type that doesn't exist.
    for (ScriptedNetwork::Reply answer : std::vector<ScriptedNetwork::Reply>{
             std::nullopt, "Error: 060", "", "<html>", "1—2—0—0" + rest, "1—2—0—0" + rest + "‗many‖Key2—0",
             "1—2—0—0—much—100—50—100—95—0—‗50‖Key2—0", "1—999—0—0" + rest + "‗50‖Key2—0"}) {
        network.queue(answer);
        node("Silver_one").tap();
        run(0.3f);
        EXPECT_FALSE(menu.BlockLoadingPanel->shown() || screen.Panel_Summon_Unit_Anim->shown()) << answer.value_or("");
        // The button must get its normal colour back, or it would look pressed after a failed
        // request.
        EXPECT_EQ(node("Silver_one").colour, white);
        EXPECT_TRUE(menu.All_Player_Units.empty());
        EXPECT_EQ(menu.freeSummon, 1);
    }
}

TEST_F(Chests, EveryTwentyBringTheNextReward) {
    struct Case {
        int count;
        const char* text;
        float place, filled;
    };
    screen.RewardCycleSummon[2]->typeReward = 13;
    for (const Case& c : std::initializer_list<Case>{{19, "19/20", -555, 0.114f},
                                                     {20, "20/40", -305, 0.2f},
                                                     {60, "60/80", 195, 0.6f},
                                                     {104, "104/100", 445, 0.944f}}) {
        // The total is the sum of two achievements: 104 is split into 95 and 9.
        menu.All_quest_Achievement[3]->CurrentValue = c.count - 9;
        menu.All_quest_Achievement[4]->CurrentValue = 9;
        screen.ChangeTotalSummonValue();
        EXPECT_EQ(screen.Text_CycleSummonCount->text, c.text);
        // The text moves 250 to the right for every twenty: 60 gives -555 + 3 * 250 = 195. It
        // stops at the fifth place, so 104 stands at 445 and still counts towards 100.
        EXPECT_EQ(screen.Text_CycleSummonCount->position.x, c.place);
        EXPECT_FLOAT_EQ(screen.Slider_CycleSummon->slider->value(), c.filled);
        EXPECT_EQ(screen.RewardCycleSummon[0]->Light_CanGet->shown(), c.count >= 20);
        EXPECT_EQ(screen.RewardCycleSummon[2]->Light_CanGet2->shown(), c.count >= 60) << "a hero's light";
    }
}

TEST_F(Chests, MoreHeroesThanCardsAllJoin) {
    // Twelve records, of which the last has an unknown type. It is dropped without spoiling the
    // other eleven, who all join although there are only ten cards.
    chest_answer = heroes(11) + "12—999—0—0" + rest + "‗50‖";
    own("Key1—10");
    node("Bronze_ten").tap();
    run(3);
    EXPECT_EQ(menu.All_Player_Units.size(), 11u);
    EXPECT_EQ(seen_cards(), 10);
    EXPECT_EQ(ways_on(), "OO....");
}

TEST_F(Chests, AHeroOutOfTheBagLeavesTheOpenPanelAlone) {
    ASSERT_TRUE(screen.GetDataValue("1—2—0—0" + rest + "‗", true, 0));
    const Ref<Unit> shown = Unit::SelectedUnit;
    // While the hero panel is open, a new hero must not replace the one it shows; after it is
    // hidden, the newest is selected again.
    menu.Panel_Info_Hero->show();
    ASSERT_TRUE(screen.GetDataValue("2—12—0—1" + rest + "‗", true, 0));
    EXPECT_EQ(Unit::SelectedUnit, shown);
    EXPECT_GT(menu.All_Player_Units[1]->HP, 0);
    menu.Panel_Info_Hero->hide();
    ASSERT_TRUE(screen.GetDataValue("3—45—0—0" + rest + "‗", true, 0));
    EXPECT_EQ(Unit::SelectedUnit->Unit_ID, 3);
}

struct SummonCycle : Chests {
    RewardStars& last = *screen.RewardCycleSummon[4];

    SummonCycle() {
        menu.All_quest_Achievement[3]->CurrentValue = 100;
        menu.All_quest_Achievement[4]->CurrentValue = 4;
        // The first four rewards are taken and the fifth is still to be had; with 100 + 4 summons
        // it can be claimed.
        screen.get_reward = {1, 1, 1, 1, 0};
        screen.ChangeTotalSummonValue();
    }
    int ticks() const {
        return int(
            std::ranges::count_if(screen.RewardCycleSummon, [](auto& reward) { return reward->Galka->shown(); }));
    }
};

TEST_F(SummonCycle, BeginsAnewWithItsLastReward) {
    EXPECT_EQ(ticks(), 4);
    answers["m_getRewardSummonCycle"] = "5—2";
    last.Light_CanGet->tap();
    run(0.5f);
    EXPECT_NE(last_form().url_encoded().find("MethodType=m_getRewardSummonCycle&SummonRew=100&Session="),
              std::string::npos);
    EXPECT_EQ(Inventory::Inv->Keys[2], 2);
    EXPECT_TRUE(menu.Panel_reward->shown());
    EXPECT_EQ(ticks(), 0);
    EXPECT_EQ(Summon_Unit::cycle_reward_count, 1);
    // The cycle takes off 100, so 104 goes on as 4 of 20, and the ticks are cleared. The bar fills
    // by 0.006 for each of the first summons: 4 * 0.006 = 0.024.
    EXPECT_EQ(screen.Text_CycleSummonCount->text, "4/20");
    EXPECT_FLOAT_EQ(screen.Slider_CycleSummon->slider->value(), 0.024f);
}

TEST_F(SummonCycle, NeedsAPlaceAndAnAnswer) {
    // Without a free place the player is told so before anything is asked of the server.
    Game_Control::Max_Unit = 0;
    last.Light_CanGet->tap();
    EXPECT_EQ(asked("m_getRewardSummonCycle"), 0);
    EXPECT_NE(ErrorList::ErList->Text_error->text, "");
    Game_Control::Max_Unit = 50;
    // The last two answers are a reward without its amount and an amount that is no number. As
    // after the others, the four ticks stay and no reward is shown.
    for (ScriptedNetwork::Reply answer :
         std::vector<ScriptedNetwork::Reply>{std::nullopt, "Error: 009", "", "<html>", "5", "5—many"}) {
        network.queue(answer);
        last.Light_CanGet->tap();
        run(0.3f);
        EXPECT_EQ(ticks(), 4);
        EXPECT_FALSE(menu.BlockLoadingPanel->shown() || menu.Panel_reward->shown());
    }
}

}  // namespace
