// The server has counted what the player did, but its answer was lost: a lesson would wait for it for good.
#include <gtest/gtest.h>

#include "battle/battle_types.h"
#include "battle/results/return_from_battle.h"
#include "mode_screens.h"
#include "net/send_data.h"
#include "quests/quest.h"
#include "story/story.h"

namespace {

constexpr int to_reward = 6, to_battle = 7, free_play = 45;  // steps

struct CatchingUp : testing::Test {
    ModeScreens game;

    CatchingUp() { LoadData::LD->LoadBar->hide(); }
    // The step is static, so it is put back for the tests that follow.
    ~CatchingUp() override { Story::TutorialStep = 0; }

    // Sets the step before the player acts, because the same event is judged differently in a
    // lesson and in free play. Half a second later, a Login scene means that the game is entered
    // anew.
    bool enters_anew(int step, const std::function<void()>& player) {
        Story::TutorialStep = step;
        player();
        game.run(0.5f);
        return find_scene("Login");
    }
};

TEST_F(CatchingUp, AfterARefusal) {
    const auto claim = [&](const char* refusal) {
        // The refusal is captured by value, since the parameter is gone by the time the inner
        // function runs.
        return [&, refusal] {
            game.answers["m_getRewardQuestAchievement"] = refusal;
            Quest::SelectedButtonBlock = game.menu.All_quest_Achievement[0]->Button_RewardQuest;
            SendData::SD->M_getRewardQuestAchievement(1);
        };
    };
    // The cases that expect no Login scene come first, as one opened earlier could still be found
    // by a later check.
    EXPECT_FALSE(enters_anew(free_play, claim("Error: 009")));
    EXPECT_FALSE(enters_anew(to_reward, claim("Error: 008"))) << "the player's own mistake";
    EXPECT_TRUE(enters_anew(to_reward, claim("Error: 009")));
}

TEST_F(CatchingUp, WithARewardThatIsTaken) {
    const auto read = [&](const char* first) {
        return [&, first] {
            game.answers["m_getAchievementQuest"] = first;
            LoadData::LD->M_GetAchievenemntQuest();
        };
    };
    // The two answers differ only in the first number. The next goal is normal at the battle step,
    // but at the reward step it shows that the reward has already been taken.
    const char *reached = "2—2—2—50—0—0—0—0—0—0", *next_goal = "1—2—2—50—0—0—0—0—0—0";
    EXPECT_FALSE(enters_anew(to_reward, read(reached)));
    EXPECT_FALSE(enters_anew(to_battle, read(next_goal)));
    EXPECT_TRUE(enters_anew(to_reward, read(next_goal)));
}

TEST_F(CatchingUp, AfterABattleOfWhichNothingIsHeard) {
    const auto come_back = [] {
        // No result of the battle is supplied, so in a lesson the return alone has to lead to a
        // new entry.
        ReturnFromBattle::_needLoad = true;
        ReturnFromBattle::RFB->ReturnFrom(campaign_battle);
    };
    EXPECT_FALSE(enters_anew(free_play, come_back));
    EXPECT_TRUE(enters_anew(to_reward, come_back));
}

}  // namespace
