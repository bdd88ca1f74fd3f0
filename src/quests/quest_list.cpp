// The quest panel: its tabs, the progress of quests, and the red points that call the player to a reward.
#include "engine/numbers.h"
#include "menu/card_lists.h"
#include "menu/game_control.h"
#include "menu/list_reveal.h"
#include "quests/quest.h"
#include "quests/quest_numbers.h"
#include "story/story.h"
#include "summon/summon_unit.h"

OPERATIONS(Game_Control, Switch_QuestType)

namespace {

using Rows = std::vector<Ref<Quest>>;

struct QuestTab {
    Rows& rows;
    Ref<Node> list, button;
};
constexpr int daily = 0, achievements = 2;

std::vector<QuestTab> tabs(Game_Control& menu) {
    return {{menu.Sort_quest_Daily, menu.Scroll_DailyQuest, menu.Button_DailyQuest},
            {menu.Sort_quest_Weekly, menu.Scroll_WeeklyQuest, menu.Button_WeeklyQuest},
            {menu.Sort_quest_Achievement, menu.Scroll_AchievementQuest, menu.Button_AchievementQuest}};
}

// The tutorial sends the player to a reward on the achievements' tab, and back there from the others.
const std::map<int, int> to_achievements{{5, 6}, {10, 11}, {16, 17}, {23, 24}, {28, 29}, {32, 33}};
const std::map<int, int> to_other_quests{{6, 5},   {10, 10}, {11, 10}, {16, 16}, {17, 16}, {23, 23},
                                         {24, 23}, {28, 28}, {29, 28}, {32, 32}, {33, 32}};

void advance(Ref<Quest> quest, int by) {
    if (!quest) return;
    quest->show_progress(sum(quest->CurrentValue, by));
    if (quest->CurrentValue >= quest->NeedValue && !quest->_already_getreward) enable(quest->Button_RewardQuest, true);
}

}  // namespace

void Game_Control::Switch_QuestType(int value) {
    const auto all = tabs(*this);
    if (value < daily || value > achievements) return;
    const QuestTab& chosen = all[value];
    const bool shown = chosen.list->shown();
    // Rows that would fade in out of sight would stay invisible.
    if (value != daily || !shown) stopCorountineSmoothQuest = true;
    if (shown) return;
    SelectedQuestType = value;
    Story::move_on(value == achievements ? to_achievements : to_other_quests);
    for (auto& tab : all) tab.list->show(&tab == &chosen);
    lay_behind(Selected_quest, chosen.button);
    if (value == daily) start(RefreshScroll(chosen.list));
}

Task<> Game_Control::SmoothShowQuest(int typeSort) {
    const auto all = tabs(*this);
    for (auto& tab : all) start(RefreshScroll(tab.list));
    stopCorountineSmoothQuest = false;
    if (typeSort < daily || typeSort > achievements) co_return;
    const QuestTab& tab = all[typeSort];
    set_opacity(tab.rows, 0);
    co_await seconds(0.12);  // the panel is opening
    if (!stopCorountineSmoothQuest) tab.list->show();
    if (!co_await fade_in(tab.rows, stopCorountineSmoothQuest)) set_opacity(tab.rows, 1);
}

void Game_Control::QuestCheckDaily(int questNumber, int value) { advance(at(All_quest_Daily, questNumber), value); }

void Game_Control::QuestCheckWeekly(int questNumber, int value) { advance(at(All_quest_Weekly, questNumber), value); }

void Game_Control::QuestCheckAchievement(int questNumber, int value) {
    Ref<Quest> quest = at(All_quest_Achievement, questNumber);
    if (!quest) return;
    if (questNumber == achievement::summons) {
        // The summon screen shows it, in rounds of a hundred.
        Summon_Unit::TotalSummon = sum(Summon_Unit::TotalSummon, value);
        quest->CurrentValue = sum(quest->CurrentValue, value);
        return;
    }
    // A day was missed: the streak begins anew.
    if (questNumber == achievement::daily_streak && value == 0) quest->CurrentValue = 0, value = 1;
    advance(quest, value);
}

void Game_Control::QuestCheckAchievementSort() {
    for (auto& tab : tabs(*this)) {
        sort_cards(tab.rows, [](const Quest& quest) { return quest.Slider_questProgress->slider->value(); });
        put_cards_first(shown_cards(tab.rows));
    }
    RedButtonQuestCheck();
}

void Game_Control::RedButtonQuestCheck() {
    auto reached = [](const Ref<Quest>& quest) { return quest && quest->CurrentValue >= quest->NeedValue; };
    auto unclaimed = [&](const Ref<Quest>& quest) { return reached(quest) && !quest->_already_getreward; };
    Red_Point_Quest_daily->show(std::ranges::any_of(All_quest_Daily, unclaimed));
    Red_Point_Quest_weekly->show(std::ranges::any_of(All_quest_Weekly, unclaimed));
    // An achievement goes on to its next goal when its reward is taken; the last one hides.
    Red_Point_Quest_achiev->show(std::ranges::any_of(All_quest_Achievement, [&](auto& quest) {
        return unclaimed(quest) && quest->node()->shown() && quest != at(All_quest_Achievement, achievement::summons);
    }));
    Red_Point_Quest->show(Red_Point_Quest_daily->shown() || Red_Point_Quest_weekly->shown() ||
                          Red_Point_Quest_achiev->shown());
}
