// What the selected hero wears, on his panel.
#pragma once

class Unit;

// After a change of it, with all that follows for his stats, his power and what would be better.
void show_new_equipment(Unit& hero, bool tell_changes);

// Red points tell where the bag holds something better; the buttons that put all of it on wake with them.
void mark_better_artefacts(const Unit& hero);

inline constexpr int upgrade_lesson = 19;  // the tutorial's step that has the player upgrade what a hero wears

// In the order of Game_Control::Sounds. The last one is heard where a collection or a sun grows.
enum class EquipmentSound { put_on, put_on_weapon, take_off, upgrade_failed, upgraded, gained };
void play(EquipmentSound sound);
