// What guilds cost and bring. The practice server counts alike.
#pragma once

#include <cstddef>

constexpr int founding_price = 500, renaming_price = 2000;  // in crystals
constexpr bool fits_guild_name(std::size_t units) { return units >= 2 && units <= 25; }

enum GuildRank : int { plain_member = 3, officer = 6, guild_leader = 9 };
constexpr int most_officers = 2;

// What a guild needs to rise from this level.
constexpr double guild_experience(int level) { return 600.0 * level + 5400; }

constexpr int highest_guild_skill = 250;
int guild_skill_price(int level);  // of the next level, in the guild's coins
int own_skill_price(int level);    // and in the player's own

// Some of the player's own skills, by their places among all 24.
namespace own_skill {
enum Number : int {
    more_energy,
    more_places,
    sharp_eye = 6,
    upgrade_price = 8,
    upgrade_chance,
    set_bonuses,
    longer_absence = 13,
    faster_lamps,
    gold_heroes,
    accuracy = 18  // of the first class; the others follow
};
}
// Seconds that a level adds to an absence that the mines pay for, and takes from the making of a lamp.
constexpr float longer_absence_step = 172.8f, faster_lamps_step = 2.88f;

constexpr int expedition_pause = 6 * 60 * 60;  // seconds between two lists, and before the first one
constexpr int expeditions_at_once = 7;
bool expedition_is_open(int place, int vip_level);  // of the list, from 0

struct ExpeditionReward {
    int guild = 0, player = 0;  // coins
};
ExpeditionReward expedition_reward(int minutes, int vip_level);
