// What heroes wear. There are normal and special artefacts, with six places for each; what is done with them is written
// once, over these rows.
#pragma once

#include "items/inventory.h"

using Artefacts = std::array<Ref<Item>, 6>;  // by artefact type - 1

struct Equipment {
    Artefacts Unit::*worn, Unit::*better;  // better ones lie in the bag
    std::vector<Ref<Item>> Inventory::*bag, Inventory::*in_use;
    std::vector<Ref<ArtefactSlot>> Inventory::*slots;        // on the hero panel
    float (*value)(const Unit& hero, const Item& artefact);  // by which the best is found
    const char *equip, *equip_best, *unequip, *unequip_all;  // requests
    std::string best_field;                                  // names an artefact of equip_best, with its place
};
extern const Equipment normal_equipment, special_equipment;
const Equipment& equipment_of(const Item& artefact);
const Equipment& open_equipment();  // that of the hero panel's open tab

bool wears_any(const Artefacts& worn);
void put_on(Unit& hero, Ref<Item> artefact);  // in place of what he wears there
void take_off(Unit& hero, Ref<Item> artefact);
void count_artefact_stats(Unit& wearer);  // after any change of what he wears

// Finds what the bag holds that is better than what heroes wear, and lights the red points that tell of it: for all who
// wear any, or for the selected hero, who wears nothing.
void check_best_artefact(const Equipment& kind, bool heroIsEmpty);
