/*
 * Plays the shop against prepared replies: `answers` holds the text returned for a request, a tap
 * or direct call sends it, and `asked` counts the requests. Opening the shop turns one long text
 * into offers in several tabs, and `buy` then takes an offer through its info window to the reply.
 * Crystals, gold and the inventory are global state, so the constructor sets the starting amounts
 * the tests rely on. The expectations compare that state, the quest counters and the widgets with
 * the numbers in the reply.
 */
#include <gtest/gtest.h>

#include "items/inventory.h"
#include "mode_screens.h"
#include "quests/quest.h"
#include "shop/iap_control.h"
#include "shop/store.h"

namespace {

struct StoreTest : testing::Test, ModeScreens {
    Store& store = *Store::ST;
    // The leading 2 counts the offers of the first tab, and seven numbers follow for each. In
    // 11—3—5—2—300—15—0, 5 is the amount, 2 means crystals, 300 is the price, 15 becomes the label
    // -15% and 0 means unsold. The second tab begins at ⁐, and its offer ends in 1, so it shows as
    // sold. Other tests cut this text at its separators, so keep them when changing it.
    const std::string all =
        "2—11—3—5—2—300—15—0—12—14—1—1—5000—0—0⁐1—7—7—100—1—2000—0—1‗1—10—20—30—40—50—60—70—80‖6—1—3—0—12.5—2—9—0"
        "@4—12—0";

