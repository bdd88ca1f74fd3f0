// The game reads what the practice server writes of a new player.
#include <gtest/gtest.h>

#include "load/loading.h"
#include "server/operations.h"
#include "server/storage.h"

TEST(PracticeAnswers, ANewPlayerFindsHisOwn) {
    Loading scene;
    const Game_Control& menu = scene.menu;
    practice::Player player;
    practice::Account account = practice::new_account(1, 1001, 1'700'000'000);
    practice::Fields fields;
    fields.now = account.energy_at + 100;
    fields.player = &player;
    const auto answer = [&](std::string_view name) {
        for (auto* operations :
             {&practice::profile_operations, &practice::hero_operations, &practice::formation_operations})
            for (auto& operation : *operations)
                if (operation.name == name) return operation.run(account, fields);
        throw std::runtime_error("no operation " + std::string(name));
    };

    EXPECT_TRUE(scene.load(8, &LoadData::LoadPlayerLeaders, answer("m_loadLeaders")));
    EXPECT_TRUE(scene.load(1, &LoadData::LoadStartValues, answer("m_get_start_value_0437")));
    EXPECT_TRUE(scene.load(27, &LoadData::LoadEliteFormation, answer("m_formation_elite")));
    EXPECT_TRUE(scene.load(30, &LoadData::LoadLabyrinthFormation, answer("formation_labyrinth")));
    EXPECT_TRUE(scene.load(15, &LoadData::LoadBossFormation, answer("formation_boss")));
    EXPECT_TRUE(scene.load(28, &LoadData::LoadMastery, answer("m_load_mastery")));

    EXPECT_EQ(menu.All_Player_Leader.size(), account.leaders.size());
    ASSERT_EQ(menu.All_Player_Units.size(), account.heroes.size());
    EXPECT_EQ(menu.All_Player_Units.back()->Level, account.heroes.back().level);
    EXPECT_EQ(Game_Control::Gold, account.gold);
    EXPECT_EQ(menu.Avatar_Menu->picture.name(), "a_" + account.avatar);
    EXPECT_GT(menu.Slider_Exp_Bar->slider->value(), 0);
    EXPECT_EQ(Campaing_Level::CL->AllCampaing_Levels[1]->dif_1, account.campaign[0].substr(1, 1));
    EXPECT_EQ(Mastery_Control::MC->All_Mastery_Units[1]->Sun_Level_Max, account.mastery[0].sun_max);
    EXPECT_EQ(menu.Slots_BossGlobal[0]->slotUnit->Unit_ID, account.formations["boss"].heroes[0]);
    EXPECT_EQ(menu.Slot_Leader_Map->type, account.formations["campaign"].leaders[0].type);
}
