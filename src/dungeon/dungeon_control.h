// The dungeon: a map of cells that the player clears and lights on the way down, and its income while away.
#pragma once

#include "dungeon/dungeon_map.h"
#include "guild/guild_rules.h"

class CheckVisibleDungPlace;
class Control_Panel;
class Slot;

// Of one good, at the depth reached; the step that each row adds is in percent of the base.
int idle_income(int base, int step, int depth);

class DungeonControl : public Component, public Features<DungeonMap> {
public:
    static inline Ref<DungeonControl> DC;

    // The selected cell: its column from -127 to 127, that column's index, and its depth.
    static inline int Selected_Dungeon_Slot_X = 0, Selected_Dungeon_Slot_X_Array = 0, Selected_Dungeon_Slot_Y = 0;

    std::string dataLoadDung;  // the dungeon as the server told it last

    int SelectedWeight = 0, SelectedHeight = 1;  // the cell that was selected last, also in an earlier run

    // Lamps.
    static constexpr int most_lamps = 10;
    int Dungeon_Try = 0;
    int Dung_try_purchase = 0;  // bought today
    double TimeRestore = 0;     // seconds gathered toward the next one,
    float lamp_period() const;  // of so many
    static constexpr float lamp_period(int guild_skill) { return 3600 - faster_lamps_step * float(guild_skill); }

    // Income while away: the seconds gathered, and how many count without the guild's help.
    double time_dungeon_afk = 0;
    int time_dungeon_afk_max = 0;
    bool _showTimerAfk = false;
    // For each good a base, and what each step of depth adds.
    int value_gold_afk = 0, value_step_gold_afk = 0, value_crystal_afk = 0, value_step_crystal_afk = 0;
    int value_bottle_exp_afk = 0, value_step_bottle_exp_afk = 0, value_souls_afk = 0, value_step_souls_afk = 0;
    int value_key_afk = 0, value_step_key_afk = 0, value_ingot_afk = 0, value_step_ingot_afk = 0;
    // What that makes: gold and experience a minute, keys a day, all else an hour.
    int total_afk_income_gold = 0, total_afk_income_crystal = 0, total_afk_income_exp_h = 0;
    int total_afk_income_soul = 0, total_afk_income_key = 0, total_afk_income_ingot = 0;

    static constexpr double least_collected = 30;  // seconds
    void M_GetLootDungeon();                       // takes what has been earned
    Task<> LoadDungeonLoot();
    void VisualGetRewardDungeon(const std::array<int, 6>& loot);

    Picture lamp_on{"lamp_on"}, lamp_off{"lamp_off"};
    Picture Plus_Button_color{"Button_green"}, Plus_Button_black{"Button_gray"};  // lamps can be bought, or not

    // Who guards the selected cell.
    SCENE_MEMBERS(std::vector<Ref<Slot>>, Dungeon_enemy_slot)
    SCENE_NODES(Button_Select_Hero_Dungeon, Text_unableToAttack)

    SCENE_NODES(Canvas_Underground_Interface, Canvas_Coordinate_Dungeon, Grid_Dungeon,
                DungeonCameraGrid,  // carries the DungeonCameraController
                Text_gold_income,   // beside the clock
                Panel_Select_Level_Dungeon, Text_formula_basic_info, Text_gold_dung_basic, Text_crystal_dung_basic,
                Text_exp_h_dung_basic, Text_souls_dung_basic, Text_key_dung_basic, Text_ingot_dung_basic,
                Text_timer_afk_reward, ButtonGetAuto, icon_getdung, Button_AfkEnable, Text_count_lamp_root,
                Text_count_lamp_preview, Text_time_newLamp, Light_lamp_root, texture_lamp_root, texture_lamp_preview,
                Button_PurchaseLampRoot, Image_PurchaseLampRoot, Text_DungTryCost)

    // A tap on the map selects a cell that is seen, and opens the window of its enemy, or that of a lamp for it.
    void tap_map(Vec2 screen_place);
    void SelectEnemyDung();
    void OpenWindowNewZoneOpen();

    // Cells that are objects of their own, and the wall around the way in.
    SCENE_MEMBERS(std::vector<Ref<CheckVisibleDungPlace>>, ListDungeon)
    SCENE_NODES(Wall_enter)
    void PlaceSibling();        // draws them row by row
    void CheckPositionDepth();  // puts their markers beside them

    // The window that sets a lamp, and what a lamp may find: a part of a gem.
    SCENE_NODES(Panel_Info_Afk, Panel_rewardDungeonGem, icon_rewardGem, Text_Gem_Congratulation_Bonus, Sound_NewGem)
    SCENE_MEMBERS(Ref<Control_Panel>, Button_Close_Dungeon_Afk_info)
    SCENE_NODES(Panel_Auto_Info, Button_Back_Underground)  // give way to the gem
    void VisualGetRewardGem();
    void CloseRewardGemAnim();

    // Each reads its part of the server's text.
    void BuildDungeonTilemap(const std::string& dataLoad);
    void NewZoneOpen(const std::string& dataLoad);  // adds cells to those known
    void DungeonAfkFormula(const std::string& dataLoad);
    void DungeonFormation(const std::string& dataLoad);
    void DungeonTimeAfkCheck(const std::string& dataLoad);

    void beat_selected_cell();
    bool earns() const { return Array_afkSetup[0][1]; }  // from the first lamp on
    float idle_cap() const;  // the seconds away that count at most; a guild skill adds to them
    void StartCalculationReward();
    void CalculationReward();
    void TimerCheck();  // in every frame, also while the dungeon isn't shown
    void show_lamps();
    void ButtonRootPurchaseColor();
    int price_of_a_lamp() const;  // each makes the next one dearer, until the day ends
    void show_lamp_price();       // and whether there is one for the player
    void M_PurchaseLamp();

protected:
    void wake() override;
    void step() override { TimerCheck(); }

private:
    Cells read_cells(const std::string& answer, bool all);
    void select(Cell cell);
    void gather_income();
    void gather_lamps();
};
