/*
 * Takes a hero out of whatever still refers to him, and destroys his card only as the last step.
 * The formations come first, then his artefacts, the lists and the selection; artefacts and the
 * roster's count are checked again once he is out of them.
 */
#include "heroes/retire_hero.h"

#include "collection/collection.h"
#include "formations/formations.h"
#include "heroes/mastery_control.h"
#include "heroes/roster.h"
#include "items/worn_artefacts.h"

void leave_formations(Unit& hero) {
    for (const Formation& formation : formations) {
        // The hero's own link is cleared before the slot is emptied, so power and start button are
        // worked out with both sides already parted.
        const Ref<Slot> slot = std::exchange(hero.*formation.slot_of_hero, {});
        if (!slot) continue;
        slot->hold({});
        count_power(formation);
        update_start_button(formation);
    }
}

void retire(Ref<Unit> hero) {
    Game_Control& menu = *Game_Control::GC;
    leave_formations(*hero);
    for (auto kind : {&normal_equipment, &special_equipment})
        for (auto artefact : (*hero).*kind->worn)
            if (artefact) take_off(*hero, artefact);
    std::erase(menu.All_Player_Units, hero);
    std::erase(menu.List_Units_ForFastSwitch, hero);
    if (auto mastery = mastery_of(*hero)) std::erase(mastery->Units, hero);
    // Nobody is selected afterwards. Code that dereferences SelectedUnit untested, such as the
    // mastery window, needs another hero chosen first.
    if (Unit::SelectedUnit == hero) Unit::SelectedUnit = {};
    for (auto kind : {&normal_equipment, &special_equipment}) check_best_artefact(*kind, false);
    Collection::CO->CheckReadyToCollectArt();  // what he wore can be entered now
    show_roster_size();
    hero->node()->destroy();
}
