// Arena rewards that wait for the player, and what his rank gives all his heroes.
#include "arena/arena_reward.h"
#include "engine/numbers.h"
#include "heroes/hero_stat_calculator.h"
#include "menu/game_control.h"
#include "net/load_data.h"
#include "net/server_urls.h"
#include "net/take_fields.h"

namespace {

bool read_arena_reward(const std::string& answer) {
    // An empty answer means that no reward waits. It counts as a success and leaves the button and
    // the red points as they are.
    if (answer.empty()) return true;
    const auto& menu = *Game_Control::GC;
    Arena_reward::AR->Text_RewardCrystalArena->text = split(answer, mark::dash)[0];
    enable(Arena_reward::AR->Button_GetRewardArena, true);
    for (auto& point : {menu.Red_Point_Arena, menu.Red_Point_ArenaButtonReward}) point->show();
    return true;
}

void show_rank_reward(std::string_view crystals, std::string_view taken) {
    const auto& menu = *Game_Control::GC;
    menu.Text_crystal_rank->text = Game_Control::Rank_Arena ? crystals : "0";
    // Without a rank the button is off and the text is 0; once taken, it is off but the amount
    // stays. Only "0" with a rank turns it on and lights the red points, and any other value
    // leaves the button alone.
    if (!Game_Control::Rank_Arena || taken == "1") {
        enable(menu.Button_GetRewardRank, false);
    } else if (Game_Control::Rank_Arena > 0 && taken == "0") {
        enable(menu.Button_GetRewardRank, true);
        for (auto& point : {menu.Red_Point_Arena, menu.Red_Point_Arena_rank_reward}) point->show();
    }
}

bool read_rank(const std::string& answer) {
    const Fields fields = split(answer, mark::dash);
    // An empty first field is a valid answer too, and changes nothing.
    if (fields[0].empty()) return true;

    int rank = 0, tries = 0;
    // The fields are rank, crystals, four bonuses from 2 on, tries and whether the reward was
    // taken. The bonuses come last in this condition because they write to the screen and the
    // factors, which must not happen when rank or tries can't be read.
    if (fields.size() < 8 || !take_fields(fields, {{0, rank}, {6, tries}}) || !take_rank_bonuses(fields, 2))
        return false;
    Game_Control::Rank_Arena = rank;
    Game_Control::ArenaTry = tries;
    show_rank_reward(fields[1], fields[7]);
    return true;
}

}  // namespace

bool take_rank_bonuses(const Fields& fields, std::size_t first) {
    const auto& menu = *Game_Control::GC;
    const std::pair<Ref<Node>, float*> bonuses[] = {{menu.Text_hp_rank, &HeroStatCalculator::Arena_Mult_HP},
                                                    {menu.Text_damage_rank, &HeroStatCalculator::Arena_Mult_Damage},
                                                    {menu.Text_armor_rank, &HeroStatCalculator::Arena_Mult_Defense},
                                                    {menu.Text_speed_rank, &HeroStatCalculator::Arena_Mult_Speed}};
    // This pass only checks, so one bad number leaves all four texts and factors as they were.
    for (std::size_t i = 0; i < std::size(bonuses); ++i)
        if (const auto percent = at(fields, first + i); !percent.empty() && !read_int(percent)) return false;
    for (auto& [text, factor] : bonuses) {
        // A percentage of 15 gives "+15%" and a factor of 1.15; an empty or absent field gives "-"
        // and 1, which changes no stat.
        const auto percent = read_int(at(fields, first++));
        text->text = percent ? "+" + std::to_string(*percent) + "%" : "-";
        *factor = percent.value_or(0) / 100.f + 1;
    }
    return true;
}

Task<> LoadData::CheckArenaReward() {
    return start_up_load(16, ServerUrls::StatGetUrl, session_form("m_checkRewardArena"), read_arena_reward);
}

Task<> LoadData::CheckRankReward() {
    return start_up_load(10, ServerUrls::StatGetUrl, session_form("m_checkRewardRank"), read_rank);
}
