/*
 * Runs the energy control for set lengths of time and checks what has grown, what time is left
 * over and what the arena's refresh button shows. The energy counts are static and outlive a
 * stage, so each test sets what it relies on.
 */
#include "player/energy_control.h"

#include "campaign/campaing_level.h"
#include "stage.h"

TEST(Energy, GrowsByItselfUpToItsMost) {
    // Whole intervals become energy and the rest is kept: 1000 at 300 each gives 3 and leaves 100.
    // From 98 the gain is cut at 100, yet the rest is still 100. Above the most, as with 120 of
    // 100, nothing is counted off.
    const struct {
        int energy, most;
        double counted;
        float interval;
        int becomes;
        double left;
    } cases[] = {{9, 10, 299.95, 300, 10, 0.05},   {0, 100, 1000, 300, 3, 100}, {98, 100, 1000, 300, 100, 100},
                 {120, 100, 1000, 300, 120, 1000}, {5, 100, 250, 240, 6, 10},   {5, 100, 250, 300, 5, 250}};
    Stage stage;
    stage.add<Campaing_Level>();
    auto& energy = *stage.add<EnergyControl>();
    for (auto& one : cases) {
        EnergyControl::Cur_Energy = one.energy;
        EnergyControl::Max_Energy = one.most;
        energy.TimeRestore = one.counted;
        energy.Time1Energy = one.interval;
        energy.Text_Energy_root->text = "as it was";
        advance(0.1f);
        EXPECT_EQ(EnergyControl::Cur_Energy, one.becomes);
        // The tolerance covers the 0.1 that passes during the step itself.
        EXPECT_NEAR(energy.TimeRestore, one.left, 0.11);
        const std::string shown = std::to_string(one.becomes) + "/" + std::to_string(one.most);
        EXPECT_EQ(energy.Text_Energy_root->text, one.becomes == one.energy ? "as it was" : shown);
    }
}

TEST(Energy, GrowsWhileTheGameStandsStill) {
    Stage stage;
    stage.add<Campaing_Level>();
    stage.add<EnergyControl>();
    EnergyControl::Cur_Energy = 0;
    EnergyControl::Max_Energy = 100;
    advance_after(650);
    EXPECT_EQ(EnergyControl::Cur_Energy, 2);
}

TEST(Energy, TheArenaRestsBetweenItsSearches) {
    Stage stage;
    auto& energy = *stage.add<EnergyControl>();
    // With a most of 0 there is no energy to grow, which leaves the button's countdown as the
    // thing under test.
    EnergyControl::Max_Energy = 0;
    energy.rest_refresh_button();
    advance(0.05f);
    EXPECT_EQ(energy.Text_refresh->text, "(3)");
    EXPECT_FALSE(energy.Button_Arena_Refresh_Enemy->interactable);
    stage.run(3.1f);
    EXPECT_EQ(energy.Text_refresh->text, "Other opponents");
    EXPECT_TRUE(energy.Button_Arena_Refresh_Enemy->interactable);
}
