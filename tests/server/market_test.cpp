/*
 * Purchases are tested in two ways. PracticeMarket asks the server's operations directly, to check
 * prices, refusals, VIP levels and the largest numbers. MarketAndGame sends the requests from the
 * game's own shop and store and compares both sides after each purchase, because the game counts
 * along by itself. Goods, offers and passes stay in the account, so what a test has bought or set
 * before decides what the next request may do.
 */
#include "shop/iap_control.h"

#include "heroes/evolution/form_skins.h"
#include "items/inventory.h"
#include "items/item_list.h"
#include "menu/control_panel.h"
#include "mode_screens.h"
#include "player/energy_control.h"
#include "practice_account.h"
#include "quests/quest.h"
#include "server/market.h"
#include "server/storage.h"
#include "shop/products.h"
#include "shop/store.h"

namespace {

// PracticeAccount is a base here, not a member, so the tests use account, world, now and ask()
// without a prefix.
struct PracticeMarket : testing::Test, PracticeAccount {
    PracticeMarket() {
        // Rich enough that a refusal has another reason than the price, unless a test takes the
        // money away.
        account.gold = account.crystals = 1000000;
        account.hero_places = 1000;
    }
    // choice is a copy, so the product can be added to it and a test may use the same choice
    // again.
    std::string buy(const std::string& product, Posted choice = {}) {
        choice["product"] = product;
        return ask("m_purchaseOffer", choice);
    }
    std::string buy_slot(int tab, int slot) {
        // Both numbers are passed on unchecked, so that tests can ask for tabs and slots that
        // don't exist.
        return ask("m_purchaseStoreItem",
                   {{"SelectedStore", std::to_string(tab)}, {"SlotNumber", std::to_string(slot)}});
    }
    std::string goods(const std::string& tab) { return ask("m_GetStore", {{"SelectedStore", tab}}); }
};

// The same requests through the game itself, whose state must follow the account's.
struct MarketAndGame : PracticeMarket {
    // The order of these two members matters: the screens have to be there before shop takes its
    // reference from IAPC.
    ModeScreens main;
    IAP_Control& shop = *IAP_Control::IAPC;

