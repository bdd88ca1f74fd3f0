// The files that describe the game: scenes, clips, words, heroes.
#pragma once

// Reads them all. A mistake throws with file, line and name.
void read_game_files();
