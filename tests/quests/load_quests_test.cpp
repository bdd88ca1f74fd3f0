/*
 * Fills the daily, weekly and achievement lists from server texts and checks the progress, rewards
 * and buttons of their quests. The fixture gives each list three quests, and a text is dealt out
 * to them in order, a fixed number of fields to each. Further tests refresh the achievements while
 * the menu is open, and check that the rewards of the practice accounts fill a card and that tasks
 * have words.
 */
#include "engine/words.h"
#include "items/goods.h"
#include "known_bundle.h"
#include "one_load.h"
#include "quests/quest.h"
#include "server/storage.h"
#include "summon/summon_unit.h"

namespace {

struct QuestsTest : testing::Test, OneLoad {
    QuestsTest() {
        for (auto* list : {&menu.All_quest_Daily, &menu.All_quest_Weekly, &menu.All_quest_Achievement})
            *list = {add_quest(), add_quest(), add_quest()};
    }
    Ref<Quest> add_quest() {
        auto* quest = stage.add<Quest>();
        quest->slots_gift = stage.several<Item>(4);
        // Starts without touches, so a button that takes them later was switched on by the
        // loading.
        quest->Button_RewardQuest->takes_touches = false;
        return quest;
    }
};

TEST_F(QuestsTest, DayAndWeekShareTheirTasks) {
    // Five fields a quest: progress, need, reward code, amount, taken. Days stand before the ⌓,
    // weeks behind it. The second daily quest has five empty fields, the third is taken, and the
    // third weekly one is missing, yet the text is accepted.
    ASSERT_TRUE(reads(&LoadData::GetAchievenemntDailyWeaklyLoad, "5—5—1—5000—0——————9—9—11—3—1⌓1—x—1—1—0—7—20—0—0—"));
    const Quest &ready = *menu.All_quest_Daily[0], &unnamed = *menu.All_quest_Daily[1],
                &taken = *menu.All_quest_Daily[2];
    EXPECT_EQ(ready.Text_slider->text, "5/5");
    EXPECT_EQ(ready.Text_questNeed->text, "Campaign victories: 5");
    EXPECT_TRUE(ready.Button_RewardQuest->takes_touches);
    EXPECT_EQ(ready.type_reward[0], 1);
    EXPECT_EQ(ready.amount_reward[0], 5000);
    EXPECT_EQ(ready.slots_gift[0]->Id, "gold");
    EXPECT_EQ(ready.slots_gift[0]->Sprite_Item->picture, menu.icon_items[0]);
    EXPECT_EQ(unnamed.Text_slider->text, "");
    EXPECT_FALSE(taken.node()->shown() || taken.Button_RewardQuest->takes_touches);
    EXPECT_TRUE(taken._already_getreward);

    // Its need is "x", which is no number, so the quest stays unfilled.
    EXPECT_EQ(menu.All_quest_Weekly[0]->Text_slider->text, "");
    const Quest& weekly = *menu.All_quest_Weekly[1];
    EXPECT_EQ(weekly.Text_questNeed->text, localized("quest_dw1", 20));
    // 7 of 20 is 0.35, short of the goal, so the button below takes no touches.
    EXPECT_EQ(weekly.Slider_questProgress->slider->value(), 0.35f);
    EXPECT_FALSE(weekly.Button_RewardQuest->takes_touches);

    // Without a ⌓ the text is accepted but changes nothing: the first quest stays at 5/5 instead
    // of 1/2.
    EXPECT_TRUE(reads(&LoadData::GetAchievenemntDailyWeaklyLoad, "1—2—1—1—0"));
    EXPECT_EQ(ready.Text_slider->text, "5/5");
}

TEST_F(QuestsTest, AchievementsGiveUpToFourRewards) {
    load_known_bundle();
    // A leftover that the 0 in the fourth pair has to overwrite.
    menu.All_quest_Achievement[0]->type_reward[3] = 5;
    // Ten fields an achievement: progress, need and four pairs of code and amount. The third one
    // has an empty need, which hides it though its progress of 8 is kept; the two fields left over
    // at the end do no harm.
    ASSERT_TRUE(reads(&LoadData::GetAchievenemntQuestLoad,
                      "20—20—2—50—10—56/9/1—13—1—0—0"
                      "—60—50—0—0—0—0—0—0—0—0"
                      "—8——0—0—0—0—0—0—0—0—3—3"));
    EXPECT_EQ(sent["Version"], "0.4");
    const Quest& quest = *menu.All_quest_Achievement[0];
    EXPECT_TRUE(quest.Button_RewardQuest->takes_touches);
    EXPECT_EQ(quest.type_reward, (std::array{2, 10, 13, 0}));
    // The hero's "56/9/1" is no plain amount, so 0 is stored for it and the details go to the
    // card.
    EXPECT_EQ(quest.amount_reward, (std::array{50, 0, 1, 0}));
    const Item &hero = *quest.slots_gift[1], &any_hero = *quest.slots_gift[2];
    EXPECT_TRUE(hero.is_hero && hero.Gold_ramka->shown());
    EXPECT_EQ(hero.hero_star, 5);
    EXPECT_EQ(hero.ImageUnit->picture, Picture("b_" + hero.NameUnit));
    EXPECT_TRUE(hero.ImageUnit->picture);
    EXPECT_EQ(any_hero.NameUnit, "rand_unit2");
    EXPECT_TRUE(any_hero.is_goldUnit);
    EXPECT_FALSE(quest.slots_gift[3]->node()->shown());

    // The progress of the second achievement, 60, is also taken as the total of summons.
    EXPECT_EQ(Summon_Unit::TotalSummon, 60);
    EXPECT_FALSE(menu.All_quest_Achievement[1]->Button_RewardQuest->shown()) << "only counts summons";
    EXPECT_FALSE(menu.All_quest_Achievement[2]->node()->shown());
    EXPECT_EQ(menu.All_quest_Achievement[2]->CurrentValue, 8);
}

TEST_F(QuestsTest, RefreshingShowsTheAchievements) {
    menu.Scroll_AchievementQuest->hide();
    Game_Control::SelectedQuestType = 2;
    answer = "Error: 009";
    data.M_GetAchievenemntQuest();
    stage.run(0.1f);
    EXPECT_TRUE(menu.Scroll_AchievementQuest->shown()) << "as the start has told them";
    answer = "1—4—0—0—0—0—0—0—0—0";
    data.M_GetAchievenemntQuest();
    stage.run(0.1f);
    EXPECT_TRUE(menu.Scroll_AchievementQuest->shown());
    EXPECT_EQ(menu.All_quest_Achievement[0]->Text_slider->text, "1/4");
    EXPECT_FALSE(menu.All_quest_Achievement[0]->Button_RewardQuest->takes_touches);

    // Set by hand to see that the unreadable "x" stops the answer's 0 from replacing it.
    menu.All_quest_Achievement[0]->type_reward[0] = 2;
    answer = "x—4—0—0—0—0—0—0—0—0";
    data.M_GetAchievenemntQuest();
    stage.run(0.1f);
    EXPECT_EQ(menu.All_quest_Achievement[0]->type_reward[0], 2) << "what can't be read takes no reward away";

    menu.Scroll_DailyQuest->hide();
    data.M_GetAchievenemntQuest();
    // Switched before stage.run, so the answer arrives when the daily quests are selected and must
    // not open the achievements over them.
    menu.Switch_QuestType(0);  // while the answer is on its way
    stage.run(0.1f);
    EXPECT_FALSE(menu.Scroll_AchievementQuest->shown());
}

// Collects the reward codes of two practice accounts, those of later goals included, and fills a
// card with each. Every code gets a fresh card, so an Id left by another code can't pass for its
// own.
TEST_F(QuestsTest, WhatQuestsGiveCanBeShown) {
    std::set<int> codes;
    const auto add = [&](auto& rewards) {
        for (auto& reward : rewards) codes.insert(reward[0]);
    };
    for (const char* name : {"new", "rich"}) {
        const practice::Account player = practice::new_account(1, 1, 0, name);
        for (auto* quests : {&player.daily_quests, &player.weekly_quests})
            for (auto& quest : *quests) codes.insert(quest.reward);
        for (auto& achievement : player.achievements) {
            add(achievement.rewards);
            for (auto& goal : achievement.next) add(goal.rewards);
        }
    }
    for (const int code : codes) {
        const Ref<Item> card = stage.add<Item>();
        // A hero is told by three parts with slashes instead of a count.
        LoadData::FillQuestRewardSlot(card, code, code == given_hero ? "56/0/0" : "1");
        EXPECT_NE(card->Id, "") << code;
    }
}

TEST_F(QuestsTest, EveryTaskHasWords) {
    for (int i = 0; i < 11; ++i) EXPECT_TRUE(has_words("quest_dw" + std::to_string(i))) << i;
    for (int i = 0; i < 29; ++i) EXPECT_TRUE(has_words("quest_" + std::to_string(i))) << i;
}

}  // namespace
