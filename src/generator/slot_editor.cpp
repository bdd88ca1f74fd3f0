// Who stands in a slot: he is chosen on a preview card, and comes into the slot when the player accepts him.
#include "battle/battle_control.h"
#include "battle/battle_leader.h"
#include "engine/keyboard.h"
#include "engine/numbers.h"
#include "generator/control_heroes.h"
#include "generator/slot_look.h"
#include "heroes/evolution/evolution_links.h"
#include "heroes/hero_records.h"
#include "heroes/unit.h"

OPERATIONS(Control_Heroes, SelectUnit, SelectLeader, ChangeGold, ChangeRed, AcceptSelectUnit, DeleteUnit,
           CloseSelectUnits)

constexpr int red_form = final_form + 1, most_red_stars = 5;  // which count on from there

// Both pickers share one evolution tree and one mark, so the tree is moved into the picker that
// opens and the mark far out of sight, until mark_type() puts it on a button. The old choice is
// forgotten here, so this has to run before a type is selected.
void Control_Heroes::open_picker(const Ref<Node>& picker, bool filled) {
    Panel_Units->hide();
    picker->show();
    SelectedType->position = {-10000, 0};
    Panel_Evolution_tree->set_parent(picker);
    for (auto& choices : {Units_Heroes_root, Neutral_Heroes_root}) choices->hide();
    Text_no_type->show();
    Button_delete->show(filled);
    forget_choice();
}

void Control_Heroes::SelectUnit(Ref<Unit> target) {
    SelectedUnitSlot = target;
    open_picker(Panel_SelectUnits, target->Type != 0);
    // An empty slot starts from fixed values, since the preview card may still hold those of the
    // slot edited before.
    if (target->Type == 0) {
        set_red(0);
        PreviewSlotUnit->isGold = false;
        set_level(1);
        return;
    }
    mark_type(AllUnitsType, target->Type);
    SelectTypeUnit(target->Type);
    if (target->Type >= first_creature) {
        // Creatures are told apart by their stars: 1 star is the first card, at index 0. Without
        // such a card only the type stays chosen.
        if (auto card = at(AllNeutralPreview, target->Star - 1)) SelectNeutralUnit(card);
    } else {
        set_red(target->Star);
        PreviewSlotUnit->isGold = target->isGold;
        if (target->selected_evol_link) SelectEvolutionUnit(target->selected_evol_link);
    }
    // Comes last because set_level() redraws the preview, which then shows the form, the gold and
    // the red stars set above.
    set_level(target->Level);
}

void Control_Heroes::SelectLeader(Ref<Battle_Leader> target) {
    SelectedLeaderSlot = target;
    open_picker(Panel_SelectLeader, target->Type != 0);
    set_red(target->Type == 0 ? 0 : target->Stars);
    if (target->Type == 0) return;
    mark_type(AllLeaderType, target->Type);
    SelectTypeLeader(target->Type);
    if (target->selected_evol_link) SelectEvolutionUnit(target->selected_evol_link);
}

// The field counts red stars from red_form on: red_form itself is written as 0 and red_form + 2 as
// 2. Anything below takes the tick away and writes 0.
void Control_Heroes::set_red(int stars) {
    Galka_red->show(stars >= red_form);
    Star_Input->text = std::to_string(std::max(stars - red_form, 0));
}

// The way back from set_red(): the tick and the field together give the stars. A 9 in the field
// counts as 5 and an unreadable text as 0. Leaders have no such field, so with the tick they get
// exactly red_form.
int Control_Heroes::final_stars() const {
    if (!Galka_red->shown()) return final_form;
    if (picks_leader()) return red_form;
    return red_form + std::clamp(read_int(Star_Input->text).value_or(0), 0, most_red_stars);
}

void Control_Heroes::set_level(int level) {
    PreviewSlotUnit->Level = level;
    Level_Input->text = std::to_string(level);
    show_preview();
}

void Control_Heroes::ChangeLevel() {
    const int stars = PreviewSlotUnit->Star;
    // Each star up to the final form allows 20 levels, and beyond it the limit is 100. With 1 star
    // a written 35 becomes 20.
    const int highest = stars >= 1 && stars <= final_form ? 20 * stars : 100;
    const int written = read_int(Level_Input->text).value_or(-1);
    // A negative number or a text that isn't a number becomes level 1, while a written 0 stays 0.
    set_level(written < 0 ? 1 : std::min(written, highest));
}

