/*
 * Gives the shop the answers that follow a purchase and checks that currencies, items, VIP points,
 * buttons and the reward panel agree. Many tests go through credit(), which empties the panel,
 * reports a product with its answer and lets some time pass; rewards() then reads the panel back
 * as text. Others buy through the game's own buttons and methods, with answers stored under the
 * name of the request. The fields of an answer are separated by long dashes, and their order
 * depends on the kind of product.
 */
#include <gtest/gtest.h>

#include "campaign/campaing_level.h"
#include "dungeon/dungeon_control.h"
#include "guild/guild.h"
#include "heroes/evolution/form_skins.h"
#include "heroes/hero_stat_calculator.h"
#include "heroes/roster.h"
#include "heroes/skin_control.h"
#include "heroes/skin_progress.h"
#include "items/inventory.h"
#include "menu/switch_button.h"
#include "mode_screens.h"
#include "player/energy_control.h"
#include "quests/quest.h"
#include "shop/iap_control.h"
#include "shop/offer.h"
#include "shop/products.h"

namespace {

struct Crediting : testing::Test, ModeScreens {
    // The bases are constructed before the members, so the screens are there when these references
    // are taken from the static pointers.
    IAP_Control& shop = *IAP_Control::IAPC;
    Inventory& bag = *Inventory::Inv;

