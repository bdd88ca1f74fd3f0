// The five rewards that come with every hundred heroes from silver and gold chests.
#include "engine/numbers.h"
#include "menu/game_control.h"
#include "menu/reward_stars.h"
#include "quests/quest.h"
#include "summon/summon_unit.h"

static int summons_of_cycle() {
    constexpr int silver_chests = 3, gold_chests = 4;  // the achievements that count them; bronze ones don't matter
    double count = -100. * Summon_Unit::cycle_reward_count;
    for (const int counter : {silver_chests, gold_chests})
        if (const auto quest = at(Game_Control::GC->All_quest_Achievement, counter)) count += quest->CurrentValue;
    return to_int(count);
}

// The rewards stand on the bar, one for every twenty summons, and the count before the one that comes next.
void Summon_Unit::ChangeTotalSummonValue() {
    constexpr int summons_a_reward = 20;
    const int count = summons_of_cycle();
    const int next = std::clamp(count / summons_a_reward, 0, 4);
    Text_CycleSummonCount->text = std::to_string(count) + "/" + std::to_string(summons_a_reward * (next + 1));
    Text_CycleSummonCount->position = {-555 + 250.f * next, Text_CycleSummonCount->position.y, 0};
    Slider_CycleSummon->slider->set((count - summons_a_reward * next) * 0.006f + next * 0.2f);

    const int taken[] = {get_reward_1, get_reward_2, get_reward_3, get_reward_4, get_reward_5};
    for (int i = 0; i < 5; ++i) {
        const Ref<RewardStars> reward = at(RewardCycleSummon, i);
        if (!reward) return;
        reward->Galka->show(taken[i]);
        reward->insideGO->opacity = taken[i] ? 0.33f : 1;
        const bool hero = reward->typeReward >= 12 && reward->typeReward <= 16;
        const bool ready = !taken[i] && count >= summons_a_reward * (i + 1);
        reward->Light_CanGet->show(ready && !hero);
        reward->Light_CanGet2->show(ready && hero);
    }
}
