// A run through the labyrinth: what the walk through its maze and the battles in it have in common.
#pragma once

#include "engine/engine.h"
#include "labyrinth/maze_generator.h"

class Enemy;
class Item;
class Saw;
class Trap_arrow;
class Traps;
class Unit;

// A hero of the run, by his place in the formation.
class Units_lab_hp : public Component {
public:
    SCENE_NODES(Slider_Hp)  // his share of health, which he keeps from battle to battle
    SCENE_NODES(BackEllipse, GradeEllipse, RamkaEllipse, UnitImage, Class_icon, Star_icon, Gold_Card_Light)

    void set_health(float share);  // who has none left is grey
};

class TileMapGrid : public Component {
public:
    static inline Ref<TileMapGrid> TMG;

    // The maze, which each run has of its own.
    SCENE_MEMBERS(int, width_cube, height_cube,  // tiles of a cell
                  width_maze, height_maze)       // cells, with the last column and row, which only close it
    MazeLayout maze;
    SCENE_NODES(Scene_Lab, grid, decoration, Slits, grid_wall, Fog)  // the ground with all that stands on it
    SCENE_NODES(Walls)                                               // that hold the hero and arrows off
    SCENE_NODES(Player_avatar, Player_ramka)
    SCENE_MEMBERS(Nodes, Effect)  // by weather: what drifts through the air
    int tree_count = 0, spikes_count = 0, saw_count = 0, arrow_count = 0;
    std::vector<Ref<Enemy>> All_Enemy;
    std::vector<Ref<Traps>> All_Spikes;
    std::vector<Ref<Saw>> All_Saws;
    std::vector<Ref<Trap_arrow>> All_Arrow;

    int enemy_count_start = 0, enemy_count_left = 0;
    float damageTrap = 0;                              // the share of their health that a trap takes from all heroes
    bool timer_lab = false;                            // time runs: a cursed location leaves little of it
    float time_curse_lab = 0;                          // seconds left
    bool win_lab = false, _alreadyShowWinLab = false;  // the level is won, and the player has been told
    bool Music_Down = false;                           // the music fades out

    SCENE_MEMBERS(std::vector<Ref<Units_lab_hp>>, units_preview)
    SCENE_MEMBERS(std::vector<Ref<Unit>>, Lab_enemy_slot)  // cards of the team that the player has met
    SCENE_MEMBERS(Nodes, ramka_skill_EnemyPreview)         // a Skill_Info for each passive

    SCENE_NODES(Panel_PreviewAlpha, Text_Name_Unit_EnemyPreview, Icon_Class_EnemyPreview, Full_Image_Unit_EnemyPreview,
                grade_back_EnemyPreview, Star_UnitEnemyPreview, Text_Max_EnemyPreview_HP, Text_Max_EnemyPreview_Damage,
                Text_Max_EnemyPreview_Defense, Text_Max_EnemyPreview_Speed, Ramka_Selected_Skill_enemyPreview,
                Text_Skill_Info_Name_EnemyPreview, Text_Skill_Info_EnemyPreview)

    SCENE_NODES(Panel_Select_EnemyLab, Button_StartBattleLab)  // tells who waits, and leads into the battle
    SCENE_MEMBERS(Ref<Item>, preview_reward_symbol_1, preview_reward_symbol_2)  // what the boss guards
    void promise_symbols(bool promised);

    SCENE_NODES(Text_Name_Item, Text_Info_Item, Icon_Item_info)
    void tell_of(const Item& reward);

    SCENE_NODES(Panel_reward)  // what the run has brought
    SCENE_NODES(Panel_ExitLab, Text_Exit_info_full, Text_Exit_info_not_full)
    SCENE_NODES(BlockLoadingPanel, Text_count_enemy, Text_timer_lab, Lab_Light_Complete, Anim_lab_complete)
    SCENE_NODES(Background_ReturnBattle,   // covers the maze until the run begins
                Back_DepthBattle,          // the battlefield that comes into view when a battle begins
                Background_ReturnBattle2,  // and covers the maze for a moment afterwards
                Background_ExitLab)        // falls when the player leaves

    SCENE_NODES(CanvasFPS)
    void pause(bool paused);  // nothing moves in the maze while a window is open

    // What the run has brought so far.
    SCENE_MEMBERS(Ref<Item>, reward_gold, reward_crystal, reward_soul, reward_ingot, reward_symbol_1, reward_symbol_2)
    void gain(std::string_view good, int amount);  // by the names of battle answers

    void EnableAllTraps() { switch_traps(true); }
    void DisableAllTraps() { switch_traps(false); }
    void PlayMusicLab();

    void M_LaunchBattleLabyrinth();
    void M_ExitLabyrinth();
    void come_back();      // from a battle
    void beat_selected();  // the enemy is gone, and the heroes keep the health that they have left
    void win_level();      // what it brings is counted

protected:
    void wake() override { TMG = this; }
    void first_step() override;
    void step() override;

private:
    void CreateLab();
    void set_difficulty(int level, int changes);
    void count_traps(int level, int changes);
    void switch_traps(bool on);
    Task<> LabCreated();
    Task<> ExitLabyrinthRoutine();
    void hide_return_cover() { Background_ReturnBattle2->hide(); }
};
