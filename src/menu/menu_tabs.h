// Tabs of avatars and frames, of quests, and the marks of the chosen tab in other windows.
#pragma once

#include "engine/engine.h"

class Quest;
class SelectAvatar;

struct MenuTabs {
    SCENE_MEMBERS(std::vector<Ref<SelectAvatar>>, All_Avatar_list, All_Avatar_list_skin, All_AvatarFrame_list,
                  All_ChatFrame)
    SCENE_NODES(Scroll_avatar, Scroll_avatar_skin, Scroll_avatar_ramka, Scroll_chatFrame, Button_Change_Avatar,
                Button_Change_Avatar_2, Button_Change_Ramka, Button_Change_ChatFrame, Selected_personalization)

    SCENE_MEMBERS(std::vector<Ref<Quest>>, All_quest_Achievement, All_quest_Daily,
                  All_quest_Weekly)  // place = quest number
    SCENE_MEMBERS(std::vector<Ref<Quest>>, Sort_quest_Achievement, Sort_quest_Daily,
                  Sort_quest_Weekly)  // in display order
    SCENE_NODES(Scroll_AchievementQuest, Scroll_DailyQuest, Scroll_WeeklyQuest, Button_AchievementQuest,
                Button_DailyQuest, Button_WeeklyQuest, Selected_quest)
    int SelectedTabLeader = 0;

    SCENE_NODES(Selected_friends, Selected_chat, Selected_Guild, Selected_store)
};
