/*
 * Tests the equipment of a hero: what the slots of his panel show, which artefacts are offered for
 * a slot, and how requests to put on or take off change him. HeroEquipment opens the panel for one
 * hero, and the tests fill the bag through in_bag. A request goes out through SendData, and the
 * queued answer "1" accepts it. Only then do the artefact, the hero's stats and the two inventory
 * lists change, and they must change together.
 */
#include <gtest/gtest.h>

#include "engine/touch.h"
#include "engine/words.h"
#include "heroes/panel_stage.h"
#include "items/artefacts.h"
#include "items/blacksmith.h"
#include "items/worn_artefacts.h"

namespace {

struct HeroEquipment : testing::Test {
    PanelStage stage;
    Game_Control& menu = stage.menu;
    Inventory& bag = *Inventory::Inv;
    Unit& hero = stage.hero({});

    // Cards in the bag are made from Inventory_Prefab_Art, so it has to be filled before the first
    // in_bag. Opening the panel makes this hero the one that slots and requests refer to.
    HeroEquipment() {
        Node* card = stage.root->add_child();
        Stage::fill(*card->add<Item>(), *card);
        menu.Inventory_Prefab_Art = card;
        menu.Panel_Artefacts_Info->hide();
        hero.OpenPanelUnit();
    }
    Ref<Item> in_bag(const Artefact& artefact) { return add_artefact(artefact); }
    // Joins the Ids of the visible cards in the order of the list, so "ba" means that b is offered
    // first.
    std::string offered() const {
        std::string ids;
        for (Node* card : menu.Content_ArtefactsSelect->children())
            if (card->shown()) ids += card->get<Item>()->Id;
        return ids;
    }
};

TEST_F(HeroEquipment, ASlotShowsWhatIsWorn) {
    hero.Class_int = 3;
    hero.Artefacts[1] =
        in_bag({.id = "h", .set = 4, .type = 2, .rarity = 6, .class_bonus = 3, .upgrade = 7, .root_level = 5});
    const ArtefactSlot &helmet = *bag.UnitArtifacts[1], &armour = *bag.UnitArtifacts[2];
    // ShowArtefact has to read the flag anew at each call, so the label must follow it both ways.
    for (bool levels : {false, true}) {
        Game_Control::_show_lvl_equip = levels;
        hero.ShowArtefact();
        EXPECT_EQ(helmet.dark_text_back->shown(), levels);
    }
    EXPECT_EQ(helmet.Icon_Artefact->picture, Picture("Helmet_4"));
    EXPECT_EQ(helmet.Text_Upgrade->text, "+7");
    EXPECT_TRUE(helmet.Mythic_Effect->shown() && helmet.Effect_art_class->shown());
    EXPECT_TRUE(armour.icon_Empty->shown());
    EXPECT_FALSE(armour.art || armour.Icon_Artefact->shown());
    EXPECT_TRUE(menu.Button_Artefact_UnEquipAll->takes_touches);

    // The helmet's bonus is for class 3. For another class its icon stays, but the effect that
    // marks a match goes out.
    hero.Class_int = 2;
    hero.ShowArtefact();
    EXPECT_TRUE(helmet.Artefact_class->shown());
    EXPECT_FALSE(helmet.Effect_art_class->shown());
}

TEST_F(HeroEquipment, LevelsAppearOnCardsThatWereMadeWithoutThem) {
    Game_Control::_show_lvl_equip = false;
    const auto level_5 = in_bag({.id = "a", .set = 1, .type = 1, .rarity = 1, .root_level = 5});
    const auto without = in_bag({.id = "b", .set = 1, .type = 1, .rarity = 1});
    // Each call flips the flag and has to update the cards that exist already. A card whose
    // artefact has no root level stays without a label.
    menu.SwitchEquipInfo(false);
    EXPECT_TRUE(level_5->dark_text_back->shown());
    EXPECT_EQ(level_5->Text_RootLevel_equip->text, "5");
    EXPECT_FALSE(without->dark_text_back->shown());
    menu.SwitchEquipInfo(false);
    EXPECT_FALSE(level_5->dark_text_back->shown());
}

TEST_F(HeroEquipment, SpecialSlotsAlwaysTellTheLevel) {
    // Type 6 belongs to place 5. The third value, 36, is what the slot prints as the level.
    hero.ArtefactsSpecial[5] = add_special_artefact({"r", 6, 36, 0});
    hero.ShowArtefactSpecial();
    const ArtefactSlot& slot = *bag.UnitArtifactsSpecial[5];
    EXPECT_EQ(slot.Text_RootLevel_equip->text, "36");
    EXPECT_TRUE(slot.dark_text_back->shown() && slot.Mythic_Effect->shown());
    EXPECT_TRUE(Merge::MRG->Text_all_char->shown());
}

TEST_F(HeroEquipment, TheListOffersTheBestForThisHeroFirst) {
    hero.Class_int = 1;
    in_bag({.id = "a", .set = 1, .type = 5, .rarity = 1, .value = 12.5f});
    // The match of class adds 30%, so 10 counts as 13 and goes before the 12.5 of a. The green
    // part of the text is this share: 3% of the 10%.
    const auto matching = in_bag({.id = "b", .set = 1, .type = 5, .rarity = 1, .class_bonus = 1, .value = 10});
    in_bag({.id = "c", .set = 1, .type = 2, .rarity = 1, .value = 50});
    bag.UnitArtifacts[4]->SelectType();
    EXPECT_EQ(offered(), "ba");
    EXPECT_EQ(matching->Text_stat_art_1->text, "+10% <#00FF00>+3%");
    EXPECT_TRUE(matching->stat_art_icon_2->shown());
    EXPECT_FALSE(bag.Text_NoHaveNeedArtefacts->shown());
    // Place 3 takes type 4, of which the bag has none, so the cards offered before must go and the
    // notice must appear.
    bag.UnitArtifacts[3]->SelectType();
    EXPECT_EQ(offered(), "");
    EXPECT_TRUE(bag.Text_NoHaveNeedArtefacts->shown());

    // The list borrows the cards' own nodes. They have to return to the bag, without the name that
    // is shown only in the list.
    menu.ArtFromSelectToInv();
    EXPECT_EQ(matching->node()->parent(), menu.Content_inventory.get());
    EXPECT_FALSE(matching->Text_Name_Artefact->shown());
}

TEST_F(HeroEquipment, TheBlacksmithTakesTheRarityBelow) {
    stage.add<Blacksmith>()->Blacksmith_Slot = stage.several<ArtefactSlot>(10);
    // Forging rarity 3 takes artefacts of rarity 2. That rules out b, and c is left out because it
    // lies in one of the smith's places already.
    Blacksmith::SelectedRare = 3;
    const auto fits = in_bag({.id = "a", .set = 1, .type = 1, .rarity = 2});
    in_bag({.id = "b", .set = 1, .type = 1, .rarity = 3});
    Blacksmith::Blck->Blacksmith_Slot[0]->art = in_bag({.id = "c", .set = 1, .type = 1, .rarity = 2});
    menu.ArtFromSelectToInvBlacksmith();
    EXPECT_EQ(Blacksmith::Blck->ListSelectItem, std::vector{fits});
    EXPECT_EQ(fits->node()->parent(), menu.Content_inventoryBlacksmith.get());
}

TEST_F(HeroEquipment, PuttingOnExchangesWhatWasWorn) {
    const auto first = in_bag({.id = "1", .set = 1, .type = 1, .rarity = 1, .value = 10});
    const auto second = in_bag({.id = "2", .set = 1, .type = 1, .rarity = 1, .value = 20});
    bag.UnitArtifacts[0]->SelectType();
    // The first pass fills an empty place, the second exchanges. An artefact is either in the bag
    // or among the worn ones, so the first has to return to the bag when the second goes on.
    for (const auto& artefact : {first, second}) {
        Item::SelectedArtefact = artefact;
        stage.network.queue("1");
        SendData::SD->start(SendData::SD->EquipArtifact());
        stage.run(0.3f);
        EXPECT_EQ(stage.network.sent.back().form["ArtId"], artefact->Id);
        EXPECT_TRUE(hero.Artefacts[0] == artefact);
    }
    // 20 and not 30: the share of the first has to be taken off again.
    EXPECT_EQ(hero.Art_Damage, 20);
    EXPECT_EQ(bag.All_Inventory_Art, std::vector{first});
    EXPECT_EQ(bag.All_Inventory_ArtEquip, std::vector{second});

    stage.network.queue("1");
    // With false a single artefact comes off, the one in the selected place; true takes off the
    // whole set.
    SendData::SD->M_UnequipArtifact(false);
    stage.run(0.3f);
    EXPECT_FALSE(hero.Artefacts[0]);
    EXPECT_EQ(hero.Art_Damage, 0);
}

// Two fingers on the screen don't keep the window open.
TEST_F(HeroEquipment, AForeignWeaponTakesThePlaceOfAnOwnOne) {
    hero.Class_int = 5;
    // 3.33 with 30% for the matching class is 4.329, which the hero's damage holds rounded to
    // 4.33.
    const auto own = in_bag({.id = "1", .set = 1, .type = 1, .rarity = 1, .class_bonus = 5, .value = 3.33f});
    const auto foreign = in_bag({.id = "2",
                                 .set = 1,
                                 .type = 1,
                                 .rarity = 6,
                                 .class_bonus = 2,
                                 .bonuses = {{{1, 5}, {0, 0}, {3, 7}}},
                                 .value = 10});
    put_on(hero, own);
    EXPECT_FLOAT_EQ(hero.Art_Damage, 4.33f);
    bag.UnitArtifacts[0]->SelectType();
    menu.Panel_Artefacts_Info->show();
    Item::SelectedArtefact = foreign;
    stage.network.queue("1");
    SendData::SD->start(SendData::SD->EquipArtifact());
    // The fingers go down while the request is under way and stay until the answer has been dealt
    // with.
    for (int finger : {0, 1}) fingers.press(finger, {600, 300});
    stage.run(0.5f);
    for (int finger : {0, 1}) fingers.release(finger);
    stage.run(0.1f);
    EXPECT_FALSE(menu.Panel_Artefacts_Info->shown());
    // This weapon is made for class 2 and the hero is of class 5, so its value counts without the
    // 30%.
    EXPECT_EQ(hero.Art_Damage, 10);
    EXPECT_EQ(hero.upgArtDamage, 5);
    EXPECT_EQ(hero.upgArtHP, 0) << "an empty line ends the list";
    EXPECT_EQ(bag.All_Inventory_Art.back(), own);

    stage.network.queue("1");
    SendData::SD->M_UnequipArtifact(true);
    stage.run(0.5f);
    EXPECT_EQ(hero.Art_Damage, 0);
    EXPECT_EQ(hero.upgArtDamage, 0);
    // Nothing is worn now and the bag holds artefacts that fit, so the button for the best set has
    // to be open and green.
    EXPECT_TRUE(menu.Button_Artefact_EquipAll->takes_touches);
    EXPECT_EQ(menu.Button_Artefact_EquipAll->picture, menu.Button_green);
}

TEST_F(HeroEquipment, TheAnswerIsForWhoAsked) {
    Unit& other = stage.hero({});
    hero.OpenPanelUnit();
    Item::SelectedArtefact = in_bag({.id = "1", .set = 1, .type = 1, .rarity = 1, .value = 10});
    stage.network.queue("1");
    SendData::SD->start(SendData::SD->EquipArtifact());
    // The panel passes to another hero before the answer arrives. The artefact must go to the one
    // who was selected when the request was sent, and the slots must not show it for the other.
    Unit::SelectedUnit = &other;
    stage.run(0.3f);
    EXPECT_EQ(hero.Art_Damage, 10);
    EXPECT_FALSE(other.Artefacts[0] || bag.UnitArtifacts[0]->art) << "the panel shows the other";
}

TEST_F(HeroEquipment, TheWindowTellsWhatUpgradesHaveOpened) {
    hero.Class_int = 3;
    // Puts on an artefact with five equal bonuses and gives one letter for each line of the
    // window: 'o' for the icon of the bonus, '+' for a plus, 'x' for anything else. Bonus kinds
    // count from 1 and icons from 0, so kind 2 has icon 1.
    const auto shown = [&](int rarity, int upgrade) {
        const Artefact::Bonus bonus{2, 5};
        hero.Artefacts[4] = in_bag({.id = "g",
                                    .set = 1,
                                    .type = 5,
                                    .rarity = rarity,
                                    .class_bonus = 3,
                                    .upgrade = upgrade,
                                    .bonuses = {bonus, bonus, bonus, bonus, bonus}});
        hero.Artefacts[4]->current_art_value = 13.75f;
        bag.UnitArtifacts[4]->SelectType();
        std::string lines;
        for (int i = 0; i < 5; ++i) {
            const Picture& icon = menu.Upgrade_lock_bonus[i]->picture;
            lines += icon == menu.icon_stats[1] ? 'o' : icon == Picture("plus") ? '+' : 'x';
        }
        return lines;
    };
    // Upgrade 3 opens no line, 4 opens the first and 15 three, which fits one line for every four
    // upgrades. Rarity sets the limit: the first line for rarity 1, four for rarity 5, five for
    // rarity 6. So upgrade 20 at rarity 5 shows four open lines and can't go further.
    EXPECT_EQ(shown(1, 3), "+xxxx");
    EXPECT_EQ(shown(1, 4), "oxxxx");
    EXPECT_EQ(shown(5, 20), "oooox");
    EXPECT_FALSE(menu.Button_Artefact_Upgrade->takes_touches);
    EXPECT_EQ(shown(6, 15), "ooo++");
    EXPECT_TRUE(menu.Button_Artefact_Upgrade->takes_touches);
    // The share for the matching class is 30% of 13.75, that is 4.125, and is printed as 4.12.
    for (const auto& line : {menu.Text_stat_art_1, menu.Text_stat_art_2})
        EXPECT_EQ(line->text, "+13.75% <#00FF00>+4.12%");
    EXPECT_TRUE(bag.Text_Name_Artefact_RootInfo->text.starts_with(localized("art_rarity_6_3")));
}

TEST_F(HeroEquipment, ARefusalChangesNothing) {
    const auto worn = in_bag({.id = "1", .set = 1, .type = 1, .rarity = 1, .value = 10});
    const auto better = in_bag({.id = "2", .set = 1, .type = 1, .rarity = 1, .value = 20});
    put_on(hero, worn);
    // The better artefact is both selected and proposed, so each of the four requests has
    // something to do.
    hero.PotencialArtefacts[0] = Item::SelectedArtefact = better;
    bag.UnitArtifacts[0]->SelectType();
    const std::pair<const char*, void (*)(SendData&)> requests[] = {
        {"put on", [](SendData& send) { send.start(send.EquipArtifact()); }},
        {"put on the best", [](SendData& send) { send.M_EquipBestArt(); }},
        {"take off", [](SendData& send) { send.M_UnequipArtifact(false); }},
        {"take off all", [](SendData& send) { send.M_UnequipArtifact(true); }}};
    // The number of sent forms must grow by one each time. Otherwise a request that never left
    // would pass as one that was refused.
    for (std::size_t sent = 0; auto& [what, request] : requests) {
        stage.network.queue("Error: 009");
        request(*SendData::SD);
        stage.run(0.3f);
        EXPECT_EQ(stage.network.sent.size(), ++sent) << what;
        EXPECT_EQ(hero.Artefacts[0], worn) << what;
        // The panel that blocks the screen has to go after a refusal too, or the player would be
        // stuck.
        EXPECT_FALSE(menu.BlockLoadingPanel->shown()) << what;
    }
}

TEST_F(HeroEquipment, TheSpecialTabIsForSpecialArtefacts) {
    // With this panel hidden, the calls that the tests above use for common artefacts are expected
    // to send the requests for special ones.
    menu.Panel_Artefact_left->hide();
    const auto low = add_special_artefact({"1", 6, 10, 0}), high = add_special_artefact({"2", 6, 36, 0});
    bag.UnitArtifactsSpecial[5]->SelectType();
    EXPECT_EQ(bag.All_Inventory_SpecialArt, (std::vector{high, low}));
    EXPECT_EQ(low->node()->parent(), menu.Content_ArtefactsSelectSpecial.get());
    // The high one goes on first and the low one replaces it, so the bonus of the high one has to
    // disappear: defense_slot_6 is above zero for the high one alone.
    for (const auto& artefact : {high, low}) {
        Item::SelectedArtefact = artefact;
        stage.network.queue("1");
        SendData::SD->start(SendData::SD->EquipArtifact());
        stage.run(0.3f);
        EXPECT_EQ(stage.network.sent.back().form["MethodType"], "m_equipArtifactSpecial");
        EXPECT_TRUE(hero.ArtefactsSpecial[5] == artefact);
        EXPECT_EQ(hero.double_damage, Merge::MRG->bonus_value(6, 1, artefact->art_rarity));
        EXPECT_EQ(hero.defense_slot_6 > 0, artefact == high);
    }
    // The low one is worn and the high one lies in the bag, so the slot points to something
    // better, and the best set sends Id 2 for place 5.
    EXPECT_TRUE(bag.UnitArtifactsSpecial[5]->Red_Point_slot_art->shown());

    stage.network.queue("1");
    SendData::SD->M_EquipBestArt();
    stage.run(0.3f);
    EXPECT_EQ(stage.network.sent.back().form["ArtIdSpec_5"], "2");
    stage.network.queue("1");
    SendData::SD->M_UnequipArtifact(true);
    stage.run(0.3f);
    EXPECT_EQ(stage.network.sent.back().form["MethodType"], "m_unequipBestSpecial");
    EXPECT_FALSE(hero.ArtefactsSpecial[5]);
    EXPECT_EQ(hero.double_damage, 0);
}

TEST_F(HeroEquipment, TheBestSetIsFoundForAHeroWhoWearsNothing) {
    in_bag({.id = "7", .set = 1, .type = 3, .rarity = 1, .value = 10});
    stage.network.queue("1");
    // No check for the best artefacts was run before, so the request has to look for them itself.
    // Type 3 goes to place 2, and a place without a find is sent as "0".
    SendData::SD->M_EquipBestArt();
    stage.run(0.3f);
    EXPECT_EQ(stage.network.sent.back().form["ArtId_2"], "7");
    EXPECT_EQ(stage.network.sent.back().form["ArtId_0"], "0");
    EXPECT_EQ(hero.Art_Defense, 10);
}

}  // namespace
