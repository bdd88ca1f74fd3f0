// Coming into a guild and out of it, and what the ranks may do there.
#include "engine/text.h"
#include "guild/guild_rules.h"
#include "server/guilds.h"

namespace practice {

namespace {

void demand(bool allowed) {
    if (!allowed) throw not_possible;
}

// Both ends are allowed, so a last of 29 accepts 0 to 29. Anything outside throws not_possible.
int number_within(const Fields& fields, const char* name, int last) {
    const int number = fields.number(name);
    demand(number >= 0 && number <= last);
    return number;
}

// The length is measured by length_in_units, not by the bytes of the string. An unfit name gets
// its own error text instead of not_possible.
std::string guild_name(const Fields& fields, const char* field) {
    const std::string name = fields.player_text(field);
    if (!fits_guild_name(length_in_units(name))) throw Refusal{"Error: 050"};
    return name;
}

// The name of the info field is passed in because founding sends "infoguild" and changing sends
// "infoGuild"; the other fields are spelled alike in both requests.
void take_settings(Guild& guild, const Fields& fields, const char* info) {
    constexpr int last_flag = 29, last_emblem = 99, last_level = 100, last_language = 4;
    guild.info = fields.player_text(info);
    guild.flag = number_within(fields, "guild_flag_type", last_flag);
    guild.emblem = number_within(fields, "guild_flag_logo", last_emblem);
    guild.needed_level = number_within(fields, "guild_requirement", last_level);
    guild.language = number_within(fields, "guild_language", last_language);
}

// Writes both sides of a membership, the guild's member list and the account's own record, which
// must agree. The record is built anew: coins are carried over, counted and the old expeditions
// fall back to their defaults, and the first expeditions come only after a full pause.
void begin_membership(Guild& guild, Account& account, GuildRank rank, const Fields& fields) {
    guild.members.push_back({.id = account.id, .rank = rank});
    Membership& membership = account.town.membership;
    membership = {.guild = guild.id, .coins = membership.coins, .next_expeditions_at = fields.now + expedition_pause};
}

// Founded or joined, each counts once.
void count_guild(Account& account) {
    // The flag lives in the membership, so a new membership can be counted again, but a repeated
    // request within the same one throws.
    demand(!std::exchange(account.town.membership.counted, true));
    count_achievement(account, achievement::guilds_joined, 1);
}

// --- In and out ---

// What the founder pays is the guild's first money.
std::string found(Account& account, const Fields& fields) {
    World& world = *fields.world;
    demand(!account.town.membership.guild);
    // Built apart from the world and added at the very end, so a refused name, setting or payment
    // leaves no half-made guild in the list.
    Guild guild;
    guild.id = ++world.last_id;
    guild.name = guild_name(fields, "nameguild");
    guild.coins = founding_price;
    take_settings(guild, fields, "infoguild");
    spend_crystals(account, founding_price);
    begin_membership(guild, account, guild_leader, fields);
    // Has to come after begin_membership, which resets the flag that this checks and sets. Who
    // joins instead is counted by a request of its own, count_joining.
    count_guild(account);
    note(guild, fields.now, GuildNews::founded, account.name);
    world.guilds.push_back(std::move(guild));
    return join(account.crystals);
}

std::string join_guild(World& world, const Fields& fields) {
    Account& account = asking_account(world, fields);
    demand(!account.town.membership.guild);
    const int id = fields.number("Selectedguild");
    // A made-up guild is not stored until somebody wants to join it. Its copy then goes into the
    // world, and from then on all_guilds shows the stored one in place of the made-up one.
    if (std::ranges::find(world.guilds, id, &Guild::id) == world.guilds.end()) {
        std::vector<Guild> others = all_guilds(world);
        world.guilds.push_back(find_own(others, id));
    }
    // Looked up only after the push_back, which may move the whole list and would leave an earlier
    // reference dangling.
    Guild& guild = find_own(world.guilds, id);
    demand(admits(guild, account));
    begin_membership(guild, account, plain_member, fields);
    note(guild, fields.now, GuildNews::joined, account.name);
    return "1";
}

std::string count_joining(Account& account, const Fields&) {
    demand(account.town.membership.guild);
    count_guild(account);
    return "1";
}

// Takes the member off the guild's list only. The account's own record is ended separately by
// end_membership.
void remove(Guild& guild, int id) {
    std::erase_if(guild.members, [&](const GuildMember& member) { return member.id == id; });
}

// His own coins stay his.
void end_membership(Account& account) { account.town.membership = {.coins = account.town.membership.coins}; }

// Who leads the others can't just go.
std::string leave(World& world, const Fields& fields) {
    Account& account = asking_account(world, fields);
    Guild& guild = own_guild(world, account);
    // A leader has to hand over the lead first, which makes him an officer, or dissolve the guild.
    demand(own_rank(guild, account).rank != guild_leader);
    remove(guild, account.id);
    note(guild, fields.now, GuildNews::left, account.name);
    end_membership(account);
    return "1";
}

// Every account that names this guild is freed before the guild goes, since own_guild throws for a
// membership whose guild is not stored. The id comes by value, so it outlives the erased guild.
void dissolve(World& world, int id) {
    for (Player& player : world.players)
        for (Account& account : player.accounts)
            if (account.town.membership.guild == id) end_membership(account);
    std::erase_if(world.guilds, [&](const Guild& guild) { return guild.id == id; });
}

std::string dissolve_own(World& world, const Fields& fields) {
    const Account& account = asking_account(world, fields);
    Guild& guild = own_guild(world, account);
    demand(own_rank(guild, account).rank == guild_leader);
    dissolve(world, guild.id);
    return "1";
}

// --- Ranks ---

// Officers rule plain members, the leader everybody else.
struct Ruled {
    Guild& guild;
    GuildMember &ruler, &target;
};
Ruled ruled(World& world, const Fields& fields, GuildRank least) {
    const Account& account = asking_account(world, fields);
    Guild& guild = own_guild(world, account);
    GuildMember& ruler = own_rank(guild, account);
    GuildMember& target = find_own(guild.members, fields.number("targetMember"));
    // The ruler must stand strictly higher, so equals can't act on each other and nobody can act
    // on himself. An officer can therefore put out plain members, but not another officer.
    demand(ruler.rank >= least && ruler.rank > target.rank);
    return {guild, ruler, target};
}

std::string put_out_of_guild(World& world, const Fields& fields) {
    const auto [guild, ruler, target] = ruled(world, fields, officer);
    // Kept as a copy, because remove erases the member that target refers to.
    const int id = target.id;
    note(guild, fields.now, GuildNews::put_out, name_in_guild(world, id));
    remove(guild, id);
    // Made-up members have no account, so there may be no membership to end.
    if (Account* account = find_account(world, id)) end_membership(*account);
    return join(guild.members.size());
}

// One step from rank before to rank after, which only the leader may order. A target that doesn't
// hold the rank before is refused, so a repeated request changes nothing.
template <GuildRank before, GuildRank after, GuildNews news>
std::string change_rank(World& world, const Fields& fields) {
    const auto [guild, ruler, target] = ruled(world, fields, guild_leader);
    demand(target.rank == before);
    // The limit matters only for a rise to officer. It is checked before the change, so with a
    // limit of 5 the fifth is let in and the sixth is refused.
    demand(after != officer || std::ranges::count(guild.members, int(officer), &GuildMember::rank) < most_officers);
    // The old leader takes the officer's rank that the target gives up, so the guild keeps one
    // leader and its number of officers stays the same.
    if (after == guild_leader) ruler.rank = before;  // they change places
    target.rank = after;
    note(guild, fields.now, news, name_in_guild(world, target.id));
    return "1";
}

// --- Settings ---

Guild& guild_to_change(World& world, const Account& account) {
    Guild& guild = own_guild(world, account);
    demand(own_rank(guild, account).rank >= officer);
    return guild;
}

std::string change_settings(World& world, const Fields& fields) {
    take_settings(guild_to_change(world, asking_account(world, fields)), fields, "infoGuild");
    return "1";
}

std::string rename(Account& account, const Fields& fields) {
    Guild& guild = guild_to_change(*fields.world, account);
    guild.name = guild_name(fields, "nameGuild");
    spend_crystals(account, renaming_price);
    note(guild, fields.now, GuildNews::renamed, guild.name);
    return "1";
}

}  // namespace

void take_out_of_guild(World& world, const Account& account) {
    // Without a stored guild this ends quietly, where own_guild would throw.
    const auto guild = std::ranges::find(world.guilds, account.town.membership.guild, &Guild::id);
    if (guild == world.guilds.end()) return;
    // A leader takes the whole guild with him, and every member's record is ended. For others only
    // the entry in the member list goes; the account is const here and its own record stays.
    own_rank(*guild, account).rank == guild_leader ? dissolve(world, guild->id) : remove(*guild, account.id);
}

static const WorldOperations membership_operations = {
    {"stat_get.php", "m_joinguild", join_guild},
    {"stat_get.php", "m_exitguild", leave},
    {"stat_get.php", "m_dissolveGuild", dissolve_own},
    {"stat_get.php", "m_ChangeGuildInfo", change_settings},
    {"stat_get.php", "m_kickMember", put_out_of_guild},
    {"stat_get.php", "m_upMember", change_rank<plain_member, officer, GuildNews::made_officer>},
    {"stat_get.php", "m_downMember", change_rank<officer, plain_member, GuildNews::made_plain>},
    {"stat_get.php", "m_newLeader", change_rank<officer, guild_leader, GuildNews::leads>},
};
// These handlers are given the account and reach the world through the fields, while those above
// are given the world and look up the asking account themselves.
static const SessionOperations founding_operations = {
    {"stat_set.php", "m_createguild", found},
    {"stat_set.php", "m_joinGuildQuest", count_joining},
    {"stat_set.php", "m_ChangeGuildName", rename},
};

}  // namespace practice
