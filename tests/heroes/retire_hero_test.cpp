/*
 * Puts a hero everywhere the game can hold one, retires him and checks that each of these places
 * has let go of him: the roster, the battle and defence slots, his type's mastery list and the
 * selection. His artefacts go back to the bag, where they may suit the heroes who stay.
 */
#include "heroes/retire_hero.h"

#include <gtest/gtest.h>

#include "formations/formations.h"
#include "heroes/panel_stage.h"
#include "items/artefacts.h"
#include "items/worn_artefacts.h"

namespace {

TEST(RetireHero, NothingKnowsHimAnyMore) {
    PanelStage stage;
    Game_Control& menu = stage.menu;
    Unit &stays = stage.hero({}), &hero = stage.hero({.type = 45});
    hero.AddUnitInBattleSlot({}, false);
    hero.AddUnitInDefenseArena({}, false);
    // Cleared after the defence slot is filled, so that a true at the end could only come from
    // retire.
    SendData::SD->block_arenasave_exit = false;
    const auto helmet = add_artefact({.id = "h", .set = 1, .type = 2, .rarity = 1, .value = 9});
    // The hero who stays wears a helmet worth 5. The retired hero's is worth 9, so once free it is
    // suggested to him as PotencialArtefacts[1], the place of type 2.
    put_on(stays, add_artefact({.id = "p", .set = 1, .type = 2, .rarity = 1, .value = 5}));
    const auto ring = add_special_artefact({"r", 6, 36, 0});
    put_on(hero, helmet), put_on(hero, ring);
    auto& mastery = *Mastery_Control::MC->All_Mastery_Units[44];
    mastery.Units.push_back(&hero);
    Unit::SelectedUnit = &hero;
    const Ref<Node> book_point = stage.root->add_child();
    book_point->hide();
    Collection::CO->Red_Points_to_artefacts = {book_point};

    retire(&hero);
    EXPECT_EQ(menu.All_Player_Units, std::vector<Ref<Unit>>{&stays});
    EXPECT_EQ(menu.List_Units_ForFastSwitch, std::vector<Ref<Unit>>{&stays});
    EXPECT_TRUE(mastery.Units.empty());
    EXPECT_FALSE(has_hero(menu.Slots_Battle) || has_hero(menu.Slots_Defense_Arena));
    EXPECT_FALSE(menu.Button_StartBattle->interactable);
    EXPECT_FALSE(SendData::SD->block_arenasave_exit);  // or every panel would ask for a save
    EXPECT_EQ(Inventory::Inv->All_Inventory_Art, std::vector<Ref<Item>>{helmet});
    EXPECT_EQ(Inventory::Inv->All_Inventory_SpecialArt, std::vector<Ref<Item>>{ring});
    EXPECT_FALSE(helmet->UnitArtEquip);
    EXPECT_EQ(stays.PotencialArtefacts[1], helmet);
    EXPECT_TRUE(stays.Red_Point->shown());
    EXPECT_TRUE(book_point->shown()) << "the collection lacks his helmet";
    EXPECT_FALSE(Unit::SelectedUnit);
}

}  // namespace
