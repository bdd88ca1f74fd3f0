// Sets a battle up: who fights, in which mode, from which text.
#pragma once

#include "battle/battle_leader.h"
#include "battle/battle_types.h"
#include "battle/effects.h"
#include "battle/results/battle_stats_slot.h"
#include "engine/engine.h"
#include "net/request.h"

class Battle_Control;
struct BattleMode;
struct FighterRecord;
struct LeaderRecord;
struct Sides;

class LoadData_Battle : public Component {
public:
    static inline Ref<LoadData_Battle> LB;

    // The kind of the loaded battle, a BattleType; 0 after a battle was left, -1 before the first.
    static inline int battle_type = 0;

    // Both sides as texts. The server tells of most battles when they begin; these are known before.
    static inline std::string data_for_BattleGenerate;
    static inline std::string data_player_lab;  // the player's side in all battles of a labyrinth run
    std::string data_for_restart;               // the last campaign, dungeon or trial, which can be fought again
    static inline bool restart_campaign = false, restart_dungeon = false, restart_trial = false;

    // The labyrinth's boss has a leader, whom the run chooses.
    static inline bool lab_boss = false;
    static inline int Leader_right_type = 0, Leader_right_grade = 0, Leader_right_gold = 0;

    std::array<int, 6> team{};  // the player's heroes by place, 0 for none: who would fight again

    int load_retry_count = 0;  // failed transfers of this battle
    bool win_check = false;    // the server has taken note of the victory

    SCENE_MEMBERS(Ref<Battle_Control>, BC)
    SCENE_MEMBERS(Ref<Battle_Leader>, Leader_Left, Leader_Right)     // behind the player's side and the enemy's
    SCENE_MEMBERS(Ref<Battle_Leader>, Leader_stat_l, Leader_stat_r)  // the same in the battle's statistics
    SCENE_NODES(NewUnit)                                             // the place of a fighter with his card
    SCENE_MEMBERS(Nodes, playerSlotPosition, enemySlotPosition)      // stand where the fighters will
    SCENE_MEMBERS(Nodes, beside_one_boss, beside_two_bosses)         // the enemy's back row, with room for large ones
    SCENE_MEMBERS(std::vector<Ref<BattleStatsSlot>>,
                  All_Stats_Slot)  // 0 to 5 the player's fighters, 6 to 11 the enemy's
    SCENE_NODES(SoundList, Background, Background_alpha, FPS_Counter, Panel_ExitEliteAcceptPanel)

    void StartLoad();
    void build(const BattleMode& mode, const Sides& sides);  // puts them on the field
    Task<> m_loadLeadersBattle();                            // shows both leaders anew
    void hide_leaders() const;                               // on the field

protected:
    void wake() override { LB = this; }

private:
    void clear_screen();
    void clear_leaders();
    void clear_statistics();

    Task<> load(const BattleMode& mode);
    Task<std::optional<std::string>> find_text(const BattleMode& mode);
    Task<Reply> ask_patiently(Form (*request)());
    void give_up();

    void show_leaders(const std::array<LeaderRecord, 2>& leaders);
    void add_player(const FighterRecord& record, int place);
    void add_enemy(const FighterRecord& record, int place, const BattleMode& mode);
    void make_room_for_bosses();
    Unit_Battle& add_fighter(const FighterRecord& record, int place, bool is_player);
    void ApplyEvolutionLine(Unit_Battle& unit, const std::string& line);
};
