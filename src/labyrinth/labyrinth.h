// The labyrinth's map: locations to explore, and zones between them that can be improved.
#pragma once

#include "engine/engine.h"

class Control_Panel;
class Item;
class Zone_Labyrinth;

class Map_Labyrinth : public Component {
public:
    int levelLocation = 0;  // the hardest level won here
    int changes = 0;        // today's blessings less curses of the zones around
    bool is_open = false;

    SCENE_MEMBERS(int, numberLocation,  // from 1
                  weather)              // its terrain: 1 grass, 2 winter, 3 fire
    std::vector<Ref<Map_Labyrinth>> Near_location;
    std::vector<Ref<Zone_Labyrinth>> Near_Zone;
    SCENE_MEMBERS(Nodes, Near_line)  // the way to each of the locations
    SCENE_NODES(Text_level_location, Icon_Buff, Icon_Debuff, Text_count_Buff)
    SCENE_NODES(CircleCanEnter)  // the player stands here

    void LineCreate();  // shows the ways to neighbours that are open too
    void show_level() const;
    void show_changes() const;
    int level_around() const;  // of the lowest zone; what is below it can be won without a battle
};

class Zone_Labyrinth : public Component {
public:
    int level_zone = 1;
    int changes = 0;                           // today's blessing, or curse when negative
    std::vector<Ref<Map_Labyrinth>> Near_map;  // the locations around

    SCENE_MEMBERS(int, number_zone,
                  weather)              // its runes: 1 earth, 2 ice, 3 fire
    SCENE_MEMBERS(bool, texture_ready)  // there is a picture for each level
    SCENE_NODES(UpZoneButton, Text_level_zone)

    void CheckShowZone();  // it can be improved when all around it have been won at its level
    void show_level() const;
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
    int income_rune_earth = 0, income_rune_ice = 0, income_rune_fire = 0;  // a day
    // By the zone's level - 1; the last level has none.
    std::vector<int> Cost_Upgrade_Gold = std::vector<int>(14), Cost_Upgrade_Ingote = Cost_Upgrade_Gold,
                     Cost_Upgrade_Exp = Cost_Upgrade_Gold;

    std::vector<Ref<Map_Labyrinth>> Array_Map_Lab;  // location n is entry n - 1
    std::vector<Ref<Zone_Labyrinth>> ZoneLab;       // in the order of the server's answers
    static Ref<Map_Labyrinth> selected_location();  // none before one is chosen

    // --- The map ---

    SCENE_NODES(Panel_Labyrinth, Scroll_lab, Content_Lab, Text_Stone_Green, Text_Stone_Blue, Text_Stone_Red)
    Task<> OpenLabMap();     // loads it and opens its screen
    Task<> OpenChangeLab();  // later only the blessings and curses may have changed
    void CenterLocation();   // moves it to where the player stands
    void go_to(Map_Labyrinth& location);
    void change_zones(std::span<const int> blessings);  // of each zone; curses are below 0
    void LoadTextureLabZone();
    void show_rune_income();
    void tell_rune_income() const;
    // The selected level was won: the energy that is left, and the locations that this opens. The player goes on to the
    // last of them.
    void NewLabVisual(const std::string& progress);

    SCENE_NODES(Button_RefreshLabLevel, Text_LabChangeMapCost, Button_ChangeLocationLab)  // to another location
    SCENE_MEMBERS(Ref<Control_Panel>, Button_Close_RefreshLabMap)
    void M_ChangeLocation();

    SCENE_NODES(ButtonGetRune, icon_getlab_rune, Red_Point_LabRune)
    void M_GetRune();

    // --- The window that improves a zone: what it costs, and what the zone is before and after ---

    SCENE_NODES(Text_cost_zone_gold, Text_cost_zone_ingot, Text_cost_zone_exp, Text_zone_have_gold,
                Text_zone_have_ingot, Text_zone_have_exp, Button_UpgradeZone)
    SCENE_NODES(Image_Preview_zone_1, Image_Preview_zone_2, Text_preview, Text_preview_zone_1, Text_preview_zone_2,
                text_best_synt_chance_before, text_best_synt_chance_after, icon_rune_upgrade_zone_1,
                icon_rune_upgrade_zone_2, text_rune_income_1, text_rune_income_2)
    SCENE_MEMBERS(Ref<Control_Panel>, ButtonCloseZoneUpgrade)
    void M_UpgradeZone();

    // --- Today's blessing or curse, and the reputation that it earns ---

    SCENE_NODES(Button_BlessZone, Button_CurseZone, Text_bless_zone_button, Text_curse_zone_button, Blessing_chosen,
                Curse_chosen)
    SCENE_MEMBERS(Ref<Item>, Sprite_changeLab_1, Sprite_changeLab_2)  // what a curse and a blessing pay
    void M_ChangeReputation(const std::string& value);                // "1" is the blessing
    void show_choice_of_day(bool chosen);

    SCENE_MEMBERS(Nodes, Reputation_backs)  // behind the player's name, wherever it stands
    SCENE_NODES(BackgroundReputation_settings, Slider_Reputation, Text_reputation_slider, ParticleForReput_Blue,
                ParticleForReput_Red)
    void CheckReputation();      // shows the player's reputation, good in blue and bad in red
    void CheckRewardForReput();  // shows which contract each choice pays

    // --- A location's levels ---

    SCENE_MEMBERS(Nodes, SelectDifficultIcon, Text_Dif, icon_auto_available)  // can be won without a battle
    SCENE_NODES(GO_SelectedDifficultLab, color_light_back)                    // of the chosen one
    SCENE_MEMBERS(std::vector<Colour>, Color_level_circle)
    Picture active_button_dif{"Sprite_Icon_normal"}, inactive_button_dif{"Sprite_Icon_black"};
    void PreviewLevel(const Map_Labyrinth& location);
    void SelectDiffucult(int valueLevel);

    // What is told of the chosen level: its enemies, what it gives, and what today makes of it.
    SCENE_NODES(Objects_reward, Text_Level, Stars_icon, GradeEllipse, BackEllipse, Text_Count_rew_1, Text_Count_rew_2,
                Text_modificator, Text_count_try, Text_Have_Lab_auto)
    SCENE_MEMBERS(Ref<Item>, Reward_lab_1, Reward_lab_2)

    // The ways into it: the energy that it takes, the way to its battles, and to a victory without any.
    SCENE_NODES(Text_Have_Energy_Lab, Button_Select_Hero_Labyrinth, Button_WinLab_auto)
    void show_energy();
    void show_tries();
    void Win();
    void count_run();  // for quests and the day's entries

protected:
    void wake() override { Lab = this; }

private:
    void discover(Map_Labyrinth& location);
    bool has_energy_and_try() const;
    bool is_marked() const;
    void put_out(Ref<Node> red_point) const;
    Task<> ChangeLocation();
    Task<> GetRune();
    Task<> UpgradeZone();
    Task<> ChangeReputation(std::string value);
    Task<> WinLabMap();
};

std::string runes_a_day(int runes);
