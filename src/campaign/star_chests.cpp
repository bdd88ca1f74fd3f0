/*
 * Fills the three star rewards of a campaign map and lights those that the player's stars have
 * earned. A StarMap binds the same drawing code to the nodes and the running total of either the
 * normal or the elite map. Rewards are read from the fields of an answer, then written into the
 * chests, which keep the stars they need. The total is compared with those stored needs, so the
 * rewards have to be shown before the total is.
 */
#include "campaign/star_chests.h"

#include "engine/numbers.h"
#include "items/goods.h"
#include "menu/game_control.h"
#include "net/take_fields.h"

StarMap normal_stars() {
    const auto& menu = *Game_Control::GC;
    // The first member is a reference, so a total written through the StarMap changes this static
    // count itself, even when the StarMap is a copy.
    return {Game_Control::CurrentStarsCampaing,
            menu.Text_Map_StarsHave,
            {{{menu.RewStar1, menu.RewardStar_1, menu.Unit_rew_stars1, menu.Unit_rew_stars_Gold1,
               menu.BackEllipseUnit_rew_stars1, menu.GradeEllipseUnit_rew_stars1, menu.RamkaEllipseUnit_rew_stars1},
              {menu.RewStar2, menu.RewardStar_2, menu.Unit_rew_stars2, menu.Unit_rew_stars_Gold2,
               menu.BackEllipseUnit_rew_stars2, menu.GradeEllipseUnit_rew_stars2, menu.RamkaEllipseUnit_rew_stars2},
              {menu.RewStar3, menu.RewardStar_3, menu.Unit_rew_stars3, menu.Unit_rew_stars_Gold3,
               menu.BackEllipseUnit_rew_stars3, menu.GradeEllipseUnit_rew_stars3, menu.RamkaEllipseUnit_rew_stars3}}}};
}

StarMap elite_stars() {
    const auto& menu = *Game_Control::GC;
    return {Game_Control::CurrentStarsCampaingElite,
            menu.Text_Map_StarsHave_Elite,
            {{{menu.RewStar1_Elite, menu.RewardStar_1_Elite, menu.Unit_rew_stars1_Elite,
               menu.Unit_rew_stars_Gold1_Elite, menu.BackEllipseUnit_rew_stars1_Elite,
               menu.GradeEllipseUnit_rew_stars1_Elite, menu.RamkaEllipseUnit_rew_stars1_Elite},
              {menu.RewStar2_Elite, menu.RewardStar_2_Elite, menu.Unit_rew_stars2_Elite,
               menu.Unit_rew_stars_Gold2_Elite, menu.BackEllipseUnit_rew_stars2_Elite,
               menu.GradeEllipseUnit_rew_stars2_Elite, menu.RamkaEllipseUnit_rew_stars2_Elite},
              {menu.RewStar3_Elite, menu.RewardStar_3_Elite, menu.Unit_rew_stars3_Elite,
               menu.Unit_rew_stars_Gold3_Elite, menu.BackEllipseUnit_rew_stars3_Elite,
               menu.GradeEllipseUnit_rew_stars3_Elite, menu.RamkaEllipseUnit_rew_stars3_Elite}}}};
}

// Reads three records that follow one another from field first: with 0 and four fields each, they
// begin at 0, 4 and 8. One unreadable field makes the whole result empty, so a caller never gets
// part of a set. With three fields each, taken stays false.
std::optional<StarRewards> read_star_rewards(const Fields& fields, int first, int fields_of_each) {
    StarRewards rewards;
    for (auto& [stars, code, count, taken] : rewards) {
        if (!take_fields(fields, {{first, stars}, {first + 1, code}, {first + 2, count}})) return {};
        if (fields_of_each > 3 && !take_fields(fields, {{first + 3, taken}})) return {};
        first += fields_of_each;
    }
    return rewards;
}

// A hero comes with a frame of his own, so the ordinary frame is emptied.
static void show_hero(const Chest& place, int grade, bool gold) {
    const auto& menu = *Game_Control::GC;
    place.gold_mark->show(gold);
    place.hero_frame->picture = gold ? menu.Gold_unit_sprite : menu.NotGold_unit_sprite;
    place.hero_back->colour = menu.grade_back_colour(grade);
    place.hero_ring->colour = menu.grade_colour(grade);
    place.hero->show();
    place.frame->picture = menu.Sprite_Empty;
}

// Besides drawing the reward, this stores its need, code and count in the chest; show_star_total()
// later reads the need from there.
static void show_reward(const Chest& place, const StarReward& reward) {
    const auto& menu = *Game_Control::GC;
    RewardStars& chest = *place.chest;
    chest.needStarReward = reward.stars;
    chest.typeReward = reward.code;
    chest.countReward = reward.count;
    chest.Text_NeedStars->text = std::to_string(reward.stars);
    // The star makes room for a long number.
    if (reward.stars >= 100) chest.Icon_star->position = {reward.stars >= 1000 ? -40.f : -30.f, -45};

    // These two codes find their icons at another distance than the rest.
    constexpr int gold_mine = 17, experience_mine = 18;
    if (reward.code == 0) {
        chest.icon_RewardStars->picture = menu.Sprite_Empty;
    } else if (const int stars = stars_of_reward(reward.code)) {
        chest.icon_RewardStars->picture = menu.Sprite_Empty;
        show_hero(place, stars, reward.count == 1);
    } else {
        const bool mine = reward.code == gold_mine || reward.code == experience_mine;
        // An ordinary code 3 takes picture 2, while the mine codes 17 and 18 take pictures 11 and
        // 12.
        chest.icon_RewardStars->picture = menu.icon_items[difference(reward.code, mine ? 6 : 1)];
        place.frame->picture = menu.frame1;
        place.hero->hide();
    }
    // Taken is only ever set here, not taken back. Whoever puts new rewards into used chests has
    // to call mark_waiting() first.
    if (reward.taken) chest.mark_taken();
}

void show_star_rewards(const StarMap& map, const StarRewards& rewards) {
    for (std::size_t i = 0; i < rewards.size(); ++i) show_reward(map.chests[i], rewards[i]);
}

// Stores the total as well as showing it. Lights are only turned on here: a chest that needs 100
// lights up at 100 stars or more, unless its Galka is shown. Which of the two lights it gets
// depends on whether show_reward() has left a hero visible.
void show_star_total(const StarMap& map, int total) {
    map.total = total;
    map.total_text->text = std::to_string(total) + "/4020";
    for (const Chest& place : map.chests) {
        const RewardStars& chest = *place.chest;
        if (total >= chest.needStarReward && !chest.Galka->shown())
            (place.hero->shown() ? chest.Light_CanGet2 : chest.Light_CanGet)->show();
    }
}
