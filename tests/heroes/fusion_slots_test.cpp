/*
 * Puts heroes into the fusion slots and checks the chance of a golden result and when the fusion
 * may start. What is needed and what is present are static counters in EvolutionLinks, so the
 * fixture sets them anew for each test. Placing or removing a hero updates the counters, the
 * chance shown and the start button together.
 */
#include "heroes/evolution/fusion_slots.h"

#include <gtest/gtest.h>

#include "engine/words.h"
#include "heroes/evolution/evolution_links.h"
#include "shop/iap_control.h"
#include "stage.h"

namespace {

using Links = EvolutionLinks;

struct FusionSlots : testing::Test, Stage {
    Game_Control& menu = *Game_Control::GC;
    // Takes part in the fusion himself and isn't golden, so he lowers the chance.
    Unit& evolving = hero(false);

    FusionSlots() {
        add<IAP_Control>();
        menu.EvolutionTarget = add<Links>();
        menu.Icon_Unit_Evol_info.clear();
        for (int i = 0; i < 4; ++i) {
            menu.Icon_Unit_Evol_info.push_back(add<Links>());
            menu.Icon_Unit_Evol_info[i]->NumberSlot = i;
            // Hidden at first, so that a golden frame seen later was switched on by the test.
            menu.Icon_Unit_Evol_info[i]->GoldRamka->hide();
        }
        Unit::SelectedUnit = &evolving;
        ask_for(2);
    }
    // Resets the counters but doesn't empty the slots: heroes placed before stay there and still
    // count for the chance.
    void ask_for(int heroes) {
        Links::need_fusion_unit = heroes;
        Links::fusion_have_unit = Links::need_fusion_souls = Links::need_fusion_level = 0;
    }
    Unit& hero(bool gold) {
        Unit& hero = *add<Unit>();
        hero.isGold = gold;
        hero.Galka->hide();
        return hero;
    }
    void place(Unit& hero, int slot) {
        // The slot must be selected first, since AddUnitInEvolutionSlot takes no slot of its own.
        Links::SelectedSlotFusion = menu.Icon_Unit_Evol_info[slot];
        hero.AddUnitInEvolutionSlot();
    }
    void expect_chance(int percent) {
        EXPECT_EQ(menu.Text_change_gold_evolution->text, localized("changeEvolutionGold", percent));
    }
};

TEST_F(FusionSlots, GoldHeroesRaiseTheChanceOfGold) {
    // The bonus is added to the share of golden heroes among all who take part. With two needed
    // and the evolving hero, one of three gives 33 + 10 = 43 and two give 66 + 10 = 76; a third
    // would pass 100 and is capped there.
    IAP_Control::IAPC->bonus_goldUnit = 10;
    place(hero(true), 1);
    expect_chance(43);
    place(hero(true), 2);
    expect_chance(76);
    EXPECT_FALSE(menu.EvolutionTarget->GoldRamka->shown());
    place(hero(true), 3);
    expect_chance(100);
    EXPECT_TRUE(menu.EvolutionTarget->GoldRamka->shown());

    ask_for(3);
    // Changing the need alone doesn't refresh the text. Three golden of four now make 75 + 10 =
    // 85.
    show_gold_chance();
    expect_chance(85);
    // He replaces a golden hero, so two of four are left: 50 + 10 = 60.
    place(hero(false), 3);
    expect_chance(60);
}

TEST_F(FusionSlots, AHeroTakesTheSlotOfAnother) {
    Unit& first = hero(false);
    Unit& second = hero(false);
    place(first, 1);
    place(second, 1);
    // The one pushed out is subtracted before the new one counts; otherwise a single filled slot
    // would pass for two.
    EXPECT_EQ(Links::fusion_have_unit, 1);
    EXPECT_FALSE(first.Galka->shown());
    EXPECT_FALSE(first.SelectedFusionSlot);
    EXPECT_TRUE(menu.Icon_Unit_Evol_info[1]->TargetUnit == &second);
}

TEST_F(FusionSlots, TheFusionStartsWhenNothingIsMissing) {
    const struct {
        int level, souls;
        // The first case meets the need exactly, the others miss it by one level or one soul.
        bool starts;
    } cases[] = {{20, 5, true}, {19, 5, false}, {20, 4, false}};
    Unit& first = hero(false);
    Unit& second = hero(false);
    for (auto& [level, souls, starts] : cases) {
        ask_for(2);
        // Set after ask_for, which puts both back to 0.
        Links::need_fusion_level = 20;
        Links::need_fusion_souls = 5;
        evolving.Level = level;
        Inventory::Inv->Souls = souls;
        place(first, 1);
        EXPECT_FALSE(menu.Button_Start_Evolution->takes_touches);
        place(second, 2);
        EXPECT_EQ(menu.Button_Start_Evolution->takes_touches, starts);
        // Taking out one hero blocks the start again. Both have to leave, because ask_for in the
        // next round doesn't empty the slots.
        first.RemoveUnitFromEvolutionSlot();
        EXPECT_FALSE(menu.Button_Start_Evolution->takes_touches);
        second.RemoveUnitFromEvolutionSlot();
    }
}

}  // namespace
