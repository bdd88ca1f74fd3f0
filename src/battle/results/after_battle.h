// What a battle has changed, as the server tells it when the player is back in the menus.
#pragma once

#include "net/request.h"

Form ask_what_changed(int battle_type);
// True: it has opened the next level of its map.
bool take_what_changed(int battle_type, const std::string& answer);
