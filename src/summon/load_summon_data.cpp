// What chests cost and promise, and the rewards for every hundred summons.
#include "engine/numbers.h"
#include "heroes/hero_look.h"
#include "items/goods.h"
#include "menu/game_control.h"
#include "menu/reward_stars.h"
#include "net/load_data.h"
#include "net/server_urls.h"
#include "net/take_fields.h"
#include "summon/summon_unit.h"

namespace {

struct SummonReward {
    int code = 0, count = 0;  // of a hero 1 marks gold
};

// A hero has nodes of his own on the chest, so the picture and the amount used for items are
// emptied.
void show_hero(const RewardStars& chest, int grade, bool gold) {
    const auto& menu = *Game_Control::GC;
    chest.Unit_rew_summon->show();
    chest.Unit_rew_summon_Gold->show(gold);
    chest.RamkaEllipseUnit_rew_summon->picture = gold ? menu.Gold_unit_sprite : menu.NotGold_unit_sprite;
    chest.BackEllipseUnit_rew_summon->colour = menu.grade_back_colour(grade);
    chest.GradeEllipseUnit_rew_summon->colour = menu.grade_colour(grade);
    show_stars(chest.Icon_star, grade, {});
    chest.RewardSummon->picture = menu.Sprite_Empty;
    chest.Text_NeedStars->text.clear();
}

void show_reward(RewardStars& chest, const SummonReward& reward) {
    const auto& menu = *Game_Control::GC;
    // Kept on the chest because ChangeTotalSummonValue later picks the light for a hero or for an
    // item by this code.
    chest.typeReward = reward.code;
    chest.countReward = reward.count;
    // Hero codes are sorted out first, because their count is a mark for gold and must not be
    // shown as an amount.
    if (const int stars = stars_of_reward(reward.code)) return show_hero(chest, stars, reward.count == 1);

    chest.RewardSummon->picture = menu.frame1;
    // Code 0 means no reward: the icon is emptied and no amount is written.
    if (reward.code == 0) {
        chest.icon_RewardStars->picture = menu.Sprite_Empty;
        return;
    }
    constexpr int gold_mine = 17, experience_mine = 18;
    // Codes 1 to 11 take pictures 0 to 10, so code 5 gets number 4. The two mines have codes
    // further on but use the next pictures, 11 and 12. Other codes leave the icon as it is.
    if (reward.code < 12) chest.icon_RewardStars->picture = menu.icon_items[difference(reward.code, 1)];
    if (reward.code == gold_mine) chest.icon_RewardStars->picture = menu.icon_items[11];
    if (reward.code == experience_mine) chest.icon_RewardStars->picture = menu.icon_items[12];
    chest.Text_NeedStars->text = std::to_string(reward.count);
}

bool read_summon_data(const std::string& answer) {
    const Fields fields = split(answer, mark::dash);
    // An empty answer counts as read and changes nothing; false is kept for one whose fields can't
    // be taken.
    if (fields[0].empty()) return true;
    using S = Summon_Unit;
    S& summon = *S::SU;
    auto& cost = Game_Control::GC->costChest;
    // Has no values until take_fields fills it, so it may be used only after that has succeeded.
    std::array<int, 10> rewards;
    // Each chest has four fields, its price and then the odds of one, two and three stars. The
    // gold chances follow at 12 to 14, the ten reward numbers at 15 to 24, the five marks for
    // rewards taken from 25 and the finished cycles at 30. A new field in between shifts all
    // indexes after it.
    if (!take_fields(fields, {{0, cost[0]},
                              {1, S::Chance_bronze_1},
                              {2, S::Chance_bronze_2},
                              {3, S::Chance_bronze_3},
                              {4, cost[1]},
                              {5, S::Chance_silver_1},
                              {6, S::Chance_silver_2},
                              {7, S::Chance_silver_3},
                              {8, cost[2]},
                              {9, S::Chance_gold_1},
                              {10, S::Chance_gold_2},
                              {11, S::Chance_gold_3},
                              {12, S::GoldUnitChance1},
                              {13, S::GoldUnitChance2},
                              {14, S::GoldUnitChance3},
                              {15, rewards},
                              {25, summon.get_reward},
                              {30, S::cycle_reward_count}}))
        return false;
    // Each reward is a pair of code and count. The third one, i = 2, takes rewards[4] and
    // rewards[5], which are fields 19 and 20. A place without a chest is skipped.
    for (int i = 0; i < 5; ++i)
        if (const auto chest = at(summon.RewardCycleSummon, i))
            show_reward(*chest, {rewards[2 * i], rewards[2 * i + 1]});
    return true;
}

}  // namespace

Task<> LoadData::LoadSummonData() {
    return start_up_load(12, ServerUrls::StatGetUrl, session_form("m_getSummonData"), read_summon_data);
}
