/*
 * Makes a level the selected one, separately for the normal and the elite campaign, and hands the
 * campaign its stars at the current difficulty.
 */
#include "battle/map_levels.h"

#include "battle/campaing_level.h"

const std::string& Map_Levels::stars(int difficulty) const {
    // Static because a reference to it is returned. Difficulties count from 1, so 3 picks dif_3,
    // and 0 or 6 gets this.
    static const std::string none = "0";
    const std::string* marks[] = {&dif_1, &dif_2, &dif_3, &dif_4, &dif_5};
    return difficulty >= 1 && difficulty <= 5 ? *marks[difficulty - 1] : none;
}

void Map_Levels::SelectLevel() {
    auto& campaign = *Campaing_Level::CL;
    SelectedMap = this;
    if (campaign.current_campaign_type == 0) {
        SelectedLevel = Number_Level;
        campaign.PreLoadInfoLevel(stars(Campaing_Level::CurrentDifficult));
    } else {
        SelectedLevelElite = Number_Level;
        campaign.PreLoadInfoLevelElite(stars(Campaing_Level::CurrentDifficultElite));
    }
}

MEMBERS(Map_Levels, Number_Level, dif_1, dif_2, dif_3, dif_4, dif_5)
MEMBERS(Map_Levels, preview_level_data_1, preview_level_data_2, preview_level_data_3, preview_level_data_4,
        preview_level_data_5)
OPERATIONS(Map_Levels, SelectLevel)
