// When all that an attack brought about is over: counter-strikes, a second hit, and then the next turn, a new round or
// the end of the battle.
#include "battle/battle_control.h"
#include "battle/load_data_battle.h"
#include "skills/common_deeds.h"
#include "skills/passive_control.h"
#include "skills/skill_names.h"

// Every result comes here. The last one of an attack passes the turn on; after a skill's damage, the skill goes on.
Task<> Battle_Control::Wait_All_Result_Attack(Fighter unit) {
    Current_AttackTarget += 1;
    if (!Other_Targets_mage.empty() || !Other_Targets_phys.empty() || !all_results_are_in()) co_return;

    const bool ends_attack = std::exchange(turn_waits, false);
    damage_other_from_current_damage = false;
    auto& healers = Unit_Battle::Unit_passive_248;
    const Fighter healer = durable_damage ? healers.against(*unit) : healers.of(*unit);
    if (!avoid && healer && healer->alive()) co_await heal_weakest(healer);
    if (!ends_attack) {
        shaman_heal = false;
        co_return;
    }
    someone_ressurect = someone_die = false;
    co_await seconds(0.55f);
    someone_heal = shaman_heal = false;
    start(CheckNewTurn(NowUnitTurn));
}

// Until nothing is under way any more, or the battle is over.
Task<> Battle_Control::settle() {
    co_await until([this] { return EndBattle || (all_results_are_in() && !shaman_heal); });
}

// With a share of what the attack dealt.
Task<> Battle_Control::heal_weakest(Fighter healer) {
    Fighter& chosen = Unit_Battle::Unit_passive_248_Select = {};
    for (const Fighter& unit : allies(*healer))
        if (unit->alive() && (!chosen || unit->Cur_HP / unit->Max_HP < chosen->Cur_HP / chosen->Max_HP)) chosen = unit;
    if (!chosen || chosen->block_heal_get || chosen->Cur_HP >= chosen->Max_HP) co_return;

    const Fighter healed = chosen;
    someone_heal = shaman_heal = true;
    co_await seconds(0.55f);
    co_await Passive_Control::PC->AnimEffect(248, healed);
    if (!healed->alive()) co_return;  // he has fallen meanwhile
    const Passive* skill = healer->passive(248);
    const Decimal percent = skill ? std::max(skill->value[1], Decimal(0)) : 0;
    const Decimal heal = floor(total_damage_for_attack * percent / 100) * (1 + Decimal(healed->bonus_heal) / 100);
    give_health(*healed, heal, *healer);
}

// While somebody who has fallen is yet to strike, once more after the deaths.
Task<> Battle_Control::answer_attack(Fighter unit) {
    const auto& holders = Unit_Battle::Unit_passive_199;
    co_await Passive_Control::PC->Passive_After_Attack_Get_Damage(unit);
    if (!holders.Left && !holders.Right) co_return;
    if (someone_die) {
        co_await seconds(1);
        someone_die = false;
    }
    if (holders.Left || holders.Right) co_await Passive_Control::PC->Passive_After_Attack_Get_Damage(unit);
}

Task<> Battle_Control::CheckNewTurn(Fighter unit) {
    block_sound_hit = false;
    if (!unit_dead_curse) durable_damage = false;

    if (unit->alive()) {
        if (!_skip_turn) co_await answer_attack(unit);
        if (get_damage_from_passive) {
            if (std::exchange(someone_heal, false)) co_await seconds(0.55f);
            if (std::exchange(someone_die, false)) co_await seconds(0.55f);
            if (someone_ressurect) co_await seconds(1);
        }
    } else if (unit == Unit_Battle::Unit_passive_199.of(*unit) &&
               (unit->has(parting_storm) || unit->has(parting_wrath))) {
        co_await answer_attack(unit);
    }
    co_await settle();
    if (EndBattle) co_return;
    get_damage_from_passive = false;
    if (!_skip_turn && Unit_Battle::PotencialTarget && unit->alive() && is_struck_back(unit)) co_return;

    const Fighter in_turn = NowUnitTurn;
    if (in_turn->alive()) {
        auto& skills = *Passive_Control::PC;
        if (!_skip_turn) {
            co_await skills.Passive_Second_Hit(in_turn, Unit_Battle::PotencialTarget);
            if (in_turn->second_hit || in_turn->trigger_106_kill) co_return;  // that blow comes back here
        }
        co_await skills.Passive_After_Attack(in_turn, false);
    }
    co_await pass_turn();
}

bool Battle_Control::fights(const Unit_Battle& unit) {
    return std::ranges::any_of(allies(unit), [&](const Fighter& ally) { return ally == &unit; });
}

Task<> Battle_Control::pass_turn() {
    const Fighter acted = NowUnitTurn;
    Unit_Battle::AnotherPotencialTarget = Unit_Battle::PotencialTarget = {};
    acted->already_turn = true;
    acted->second_hit = acted->trigger_106_kill = false;
    _isCounterStrike = _isCounterStrike2 = _isCounterStrike3 = _isCounterStrike4 = false;
    SortSpeed();
    CurrentUnitTurn = 0;
    const bool over = co_await finish_if_beaten();
    if (over) co_return;

    const auto next = std::ranges::find_if(
        All_Units_Battle, [this](const Fighter& unit) { return !unit->already_turn && fights(*unit); });
    if (next == All_Units_Battle.end()) {
        CheckNewRound();
    } else {
        CurrentUnitTurn = static_cast<int>(next - All_Units_Battle.begin());
        start(NewTurn());
    }
}

// The enemies are looked at first: when the last of both sides fall together, the battle is won.
Task<bool> Battle_Control::finish_if_beaten() {
    const bool won = All_Enemy.empty();
    if (!won && !All_Player.empty()) co_return false;
    co_await seconds(0.5f);
    FinishBattle(won);
    co_return true;
}

Task<> Battle_Control::CheckEndBattle(Fighter unit) {
    const bool over = co_await finish_if_beaten();
    if (!over) start(Wait_All_Result_Attack(unit));
}

void Battle_Control::FinishBattle(bool win) {
    if (std::exchange(EndBattle, true)) return;
    Unit_Battle::Block_Click = true;
    if (!win) {
        Lose();
    } else if (LoadData_Battle::battle_type == elite_battle) {
        WinElite();
    } else {
        Win();
    }
    Select_CurrentTurn_Unit->hide();
}
