// One of the two campaign maps. What is done with a map is written once, over this.
#pragma once

#include "campaign/campaing_level.h"
#include "net/load_data.h"

constexpr int levels_of_a_map = 268;  // on each difficulty
// They are spread over the locations as evenly as they go.
constexpr int last_level_of(int location) { return levels_of_a_map * location / int(std::tuple_size<MapPieces>()); }
constexpr int location_of(int level) {
    int location = 1;
    while (last_level_of(location) < level) ++location;
    return location;
}

// Of a battle; one that fights itself takes passes, too.
struct BattlePrice {
    int energy, passes;
};
constexpr BattlePrice normal_price{5, 1}, elite_price{10, 2};

struct StarMap;

struct CampaignMap {
    std::vector<Ref<Map_Levels>>& levels;
    const MapPieces& pieces;
    int& difficulty;                               // the one shown, 0 before the first
    int& total_last_level;                         // the newest open one, counted on through all difficulties
    int& last_level;                               // the furthest open one, as a place in the levels
    int& selected_level;                           // its number, 0 for none
    std::array<Ref<Node>, 4> higher_difficulties;  // icons in the menu, from hard to chaos
    Ref<Node> difficulty_menu, difficulty_icon, difficulty_name;
    Ref<Node> level_window, level_title, level_info, auto_battles;
    int energy;  // for a battle
    Ref<Node> battle_button, battle_energy, auto_energy;

    // The locations, 1 to 20: the one in view, and the one whose title is shown.
    Ref<Node> scroll, title;
    int &location, &titled_location;
    const Nodes& quick_icons;

    Ref<Node> enemy_bonus, enemy_bonus_text;  // how much stronger they are than on easy

    StarMap (*stars)();  // their total, and the rewards that wait for them

    const std::vector<Ref<Friend_info>>& friends;  // markers of how far they have come
    Task<> (LoadData::*load_friends)();

    bool is_won(int difficulty) const;  // up to the last level
    void show(int difficulty) const;
    void write_names() const;           // of the location and of the difficulty
    void close_difficulties() const;    // their menu, even while it opens
    bool take_result(int stars) const;  // of the selected level; true: the next one has opened
    int unlock_difficulties() const;    // in the menu; how many are new there
    void open_difficulties() const;     // those that are won so far and the next one, which is shown

    void show_energy() const;  // whether it is enough for a battle

    void find_location() const;  // after the view has moved
    void go_to(int location) const;
};

// The level buttons of a map, along the road through its pieces.
std::vector<Ref<Map_Levels>> lay_out_levels(const MapPieces& pieces);

// Battle speed, avatar frames and menus that the progress on the normal map opens.
void open_what_campaign_earns();

CampaignMap normal_map();
CampaignMap elite_map();
CampaignMap shown_map();  // the one that the player is on
