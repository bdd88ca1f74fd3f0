// The labyrinth's map: locations to explore, and zones between them that can be improved.
#pragma once

#include "engine/engine.h"

class Map_Labyrinth : public Component {
public:
    int levelLocation = 0;  // the hardest level won here
    int changes = 0;        // today's blessings less curses of the zones around
    bool is_open = false;

    SCENE_MEMBERS(int, numberLocation,  // from 1
                  weather)              // its terrain: 1 grass, 2 winter, 3 fire
    std::vector<Ref<Map_Labyrinth>> Near_location;
    SCENE_MEMBERS(Nodes, Near_line)  // the way to each of those
    SCENE_NODES(Text_level_location, Icon_Buff, Icon_Debuff, Text_count_Buff)
    SCENE_NODES(CircleCanEnter)  // the player stands here

    void LineCreate();  // shows the ways to neighbours that are open too
};

class Zone_Labyrinth : public Component {
public:
    int level_zone = 1;
    int changes = 0;                           // today's blessing, or curse when negative
    std::vector<Ref<Map_Labyrinth>> Near_map;  // the locations around

    SCENE_MEMBERS(int, number_zone,
                  weather)              // its runes: 1 earth, 2 ice, 3 fire
    SCENE_MEMBERS(bool, texture_ready)  // there is a picture for each level
    SCENE_NODES(UpZoneButton)

    void CheckShowZone();  // it can be improved when all around it have been won at its level
};

class Labyrinth : public Component {
public:
    static inline Ref<Labyrinth> Lab;
    // What the player has chosen: the difficulty, 1 to 15, the location, from 1, and with it the terrain.
    static inline int SelectedLevel = 0, SelectedMap = 0, SelectedWeather = 0;
    static inline Ref<Zone_Labyrinth> SelectedZone;  // to be improved

    bool lab_is_loaded = false;
    bool _lab_changes_map = false;   // today's blessing or curse is chosen
    bool _rune_already_get = false;  // today's runes are collected
    int Try_Enter = 0;               // entries left today
    int HaveMap = 0;                 // the location where the player stands
    int openedMap = 0;               // how many are open
    int changedMap = 0;              // moves to another location today; each makes the next dearer
    int Lab_best_upgrade_zone = 0;   // all zone upgrades so far
    float percent_best_synth = 0;    // what they add to the chance of the best leader synthesis
    int income_rune_earth = 0, income_rune_ice = 0, income_rune_fire = 0;       // a day
    std::vector<int> Cost_Upgrade_Gold, Cost_Upgrade_Ingote, Cost_Upgrade_Exp;  // by the zone's level - 1

    std::vector<Ref<Map_Labyrinth>> Array_Map_Lab;  // location n is entry n - 1
    std::vector<Ref<Zone_Labyrinth>> ZoneLab;       // in the order of the server's answers

    SCENE_NODES(Panel_Labyrinth, Button_BlessZone, Button_CurseZone, Text_bless_zone_button, Text_curse_zone_button,
                ButtonGetRune, icon_getlab_rune, Red_Point_LabRune)
    SCENE_NODES(Button_RefreshLabLevel, Text_LabChangeMapCost, Button_ChangeLocationLab)  // to another location

    // The window that improves a zone: what it costs, and what the zone is before and after.
    SCENE_NODES(Text_cost_zone_gold, Text_cost_zone_ingot, Text_cost_zone_exp, Text_zone_have_gold,
                Text_zone_have_ingot, Text_zone_have_exp, Button_UpgradeZone)
    SCENE_NODES(Image_Preview_zone_1, Image_Preview_zone_2, Text_preview, Text_preview_zone_1, Text_preview_zone_2,
                text_best_synt_chance_before, text_best_synt_chance_after, icon_rune_upgrade_zone_1,
                icon_rune_upgrade_zone_2, text_rune_income_1, text_rune_income_2)

    static Ref<Map_Labyrinth> selected_location();  // none before one is chosen

    void PreviewLevel(const Map_Labyrinth& location);  // chooses it
    void SelectFirstLevel();  // until there is a map to tap: level 1 of the first location, and on to the formation
    // The selected level was won: the energy that is left, and the locations that this opens. The player goes on to the
    // last of them.
    void NewLabVisual(const std::string& progress);

    // The chosen difficulty: the energy that it takes, the way to its battle, and to a victory without one where its
    // icon allows that.
    SCENE_NODES(Text_Have_Energy_Lab, Button_Select_Hero_Labyrinth, Button_WinLab_auto)
    SCENE_MEMBERS(Nodes, icon_auto_available)
    void show_energy();

    void CheckReputation();      // shows the player's reputation, good in blue and bad in red
    void CheckRewardForReput();  // marks the rewards that it has earned

protected:
    void wake() override { Lab = this; }

private:
    void discover(Map_Labyrinth& location);
    void go_to(Map_Labyrinth& location);
};
