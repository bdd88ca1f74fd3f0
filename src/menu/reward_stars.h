// One chest of a reward track: stars of a campaign map, invited players, or summons.
#pragma once

#include "engine/engine.h"

class RewardStars : public Component {
public:
    int needStarReward = 0, typeReward = 0, countReward = 0;
    int rew_line = 0, rew_number = 0;  // its track and place among the rewards for invited players
    bool referral_reward_already_get = false;

    SCENE_NODES(Text_Day,  // of a daily gift
                Text_NeedStars, Icon_star, icon_RewardStars, Galka, Light_CanGet, Light_CanGet2, insideGO,
                green_line_referral, RewardSummon, BackEllipseUnit_rew_summon, GradeEllipseUnit_rew_summon,
                RamkaEllipseUnit_rew_summon, Unit_rew_summon, Unit_rew_summon_Gold)

    // Take what it holds: of a campaign map, or of a summoning cycle.
    void OpenInfo();
    void OpenInfoSummon();
    void mark_taken();
    void mark_waiting();

    // Shows a chest for invited players as taken, ready or still closed; the second is for the player's own progress.
    void CheckStatusReferralReward(bool alreadyGet, int line_referral, int slot_referral);
    void CheckStatusReferralRewardMy(bool alreadyGet, int line_referral, int slot_referral);

private:
    bool is_ready() const;
};
