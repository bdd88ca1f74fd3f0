/*
 * Exercises the quest lists of the menu that Game_Control::GC points to. The fixture empties those
 * lists and fills them with quests of its own, then a test calls the menu's methods and reads what
 * a player would see: progress texts, claim buttons, red points, row order and the open tab.
 * Progress is reported by a quest's index in its All list, while the Sort list holds the order of
 * display. Fades and countdowns need time, so those tests run the stage for a moment before they
 * look.
 */
#include <gmock/gmock.h>

#include "campaign/campaing_level.h"
#include "cards.h"
#include "menu/switch_button.h"
#include "quests/quest.h"
#include "story/story.h"
#include "summon/summon_unit.h"

using testing::ElementsAre;

namespace {

struct Quests : Stage {
    Game_Control& menu = *Game_Control::GC;

    // Puts one quest in both lists, so that its index in the numbered list is the order of adding.
    // The reward button starts without touches: a test that finds it touchable then knows that a
    // check switched it on.
    Ref<Quest> add_quest(std::vector<Ref<Quest>>& numbered, std::vector<Ref<Quest>>& in_order, int current, int need) {
        Ref<Quest> quest = add_card<Quest>(*this);
        quest->CurrentValue = current;
        quest->NeedValue = need;
        quest->Button_RewardQuest->takes_touches = false;
        numbered.push_back(quest);
        in_order.push_back(quest);
        return quest;
    }
    Ref<Quest> add_daily(int current, int need) {
        return add_quest(menu.All_quest_Daily, menu.Sort_quest_Daily, current, need);
    }
    Ref<Quest> add_achievement(int current, int need) {
        return add_quest(menu.All_quest_Achievement, menu.Sort_quest_Achievement, current, need);
    }

    Quests() {
        for (auto* list : {&menu.All_quest_Daily, &menu.All_quest_Weekly, &menu.All_quest_Achievement,
                           &menu.Sort_quest_Daily, &menu.Sort_quest_Weekly, &menu.Sort_quest_Achievement})
            list->clear();
        // The daily list isn't hidden here, which makes it the tab that tests start from.
        for (auto& list : {menu.Scroll_WeeklyQuest, menu.Scroll_AchievementQuest}) list->hide();
    }
};

}  // namespace

TEST(QuestList, AReachedGoalCanBeClaimedAndComesFirst) {
    Quests stage;
    auto& menu = stage.menu;
    Ref<Quest> far = stage.add_daily(0, 10), near = stage.add_daily(9, 10);
    // 0 + 4 of 10 stays below the goal, so the button must remain closed.
    menu.QuestCheckDaily(0, 4);
    EXPECT_FALSE(far->Button_RewardQuest->takes_touches);
    // 9 + 3 passes the goal of 10. The text tells the full 12, while the slider stops at 1.
    menu.QuestCheckDaily(1, 3);
    menu.QuestCheckAchievementSort();
    EXPECT_EQ(near->Text_slider->text, "12/10");
    EXPECT_EQ(near->Slider_questProgress->slider->value(), 1);
    EXPECT_EQ(near->Button_RewardQuest->picture, menu.Button_blue);
    EXPECT_TRUE(near->Button_RewardQuest->takes_touches);
    // The near quest was added second, so it comes first here, and among the siblings, only if the
    // rows were really reordered.
    EXPECT_THAT(menu.Sort_quest_Daily, ElementsAre(near, far));
    EXPECT_LT(near->node()->sibling_index(), far->node()->sibling_index());
    EXPECT_TRUE(menu.Red_Point_Quest_daily->shown());
    EXPECT_TRUE(menu.Red_Point_Quest->shown());

    near->_already_getreward = true;
    menu.RedButtonQuestCheck();
    EXPECT_FALSE(menu.Red_Point_Quest->shown());
    // The weekly list is empty, so index 99 must be passed over without touching a quest.
    menu.QuestCheckWeekly(99, 1);
}

