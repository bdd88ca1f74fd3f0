// Moments whose skills aren't there yet.
#include "skills/passive_control.h"
#include "skills/passive_control_leader.h"

// The bare co_return is needed in each of these Task bodies: it makes the function a coroutine
// that hands back a Task with nothing left to wait for. With empty braces it would end without
// returning one, which is undefined behaviour.
Task<> Passive_Control::Passive_Start_Wave(Fighter) { co_return; }
Task<> Passive_Control::Passive_Start_Round(Fighter) { co_return; }
Task<> Passive_Control::Passive_Unit_NewTurn(Fighter) { co_return; }
void Passive_Control::Passive_Attack(Fighter, Fighter) {}
void Passive_Control::Passive_check_defender(Fighter) {}
// The damage has to be passed through, because the result stands for the blow's damage from here
// on: 120 in gives 120 out, whatever the flag says.
Decimal Passive_Control::Passive_Change_final_Damage(Fighter, Fighter, Decimal damage, bool) { return damage; }
Task<> Passive_Control::NotDead(Fighter, Fighter, Decimal, bool) { co_return; }
Task<> Passive_Control::Passive_Dead_Not_Live(Fighter, Fighter, bool) { co_return; }
Task<> Passive_Control::Passive_Dead_Still_Live(Fighter, Fighter) { co_return; }
Task<> Passive_Control::Passive_After_Attack_Get_Damage(Fighter) { co_return; }
Task<> Passive_Control::Passive_After_Attack(Fighter, bool) { co_return; }
Task<> Passive_Control::Passive_Second_Hit(Fighter, Fighter) { co_return; }
Task<> Passive_Control::CounterStrike(Fighter, Fighter) { co_return; }
void Passive_Control::CounterStrike2(Fighter, Fighter) {}
void Passive_Control::CounterStrike3(Fighter, Fighter) {}
void Passive_Control::CounterStrike4(Fighter, Fighter) {}

Task<> Passive_Control_Leader::Passive_Start_Battle(LeaderPosition) { co_return; }
Task<> Passive_Control_Leader::Passive_New_Round(LeaderPosition) { co_return; }
