/*
 * Checks the elite formation, whose eighteen slots lie in one list, six for each of three waves.
 * CurrentDifficultElite says how many waves a level needs, and SwitchPrepareWaveElite picks the
 * wave that taps on heroes fill. The tests build formations through such taps, then look at
 * powers, marks, buttons and arrows, and at last at the form that is sent to start the battle.
 */
#include <gtest/gtest.h>

#include "battle/load_data_battle.h"
#include "campaign/map_levels.h"
#include "engine/words.h"
#include "formation_stage.h"

namespace {

struct EliteWaves : testing::Test, FormationStage {
    // Seats one hero in each of the first waves of a level that needs three. The wave is switched
    // before the tap, because the hero goes to the wave that is shown. The hero of wave 2 has type
    // 2 and power 20, so a sum tells whose it is.
    void fill_waves(int count) {
        Campaing_Level::CurrentDifficultElite = 3;
        menu.FromMapToSelectUnitElite();
        for (int wave = 1; wave <= count; ++wave) {
            menu.SwitchPrepareWaveElite(wave);
            hero({.type = wave, .power = 10 * wave}).OpenPanelUnit();
        }
    }
    // The difficulty is static and would otherwise reach the next test.
    void TearDown() override { Campaing_Level::CurrentDifficultElite = 0; }
};

TEST_F(EliteWaves, EveryWaveOfTheLevelNeedsAHero) {
    fill_waves(2);
    // Two of three waves are filled here, and the next call adds the hero that wave 3 lacks.
    EXPECT_FALSE(menu.Button_StartBattle_Elite->interactable);
    fill_waves(3);
    EXPECT_TRUE(menu.Button_StartBattle_Elite->interactable);
}

TEST_F(EliteWaves, AnEasierLevelSendsTheThirdWaveHome) {
    fill_waves(3);
    const Unit& third = *menu.All_Player_Units[2];
    Leader& general = leader(4, 2);
    menu.Slot_Leader_Map_Elite_3->OpenPanelSelectLeader();
    general.OpenPanelUnit();
    ASSERT_EQ(menu.Slot_Leader_Map_Elite_3->type, 4);
    menu.BackFromSelectUnitBattle(false);

    Campaing_Level::CurrentDifficultElite = 2;
    // Opening the formation at difficulty 2 clears wave 3: hero, tick, power and switch button go,
    // and the two waves left are enough to start.
    menu.FromMapToSelectUnitElite();
    EXPECT_FALSE(third.SelectedCampaingSlotElite);
    EXPECT_FALSE(third.Galka->shown());
    EXPECT_EQ(Game_Control::PowerCampaingUnitsElite_1, 10);
    EXPECT_EQ(Game_Control::PowerCampaingUnitsElite_3, 0);
    EXPECT_EQ(menu.Text_power_campaing_formation_elite_3->text, "0");
    EXPECT_FALSE(menu.Button_SwitchWave[2]->shown());
    EXPECT_TRUE(menu.Button_StartBattle_Elite->interactable);

    // The general led wave 3 before. He can be chosen for wave 1 only if clearing that wave has
    // set him free as well.
    menu.Slot_Leader_Map_Elite_1->OpenPanelSelectLeader();
    general.OpenPanelUnit();
    EXPECT_EQ(menu.Slot_Leader_Map_Elite_1->type, 4);
    EXPECT_EQ(menu.Slot_Leader_Map_Elite_3->type, 0);
}

TEST_F(EliteWaves, AHeroLeavesHisOwnWaveWhicheverIsShown) {
    fill_waves(3);
    // Wave 3 is on show after filling, yet the tapped hero stands in wave 1: its power falls from
    // 10 to 0 and the 30 of wave 3 stay.
    menu.All_Player_Units[0]->OpenPanelUnit();
    EXPECT_EQ(Game_Control::PowerCampaingUnitsElite_1, 0);
    EXPECT_EQ(Game_Control::PowerCampaingUnitsElite_3, 30);
}

TEST_F(EliteWaves, OneWaveIsShown) {
    menu.FromMapToSelectUnitElite();
    menu.SwitchPrepareWaveElite(2);
    EXPECT_EQ(menu.Button_SwitchWave[1]->picture, menu.elite_sprite_active);
    EXPECT_EQ(menu.Button_SwitchWave[0]->picture, menu.elite_sprite_inactive);
    EXPECT_FALSE(menu.Text_power_campaing_formation_elite_1->shown());
    // Slots 6 to 11 belong to wave 2, as i / 6 is 1 for them.
    for (int i = 0; i < 18; ++i) EXPECT_EQ(menu.Slots_Battle_Elite[i]->node()->shown(), i / 6 == 1) << i;
}

TEST_F(EliteWaves, ALeaderLeadsOneWave) {
    Leader& general = leader(4, 2);
    Leader& other = leader(5, 2);
    menu.FromMapToSelectUnitElite();
    menu.Slot_Leader_Map_Elite_1->OpenPanelSelectLeader();
    general.OpenPanelUnit();
    EXPECT_EQ(menu.Slot_Leader_Map_Elite_1->type, 4);

    menu.SwitchPrepareWaveElite(2);
    menu.Slot_Leader_Map_Elite_2->OpenPanelSelectLeader();
    // He already leads wave 1, so he is barred for wave 2, and the error names the wave that has
    // him.
    EXPECT_TRUE(general.Block_leader->shown());
    general.OpenPanelUnit();
    EXPECT_EQ(menu.Slot_Leader_Map_Elite_2->type, 0);
    EXPECT_EQ(ErrorList::ErList->Text_error->text, localized("text_error_12423", 1));
    // The refused tap has left the list of leaders open, so another one can be tapped straight
    // away.
    other.OpenPanelUnit();
    EXPECT_EQ(menu.Slot_Leader_Map_Elite_2->type, 5);

    menu.SwitchPrepareWaveElite(1);
    menu.Slot_Leader_Map_Elite_1->OpenPanelSelectLeader();
    // In the list for his own wave a leader is ticked instead of barred. The marks depend on the
    // wave being chosen for, and leaving the list takes them off.
    EXPECT_TRUE(general.Galka->shown());
    EXPECT_FALSE(general.Block_leader->shown());
    EXPECT_TRUE(other.Block_leader->shown());
    menu.BackFromSelectUnitBattle(false);
    EXPECT_FALSE(general.Galka->shown());
    EXPECT_FALSE(other.Block_leader->shown());
}

TEST_F(EliteWaves, ArrowsGoThroughTheEnemies) {
    Campaing_Level& campaign = *Campaing_Level::CL;
    for (auto& slot : campaign.Campaing_enemy_slot_elite) slot = add<Slot>();
    // Slot 12 is the first of the third wave.
    Unit& enemy = *campaign.Campaing_enemy_slot_elite[12]->node()->add<Unit>();
    // Gives the wave on show, then whether the arrows back and forward are shown.
    const auto shown = [&] {
        return std::array{menu.waveElitePreview, int(campaign.Back_EliteCamp_Enemy->shown()),
                          int(campaign.Next_EliteCamp_Enemy->shown())};
    };
    menu.waveElitePreview = 1;
    // There is nothing before wave 1, so this step is ignored: the next one forward arrives at 2.
    menu.SwitchArrowPreviewEliteWave(false);
    EXPECT_EQ(menu.Text_EnemyWavePreview->text, "");
    menu.SwitchArrowPreviewEliteWave(true);
    EXPECT_EQ(shown(), (std::array{2, 1, 0})) << "nobody stands in the third wave";

    // A unit in the slot is not enough. Without a level the wave counted as empty and could not be
    // reached, and the level opens it.
    enemy.Level = 7;
    menu.SwitchArrowPreviewEliteWave(true);
    EXPECT_EQ(shown(), (std::array{3, 1, 0}));
    EXPECT_TRUE(campaign.Campaing_enemy_slot_elite[12]->node()->shown());
    menu.SwitchArrowPreviewEliteWave(false);
    EXPECT_EQ(shown(), (std::array{2, 1, 1}));
}

TEST_F(EliteWaves, TheBattleIsToldWhoFightsInEachWave) {
    fill_waves(3);
    // Squads are counted from 0 but the fields of leaders from 1, so squads[1] becomes
    // Leader_type_2. Slots keep their index: the hero of wave 2 stands in slot 6 and has ID 101.
    // Empty places are sent as 0.
    place_leader(current_formation()->squads[1], 9, 4, false);
    Map_Levels::SelectedLevelElite = 7;
    // The answer is queued before the request, and running the stage afterwards lets it arrive.
    network.queue("1");
    SendData::SD->M_LaunchBattleCampaingElite();
    const Form& form = network.sent.at(0).form;
    const std::pair<const char*, const char*> fields[] = {{"MethodType", "m_LaunchBattleCampaignElite"},
                                                          {"level", "7"},
                                                          {"difficult", "3"},
                                                          {"restart", "False"},
                                                          {"Leader_type_2", "9"},
                                                          {"Leader_grade_2", "4"},
                                                          {"Leader_type_3", "0"},
                                                          {"Unit_id_6", "101"},
                                                          {"Unit_id_17", "0"}};
    for (auto& [name, value] : fields) EXPECT_EQ(form[name], value) << name;
    run(0.2f);
    // Reads the battle type and sets it back to 0 in one step, because it is static and would
    // outlive the test.
    EXPECT_EQ(std::exchange(LoadData_Battle::battle_type, 0), 5);
    EXPECT_EQ(menu.elite_type[0], menu.Slots_Battle_Elite[0]->slotUnit->Type);
    EXPECT_FALSE(menu.BlockLoadingPanel->shown());

    network.queue("Error: 009");
    SendData::SD->M_LaunchBattleCampaingElite();
    run(0.2f);
    EXPECT_EQ(ErrorList::ErList->Text_error->text, localized("text_error_009"));
}

}  // namespace
