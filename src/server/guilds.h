// Guilds of players and of made-up people. The latter are reckoned until a player joins one.
#pragma once

#include "server/operations.h"

namespace practice {

// A guild of made-up people, as the designer writes it.
struct GuildSketch {
    std::string name, info;
    int flag = 0, emblem = 0, needed_level = 0, language = 0, level = 1;
};
struct GuildDesign {
    std::array<int, 3> places{};
    int experience_a_minute = 0, seconds_between_newcomers = 0;
    std::vector<int> expeditions;
    std::vector<GuildSketch> guilds;
};
const GuildDesign& guild_design();  // a mistake in data/server/guilds.json throws with its place

enum class GuildNews { founded = 1, joined, left, put_out, made_officer, made_plain, leads, new_level, renamed };

std::vector<Guild> all_guilds(const World& world);
std::optional<Guild> guild_with(const World& world, int id);  // of a player, or of somebody made up
int places_of(const Guild& guild);
bool admits(const Guild& guild, const Account& account);
std::string name_in_guild(const World& world, int id);
void note(Guild& guild, int64_t now, GuildNews kind, const std::string& about);

// The player's own; both refuse who is in none.
Guild& own_guild(World& world, const Account& account);
GuildMember& own_rank(Guild& guild, const Account& account);

// For whoever is gone for good. The guild that he led goes with him.
void take_out_of_guild(World& world, const Account& account);

void give_guild_coins(World& world, Account& account, int for_guild, int for_player);

}  // namespace practice
