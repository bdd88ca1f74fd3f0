// Tabs of avatars, frames and quests.
#pragma once

#include "engine/engine.h"

class Quest;

struct MenuTabs {
    std::vector<Ref<Quest>> All_quest_Achievement, All_quest_Daily, All_quest_Weekly;     // place = quest number
    std::vector<Ref<Quest>> Sort_quest_Achievement, Sort_quest_Daily, Sort_quest_Weekly;  // in display order
    SCENE_NODES(Scroll_AchievementQuest, Scroll_DailyQuest, Scroll_WeeklyQuest)
    int SelectedTabLeader = 0;
};
