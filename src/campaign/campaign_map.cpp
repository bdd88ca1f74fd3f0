/*
 * Holds what the normal and the elite campaign map do alike: laying out level buttons, showing a
 * difficulty, opening levels and difficulties, and taking the result of a battle. A CampaignMap
 * consists mostly of references into Campaing_Level, Game_Control and Map_Levels, so its const
 * methods still change the game's state, and a copy works on the same map. The levels must be laid
 * out first; open_difficulties() then picks a difficulty and show() draws it, and after each
 * battle take_result() carries the progress on. What is open follows from the stars kept by the
 * level buttons.
 */
#include "campaign/campaign_map.h"

#include "campaign/map_levels.h"
#include "campaign/scroll_visible_optimization.h"
#include "campaign/star_chests.h"
#include "chat/chat.h"
#include "engine/scene_files.h"
#include "engine/terrain/terrain.h"
#include "engine/words.h"
#include "menu/game_control.h"
#include "menu/int_to_text.h"
#include "net/error_list.h"
#include "player/energy_control.h"
#include "settings/composed_texts.h"

// Put together anew on each call. Campaing_Level::CL and Game_Control::GC must be set by then.
CampaignMap normal_map() {
    Campaing_Level& campaign = *Campaing_Level::CL;
    Game_Control& menu = *Game_Control::GC;
    return {.levels = campaign.AllCampaing_Levels,
            .pieces = campaign.AllScroll_Map,
            .difficulty = Campaing_Level::CurrentDifficult,
            .total_last_level = campaign.total_lastLevel,
            .last_level = campaign.lastLevel,
            .selected_level = Map_Levels::SelectedLevel,
            .higher_difficulties = {campaign.Icon_Difficult_hard, campaign.Icon_Difficult_hardcore,
                                    campaign.Icon_Difficult_madness, campaign.Icon_Difficult_chaos},
            .difficulty_menu = menu.Panel_Select_Difficult,
            .difficulty_icon = campaign.Icon_Selected_Difficult,
            .difficulty_name = campaign.Text_Select_Diff,
            .level_window = menu.Panel_Select_Level_Map,
            .level_title = campaign.Text_Selected_Level,
            .level_info = menu.Ramka_Level_Info,
            .auto_battles = menu.Ramka_AutoBattle,
            .energy = normal_price.energy,
            .battle_button = menu.Button_Select_Hero_Campaing,
            .battle_energy = menu.Text_Have_Energy_battle,
            .auto_energy = menu.Text_Have_Energy_auto,
            .scroll = menu.Scroll_map,
            .title = menu.Text_Name_Location,
            .location = menu.Map_Pos,
            .titled_location = menu.Map_Name_index,
            .quick_icons = menu.Fast_Map_icons,
            .enemy_bonus = menu.PowerMapActive,
            .enemy_bonus_text = menu.Text_PowerMapActive,
            .stars = normal_stars,
            .friends = campaign.FriendArray,
            .load_friends = &LoadData::FriendsCampaing};
}

CampaignMap elite_map() {
    // Static because the map keeps only a reference to the list, which has to outlive this call.
    static const Nodes no_icons;
    Campaing_Level& campaign = *Campaing_Level::CL;
    Game_Control& menu = *Game_Control::GC;
    return {.levels = campaign.AllCampaing_Levels_Elite,
            .pieces = campaign.AllScroll_Map_Elite,
            .difficulty = Campaing_Level::CurrentDifficultElite,
            .total_last_level = campaign.total_lastLevel_elite,
            .last_level = campaign.lastLevel_elite,
            .selected_level = Map_Levels::SelectedLevelElite,
            .higher_difficulties = {campaign.Icon_Difficult_hard_elite, campaign.Icon_Difficult_hardcore_elite,
                                    campaign.Icon_Difficult_madness_elite, campaign.Icon_Difficult_chaos_elite},
            .difficulty_menu = menu.Panel_Select_Difficult_Elite,
            .difficulty_icon = campaign.Icon_Selected_Difficult_Elite,
            .difficulty_name = campaign.Text_Select_Diff_Elite,
            .level_window = menu.Panel_Select_Level_Map_Elite,
            .level_title = campaign.Text_Selected_Level_Elite,
            .level_info = menu.Ramka_Level_Info_Elite,
            .auto_battles = menu.Ramka_AutoBattle_Elite,
            .energy = elite_price.energy,
            .battle_button = menu.Button_Select_Hero_Campaing_Elite,
            .battle_energy = menu.Text_Have_Energy_battle_Elite,
            .auto_energy = menu.Text_Have_Energy_auto_Elite,
            .scroll = menu.Scroll_map_Elite,
            .title = menu.Text_Name_Location_Elite,
            .location = menu.Map_Pos_Elite,
            .titled_location = menu.Map_Name_index_Elite,
            .quick_icons = no_icons,
            .enemy_bonus = menu.PowerMapActiveElite,
            .enemy_bonus_text = menu.Text_PowerMapActive_Elite,
            .stars = elite_stars,
            .friends = campaign.FriendArray_elite,
            .load_friends = &LoadData::FriendsCampaingElite};
}

