/*
 * Lets lost soul cards stand in for heroes in the slots of a fusion, then opens an offer that may
 * be sold already. The counters in EvolutionLinks are static and outlive a test, so the fixture
 * resets them. place() picks the slot first, because AddItemInEvolutionSlot takes no slot as an
 * argument.
 */
#include <gtest/gtest.h>

#include "engine/words.h"
#include "heroes/evolution/evolution_links.h"
#include "heroes/panel_stage.h"
#include "menu/control_panel.h"

namespace {

using Links = EvolutionLinks;

struct LostSouls : testing::Test {
    PanelStage stage;
    Game_Control& menu = stage.menu;

    LostSouls() {
        Links::need_fusion_unit = 3, Links::fusion_have_unit = 0;
        Unit::SelectedUnit = &stage.hero({});
    }
    Item& stack(int count, bool gold = true) {
        Item& soul = *stage.add<Item>();
        soul.Count = count;
        soul.is_goldUnit = gold;
        return soul;
    }
    void place(Item& soul, int slot) {
        Links::SelectedSlotFusion = menu.Icon_Unit_Evol_info[slot];
        soul.AddItemInEvolutionSlot();
    }
};

TEST_F(LostSouls, StandInForHeroes) {
    IAP_Control::IAPC->bonus_goldUnit = 10;
    Item& souls = stack(2);
    place(souls, 1);
    EXPECT_TRUE(souls.node()->shown());
    place(souls, 2);
    EXPECT_EQ(menu.Text_change_gold_evolution->text, localized("changeEvolutionGold", 60));
    EXPECT_EQ(souls.Count, 0);
    EXPECT_FALSE(souls.node()->shown());
    // Both souls of the stack are spent, so this slot stays empty and the count remains 2.
    place(souls, 3);
    EXPECT_EQ(Links::fusion_have_unit, 2);
    EXPECT_FALSE(menu.Icon_Unit_Evol_info[3]->usedSoul);
}

TEST_F(LostSouls, GoBackWhenAnotherTakesTheirSlot) {
    Item &first = stack(1), &second = stack(1, false);
    place(first, 1);
    // The first soul gets its count back, 0 to 1, and gold_card drops to 0 because the newcomer is
    // not gold.
    place(second, 1);
    EXPECT_EQ(first.Count, 1);
    EXPECT_TRUE(first.node()->shown());
    EXPECT_EQ(Links::fusion_have_unit, 1);
    EXPECT_EQ(Links::gold_card, 0);
    EXPECT_TRUE(menu.Icon_Unit_Evol_info[1]->usedSoul == &second);
}

TEST(ItemCards, ASoldOfferStaysClosed) {
    PanelStage stage;
    Item& offer = *stage.add<Item>();
    offer.is_art = true;
    offer.art_type = offer.art_set = offer.art_rarity = 1;
    offer.node()->add<Control_Panel>();
    stage.menu.Panel_Info_Bag->hide();
    // The sold case comes first, while the panel is still hidden; after the other case it would be
    // open already.
    for (int sold : {1, 0}) {
        offer.is_sold = sold;
        offer.OpenStoreInfo();
        EXPECT_EQ(stage.menu.Panel_Info_Bag->shown(), !sold);
    }
}

}  // namespace
