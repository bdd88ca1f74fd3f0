// The stars won on both campaign maps, and the three rewards that wait for them below each map.
#include "campaign/campaign_map.h"
#include "engine/numbers.h"
#include "menu/game_control.h"
#include "menu/reward_stars.h"
#include "net/load_data.h"
#include "net/server_urls.h"
#include "net/take_fields.h"

namespace {

// A reward's place on the map, with what shows a hero there.
struct Chest {
    Ref<RewardStars> chest;
    Ref<Node> frame, hero, gold_mark, hero_back, hero_ring, hero_frame;
};

struct StarMap {
    int& total;
    Ref<Node> total_text;
    std::array<Chest, 3> chests;
};

StarMap normal_stars() {
    const auto& menu = *Game_Control::GC;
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

struct Reward {
    int stars = 0, code = 0;
    int count = 0;  // 1 marks a gold hero
    bool taken = false;
};

void show_hero(const Chest& place, int grade, bool gold) {
    const auto& menu = *Game_Control::GC;
    place.gold_mark->show(gold);
    place.hero_frame->picture = gold ? menu.Gold_unit_sprite : menu.NotGold_unit_sprite;
    place.hero_back->colour = menu.grade_back_colour(grade);
    place.hero_ring->colour = menu.grade_colour(grade);
    place.hero->show();
    place.frame->picture = menu.Sprite_Empty;
}

void show_reward(const Chest& place, const Reward& reward) {
    const auto& menu = *Game_Control::GC;
    RewardStars& chest = *place.chest;
    chest.needStarReward = reward.stars;
    chest.typeReward = reward.code;
    chest.countReward = reward.count;
    chest.Text_NeedStars->text = std::to_string(reward.stars);
    // The star makes room for a long number.
    if (reward.stars >= 100) chest.Icon_star->position = {reward.stars >= 1000 ? -40.f : -30.f, -45};

    constexpr int gold_mine = 17, experience_mine = 18;
    if (reward.code == 0) {
        chest.icon_RewardStars->picture = menu.Sprite_Empty;
    } else if (reward.code >= 12 && reward.code <= 16) {
        chest.icon_RewardStars->picture = menu.Sprite_Empty;
        show_hero(place, reward.code - 11, reward.count == 1);
    } else {
        const bool mine = reward.code == gold_mine || reward.code == experience_mine;
        chest.icon_RewardStars->picture = menu.icon_items[difference(reward.code, mine ? 6 : 1)];
        place.frame->picture = menu.frame1;
    }
    if (reward.taken) {
        chest.Galka->show();
        chest.insideGO->opacity = 0.33f;
    }
}

void show_total(const StarMap& map, int total) {
    map.total = total;
    map.total_text->text = std::to_string(total) + "/4020";
    for (const Chest& place : map.chests) {
        const RewardStars& chest = *place.chest;
        if (total >= chest.needStarReward && !chest.Galka->shown())
            (place.hero->shown() ? chest.Light_CanGet2 : chest.Light_CanGet)->show();
    }
}

bool read_stars(const StarMap& map, const std::string& answer) {
    const Fields fields = split(answer, mark::dash);
    int total = 0;
    std::array<Reward, 3> rewards;
    if (!take_fields(fields, {{0, total}})) return false;
    for (int i = 0; i < 3; ++i) {
        auto& [stars, code, count, taken] = rewards[i];
        const int first = 1 + 4 * i;
        if (!take_fields(fields, {{first, stars}, {first + 1, code}, {first + 2, count}, {first + 3, taken}}))
            return false;
    }

    for (int i = 0; i < 3; ++i) show_reward(map.chests[i], rewards[i]);
    show_total(map, total);
    return true;
}

// Both maps are asked for the difficulty that the normal one shows.
Form star_form(std::string_view method) {
    return session_form(method).add("difficult", Campaing_Level::CurrentDifficult);
}

}  // namespace

void CampaignMap::show_star_total(int stars) const {
    show_total(&levels == &Campaing_Level::CL->AllCampaing_Levels ? normal_stars() : elite_stars(), stars);
}

Task<> LoadData::CheckCampaignStars() {
    return start_up_load(9, ServerUrls::StatGetUrl, star_form("m_check_starCampaing"),
                         [](const std::string& answer) { return read_stars(normal_stars(), answer); });
}

Task<> LoadData::CheckCampaignStarsElite() {
    return start_up_load(26, ServerUrls::StatGetUrl, star_form("m_check_starCampaing_Elite"),
                         [](const std::string& answer) { return answer.empty() || read_stars(elite_stars(), answer); });
}
