/*
 * Checks which artefacts of the bag Game_Control::CheckBestArtefact proposes to heroes, and when
 * the red points light up. The fixture puts heroes into All_Player_Units and artefacts into the
 * inventory; the check writes its finds to PotencialArtefacts. Types count from 1 and places from
 * 0, so type 4 lands in place 3.
 */
#include <gtest/gtest.h>

#include "items/merge.h"
#include "stage.h"

struct BestArtefact : testing::Test {
    Stage stage;
    Game_Control& menu = *Game_Control::GC;
    Unit& hero = *add_hero();

    Unit* add_hero() {
        auto* hero = stage.add<Unit>();
        hero->Class_int = 2;
        Game_Control::GC->All_Player_Units.push_back(hero);
        return hero;
    }
    Item* artefact(int type, float value, int hero_class = 0) {
        auto* item = stage.add<Item>();
        item->art_type = type, item->current_art_value = value, item->art_class_bonus = hero_class;
        return item;
    }
    Item* in_bag(int type, float value, int hero_class = 0) {
        return Inventory::Inv->All_Inventory_Art.emplace_back(artefact(type, value, hero_class)).get();
    }
};

TEST_F(BestArtefact, MustBeStrictlyBetterThanTheWornOne) {
    Unit& bare = *add_hero();
    hero.Artefacts[0] = artefact(1, 10, 2);  // worth 13 to his class
    in_bag(1, 12.5f);
    // A matching class adds 30%: this one is worth 13 as well, and 12.5 is less, so neither beats
    // the worn one.
    in_bag(1, 10, 2);
    menu.CheckBestArtefact(false);
    EXPECT_FALSE(hero.PotencialArtefacts[0]);
    EXPECT_FALSE(hero.Red_Point->shown() || menu.Red_Point_Heroes->shown());

    Item* better = in_bag(1, 14);
    // An equal value doesn't displace the earlier find, so the first 14 stays the proposal.
    in_bag(1, 14);
    Item* boots = in_bag(4, 1);
    menu.CheckBestArtefact(false);
    EXPECT_EQ(hero.PotencialArtefacts[0], better);
    EXPECT_EQ(hero.PotencialArtefacts[3], boots);
    EXPECT_TRUE(hero.Red_Point->shown() && menu.Red_Point_Heroes->shown());
    // This hero wears nothing and isn't selected, so a check with false passes him by, though the
    // bag could fill his place.
    EXPECT_FALSE(bare.Red_Point->shown());
    EXPECT_FALSE(bare.PotencialArtefacts[0]);

    // The other kind of equipment leaves the point alone.
    Merge().CheckBestArtefactSpecial(false);
    EXPECT_TRUE(hero.Red_Point->shown() && menu.Red_Point_Heroes->shown());
}

TEST_F(BestArtefact, IsFoundForASelectedHeroWhoWearsNothing) {
    // With true the check is for SelectedUnit, and here empty places are enough to get a proposal.
    Unit::SelectedUnit = &hero;
    Item* ring = in_bag(6, 1);
    menu.CheckBestArtefact(true);
    EXPECT_EQ(hero.PotencialArtefacts[5], ring);
    EXPECT_TRUE(menu.Red_Point_Heroes->shown());
}
