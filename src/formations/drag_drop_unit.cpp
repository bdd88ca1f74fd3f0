/*
 * Moves a hero to another slot of his formation by dragging his card. drag_began hangs the card on
 * the board and notes it in the static DraggedCard, and dragged moves it with the finger. dropped
 * is called on the card underneath and swaps the heroes of the two slots. drag_ended then puts the
 * dragged card back, since cards stay with their slots and only heroes move. So dropped has to
 * come before drag_ended, which clears DraggedCard.
 */
#include "formations/drag_drop_unit.h"

#include "engine/touch.h"
#include "formations/formations.h"
#include "menu/control_panel.h"

static const std::vector<Ref<Slot>>& all_slots(const Formation& formation) {
    return (*Game_Control::GC).*formation.slots;
}

// Looked up once, while the card still lies in its slot; during a drag its parent is the board.
void DragDropUnit::wake() { CurrentSlot = node()->get_in_parents<Slot>(); }

bool DragDropUnit::drag_began(const Touch&) {
    const Formation* formation = formation_of(*CurrentSlot);
    if (!formation || Control_Panel::ignores_presses()) return false;
    is_dragging = true;
    DraggedCard = this;
    // Empty slots can be dropped on, and the card, which lies over all of them, hides none from the finger.
    for (auto& slot : all_slots(*formation)) slot->root_slot->takes_touches = true;
    node()->takes_touches = false;
    node()->set_parent((*Game_Control::GC).*formation->board, true);
    return true;
}

void DragDropUnit::dragged(const Touch& touch) {
    // Nothing sets this again before the next drag_began, so the card stays at home and dropped
    // refuses it.
    if (fingers.count() > 1) is_dragging = false;
    node()->set_world_position(is_dragging ? Vec3(touch.place) : CurrentSlot->node()->world_position() + home_position);
}

static void exchange(const Formation& formation, Slot& one, Slot& other) {
    const Ref<Unit> hero = one.slotUnit;
    one.hold(other.slotUnit);
    other.hold(hero);
    // The hero's own link must follow him, because remove() finds the slot through it. An empty
    // slot has no link to set.
    for (Slot* slot : {&one, &other})
        if (slot->slotUnit) (*slot->slotUnit).*formation.slot_of_hero = slot;
}

bool DragDropUnit::dropped(const Touch&) {
    const Formation* formation = formation_of(*CurrentSlot);
    if (!formation || !DraggedCard || !DraggedCard->is_dragging || DraggedCard == this) return false;
    exchange(*formation, *DraggedCard->CurrentSlot, *CurrentSlot);
    Game_Control::GC->CheckConnectLeaderHeroFormation();
    return true;
}

void DragDropUnit::drag_ended(const Touch&) {
    is_dragging = false;
    DraggedCard = {};
    node()->set_parent(CurrentSlot->node());
    node()->set_sibling_index(0);  // beneath the slot's effects
    node()->position = home_position;
    const Formation& formation = *formation_of(*CurrentSlot);
    // Read after the exchange, so a slot that was just emptied stops taking touches.
    for (auto& slot : all_slots(formation)) slot->root_slot->takes_touches = bool(slot->slotUnit);
    if (formation.mode == "ArenaDefense") wake_button(Game_Control::GC->Button_Save_Arena, true);
}