    // Gold is one short of the 5000 that the hero costs, which turns that price red. The 500
    // crystals pay for refreshes at 100 and 200 but not for a third at 300.
    StoreTest() {
        menu.All_quest_Achievement[0]->CurrentValue = 12;
        Game_Control::Crystals = 500;
        Game_Control::Gold = 4999;
        Inventory::Inv->rune_earth = 1000;
        answers["m_GetStore"] = all;
    }
    void open() { tap("Way_store"); }
    // The answer has to be set before the tap that sends the request. The tab of the offer must be
    // open already, so tests of later tabs call `SwitchStore` first.
    void buy(Item& offer, const std::string& answer) {
        answers["m_purchaseStoreItem"] = answer;
        offer.OpenStoreInfo();
        run(0.4f);
        tap("Button_StorePurchase");
        run(0.5f);
    }
    // A hidden slot gives "nothing", so a count left in its text from earlier can't pass for a
    // reward.
    std::string shown_reward(int slot) const {
        const auto& place = menu.reward_slot[slot];
        return place->node()->shown() ? place->Text_count_reward->text : "nothing";
    }
    static int progress(const std::vector<Ref<Quest>>& quests, int number) { return quests[number]->CurrentValue; }
};

TEST_F(StoreTest, FillsItsTabsOnceADay) {
    open();
    ASSERT_EQ(store.ListStore1.size(), 2u);
    const Item &keys = *store.ListStore1[0], &hero = *store.ListStore1[1], &sold = *store.ListStore2[0],
               &weapon = *store.ListStoreArt[0], &bracer = *store.ListStoreSpecialEquip.back();
    EXPECT_EQ(keys.Id + " " + keys.Text_Count->text + " " + keys.Text_StoreCost->text, "Key1 5 300");
    EXPECT_EQ(keys.Text_Sale_Value->text, "-15%");
    EXPECT_TRUE(keys.Sale_sprite->shown());
    EXPECT_EQ(keys.Text_StoreCost->colour, white);
    EXPECT_EQ(hero.NameUnit, "rand_unit3");
    EXPECT_TRUE(hero.is_goldUnit && hero.Gold_ramka->shown());
    EXPECT_EQ(hero.Text_StoreCost->colour, menu.color_red) << "one gold too little";
    EXPECT_TRUE(sold.Galka->shown());
    EXPECT_FALSE(sold.PricePanel->shown());
    EXPECT_EQ(weapon.art_rarity, 3);
    EXPECT_EQ(weapon.Text_StoreCost->text + " " + weapon.Text_RootLevel_equip->text, "70 2");
    EXPECT_EQ(store.ListStoreSpecialEquip.size(), 8u);
    // Index 12 is the rarity in the closing 4—12—0 of the answer, and the shown price is twice the
    // table's entry.
    EXPECT_EQ(bracer.Text_StoreCost->text, std::to_string(2 * store.CostPurchaseSpecial_ice_fire[12]));
    EXPECT_TRUE(bracer.storeCostRune_e);
    EXPECT_EQ(bracer.node()->sibling_index(), 7);
    EXPECT_EQ(Store::SelectedStore, "1");

    tap("Back");
    open();
    // The second opening finds the tabs filled and must not send another request.
    EXPECT_EQ(asked("m_GetStore"), 1);
}

TEST_F(StoreTest, AnAnswerThatCantBeReadLetsItAskAgain) {
    // The broken answers are a count of 3 with two offers behind it, a huge count, an empty text,
    // one that stops early and one that lacks the equipment part. The count is a single byte, so
    // `substr(1)` replaces just that.
    for (const std::string& answer : {std::string("3") + all.substr(1), std::string("1000000") + all.substr(1),
                                      std::string(), std::string("1—1"), all.substr(0, all.find("‖"))}) {
        answers["m_GetStore"] = answer;
        tap("Way_store");
        EXPECT_FALSE(Store::is_loaded) << answer;
        EXPECT_TRUE(store.ListStore1.empty()) << answer;
        EXPECT_FALSE(menu.BlockLoadingPanel->shown());
        // These calls go past the buttons, so the methods themselves must refuse.
        store.M_RefreshStore();
        store.M_PurchaseStoreItem();
        run(0.5f);
        EXPECT_EQ(asked("m_refreshStore") + asked("m_purchaseStoreItem"), 0) << "no tab is open";
        menu.Panel_Store->hide();
    }
}

TEST_F(StoreTest, SellsSuppliesForTheBalanceThatTheServerTells) {
    open();
    Item& keys = *store.ListStore1[0];
    buy(keys, "Error: 003");
    EXPECT_TRUE(menu.Panel_Info_Bag->shown());
    EXPECT_EQ(keys.is_sold, 0);
    EXPECT_EQ(Game_Control::Crystals, 500);

    const int spent = progress(menu.All_quest_Achievement, 9), bought = progress(menu.All_quest_Achievement, 8);
    // No time passes between the two taps, though the answer changes in between. One purchase must
    // come out of it: 300 spent, one bought, five keys.
    tap("Button_StorePurchase");
    answers["m_purchaseStoreItem"] = "1200";
    tap("Button_StorePurchase");
    run(0.5f);
    // The balance comes from the reply. Subtracting the price would give 500 - 300 = 200.
    EXPECT_EQ(Game_Control::Crystals, 1200);
    EXPECT_EQ(progress(menu.All_quest_Achievement, 9), spent + 300);
    EXPECT_EQ(progress(menu.All_quest_Achievement, 8), bought + 1);
    EXPECT_EQ(progress(menu.All_quest_Daily, 4) + progress(menu.All_quest_Weekly, 4), 2);
    EXPECT_EQ(Inventory::Inv->Keys[0], 5);
    EXPECT_EQ(shown_reward(2), "5");
    EXPECT_TRUE(keys.Galka->shown());
    EXPECT_FALSE(keys.Sale_sprite->shown() || menu.Panel_Info_Bag->shown());

    const int asked_before = asked("m_purchaseStoreItem");
    store.M_PurchaseStoreItem();
    EXPECT_EQ(asked("m_purchaseStoreItem"), asked_before) << "it is sold";
}

TEST_F(StoreTest, SellsAnEyeOfTheServersColour) {
    // Replaces the first tab with a single offer and keeps the rest from ⁐ on. The colour comes
    // with the purchase reply, as balance, item and amount.
    answers["m_GetStore"] = "1—11—20—2—1—100—0—0" + all.substr(all.find("⁐"));
    open();
    buy(*store.ListStore1[0], "777—Eye_p—3");
    EXPECT_EQ(Game_Control::Gold, 777);
    EXPECT_EQ(Inventory::Inv->Eye_purple, 3);
    EXPECT_EQ(shown_reward(32), "3");
}

TEST_F(StoreTest, SellsEquipment) {
    open();
    store.SwitchStore("3");
    // The reply starts with the new balance, 500 - 70 = 430, then the id 88 of the new weapon,
    // followed by its properties.
    buy(*store.ListStoreArt[0], "430—88—6—1—3—0—12.5—2");
    EXPECT_EQ(Game_Control::Crystals, 430);
    const Item& weapon = *Inventory::Inv->All_Inventory_Art.back();
    EXPECT_EQ(weapon.Id, "88");
    EXPECT_EQ(weapon.current_art_value, 12.5f);
    EXPECT_TRUE(menu.reward_slot[15]->node()->shown());

    menu.Panel_reward->hide();
    store.SwitchStore("4");
    buy(*store.ListStoreSpecialEquip.back(), "40—91—4—12");
    EXPECT_EQ(Inventory::Inv->rune_earth, 40);
    EXPECT_EQ(menu.Text_market_haveRune_e->text, "40");
    EXPECT_EQ(Inventory::Inv->All_Inventory_SpecialArt.back()->art_rarity, 12);
}

TEST_F(StoreTest, NewGoodsGetDearerUntilTheDayEnds) {
    open();
    IAP_Control::IAPC->CurrentVipLevel = 5;
    store.SwitchStore("2");
    EXPECT_TRUE(store.Button_RefreshStore_root->shown());
    store.SwitchStore("1");
    EXPECT_FALSE(store.Button_RefreshStore_root->shown()) << "only from VIP level 6 on";
    store.SwitchStore("2");
    // A refresh reply gives the seconds until new goods, 3600, then a count and offers in the form
    // used above.
    answers["m_refreshStore"] = "3600—1—5—9—10—2—90—0—0";
    // The price climbs with each refresh: 500 - 100 - 200 leaves 200 crystals, so the next one at
    // 300 has a gray button.
    for (int price : {100, 200}) {
        const int crystals = Game_Control::Crystals;
        tap("Button_RefreshStore_root");
        EXPECT_EQ(store.Text_CrystalCostRefreshStore->text, std::to_string(price));
        tap("Button_RefreshStore");
        run(0.5f);
        EXPECT_EQ(Game_Control::Crystals, crystals - price);
        EXPECT_FALSE(menu.Panel_StoreRefresh->shown());
    }
    EXPECT_EQ(store.ListStore2[0]->Id, "Soul");
    EXPECT_NEAR(menu.timer_showTextStoreTime, 3600, 2);
    tap("Button_RefreshStore_root");
    EXPECT_EQ(store.Button_RefreshStore->picture, menu.Button_gray) << "200 crystals are left, 300 needed";
}

}  // namespace
