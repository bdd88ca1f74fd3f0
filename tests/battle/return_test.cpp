/*
 * Plays the return from a battle to the main scene against a scripted network and checks what the
 * player then finds there. Each case sets the static state that a battle would leave behind,
 * queues the server's answers and calls ReturnFrom, mostly through come_back, which then runs the
 * scene until the covers are gone. The checks read the requests that were sent, the texts and bars
 * of the menu, the campaign map and the step of the story. Much of this state is static, so the
 * cases put back what they have set.
 */
#include <gtest/gtest.h>

#include "battle/battle_types.h"
#include "battle/results/return_from_battle.h"
#include "campaign/campaign_map.h"
#include "campaign/map_levels.h"
#include "heroes/experience_table.h"
#include "heroes/roster.h"
#include "items/inventory.h"
#include "main_scene.h"
#include "net/check_session.h"
#include "player/energy_control.h"
#include "story/story.h"
#include "trials/trial.h"

namespace {

// Members are initialised in the order of declaration, so the scene stands before the two
// references, which are taken from static pointers.
struct Return : testing::Test {
    MainScene scene;
    Game_Control& menu = *Game_Control::GC;
    Campaing_Level& campaign = *Campaing_Level::CL;

    // The player stands at level 5 and fights at level 5, so a victory opens the sixth. The levels
    // before it have their three stars already.
    Return() {
        Campaing_Level::CurrentDifficult = 0;
        for (int level = 0; level < 4; ++level) campaign.AllCampaing_Levels[level]->dif_1 = "3";
        campaign.ShowMap_Easy();
        campaign.total_lastLevel = 5;
        ExperienceTable::ET->_Exp_Player = {0, 100, 300};
        Map_Levels::SelectedLevel = 5;
        scene.run(0.1f);
        // Without this, sent.at(0) in the cases would not be the request made by the return.
        scene.network.sent.clear();  // the map asks for the player's friends
    }
    ~Return() override { Campaing_Level::CurrentDifficult = Map_Levels::SelectedLevel = 0; }

