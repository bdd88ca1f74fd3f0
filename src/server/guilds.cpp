// What guilds there are, who is in them, and what everybody can look up.
#include "server/guilds.h"

#include "engine/data_file.h"
#include "engine/text.h"
#include "guild/guild_rules.h"
#include "server/profiles.h"

namespace practice {

// The names here are also the keys in the JSON data, and a missing key throws on reading. Renaming
// a field means renaming its key.
NLOHMANN_DEFINE_TYPE_NON_INTRUSIVE(GuildSketch, name, info, flag, emblem, needed_level, language, level)
NLOHMANN_DEFINE_TYPE_NON_INTRUSIVE(GuildDesign, places, experience_a_minute, seconds_between_newcomers, expeditions,
                                   guilds)

const GuildDesign& guild_design() {
    // Read on the first call and kept for good. An empty list of lengths is refused here because
    // new_expeditions draws from it without looking.
    static const auto read = read_data<GuildDesign>("server/guilds.json", [](const GuildDesign& design) {
        if (design.expeditions.empty()) throw std::runtime_error("(/expeditions) there are none");
    });
    return read;
}

namespace {

constexpr Refusal in_no_guild{"Error 127"};

// Each takes the next of the people, the strongest first. Every time some are left over, who are in no guild.
constexpr int left_over = 2;

// With 10 guilds the step is 12: guild 1 gets ranks 1, 13, 25 and guild 2 gets 2, 14, 26, while
// 11, 12, 23 and 24 stay free. So nobody is in two made-up guilds. The first taken leads, and the
// next two are officers.
std::vector<GuildMember> made_up_members(int number) {
    std::vector<GuildMember> members;
    for (int rank = number; rank <= people; rank += int(guild_design().guilds.size()) + left_over) {
        const int place = int(members.size());
        members.push_back({rival(rank).id,
                           place == 0   ? guild_leader
                           : place <= 2 ? officer
                                        : plain_member,
                           40 * rival_strength(rank)});
    }
    return members;
}

// Depends only on the number and the data, without any chance, because all_guilds builds these
// guilds anew on each call and they must look the same every time. The number counts from 1. A
// sketch of level 7 gives 1050 coins and 3 in each skill, as the half is rounded down.
Guild made_up_guild(int number) {
    const GuildSketch& sketch = guild_design().guilds[number - 1];
    Guild guild;
    guild.id = number;
    guild.name = sketch.name, guild.info = sketch.info;
    guild.coins = 150 * sketch.level;
    guild.skills.fill(sketch.level / 2);
    guild.flag = sketch.flag, guild.emblem = sketch.emblem;
    guild.needed_level = sketch.needed_level, guild.language = sketch.language;
    guild.level = sketch.level;
    // A third of what the level needs, so the guild starts short of its next level.
    guild.exp = int(guild_experience(sketch.level) / 3);
    guild.members = made_up_members(number);
    return guild;
}

// An id with a rank belongs to a made-up person; any other is looked for among the accounts. If
// neither knows it, the answer is an empty Person and not an error.
Person person_in_guild(const World& world, int id) {
    if (const int rank = rank_of(id)) return rival(rank);
    const Account* account = find_account(world, id);
    return account ? person_of(*account) : Person();
}

// Made-up people come and go.
int64_t seconds_away(const Person& person, int64_t now) {
    constexpr int shortest = 240, longest = 90000;
    // Nothing is stored: the value grows with the clock and drops to 0 after a period that depends
    // on the id. For id 100 the period is 240 + 13100 = 13340, so at second 5000 it is 14700 %
    // 13340 = 1360. Accounts always get 0.
    return rank_of(person.id) ? (now + 97 * person.id) % (shortest + 131 * person.id % longest) : 0;
}

// Runs when a member looks at his guild, and lets in one made-up person at most. Guilds that need
// level 0 are closed, and a guild stops at half its places, so the rest stays for others: with 30
// places nobody comes once there are 15 members.
void let_somebody_in(World& world, Guild& guild, int64_t now) {
    if (now < guild.newcomer_at || guild.needed_level == 0 || std::ssize(guild.members) >= places_of(guild) / 2) return;
    // Made-up guilds count too, so that nobody is taken out of a guild he is shown in.
    std::set<int> taken;
    for (const Guild& other : all_guilds(world))
        for (const GuildMember& member : other.members) taken.insert(member.id);
    const int first = dice(1, people);
    for (int turn = 0; turn < people; ++turn) {
        // Goes round all ranks once from a chance start, and never leaves 1 to people. With 100
        // people and a start of 100, the first rank tried is 1 and the last is 100.
        const Person person = rival((first + turn) % people + 1);
        if (taken.contains(person.id) || person.level < guild.needed_level) continue;
        guild.members.push_back({.id = person.id});
        // Set only when somebody came. If nobody fits, the next look at the guild tries again.
        guild.newcomer_at = now + guild_design().seconds_between_newcomers;
        return note(guild, now, GuildNews::joined, person.name);
    }
}

std::string search_rows(const std::vector<Guild>& guilds) {
    return join_rows(guilds, [](const Guild& guild) {
        return join(guild.id, guild.name, guild.level, guild.members.size(), places_of(guild), guild.flag, guild.emblem,
                    guild.needed_level, guild.language);
    });
}

std::string leader_of_guild(const World& world, const Guild& guild) {
    const auto leads = std::ranges::find(guild.members, int(guild_leader), &GuildMember::rank);
    return leads == guild.members.end() ? "" : name_in_guild(world, leads->id);
}

// Who looks for a guild finds first those that he can join.
std::vector<Guild> guilds_for(const World& world, const Account& account) {
    std::vector<Guild> guilds = all_guilds(world);
    // Stable, so within both groups the guilds keep the order of all_guilds.
    std::ranges::stable_partition(guilds, [&](const Guild& guild) { return admits(guild, account); });
    return guilds;
}

std::string guild_page(World& world, const Fields& fields) {
    const Account& account = asking_account(world, fields);
    // The leading 0 or 1 tells which kind of page follows: guilds to choose from, or the account's
    // own guild.
    if (!account.town.membership.guild) return "0⊡" + search_rows(guilds_for(world, account));
    Guild& guild = own_guild(world, account);
    // Comes before the page is put together, so a newcomer is already in the number of members.
    let_somebody_in(world, guild, fields.now);
    return "1⊡" +
           join(guild.name, guild.level, guild.info, guild.flag, guild.emblem, guild.needed_level, guild.language,
                guild.id, guild.members.size(), places_of(guild), own_rank(guild, account).rank,
                leader_of_guild(world, guild), guild.exp, guild.coins) +
           "┬" + join(guild.skills);
}

std::string members(World& world, const Fields& fields) {
    const Account& account = asking_account(world, fields);
    Guild& guild = own_guild(world, account);
    let_somebody_in(world, guild, fields.now);
    return join(own_rank(guild, account).rank) + "‗" + join_rows(guild.members, [&](const GuildMember& member) {
               const int rank = rank_of(member.id);
               const Person person = rank ? neighbour(account, rank) : person_in_guild(world, member.id);
               return join(person.id, member.rank, person.name, person.level, person.avatar, person.server,
                           seconds_away(person, fields.now), person.frame, member.earned, person.reputation);
           });
}

// By a part of the name, or by the number.
std::string search(World& world, const Fields& fields) {
    // Both sides are put in capitals, so case doesn't matter. A search for 12 finds guild 12 and
    // also each guild with 12 in its name.
    const std::string wanted = upper(trim(fields.text("targetGuild")));
    std::vector<Guild> found = all_guilds(world);
    std::erase_if(found, [&](const Guild& guild) {
        return upper(guild.name).find(wanted) == std::string::npos && std::to_string(guild.id) != wanted;
    });
    return search_rows(found);
}

std::string leader_board(World& world, const Fields& fields) {
    constexpr size_t most = 50;
    std::vector<Guild> best = all_guilds(world);
    // Level decides, and experience only between equal levels. Guilds equal in both keep the order
    // of all_guilds.
    std::ranges::stable_sort(best, std::ranges::greater(),
                             [](const Guild& guild) { return std::pair(guild.level, guild.exp); });
    const int own = asking_account(world, fields).town.membership.guild;
    // Found before the list is cut to 50, so a guild in place 61 is told 61 though its row is not
    // sent. Without a guild the place told is 0.
    const auto place = std::ranges::find(best, own, &Guild::id) - best.begin();
    const int told_place = own ? int(place) + 1 : 0;
    best.resize(std::min(best.size(), most));
    return join(told_place, join_rows(best, [](const Guild& guild) {
                    return join(guild.name, guild.flag, guild.emblem, guild.level, guild.id);
                }));
}

std::string history(World& world, const Fields& fields) {
    const Guild& guild = own_guild(world, asking_account(world, fields));
    return join_rows(guild.history, [](const GuildEvent& event) { return join(event.time, event.kind, event.about); });
}

std::string is_in_guild(Account& account, const Fields&) { return join(account.town.membership.guild != 0); }

}  // namespace

// The stored guilds come first, then a made-up one for each number that has no stored guild. All
// are copies: changing them doesn't change the world, so changes must go through world.guilds or
// own_guild.
std::vector<Guild> all_guilds(const World& world) {
    std::vector<Guild> guilds = world.guilds;
    for (int number = 1; number <= std::ssize(guild_design().guilds); ++number)
        if (std::ranges::find(world.guilds, number, &Guild::id) == world.guilds.end())
            guilds.push_back(made_up_guild(number));
    return guilds;
}

// Looks through made-up guilds too, and returns a copy because the list it searches is gone after
// the loop.
std::optional<Guild> guild_with(const World& world, int id) {
    for (const Guild& guild : all_guilds(world))
        if (std::ranges::find(guild.members, id, &GuildMember::id) != guild.members.end()) return guild;
    return {};
}

// Grows evenly with the level up to a limit. With places of 20, 2 and 50, level 1 has 20, level 5
// has 28, and from level 16 on it stays at 50.
int places_of(const Guild& guild) {
    const auto [first, more, most] = guild_design().places;
    return std::min(first + more * (guild.level - 1), most);
}

bool admits(const Guild& guild, const Account& account) {
    // A needed level of 0 means closed to everybody, not open to everybody.
    return guild.needed_level && account.level >= guild.needed_level && std::ssize(guild.members) < places_of(guild);
}

std::string name_in_guild(const World& world, int id) { return person_in_guild(world, id).name; }

// Puts the newest event first, the order in which history sends them, and drops the oldest beyond
// 30. The min keeps resize from filling a shorter history with empty events.
void note(Guild& guild, int64_t now, GuildNews kind, const std::string& about) {
    constexpr size_t kept = 30;
    guild.history.insert(guild.history.begin(), {now, static_cast<int>(kind), about});
    guild.history.resize(std::min(guild.history.size(), kept));
}

// Finds stored guilds only, and returns a reference into world.guilds that lasts until that list
// changes. Being in no guild and naming one that is not stored are refused alike.
Guild& own_guild(World& world, const Account& account) {
    const int id = account.town.membership.guild;
    const auto guild = std::ranges::find(world.guilds, id, &Guild::id);
    if (!id || guild == world.guilds.end()) throw in_no_guild;
    return *guild;
}

GuildMember& own_rank(Guild& guild, const Account& account) { return find_own(guild.members, account.id); }

void give_guild_coins(World& world, Account& account, int for_guild, int for_player) {
    // The guild goes first because own_guild throws for an account without one, before the player
    // has been given anything.
    earn(own_guild(world, account).coins, for_guild);
    earn(account.town.membership.coins, for_player);
}

static const WorldOperations guild_views = {
    {"stat_get.php", "m_getguildInfo", guild_page}, {"stat_get.php", "m_getMembersguild", members},
    {"stat_get.php", "m_searchGuild", search},      {"stat_get.php", "m_GetLeader_Guild", leader_board},
    {"stat_get.php", "m_GetHistoryGuild", history},
};
static const SessionOperations guild_check = {{"stat_get.php", "m_checkGuild", is_in_guild}};

}  // namespace practice
