// The campaign's stars among the start values, and what they open.
#include "battle/battle_control.h"
#include "battle/campaing_level.h"
#include "battle/map_levels.h"
#include "engine/text.h"
#include "load/load_data.h"
#include "social/select_avatar.h"
#include "state/game_control.h"

static std::string_view progress_section(std::string_view answer) {
    std::string_view section = after_first(answer, mark::tee).value_or("");
    for (auto next : {mark::double_bar, mark::segment, mark::close_up})
        section = before_last(section, next).value_or(section);
    return section;
}

static void take_stars(std::string_view section) {
    if (!section.starts_with("!")) return;
    auto level = Campaing_Level::CL->AllCampaing_Levels.begin();
    const auto end = Campaing_Level::CL->AllCampaing_Levels.end();
    for (const Fields& stars : records(split(section.substr(1), mark::dash), 5)) {
        if (stars[0].empty()) continue;
        if (level == end) return;
        Map_Levels& won = **level++;
        won.dif_1 = stars[0];
        won.dif_2 = stars[1];
        won.dif_3 = stars[2];
        won.dif_4 = stars[3];
        won.dif_5 = stars[4];
    }
}

// Each opens when the last level is won on the difficulty below.
struct HigherDifficulty {
    Ref<Node> Campaing_Level::*icon;
    Picture Campaing_Level::*open_picture;
    void (Campaing_Level::*show_map)();
};
static constexpr HigherDifficulty higher_difficulties[] = {
    {&Campaing_Level::Icon_Difficult_hard, &Campaing_Level::Difficult_hard, &Campaing_Level::ShowMap_Hard},
    {&Campaing_Level::Icon_Difficult_hardcore, &Campaing_Level::Difficult_hardcore, &Campaing_Level::ShowMap_HardCore},
    {&Campaing_Level::Icon_Difficult_madness, &Campaing_Level::Difficult_madness, &Campaing_Level::ShowMap_Madness},
    {&Campaing_Level::Icon_Difficult_chaos, &Campaing_Level::Difficult_chaos, &Campaing_Level::ShowMap_Chaos}};

static void open_difficulties() {
    Campaing_Level& campaign = *Campaing_Level::CL;
    const auto is_won = [&](int difficulty) {
        return !campaign.AllCampaing_Levels.empty() && campaign.AllCampaing_Levels.back()->stars(difficulty) != "0";
    };
    auto show_highest_map = &Campaing_Level::ShowMap_Easy;
    for (int below = 1; const auto& [icon, open_picture, show_map] : higher_difficulties) {
        if (!is_won(below++)) continue;
        (campaign.*icon)->picture = campaign.*open_picture;
        (campaign.*icon)->resize({160, 140});
        show_highest_map = show_map;
    }
    Battle_Control::can3xSpeed = is_won(1);
    Campaing_Level::CurrentDifficult = 0;  // so that the map is drawn anew
    (campaign.*show_highest_map)();
}

// Avatar frames that the campaign earns, by the levels won on all difficulties together.
static void unlock_frames(int levels_won) {
    constexpr std::pair<int, int> frames[] = {{269, 1}, {537, 2}, {805, 3}, {1072, 10}};
    for (auto& [needed, place] : frames) {
        const auto frame = at(Game_Control::GC->All_AvatarFrame_list, place);
        if (levels_won < needed || !frame) continue;
        frame->Block_image->hide();
        frame->Avatar_image->material.clear();
    }
}

void LoadData::ParseStartValuesThird(const std::string& answer) {
    take_stars(progress_section(answer));
    open_difficulties();
    unlock_frames(Campaing_Level::CL->total_lastLevel);
}
