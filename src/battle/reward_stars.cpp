/*
 * Both checks put their first argument into one shared flag and ignore the two numbers.
 */
#include "battle/reward_stars.h"

void RewardStars::CheckStatusReferralReward(bool alreadyGet, int, int) { referral_reward_already_get = alreadyGet; }
void RewardStars::CheckStatusReferralRewardMy(bool alreadyGet, int, int) { referral_reward_already_get = alreadyGet; }

MEMBERS(RewardStars, needStarReward, typeReward, countReward, rew_line, rew_number)
