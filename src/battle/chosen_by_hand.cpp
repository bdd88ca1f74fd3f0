// The player's finger on a fighter: a tap attacks him, a hold tells about him.
#include "battle/battle_control.h"
#include "battle/battle_leader.h"
#include "engine/clock.h"

// The ring starts 0.1 s after the press, when 0.4 s are left, and reaches 0.4 * 2.4 = 0.96 as the
// hold ends, so it looks almost full.
constexpr float hold_time = 0.5f, ring_begins = 0.4f, ring_speed = 2.4f;

bool Battle_Control::answers_presses() const {
    return !_isAttack && !Unit_Battle::Block_Click && NowUnitTurn && !NowUnitTurn->is_enemy;
}

void Battle_Control::begin_hold(Ref<Node> on) {
    activateTimerShowInfo = true;
    TimerInfoUnit = hold_time;
    timer_effect_openInfo = 0;

    Node& ring = *CircleProgressInfo;
    ring.set_parent(on);
    ring.set_sibling_index(static_cast<int>(on->children().size()));
    ring.fill = 0;
    ring.position = {};
    ring.scale = scale1x;
}

// A press only starts the timer; time_press decides whether it becomes a hold. While a panel is
// open, a press closes it instead.
void Unit_Battle::Event_Point_Down() {
    Battle_Control& battle = *Battle_Control::BC;
    _lock_click_effect = true;
    if (!battle.answers_presses()) return;
    if (battle.unit_in_frame) return battle.Start_Close_Unit_Info();
    // time_press looks at the unit first and then at the leader, so only one of them may be
    // selected.
    Battle_Leader::SelectedLeaderInfo = {};
    SelectedUnitInfo = this;
    battle.begin_hold(Visual_objects);
}

void Battle_Control::time_press() {
    if (activateTimerShowInfo) {
        // Unscaled time keeps the hold at half a second whatever the speed of the battle.
        const float time = game_clock.unscaled_delta;
        TimerInfoUnit -= time;
        if (TimerInfoUnit < ring_begins) timer_effect_openInfo += time;
        CircleProgressInfo->fill = timer_effect_openInfo * ring_speed;
        if (TimerInfoUnit > 0) return;
        activateTimerShowInfo = false;
        if (!EndBattle) {
            // Tells ShowInfo that it is called for a hold, so it opens the panel instead of
            // attacking.
            blockAttackInfo = true;
            if (Unit_Battle::SelectedUnitInfo) {
                Unit_Battle::SelectedUnitInfo->ShowInfo();
            } else if (Battle_Leader::SelectedLeaderInfo) {
                Battle_Leader::SelectedLeaderInfo->ShowInfoLeader();
            }
        }
    }
    // Reached when no press is being timed or the hold has just ended; a running hold returns
    // earlier.
    CircleProgressInfo->fill = 0;
}

void Unit_Battle::ShowInfo() {
    auto& battle = *Battle_Control::BC;
    // Stops the timer, or a tap already answered could still grow into a hold.
    battle.activateTimerShowInfo = false;
    if (battle.unit_in_frame) return;
    if (battle.blockAttackInfo) {
        battle.blockAttackInfo = false;
        return battle.open_unit_panel(*this);
    }
    const auto& targets = battle.Targets_for_AI;
    // Only a fighter among the current targets can be attacked.
    if (Block_Click || std::ranges::find(targets, Fighter(this)) == targets.end()) return;
    battle.CircleProgressInfo->fill = 0;
    PotencialTarget = this;
    battle.start(SelectTarget());
}

Task<> Unit_Battle::SelectTarget() {
    auto& battle = *Battle_Control::BC;
    for (const Fighter& enemy : battle.All_Enemy) enemy->Target_Light->hide();
    // The mass attack gets the first try. Only if it did not strike does the single attack on
    // PotencialTarget follow.
    const bool struck = co_await battle.mass_attack();
    if (!struck) battle.Attack(battle.NowUnitTurn, PotencialTarget);
}

void Battle_Control::open_unit_panel(Unit_Battle& unit) {
    Battle_Leader::SelectedLeaderInfo = {};
    Unit_Battle::SelectedUnitInfo = unit_in_frame = &unit;
    LoadInfoUnit();

    // On the other side of the screen.
    const float side = unit.is_player ? 1 : -1;
    // The frame stands at x = 400 for a player's fighter and at -400 for an enemy.
    Ramka_Unit_Image->position = {400 * side, 0, 0};
    ShowInfoSpecial->show(unit._haveSpecial);
    ShowInfoSpecial->position = {-335 * side, 134, 0};
    ShowInfoSpecial->rotation = {0, 0, unit.is_player ? 180.f : 0.f};
    Arrow_special_info->rotation = {};
    Panel_Unit_Info->show();
    unit.node()->parent()->set_parent(Ramka_Unit_Info, true);
    Special_Window->hide();
    for (auto& panel : {BlackPanel_Unit_Info, Special_Window}) panel->play("an_Battle_Info_Unit_On");
}
