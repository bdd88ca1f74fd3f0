/*
 * Checks how artefact lists are read into the bag and how worn artefacts change their hero.
 * GetInventoryArt and GetInventoryArtSpecial turn records into items, and add_artefact makes one
 * directly. UnitGetArtefact then moves those with a known wearer from the bag to the worn list,
 * and put_on adds their values and bonuses to the hero's stats. Records follow each other without
 * a sign of their own between them, so only the count of fields shows where the next one begins.
 */
#include <gtest/gtest.h>

#include "heroes/unit.h"
#include "items/artefact_slot.h"
#include "items/artefacts.h"
#include "items/worn_artefacts.h"
#include "stage.h"

namespace {

struct ArtefactsTest : testing::Test {
    Stage stage;
    Game_Control& menu = *Game_Control::GC;
    Inventory& bag = *Inventory::Inv;
    LoadData& load = *LoadData::LD;
};

TEST_F(ArtefactsTest, BonusesOpenWithEveryFourthUpgrade) {
    struct Case {
        int upgrade, open;
    };
    // The number of open bonuses is the level divided by four, rounded down: 11 opens two, 12
    // opens three.
    for (auto [upgrade, open] : {Case{3, 0}, {4, 1}, {11, 2}, {12, 3}, {19, 4}, {20, 5}}) {
        bag.All_Inventory_Art.clear();
        // Four pairs of bonus type and value come right after the level, then the value 12.5 and
        // the root level 6, and only then the fifth pair, 5—50. What stands before the sign ⌓ is
        // not part of the list.
        load.GetInventoryArt("x⌓7—3—1—4—0—2—" + std::to_string(upgrade) + "—1—10—2—20—3—30—4—40—12.5—6—5—50");
        ASSERT_EQ(bag.All_Inventory_Art.size(), 1u);
        Item& artefact = *bag.All_Inventory_Art[0];
        for (int i = 0; i < 5; ++i) {
            // A bonus that is sent but not yet open is stored as 0.
            EXPECT_EQ(artefact.*type_upgrade[i], i < open ? i + 1 : 0) << upgrade;
            EXPECT_EQ(artefact.*value_upgrade[i], i < open ? 10 * (i + 1) : 0) << upgrade;
        }
        EXPECT_EQ(artefact.basic_art_value, 12.5f);
        EXPECT_EQ(artefact.root_level, 6);
        EXPECT_EQ(artefact.Sprite_Item->picture, bag.AllWeaponSprites_clear[2]);
        EXPECT_EQ(artefact.Artefact_class->picture, menu.Class_Units_Image_small[1]);
    }
}

TEST_F(ArtefactsTest, AListThatComesAgainAddsOnlyWhatIsNew) {
    const std::string one = "—1—1—1—0—0—0—0—0—0—0—0—0—0—0—5—0—0—0";
    // The second a repeats an ID, and the b at the end breaks off after one field; neither becomes
    // an item.
    load.GetInventoryArt("⌓a" + one + "—a" + one + "—b—1");
    ASSERT_EQ(bag.All_Inventory_Art.size(), 1u);
    // Now a is in the worn list. The check for known IDs must look there too, or a worn artefact
    // would come back as a second one in the bag.
    std::swap(bag.All_Inventory_Art, bag.All_Inventory_ArtEquip);
    load.GetInventoryArt("⌓a" + one + "—b" + one);
    ASSERT_EQ(bag.All_Inventory_Art.size(), 1u);
    EXPECT_EQ(bag.All_Inventory_Art[0]->Id, "b");
    load.GetInventoryArt("c" + one);  // no list
    EXPECT_EQ(bag.All_Inventory_Art.size(), 1u);
}

TEST_F(ArtefactsTest, ADamagedRecordIsLeftOut) {
    const std::string rest = "—1—1—0—0—0—0—0—0—0—0—0—0—0—5—0—0—0";
    // One record is 19 fields long, so reading can go on at b after the x in a. The lowest int in
    // c is a readable number but out of range.
    load.GetInventoryArt("⌓a—x" + rest + "—b—1" + rest + "—c—-2147483648" + rest);
    ASSERT_EQ(bag.All_Inventory_Art.size(), 1u);
    EXPECT_EQ(bag.All_Inventory_Art[0]->Id, "b");
    // Special records have four fields: ID, type, level and wearer. Only the second is whole.
    load.GetInventoryArtSpecial("1—6—many—0—2—1—11—5—3—-2147483648—1—0");
    ASSERT_EQ(bag.All_Inventory_SpecialArt.size(), 1u);
    EXPECT_EQ(bag.All_Inventory_SpecialArt[0]->Id, "2");
}

TEST_F(ArtefactsTest, SpecialArtefactsGlowByTheirLevel) {
    menu.color_rarity_2 = {0, 1, 0};
    menu.color_rarity_5 = {1, 0, 1};
    // The levels lie on both sides of the limits: no glow at 10, the first colour at 11, the
    // colour of rarity 5 at 35 and the mythic effect at 36. The stroke at the end must not make a
    // fifth card.
    load.GetInventoryArtSpecial("1—6—10—0—2—1—11—5—3—2—35—0—4—3—36—0—");
    auto& cards = bag.All_Inventory_SpecialArt;
    ASSERT_EQ(cards.size(), 4u);
    EXPECT_FALSE(cards[0]->Rarity_Effect->shown());
    // The picture is found by level minus one, so a ring of level 10 has index 9.
    EXPECT_EQ(cards[0]->Sprite_Item->picture, bag.AllSpecialEquip_Rings[9]);
    EXPECT_TRUE(cards[1]->Rarity_Effect->shown());
    EXPECT_EQ(cards[1]->Rarity_Effect->colour, menu.color_rarity_2);
    EXPECT_EQ(cards[1]->load_id_player, 5);
    EXPECT_EQ(cards[2]->Rarity_Effect->colour, menu.color_rarity_5);
    EXPECT_FALSE(cards[2]->Mythic_Effect->shown());
    EXPECT_TRUE(cards[3]->Mythic_Effect->shown());
    EXPECT_EQ(cards[3]->Text_RootLevel_equip->text, "36");
}

struct WornArtefactsTest : ArtefactsTest {
    // The worn row needs its six slots before anything can be put on.
    WornArtefactsTest() { bag.UnitArtifacts = stage.several<ArtefactSlot>(6); }