CampaignMap shown_map() { return Campaing_Level::CL->current_campaign_type == 0 ? normal_map() : elite_map(); }

// Where a wide window shows more of a location, its road goes on evenly.
static void go_on_aside(Node& land, Vec2 border) {
    Node& road = *add_piece("Map_road_aside", &land);
    const float half = road.size().y / 2;
    // The sign of border.x tells the side. The piece reaches from the land's outer edge to the
    // border and keeps its own height, centred on the height at which the road arrives.
    const Vec2 low{border.x, border.y - half}, high{border.x, border.y + half};
    *road.stretch = border.x < 0 ? Stretch{{0, 0.5f}, {0.5f, 0.5f}, {0, low.y}, high}
                                 : Stretch{{0.5f, 0.5f}, {1, 0.5f}, low, {0, high.y}};
}

// Levels are numbered on through the locations, so the one at place i has the number i + 1. show()
// and take_result() count on this order. The first empty piece ends the layout.
std::vector<Ref<Map_Levels>> lay_out_levels(const MapPieces& pieces) {
    constexpr float width = 1120;
    std::vector<Ref<Map_Levels>> levels;
    for (int location = 1; auto& piece : pieces) {
        if (!piece) break;
        Node* land = piece->node();
        const Node& road = *add_piece("Map_road", land);
        road.child(0)->picture = Picture("Map_road_" + std::to_string(location));
        // Here x is measured from the middle of the road. It becomes a share from 0 to 1 along it,
        // and the height comes back in halves of the road's own height.
        const auto place = [&](float x) {
            const float height = road_height(location, x / road.size().x + 0.5f);
            return Vec2{x, road.position.y + road.size().y / 2 * height};
        };
        for (float side : {-0.5f, 0.5f}) go_on_aside(*land, place(side * road.size().x));
        // Location 3 begins after 26 levels and ends with 40, so it gets 14 buttons, numbered 27
        // to 40.
        const int first = int(levels.size()), count = last_level_of(location) - first;
        for (int i = 0; i < count; ++i) {
            Node* button = add_piece("Map_level", land);
            // Each button stands in the middle of an equal slot: 14 of them are 80 apart, from
            // -520 to 520.
            button->position = place(width * ((i + 0.5f) / count - 0.5f));
            Map_Levels* level = button->get<Map_Levels>();
            level->Number_Level = first + i + 1;
            level->Location = location;
            levels.push_back(level);
        }
        ++location;
    }
    return levels;
}

// The last level stands for the whole difficulty. A map without levels counts as not won.
bool CampaignMap::is_won(int difficulty) const { return !levels.empty() && levels.back()->stars(difficulty) != "0"; }

// Takes 1 to 5; the 0 that stands for no difficulty shown would reach before the array.
static Picture difficulty_picture(int difficulty) {
    const Campaing_Level& c = *Campaing_Level::CL;
    return std::array{c.Difficult_easy, c.Difficult_hard, c.Difficult_hardcore, c.Difficult_madness,
                      c.Difficult_chaos}[difficulty - 1];
}

void CampaignMap::close_difficulties() const {
    // A menu at scale 0 is closed already, and playing this would make it flash up.
    if (difficulty_menu->scale.x > 0) difficulty_menu->play("an_Close_Select_Diff");
}

void CampaignMap::write_names() const {
    title->text = localized("Map_name_" + std::to_string(location));
    // Before the first difficulty is shown only the location has a name to write.
    if (difficulty == 0) return;
    difficulty_name->text = localized("Dif_" + std::to_string(difficulty));
    // The factor becomes a percentage on top: 2 gives 100.
    enemy_bonus_text->text = localized("power_map_enemy", (Campaing_Level::enemy_factor(difficulty) - 1) * 100);
}
ENGINE_AT_START(composed_texts().push_back([] {
    for (const CampaignMap& map : {normal_map(), elite_map()}) {
        // This writes through the reference into the map's own location. One still at 0 becomes 1,
        // so that an existing name is asked for.
        map.location = std::clamp(map.location, 1, int(std::tuple_size<MapPieces>()));
        map.write_names();
    }
});)

