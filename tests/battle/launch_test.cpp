/*
 * Launches campaign battles against a scripted network and checks the request sent, the reaction
 * to its answer, and what a restart does. Answers are queued beforehand and taken up while time
 * runs. The chosen level, the difficulty, the battle type and the current scene are static, so
 * they outlive a test and are put back where a test has changed them for its own needs.
 */
#include <gtest/gtest.h>

#include "campaign/campaing_level.h"
#include "campaign/map_levels.h"
#include "engine/words.h"
#include "formations/formations.h"
#include "main_scene.h"
#include "set_up_stage.h"
#include "settings/music.h"

namespace {

struct Launch : testing::Test {
    SetUpStage stage;
    Game_Control& menu = *Game_Control::GC;

    Launch() {
        menu.Slots_Battle = stage.several<Slot>(6);
        for (int place : {0, 2, 5}) {
            Unit* hero = stage.add<Unit>();
            // The id tells the place: 0, 2 and 5 give 101, 103 and 106, and the empty places are
            // sent as 0.
            hero->Unit_ID = 101 + place;
            menu.Slots_Battle[place]->slotUnit = hero;
        }
        menu.Slot_Leader_Map = stage.add<Slot_Leader>();
        std::tie(menu.Slot_Leader_Map->type, menu.Slot_Leader_Map->grade, menu.Slot_Leader_Map->gold) =
            std::tuple(5, 3, 1);
        Map_Levels::SelectedLevel = 12;
        Campaing_Level::CurrentDifficult = 2;
        CurrentScene = main_scene;
        // Forgets what setting up has sent, so that the last request is the one a test made
        // itself.
        stage.network.sent.clear();
    }
    ~Launch() override { Map_Levels::SelectedLevel = Campaing_Level::CurrentDifficult = 0; }

    const Form& last_form() const { return stage.network.sent.back().form; }
};

TEST_F(Launch, TheServerIsToldWhoFightsWhere) {
    stage.network.queue("ok");
    SendData::SD->M_LaunchBattleCampaing();
    EXPECT_EQ(last_form().url_encoded(),
              "tokenPost=&MethodType=m_LaunchBattleCampaign&level=12&difficult=2&Session=&Leader_type=5&Leader_grade=3&"
              "Leader_gold=1&Unit_id_0=101&Unit_id_1=0&Unit_id_2=103&Unit_id_3=0&Unit_id_4=0&Unit_id_5=106");
    EXPECT_TRUE(menu.BlockLoadingPanel->shown());
    stage.run(0.1f);
    EXPECT_EQ(LoadData_Battle::battle_type, campaign_battle);
}

TEST_F(Launch, AnErrorLeavesThePlayerWhereHeIs) {
    // An empty optional stands for no answer at all, which has a message of its own.
    for (auto& [answer, text] : {std::pair<std::optional<std::string>, std::string>("Error: 006", "text_error_006"),
                                 {std::nullopt, "text_error_no_answer"}}) {
        ErrorList::ErList->Text_error->text.clear();
        stage.network.queue(answer);
        SendData::SD->M_LaunchBattleCampaing();
        stage.run(0.5f);
        EXPECT_EQ(ErrorList::ErList->Text_error->text, localized(text));
        EXPECT_EQ(LoadData_Battle::battle_type, 0);
        EXPECT_EQ(CurrentScene, main_scene);
        EXPECT_FALSE(menu.BlockLoadingPanel->shown());
        EXPECT_EQ(menu.Button_StartBattle->colour, white);
    }
}

TEST_F(Launch, OnlyAVictoryIsFollowedByANewBattle) {
    const std::string text = hero({}) + hero({}) + "⌓0⌽" + enemy({}) + "‖0—0—0—0—0—0";
    stage.begin(campaign_battle, text);
    stage.battle.Restart();
    stage.run(0.5f);
    // The one request is from the first start: fighting again doesn't ask the server.
    EXPECT_EQ(stage.network.sent.size(), 1) << "a battle that isn't won is fought again as it was";
    EXPECT_EQ(stage.fighters(), 3);

    stage.battle.Panel_Victory->show();
    // On the first press no answer is queued, so the launch fails and the victory panel must still
    // allow another try.
    for (int press = 0; press < 2; ++press) {  // the first one fails
        if (press == 1) stage.network.queue("ok");
        stage.battle.Restart();
        EXPECT_EQ(last_form()["MethodType"], "m_LaunchBattleCampaign");
        // The ids come from the battle that was fought. The menu's places 1 and 2 would give
        // "0103".
        EXPECT_EQ(last_form()["Unit_id_1"] + last_form()["Unit_id_2"], "70");
        // The "ok" answers the launch, and this text then answers the request for the new battle's
        // fighters.
        if (press == 1) stage.network.queue(text);
        stage.run(0.5f);
    }
    EXPECT_EQ(stage.fighters(), 3);
    EXPECT_FALSE(stage.battle.Panel_Victory->shown());
}

TEST(LaunchFromTheMenu, OnlyTheMenusMusicFades) {
    MainScene menus;
    load_scene_beside("Battle");
    menus.run(0.2f);
    menus.network.queue("ok");
    SendData::SD->M_LaunchBattleCampaing();
    menus.run(0.8f);
    EXPECT_EQ(CurrentScene, battle_scene);
    EXPECT_EQ(Music::Mus->Menu_Music_source->sound->volume(), 1);
    LoadData_Battle::battle_type = CurrentScene = 0;
}

}  // namespace
