/*
 * Loads answers with the player's skins and the three sale offers, which follow the sign ┬, and
 * checks the evolution tree, the global skin power and the sale window. A skin record has four
 * fields: hero type, grade, skin and progress.
 */
#include <gtest/gtest.h>

#include "engine/words.h"
#include "loading.h"

namespace {

struct Skins : testing::Test {
    Loading scene;
    EvolutionInfoTree& tree = *scene.add<EvolutionInfoTree>();

    // The list is indexed by hero type, so this tree belongs to type 1.
    Skins() { scene.menu.AllUnits_Evol = {nullptr, &tree}; }
    bool load(const std::string& answer) { return scene.load(&LoadData::CheckSkins, answer); }
};

const std::string no_offers = "┬0—0—0—0—0—0—0—0—0—0—0—0";

TEST_F(Skins, TheFreeOneOpensAtFiveThousand) {
    ASSERT_TRUE(load("1—7—0—4999—1—8—0—5000—" + no_offers));
    EXPECT_EQ(tree.progress_7_1, 4999);
    EXPECT_FALSE(tree.skin_7_0);
    EXPECT_TRUE(tree.skin_8_0);
    EXPECT_EQ(Skin_Control::Skin_global_power, 0);
}

TEST_F(Skins, BoughtOnesCountOnceHoweverOftenTheyAreLoaded) {
    for (int times = 0; times < 2; ++times) {
        // The records for type 66 and type x are skipped and the load still succeeds. The second
        // round must give a power of 1 again, not 2.
        ASSERT_TRUE(load("1—8—2—0—1—9—1—0—1—6—3—0—66—6—1—0—x—6—1—0" + no_offers));
        EXPECT_TRUE(tree.skin_8_2);
        EXPECT_FALSE(tree.skin_6_1);
        EXPECT_EQ(Skin_Control::Skin_global_power, 1);
    }
}

TEST_F(Skins, AnOfferShowsItsHeroAndIsForSaleOrSold) {
    const Skin_Control& sale = *Skin_Control::SC;
    EXPECT_FALSE(load("1—8—2—0"));
    EXPECT_FALSE(load("┬12—6—1"));
    // An offer is type, grade, number and a mark for sold. Number 1 shows the picture ending in
    // skin_2, number 2 the one ending in skin_3.
    ASSERT_TRUE(load("┬12—6—1—0—30—7—2—1—0—0—0—0"));
    EXPECT_EQ(sale.Sale_type, (std::array{12, 30, 0}));
    EXPECT_EQ(sale.Sale_Number[1], 2);
    EXPECT_TRUE(sale.Button_Purchase_skin_Akcia_1->shown() && !sale.Galka_Skin_1->shown());
    EXPECT_TRUE(!sale.Button_Purchase_skin_Akcia_2->shown() && sale.Galka_Skin_2->shown());
    EXPECT_EQ(sale.Sale_Skin_Image[0]->picture, Picture("Assasin_4a_skin_2"));
    EXPECT_EQ(sale.icon_sale_skin[1]->picture, Picture("a_Succubus_4b_skin_3"));
    EXPECT_EQ(sale.Text_Skin_Sale_Name[0]->text, localized("name_Assasin_4a"));
    EXPECT_TRUE(has_words("name_Assasin_4a"));
}

}  // namespace
