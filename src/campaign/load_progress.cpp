// The stars that the player has won on the levels of both campaigns, and what they open.
#include "battle/battle_control.h"
#include "campaign/campaign_map.h"
#include "campaign/frames_of_campaign.h"
#include "campaign/map_levels.h"
#include "engine/text.h"
#include "menu/game_control.h"
#include "net/load_data.h"
#include "net/server_urls.h"
#include "player/select_avatar.h"
#include "shop/iap_control.h"
#include "story/tutorial.h"

namespace {

// Five fields for each level: its stars on every difficulty.
void take_stars(const CampaignMap& map, std::string_view stars_of_levels) {
    // Records and levels are matched by order alone. A record that starts with an empty field uses
    // up no level, and records beyond the last level are ignored. The record size of 5 is also the
    // length of star_texts, so the two must change together.
    auto level = map.levels.begin();
    for (const Fields& stars : records(split(stars_of_levels, mark::dash), 5)) {
        if (stars[0].empty()) continue;
        if (level == map.levels.end()) return;
        Map_Levels& won = **level++;
        for (std::size_t i = 0; i < stars.size(); ++i) won.*Map_Levels::star_texts[i] = stars[i];
    }
}

void unlock_frames() {
    // Every frame up to the reached level is allowed again on each call: 540 passes 269 and 537,
    // which opens frames 2 and 3. allow_frame counts from 0, hence the 1 taken off.
    for (auto [level, number] : frames_of_campaign)
        if (Campaing_Level::CL->total_lastLevel >= level) allow_frame(number - 1, true);
}

// Each cut is made only if its mark is found; otherwise the section stays as it is. The result is
// a view into start_values and must not outlive it.
std::string_view progress_section(std::string_view start_values) {
    std::string_view section = after_first(start_values, mark::tee).value_or("");
    for (auto next : {mark::double_bar, mark::segment, mark::close_up})
        section = before_last(section, next).value_or(section);
    return section;
}

}  // namespace

void LoadData::ParseStartValuesThird(const std::string& answer) {
    const std::string_view section = progress_section(answer);
    const CampaignMap map = normal_map();
    if (section.starts_with("!")) take_stars(map, section.substr(1));
    map.open_difficulties();
    // Loading sets this either way, whereas open_what_campaign_earns can only turn it on.
    Battle_Control::can3xSpeed = map.is_won(1);
    unlock_frames();
}

void open_what_campaign_earns() {
    if (normal_map().is_won(1)) Battle_Control::can3xSpeed = true;
    unlock_frames();
    Tutorial::TUT->CheckOpenButtons();
    IAP_Control::IAPC->CheckCamp1();
    IAP_Control::IAPC->CheckCamp2();
}

void LoadData::ParseEliteCampaignProgress(const std::string& answer) {
    const CampaignMap map = elite_map();
    take_stars(map, answer);
    map.open_difficulties();
}

Task<> LoadData::LoadEliteCampaign() {
    // The parser returns nothing, so the comma supplies the true: no answer is reported as failed.
    return start_up_load(25, ServerUrls::StatGetUrl, session_form("m_get_camp_elite_New"),
                         [this](const std::string& answer) { return ParseEliteCampaignProgress(answer), true; });
}
