/*
 * Tests the battles that are fought automatically for energy and passes, on the normal and on the
 * elite map. The fixture builds the sliders and reward cards that the menu fills; a test then sets
 * energy and passes, queues a server answer, sends the request through SendData and reads bag,
 * cards and buttons. An answer replaces the player's totals first and adds the goods won on top.
 * An unreadable answer must leave everything as it was.
 */
#include <gtest/gtest.h>

#include "campaign/campaing_level.h"
#include "heroes/experience_table.h"
#include "menu/win_battle_reward.h"
#include "player/energy_control.h"
#include "player/referal_control.h"
#include "stage.h"

namespace {

struct AutoBattlesTest : testing::Test, Stage {
    // Stage is a base class and therefore ready before these members, so the singletons exist when
    // the references are bound.
    Game_Control& menu = *Game_Control::GC;
    Inventory& bag = *Inventory::Inv;

    AutoBattlesTest() {
        add<Campaing_Level>()->current_campaign_type = 0;
        add<EnergyControl>();
        add<ExperienceTable>();
        add<Referal_control>();
        for (Nodes* cards : {&menu.Reward_Win, &menu.Reward_Win_Elite}) {
            cards->clear();
            // The elite map has more cards, as it gives more kinds of goods. They start hidden
            // because a visible card means a reward.
            for (auto& card : several<Win_Battle_Reward>(cards == &menu.Reward_Win ? 10 : 17)) {
                card->node()->hide();
                cards->push_back(card->node());
            }
        }
        for (auto& slider : {menu.Slider_Autobattle, menu.Slider_Autobattle_Elite}) {
            slider->slider->set_whole_numbers(true);
            // The slider can't show 0, so when not even one battle is possible it stays at 1 and
            // the start button is what tells.
            slider->slider->set_minimum(1);
        }
        menu.Slider_Autobattle->slider->on_change = [this] { menu.Slider_Auto_Change(); };
        menu.Slider_Autobattle_Elite->slider->on_change = [this] { menu.Slider_Auto_Change_Elite(); };
        Game_Control::Player_Level = 20;
        own(100, 20);
        menu.Switch_Panel_AutoBattle();
        menu.Switch_Panel_AutoBattle_Elite();
    }

    void own(int energy, int passes) {
        EnergyControl::Cur_Energy = energy;
        bag.Auto_Battle = passes;
    }

    void fight(std::optional<std::string> answer, void (SendData::*battles)() = &SendData::M_AutoBattle) {
        // An answer without a value stands for a request that the server never answers.
        network.queue(std::move(answer));
        (*SendData::SD.*battles)();
        run(0.2f);
    }

