// The files that describe the game: scenes, clips, words, heroes.
#pragma once

// Reads them all. A mistake throws with file, line and name; one within a scene does so when that is built, and
// check_scene_files builds them all.
void read_game_files();