    Unit* add_hero(int id, int hero_class) {
        auto* hero = stage.add<Unit>();
        hero->Unit_ID = id;
        hero->Class_int = hero_class;
        menu.All_Player_Units.push_back(hero);
        return hero;
    }
};

TEST_F(WornArtefactsTest, AWeaponGoesToItsWearer) {
    auto* hero = add_hero(5, 2);
    auto* other = add_hero(6, 2);
    // Three wearers: 0 for nobody, 5 for a hero in the roster and 99 for one who is not there.
    // Only the second leaves the bag.
    add_artefact({.id = "in the bag", .type = 1, .wearer = 0, .value = 100});
    auto weapon = add_artefact({.id = "worn", .type = 1, .wearer = 5, .class_bonus = 2, .upgrade = 10, .value = 100});
    auto stranger = add_artefact({.id = "of nobody", .type = 1, .wearer = 99, .value = 100});
    load.UnitGetArtefact();

    EXPECT_EQ(weapon->current_art_value, 133);
    // Ten levels of 3.3% raise 100 to 133, and the matching class multiplies it by 1.3.
    EXPECT_EQ(hero->Art_Damage, 172.9f);
    EXPECT_EQ(hero->Artefacts[0], weapon);
    EXPECT_EQ(weapon->UnitArtEquip, hero);
    EXPECT_EQ(other->Art_Damage, 0);
    EXPECT_EQ(bag.All_Inventory_ArtEquip, std::vector{weapon});
    EXPECT_EQ(bag.All_Inventory_Art.size(), 2u);
    EXPECT_TRUE(stranger->node()->shown());
}

TEST_F(WornArtefactsTest, TheSeventhArtefactOfAHeroStaysInTheBag) {
    add_hero(5, 1);
    // The types run from 1 to 6 and start again, so the seventh artefact is a second one of type
    // 1, whose place is taken.
    for (int i = 0; i < 7; ++i) add_artefact({.id = std::to_string(i), .type = i % 6 + 1, .wearer = 5, .value = 1});
    load.UnitGetArtefact();
    EXPECT_EQ(bag.All_Inventory_ArtEquip.size(), 6u);
    ASSERT_EQ(bag.All_Inventory_Art.size(), 1u);
    EXPECT_EQ(bag.All_Inventory_Art[0]->Id, "6");
}

TEST_F(WornArtefactsTest, EachTypeRaisesItsStats) {
    struct Case {
        int type;
        float value, damage, hp, defense, speed;
    };
    for (auto& [type, value, damage, hp, defense, speed] :
         {Case{2, 0.125f, 0, 0.12f, 0, 0}, Case{3, 0.375f, 0, 0, 0.38f, 0}, Case{4, 20, 0, 0, 0, 20},
          Case{5, 20, 20, 0, 0, 20}, Case{6, 20, 0, 20, 20, 0}, Case{7, 20, 0, 0, 0, 0}}) {
        Unit* hero = add_hero(type, 1);
        put_on(*hero, add_artefact({.id = "a", .type = type, .value = value}));
        EXPECT_EQ(hero->Art_Damage, damage) << type;
        EXPECT_EQ(hero->Art_HP, hp) << type;
        EXPECT_EQ(hero->Art_Defense, defense) << type;
        EXPECT_EQ(hero->Art_Speed, speed) << type;
    }
}

TEST_F(WornArtefactsTest, BonusesCountUpToTheFirstEmptyOne) {
    Unit* hero = add_hero(1, 1);
    // Type 12 is not known and is only skipped, so the 5 of speed behind it still counts. Type 0
    // ends the list, and the 8 after it is never added.
    put_on(*hero, add_artefact({.id = "a", .type = 1, .bonuses = {{{3, 7}, {12, 9}, {4, 5}, {0, 1}, {5, 8}}}}));
    EXPECT_EQ(hero->upgArtHP, 7);
    EXPECT_EQ(hero->upgArtSpeed, 5);
    EXPECT_EQ(hero->upgArtAccuracy, 0);
    put_on(*hero, add_artefact({.id = "b", .type = 2, .bonuses = {{{9, 2}, {10, 6}}}}));
    EXPECT_EQ(hero->upgArtLessDamage, 2);
    EXPECT_EQ(hero->upgArtIgnoreArmor, 6);
}

}  // namespace