    std::string count_on(const Nodes& cards, int card) {
        // A hidden card reads as empty text, which keeps it apart from a card that shows a count
        // of 0.
        return cards[card]->shown() ? cards[card]->get<Win_Battle_Reward>()->Text_count_reward->text : "";
    }
};

TEST_F(AutoBattlesTest, LastAsLongAsEnergyAndPasses) {
    struct Case {
        int energy, passes, most, elite_most;  // 0: not even one
    };
    // A battle costs 5 energy and one pass, an elite one 10 energy and two passes, and the scarcer
    // decides. With 23 energy and 7 passes that is min(4, 7) = 4 and min(2, 3) = 2.
    for (auto& [energy, passes, most, elite_most] :
         {Case{23, 7, 4, 2}, {9, 7, 1, 0}, {4, 7, 0, 0}, {100, 5, 5, 2}, {19, 9, 3, 1}, {100, 0, 0, 0}}) {
        own(energy, passes);
        SendData::SD->AutoBattle_Part2();
        SendData::SD->AutoBattle_Part2_Elite();
        EXPECT_EQ(menu.Slider_Autobattle->slider->maximum(), std::max(most, 1)) << energy;
        EXPECT_EQ(menu.Button_StartAutoBattle->takes_touches, most >= 1) << energy;
        EXPECT_EQ(menu.Button_Plus_Auto->takes_touches, most >= 2) << energy;
        EXPECT_EQ(menu.Slider_Autobattle_Elite->slider->maximum(), std::max(elite_most, 1)) << energy;
        EXPECT_EQ(menu.Button_StartAutoBattle_Elite->takes_touches, elite_most >= 1) << energy;
        // Fighting an elite level by hand takes energy but no passes, so 100 and 0 still allow it.
        EXPECT_EQ(menu.Button_Select_Hero_Campaing_Elite->takes_touches, energy >= 10) << energy;
    }
}

TEST_F(AutoBattlesTest, StepsShowTheirCostAndEndAtTheLimits) {
    own(150'000, 4);
    SendData::SD->AutoBattle_Part2();
    EXPECT_EQ(menu.Text_Have_Energy_auto->text, "5/150.0k");
    menu.AutoBattlePass_Minus();
    EXPECT_EQ(menu.Slider_Autobattle->slider->value(), 1);
    // From 1 only three of the five steps count, since four passes allow four battles, for 20
    // energy.
    for (int i = 0; i < 5; ++i) menu.AutoBattlePass_Plus();
    EXPECT_EQ(menu.Text_Have_Energy_auto->text, "20/150.0k");
    EXPECT_EQ(menu.Text_Have_Auto_auto->text, "4/4");
    EXPECT_EQ(menu.Button_Plus_Auto->picture, menu.Button_gray_2);
    EXPECT_EQ(menu.Button_Minus_Auto->picture, menu.Button_blue_2);
    SendData::SD->AutoBattle_Part2_Elite();
    // One step reaches the limit here, as two elite battles use up all four passes.
    menu.AutoBattlePass_Plus_Elite();
    EXPECT_EQ(menu.Text_Have_Energy_auto_Elite->text, "20/150.0k");
    EXPECT_EQ(menu.Text_Have_Auto_auto_Elite->text, "4/4");
}

TEST_F(AutoBattlesTest, BringWhatTheServerTells) {
    Game_Control::Gold = 5;
    menu.AutoBattlePass_Plus();
    // The head holds new totals, among them 17 passes, 1500 crystals and 7 energy; the goods are
    // added to them, 17 + 2 = 19 and 1500 + 150 = 1650. Each artefact at the end takes seven
    // fields, with its set second and its value sixth. The unknown zz is passed over without
    // spoiling the rest.
    fight(
        "17—1500—7—120—12.5—20—4300⌓g—120000—c—150—a—2—s—0—sun—5—zz—1—"
        "⌽9—3—1—2—0—12.5—0—10—7—2—3—1—8—5—");
    const Form& form = network.sent.back().form;
    EXPECT_EQ(form["MethodType"] + form["Auto_try"], "m_AutoBattle2");
    EXPECT_EQ(Game_Control::Gold, 120'005);
    EXPECT_EQ(Game_Control::Crystals, 1650);
    EXPECT_EQ(bag.Auto_Battle, 19);
    EXPECT_EQ(bag.Sun, 0) << "only elite levels have suns";
    EXPECT_EQ(count_on(menu.Reward_Win, 0), "120.0k");
    EXPECT_EQ(count_on(menu.Reward_Win, 2), "150");
    // A good told with a count of 0 still gets its card.
    EXPECT_EQ(count_on(menu.Reward_Win, 8), "0");
    EXPECT_EQ(count_on(menu.Reward_Win, 9), "");
    ASSERT_EQ(bag.All_Inventory_Art.size(), 2);
    ASSERT_EQ(menu.Auto_reward_artifact.size(), 2);
    EXPECT_EQ(menu.Auto_reward_artifact[0]->get<Item>()->art_set, 7) << "the highest set first";
    EXPECT_EQ(menu.Auto_reward_artifact[1]->get<Item>()->current_art_value, 12.5f);
    // Ready for the next ones, if there is energy.
    EXPECT_FALSE(menu.Text_Info_center_auto->shown());
    // The 7 energy left are enough for one more battle but not for two.
    EXPECT_EQ(menu.Slider_Autobattle->slider->value(), 1);
    EXPECT_TRUE(menu.Button_StartAutoBattle->takes_touches);
    EXPECT_FALSE(menu.Button_Plus_Auto->takes_touches);

    fight("18—1650—2—120—12.5—20—4300⌓eh—40");
    // The window forgets the artefacts of the last battles, while the bag keeps them.
    EXPECT_TRUE(menu.Auto_reward_artifact.empty());
    EXPECT_EQ(bag.All_Inventory_Art.size(), 2);
    // Joining both texts also proves that just one of the two cards is shown, so the gold of the
    // last battles is gone.
    EXPECT_EQ(count_on(menu.Reward_Win, 0) + count_on(menu.Reward_Win, 1), "40");
    EXPECT_FALSE(menu.Button_StartAutoBattle->takes_touches);
    menu.Switch_Panel_AutoBattle();
    menu.Switch_Panel_AutoBattle();
    EXPECT_TRUE(menu.Text_Info_center_auto->shown());
    EXPECT_EQ(count_on(menu.Reward_Win, 1), "") << "the last rewards go when battles are chosen anew";
}

TEST_F(AutoBattlesTest, EliteLevelsHaveGoodsOfTheirOwn) {
    fight("12—0—40—120—0—20—4300⌓sun—2—eye_purple—3", &SendData::M_AutoBattleElite);
    EXPECT_EQ(network.sent.back().form["MethodType"], "m_AutoBattleElite");
    // Two counts in one number: 2 suns and 3 eyes make 23.
    EXPECT_EQ(bag.Sun * 10 + bag.Eye_purple, 23);
    EXPECT_EQ(count_on(menu.Reward_Win_Elite, 10) + count_on(menu.Reward_Win_Elite, 15), "23");
}

TEST_F(AutoBattlesTest, ANewLevelIsToldBeforeTheRewards) {
    struct Case {
        int before, level;
        const char *energy, *crystals;
    };
    // Each level gained brings 10 crystals. The energy adds up level by level: 5 from 20 to 23 but
    // 3 from 21, so level 21 alone brings 2.
    for (auto& [before, level, energy, crystals] : {Case{20, 23, "+5", "+30"}, {21, 23, "+3", "+20"}}) {
        Game_Control::Player_Level = before;
        // Closing the panel in the case before has hidden this text, so it is shown again to prove
        // that the rewards wait.
        menu.Text_Info_center_auto->show();
        fight("17—0—50—120—0—" + std::to_string(level) + "—5600⌓g—1");
        EXPECT_EQ(menu.Text_New_Max_energy->text, energy);
        EXPECT_EQ(menu.Text_NewLvl_Crystals->text, crystals);
        EXPECT_TRUE(menu.Canvas_NewLevelPlayer->shown());
        EXPECT_FALSE(menu.Canvas_Map->canvas_on || menu.Canvas_MapPopup->canvas_on);
        EXPECT_TRUE(menu.Text_Info_center_auto->shown());
        menu.ClosePanelNewLevelPlayer();
        EXPECT_TRUE(menu.Canvas_Map->canvas_on && menu.Canvas_MapPopup->canvas_on);
        EXPECT_FALSE(menu.Text_Info_center_auto->shown());
    }
}

TEST_F(AutoBattlesTest, WithoutAGoodAnswerNothingChanges) {
    // Several of these hold a readable 100 of gold in front of the bad field, so an answer has to
    // be read to its end before anything is booked.
    for (const std::optional<std::string>& answer : {std::optional<std::string>(),
                                                     {"Error: 003"},
                                                     {""},
                                                     {"17—1500—x—120—0—20—4300⌓g—100"},
                                                     {"17—1500⌓g—100"},
                                                     {"17—1500—-1—120—0—20—4300⌓g—100"},
                                                     {"17—1500—7—120—0—-2147483648—4300⌓g—100"},
                                                     {"17—1500—7—120—0—20—4300⌓g—100—i—x"},
                                                     {"17—1500—7—120—0—20—4300⌓g—100—i"}}) {
        fight(answer);
        EXPECT_EQ(Game_Control::Gold + Game_Control::Crystals, 0);
        EXPECT_EQ(bag.Auto_Battle, 20);
        // After a failure the button must look usable again and nothing may go on blocking the
        // screen.
        EXPECT_EQ(menu.Button_StartAutoBattle->colour, white);
        EXPECT_FALSE(menu.BlockLoadingPanel->shown());
        EXPECT_TRUE(menu.Text_Info_center_auto->shown());
    }
}

}  // namespace
