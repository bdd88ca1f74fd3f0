// The stars that the player has won on the levels of both campaigns, and what they open.
#include "battle/battle_control.h"
#include "battle/campaing_level.h"
#include "battle/map_levels.h"
#include "engine/text.h"
#include "load/load_data.h"
#include "net/server_urls.h"
#include "social/select_avatar.h"
#include "state/game_control.h"

namespace {

// Members of Campaing_Level, applied to the campaign that CL holds only when open_difficulties
// runs.
struct HigherDifficulty {
    Ref<Node> Campaing_Level::*icon;
    Picture Campaing_Level::*open_picture;
    void (Campaing_Level::*show_map)();
};

struct CampaignMap {
    std::vector<Ref<Map_Levels>> Campaing_Level::*levels;
    // Refers to the static itself, so open_difficulties can reset it although both maps are const.
    int& shown_difficulty;
    void (Campaing_Level::*show_easy_map)();
    HigherDifficulty higher[4];  // each opens when the last level is won on the difficulty below
};

using Maps = Campaing_Level;
const CampaignMap normal{&Maps::AllCampaing_Levels,
                         Maps::CurrentDifficult,
                         &Maps::ShowMap_Easy,
                         {{&Maps::Icon_Difficult_hard, &Maps::Difficult_hard, &Maps::ShowMap_Hard},
                          {&Maps::Icon_Difficult_hardcore, &Maps::Difficult_hardcore, &Maps::ShowMap_HardCore},
                          {&Maps::Icon_Difficult_madness, &Maps::Difficult_madness, &Maps::ShowMap_Madness},
                          {&Maps::Icon_Difficult_chaos, &Maps::Difficult_chaos, &Maps::ShowMap_Chaos}}};
const CampaignMap elite{
    &Maps::AllCampaing_Levels_Elite,
    Maps::CurrentDifficultElite,
    &Maps::ShowMap_Easy_Elite,
    {{&Maps::Icon_Difficult_hard_elite, &Maps::Difficult_hard, &Maps::ShowMap_Hard_Elite},
     {&Maps::Icon_Difficult_hardcore_elite, &Maps::Difficult_hardcore, &Maps::ShowMap_HardCore_Elite},
     {&Maps::Icon_Difficult_madness_elite, &Maps::Difficult_madness, &Maps::ShowMap_Madness_Elite},
     {&Maps::Icon_Difficult_chaos_elite, &Maps::Difficult_chaos, &Maps::ShowMap_Chaos_Elite}}};

// Five fields for each level: its stars on every difficulty.
void take_stars(const CampaignMap& map, std::string_view stars_of_levels) {
    auto& levels = *Campaing_Level::CL.*map.levels;
    auto level = levels.begin();
    for (const Fields& stars : records(split(stars_of_levels, mark::dash), 5)) {
        // A record with an empty first field uses up no level: the next record takes the level
        // that this one would have had. The fields 3 2 0 0 0 1 0 0 0 0 give the first level 3 and
        // 2 on its lowest difficulties and the second level 1 on the lowest. Records beyond the
        // last level are ignored.
        if (stars[0].empty()) continue;
        if (level == levels.end()) return;
        Map_Levels& won = **level++;
        won.dif_1 = stars[0];
        won.dif_2 = stars[1];
        won.dif_3 = stars[2];
        won.dif_4 = stars[3];
        won.dif_5 = stars[4];
    }
}

// The last level alone decides. A map without levels counts as not won, which also keeps back()
// off an empty list.
bool is_won(const CampaignMap& map, int difficulty) {
    const auto& levels = *Campaing_Level::CL.*map.levels;
    return !levels.empty() && levels.back()->stars(difficulty) != "0";
}

void open_difficulties(const CampaignMap& map) {
    Campaing_Level& campaign = *Campaing_Level::CL;
    auto show_highest_map = map.show_easy_map;
    // The count goes up even when an entry is skipped, so it stays in step with the list. If the
    // last level is won on 1 and 2 only, the hard and hardcore icons open, and the later one
    // leaves ShowMap_HardCore as the map to show. With nothing won it stays the easy map.
    for (int below = 1; const auto& [icon, open_picture, show_map] : map.higher) {
        if (!is_won(map, below++)) continue;
        (campaign.*icon)->picture = campaign.*open_picture;
        (campaign.*icon)->resize({160, 140});
        show_highest_map = show_map;
    }
    map.shown_difficulty = 0;  // so that the map is drawn anew
    (campaign.*show_highest_map)();
}

// Avatar frames that the campaign earns, by the levels won on all difficulties together.
void unlock_frames(int levels_won) {
    constexpr std::pair<int, int> frames[] = {{269, 1}, {537, 2}, {805, 3}, {1072, 10}};
    // With 600 levels won, 269 and 537 are reached, so the frames at places 1 and 2 open. Nothing
    // here locks a frame again.
    for (auto& [needed, place] : frames) {
        const auto frame = at(Game_Control::GC->All_AvatarFrame_list, place);
        if (levels_won < needed || !frame) continue;
        frame->Block_image->hide();
        frame->Avatar_image->material.clear();
    }
}

// Cuts the tail off mark by mark; an absent mark cuts nothing, and without the tee the section is
// empty. The result is a view into start_values, which must outlive it.
std::string_view progress_section(std::string_view start_values) {
    std::string_view section = after_first(start_values, mark::tee).value_or("");
    for (auto next : {mark::double_bar, mark::segment, mark::close_up})
        section = before_last(section, next).value_or(section);
    return section;
}

}  // namespace

void LoadData::ParseStartValuesThird(const std::string& answer) {
    const std::string_view section = progress_section(answer);
    // The stars go first, because is_won reads them from the levels. Without the "!" the levels
    // keep the stars they have, and the steps below go by those.
    if (section.starts_with("!")) take_stars(normal, section.substr(1));
    open_difficulties(normal);
    Battle_Control::can3xSpeed = is_won(normal, 1);
    unlock_frames(Campaing_Level::CL->total_lastLevel);
}

Task<> LoadData::LoadEliteCampaign() {
    return start_up_load(25, ServerUrls::StatGetUrl, session_form("m_get_camp_elite_New"),
                         [](const std::string& answer) {
                             take_stars(elite, answer);
                             open_difficulties(elite);
                             return true;
                         });
}
