// Runs the battle: a chain of tasks from the entry of both sides to the end of one of them. Nothing in it needs a
// picture. What its screens hold stands with them, in the headers below.
//
//     EnableAnimator > StartWave > NewRound > NewTurn > CheckWhoCanBeAttacked > a choice > Attack > GetDamage
//     > NotDead or Dead > Wait_All_Result_Attack > CheckNewTurn > NewTurn, CheckNewRound or FinishBattle
#pragma once

#include "battle/battle_screen.h"
#include "battle/battle_state.h"
#include "battle/info_panels.h"
#include "battle/results/result_screen.h"
#include "battle/unit_battle.h"
#include "battle/wave_buttons.h"

class Music;
class Unit;

class Battle_Control : public Component,
                       public BattleState,
                       public Features<BattleScreen, InfoPanels, ResultScreen, WaveButtons> {
public:
    static inline Ref<Battle_Control> BC;  // none while no battle is loaded
    static inline Fighter NowUnitTurn;     // whose turn it is
    // Who will strike back in this turn.
    static inline Fighter UnitWithCounterStrike, UnitWithCounterStrike2, UnitWithCounterStrike3;
    static inline bool _isAttack = false;        // a blow is on its way: taps on fighters do nothing
    static inline bool block_sound_hit = false;  // skills that have a sound of their own silence the blow

    static inline bool restart_battle = false;  // begun from the battle screen, not from the menus
    static inline bool can3xSpeed = false, can4xSpeed = false;
    static inline bool gen_repeat = false;         // the generator's battle begins anew by itself
    static inline int QuestBattleCampaignWin = 0;  // campaign wins that the quests haven't counted yet

    // Waves of the elite campaign: the one fought, those won, and the heroes lost in each.
    static inline int selected_wave = 1;
    static inline bool _wave_done_1 = false, _wave_done_2 = false, _wave_done_3 = false;
    static inline int Count_Dead_Player_elite_1 = 0, Count_Dead_Player_elite_2 = 0, Count_Dead_Player_elite_3 = 0;
    static inline int Best_count_dead_player_elite_1 = 3, Best_count_dead_player_elite_2 = 3,
                      Best_count_dead_player_elite_3 = 3;

    SCENE_MEMBERS(Ref<Music>, Mus)
    SCENE_MEMBERS(Ref<Unit>, TempBossUnit)  // on which the world boss's stats are counted

    BattleState& state() { return *this; }
    void clear_field();  // ends whatever goes on there; who fought is gone
    // The side that a unit fights on, and the one against it.
    std::vector<Fighter>& allies(const Unit_Battle& unit) { return unit.is_player ? All_Player : All_Enemy; }
    std::vector<Fighter>& enemies(const Unit_Battle& unit) { return unit.is_player ? All_Enemy : All_Player; }
    bool fights(const Unit_Battle& unit);  // still; who is dying or comes back does too
    bool chooses_by_himself(const Unit_Battle& unit) const;
    std::array<Fighter, 6>& ally_slots(const Unit_Battle& unit) {
        return unit.is_player ? All_Player_Slots : All_Enemy_Slots;
    }
    std::array<Fighter, 6>& enemy_slots(const Unit_Battle& unit) {
        return unit.is_player ? All_Enemy_Slots : All_Player_Slots;
    }

    // Entry, rounds and turns.
    Task<> EnableAnimator();
    Task<> ShowBossEntrance(Fighter boss);
    Task<> ShowHealthBarDelayed(Fighter unit);
    Task<> StartWave();
    Task<> NewRound();
    Task<> NewTurn();
    void CheckNewRound();
    void SortSpeed();
    void RefreshTurnOrderBar();

    // Whom the unit in turn can attack, and whom it chooses.
    Task<> CheckWhoCanBeAttacked();
    void Color_Target_Light(const Unit_Battle& attacker, const Unit_Battle& target);
    void park_turn_marker();   // out of sight
    Task<bool> mass_attack();  // on the whole other side, if the unit in turn has that skill and luck

    // How a unit chooses by itself.
    Task<> SelectTargetAttack_AI();
    void AI_Select_Target_Think();
    std::vector<Fighter> Get_Turn_Forecast(int rounds);  // who acts next
    static bool AI_Skip_Target(const Unit_Battle& target);
    static float AI_Target_Score(const Unit_Battle& attacker, const Unit_Battle& target,
                                 const std::vector<Fighter>& forecast);
    static Decimal AI_Expected_Damage(const Unit_Battle& attacker, const Unit_Battle& target);
    static bool AI_Can_Reach(const Unit_Battle& unit, const Unit_Battle& target);

    // The blow.
    void Attack(Fighter unit, Fighter target);
    Task<> StartAnimationAttack(Fighter unit, Fighter target_unit);
    void CheckAvoid(Fighter unit, Fighter target_unit);
    void Hit(Fighter unit, Fighter target_unit);
    void Avoid(Fighter unit, Fighter target_unit);
    void CheckAbilityAttack(Fighter unit, Fighter target_unit);
    Task<> CheckAbitilyAvoid(Fighter unit, Fighter target_unit);
    Task<> GetDamage(bool onlyBasicDamage, bool mag_damage, Decimal damage_value, Fighter target_unit, Fighter unit);
    void strike_the_others(const std::vector<Fighter>& units, int skill = 0);  // all but the first, who is struck before
    void PlaceHitEffect(Ref<Node> effect, const Unit_Battle& target);
    // Who is dying or gone can't. A blow at him does nothing, but its result is waited for too.
    bool can_be_hit(const Unit_Battle& unit) { return fights(unit) && !unit.dead_anim; }
    // A mark that links a striker to his later victim counts for that strike only.
    bool is_linked_strike(const Fighter& link, const Unit_Battle& attacker) const {
        return get_damage_from_passive && link == &attacker;
    }
    bool strikes_back() const;  // somebody does so now, out of his turn

    // What came of it.
    Task<> NotDead(Fighter target_unit, Fighter unit, Decimal totalDamage, bool mag_damage);
    Task<> Dead(Fighter target_unit, Fighter unit, bool mag_damage);
    Task<> Wait_All_Result_Attack(Fighter unit);
    Task<> CheckNewTurn(Fighter unit);
    void lose_fighter(Unit_Battle& dead);
    Task<> CheckEndBattle(Fighter unit);
    void FinishBattle(bool win);

    // Results. What follows a victory or a defeat comes into view when the server has taken note of it.
    void Win();
    void WinElite();
    void Lose();
    void ActivateWinLogo();
    void ActivateNewLevelPlayer();
    void ActivateWinLogo_Arena();
    void ActivateLoseLogo_Arena();
    void ActivateNewGradeArena();
    void show_level_won();  // of the elite campaign
    void StartAnimWinUnit();
    Task<> ShowWinUnitCards();  // one after another
    Task<> ShowWinRewards();

    // Fights again: the same battle, or a wave of the elite campaign.
    void Restart();
    void SwitchWave(int number);
    void SwitchWaveWin(int number);  // from the victory panel
    void NextWaveButton();

    // A finger that rests on a fighter or a leader opens his panel. One that comes while it is open closes it.
    bool answers_presses() const;
    void begin_hold(Ref<Node> on);
    void open_unit_panel(Unit_Battle& unit);
    void LoadInfoUnit();
    void Start_Close_Unit_Info();
    void Close_Unit_Info();
    void SwitchSpecialWindow();
    void Start_Close_Leader_Info();
    void Close_Leader_Info();

    void open_controls(bool open);  // the buttons beside the fight
    void let_blows_sound(bool on);
    void write_round();
    void show_pause_buttons(bool in_arena);
    void show_wave_buttons();
    void PauseGame();
    void ResumeGame();
    void OpenPause();  // with its panel
    void ClosePause();
    void ChangeSpeedBatle(int value);  // 0 takes up the speed that the player chose before
    void EnableAutoBattle();           // or switches it off
    void EnableGenRepeat();
    void LeaveBattle();  // asks first where that costs something
    void ExitBattle();

    // The battle stands still for good: the account plays elsewhere, or the game is closed to it.
    void AnotherDeviceEnter();
    void BlockGame();
    void ExitGame();

protected:
    void wake() override { BC = this; }
    void step() override;

private:
    void freeze_units();
    bool shows_advertisement() const;
    void leave_field();

    void end_fight();
    void clear_results();
    void leave_arena();
    void show_defeat();
    void show_stars(int count);
    void show_heroes();
    void show_waves();
    void show_waves_left();
    void show_wave_strip(float depth);

    void strengthen_sides();
    void count_arena_time();
    void time_press();  // of a finger that rests on a fighter or a leader
    void show_buttons();
    Task<> enter(Fighter unit);
    void show_leaders();

    void mark_turn(Unit_Battle& unit);
    void grow_world_boss(Unit_Battle& boss);

    Task<> settle();
    Task<> heal_weakest(Fighter healer);
    Task<> answer_attack(Fighter unit);
    bool is_struck_back(Fighter attacker);
    Task<> pass_turn();
    Task<bool> finish_if_beaten();
    Task<> pass_blocked_turn(Fighter unit);

    // Steps of GetDamage.
    Decimal base_damage(const Unit_Battle& attacker, Unit_Battle& target, bool onlyBasicDamage);
    Decimal final_damage(Unit_Battle& attacker, Unit_Battle& target, Decimal damage, bool mag_damage);
    void write_damage(Unit_Battle& target, const Decimal& damage);
    void take_damage(Unit_Battle& attacker, Unit_Battle& target, const Decimal& damage);
    void show_damage(Unit_Battle& target, bool mag_damage);
    void wake_up(Unit_Battle& target);
    void play_hit();
    float crit_factor(const Unit_Battle& attacker, const Unit_Battle& target);
    Task<> save_from_death(Fighter target_unit, Fighter unit, Decimal damage, bool mag_damage);
    bool saved_by_immortality(Unit_Battle& target, const Unit_Battle& attacker);
    void strike_further_targets(Fighter unit);
};

// Of a battle, waits until something holds, which is looked at every 0.02 s.
template <class Condition>
Task<> until(Condition condition) {
    while (!condition()) co_await seconds(0.02f);
}