    Crediting() {
        Game_Control::Gold = Game_Control::Crystals = 0;
        // The base from which the tests count VIP bonuses: level 1, for example, makes 55 of it.
        // Being static, it has to be set again for each test.
        Game_Control::Max_Unit = 50;
        EnergyControl::Max_Energy = 100;
        shop.count_vip_level();
    }
    // Empties the panel first, so that rewards() tells of this purchase and not of the one before.
    // The key comes without the common prefix, which is added here.
    void credit(const std::string& key, const std::string& answer) {
        menu.empty_reward_panel();
        shop.OnSucess(std::string(product_prefix) + key, answer);
        run(0.3f);
    }
    // Slots and counts of the reward panel.
    std::string rewards() const {
        std::string text;
        // Goes through the slots in ascending order and skips hidden ones. Slot 1 with 300 gives
        // "1:300 ", and a slot that is shown without a count gives "9: ".
        for (std::size_t slot = 0; slot < menu.reward_slot.size(); ++slot)
            if (const auto& reward = menu.reward_slot[slot]; reward->node()->shown())
                text += std::to_string(slot) + ":" + reward->Text_count_reward->text + " ";
        return text;
    }
};

TEST_F(Crediting, TheFirstOfferOfANewPlayer) {
    credit("crystal1", "300");
    EXPECT_EQ(Game_Control::Crystals, 300);
    EXPECT_EQ(rewards(), "1:300 ");
    EXPECT_FALSE(shop.FirstPurchaseCrystalInfo[0]->shown());
    EXPECT_TRUE(shop.FirstPurchaseCrystalInfo[1]->shown());
    EXPECT_EQ(shop.Text_value_crystal[0]->text + " " + shop.Text_value_crystal[1]->text, "300 1100");
    EXPECT_EQ(menu.FirstPurchase, 1);
    EXPECT_TRUE(menu.Button_GetRewardFirstGift->takes_touches);
    // 150 points lie between the limits 48 and 300, hence level 1 and a slider at 150/300 = 0.5.
    // The level raises both maxima by 5.
    EXPECT_EQ(shop.CurrentVipPoints, 150);
    EXPECT_EQ(shop.CurrentVipLevel, 1);
    EXPECT_EQ(shop.Text_vip_points->text, "150/300");
    EXPECT_EQ(shop.Slider_vip->slider->value(), 0.5f);
    EXPECT_EQ(Game_Control::Max_Unit, 55);
    EXPECT_EQ(EnergyControl::Max_Energy, 105);
    EXPECT_EQ(shop.mineItemsValue, 2);
    EXPECT_EQ(shop.Text_value_gold[0]->text, "5250");
    // Buying the same offer again must leave the icon where the first purchase has put it. A shift
    // from its current place would add up.
    const Vec3 place = shop.icon_Treasure[0]->position;
    credit("crystal1", "300");
    EXPECT_EQ(shop.icon_Treasure[0]->position, place);
}

TEST_F(Crediting, EachKindOfOfferInItsOwnFormat) {
    // The rows run one after another on the same shop, so crystals and VIP points carry over and
    // the gain is measured for each row. The VIP packs bring 1100 crystals of their own: with
    // "2—500—1—1000" another 500 make 1600 in slot 1, and 1000 gold goes to slot 0. In the second
    // mastery row the kind 7 has no slot, but the 500 crystals are still paid. An unknown product
    // and a field that is no number bring nothing.
    const struct {
        const char *key, *answer, *rewards;
    } cases[] = {{"test", "100", "1:100 "},
                 {"month_premium", "900", "1:900 "},
                 {"guild2", "900—800", "19:900 20:800 "},
                 {"newbie_4", "100—3—30—14—1—7001—1", "1:100 3:3 8:30 9: "},
                 {"newbie_5", "100—3—30—14—1—7002—1", "1:100 4:3 8:30 9: "},
                 {"sun_1", "500—3", "1:500 27:3 "},
                 {"mastery_2", "500—4—150", "1:500 31:150 "},
                 {"mastery_2", "500—7—150", "1:500 "},
                 {"contract_4", "28", "34:28 "},
                 {"contract_5", "16", "35:16 "},
                 {"vip_summon_2", "2—500—1—1000", "0:1000 1:1600 "},
                 {"vip_resources_2", "9—5—", "1:1100 8:5 "},
                 {"vip_summon_2", "10—2—1—7003—0—13—2—3—7004—1—4—6", "1:1100 3:6 9: 10: "},
                 {"forever_key_3", "", "4:40 "},
                 {"skip_ad", "1", ""},
                 {"unknown", "300", ""},
                 {"sun_1", "500—many", ""}};
    for (auto& [key, answer, expected] : cases) {
        const int crystals = Game_Control::Crystals;
        credit(key, answer);
        EXPECT_EQ(rewards(), expected) << key;
        const std::string shown = rewards();
        // "1:" is also the end of "21:" or "31:", so it counts just at the start or after a space.
        // "0:1000 1:1600 " gives 1600, while "34:28 " gives 0.
        const auto place = shown.find("1:");
        const int gained =
            place == 0 || (place != shown.npos && shown[place - 1] == ' ') ? std::stoi(shown.substr(place + 2)) : 0;
        EXPECT_EQ(Game_Control::Crystals - crystals, gained) << key;
    }
    // Left over from the rows above: the first number of "900—800" went to the guild coins, and
    // the key's button to buy gave way to the one that collects.
    EXPECT_EQ(Guild::GLD->coin_guild, 900);
    EXPECT_EQ(bag.Contract_Gold, 16);
    EXPECT_EQ(shop._daysCardMonthDays_Premium, 30);
    EXPECT_TRUE(shop.Button_getReward_key_3->shown());
    EXPECT_FALSE(shop.Button_forever_key_3->shown());
}

TEST_F(Crediting, AJumpOverLevelsBringsTheBonusOfEach) {
    // Points set by hand and then counted give level 3 without its bonuses. So the 5 units and the
    // 10 energy below come from levels 4 to 6 alone, although one purchase may pass several of
    // them.
    shop.CurrentVipPoints = 800;
    shop.count_vip_level();
    ASSERT_EQ(shop.CurrentVipLevel, 3);
    credit("contract_6", "1");
    credit("contract_4", "1");
    EXPECT_EQ(shop.CurrentVipLevel, 6);
    EXPECT_EQ(Game_Control::Max_Unit, 55) << "level 5";
    EXPECT_EQ(EnergyControl::Max_Energy, 110) << "levels 4 and 6";
    // One point below the highest level. The purchase adds 150, and as no further limit exists,
    // the text shows the points without one.
    shop.CurrentVipPoints = 249999;
    credit("test", "1");
    EXPECT_EQ(shop.Text_vip_points->text, "250149");
    EXPECT_EQ(shop.NextVipPoints, 99999999);
}

TEST_F(Crediting, BeginnersPacksEndWithTheLastOne) {
    shop.Button_purchase_newbie->show();
    menu._checkTimerNewbie = true;
    // The same answer serves for all the packs, since this test looks at the buttons and not at
    // the goods.
    const std::string answer = "1—1—1—2—1—8000—0";
    credit("newbie_5", answer);
    EXPECT_EQ(shop.Text_limit_newbie_5->text, "1 left");
    EXPECT_TRUE(shop.Newbie_iap_5->shown());
    // Together with the one above these are eight purchases, as many as the packs allow in all:
    // four once and two twice. But newbie_4 came twice and newbie_6 still has one left, so the
    // page must stay. A mere count of purchases would close it here.
    for (const char* key : {"newbie_1", "newbie_2", "newbie_3", "newbie_4", "newbie_4", "newbie_5", "newbie_6"})
        credit(key, answer);
    EXPECT_FALSE(shop.Newbie_iap_5->shown());
    EXPECT_TRUE(shop.Button_purchase_newbie->shown());
    // The second newbie_6 is the last pack that was left, so the page goes and its timer stops.
    credit("newbie_6", answer);
    EXPECT_FALSE(shop.Button_purchase_newbie->shown() || menu._checkTimerNewbie);
}

TEST_F(Crediting, SixPiecesOfEquipment) {
    menu.All_quest_Achievement[0]->CurrentValue = 13;
    std::string pieces, special;
    // An ordinary piece takes six fields, with its kind in the third and a value that may have a
    // fraction in the last. A special one takes three: number, kind and level.
    for (int type = 1; type <= 6; ++type) {
        pieces += (type > 1 ? "—" : "") + std::to_string(300 + type) + "—5—" + std::to_string(type) + "—4—2—12.5";
        special += (type > 1 ? "—" : "") + std::to_string(400 + type) + "—" + std::to_string(type) + "—36";
    }
    credit("equip_4_3", pieces);
    ASSERT_EQ(bag.All_Inventory_Art.size(), 6u);
    EXPECT_EQ(bag.All_Inventory_Art[5]->current_art_value, 12.5f);
    // No field of this piece holds a 3. The key equip_4_3 ends with it.
    EXPECT_EQ(bag.All_Inventory_Art[5]->root_level, 3);
    EXPECT_EQ(rewards(), "21: 22: 23: 24: 25: 26: ");
    // The three pieces added here have kind 7, level 41 and kind 0. They are left out one by one,
    // and the six good ones before them still reach the bag.
    credit("special_equip_1", special + "—407—7—36—408—1—41—409—0—36");
    EXPECT_EQ(bag.All_Inventory_SpecialArt.size(), 6u) << "there is no seventh kind, nor a level above 40";
    EXPECT_TRUE(menu.reward_slot[26]->Mythic_Effect->shown());
}

TEST_F(Crediting, EquipmentForWhichThePanelHasNoRoomIsInTheBag) {
    // All eight pieces are of kind 1 and yet fill six different slots, so a slot follows the order
    // of the pieces, not their kind. The last two have no slot.
    std::string pieces = "300—5—1—4—2—12.5", special = "400—1—36";
    for (int id = 1; id < 8; ++id) {
        pieces += "—" + std::to_string(300 + id) + "—5—1—4—2—12.5";
        special += "—" + std::to_string(400 + id) + "—1—36";
    }
    for (const auto& [key, answer] : {std::pair("equip_4_3", pieces), {"special_equip_1", special}}) {
        // Hidden first, so that it can be shown again by this purchase alone.
        menu.Panel_reward->hide();
        credit(key, answer);
        EXPECT_EQ(rewards(), "21: 22: 23: 24: 25: 26: ");
        EXPECT_TRUE(menu.Panel_reward->shown()) << key;
    }
    EXPECT_EQ(bag.All_Inventory_Art.size(), 8u);
    EXPECT_EQ(bag.All_Inventory_SpecialArt.size(), 8u);
}

TEST_F(Crediting, ASkinOnSaleIsSoldOnce) {
    Skin_Control& sale = *Skin_Control::SC;
    // The three lists belong together by position: the second offer is hero type 30, grade 7, skin
    // number 2. That is the one whose button is tapped below.
    sale.Sale_type = {12, 30, 45}, sale.Sale_grade = {6, 7, 9}, sale.Sale_Number = {1, 2, 2}, sale.Sale_Sold = {};
    sale.ShowSkinsSale();
    // A static total, so the test compares it with what it was before.
    const int power = Skin_Control::Skin_global_power;
    answers["m_purchaseOffer"] = "1";
    node("Panel_Skin_Sale").show();
    sale.Button_Purchase_skin_Akcia_2->tap();
    run(0.5f);
    EXPECT_EQ(asked("m_purchaseOffer"), 1);
    const Form sent = last_form();
    EXPECT_EQ(sent["product"] + " " + sent["type"] + " " + sent["grade"] + " " + sent["number"], "skin_1_sale 30 7 2");
    EXPECT_EQ(sale.Sale_Sold, (std::array{0, 1, 0}));
    // Drawn again, now with the second offer marked in Sale_Sold: the mark replaces the button.
    sale.ShowSkinsSale();
    EXPECT_TRUE(sale.Galka_Skin_2->shown());
    EXPECT_FALSE(sale.Button_Purchase_skin_Akcia_2->shown());
    // The field is chosen by grade and number, so skin 1 of the same grade stays locked.
    EXPECT_TRUE(menu.AllUnits_Evol[30]->skin_7_2);
    EXPECT_FALSE(menu.AllUnits_Evol[30]->skin_7_1);
    EXPECT_EQ(Skin_Control::Skin_global_power, power + 1);
}

TEST_F(Crediting, ASkinStrengthensAllHeroesInItsFormAtOnce) {
    const auto add = [](int grade) {
        const Ref<Unit> hero = add_to_roster({.type = 30, .grade = grade, .hp = 1000, .damage = 100});
        HeroStatCalculator::calculate_own(hero);
        return hero;
    };
    // The same type in two grades. A skin belongs to one grade, so the hero of grade 6 must keep
    // his health.
    const Ref<Unit> hero = add(7), other_form = add(6);
    // He has to be in the formation for its power to change, and his panel has to be open for the
    // shown health to be renewed.
    hero->AddUnitInBattleSlot({}, true);
    hero->OpenPanelUnit();
    const int health = hero->HP, health_of_other = other_form->HP;
    const std::string shown = menu.Text_Info_Unit_HP->text;
    const Decimal formation = Game_Control::PowerCampaingUnits;
    answers["m_purchaseOffer"] = "1";
    tap("Skins");
    tap("Button_Purchase_skin_1");
    EXPECT_EQ(asked("m_purchaseOffer"), 1);
    // A skin adds 5% of the health he had without any, so the three in this test lead to 1.05, 1.1
    // and 1.15. If they were multiplied, the last would be about 1.158.
    EXPECT_NEAR(hero->HP, 1.05 * health, 1);
    EXPECT_EQ(other_form->HP, health_of_other);
    EXPECT_NE(menu.Text_Info_Unit_HP->text, shown);
    EXPECT_GT(Game_Control::PowerCampaingUnits, formation);

    Unit::SelectedUnit = {};  // as when today's sale is opened right after the start
    Skin_Control::SC->Sale_type = {30}, Skin_Control::SC->Sale_grade = {7}, Skin_Control::SC->Sale_Number = {2};
    // The key skin_1_sale doesn't say which offer is meant, for the second one is sold under it
    // too. So the offer has to be selected before the purchase is credited.
    shop.SelectSkinSale(0);
    credit("skin_1_sale", "1");
    EXPECT_NEAR(hero->HP, 1.1 * health, 1);

    // A list with the same hero and grade repeated as often as the free skin requires, counted in
    // one call.
    count_skin_wins(std::vector(free_skin_progress, std::array{30, 7}));
    EXPECT_NEAR(hero->HP, 1.15 * health, 1);
}

TEST_F(Crediting, GoldForCrystals) {
    Game_Control::Crystals = 220;
    // One sign for each button, from the cheapest on: "+" can be tapped, "-" can't. 220 crystals
    // are enough for the first two.
    const auto open = [&] {
        std::string kinds;
        for (auto& button : shop.ButtonPurchaseGold) kinds += button->takes_touches ? '+' : '-';
        return kinds;
    };
    const int spent = menu.All_quest_Achievement[9]->CurrentValue;
    shop.CheckCanPurchaseGold();
    EXPECT_EQ(open(), "++----");
    // No answer is set yet, so the transfer fails. The number counts from one: 2 is the second
    // button.
    shop.M_PurchaseGold(2);
    run(0.5f);
    EXPECT_EQ(open(), "+-----") << "after a failed transfer it rests until the tab is chosen again";
    // An error is still an answer, so the button opens again at once, unlike after a failed
    // transfer.
    answers["m_purchaseGold"] = "Error: 003";
    shop.M_PurchaseGold(2);
    run(0.5f);
    EXPECT_EQ(open(), "++----");
    // The second field is what remains of the crystals, not the price: 220 become 120, and the
    // achievement grows by the 100 that were spent.
    answers["m_purchaseGold"] = "11025—120";
    shop.M_PurchaseGold(2);
    run(0.5f);
    EXPECT_EQ(open(), "++----");
    EXPECT_EQ(Game_Control::Gold, 11025);
    EXPECT_EQ(Game_Control::Crystals, 120);
    EXPECT_EQ(rewards(), "0:11025 ");
    EXPECT_EQ(menu.All_quest_Achievement[9]->CurrentValue, spent + 100);
}

TEST_F(Crediting, PassesPayStepByStep) {
    Campaing_Level::CL->total_lastLevel = 8;
    DungeonControl::DC->max_height = 200;
    shop.CheckCamp1();
    // The slider shows one less than total_lastLevel.
    EXPECT_EQ(shop.Text_sliderCamp_1[0]->text, "7/8");
    EXPECT_FALSE(shop.Button_RewardCamp_1[0]->takes_touches) << "the pass isn't bought";
    credit("campaign_progress", "1");
    EXPECT_TRUE(shop.Button_RewardCamp_1[0]->takes_touches) << "the level counts that is shown as the next one";
    EXPECT_FALSE(shop.Button_RewardCamp_1[1]->takes_touches);
    credit("dungeon_progress", "1");
    EXPECT_TRUE(shop.Button_RewardDung_1[4]->takes_touches);
    // The height isn't cut to the first step's goal, so it reads 200 of 80.
    EXPECT_EQ(shop.Text_sliderDung_1[0]->text, "200/80");

    answers["m_getRewardDungeon_purchase_1"] = "1";
    shop.Panel_IAP->show();
    run(0.1f);
    // Makes this the open page, so that the last check can see the shop move on from it.
    shop.Button_purchase_dungeon->tap();
    for (int step = 0; step < 5; ++step) {
        EXPECT_TRUE(shop.Button_purchase_dungeon->shown());
        const int crystals = Game_Control::Crystals;
        // The method gets the button itself and finds the step by it. What it sends counts from
        // one.
        shop.M_GetRewardDungeon_1(shop.Button_RewardDung_1[step]);
        run(0.5f);
        EXPECT_EQ(last_form()["Value"], std::to_string(step + 1));
        EXPECT_EQ(Game_Control::Crystals, crystals + 9000);
        EXPECT_TRUE(shop.Icon_Already_Received_dungeon_1[step]->shown());
    }
    // Not before the fifth reward does the second pass take the place of the first.
    EXPECT_TRUE(shop.Button_purchase_dungeon2->shown());
    EXPECT_FALSE(shop.Button_purchase_dungeon->shown());
    EXPECT_EQ(SwitchButton::SelectedStore->node(), shop.Button_purchase_dungeon2) << "its page is the open one now";
}

TEST_F(Crediting, EyesWaitForAColour) {
    const Ref<Node> price = shop.Button_Purchase_Essence[1];
    EXPECT_FALSE(price->takes_touches);
    // Offers are numbered from one here, so 2 belongs to index 1. Choosing a colour opens the
    // price of this offer and leaves the first one closed.
    shop.OpenPanelIAP_Essence(2);
    EXPECT_EQ(shop.Text_SlotEssense_preview->text, "150");
    shop.Select_Essence(4);
    EXPECT_TRUE(price->takes_touches);
    EXPECT_FALSE(shop.Button_Purchase_Essence[0]->takes_touches);
    // The form is read without letting time pass, so the request must leave as soon as the
    // purchase starts.
    shop.start(shop.Purchase("mastery_2"));
    EXPECT_EQ(last_form()["essence"], "4");
}

TEST_F(Crediting, EquipmentOffersShowWhatCanBeChosen) {
    shop.OpenPanelIAPEquipment(1);
    EXPECT_FALSE(shop.class_select->shown() || shop.ChangeSetEquip->shown());
    EXPECT_EQ(shop.Equipment_offer->product, "equip_1_1");
    shop.OpenPanelIAPEquipment(15);
    EXPECT_TRUE(shop.class_select->shown() && shop.ChangeSetEquip->shown());
    EXPECT_EQ(shop.Equipment_offer->Text_points->text, "+3500 VIP");
    // The sets form a ring: back from the first leads to the 25th, and forward from there to the
    // first again.
    shop.SwitchSetEquip(false);
    EXPECT_EQ(shop.selectedSetEquip, 25);
    shop.SwitchSetEquip(true);
    EXPECT_EQ(shop.selectedSetEquip, 1);
}

}  // namespace
