// What quests and achievements count, by their places in the lists, from 0 as in their texts. The practice server has
// the same.
#pragma once

// The quests of the day, and those of the week, which ask for more of it.
namespace quest {
enum Number : int {
    campaign_victories,
    dungeon_victories,
    trials,
    arena_battles,
    purchases,
    hero_levels,
    heroes_from_chests,
    advertisements,
    artefact_upgrades,
    hearts_sent,
    labyrinth_runs
};
}

namespace achievement {
enum Number : int {
    campaign_levels,
    summons,
    bronze_chests,
    silver_chests,
    gold_chests,
    green_upgrades,
    blue_upgrades,
    purple_upgrades,
    purchases,
    crystals_spent,
    dungeon_depth,
    evolutions,
    warrior_stars,
    animal_stars,
    defender_stars,
    priest_stars,
    mage_stars,
    slayer_stars,
    gold_heroes_from_chests,
    gold_evolutions,
    guilds_joined,
    player_levels,
    auto_battle_passes,
    energy_bottles,
    daily_streak,
    advertisements,
    hearts_collected,
    elite_levels,
    labyrinth_levels
};
}
