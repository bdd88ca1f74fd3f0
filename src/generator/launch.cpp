// Makes a battle of the set-up, in the form in which a server tells of one.
#include "battle/battle_control.h"
#include "battle/battle_leader.h"
#include "battle/load_data_battle.h"
#include "battle/results/battle_statistics.h"
#include "battle/unit_battle.h"
#include "engine/numbers.h"
#include "engine/text.h"
#include "generator/control_heroes.h"
#include "heroes/hero_records.h"
#include "heroes/hero_stat_calculator.h"
#include "heroes/unit.h"

OPERATIONS(Control_Heroes, LaunchBattle, ClosePanelPrebattle, ShowPanelAfterEnd)

namespace {

// Each value is followed by the separator, the last one too, so that records can be joined without
// anything put between them. For instance, fields(1, 2) holds two separators, and fields("") is a
// lone separator, that is one empty field.
std::string fields(const auto&... values) {
    std::string text;
    ((text += formatted("{0}", values), text += mark::dash), ...);
    return text;
}

// Zeros keep the places of fields that aren't told. The fields after them are found by position,
// so the count has to stay right; a count of 0 or less gives an empty text.
std::string empty_fields(int count) {
    std::string text;
    while (count-- > 0) text += fields(0);
    return text;
}

// The calculator isn't handed the slot: Unit::SelectedUnit has to point to it, and the basic
// values have to be in it, before the call. Both records call this first, since they write the
// computed HP, Damage and the others.
void compute_stats(Unit& slot) {
    const HeroRecord& type = hero_record(slot.Type);
    slot.HP_Basic = type.health, slot.Damage_Basic = type.damage;
    slot.Defense_Basic = type.defence, slot.Speed_Basic = type.speed;
    slot.Accuracy = type.accuracy;
    Unit::SelectedUnit = &slot;
    HeroStatCalculator::Calculate_Max_Stats(slot.Star, false, false, 0, false, slot.Level);
}

std::string left_record(Unit& slot) {
    // A place takes 30 fields whether it is filled or not: 1 + 29 here, 7 + 5 + 5 + 1 + 12 below.
    // The first field tells them apart, empty here and 0 for a filled place. A field added to one
    // branch has to be added to the other.
    if (slot.Type == 0) return fields("") + empty_fields(29);
    compute_stats(slot);
    return fields(0, slot.Type, slot.Grade, slot.Level, 0, int(slot.isGold), 0) +
           fields(slot.HP, slot.Damage, slot.Defense, slot.Speed, slot.Accuracy) +
           fields(slot.pas_evasion, slot.pas_crit_chance, slot.pas_crit_damage, slot.pas_damageReduction,
                  slot.pas_ignorDefense) +
           fields(passives_of(slot.Type, slot.Grade, slot.Star)) + empty_fields(12);
}

// The battle reads the extra stats of this side from the slots themselves.
std::string right_record(Unit& slot) {
    // Eleven fields as well for a filled place, 5 + 6 below, so that the places after an empty one
    // keep their positions.
    if (slot.Type == 0) return empty_fields(11);
    compute_stats(slot);
    return fields(slot.Type, slot.Grade, slot.Level, slot.Star, slot.Class) +
           fields(slot.HP, slot.Damage, slot.Defense, slot.Speed, slot.Accuracy,
                  passives_of(slot.Type, slot.Grade, slot.Star));
}

std::string leader_record(const Battle_Leader& leader) { return fields(leader.Type, leader.Grade, 0); }

}  // namespace

void Control_Heroes::LaunchBattle() {
    Battle_Control::BC->clear_field();
    std::string left, right;
    for (std::size_t i = 0; i < AllUnitsPreview.size(); ++i) {
        Unit& slot = *AllUnitsPreview[i];
        // The first half of the slots is the left side and the rest the right one, the same
        // division by which CheckButtonLaunch() wants somebody on both sides.
        if (i < AllUnitsPreview.size() / 2) {
            left += left_record(slot);
        } else {
            right += right_record(slot);
        }
    }
    LoadData_Battle::battle_type = generated_battle;
    LoadData_Battle::data_for_BattleGenerate =
        left + "⌓0⌽" + right + "‖" + leader_record(*Left_Leader) + leader_record(*Right_Leader);
    // Has to be set before the scene is loaded again: wake() then keeps the set-up panel hidden,
    // and begin() ends by starting the battle from the data stored above.
    _LaunchBattle = true;
    load_scene(node()->scene()->name);
}

void Control_Heroes::ClosePanelPrebattle() {
    Battle_Control& battle = *Battle_Control::BC;
    // Without a battle on the canvas there is nothing to go back to, and while a picker is open
    // Panel_Units is hidden, so the panel can't be closed from under it.
    if (!battle.Canvas_UI->canvas_on || !Panel_Units->shown()) return;
    battle.ResumeGame();
    // The panel goes only if the clock really runs again after ResumeGame().
    if (game_clock.scale != 0) Panel_Prebattle->hide();
}

// A battle that still runs waits behind it, and can be gone back to.
void Control_Heroes::ShowPanelAfterEnd() {
    Battle_Control& battle = *Battle_Control::BC;
    const bool runs = battle.Canvas_UI->canvas_on;
    if (runs) battle.PauseGame();
    // If the battle couldn't be paused, the panel stays away rather than cover a fight that goes
    // on.
    if (runs && game_clock.scale != 0) return;
    Button_Close_root->show(runs);
    Panel_Prebattle->show();
}

void Control_Heroes::step() {
    finish_writing();
    repeat_battle();
}

// The same battle once more, when there was time to read how the last one ended.
void Control_Heroes::repeat_battle() {
    constexpr float reading_time = 4;
    const Battle_Control& battle = *Battle_Control::BC;
    const bool shows_result =
        !Panel_Prebattle->shown() && (battle.Panel_Victory->shown() || battle.Panel_Lose->shown());
    // Counts real seconds, whatever the speed of the battle, and falls back to 0 as soon as the
    // result is gone, the set-up panel is open or repeating is off.
    result_shown_ = shows_result && Battle_Control::gen_repeat ? result_shown_ + game_clock.unscaled_delta : 0;
    if (result_shown_ < reading_time) return;
    // Starting from 0 also puts off the next try: if the button is disabled or the statistics are
    // open now, another four seconds pass before it is looked at again.
    result_shown_ = 0;
    if (Button_Launch->interactable && !find_component<BattleStatsControl>()->node()->shown()) LaunchBattle();
}
