// What the menu holds of the campaign's levels and star rewards.
#pragma once

#include "menu/reward_stars.h"

struct CampaignScreens {
    Picture Star_Map_gold{"Star_Map_gold"}, Star_Map_Gray{"Star_Map_Gray"};  // won on a level, and not
    SCENE_NODES(Text_Map_StarsHave, Text_Map_StarsHave_Elite)
    SCENE_NODES(PowerMapActive, Text_PowerMapActive, PowerMapActiveElite, Text_PowerMapActive_Elite)

    // The button that leads to the battle of the selected level, and the energy for it.
    SCENE_NODES(Button_Select_Hero_Campaing, Text_Have_Energy_battle, Button_Select_Hero_Campaing_Elite,
                Text_Have_Energy_battle_Elite)
    SCENE_MEMBERS(Nodes, Reward_array, Reward_array_Elite)  // icons of what the selected level gives

    // The three rewards for stars on each map: the frame of a good, and what shows a hero.
    SCENE_MEMBERS(Ref<RewardStars>, RewStar1, RewStar2, RewStar3, RewStar1_Elite, RewStar2_Elite, RewStar3_Elite)
    SCENE_NODES(RewardStar_1, RewardStar_2, RewardStar_3, RewardStar_1_Elite, RewardStar_2_Elite, RewardStar_3_Elite)
    SCENE_NODES(Unit_rew_stars1, Unit_rew_stars2, Unit_rew_stars3, Unit_rew_stars1_Elite, Unit_rew_stars2_Elite,
                Unit_rew_stars3_Elite)
    SCENE_NODES(Unit_rew_stars_Gold1, Unit_rew_stars_Gold2, Unit_rew_stars_Gold3, Unit_rew_stars_Gold1_Elite,
                Unit_rew_stars_Gold2_Elite, Unit_rew_stars_Gold3_Elite)
    SCENE_NODES(BackEllipseUnit_rew_stars1, BackEllipseUnit_rew_stars2, BackEllipseUnit_rew_stars3,
                BackEllipseUnit_rew_stars1_Elite, BackEllipseUnit_rew_stars2_Elite, BackEllipseUnit_rew_stars3_Elite)
    SCENE_NODES(GradeEllipseUnit_rew_stars1, GradeEllipseUnit_rew_stars2, GradeEllipseUnit_rew_stars3,
                GradeEllipseUnit_rew_stars1_Elite, GradeEllipseUnit_rew_stars2_Elite, GradeEllipseUnit_rew_stars3_Elite)
    SCENE_NODES(RamkaEllipseUnit_rew_stars1, RamkaEllipseUnit_rew_stars2, RamkaEllipseUnit_rew_stars3,
                RamkaEllipseUnit_rew_stars1_Elite, RamkaEllipseUnit_rew_stars2_Elite, RamkaEllipseUnit_rew_stars3_Elite)
};
