// Skills and effects that several files ask for, by the names that players read. Any other number is told by the
// function, the variable or the comment beside it.
#pragma once

#include <initializer_list>

// --- Skills ---
constexpr int brother_in_arms = 36;                          // strikes at once whoever attacks his side
constexpr int true_aim = 55, hawk_eye = 503;                 // nothing lowers his accuracy; the second is a blessing
constexpr int salt_in_the_wound = 192;                       // dazzles, and strikes harder for each curse
constexpr int spiteful_dodge = 193, dodge_and_strike = 194;  // strikes back at whoever has missed him
constexpr int parting_storm = 197, parting_wrath = 199;      // once he has fallen, strikes some enemies, or all

// --- Blessings under which nothing hurts him, or he can't die. The last three are named after their skills ---
constexpr int unshaken_faith = 115, fury_of_the_horde = 116, deathless_rage = 169, veil_of_tears = 208,
              death_can_wait = 231, arise = 232, grove_shelter = 2018, brotherhood = 5130, last_breath = 5230;

// --- Curses ---
// Whoever laid it strikes him after his turn.
constexpr int eye_for_an_eye = 45, costly_mistake = 46, the_hunt = 69, gatekeepers_toll = 157, dark_reprisal = 158;
// He has to attack who laid it.
constexpr int gorgons_gaze = 95, lured = 2049;
// He loses his turns until he is hurt.
constexpr std::initializer_list<int> light_sleep = {630, 105, 143, 247};
