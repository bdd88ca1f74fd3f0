// What a hero gains by the artefacts that he wears.
#pragma once

class Item;
class Unit;

void add_artefact_stats(Unit& wearer, const Item& artefact);
