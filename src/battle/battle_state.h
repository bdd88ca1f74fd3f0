// What a running battle keeps. Each battle begins with the values that stand here.
#pragma once

#include "battle/effects.h"
#include "engine/node.h"

// Whom a blow reaches beyond its first target, and by which skill of the attacker; 0 for strikes of their own.
struct FurtherTarget {
    Fighter unit;
    int skill = 0;
};

struct BattleState {
    // By place, 0 to 2 in front. Who has died stays in his place; a place that was never taken holds none.
    std::array<Fighter, 6> All_Player_Slots, All_Enemy_Slots;
    std::array<Fighter, 6> Player_Slot_Anim;     // in the order in which they enter the field
    std::array<Ref<Node>, 12> Units_anim;        // enemies 0 to 5, player's units 6 to 11
    std::vector<Fighter> All_Units_Battle;       // in turn order
    std::vector<Fighter> All_Player, All_Enemy;  // who still fights
    std::vector<Fighter> Sort_Unit_Battle;       // as the speed gauges show them

    bool Ready_for_Battle_units = false;  // both sides are built: the next frame begins
    bool EndBattle = false;
    int Round = 1, MaxRound = 21;
    int CurrentUnitTurn = 0;  // in All_Units_Battle
    int Count_Dead_Player = 0, Count_Dead_Enemy = 0;

    // Whom the unit in turn can attack, and whom its blow reaches further.
    std::vector<Fighter> Targets_for_AI;
    std::vector<FurtherTarget> Other_Targets_phys, Other_Targets_mage;
    int reached_by = 0;       // the skill that reached the further target who is struck now
    bool check_turn = false;  // it has a target
    bool _skip_turn = false, canAttackEveryone = false;
    bool auto_battle = false;  // the player's units choose by themselves

    // The blow under way.
    bool avoid = false, _isCrit = false, _double = false, _triple = false, _block = false;
    float value_crit = 0;  // the factor of a critical hit, else 1
    float calculate_accuracy = 0, calculate_evasion = 0, calculate_crit_chance = 0, calculate_crit_damage = 0,
          calculate_ignore_armor = 0;
    Decimal calculate_damage, calculate_defense;
    Decimal AddDamage;                // what skills add to the attacker's damage
    Decimal total_damage_for_attack;  // dealt by the whole attack so far
    bool durable_damage = false;      // lasting damage, whose amount is given
    bool get_damage_from_passive = false, damage_other_from_current_damage = false;
    bool damage_new_turn_meduza = false, damage_new_turn_phoenix = false;
    bool _isCounterStrike = false, _isCounterStrike2 = false, _isCounterStrike3 = false, _isCounterStrike4 = false;

    // Every blow and every death has one result: those that are expected, and those that are in.
    Decimal Total_TargetCount, Current_AttackTarget;
    bool all_results_are_in() const { return Current_AttackTarget >= Total_TargetCount; }
    // Set by an attack. Its last result takes it and passes the turn on, which no other result does, however late.
    bool turn_waits = false;
    bool shaman_heal = false;  // set by heal_weakest; Wait_All_Result_Attack ends it when the heal has been seen
    bool unit_dead_curse = false, someone_die = false, someone_ressurect = false;
    bool someone_heal = false, someone_heal_newturn = false, someone_heal_long = false;

    bool Music_Down = false;
    bool timer_arena_activated = false, arena_time_is_over = false;
    float timer_arena = 0;
    float speedGame = 0;              // the speed that the player chose
    bool victory_unreported = false;  // the server hasn't taken note of it yet: nobody leaves
};
