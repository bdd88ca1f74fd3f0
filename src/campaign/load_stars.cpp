// The stars won on both campaign maps, and the rewards that wait for them.
#include "campaign/campaing_level.h"
#include "campaign/star_chests.h"
#include "net/load_data.h"
#include "net/server_urls.h"
#include "net/take_fields.h"

static bool read_stars(const StarMap& map, const std::string& answer) {
    const Fields fields = split(answer, mark::dash);
    const auto rewards = read_star_rewards(fields, 1, 4);
    int total = 0;
    if (!rewards || !take_fields(fields, {{0, total}})) return false;
    show_star_rewards(map, *rewards);
    show_star_total(map, total);
    return true;
}

// Both maps are asked for the difficulty that the normal one shows.
static Form star_form(std::string_view method) {
    return session_form(method).add("difficult", Campaing_Level::CurrentDifficult);
}

Task<> LoadData::CheckCampaignStars() {
    return start_up_load(9, ServerUrls::StatGetUrl, star_form("m_check_starCampaing"),
                         [](const std::string& answer) { return read_stars(normal_stars(), answer); });
}

Task<> LoadData::CheckCampaignStarsElite() {
    return start_up_load(26, ServerUrls::StatGetUrl, star_form("m_check_starCampaing_Elite"),
                         [](const std::string& answer) { return answer.empty() || read_stars(elite_stars(), answer); });
}