    // True: a chapter of the story has followed.
    bool come_back(int battle_type, bool changed, std::optional<std::string> answer) {
        // An empty answer stands for one that is lost. The flag changed decides what is asked for:
        // m_LoadAfterBattle when true, m_EnergyAfterBattle when false.
        menu.Background_ReturnBattle->show();
        ReturnFromBattle::_needLoad = changed;
        scene.network.queue(std::move(answer));
        ReturnFromBattle::RFB->ReturnFrom(battle_type);
        EXPECT_TRUE(menu.BlockLoadingPanel->shown()) << "he doesn't see that something is waited for";
        scene.run(0.3f);
        // The black panel has to be looked at midway: 1.2 seconds later it must be gone again,
        // whether a chapter came or not.
        const bool dark = Story::ST->BlackPanel->shown();
        scene.run(1.2f);
        EXPECT_FALSE(menu.Background_ReturnBattle->shown() || Story::ST->BlackPanel->shown());
        return dark;
    }
};

// Ten numbers, then a pair for each of the six battle places with the hero's level first, then
// what concerns the map, and the items after the ‖.
std::string after_level_5() {
    std::string answer = "20—150—5000—300—40—60—12.5—0—3—0—";
    for (int hero = 0; hero < 6; ++hero) answer += "10—1200—";
    return answer + "120—3—45—7—‖Ingot—4";
}

TEST_F(Return, WhatTheBattleHasChangedIsLoadedByEnteringAnewWhenNobodyTellsIt) {
    menu.CS->switch_on();
    // This lost answer meets the first request and the one queued by come_back meets its
    // repetition, so both tries fail.
    scene.network.queue(std::nullopt);
    come_back(campaign_battle, true, std::nullopt);
    scene.run(3);
    EXPECT_TRUE(find_scene("Login"));
}

TEST_F(Return, TheNextLevelOpens) {
    // Levels count from 1 and the list from 0, so index 5 is the sixth level and index 4 the one
    // just won.
    const auto& next = campaign.AllCampaing_Levels[5];
    ASSERT_FALSE(next->node()->shown());
    come_back(campaign_battle, true, after_level_5());
    const Form& request = scene.network.sent.at(0).form;
    // The three joined fields are the operation, level 5 and a 0 for the sixth place, where no
    // hero stands.
    EXPECT_EQ(request["MethodType"] + request["level"] + request["unit_5"], "m_LoadAfterBattle50");
    // Experience 150 lies between the steps 100 and 300 of the table: (150 - 100) / (300 - 100) =
    // 0.25.
    EXPECT_EQ(menu.Slider_Exp_Bar->slider->value(), 0.25f);
    EXPECT_EQ(menu.Text_Map_StarsHave->text, "120/4020");
    EXPECT_EQ(EnergyControl::EC->Text_Energy_root->text, "40/60");
    EXPECT_EQ(Inventory::Inv->Ingot, 4);
    EXPECT_TRUE(next->node()->shown() && next->node()->opacity == 1);
    EXPECT_EQ(std::pair(campaign.lastLevel, campaign.total_lastLevel), std::pair(5, 6));
    EXPECT_EQ(campaign.AllCampaing_Levels[4]->dif_1, "3");

    come_back(campaign_battle, true, after_level_5());
    EXPECT_EQ(campaign.total_lastLevel, 6) << "it was open already";
}

TEST_F(Return, NothingChangesWithoutAReadableAnswer) {
    const int gold = Game_Control::Gold;
    // Lost, refused, empty, cut short, and twice with a negative number. In the fifth, substr(2)
    // takes off the leading 20, so that -3 is its one flaw; the last has the short form told after
    // a defeat, with -1 for the energy.
    for (std::optional<std::string> answer : {std::optional<std::string>(),
                                              {"Error: 009"},
                                              {""},
                                              {"20—150—x"},
                                              {"-3" + after_level_5().substr(2)},
                                              {"12.5—-1—60—0—3—0—100"}})
        for (bool changed : {true, false}) {
            come_back(campaign_battle, changed, answer);
            EXPECT_EQ(Game_Control::Gold, gold);
            EXPECT_FALSE(campaign.AllCampaing_Levels[5]->node()->shown());
        }
}

TEST_F(Return, WhatWasWonIsAskedForOnceMoreWhenTheAnswerIsLost) {
    // The first request gets nothing, so the level can open only if a second one fetches the
    // answer queued by come_back.
    scene.network.queue(std::nullopt);
    come_back(campaign_battle, true, after_level_5());
    EXPECT_TRUE(campaign.AllCampaing_Levels[5]->node()->shown());
}

TEST_F(Return, HeroesKeepWithinTheirLevels) {
    const Ref<Unit> hero = add_to_roster({.id = 7, .type = 1, .level = 5, .hp = 100});
    menu.Slots_Battle[1]->slotUnit = hero;
    // Both numbers still fit into an int, so they can be read and have to be limited: the highest
    // becomes MaxLevel, the lowest 1.
    for (auto [told, taken] : {std::pair("2147483647", hero->MaxLevel), {"-2147483648", 1}}) {
        // The hero stands in the second place, so the first pair is left empty before his level.
        // The loop adds the four pairs after him, which keeps the twelve fields of after_level_5.
        std::string answer = "20—150—5000—300—40—60—12.5—0—3—0———" + std::string(told) + "—1200";
        for (int empty_place = 2; empty_place < 6; ++empty_place) answer += "——";
        come_back(campaign_battle, true, answer + "—120—3—45—7—‖Ingot—4");
        EXPECT_EQ(hero->Level, taken);
    }
}

TEST_F(Return, ADefeatOnlyCostsEnergy) {
    come_back(campaign_battle, false, "12.5—35—60—0—3—0—100");
    EXPECT_EQ(scene.network.sent.at(0).form["MethodType"], "m_EnergyAfterBattle");
    EXPECT_EQ(EnergyControl::EC->Text_Energy_root->text, "35/60");
}

TEST_F(Return, WhomALessonHasGivenIsCalledOnceMore) {
    LoadData::LD->GetInventoryHeroes("56—0—11—0", false, false);
    Story::TutorialStep = 13;
    come_back(campaign_battle, false, "12.5—35—60—0—3—0—100");
    Story::TutorialStep = 0;
    // The request for the energy is in the same list, so this one is looked for at any position.
    EXPECT_TRUE(std::ranges::any_of(scene.network.sent, [](auto& request) {
        return request.form["MethodType"] == "m_summon_inv_hero" && request.form["targetUnitId"] == "11";
    }));
}

TEST_F(Return, WinningTheLastLevelOpensTheNextDifficulty) {
    for (auto& level : campaign.AllCampaing_Levels) level->node()->show();
    // Level 268 is both the last one reached and the one fought. The first victory moves the count
    // to 269 and the map to the hard difficulty; the second finds 269 and changes nothing.
    campaign.total_lastLevel = 268;
    Map_Levels::SelectedLevel = 268;
    EXPECT_TRUE(come_back(campaign_battle, true, after_level_5()));
    EXPECT_EQ(campaign.Icon_Difficult_hard->picture, campaign.Difficult_hard);
    EXPECT_EQ(campaign.total_lastLevel, 269);
    EXPECT_EQ(Story::ST->SelectedStory, 268);
    EXPECT_FALSE(come_back(campaign_battle, true, after_level_5()));
    EXPECT_EQ(campaign.total_lastLevel, 269);
}

TEST_F(Return, TheFirstVictoryOnALevelGoesOnWithTheStory) {
    EXPECT_TRUE(come_back(campaign_battle, true, after_level_5()));
    EXPECT_EQ(Story::ST->SelectedStory, 5);
    // The first victory has raised total_lastLevel above the selected level, so the same level
    // tells no chapter again.
    EXPECT_FALSE(come_back(campaign_battle, true, after_level_5()));
}

TEST_F(Return, WithoutAChapterTheTutorialGoesOnAtOnce) {
    Map_Levels::SelectedLevel = campaign.total_lastLevel = 20;
    Story::TutorialStep = 45;
    EXPECT_FALSE(come_back(campaign_battle, true, after_level_5()));
    EXPECT_EQ(Story::TutorialStep, 48) << "the trials are open";
    Story::TutorialStep = 0;
}

TEST_F(Return, TheTutorialShowsTheDungeonOnceItIsOpen) {
    // The level fought is still 5. With ten levels reached step 45 becomes 46, while in the case
    // before, with twenty, it became 48.
    campaign.total_lastLevel = 10;
    Story::TutorialStep = 45;
    come_back(campaign_battle, true, after_level_5());
    EXPECT_EQ(Story::TutorialStep, 46);
    Story::TutorialStep = 0;
}

TEST_F(Return, AWonTrialHasUsedUpOneTry) {
    // Trials count from 1 and their list from 0, so trial 3 shows its tries at index 2.
    const Ref<Node> shown = Trial::TR->TrialComp[2]->Text_Trial_try;
    Trial::SelectedTrial = 3;
    Trial::TrialTry3 = 1;  // the victory has counted it
    shown->text = "2";
    come_back(trial_battle, true, after_level_5());
    EXPECT_EQ(shown->text, "1");
    EXPECT_EQ(Trial::TrialTry3, 1);
    Trial::SelectedTrial = -1;
}

TEST_F(Return, TheArenaIsUpToDateBeforeItIsSeen) {
    menu.Background_ReturnBattle->show();
    ReturnFromBattle::RFB->ReturnFrom(arena_battle);
    scene.run(2);
    std::vector<std::string> asked;
    for (auto& request : scene.network.sent) asked.push_back(request.form["MethodType"]);
    // Gives the place of the first such request, or the end of the list if there was none. The
    // last comparison with end() therefore proves, through the two before it, that all three were
    // sent.
    const auto time_of = [&](const char* operation) { return std::ranges::find(asked, operation); };
    EXPECT_LT(time_of("m_getArenaTop_New"), time_of("m_refreshEnemy_New"));
    EXPECT_LT(time_of("m_refreshEnemy_New"), time_of("m_LoadAfterBattle"));
    EXPECT_LT(time_of("m_LoadAfterBattle"), asked.end());
    EXPECT_FALSE(menu.Background_ReturnBattle->shown());
}

}  // namespace