    MarketAndGame() {
        // What the game sends is encoded, read back and answered by this very account.
        main.network.reply = [this](auto&, const Form& form) {
            return ask(form["MethodType"], practice::read_form(form.url_encoded()));
        };
        // From here to the end both sides are brought to the same state. The game keeps gold,
        // crystals and hero places in static members, which would otherwise still hold what an
        // earlier test left.
        account.items.clear();
        account.vip = {};
        account.labyrinth.best_zone = 30;
        Game_Control::Gold = account.gold;
        Game_Control::Crystals = account.crystals;
        Game_Control::Max_Unit = account.hero_places;
        for (auto& achievement : account.achievements) achievement.progress = 0;
        // Works out the level anew, as the VIP points may differ from those of the test before.
        shop.count_vip_level();
    }
    // Compares what the game has counted with the account. The text tells after which purchase the
    // two parted.
    void expect_same(const std::string& after) {
        EXPECT_EQ(Game_Control::Gold, account.gold) << after;
        EXPECT_EQ(Game_Control::Crystals, account.crystals) << after;
        for (auto& [name, count] : account.items)
            EXPECT_EQ(item_kind(name)->counter(*Inventory::Inv), count) << name << " after " << after;
        const auto quest = main.menu.All_quest_Achievement;
        for (int number : {8, 9})
            EXPECT_EQ(quest[number]->CurrentValue, account.achievements[number].progress) << after;
    }
};

TEST_F(MarketAndGame, CountEveryOfferAlike) {
    // Some offers bring guild coins, and they need a guild to go to. Its id has to match the
    // membership below.
    world.guilds.emplace_back().id = 7;
    account.town.membership.guild = 7;
    account.vip.points = shop.CurrentVipPoints = 180000;  // from here on nobody skips a level
    shop.count_vip_level();
    account.achievements[0].progress = main.menu.All_quest_Achievement[0]->CurrentValue = 20;
    // The game wasn't given the artefacts that the account starts with, so only the additions can
    // be compared.
    const std::size_t artefacts = account.artefacts.size(), special = account.special_artefacts.size();
    for (auto& [key, product] : shop_rules().products) {
        if (key == "test") continue;  // nobody can buy it
        // The choices are set anew for each product, so that none depends on what the purchase
        // before has left.
        shop.Selected_Essence.fill(3);
        IAP_Control::Skin_Type = 9, IAP_Control::Skin_Grade = 8, IAP_Control::Skin_Number = 2;
        // The sale is for one certain skin, unlike skin_1, which takes the one chosen above.
        if (key == "skin_1_sale") shop.Skin_Type = 12, shop.Skin_Grade = 6, shop.Skin_Number = 1;
        shop.start(shop.Purchase(key));
        // The purchase runs as a coroutine, and the answer needs this time to come back before the
        // sides are compared.
        main.run(0.5f);
        expect_same(key);
        EXPECT_EQ(shop.CurrentVipPoints, account.vip.points) << key << " isn't sold";
    }
    EXPECT_EQ(Inventory::Inv->All_Inventory_Art.size(), account.artefacts.size() - artefacts);
    EXPECT_EQ(Inventory::Inv->All_Inventory_SpecialArt.size(), account.special_artefacts.size() - special);
    EXPECT_EQ(account.artefacts.size() - artefacts, 90u);
    // The sum of guild coins from all offers together, starting from a guild with none.
    EXPECT_EQ(world.guilds[0].coins, 29500);
    EXPECT_TRUE(main.menu.AllUnits_Evol[9]->skin_8_2 && main.menu.AllUnits_Evol[12]->skin_6_1);
}

TEST_F(MarketAndGame, SellAndBuyTheSameGoods) {
    account.items = {{"Ingot", 5000}, {"Rune_e", 5000}, {"Rune_i", 5000}, {"Rune_f", 5000}};
    // Tells the game the counts that the account has just been given.
    for (auto& [name, count] : account.items) set_owned(name, count);
    // The store goes by this stored level and not by the points, so it is set before the goods are
    // first asked for.
    account.town.market.vip_level = 15;
    main.tap("Way_store");
    main.run(0.5f);
    Store& store = *Store::ST;
    for (const char* tab : {"1", "2", "3", "4"}) {
        store.SwitchStore(tab);
        const auto& goods = *tab == '1'   ? store.ListStore1
                            : *tab == '2' ? store.ListStore2
                            : *tab == '3' ? store.ListStoreArt
                                          : store.ListStoreSpecialEquip;
        ASSERT_GE(goods.size(), 8u);
        // Each offer is held by a reference of its own while its purchase changes the screens.
        for (const Ref<Item> offer : goods) {
            offer->OpenStoreInfo();
            main.run(0.3f);
            store.M_PurchaseStoreItem();
            main.run(0.6f);
            EXPECT_EQ(offer->is_sold, 1);
            expect_same(std::string(tab) + " " + offer->Id + " " + offer->NameUnit);
            // Closes the reward panel before the next offer is opened.
            main.menu.Panel_reward->hide();
        }
    }
    // Makes the game fetch the store again, so the marks below come from the account and not from
    // what the screen remembers.
    Store::is_loaded = false;
    main.tap("Way_store");
    main.run(0.5f);
    for (auto* goods : {&store.ListStore1, &store.ListStore2, &store.ListStoreArt, &store.ListStoreSpecialEquip})
        for (auto& offer : *goods) EXPECT_TRUE(offer->is_sold && offer->Galka->shown());
}

TEST_F(PracticeMarket, GoodsStayUntilTheyAreRenewed) {
    const std::string first = goods("1");
    // Asking twice must not draw new goods.
    EXPECT_EQ(goods("1"), first);
    account.vip.points = 200000;
    EXPECT_EQ(goods("1"), first) << "a new level counts from the next day on";
    EXPECT_EQ(buy_slot(1, 3).find("Error"), std::string::npos);
    EXPECT_EQ(buy_slot(1, 3), "Error: 009");
    EXPECT_EQ(ask("m_refreshStore", {{"SelectedStore", "1"}}).find("Error"), std::string::npos);
    // The refresh cost 100 crystals. The slot bought before it took none, or there would be fewer.
    EXPECT_EQ(account.crystals, 999900);
    EXPECT_NE(goods("1"), first);
    // Slot 3 was sold, but after the refresh it holds new goods. The new day below has the same
    // effect.
    EXPECT_EQ(buy_slot(1, 3).find("Error"), std::string::npos);
    practice::begin_day(account, now + practice::seconds_a_day);
    EXPECT_EQ(buy_slot(1, 3).find("Error"), std::string::npos);
    const practice::Account before = account;
    // Tabs go from 1 to 4 and slots start at 1. 13 and 9 lie just past the end of tabs 3 and 4.
    for (auto [tab, slot] : {std::pair{0, 1}, {5, 1}, {1, 0}, {1, 99}, {3, 13}, {4, 9}, {4, -1}})
        EXPECT_EQ(buy_slot(tab, slot), "Error: 009") << tab << " " << slot;
    EXPECT_EQ(ask("m_refreshStore", {{"SelectedStore", "All"}}), "Error: 009");
    EXPECT_EQ(account, before);
    account.gold = 0;
    // Tells a lack of gold, 003, from goods that aren't there, 009.
    EXPECT_EQ(buy_slot(1, 1), "Error: 003");
}

TEST_F(PracticeMarket, RefusesWhatIsntOnOffer) {
    account.vip = {};
    account.shop = {};
    // The one skin on sale: type 12, grade 6, number 1. The request with number 2 below must not
    // get it.
    account.skin_offers[0] = {12, 6, 1, false};
    const practice::Account before = account;
    for (const char* key : {"guild1", "vip_summon_1", "crystal7", "", "gold", "newbie_7", "mastery_1", "equip_1_2"})
        EXPECT_EQ(buy(key), "Error: 009") << key;
    for (const char* grade : {"5", "30"})
        EXPECT_EQ(buy("skin_1", {{"type", "12"}, {"grade", grade}, {"number", "1"}}), "Error: 009");
    EXPECT_EQ(buy("skin_1_sale", {{"type", "12"}, {"grade", "6"}, {"number", "2"}}), "Error: 009");
    EXPECT_EQ(buy("equip_5_1", {{"set", "1"}, {"class", "1"}}), "Error: 009") << "only VIP level 10 has it";
    EXPECT_EQ(ask("m_refreshStore", {{"SelectedStore", "1"}}), "Error: 009") << "only VIP level 6 may";
    // Compares the whole account, so a refused purchase that takes or marks something is noticed.
    EXPECT_EQ(account, before);

    const Posted on_sale = {{"type", "12"}, {"grade", "6"}, {"number", "1"}};
    EXPECT_EQ(buy("skin_1_sale", on_sale), "1");
    // The offer is used up. The same skin at the normal price is refused too, since he owns it
    // now.
    EXPECT_EQ(buy("skin_1_sale", on_sale), "Error: 009");
    EXPECT_EQ(buy("skin_1", on_sale), "Error: 009") << "the player has it";
    EXPECT_EQ(buy("crystal1"), "600");
    EXPECT_EQ(buy("crystal1"), "300") << "only the first time is doubled";
    EXPECT_EQ(buy("newbie_1").find("Error"), std::string::npos);
    EXPECT_EQ(buy("newbie_1"), "Error: 009");
    // Eight days later the second newbie offer is over, though the first could be bought just
    // before.
    now += 8 * practice::seconds_a_day;
    EXPECT_EQ(buy("newbie_2"), "Error: 009") << "the player isn't new any more";
}

TEST_F(PracticeMarket, PassesAndGiftsArePaidOnce) {
    const auto step = [&](int number) {
        return ask("m_getRewardCampaign_purchase_1", {{"Value", std::to_string(number)}});
    };
    // The steps can't be claimed before the pass is bought.
    EXPECT_EQ(step(1), "Error: 009");
    EXPECT_EQ(buy("campaign_progress"), "1");
    const int crystals = account.crystals;
    EXPECT_EQ(step(1) + step(4), "11");
    // Steps 1 and 4 together bring 6000 crystals.
    EXPECT_EQ(account.crystals, crystals + 6000);
    for (int number : {1, 0, 10, 11}) EXPECT_EQ(step(number), "Error: 009") << number;

    // 300 points are VIP level 1, so the gift of level 3 is refused and that of level 1 is paid
    // once.
    account.vip.points = 300;
    EXPECT_EQ(ask("m_GetVipGift", {{"VipValueGift", "3"}}), "Error: 009");
    EXPECT_EQ(ask("m_GetVipGift", {{"VipValueGift", "1"}}), "1—5000—3—5");
    EXPECT_EQ(ask("m_GetVipGift", {{"VipValueGift", "1"}}), "Error: 009");

    // Takes back what the purchase of the pass above counts for, so that the gift is closed until
    // sun_1 is bought.
    account.shop.first_gift = 0;
    EXPECT_EQ(ask("m_GetRewardFirstPurchase"), "Error: 009");
    buy("sun_1");
    EXPECT_EQ(fields_of(ask("m_GetRewardFirstPurchase")).size(), 12u);
    EXPECT_EQ(ask("m_GetRewardFirstPurchase"), "Error: 009");
}

TEST_F(PracticeMarket, VipLevelsCountHere) {
    account.vip.points = 0;
    account.max_energy = 100;
    account.energy = 0, account.energy_at = now;
    account.items = {{"En_b", 1}, {"MineG", 1}};
    // 300 points reach level 1, which adds 5 hero places and 5 energy. The call below makes it
    // 1600 points and level 4, passing several levels at once, and the gains of those in between
    // must not be lost.
    practice::add_vip_points(account, 300);
    EXPECT_EQ(account.hero_places, 1005);
    EXPECT_EQ(account.max_energy, 105);
    practice::add_vip_points(account, 1300);
    EXPECT_EQ(account.hero_places, 1010) << "levels 1 and 3";
    EXPECT_EQ(account.max_energy, 110) << "levels 1 and 4";
    EXPECT_EQ(ask("m_PurchaseEnergy", {{"valuePuchase", "1"}}), "0—56—0");
    // The first field is the mine's income per minute.
    const int income = std::stoi(fields_of(ask("m_load_mineGoldExp", {{"isLoad", "1"}})).at(0));
    // One MineG is worth three hours, so an income of 10 would bring 1800.
    EXPECT_EQ(ask("m_load_mineGoldExp", {{"isLoad", "MineG"}, {"Value", "1"}}), std::to_string(3 * 60 * income));
    EXPECT_EQ(ask("m_ChangeAvatarFrame", {{"numberFrame", "6"}}), "Error: 009");
    // Now 3200 points, and the frame that was refused at 1600 can be worn.
    practice::add_vip_points(account, 1600);
    EXPECT_EQ(ask("m_ChangeAvatarFrame", {{"numberFrame", "6"}}), "1");
}

// Of all that one can have much of, the least.
int least(const practice::Account& account) {
    // An amount that has run past the largest int would turn up as a negative number, so the tests
    // need to look at the smallest only.
    const practice::Membership& membership = account.town.membership;
    int least = std::min({account.gold, account.crystals, account.hearts, account.energy, account.max_energy,
                          account.hero_places, account.vip.points, membership.coins, account.boss.tries,
                          account.shop.basic_card_days, account.shop.premium_card_days});
    for (auto& [name, count] : account.items) least = std::min(least, count);
    for (auto& achievement : account.achievements) least = std::min({least, achievement.progress, achievement.target});
    return least;
}

TEST_F(PracticeMarket, WhoHasAsMuchAsCanBeStaysRich) {
    // 2147483647: one more would no longer fit.
    constexpr int full = std::numeric_limits<int>::max();
    // Called before each request, because the one before may have spent something and so made
    // room.
    const auto fill = [&] {
        account.gold = account.crystals = account.hearts = account.energy = account.max_energy = full;
        account.hero_places = account.vip.points = account.town.membership.coins = account.boss.tries = full;
        account.shop.basic_card_days = account.shop.premium_card_days = full;
        for (const char* item : {"Key1", "Key2", "Key3", "Soul", "Ingot", "Exp_h", "En_b", "MineG", "MineE", "Auto"})
            account.items[item] = full;
        for (auto& achievement : account.achievements) achievement.progress = achievement.target = full;
    };
    practice::Guild& guild = world.guilds.emplace_back();
    guild.id = 7, guild.coins = full;
    account.town.membership.guild = 7;
    // Crystals of the arena and of advertisements are waiting, so that the requests for them below
    // have something to pay.
    account.arena.place_crystals = account.shop.crystal_ads = 100;
    // Without damage from the day before there would be nothing to claim from the boss.
    account.boss.damage_before = 1;
    for (auto& [key, product] : shop_rules().products) {
        fill();
        // The same choices go with each product. The answer isn't checked, as not everything can
        // be bought here; what counts is that no amount falls below zero.
        buy(key, {{"essence", "1"}, {"set", "1"}, {"class", "1"}});
        EXPECT_GE(least(account), 0) << key;
    }
    const std::string all = std::to_string(full);
    // Each of these adds to an amount that is already full. Where a count is sent, it is as large
    // as can be or simply large, so that multiplying it is tried as well.
    const std::pair<const char*, Posted> gains[] = {
        {"m_PurchaseEnergy", {{"valuePuchase", all}}},
        {"m_load_mineGoldExp", {{"isLoad", "MineG"}, {"Value", all}}},
        {"m_load_mineGoldExp", {{"isLoad", "MineE"}, {"Value", all}}},
        {"m_purchaseKeys", {{"typeKey", "1"}, {"quantityKey", "10000"}}},
        {"m_purchaseGold", {{"typeGold", "1"}}},
        {"m_getLootDungeon", {}},
        {"m_getRewardArena", {}},
        {"m_GetCrystalAds", {}},
        {"m_BossGlobalReward", {}},
        {"m_BossGlobalPurchaseTry", {}},
        {"m_UpgradeHeroSlots", {}},
        {"m_getRewardQuestAchievement", {{"TypeQuest", "10"}}},
        {"m_AutoBattle", {{"SelectedLevel", "1"}, {"SelectedDifficult", "1"}, {"Auto_try", "10"}}},
    };
    // A day passes first, so that gains which grow with time have something to give.
    now += practice::seconds_a_day;
    for (auto& [operation, form] : gains) {
        fill();
        // Full places would leave no room to buy more, and here the request has to succeed.
        account.hero_places = 100;
        const std::string answer = ask(operation, form);
        // A dash followed by a minus is a negative number further on in the answer, and a minus at
        // the front is one in the first field.
        EXPECT_TRUE(answer.find("Error") == answer.npos && answer.find("—-") == answer.npos && answer[0] != '-')
            << operation << ": " << answer;
        EXPECT_GE(least(account), 0) << operation;
    }
    // The guild's coins stay exactly at the limit; being above zero would not be enough.
    EXPECT_EQ(guild.coins, full);
}

TEST_F(PracticeMarket, LampsGetDearer) {
    account.dungeon.lamps = 8;
    // The next lamp has been growing for 10 seconds, and the second field shows that buying one
    // leaves that time alone.
    account.dungeon.lamp_at = now - 10;
    EXPECT_EQ(ask("m_purchaseLamp"), "9—10—1");
    EXPECT_EQ(ask("m_purchaseLamp"), "10—10—2");
    // The first lamp cost 50 crystals and the second 100.
    EXPECT_EQ(account.crystals, 1000000 - 50 - 100);
    EXPECT_EQ(ask("m_purchaseLamp"), "Error: 009");
}

TEST_F(PracticeMarket, AGuildSkillMakesLampsSooner) {
    account.own_skills[14] = 100;
    account.dungeon.lamps = 3;
    account.dungeon.lamp_at = now - 3320;
    // One lamp is bought and one has grown, so 3 become 5. Of the 3320 seconds 8 are left over,
    // which makes 3312 seconds for a lamp with this skill.
    EXPECT_EQ(ask("m_purchaseLamp"), "5—8—1");
}

}  // namespace
