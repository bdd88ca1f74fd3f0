// Under which keys the player's choices are stored: each game world has its own.
#pragma once

#include <string>

std::string auto_battle_key();
std::string battle_speed_key();
