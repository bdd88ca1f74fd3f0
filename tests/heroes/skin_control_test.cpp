/*
 * Checks the skin window of a hero: which looks can be worn or bought, how an offer changes the
 * buttons, what the texts tell and how a chosen look spreads to the pictures. The state lies in
 * the evolution tree of the type, in the static global power and in the offers of Skin_Control.
 * ShowPowerText and ShowButtons turn it into texts and buttons, so the tests change the state
 * first and then call angel().
 */
#include <gtest/gtest.h>

#include "engine/words.h"
#include "heroes/panel_stage.h"
#include "shop/iap_control.h"

namespace {

struct SkinWindow : testing::Test {
    PanelStage stage;
    Game_Control& menu = stage.menu;
    Skin_Control& skins = *Skin_Control::SC;
    EvolutionInfoTree& angels = *stage.add<EvolutionInfoTree>();

    SkinWindow() {
        // Indexed by hero type; angels are type 2.
        menu.AllUnits_Evol = {nullptr, nullptr, &angels};
        skins.Sale_type.fill(0);
        Skin_Control::Skin_global_power = 0;
    }
    // The power is static and outlives the stage, so it is put back for the tests that run after
    // these.
    ~SkinWindow() override { Skin_Control::Skin_global_power = 0; }

    // Makes a selected angel and draws the window for him. Each call adds a further hero, so a
    // second call shows the window for a new one.
    Unit& angel(int grade, int skin = 0) {
        Unit& hero = stage.hero({.type = 2, .grade = grade});
        hero.Skin = skin;
        skins.ShowPowerText();
        skins.ShowButtons();
        return hero;
    }
    // The looks that can be chosen, and behind a stroke the one that is worn: "03/2".
    std::string looks() const {
        // The count goes on for hidden buttons too, so each digit is the number of the look and
        // not its place among those shown.
        std::string text;
        int look = 0;
        for (auto& button : {skins.Button_Select_Skin_0, skins.Button_Select_Skin_1, skins.Button_Select_Skin_2,
                             skins.Button_Select_Skin_3})
            (button->shown() ? text += std::to_string(look) : text), ++look;
        text += "/", look = 0;
        for (auto& mark : {skins.Text_Selected_0, skins.Text_Selected_1, skins.Text_Selected_2, skins.Text_Selected_3})
            (mark->shown() ? text += std::to_string(look) : text), ++look;
        return text;
    }
    // Look 0 is the plain form, and look n belongs to the field that ends in n - 1: look 3 needs
    // skin_6_2.
    void choose(int look, const std::string& answer) {
        stage.network.queue(answer);
        skins.M_SelectSkin(look);
        stage.run(0.5f);
    }
};

TEST_F(SkinWindow, OffersWhatThePlayerOwnsOfTheHerosForm) {
    // Grade 9 uses the skins stored for grade 6, and grade 10 those for grade 7. The worn look has
    // a mark in place of its button, so skin_6_1 shows up behind the stroke as look 2.
    angels.skin_6_0 = angels.skin_6_1 = angels.skin_7_2 = true;
    angel(9, 2);
    EXPECT_EQ(looks(), "01/2");
    EXPECT_FALSE(skins.Button_Purchase_skin_1->shown() || skins.Button_Purchase_skin_1_sale->shown());
    EXPECT_TRUE(skins.Button_Purchase_skin_2->shown());
    angel(10, 3);
    EXPECT_EQ(looks(), "0/3");
}

TEST_F(SkinWindow, TodaysOfferReplacesThePriceOfTheSameGradeAlone) {
    // The offer lies at index 2 of the three, and the purchase slot checked below is that index.
    skins.Sale_type[2] = 2, skins.Sale_grade[2] = 6, skins.Sale_Number[2] = 2;
    angel(6);
    EXPECT_TRUE(skins.Button_Purchase_skin_1->shown() && skins.Button_Purchase_skin_2_sale->shown());
    EXPECT_FALSE(skins.Button_Purchase_skin_2->shown());
    EXPECT_EQ(IAP_Control::SelectedSlotPurchaseSkinFromHeroPanel, 2);
    // Grade 9 shares its skins with grade 6, yet the offer for grade 6 is not shown to it.
    angel(9);
    EXPECT_FALSE(skins.Button_Purchase_skin_2_sale->shown());
}

TEST_F(SkinWindow, TellsWhatSkinsAddAndHowFarTheFreeOneIs) {
    angels.progress_6_1 = 4999;
    angel(6);
    EXPECT_EQ(skins.Text_Bonus_Skins_Root->text, "");
    EXPECT_EQ(skins.Text_skin_progress->text, "4999 / 5000");
    // Owning the free skin takes its progress slider away. The power is set by hand here, because
    // changing the tree does not count it up.
    angels.skin_6_0 = angels.skin_6_2 = true;
    Skin_Control::Skin_global_power = 4;
    angel(6);
    EXPECT_EQ(skins.Text_Bonus_Skins_Root->text,
              localized("skin_bonus_stats_1", localized("name_" + hero_record(2).forms[6]), 16));
    EXPECT_FALSE(skins.Slider_Skin_free_open->shown());
    EXPECT_EQ(skins.skin_info_image_2->picture, Picture("a_Angel_4a_skin_2"));
}

TEST_F(SkinWindow, AChosenLookIsWornEverywhereOnceTheServerAgrees) {
    angels.skin_6_2 = true;
    Unit& hero = angel(6);
    const Picture before = hero.Image_sprite->picture;
    hero.SelectedArenaSlot = stage.add<Slot>();
    hero.SelectedBossGlobalSlot = stage.add<Slot>();

    // A refusal must leave both the hero and his picture as they were, and still take the loading
    // cover away.
    choose(3, "Error: 009");
    EXPECT_EQ(hero.Skin, 0);
    EXPECT_EQ(hero.Image_sprite->picture, before);
    EXPECT_FALSE(menu.BlockLoadingPanel->shown());

    choose(3, "1");
    EXPECT_EQ(stage.network.sent.back().form["skin_target"], "3");
    EXPECT_EQ(looks(), "0/3");
    const Picture worn("b_Angel_4a_skin_3");
    for (auto& picture :
         {hero.Image_sprite, hero.SelectedArenaSlot->Image_sprite, hero.SelectedBossGlobalSlot->Image_sprite})
        EXPECT_EQ(picture->picture, worn);
    // The large picture has the same name without the prefix that the small ones carry.
    EXPECT_EQ(menu.Full_Image_Unit->picture, Picture("Angel_4a_skin_3"));
}

}  // namespace
