/*
 * Opens the info panel for many kinds of cards and checks what it tells: names, pictures, colours,
 * chances, the opening clip and the buttons on offer. Cards come from the same text lists that the
 * loader reads, or are added directly, then tap() opens their panel and uses() sums up its
 * buttons. One panel and one portrait serve every card, so several tests open cards in a row to
 * see that nothing of the previous one is left. What is on offer also depends on where the card
 * lies: the fixture opens the bag, and some tests close it again.
 */
#include <gtest/gtest.h>

#include "collection/collection.h"
#include "engine/words.h"
#include "heroes/evolution/evolution_links.h"
#include "heroes/roster.h"
#include "items/artefacts.h"
#include "labyrinth/labyrinth.h"
#include "main_scene.h"
#include "menu/control_panel.h"
#include "quests/quest.h"
#include "shop/store.h"
#include "summon/summon_leader.h"
#include "trials/trial.h"

namespace {

// Cards of the open bag in the real main scene.
struct ItemInfoTest : testing::Test {
    MainScene main;
    Game_Control& menu = *Game_Control::GC;
    Inventory& bag = *Inventory::Inv;
    Collection& book = *Collection::CO;

    ItemInfoTest() { menu.Panel_Bag->show(); }

    void tap(Ref<Item> card) {
        // The panel is opened through the card's own Control_Panel, not by a touch, so this works
        // for cards whose tap would do something else.
        main.run(0.3f);
        card->node()->get<Control_Panel>()->OpenPanel();
        EXPECT_TRUE(menu.Panel_Info_Bag->shown());
    }
    void tap_consumable(const std::string& name, int count) {
        LoadData::LD->GetInventory(name + "—" + std::to_string(count), false);
        // The search result is used unchecked, so the loaded name must turn up in the bag as a
        // card with that very Id.
        tap(*std::ranges::find(bag.All_Inventory_cons, name, [](auto& card) { return card->Id; }));
    }
    // The buttons that the panel shows; those that sleep in brackets.
    std::string uses() const {
        std::string names;
        for (const char* name : {"Button_MineUse", "Button_Synthesis", "Button_ContractUse_x1",
                                 "Button_ContractUse_x10", "Button_Summon_Inv_Hero", "Button_upgrade_bag",
                                 "Button_disassemble_bag", "Button_merge_bag", "Button_StorePurchase"}) {
            const Node* button = menu.Panel_Info_Bag->find(name);
            // Adding 7 skips "Button_", so a sleeping Button_ContractUse_x10 reads
            // "(ContractUse_x10)". The names follow the order of the list above, not their places
            // on the screen.
            if (button->active()) names += button->takes_touches ? name + 7 : "(" + std::string(name + 7) + ")";
        }
        return names;
    }
};

TEST_F(ItemInfoTest, FourSymbolsMakeALeader) {
    const Summon_Leader& synthesis = *Summon_Leader::SL;
    Labyrinth::Lab->percent_best_synth = 1.25f;
    struct Case {
        int count;
        const char* leaders;
        bool one, ten;
    };
    // Four symbols make one leader: 39 / 4 gives 9 with 3 left over, and 40 is the first count
    // that allows ten at once. Each load has to replace the previous count; if they added up, the
    // third case would hold 3 + 4 + 39 = 46 symbols and promise 11.
    for (auto [count, leaders, one, ten] :
         {Case{3, "0", false, false}, {4, "1", true, false}, {39, "9", true, false}, {40, "10", true, true}}) {
        tap_consumable("Sym_3_g", count);
        EXPECT_EQ(uses(), "Synthesis");
        EXPECT_TRUE(synthesis.Text_AvailableSynth->text.ends_with(leaders)) << synthesis.Text_AvailableSynth->text;
        EXPECT_EQ(synthesis.Text_AvailableSynth->colour, one ? white : menu.color_red);
        EXPECT_EQ(synthesis.Button_SynthesisUse_x1->takes_touches, one);
        EXPECT_EQ(synthesis.Button_SynthesisUse_x10->takes_touches, ten);
    }
    EXPECT_EQ(Summon_Leader::type_synthesis, 6);
    // The two shares named make 78.25 + 1.75 = 80%, which leaves 20% for the purple leader.
    EXPECT_EQ(synthesis.Text_Synth_Info->text,
              "78.25% a blue leader, 1.75% a red one of the best, otherwise a purple one.");
}

TEST_F(ItemInfoTest, ContractsAreUsedFromTheBagOnly) {
    // Nine contracts are enough for a single use but one short of ten, so the second button is
    // there and sleeps.
    tap_consumable("Contr", 9);
    EXPECT_EQ(uses(), "ContractUse_x1(ContractUse_x10)");
    tap_consumable("Contr_G", 10);
    EXPECT_EQ(uses(), "ContractUse_x1ContractUse_x10");
    EXPECT_EQ(Summon_Leader::type_contract, 2);
    EXPECT_EQ(book.Text_Chance_contract_leader->text, "Chance of a gold leader: 20%");
    // The same ten contracts are loaded again, so the closed bag alone accounts for the missing
    // buttons and the hidden chance.
    menu.Panel_Bag->hide();
    tap_consumable("Contr_G", 10);
    EXPECT_EQ(uses(), "");
    EXPECT_FALSE(book.Text_Chance_contract_leader->shown());
}

TEST_F(ItemInfoTest, ALostSoulTellsWhomItStandsFor) {
    struct Case {
        const char* name;
        bool a_class, gold;
    };
    const Ref<Item> portrait = menu.UnitInfo->get<Item>();
    // The class icon and the gold frame are independent of each other: one card has the first, one
    // the second, and the last has both.
    for (auto [name, a_class, gold] : {Case{"ls_w", true, false}, {"ls_g", false, true}, {"ls_w_g", true, true}}) {
        tap_consumable(name, 1);
        EXPECT_EQ(portrait->RamkaEllipse->picture, gold ? menu.Gold_unit_sprite : menu.NotGold_unit_sprite) << name;
        EXPECT_EQ(portrait->ImageUnit->picture, Picture("Lost_soul")) << name;
        EXPECT_EQ(portrait->Class_icon->active(), a_class) << name;
        EXPECT_EQ(portrait->Gold_ramka->active(), gold) << name;
        EXPECT_FALSE(portrait->Star_icon->active() || menu.Icon_Item_info->active()) << name;
    }
    // An ordinary consumable comes last, when the portrait is still open from the lost souls, and
    // must put it away.
    tap_consumable("Soul", 1);
    EXPECT_FALSE(menu.UnitInfo->shown());
}

TEST_F(ItemInfoTest, ALostSoulIsPlacedInAFusionAndTakenBack) {
    Unit::SelectedUnit = add_to_roster({.id = 7, .type = 12});
    LoadData::LD->GetInventory("ls—2", false);
    const Ref<Item> soul = bag.All_Inventory_cons[0];
    const Ref<EvolutionLinks> slot = EvolutionLinks::SelectedSlotFusion = menu.Icon_Unit_Evol_info[1];
    // With this position set, a tap on the card moves a soul instead of opening the info panel.
    // The value is static, so the end of the test puts "Heroes" back for the tests that follow.
    Game_Control::selected_position_setup_army = "Fusion";
    // Three taps place the soul, take it back and place it again, so the count goes from 2 to 1,
    // to 2 and to 1.
    for (const bool placed : {true, false, true}) {
        soul->node()->tap();
        EXPECT_EQ(slot->usedSoul == soul, placed);
        EXPECT_EQ(soul->Count, placed ? 1 : 2);
    }
    EXPECT_FALSE(menu.Panel_Info_Bag->shown());
    Game_Control::selected_position_setup_army = "Heroes";
}

TEST_F(ItemInfoTest, AnArtefactTellsWhichOfItsUpgradesAreCollected) {
    // The indices run rarity, upgrade, set, type, and fit the artefact below except that its
    // upgrade is 20. The list has 17 lines, +0 to +16, so this entry colours the last one.
    book.collect_array[4][16][7][5] = true;
    add_artefact({.id = "1", .set = 7, .type = 5, .rarity = 4, .upgrade = 20});
    tap(bag.All_Inventory_Art[0]);
    EXPECT_EQ(uses(), "(upgrade_bag)disassemble_bag");
    ASSERT_EQ(book.Text_Equip_collect_inv.size(), 17u);
    EXPECT_EQ(book.Text_Equip_collect_inv[0]->text, "+0:");
    EXPECT_EQ(book.Text_Equip_collect_inv[16]->colour, book.Color_preview_inv_have);
    // An artefact of rarity 5 without upgrades has no such list, so the one left by the first card
    // must disappear.
    add_artefact({.id = "2", .set = 7, .type = 5, .rarity = 5});
    tap(bag.All_Inventory_Art[1]);
    EXPECT_FALSE(book.Ramka_equip_inventory_collection_root->shown());
}

TEST_F(ItemInfoTest, SpecialArtefactsShowTheBonusesThatTheirLevelHasOpened) {
    // The levels do not simply rise: 5 follows 36, so five of the six lines filled before have to
    // be emptied again. The pairs around 10 and 11 catch the step at which the second bonus opens.
    const std::pair<int, int> lines[] = {{10, 1}, {11, 2}, {30, 4}, {36, 6}, {5, 1}, {40, 6}};
    for (auto [level, count] : lines) {
        add_special_artefact({"special", 3, level, 0});
        tap(bag.All_Inventory_SpecialArt.back());
        EXPECT_EQ(
            std::ranges::count_if(menu.Text_Equip_collect_inv_root, [](auto& text) { return !text->text.empty(); }),
            count)
            << level;
        // The mythic effect appears from level 36 on, and merging ends at 40, the highest level.
        EXPECT_EQ(menu.Mythic_Effect_info->shown(), level > 35);
        EXPECT_EQ(menu.Button_Merge->shown(), level < 40);
    }
}

TEST_F(ItemInfoTest, WhatIsToldBesidesComesWithAClipOfItsOwn) {
    const auto clip_of = [&](Ref<Item> card) {
        tap(card);
        // The clip is read after the tap, since opening the card is what chooses it.
        return card->node()->get<Control_Panel>()->opening_clip;
    };
    // Rarity 4 has the collection clip even at +0, while rarity 5 changes to it between +3 and +4.
    const std::tuple<int, int, const char*> artefacts[] = {
        {4, 0, "open_panel_inv_collection"}, {5, 3, "open_panel"}, {5, 4, "open_panel_inv_collection"}};
    for (auto [rarity, upgrade, clip] : artefacts) {
        add_artefact({.id = "1", .set = 7, .type = 5, .rarity = rarity, .upgrade = upgrade});
        EXPECT_EQ(clip_of(bag.All_Inventory_Art.back()), clip) << rarity << " +" << upgrade;
    }
    add_special_artefact({"special", 3, 10, 0});
    EXPECT_EQ(clip_of(bag.All_Inventory_SpecialArt.back()), "open_panel_inv_special");
    LoadData::LD->GetInventory("Contr—3—Soul—2", false);
    for (auto& card : bag.All_Inventory_cons)
        EXPECT_EQ(clip_of(card), card->Id == "Contr" ? "open_panel_change_contract" : "open_panel") << card->Id;
}

TEST_F(ItemInfoTest, ARewardOnlyTellsWhatItIs) {
    // The bag stays open behind the rewards, yet a reward must not offer the buttons of a card
    // from the bag.
    menu.Panel_reward->show();
    const std::tuple<int, const char*, int> rewards[] = {
        {RewardPanel::gold_reward, "Gold", 0}, {30, "Light blue eye", 22}, {16, "Gold ore", 11}};
    for (auto [slot, name, picture] : rewards) {
        menu.add_reward(RewardPanel::RewardSlot(slot), "5");
        tap(menu.reward_slot[slot]->node()->get<Item>());
        EXPECT_EQ(menu.Text_Name_Item->text, name);
        EXPECT_EQ(menu.Icon_Item_info->picture, menu.icon_items[picture]) << name;
        EXPECT_EQ(uses(), "") << name;
    }
}

TEST_F(ItemInfoTest, WhatAPreviewPromisesTellsWhatItIs) {
    menu.Panel_Bag->hide();
    for (const Nodes& icons :
         {menu.Reward_array, menu.Reward_array_Elite, menu.D_Reward_array, Trial::TR->Reward_array}) {
        // Without this check an empty array would pass, as the loop below would test nothing.
        ASSERT_FALSE(icons.empty());
        for (const auto& icon : icons) {
            const Ref<Item> promised = icon->get<Item>();
            ASSERT_TRUE(promised);
            // Previews may lie in closed panels, so the icon and its parents up to the root are
            // shown before the tap.
            for (Ref<Node> part = icon; part; part = part->parent()) part->show();
            tap(promised);
            // A reward that is added to a preview needs both texts, its name and its description,
            // or this fails with its Id.
            EXPECT_TRUE(has_words("item_" + promised->Id) && has_words("info_item_" + promised->Id)) << promised->Id;
            EXPECT_TRUE(menu.Icon_Item_info->picture) << promised->Id;
            EXPECT_EQ(uses(), "");
        }
    }
}

TEST_F(ItemInfoTest, AQuestMayGiveAnyHeroOfSoManyStars) {
    menu.Panel_Bag->hide();
    const Ref<Item> gift = menu.All_quest_Daily[0]->slots_gift[0], portrait = menu.UnitInfo->get<Item>();
    LoadData::LD->FillQuestRewardSlot(gift, 14, "1");
    tap(gift);
    EXPECT_EQ(menu.Text_Name_Item->text, "Any hero of three stars");
    EXPECT_EQ(portrait->ImageUnit->picture, gift->ImageUnit->picture);
    EXPECT_EQ(portrait->GradeEllipse->colour, menu.grade_colour(3));
    EXPECT_EQ(portrait->Star_icon->picture, Picture("Star_big_3"));
    EXPECT_TRUE(portrait->Gold_ramka->shown());
    EXPECT_EQ(portrait->Text_Count->text, "");

    // The hero's card reuses the portrait of the gift, so the gold frame must go and the count,
    // empty for the gift, must return.
    LoadData::LD->GetInventoryHeroes("2—9—1—0", false, false);
    tap(bag.All_Inventory_hero[0]);
    EXPECT_EQ(portrait->ImageUnit->picture, bag.All_Inventory_hero[0]->ImageUnit->picture);
    EXPECT_FALSE(portrait->Gold_ramka->shown());
    EXPECT_EQ(portrait->Text_Count->text, "1");
}

TEST_F(ItemInfoTest, AnOfferCanBeBoughtByWhoCanPay) {
    LoadData::LD->GetInventory("Soul—1", false);
    Item& offer = *bag.All_Inventory_cons[0];
    offer.is_store = true;
    offer.Text_StoreCost = offer.node()->add_child();
    offer.Text_StoreCost->text = "100";
    Game_Control::Gold = 100;
    Game_Control::Crystals = 99;
    bag.rune_fire = 100;
    // The price is 100 throughout. Currency 1 is paid from 100 gold, which is just enough;
    // currency 2 from 99 crystals, one too few, unless storeCostRune_f turns to the 100 runes.
    const std::tuple<int, bool, bool> prices[] = {{1, false, true}, {2, false, false}, {2, true, true}};
    for (auto [currency, in_runes, affordable] : prices) {
        offer.type_costStore = currency;
        offer.storeCostRune_f = in_runes;
        tap(&offer);
        EXPECT_EQ(uses(), affordable ? "StorePurchase" : "(StorePurchase)");
        EXPECT_EQ(Store::ST->Text_StoreCostBuy->colour, affordable ? white : menu.color_red);
    }
    // A price that is not a number cannot be paid, though the offer is still selected.
    offer.Text_StoreCost->text = "soon";
    tap(&offer);
    EXPECT_EQ(uses(), "(StorePurchase)");
    EXPECT_EQ(Store::SelectedSlot, &offer);
}

}  // namespace
