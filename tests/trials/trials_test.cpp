/*
 * Walks from the adventure menu through the trials to the preview of a stage, with scripted
 * answers. The fixture sets the day and the campaign level before it taps its way in, since they
 * decide what is open. Tapping an open trial loads its stages and barred classes; tapping a stage
 * loads its enemies, rewards and the saved team, which is put back into the slots if the trial
 * admits it.
 */
#include "trials/trial.h"

#include <gtest/gtest.h>

#include "campaign/campaing_level.h"
#include "formations/slot.h"
#include "mode_screens.h"
#include "quests/check_new_day.h"

namespace {

struct Trials : testing::Test {
    ModeScreens game;
    Game_Control& menu = game.menu;
    const Trial& trials = *Trial::TR;

    Trials() {
        CheckNewDay::TodayDay = 3;
        // This is static and outlives a test, so it is reset; otherwise the trial chosen by an
        // earlier test would still be selected.
        Trial::SelectedTrial = -1;
        Campaing_Level::CL->total_lastLevel = 47;
        game.answers = {{"m_loadTrialFirst", "2—2—0—1—2—2—2—1—0—1—0—0—0—0—0—1—0—0—0—0—0—0—0—1—0—0—0—0"},
                        {"m_loadTrialInfo", "0—0—0—0—0—1—40—5"}};
        game.tap("Button_Adventure");
        game.tap("Mode_trials");
    }
    const TrialComponent& trial(int number) { return *trials.TrialComp[number - 1]; }
    const TrialComponent& stage(int number) { return *trials.Trial_Select[number - 1]; }
};

TEST_F(Trials, AreOpenOnTheirDays) {
    EXPECT_EQ(trial(1).Text_day_active->text, "Mon/Wed");
    EXPECT_FALSE(trial(1).icon_back_day->shown());
    EXPECT_EQ(trial(1).Text_Trial_try->text, "2");
    EXPECT_TRUE(trial(2).icon_back_day->shown());
    game.tap("Trial_2");
    EXPECT_EQ(game.asked("m_loadTrialInfo"), 0);
    game.tap("Trial_1");
    // The second tap on a trial already chosen must not ask again.
    game.tap("Trial_1");
    EXPECT_EQ(game.asked("m_loadTrialInfo"), 1);
}

TEST_F(Trials, OpenStagesByTheCampaignAndBarClasses) {
    game.tap("Trial_1");
    EXPECT_TRUE(trials.Scroll_Trial_right->active());
    // The answer's 40 and 5 are the first stage's level and the step to the next: the stages need
    // 40, 45 and 50. Campaign level 47 opens the second but not the third.
    EXPECT_TRUE(stage(2).Button_NextTrial->takes_touches);
    EXPECT_FALSE(stage(3).Button_NextTrial->takes_touches);
    EXPECT_EQ(stage(3).Text_TrialNeedLvl->text, "Campaign level 50");
    EXPECT_EQ(stage(3).Text_TrialNeedLvl->colour, menu.color_red);
    EXPECT_TRUE(trials.Block_Mage->shown());
    EXPECT_FALSE(trials.Block_Warrior->shown());
}

struct TrialStage : Trials {
    Unit& hero = *game.node("Unit_card").get<Unit>();
    // Three enemies of ten numbers each. The second starts with 0, which is an empty place, so its
    // slot stays hidden.
    const std::string enemies = "5—0—1000—100—50—100—0—0—0—20—0—0—0—0—0—0—0—0—0—0—120—0—500—50—20—90—0—0—0—0";

