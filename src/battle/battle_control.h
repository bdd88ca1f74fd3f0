// Runs the battle: a chain of tasks from the entry of both sides to the end of one of them. Nothing in it needs a
// picture. What its screens hold stands with them, in the headers below.
//
//     EnableAnimator > StartWave > NewRound > NewTurn > CheckWhoCanBeAttacked > a choice > Attack > GetDamage
//     > NotDead or Dead > Wait_All_Result_Attack > CheckNewTurn > NewTurn, CheckNewRound or FinishBattle
#pragma once

#include "battle/battle_screen.h"
#include "battle/battle_state.h"
#include "battle/info_panels.h"
#include "battle/result_screen.h"
#include "battle/unit_battle.h"
#include "battle/wave_buttons.h"

class CheckSession;
class Music;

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
    SCENE_MEMBERS(Ref<CheckSession>, CS)

    BattleState& state() { return *this; }
    void clear_field();  // ends whatever goes on there; who fought is gone
    // The side that a unit fights on, and the one against it.
    std::vector<Fighter>& allies(const Unit_Battle& unit) { return unit.is_player ? All_Player : All_Enemy; }
    std::vector<Fighter>& enemies(const Unit_Battle& unit) { return unit.is_player ? All_Enemy : All_Player; }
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
    Task<> SelectTargetAttack_AI();
    void AI_Select_Target_Think();
    Task<> mass_attack();  // of the unit in turn, on the whole other side

    // The blow.
    void Attack(Fighter unit, Fighter target);
    Task<> StartAnimationAttack(Fighter unit, Fighter target_unit);
    void CheckAvoid(Fighter unit, Fighter target_unit);
    void Hit(Fighter unit, Fighter target_unit);
    void Avoid(Fighter unit, Fighter target_unit);
    void CheckAbilityAttack(Fighter unit, Fighter target_unit);
    Task<> CheckAbitilyAvoid(Fighter unit, Fighter target_unit);
    Task<> GetDamage(bool onlyBasicDamage, bool mag_damage, Decimal damage_value, Fighter target_unit, Fighter unit);
    void PlaceHitEffect(Ref<Node> effect, const Unit_Battle& target);

    // What came of it.
    Task<> NotDead(Fighter target_unit, Fighter unit, Decimal totalDamage, bool mag_damage);
    Task<> Dead(Fighter target_unit, Fighter unit, bool mag_damage);
    Task<> Wait_All_Result_Attack(Fighter unit);
    Task<> CheckNewTurn(Fighter unit);
    Task<> CheckEndBattle(Fighter unit);
    void FinishBattle(bool win);

    // Results.
    void Win();
    void WinElite();
    void Lose();
    Task<> ShowWinUnitCards();  // one after another
    Task<> ShowWinRewards();
    void StartAnimWinUnit();  // both

    // What the server's answer to a victory or a defeat brings into view.
    void ActivateWinLogo();
    void ActivateNewLevelPlayer();
    void ActivateWinLogo_Arena();
    void ActivateLoseLogo_Arena();
    void ActivateNewGradeArena();

    // Fights again: the same battle, or a wave of the elite campaign.
    void Restart();
    void SwitchWave(int number);
    void SwitchWaveWin(int number);  // from the victory panel
    void NextWaveButton();

    void Start_Close_Unit_Info();
    void Start_Close_Leader_Info();

    void show_pause_buttons(bool in_arena);
    void show_wave_buttons();
    void ResumeGame();
    void ExitBattle();

    // The battle stands still for good: the account plays elsewhere, or the game is closed to it.
    void AnotherDeviceEnter();
    void BlockGame();

protected:
    void wake() override { BC = this; }
    void step() override;

private:
    void freeze_units();

    void end_fight();
    void hide_old_results();
    void leave_arena();
    void show_defeat();
    void show_stars(int count);
    void show_heroes();
    void show_waves();
    void show_waves_left();
};

// Of a battle, waits until something holds, which is looked at every 0.02 s.
template <class Condition>
Task<> until(Condition condition) {
    while (!condition()) co_await seconds(0.02f);
}
