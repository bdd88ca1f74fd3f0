/*
 * Checks what the panels offer before anything is sent: which ways of giving up a hero are open,
 * what more places cost, and which forms he can change into. Each helper sets up a hero and the
 * crystals, runs the panel's preparation by its name and turns the buttons or cards into a short
 * value to compare. The menu keeps what the last preparation wrote, so the checks after a helper
 * call read the panel of that call.
 */
#include <gtest/gtest.h>

#include "heroes/panel_stage.h"

namespace {

struct RefundsTest : testing::Test {
    PanelStage stage;
    Game_Control& menu = stage.menu;

    RefundsTest() {
        menu.YouGetOtkat_Item_1 = stage.add<Item>();
        menu.YouGetOtkat_Item_2 = stage.add<Item>();
    }
    // Which of the three ways are open, with the price of the second: "dismiss 20 reset rollback".
    std::string offers(int stars, int level, int crystals, bool locked = false) {
        Unit& hero = stage.hero({.level = level, .exp = 1200});
        hero.Star = stars;
        hero.Class_int = 4;
        hero.isGold = true;
        hero.isBlock = locked;
        Game_Control::Crystals = crystals;
        panel_preparations()["Panel_Info_DeleteUnit"](*stage.add<Control_Panel>());
        // The price always stands in the text, and the open ways are put around it: with 19
        // crystals and two stars the result is "dismiss 20", the price without its reset.
        std::string open = menu.Text_cost_resetHero->text;
        if (menu.Button_dismissHero->takes_touches) open = "dismiss " + open;
        if (menu.Button_resetHero->takes_touches) open += " reset";
        if (menu.Button_OtkatHero->takes_touches) open += " rollback";
        return open;
    }
};

TEST_F(RefundsTest, EachWayHasItsConditions) {
    // Dismissing is open at one and two stars unless the hero is locked. A reset needs a level
    // above 1 and the price, which is 0, 20, 50 and 600 for one, two, three and seven stars; a
    // lock does not stop it.
    EXPECT_EQ(offers(1, 5, 0), "dismiss 0 reset");
    EXPECT_EQ(offers(1, 5, 0, true), "0 reset");
    EXPECT_EQ(offers(1, 1, 0), "dismiss 0");
    EXPECT_EQ(offers(2, 5, 30), "dismiss 20 reset");
    EXPECT_EQ(menu.Text_Count_YouGet_1_soul->text, "50");
    EXPECT_EQ(offers(2, 5, 19), "dismiss 20");
    EXPECT_EQ(menu.Text_cost_resetHero->colour, menu.color_red);
    EXPECT_TRUE(menu.Text_YouGet_2->shown());
    EXPECT_EQ(offers(3, 5, 50), "50 reset");
    EXPECT_EQ(offers(7, 5, 999), "600 reset");
    // The rollback opens at exactly 1000 crystals, and a lock closes it again.
    EXPECT_EQ(offers(7, 5, 1000), "600 reset rollback");
    EXPECT_EQ(offers(7, 5, 1000, true), "600 reset");
}

TEST_F(RefundsTest, RedStarsBecomeSoulsOfTheHerosClass) {
    // Seven stars return 8 souls of the hero's own class, which is class 4 here, and 8 of the
    // other kind. The crystals are 0, so the amounts are told even when the rollback cannot be
    // paid.
    offers(7, 5, 0);
    const Item &own = *menu.YouGetOtkat_Item_1, &any = *menu.YouGetOtkat_Item_2;
    EXPECT_EQ(own.Id, "ls_p");
    EXPECT_EQ(own.Count, 8);
    EXPECT_EQ(any.Text_Count->text, "8");
    EXPECT_TRUE(any.Gold_ramka->shown());
    EXPECT_FALSE(menu.Text_dismissRequest4->shown());
    offers(5, 5, 0);
    EXPECT_TRUE(menu.Text_dismissRequest4->shown());
    EXPECT_FALSE(menu.Text_YouGet_3->shown());
}

TEST_F(RefundsTest, MorePlacesCostLessWithVipPoints) {
    struct Case {
        int places, points, price;
    };
    // The pairs stand on both sides of a step: 47 points still pay 900 and 48 pay 800, and at 200
    // places 120000 points lower 2100 to 1900.
    for (auto [places, points, price] :
         {Case{100, 0, 900}, {100, 47, 900}, {100, 48, 800}, {200, 119999, 2100}, {200, 120000, 1900}, {50, 0, 0}}) {
        Game_Control::Max_Unit = places;
        IAP_Control::IAPC->CurrentVipPoints = points;
        // Having exactly the price must be enough to keep the button awake.
        Game_Control::Crystals = price;
        panel_preparations()["Panel_Update_Max_Units"](*stage.add<Control_Panel>());
        EXPECT_EQ(Game_Control::CostUpgradeMaxUnits, price) << places << " places, " << points << " points";
        EXPECT_TRUE(menu.Button_Upgrade_Inventory->takes_touches);
    }
}

struct FormsTest : RefundsTest {
    FormsTest() { stage.add_form_cards(); }
    // The forms that a hero could change into, from above to below.
    std::vector<int> forms(int grade, const std::set<int>& missing = {}) {
        Unit& hero = stage.hero({.grade = grade});
        // An empty link means that the form does not exist, so all are filled first and the
        // missing ones cleared after.
        hero.Full_link.fill("form");
        for (int form : missing) hero.Full_link[form].clear();
        panel_preparations()["Panel_SwitchEvol"](*stage.add<Control_Panel>());
        std::vector<int> shown;
        for (auto& card : {menu.Unit_EvolChange_up, menu.Unit_EvolChange_center, menu.Unit_EvolChange_down})
            if (card->node()->shown()) shown.push_back(card->Grade);
        return shown;
    }
};

// Grade 4 lies between 3 and 5 and gets two cards, while grade 2 has just 1 to turn to. Grade 12
// leads to 7 and 8, and grade 0 to none, which leaves the button asleep.
TEST_F(FormsTest, AHeroCanChangeIntoFormsOfAsManyStars) {
    EXPECT_EQ(forms(2), std::vector{1});
    EXPECT_EQ(menu.Text_Need_Crystal_Switch_Evol->text, "500");
    // The extra parentheses keep the comma in the list from splitting the macro's arguments.
    EXPECT_EQ(forms(4), (std::vector{3, 5}));
    EXPECT_EQ(forms(4, {5}), std::vector{3});
    EXPECT_TRUE(menu.Line_evolchange_center->shown());
    EXPECT_EQ(forms(12), (std::vector{7, 8}));
    EXPECT_EQ(forms(12, {8}), std::vector{7});
    EXPECT_EQ(forms(0), std::vector<int>{});
    EXPECT_FALSE(menu.Button_ChangeEvolution->takes_touches);
}

}  // namespace