void Control_Heroes::ChangeStar() {
    PreviewSlotUnit->Star = final_stars();
    // Writes the limited number back into the field, so that a 12 turns into a 5 before the
    // player's eyes.
    set_red(PreviewSlotUnit->Star);
    show_preview();
}

void Control_Heroes::ChangeGold() {
    PreviewSlotUnit->isGold = !PreviewSlotUnit->isGold;
    show_preview();
}

void Control_Heroes::ChangeRed() {
    Galka_red->show(!Galka_red->shown());
    PreviewSlotUnit->Star = final_stars();
    show_preview();
}

void Control_Heroes::show_preview() {
    Unit& preview = *PreviewSlotUnit;
    show_unit(preview);
    Galka_gold->show(preview.isGold);
    circle_red->show(preview.Type < first_creature && preview.Star >= final_form);
    Star_Input->show(Galka_red->shown() && !picks_leader());
    Level_Input->show(!picks_leader());
    if (!picks_leader()) return;
    // Leaders are chosen on the same preview card, and show_unit() has just shown its level, so
    // what only heroes have is hidden after that call.
    for (const auto& only_of_heroes : {preview.Text_Level, preview.GoldRamka}) only_of_heroes->hide();
}

// Numbers are put right once the player has written them, not while he does.
void Control_Heroes::finish_writing() {
    // Remembers which field had the keyboard at the last call. A field is handled once, when the
    // keyboard has left it, and only while it can still be seen; one closed together with its
    // picker is left alone.
    const Ref<Node> written = std::exchange(written_field_, keyboard.field());
    if (!written || written == written_field_ || !written->active()) return;
    if (written == Level_Input) ChangeLevel();
    if (written == Star_Input) ChangeStar();
}

// Hero cards and leader cards name their stars differently.
static void fill(auto& slot, int& stars, const Unit& chosen) {
    slot.Type = chosen.Type;
    slot.Class_int = chosen.Class_int;
    slot.selected_evol_link = chosen.selected_evol_link;
    // A red hero's grade goes on by 3 for each star past the final form: red_form adds 3 and
    // red_form + 2 adds 9. The preview keeps the grade without this addition.
    slot.Grade = chosen.Grade + (chosen.Star < red_form ? 0 : 3 * (chosen.Star - final_form));
    stars = chosen.Star;
}

// Type 0 is what makes the place empty for show_card(), CheckButtonLaunch() and the launch.
static void clear(auto& slot, int& stars) { slot.Type = slot.Class_int = slot.Grade = stars = 0; }

void Control_Heroes::AcceptSelectUnit() {
    // The player may have left a field for this button since the last step(); without this call
    // the slot would get the number from before he wrote.
    finish_writing();
    const Unit& chosen = *PreviewSlotUnit;
    if (picks_leader()) {
        fill(*SelectedLeaderSlot, SelectedLeaderSlot->Stars, chosen);
        show_leader(*SelectedLeaderSlot);
    } else {
        fill(*SelectedUnitSlot, SelectedUnitSlot->Star, chosen);
        SelectedUnitSlot->Level = chosen.Level;
        // Leaders have neither level nor gold, so these two are copied outside fill(), which
        // serves both kinds of card.
        SelectedUnitSlot->isGold = chosen.isGold;
        show_unit(*SelectedUnitSlot);
    }
    CheckButtonLaunch();
    CloseSelectUnits();
}

void Control_Heroes::DeleteUnit() {
    if (picks_leader()) {
        clear(*SelectedLeaderSlot, SelectedLeaderSlot->Stars);
        show_leader(*SelectedLeaderSlot);
    } else {
        clear(*SelectedUnitSlot, SelectedUnitSlot->Star);
        SelectedUnitSlot->isGold = false;
        show_unit(*SelectedUnitSlot);
    }
    CheckButtonLaunch();
    CloseSelectUnits();
}

void Control_Heroes::CloseSelectUnits() {
    // Hides both without asking which one was open. Panel_Units has to come back too, since
    // ClosePanelPrebattle() does nothing while it is hidden.
    for (auto& picker : {Panel_SelectUnits, Panel_SelectLeader}) picker->hide();
    Panel_Units->show();
    // The way back to the battle is offered only when there is one on the canvas.
    if (Battle_Control::BC->Canvas_UI->canvas_on) Button_Close_root->show();
}
