// What the server answers to the report of a battle:
//
//     outcome ⁐ rewards ⌽ artefact
//
// In the arena the whole answer is the outcome, too. In the labyrinth "progress ⊡" stands before it once the level is
// won. Each part fills its place on the result screen.
#pragma once

void show_outcome(const std::string& answer);
void show_elite_outcome(const std::string& answer);
void show_labyrinth_outcome(const std::string& answer);
void show_arena_outcome(const std::string& answer);  // of a defeat as well
void show_boss_place(const std::string& answer);

void show_won_items(const std::string& answer);
void show_won_artefact(const std::string& answer);

void show_victory();  // itself, when there is nothing to tell before it
