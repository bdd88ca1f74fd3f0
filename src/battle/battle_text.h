// What a battle's text tells of those who fight:
//
//     player's fighters ⌓ boss value ⌽ enemies ‖ leaders
//
// Only campaigns have a boss value. A fighter is a row of fields, an empty place too.
#pragma once

#include "engine/decimal.h"
#include "engine/text.h"
#include "heroes/leader_records.h"

struct FighterRecord {
    Decimal id = {};
    int type = 0;  // 0 is an empty place
    int grade = 0, stars = 0, level = 0, exp = 0, skin = 0;
    bool gold = false, is_boss = false;
    std::string Class = {};            // a hero has that of his type
    std::array<Decimal, 4> main = {};  // health, damage, defence, speed
    std::array<float, 6> rates = {};   // accuracy, evasion, crit chance and damage, damage reduction, ignored armour
    std::string passives = {};
    std::array<int, 12> artefacts = {};  // special ones: type and level of each
};
inline constexpr float base_crit_chance = 10, base_crit_damage = 50;

struct Sides {
    std::array<FighterRecord, 6> players, enemies;
    std::array<LeaderRecord, 2> leaders;  // the player's, the enemy's
};

// Each is false when its part can't be read, or tells of somebody who can't be.
bool read_players(std::string_view text, Sides& sides);
bool read_enemies(std::string_view text, std::string_view mark_before, Sides& sides);
bool read_arena_enemies(std::string_view text, Sides& sides);  // told as fully as the player's own
bool read_leaders(std::string_view part, Sides& sides);
