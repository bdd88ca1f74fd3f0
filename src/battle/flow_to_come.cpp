/*
 * Gives methods of the battle's flow empty bodies: the coroutines finish without doing anything,
 * and the void methods just return, so callers can await, start or call them with no effect. Dead,
 * NotDead, HealthBarDamage and others here also have full bodies in death.cpp and health_bar.cpp.
 * A program may hold one definition of a method, so the two sets can't be linked together.
 */
#include "battle/battle_control.h"

Task<> Battle_Control::EnableAnimator() { co_return; }
Task<> Battle_Control::ShowBossEntrance(Fighter) { co_return; }
Task<> Battle_Control::ShowHealthBarDelayed(Fighter) { co_return; }
Task<> Battle_Control::StartWave() { co_return; }
Task<> Battle_Control::NewRound() { co_return; }
Task<> Battle_Control::NewTurn() { co_return; }
void Battle_Control::CheckNewRound() {}
void Battle_Control::SortSpeed() {}
void Battle_Control::RefreshTurnOrderBar() {}
Task<> Battle_Control::NotDead(Fighter, Fighter, Decimal, bool) { co_return; }
Task<> Battle_Control::Dead(Fighter, Fighter, bool) { co_return; }
Task<> Battle_Control::Wait_All_Result_Attack(Fighter) { co_return; }
Task<> Battle_Control::CheckNewTurn(Fighter) { co_return; }
Task<> Battle_Control::CheckEndBattle(Fighter) { co_return; }
void Battle_Control::FinishBattle(bool) {}
void Battle_Control::step() {}
void Unit_Battle::step() {}
Task<> Unit_Battle::HealthBarDamage(bool) { co_return; }
Task<> Unit_Battle::DeadStartTrigger() { co_return; }
void Unit_Battle::Anim_DeadTrigger() {}
Task<> Unit_Battle::Resurrect() { co_return; }
