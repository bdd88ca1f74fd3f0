/*
 * Checks how Game_Control sorts and filters the cards of the bag. Bag makes the cards under its
 * root and hands the same references to Inventory::Inv, where SortInventory and SortInvEquip find
 * them. The first argument of SortInventory picks the tab: 0 for everything, 1 for consumables, 3
 * for artefacts, 4 for the blacksmith. The tests read the outcome from the order and visibility of
 * the nodes, or from the sorted inventory list.
 */
#include <gmock/gmock.h>

#include "cards.h"
#include "items/blacksmith.h"

using testing::ElementsAre;

namespace {

struct Bag : Stage {
    std::vector<Ref<Item>> cons{add_card<Item>(*this), add_card<Item>(*this)}, heroes{add_card<Item>(*this)},
        artefacts{add_card<Item>(*this), add_card<Item>(*this), add_card<Item>(*this)}, special{add_card<Item>(*this)};

    Bag() {
        Inventory& bag = *Inventory::Inv;
        // Both kinds start in the reverse of the expected order: cons[1] with 1 goes before
        // cons[0] with 2, and the highest rarity, artefacts[2], goes first. A sort that did
        // nothing would fail.
        cons[0]->sorting = 2;
        cons[1]->sorting = 1;
        for (int i = 0; i < 3; ++i) artefacts[i]->art_rarity = i;
        bag.All_Inventory_cons = cons;
        bag.All_Inventory_hero = heroes;
        bag.All_Inventory_Art = artefacts;
        bag.All_Inventory_SpecialArt = special;
    }

    // Without the stage's template.
    std::vector<Ref<Item>> shown() const {
        std::vector<Ref<Item>> cards;
        for (Node* node : root->children())
            if (auto* card = node->get<Item>(); card && node->shown() && node->name != "Card") cards.push_back(card);
        return cards;
    }
};

}  // namespace

TEST(BagList, AllKindsFollowOneAnother) {
    Bag bag;
    Game_Control::GC->SortInventory(0, false);
    EXPECT_THAT(bag.shown(), ElementsAre(bag.cons[1], bag.cons[0], bag.heroes[0], bag.artefacts[2], bag.artefacts[1],
                                         bag.artefacts[0], bag.special[0]));
    // The template is a child of the root as well, so the sorted cards have to be moved in front
    // of it.
    EXPECT_EQ(bag.root->child(0), bag.cons[1]->node());
}

TEST(BagList, ArtefactsAreOrderedByRarityUpgradeTypeAndClass) {
    Bag bag;
    auto& cards = bag.artefacts;
    // Rarity, upgrade, type, class bonus, from the best to the last
    const int looks[][4] = {{1, 3, 2, 0}, {1, 0, 1, 0}, {1, 0, 2, 5}};
    // Neighbours differ in one deciding key: upgrade 3 beats 0 in spite of the higher type, type 1
    // beats 2 in spite of the missing class bonus, and bonus 5 beats the card that has none set.
    for (int i = 0; i < 3; ++i) {
        cards[i]->art_rarity = looks[i][0];
        cards[i]->art_upgrade = looks[i][1];
        cards[i]->art_type = looks[i][2];
        cards[i]->art_class_bonus = looks[i][3];
    }
    Ref<Item> last = add_card<Item>(bag);
    last->art_rarity = 1;
    last->art_type = 2;
    Inventory::Inv->All_Inventory_Art = {last, cards[2], cards[0], cards[1]};
    Game_Control::GC->SortInventory(3, false);
    EXPECT_THAT(Inventory::Inv->All_Inventory_Art, ElementsAre(cards[0], cards[1], cards[2], last));
}

TEST(BagList, TheBlacksmithSeesOnlyWhatHeCanUse) {
    Bag bag;
    auto* blacksmith = bag.add<Blacksmith>();
    // artefacts[2] isn't in this list, so tab 4 must leave it out although the bag holds it.
    blacksmith->ListSelectItem = {bag.artefacts[0], bag.artefacts[1]};
    bag.artefacts[0]->node()->scale = {0.5f, 0.5f};
    Game_Control::GC->SortInventory(4, false);
    EXPECT_THAT(bag.shown(), ElementsAre(bag.artefacts[1], bag.artefacts[0]));
    EXPECT_EQ(bag.artefacts[0]->node()->scale, Vec3(1, 1, 1));
    Game_Control::GC->SortInventory(1, false);
    EXPECT_THAT(bag.shown(), ElementsAre(bag.cons[1], bag.cons[0]));
}

TEST(BagList, ARarityTabFiltersArtefactsAndEndsTheirFadingIn) {
    Bag bag;
    auto& menu = *Game_Control::GC;
    Game_Control::stopCorountineSmoothInv = false;
    menu.SortInventory(3, true);
    // Copied after the sort, so the rarities run 2, 1, 0 and the rarity tab 1 below means
    // cards[1].
    const auto cards = Inventory::Inv->All_Inventory_Art;
    EXPECT_EQ(visible(cards), "100");
    menu.SortInvEquip(1);
    bag.run(0.2f);
    EXPECT_THAT(bag.shown(), testing::Contains(cards[1]));
    EXPECT_FALSE(cards[2]->node()->shown());
    EXPECT_EQ(cards[1]->CV->opacity, 1);
    EXPECT_EQ(cards[2]->CV->opacity, 0);
    EXPECT_EQ(menu.Selected_Ramka_Sort_equip_inv->parent(), menu.Inventory_sort_equip[1].get());
    // Until the bag is opened anew.
    menu.SortInventory(3, true);
    EXPECT_FALSE(cards[0]->alpha_anim->playing());
}
