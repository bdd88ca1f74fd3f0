// What a hero gains by the artefacts that he wears.
#pragma once

#include "items/item.h"

void put_on(Unit& hero, Ref<Item> artefact);  // in place of what he wears there
void take_off(Unit& hero, Ref<Item> artefact);

void add_artefact_stats(Unit& wearer, const Item& artefact, int times = 1);  // -1 takes them away
