/*
 * Opens the statistics panel after a battle and checks whom it compares and how far the bars fill.
 * ShowStats finds the rows through LoadData_Battle, collects those with a fighter and divides each
 * value by the highest one. Time must then run for the bars to move.
 */
#include "battle/results/battle_statistics.h"

#include <gtest/gtest.h>

#include "battle/battle_control.h"
#include "battle/load_data_battle.h"
#include "stage.h"

namespace {

struct FoughtBattle : testing::Test {
    Stage stage;
    BattleStatsControl& panel = *stage.add<BattleStatsControl>();
    std::vector<Ref<BattleStatsSlot>> rows = stage.several<BattleStatsSlot>(12);

    FoughtBattle() {
        stage.add<Battle_Control>();
        stage.add<LoadData_Battle>()->All_Stats_Slot = rows;
        panel.Panel_Stats = stage.add<Control_Panel>();
        panel.Leader_left = stage.add<BattleStatsSlot>();
        panel.Leader_right = stage.add<BattleStatsSlot>();
        rows[0]->Type = rows[7]->Type = 3;
        rows[0]->damage = 500, rows[0]->getdamage = 20;
        rows[7]->damage = 1000;
        // This row has no Type and must be left out. If it counted, 500 would be measured against
        // 9000 instead of 1000 and the bar would stop near 0.06.
        rows[1]->damage = 9000;  // nobody's
    }
};

TEST_F(FoughtBattle, ComparesThoseWhoFought) {
    panel.ShowStats();
    EXPECT_EQ(panel.AllSlotsStat.size(), 2u);
    EXPECT_EQ(rows[0]->stopValue_damage, 0.5f);
    EXPECT_EQ(rows[7]->stopValue_damage, 1);
    // Nobody healed, so the highest value is 0, and the share must come out as 0 all the same.
    EXPECT_EQ(rows[0]->stopValue_heal, 0);
    EXPECT_EQ(rows[0]->Text_value_heal->text, "0");
    stage.run(0.3f);
    EXPECT_NEAR(rows[0]->Slider_damage->slider->value(), 0.5f, 0.15f);
    EXPECT_FALSE(panel.Leader_left->Back_slider_leader->shown());
}

TEST_F(FoughtBattle, ALeaderWhoDealtDamageCountsOnceHoweverOftenItOpens) {
    panel.Leader_right->damage = 2000;
    for (int opening = 0; opening < 3; ++opening) {
        panel.ShowStats();
        // Each opening starts the bar from 0 again, even though the last one had filled it partly.
        EXPECT_EQ(rows[0]->Slider_damage->slider->value(), 0);
        stage.run(0.3f);
        panel.CloseStats();
        EXPECT_FALSE(rows[0]->activateSlider);
        stage.run(0.3f);
    }
    EXPECT_TRUE(panel.Leader_right->Back_slider_leader->shown());
    // Two rows and one leader, not more after three openings. The leader's 2000 is now the highest
    // value, so 1000 fills half.
    EXPECT_EQ(panel.AllSlotsStat.size(), 3u);
    EXPECT_EQ(rows[7]->stopValue_damage, 0.5f);
}

}  // namespace
