// The kinds of battle: where each learns of its two sides, and what it makes of the enemies.
#pragma once

#include "battle/battle_text.h"
#include "battle/unit_battle.h"
#include "net/request.h"

struct BattleMode {
    int battle_type;
    Form (*request)() = nullptr;        // asks the server for the text
    const std::string* text = nullptr;  // or it is on this device
    const bool* restart = nullptr;      // while set, the last battle is fought again
    bool (*read_enemies)(std::string_view text, Sides& sides);
    void (*strengthen)(Unit_Battle& enemy) = nullptr;
    bool guild_first = false;  // the guild weakens enemies before they are strengthened, not after
};

const BattleMode* find_mode(int battle_type);  // none for an unknown one
