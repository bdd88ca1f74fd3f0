// The five rewards that come with every hundred heroes from silver and gold chests.
#include "engine/numbers.h"
#include "engine/text.h"
#include "items/goods.h"
#include "menu/game_control.h"
#include "menu/reward_stars.h"
#include "net/send_data.h"
#include "net/server_urls.h"
#include "quests/quest.h"
#include "quests/quest_numbers.h"
#include "summon/summon_unit.h"

static int summons_of_cycle() {
    double count = -100. * Summon_Unit::cycle_reward_count;
    for (const int counter : {achievement::silver_chests, achievement::gold_chests})
        if (const auto quest = at(Game_Control::GC->All_quest_Achievement, counter)) count += quest->CurrentValue;
    return to_int(count);
}

// The rewards stand on the bar, one for every twenty summons, and the count before the one that comes next.
void Summon_Unit::ChangeTotalSummonValue() {
    const int count = summons_of_cycle();
    const int next = std::clamp(count / summons_a_reward, 0, 4);
    Text_CycleSummonCount->text = std::to_string(count) + "/" + std::to_string(summons_a_reward * (next + 1));
    Text_CycleSummonCount->position = {-555 + 250.f * next, Text_CycleSummonCount->position.y, 0};
    Slider_CycleSummon->slider->set((count - summons_a_reward * next) * 0.006f + next * 0.2f);

    for (int i = 0; const int taken : get_reward) {
        const Ref<RewardStars> reward = at(RewardCycleSummon, i++);
        if (!reward) return;
        taken ? reward->mark_taken() : reward->mark_waiting();
        if (taken || count < summons_a_reward * i) continue;
        (stars_of_reward(reward->typeReward) ? reward->Light_CanGet2 : reward->Light_CanGet)->show();
    }
}

static Form claim(int summons) { return session_form("m_getRewardSummonCycle", {{"SummonRew", summons}}); }

// With the last of the five the next hundred begins.
Task<> Summon_Unit::GetRewardSummon(int SummonReward) {
    const Blocked blocked;
    const Reply reply = co_await post(ServerUrls::StatSetUrl, claim(SummonReward));
    const Fields reward = split(reply.text, mark::dash);
    if (!reply || !read_int(reward[0]) || !read_int(at(reward, 1))) co_return;

    get_reward.at(SummonReward / summons_a_reward - 1) = 1;
    SendData::SD->VisualGetRewardCampaingStarsAndStore(reply.text);
    if (std::ranges::count(get_reward, 0) == 0) {
        ++cycle_reward_count;
        get_reward = {};
    }
    ChangeTotalSummonValue();
}