TEST(QuestList, SummonsAreOnlyCountedAndAMissedDayBeginsTheStreakAnew) {
    Quests stage;
    auto& menu = stage.menu;
    for (int i = 0; i < 25; ++i) stage.add_achievement(5, 100);
    Summon_Unit::TotalSummon = 7;
    // This quest's progress goes to the static total, 7 + 200 = 207, and its row is left alone.
    menu.QuestCheckAchievement(1, 200);
    EXPECT_EQ(Summon_Unit::TotalSummon, 207);
    EXPECT_EQ(menu.All_quest_Achievement[1]->Text_slider->text, "");
    // The row began at 5. A report of 0 sets it to 1, not to 5 or 0, because the new streak counts
    // its first day.
    menu.QuestCheckAchievement(24, 0);
    EXPECT_EQ(menu.All_quest_Achievement[24]->Text_slider->text, "1/100");
    menu.RedButtonQuestCheck();
    EXPECT_FALSE(menu.Red_Point_Quest_achiev->shown());

    menu.QuestCheckAchievement(2, 95);
    menu.RedButtonQuestCheck();
    EXPECT_TRUE(menu.Red_Point_Quest_achiev->shown());
    // The goal is still reached (5 + 95 = 100), but a hidden row must not light the red point.
    menu.All_quest_Achievement[2]->node()->hide();
    menu.RedButtonQuestCheck();
    EXPECT_FALSE(menu.Red_Point_Quest_achiev->shown());
}

TEST(QuestList, ATabChangesTheListAndTheTutorial) {
    Quests stage;
    auto& menu = stage.menu;
    stage.add<Story>();
    stage.add<Campaing_Level>();
    Story::TutorialStep = 10;
    menu.Switch_QuestType(2);
    EXPECT_EQ(Story::TutorialStep, 11);
    EXPECT_TRUE(menu.Scroll_AchievementQuest->shown());
    EXPECT_FALSE(menu.Scroll_DailyQuest->shown());
    EXPECT_EQ(menu.Selected_quest->parent(), menu.Button_AchievementQuest.get());
    menu.Switch_QuestType(0);
    EXPECT_EQ(Story::TutorialStep, 10);
    EXPECT_EQ(Game_Control::SelectedQuestType, 0);
}

TEST(QuestList, ItsCountdownsMakeRoomForOthersWhenItCloses) {
    Quests stage;
    auto& menu = stage.menu;
    auto& quests = *stage.add<Control_Panel>();
    quests.Target->name = "Panel_Quests";
    stage.add<SwitchButton>()->OpenQuestFromRoot();
    quests.OpenPanel();
    EXPECT_TRUE(menu.showTimerNewDay && menu.showTimerQuest);
    stage.run(0.3f);
    quests.ClosePanel();
    stage.run(0.3f);
    EXPECT_FALSE(menu.showTimerNewDay || menu.showTimerQuest);
}

// Achievements that would have to fade in behind the daily quests must not stay invisible.
TEST(QuestList, LeavingATabShowsTheRestOfItsRows) {
    Quests stage;
    auto& menu = stage.menu;
    for (int i = 0; i < 10; ++i) stage.add_achievement(0, 1);
    menu.Scroll_DailyQuest->hide();
    menu.start(menu.SmoothShowQuest(2));
    stage.run(0.2f);
    EXPECT_TRUE(menu.Scroll_AchievementQuest->shown());
    // The string has one digit for each row. After 0.2 seconds the last row is still a 0, which
    // proves that the fade is cut short by the switch below.
    EXPECT_EQ(visible(menu.Sort_quest_Achievement).back(), '0');
    menu.Switch_QuestType(0);
    advance(0.01f);
    EXPECT_EQ(visible(menu.Sort_quest_Achievement), "1111111111");
}

TEST(QuestList, ATabChosenWhileThePanelOpensStaysAlone) {
    Quests stage;
    auto& menu = stage.menu;
    menu.Scroll_DailyQuest->hide();
    menu.start(menu.SmoothShowQuest(2));
    // The switch comes while the fade for tab 2 is under way. That fade must not bring its own
    // list back afterwards.
    menu.Switch_QuestType(0);
    stage.run(0.2f);
    EXPECT_TRUE(menu.Scroll_DailyQuest->shown());
    EXPECT_FALSE(menu.Scroll_AchievementQuest->shown());
}
