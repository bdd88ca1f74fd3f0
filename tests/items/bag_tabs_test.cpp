/*
 * Drives the bag of the real main scene through taps, as a player would. BagTest fills the
 * inventory with one card of each kind and opens the bag. The tests then tap tabs or cards and
 * look at what is shown. The cards live under Content_inventory whatever the tab, so a tab changes
 * their visibility and order.
 */
#include <gtest/gtest.h>

#include "items/artefacts.h"
#include "main_scene.h"

namespace {

struct BagTest : testing::Test {
    MainScene main;
    Node& menu = *find_scene("Main")->first_root();
    Inventory& bag = *Inventory::Inv;

    BagTest() {
        LoadData::LD->GetInventory("Soul—3", true);
        // The third field is the Id of the hero's card, so the heroes tab answers "1 ".
        LoadData::LD->GetInventoryHeroes("2—9—1—1", false, false);
        add_artefact({.id = "common", .type = 1, .rarity = 1});
        add_artefact({.id = "rare", .set = 1, .type = 1, .rarity = 3, .upgrade = 7});
        add_special_artefact({"special", 1, 1, 0});
        menu.find("Way_bag")->tap();
    }

    // Returns the Ids in the order of the nodes. A card that is still fading in has an opacity
    // below 1 and is left out, so the tabs must show their cards at full strength.
    std::string tap(const std::string& tab) {
        menu.find("Panel_Bag")->find(tab)->tap();
        std::string seen;
        for (Node* card : Game_Control::GC->Content_inventory->children())
            if (card->shown() && card->opacity == 1) seen += card->get<Item>()->Id + " ";
        return seen;
    }
};

TEST_F(BagTest, EachTabShowsItsCards) {
    EXPECT_EQ(tap("Tab_supplies"), "Soul ");
    EXPECT_EQ(tap("Tab_heroes"), "1 ");
    EXPECT_EQ(tap("Tab_special"), "special ");
    EXPECT_FALSE(menu.find("Rarity_tabs")->shown());
    EXPECT_EQ(tap("Tab_artefacts"), "rare common ");
    EXPECT_TRUE(menu.find("Rarity_tabs")->shown());
    EXPECT_EQ(tap("Rarity_1"), "common ");
    EXPECT_EQ(tap("Tab_all"), "Soul 1 rare common special ");
    // The filter of Rarity_1 doesn't outlive a change of tab: both artefacts are back and the
    // frame sits on Rarity_all again.
    EXPECT_EQ(tap("Tab_artefacts"), "rare common ");
    EXPECT_EQ(Game_Control::GC->Selected_Ramka_Sort_equip_inv->parent(), menu.find("Rarity_all"));
}

TEST_F(BagTest, ATapTellsWhatACardIsAndHowToUseIt) {
    LoadData::LD->GetInventory("MineG—5", true);
    auto& game = *Game_Control::GC;
    // The last element is the one button that the card's panel may offer; an empty reference means
    // that none of the three is active.
    const std::tuple<Ref<Item>, const char*, Ref<Node>> cards[] = {
        {bag.All_Inventory_cons[0], "Soul", {}},
        {bag.All_Inventory_cons[1], "Gold ore", game.Button_MineUse},
        {bag.All_Inventory_hero[0], "Archangel", game.Button_Summon_Inv_Hero},
        {bag.All_Inventory_Art[0], "Rare Weapon of the Wolf", game.Button_Inv_upgradeArt},
        {bag.All_Inventory_SpecialArt[0], "Cracked shoulder pad", {}}};
    for (auto& [card, name, use] : cards) {
        main.run(0.3f);
        card->node()->tap();
        EXPECT_TRUE(game.Panel_Info_Bag->shown());
        EXPECT_EQ(game.Text_Name_Item->text, name);
        for (auto& button : {game.Button_MineUse, game.Button_Summon_Inv_Hero, game.Button_Inv_upgradeArt})
            EXPECT_EQ(button->active(), button == use) << name;
        // Hidden again, so that the next card has to open the panel itself.
        game.Panel_Info_Bag->hide();
    }
}

TEST_F(BagTest, TheBagOpensWithItsLastTab) {
    tap("Tab_heroes");
    menu.find("Panel_Bag")->hide();
    menu.find("Way_bag")->tap();
    main.run(0.5f);
    EXPECT_TRUE(bag.All_Inventory_hero[0]->node()->shown());
    EXPECT_FALSE(bag.All_Inventory_cons[0]->node()->shown());
}

}  // namespace