    TrialStage() {
        hero.Unit_ID = 5;
        menu.All_Player_Units = {&hero};
        game.tap("Trial_3");  // trial 3 is open on Wednesdays
        Trial::TrialTry3 = 1;
    }
    void open(const std::string& answer) {
        game.answers["m_get_trial_info"] = answer;
        stage(2).Button_NextTrial->tap();
        game.run(0.4f);
    }
};

TEST_F(TrialStage, ShowsItsEnemiesAndBringsBackTheTeam) {
    // Before the # come six team places holding unit IDs, the enemies' level and the leader, whose
    // type comes first. ID 5 in the third place puts the hero into Slots_Trial[2]. The rewards
    // follow the %, and their numbers aren't plain indices into Reward_array: 1 is listed, but
    // Reward_array[1] stays hidden.
    open("0—0—5—0—0—0—30—12—6—1—#" + enemies + "%1—11—18");
    EXPECT_EQ(game.last_form()["SelectedLevel"], "2");
    EXPECT_EQ(game.last_form()["SelectedTrial"], "3");
    EXPECT_TRUE(menu.Alpha_Panel_TrialPreview->active());
    EXPECT_TRUE(trials.Trial_enemy_slot[0]->node()->shown());
    EXPECT_EQ(trials.Trial_enemy_slot[0]->Text_Level->text, "30");
    EXPECT_FALSE(trials.Trial_enemy_slot[1]->node()->shown());
    EXPECT_EQ(trials.Trial_enemy_slot[2]->node()->get<Unit>()->Star, 5);
    EXPECT_GT(Game_Control::PowerTrialDefender, 0);
    EXPECT_TRUE(trials.Reward_array[9]->shown() && trials.Reward_array[11]->shown());
    EXPECT_FALSE(trials.Reward_array[1]->shown());
    EXPECT_EQ(trials.Text_Have_TrialTry->text, "1");
    EXPECT_EQ(menu.Slots_Trial[2]->slotUnit, &hero);
    EXPECT_EQ(menu.Slot_Leader_Trial->type, 12);

    // He moves with the next answer, and keeps no link with the place that he has left.
    open("5—0—0—0—0—0—30———#" + enemies + "%");
    EXPECT_EQ(hero.SelectedTrialSlot, menu.Slots_Trial[0]);
    EXPECT_FALSE(menu.Slots_Trial[2]->slotUnit);
    EXPECT_EQ(menu.Slot_Leader_Trial->type, 0);
    open("0—0—0—0—0—0—30—0—#" + enemies + "%");
    EXPECT_FALSE(hero.SelectedTrialSlot);
}

TEST_F(TrialStage, WhomItBarsStaysAtHome) {
    // The second flag bars animals. Trial 1 hasn't been loaded yet, so tapping it fetches this
    // answer in place of the one trial 3 got.
    game.answers["m_loadTrialInfo"] = "0—1—0—0—0—0—40—5";
    game.tap("Trial_1");
    hero.Class = "Animal";
    open("5—0—0—0—0—0—30—2—7—1—#" + enemies + "%");
    EXPECT_FALSE(menu.Slots_Trial[0]->slotUnit);
    EXPECT_EQ(menu.Slot_Leader_Trial->type, 0);
    EXPECT_FALSE(menu.Button_Start_Trial->interactable);
    hero.Class = "Priest";
    open("5—0—0—0—0—0—30—56—7—1—#" + enemies + "%");
    EXPECT_EQ(menu.Slots_Trial[0]->slotUnit, &hero);
    EXPECT_EQ(menu.Slot_Leader_Trial->type, 56);
}

TEST_F(TrialStage, ClosesWhenNothingCanBeShown) {
    // The third level, 2000000000, still fits a 32-bit int, so it can be read as a number and has
    // to be turned down for its size.
    const std::vector<std::string> answers = {"Error: 009", "0—0—0—0—0—0—30—0—#5—none—1—1—1—1—0—0—0—0%",
                                              "0—0—0—0—0—0—2000000000—0—#" + enemies + "%", "nonsense"};
    for (auto& answer : answers) {
        open(answer);
        EXPECT_FALSE(trials.Panel_TrialBattlePreview->shown()) << answer;
        EXPECT_FALSE(menu.BlockLoadingPanel->shown());
    }
}

TEST_F(TrialStage, CantBeEnteredWithoutATry) {
    Trial::TrialTry3 = 0;
    open("0—0—0—0—0—0—30—0—#" + enemies + "%");
    // Without a try the stage still loads, but the way on to choosing heroes is asleep.
    EXPECT_FALSE(trials.Button_Select_Hero_Trial->takes_touches);
    EXPECT_EQ(trials.Text_Have_TrialTry->colour, menu.color_red);
}

}  // namespace
