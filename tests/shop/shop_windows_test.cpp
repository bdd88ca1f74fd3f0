/*
 * Opens and closes windows of the paid shop and checks what they change: sparks, saved input,
 * price colours, ring offers and guild offers. Windows are driven by calling their entries in
 * panel_preparations() and panel_endings() directly, tabs by SwitchStore() of a SwitchButton. The
 * open tab is kept in the static SelectedStore, which opening Panel_IAP relies on. Where something
 * is delayed or waits for an answer, the test has to let time pass before it looks.
 */
#include <gtest/gtest.h>

#include "labyrinth/labyrinth.h"
#include "menu/switch_button.h"
#include "settings/music.h"
#include "shop/shop_stage.h"

namespace {

struct PaidShop : testing::Test, Stage {
    IAP_Control& shop = add_shop(*this);
    Game_Control& menu = *Game_Control::GC;

    // Static, so without this it would still hold a tab from an earlier stage.
    PaidShop() { SwitchButton::SelectedStore = add<SwitchButton>(); }
    // A name that isn't in the table makes at() throw, so a misspelt window can't pass unnoticed.
    void open(const char* window) { panel_preparations().at(window)(*add<Control_Panel>()); }
    void close(const char* window) { panel_endings().at(window)(); }
    std::string sparks() {
        std::string shown;
        for (auto& spark : shop.ParticleCrystals) shown += spark->shown() ? '*' : '-';
        return shown;
    }
};

TEST_F(PaidShop, SparksMakeRoomForWindows) {
    shop.ParticleCrystals.clear();
    for (int i = 0; i < 21; ++i) shop.ParticleCrystals.push_back(root->add_child());
    const std::string all(21, '*'), none(21, '-');
    open("Panel_GuildIAP_Info");
    // This window hides just the sparks 14 to 19, counted from zero. The three windows below hide
    // all 21.
    EXPECT_EQ(sparks(), "**************------*");
    close("Panel_GuildIAP_Info");
    EXPECT_EQ(sparks(), all);
    for (const char* window : {"Panel_VIP", "Panel_HelpPurchase", "Panel_ReceiptMail"}) {
        open(window);
        EXPECT_EQ(sparks(), none) << window;
        close(window);
        EXPECT_EQ(sparks(), all) << window;
    }
    close("Panel_IAP");
    EXPECT_EQ(sparks(), none);
    open("Panel_IAP");
    // The sparks come back a little after the shop has opened, not at once.
    run(0.15f);
    EXPECT_EQ(sparks(), all);
}

TEST_F(PaidShop, ReceiptsGoWhereTheySaidAlsoAfterARestart) {
    open("Panel_ReceiptMail");
    EXPECT_EQ(shop.Input_receipt_mail->text, "");
    shop.Input_receipt_mail->text = "ann@example.com";
    close("Panel_ReceiptMail");
    // Emptied by hand, and a new IAP_Control is added, so the text can come only from what was
    // saved when the window closed.
    shop.Input_receipt_mail->text = "";
    const IAP_Control& later = *add<IAP_Control>();
    open("Panel_HelpPurchase");
    EXPECT_EQ(later.Input_receipt_mail_help->text, "ann@example.com");
}

TEST_F(PaidShop, AStoreThatIsLoadedOnlyChecksItsPrices) {
    add<Music>();
    Item& offer = *add<Item>();
    offer.type_costStore = 1;
    offer.Text_StoreCost->text = "100";
    Store::ST->ListStore1 = {&offer};
    menu.color_red = {1, 0, 0};
    // One less than the price, so a check of the prices has to turn this one red. The colour thus
    // tells whether the check took place.
    Game_Control::Gold = 99;
    Store::is_loaded = false;
    open("Panel_Store");
    EXPECT_EQ(offer.Text_StoreCost->colour, white);
    Store::is_loaded = true;
    open("Panel_Store");
    EXPECT_EQ(offer.Text_StoreCost->colour, menu.color_red);
}

TEST_F(PaidShop, SpecialPacksRiseWithTheZonesOfTheLabyrinth) {
    std::vector<Ref<Item>>* packs[] = {&shop.IAP_special_1, &shop.IAP_special_2, &shop.IAP_special_3,
                                       &shop.IAP_special_4, &shop.IAP_special_5, &shop.IAP_special_6};
    for (auto* pack : packs) *pack = several<Item>(6);
    Labyrinth& labyrinth = *add<Labyrinth>();
    struct Case {
        int zones;
        const char *levels, *looks;  // without a glow, with one, or mythic
    };
    // The levels fit 4 plus one for every 15 zones, and one more from pack to pack: 30 zones start
    // at 4 + 2 = 6, 435 at 4 + 29 = 33. With 900 it would be 64, but 40 is the highest.
    for (auto [zones, levels, looks] : {Case{14, "4 5 6 7 8 9 ", "------"},
                                        {30, "6 7 8 9 10 11 ", "-----+"},
                                        {435, "33 34 35 36 37 38 ", "+++MMM"},
                                        {900, "40 40 40 40 40 40 ", "MMMMMM"}}) {
        labyrinth.Lab_best_upgrade_zone = zones;
        add<SwitchButton>()->SwitchStore(9);
        std::string shown, look;
        for (auto* pack : packs) {
            // The last of the six items in a pack is the ring, kind 6 in the call for its picture.
            const Item& ring = *pack->back();
            shown += ring.Text_RootLevel_equip->text + " ";
            look += ring.Mythic_Effect->shown() ? 'M' : ring.Rarity_Effect->shown() ? '+' : '-';
            EXPECT_EQ(ring.Sprite_Item->picture, Inventory::Inv->special_artefact_picture(6, ring.art_rarity));
        }
        EXPECT_EQ(shown, levels);
        // Level 10 has no glow and 11 has one; 35 still glows, and 36 is mythic.
        EXPECT_EQ(look, looks);
    }
}

TEST_F(PaidShop, GuildOffersAreForMembers) {
    struct Case {
        const char* answer;
        bool offers, note;
    };
    // "0" means that the player is in no guild, and a number is his guild. After an error neither
    // is known, so both the offers and the note stay hidden.
    for (auto [answer, offers, note] : {Case{"0", false, true}, {"77", true, false}, {"Error: 009", false, false}}) {
        // A new tab for each answer, because choosing the open one again sends nothing, as the end
        // of the loop checks, even after an error.
        SwitchButton& tab = *add<SwitchButton>();
        network.queue(answer);
        tab.SwitchStore(4);
        run(0.1f);
        EXPECT_EQ(tab.Target->shown(), offers) << answer;
        EXPECT_EQ(shop.Text_info_needGuild->shown(), note) << answer;
        EXPECT_FALSE(menu.BlockLoadingPanel->shown());
        const std::size_t sent = network.sent.size();
        tab.SwitchStore(4);
        EXPECT_EQ(network.sent.size(), sent);
    }
    // The last tab was left with an error. Opening the shop asks again for the tab that is open,
    // unlike a second tap on it.
    network.queue("77");
    open("Panel_IAP");  // he may have joined one since
    run(0.1f);
    EXPECT_TRUE(SwitchButton::SelectedStore->Target->shown());
    SwitchButton& first = *add<SwitchButton>();
    first.SwitchStore(1);
    EXPECT_FALSE(menu.Info_Guild_iap->shown() || shop.Text_info_needGuild->shown());
}

}  // namespace