void CampaignMap::show(int wanted) const {
    // Comes before the checks, so the menu closes even if the choice is refused or changes
    // nothing.
    close_difficulties();
    if (wanted == difficulty) return;
    // A difficulty needs the one below it to be won. A refusal leaves the map as it was.
    if (wanted > 1 && !is_won(wanted - 1)) return ErrorList::CheckError("Error: 10006");

    difficulty = wanted;
    difficulty_icon->picture = difficulty_picture(difficulty);
    write_names();
    enemy_bonus->show(difficulty > 1);
    selected_level = last_level = 0;
    bool after_won = true;
    for (int place = 0; auto& level : levels) {
        // A level is open if it or the one before it is won; the first is open in any case. Stars
        // of 3, 1, 0, 0 open three levels and leave last_level at 2, the place of the third.
        const bool won = level->stars(difficulty) != "0", open = won || after_won;
        level->node()->show(open);
        // The label counts on through the difficulties: level 5 on the third reads 5 + 268 * 2 =
        // 541.
        level->Text_number_level->text = std::to_string(level->Number_Level + levels_of_a_map * (difficulty - 1));
        level->show_stars(difficulty);
        if (open) last_level = place;
        after_won = won;
        ++place;
    }
    if (!levels.empty()) go_to(levels[last_level]->Location);
    // The markers belong to the difficulty, so they are loaded again after each change, by the
    // loader of this map.
    LoadData& loads = *LoadData::LD;
    loads.start((loads.*load_friends)());
}

// Goes up from easy and stops at the first difficulty that is not won. An icon counts as new only
// while its picture differs, so a second call without progress returns 0.
int CampaignMap::unlock_difficulties() const {
    int unlocked = 0, below = 1;
    for (Ref<Node> icon : higher_difficulties) {
        if (!is_won(below)) break;
        const Picture open = difficulty_picture(++below);
        // Has to compare before the next line sets the picture, or nothing would ever count as
        // new.
        unlocked += icon->picture != open;
        icon->picture = open;
        icon->resize({160, 140});
    }
    return unlocked;
}

void CampaignMap::open_difficulties() const {
    // Brings the icons up to date with earlier progress. Otherwise the next win of a last level
    // would count old difficulties as new and raise total_last_level too far.
    unlock_difficulties();
    int highest = 1;
    while (highest < 5 && is_won(highest)) ++highest;
    difficulty = 0;  // so that the map is drawn anew
    show(highest);
}

bool CampaignMap::take_result(int stars) const {
    // The selected number counts from 1, so one less is the place of the level just played, and
    // the number itself the place of the next. With none selected there is nothing to do.
    const Ref<Map_Levels> level = at(levels, selected_level - 1), next = at(levels, selected_level);
    if (!level) return false;
    // A defeat is passed on as well, before the return below.
    level->take_stars(difficulty, stars);
    if (stars == 0) return false;
    level->show_stars(difficulty);
    if (!next) {  // the first level of the next difficulty opens, and the chat tells of the victory
        // Winning the last level again unlocks nothing new and so adds 0.
        total_last_level += unlock_difficulties();
        if (Chat::CH && Chat::CH->outcome_campaign) Chat::CH->timer_check_chat = 0;
        return false;
    }
    // The next level was open before, so this was a replay and the counters must not rise again.
    if (next->node()->shown()) return false;
    next->node()->show();
    next->node()->opacity = 0;  // until it is presented
    // After level 13 this is 13, the place of level 14. That one belongs to location 2, so go_to()
    // below moves the view there.
    last_level = selected_level;
    ++total_last_level;
    go_to(next->Location);
    return true;
}

void CampaignMap::show_energy() const {
    const int owned = EnergyControl::Cur_Energy;
    enable(battle_button, owned >= energy);
    // Both texts get the price of a single battle. While several are being chosen,
    // AutoBattles::show_price() writes over auto_energy.
    battle_energy->text = auto_energy->text = std::to_string(energy) + "/" + IntToText::CheckNumber(owned);
}
