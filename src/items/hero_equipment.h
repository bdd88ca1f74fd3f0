// What the selected hero wears, on his panel.
#pragma once

class Unit;

// After a change, with all that it does to the hero's stats and power.
void show_equipment(Unit& hero, bool tell_changes);

// Red points tell where the bag holds something better; the buttons that put all of it on wake with them.
void mark_better_artefacts(const Unit& hero);
