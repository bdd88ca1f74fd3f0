// What the selected hero wears, on his panel.
#pragma once

class Unit;

// After a change of it, with all that follows for his stats, his power and what would be better.
void show_new_equipment(Unit& hero, bool tell_changes);

// Red points tell where the bag holds something better; the buttons that put all of it on wake with them.
void mark_better_artefacts(const Unit& hero);

inline constexpr int upgrade_lesson = 19;  // the tutorial's step that has the player upgrade what a hero wears
