/*
 * Claims rewards through SendData, or hands them straight to VisualGetReward, and checks gold,
 * reward slots and which quests stay on view. The fixture gives the menu 52 slots and one finished
 * quest; shown() turns the slots into text to compare. Answers are queued before a claim is sent,
 * and stage.run then lets them arrive.
 */
#include "campaign/campaing_level.h"
#include "items/item.h"
#include "menu/win_battle_reward.h"
#include "quests/quest.h"
#include "stage.h"
#include "story/story.h"

namespace {

struct ClaimRewards : testing::Test {
    Stage stage;
    Game_Control& menu = *Game_Control::GC;
    Quest& quest = *stage.add<Quest>();

    ClaimRewards() {
        menu.reward_slot = stage.several<Win_Battle_Reward>(52);
        Game_Control::Gold = 0;
        quest.NeedValue = 10;
        quest.show_progress(10);
        enable(quest.Button_RewardQuest, true);
    }
    std::string shown() const {
        std::string slots;
        // Slots are joined in index order, so 500 gold in the first slot reads "0:500 ", with a
        // space after it.
        for (std::size_t i = 0; i < menu.reward_slot.size(); ++i)
            if (menu.reward_slot[i]->node()->shown())
                slots += std::to_string(i) + ":" + menu.reward_slot[i]->Text_count_reward->text + " ";
        return slots;
    }
};

TEST_F(ClaimRewards, AQuestOfTheDayGoesWhenItIsClaimed) {
    menu.All_quest_Daily = menu.Sort_quest_Daily = {&quest};
    quest.type_reward[0] = 1;
    quest.amount_reward[0] = 500;
    menu.RedButtonQuestCheck();
    EXPECT_TRUE(menu.Red_Point_Quest->shown());

    // A refused claim leaves the quest on view and pays nothing, so the same claim can be sent
    // again below.
    stage.network.queue("Error: 009");
    SendData::SD->M_getRewardQuestDaily(1);
    stage.run(0.5f);
    EXPECT_TRUE(quest.node()->shown());
    EXPECT_EQ(Game_Control::Gold, 0);

    stage.network.queue("");
    SendData::SD->M_getRewardQuestDaily(1);
    // Asked before stage.run, while the answer is still out: the panel covers the menu until then.
    EXPECT_TRUE(menu.BlockLoadingPanel->shown());
    stage.run(0.5f);
    EXPECT_EQ(stage.network.sent.back().form["TypeQuest"], "1");
    EXPECT_EQ(Game_Control::Gold, 500);
    EXPECT_EQ(shown(), "0:500 ");
    EXPECT_FALSE(quest.node()->shown() || menu.Red_Point_Quest->shown() || menu.BlockLoadingPanel->shown());
}

TEST_F(ClaimRewards, AnAchievementWaitsForItsNextGoal) {
    stage.add<Story>();
    stage.add<Campaing_Level>();
    menu.All_quest_Achievement = menu.Sort_quest_Achievement = {&quest};
    const struct {
        const char* answer;
        bool renewed;
    } cases[] = {{"", false}, {"", true}, {"Error: 009", true}};  // refused: it was given before
    for (const auto& [answer, renewed] : cases) {
        Story::TutorialStep = 23;
        enable(quest.Button_RewardQuest, true);
        stage.network.queue(answer);
        // Queued second, for the list that follows the claim. Its 30 of 20 meets the next goal, so
        // the button takes touches again, even after a refusal.
        stage.network.queue(renewed ? std::optional("30—20—2—50—0—0—0—0—0—0") : std::nullopt);
        SendData::SD->M_getRewardQuestAchievement(1);
        stage.run(0.5f);
        EXPECT_EQ(Story::TutorialStep, 25);
        EXPECT_EQ(quest.Button_RewardQuest->takes_touches, renewed);
        EXPECT_TRUE(quest.node()->shown());
    }
}

TEST_F(ClaimRewards, WhatAQuestGivesIsAddedUp) {
    const struct {
        std::array<int, 4> codes;
        const char *answer, *shown;
    } cases[] = {{{1, 2, 1, 0}, "", "0:14 1:7 "},
                 {{20, 0, 0, 0}, "22", "30:7 "},
                 {{20, 0, 0, 0}, "19", ""},
                 {{21, 25, 38, 52}, "", ""},
                 {{14, 0, 0, 0}, "12—2—77—1‗more", "9: "}};
    quest.amount_reward.fill(7);
    // Equal codes share a slot: 1, 2, 1 with 7 each give 14 in slot 0 and 7 in slot 1. Slots of an
    // earlier case must be gone again.
    for (auto& [codes, answer, rewards] : cases) {
        quest.type_reward = codes;
        quest.VisualGetReward(answer);
        EXPECT_EQ(shown(), rewards) << answer << codes[0];
    }
}

}  // namespace
