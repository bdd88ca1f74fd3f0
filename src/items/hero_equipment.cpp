/*
 * Draws what a hero wears and what would suit him better onto the slots of his panel. The same two
 * helpers serve normal and special artefacts, as an Equipment names by member pointers which
 * slots, worn pieces, bag cards and better pieces to use. After a change, power comes first, then
 * the slots, then the search for better pieces and last the red points. That order matters,
 * because the points read both the better pieces and the pluses that drawing the slots has set.
 */
#include "items/hero_equipment.h"

#include "collection/collection.h"
#include "heroes/unit.h"
#include "items/artefact_look.h"
#include "items/artefact_slot.h"
#include "items/merge.h"
#include "items/worn_artefacts.h"
#include "menu/game_control.h"
#include "net/send_data.h"

namespace {

// Slots find their piece by type, not by their place in the list: type 1 reads entry 0 of what the
// hero wears.
void show_worn(const Unit& hero, const Equipment& kind, Ref<Node> unequip_all) {
    const Game_Control& menu = *Game_Control::GC;
    const Inventory& bag = *Inventory::Inv;
    for (const auto& slot : bag.*kind.slots) {
        lay_into(*slot, at(hero.*kind.worn, slot->ArtefactType - 1), hero.Class_int);
        // A plus on an empty place tells that the bag holds something that fits.
        const auto fits = [&](auto& card) { return card && card->art_type == slot->ArtefactType; };
        // Any card of the slot's type counts, whatever its rarity or set. Filled slots get the
        // plus too, so whoever reads it must check that the slot is empty.
        slot->icon_plus_emptyArt->show(std::ranges::any_of(bag.*kind.bag, fits));
    }
    enable(unequip_all, wears_any(hero.*kind.worn), menu.Button_red, menu.Button_gray);
}

// Needs show_worn to have run for the same hero, since it reads the art and the plus of each slot.
void mark_better(const Unit& hero, const Equipment& kind, Ref<Node> tab_point, Ref<Node> equip_all) {
    const Game_Control& menu = *Game_Control::GC;
    const Artefacts& better = hero.*kind.better;
    bool something_fits = wears_any(better);
    tab_point->show(something_fits);
    for (const auto& slot : (*Inventory::Inv).*kind.slots) {
        slot->Red_Point_slot_art->show(slot->art && at(better, slot->ArtefactType - 1));
        // The tab's point is already settled above, so empty slots wake only the button. A hero
        // with nothing better in the bag but an empty slot and a card for it gets a green button
        // and no point on the tab.
        something_fits |= !slot->art && slot->icon_plus_emptyArt->shown();
    }
    enable(equip_all, something_fits, menu.Button_green, menu.Button_gray);
}

}  // namespace

void mark_better_artefacts(const Unit& hero) {
    const Game_Control& menu = *Game_Control::GC;
    const Merge& special = *Merge::MRG;
    mark_better(hero, normal_equipment, menu.Red_Point_Hero_art, menu.Button_Artefact_EquipAll);
    mark_better(hero, special_equipment, special.Red_Point_Hero_artSpec, special.Button_ArtefactSpec_EquipAll);
}

// The panel may show somebody else by then.
void show_new_equipment(Unit& hero, bool tell_changes) {
    Game_Control& menu = *Game_Control::GC;
    Unit& shown = *Unit::SelectedUnit;
    menu.CheckArtSet(&hero);
    hero.power = menu.PowerUnitCalculation(&hero);
    shown.ShowArtefact();
    shown.ShowArtefactSpecial();
    // Changes are told only when the changed hero is the one on the panel; otherwise the numbers
    // would belong to somebody else.
    shown.StatCheckMax(tell_changes && &shown == &hero);
    menu.PowerFormation();
    menu.CheckBestArtefact(false);
    Merge::MRG->CheckBestArtefactSpecial(false);
    mark_better_artefacts(shown);
    // An open information panel still shows the slot as it was before the change, so it is
    // selected again.
    if (menu.Panel_Artefacts_Info->shown()) ArtefactSlot::SelectedArtSlot->SelectType();
    Collection::CO->CheckReadyToCollectArt();
    SendData::SD->afterUpgradeUnitSaveArena = true;
}

void Unit::ShowArtefact() { show_worn(*this, normal_equipment, Game_Control::GC->Button_Artefact_UnEquipAll); }

void Unit::ShowArtefactSpecial() {
    const Merge& special = *Merge::MRG;
    show_worn(*this, special_equipment, special.Button_ArtefactSpec_UnEquipAll);
    const bool wears = wears_any(ArtefactsSpecial);
    special.Button_show_all_info_special->show(wears);
    special.Text_all_char->show(wears);
}
