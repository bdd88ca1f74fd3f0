/*
 * Reads and writes a level's stars and preview texts by difficulty, and handles the tap on its
 * button. The accessors go through tables of member pointers, so a difficulty outside 1 to 5 reads
 * a default and writes nothing. A tap records the selection first, then has the campaign fill the
 * window, and opens it last, because the filling reads the selected level.
 */
#include "campaign/map_levels.h"

#include "campaign/campaign_map.h"
#include "engine/numbers.h"
#include "engine/words.h"
#include "menu/control_panel.h"
#include "menu/game_control.h"
#include "story/story.h"

OPERATIONS(Map_Levels, SelectLevel)

static bool is_difficulty(int number) { return number >= 1 && number <= 5; }

const std::string& Map_Levels::stars(int difficulty) const {
    // Static, because the caller gets a reference that has to outlive the call.
    static const std::string none = "0";
    return is_difficulty(difficulty) ? this->*star_texts[difficulty - 1] : none;
}

const std::string& Map_Levels::preview(int difficulty) const {
    static const std::string none;
    return is_difficulty(difficulty) ? this->*previews[difficulty - 1] : none;
}

void Map_Levels::take_stars(int difficulty, int won) {
    if (is_difficulty(difficulty)) this->*star_texts[difficulty - 1] = std::to_string(won);
}

void Map_Levels::show_stars(int difficulty) const {
    const Game_Control& menu = *Game_Control::GC;
    // Stars are kept as text; one that is no number counts as 0 and leaves all places grey. With 2
    // won, places 0 and 1 turn gold.
    const int won = read_int(stars(difficulty)).value_or(0);
    for (int place = 0; place < int(Stars.size()); ++place)
        Stars[place]->picture = place < won ? menu.Star_Map_gold : menu.Star_Map_Gray;
}

static bool has_told_its_story(const Map_Levels& level) {
    // Stars on easy show that the level has been won, so its story can be offered again.
    return Campaing_Level::CurrentDifficult == 1 && level.dif_1 != "0" && Story::ST->tells(level.Number_Level);
}

void Map_Levels::SelectLevel() {
    const CampaignMap map = shown_map();
    map.close_difficulties();
    SelectedMap = this;
    map.selected_level = Number_Level;
    map.level_title->text = localized("level", Text_number_level->text);
    map.level_info->show();
    map.auto_battles->hide();
    map.show_energy();

    Campaing_Level& campaign = *Campaing_Level::CL;
    const bool normal = campaign.current_campaign_type == 0;
    Story::ST->Text_repeat_story->show(normal && has_told_its_story(*this));
    if (normal) {
        if (map.difficulty == 1) Story::move_on({{1, 2}, {7, 8}, {13, 14}, {20, 21}, {25, 26}, {30, 31}});
        campaign.PreLoadInfoLevel(stars(map.difficulty));
    } else {
        campaign.PreLoadInfoLevelElite(stars(map.difficulty));
    }
    const Ref<Control_Panel> opener = node()->get<Control_Panel>();
    // The button gets its target at the tap, before OpenPanel uses it, so one kind of button
    // serves both maps.
    opener->Target = map.level_window;
    opener->OpenPanel();
}
