/*
 * Defines steps of choosing a target, striking, avoiding and taking damage as methods that do
 * nothing. The plain ones return at once and the coroutines end at their co_return, so a caller
 * goes on with the battle's state unchanged: no result is counted and no turn is passed on from
 * here.
 */
#include "battle/battle_control.h"

// The lone co_return makes this a coroutine; with an empty body the function would end without
// returning its Task, which is undefined behaviour.
Task<> Battle_Control::CheckWhoCanBeAttacked() { co_return; }
void Battle_Control::Color_Target_Light(const Unit_Battle&, const Unit_Battle&) {}
Task<> Battle_Control::SelectTargetAttack_AI() { co_return; }
void Battle_Control::AI_Select_Target_Think() {}
Task<> Battle_Control::mass_attack() { co_return; }
void Battle_Control::Attack(Fighter, Fighter) {}
Task<> Battle_Control::StartAnimationAttack(Fighter, Fighter) { co_return; }
void Battle_Control::CheckAvoid(Fighter, Fighter) {}
void Battle_Control::Hit(Fighter, Fighter) {}
void Battle_Control::Avoid(Fighter, Fighter) {}
void Battle_Control::CheckAbilityAttack(Fighter, Fighter) {}
Task<> Battle_Control::CheckAbitilyAvoid(Fighter, Fighter) { co_return; }
Task<> Battle_Control::GetDamage(bool, bool, Decimal, Fighter, Fighter) { co_return; }
void Unit_Battle::Event_Point_Down() {}
void Unit_Battle::ShowInfo() {}
Task<> Unit_Battle::SelectTarget() { co_return; }
void Unit_Battle::Anim_Attack_HIT(Fighter, Fighter) {}
