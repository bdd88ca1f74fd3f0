// Who acts when: rounds in which every fighter has one turn, the fastest first.
#include "battle/battle_control.h"
#include "battle/battle_leader.h"
#include "battle/load_data_battle.h"
#include "engine/words.h"
#include "skills/passive_control.h"
#include "skills/passive_control_leader.h"

static void sort_by_speed(std::vector<Fighter>& units) {
    std::ranges::stable_sort(units, std::greater(), [](const Fighter& unit) { return unit->Speed; });
}

// NewTurn picks fighters from All_Units_Battle by index, so this order is the order of turns.
// Sorting is stable: equally fast fighters keep their places.
void Battle_Control::SortSpeed() {
    sort_by_speed(All_Units_Battle);
    RefreshTurnOrderBar();
}

// Who acts next shows a full gauge, who acts last in the coming round the emptiest.
void Battle_Control::RefreshTurnOrderBar() {
    // A copy is sorted, so refreshing the bar in mid-round doesn't change whose turn comes next.
    Sort_Unit_Battle = All_Units_Battle;
    sort_by_speed(Sort_Unit_Battle);
    // The dead stay in the list and have to be subtracted. Of six fighters with two dead, the
    // gauges show 1, 0.75, 0.5 and 0.25, those who have yet to act first. With nobody alive the
    // division is never reached.
    const int living = static_cast<int>(Sort_Unit_Battle.size()) - Count_Dead_Player - Count_Dead_Enemy;
    int place = living;
    for (const bool has_acted : {false, true})
        for (const auto& unit : Sort_Unit_Battle)
            if (unit->already_turn == has_acted && unit->alive())
                unit->Speed_Unit_Fill->fill = static_cast<float>(place--) / static_cast<float>(living);
}

// The player's leader first. An empty place has type 0.
static Task<> leaders_act(Task<> (Passive_Control_Leader::*skill)(LeaderPosition)) {
    const auto& set_up = *LoadData_Battle::LB;
    const Ref<Battle_Leader> left = set_up.Leader_Left, right = set_up.Leader_Right;
    if (left && left->Type != 0) co_await (*Passive_Control_Leader::PCL.*skill)(LeaderPosition::left);
    if (right && right->Type != 0) co_await (*Passive_Control_Leader::PCL.*skill)(LeaderPosition::right);
}

Task<> Battle_Control::StartWave() {
    if (Text_Timer_Arena->shown()) {
        timer_arena_activated = true;
        timer_arena = 300;
    }
    if (!EndBattle) {
        co_await leaders_act(&Passive_Control_Leader::Passive_Start_Battle);
        // Goes through a copy, because the list may be sorted or changed while a skill is awaited,
        // which would upset a loop over the list itself.
        for (const Fighter unit : std::vector(All_Units_Battle)) co_await Passive_Control::PC->Passive_Start_Wave(unit);
    }
    // Sorted after the opening skills, so that any change they make to speed counts from the first
    // turn.
    SortSpeed();
    start(NewRound());
}

void Battle_Control::write_round() {
    const bool in_waves = LoadData_Battle::battle_type == elite_battle;
    Text_Round_Campaign->text =
        in_waves ? localized("round_count_wave", selected_wave, Round) : localized("round_count", Round);
}

Task<> Battle_Control::NewRound() {
    write_round();
    for (const Fighter unit : std::vector(All_Units_Battle)) {
        // Cleared one by one: while a fighter's skill runs, those behind him in the list still
        // carry their flag from the last round.
        unit->already_turn = false;
        co_await Passive_Control::PC->Passive_Start_Round(unit);
    }
    co_await leaders_act(&Passive_Control_Leader::Passive_New_Round);
    start(NewTurn());
}

// The boss grows before the limit is checked. With a MaxRound of 21, Round turns from 20 to 21 and
// the battle finishes instead of starting another round.
void Battle_Control::CheckNewRound() {
    ++Round;
    if (LoadData_Battle::battle_type == boss_battle && !All_Enemy.empty()) grow_world_boss(*All_Enemy.front());
    if (Round < MaxRound) {
        start(NewRound());
    } else {
        FinishBattle(false);
    }
}

// What guardians would have paid, had the attacker lived.
static void forget_unpaid_guards() {
    for (const Fighter& guardian : {Unit_Battle::Unit_passive_250.Left, Unit_Battle::Unit_passive_250.Right})
        if (guardian) guardian->trigger_250 = guardian->trigger_251 = false;
}

// Runs the skills due at the start of a turn, then hands the turn to the computer's choice or to
// the player's tap. EndBattle, health and _skip_turn are looked at after the awaits, since those
// skills may have changed them.
Task<> Battle_Control::NewTurn() {
    if (EndBattle) co_return;
    const Fighter unit = NowUnitTurn = All_Units_Battle.at(CurrentUnitTurn);
    block_sound_hit = false;
    UnitWithCounterStrike = UnitWithCounterStrike2 = UnitWithCounterStrike3 = {};
    forget_unpaid_guards();
    someone_heal_newturn = someone_heal = false;
    // The dead keep their place in the order, so their turn is passed on at once.
    if (!unit->alive()) {
        start(CheckNewTurn(unit));
        co_return;
    }

    durable_damage = _skip_turn = check_turn = unit_dead_curse = false;
    Other_Targets_mage.clear();
    Other_Targets_phys.clear();
    // A second strike or one after a kill belongs to the same turn, so the skills for a new turn
    // must not run again.
    if (!unit->second_hit && !unit->trigger_106_kill) co_await Passive_Control::PC->Passive_Unit_NewTurn(unit);
    co_await settle();
    if (EndBattle) co_return;
    damage_new_turn_meduza = damage_new_turn_phoenix = false;
    // Reads the flag and clears it in one step; the pause comes only if somebody was healed since
    // the turn began.
    if (std::exchange(someone_heal_newturn, false)) co_await seconds(0.45f);

    RefreshTurnOrderBar();
    if (!unit->alive() || _skip_turn) {
        start(CheckNewTurn(unit));
        co_return;
    }

    durable_damage = avoid = _isAttack = block_sound_hit = false;
    if (All_Enemy.empty() || All_Player.empty()) co_return;
    co_await CheckWhoCanBeAttacked();
    // Cleared further up, so it must have been set since then for the turn to go on.
    if (!check_turn) co_return;  // he can't move, and the turn has passed on
    mark_turn(*unit);
    // For a fighter led by hand the task ends here, and mark_turn has already let taps through.
    if (chooses_by_himself(*unit)) co_await SelectTargetAttack_AI();
}

bool Battle_Control::chooses_by_himself(const Unit_Battle& unit) const {
    // Even a player's fighter is led by the computer in auto battle, when he strikes on after a
    // kill, or when berserk.
    return !unit.is_player || auto_battle || unit.trigger_106_kill || unit.trigger_berserk;
}

// The mark is for the player, who now taps a target.
void Battle_Control::mark_turn(Unit_Battle& unit) {
    Node& mark = *Select_CurrentTurn_Unit;
    if (chooses_by_himself(unit)) {
        mark.position = vector5000;
    } else {
        Unit_Battle::Block_Click = false;
        mark.set_parent(unit.Visual_objects);
        mark.set_sibling_index(1);
        mark.position = pos_CurrentTurn_Unit;
        mark.scale = {scale1x.x, scale1x.y, 1};
    }
    mark.show();
    mark.play();
}
