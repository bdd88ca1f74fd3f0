// What members do for their guild and for themselves: expeditions, and the skills that their coins buy.
#include "guild/guild_rules.h"
#include "server/guilds.h"
#include "server/market.h"

namespace practice {

namespace {

// --- Skills ---

std::string guild_skills(Account& account, const Fields& fields) {
    const auto& guilds = fields.world->guilds;
    const auto guild = std::ranges::find(guilds, account.town.membership.guild, &Guild::id);
    // Without a guild 24 zeros stand in for its skills, so the answer keeps its length. The
    // guild's skills come first, then the account's own, then whether the free one is taken.
    return join(guild == guilds.end() ? std::array<int, 24>{} : guild->skills, account.own_skills,
                account.free_skill_taken);
}

// Raises one of the account's own skills, bought or free. The index counts from 0. Two skills also
// change the account itself at once, so each level must pass through here exactly once.
void learn(Account& account, size_t skill) {
    if (account.own_skills.at(skill) >= highest_guild_skill) throw not_possible;
    ++account.own_skills[skill];
    if (skill == own_skill::more_energy) earn(account.max_energy, 1);
    if (skill == own_skill::more_places) earn(account.hero_places, 1);
}

std::string buy_skill(Account& account, const Fields& fields) {
    const int number = fields.number("numberSkill");
    if (number < 1 || number > std::ssize(account.own_skills)) throw not_possible;
    const size_t skill = number - 1;
    // Needed for own skills too: who is in no guild is refused here, whichever tree he asks for.
    Guild& guild = own_guild(*fields.world, account);
    if (fields.number("typeTree") != 1) {
        pay(account.town.membership.coins, own_skill_price(account.own_skills[skill]));
        learn(account, skill);
        return "1";
    }
    // The guild's money is spent only by officers and the leader, while own skills above are paid
    // from the member's own coins.
    if (own_rank(guild, account).rank < officer || guild.skills[skill] >= highest_guild_skill) throw not_possible;
    pay(guild.coins, guild_skill_price(guild.skills[skill]++));
    return "1";
}

std::string free_skill(Account& account, const Fields&) {
    // The level is tested first, so an account below it is refused without using up its free
    // skill.
    if (vip_level(account) < vip_of_free_skill || std::exchange(account.free_skill_taken, true)) throw not_possible;
    const int number = dice(1, std::ssize(account.own_skills));
    learn(account, number - 1);
    return join(number);
}

// --- Expeditions ---

// The game's clock may be a little ahead.
constexpr int early = 30;

std::string new_expeditions(Account& account, const Fields& fields) {
    // Called only for its refusal when the account is in no guild.
    own_guild(*fields.world, account);
    Membership& membership = account.town.membership;
    // If the next list is due at second 1000, it can be asked for from 970 on.
    if (fields.now < membership.next_expeditions_at - early) throw not_possible;
    const std::vector<int>& lengths = guild_design().expeditions;
    membership.expeditions.clear();
    // Each place is drawn by itself, so lengths may repeat. The draw needs at least one length,
    // which guild_design checks when it reads its data.
    for (int place = 0; place < expeditions_at_once; ++place)
        membership.expeditions.push_back(lengths[dice(0, static_cast<int>(lengths.size()) - 1)]);
    // The running place points into the list just replaced, so it must be cleared with it.
    membership.running = 0;
    membership.next_expeditions_at = fields.now + expedition_pause;
    return join(membership.expeditions);
}

// Finds a place that can still be used, counted from 1. A length of 0 means that its reward was
// already taken. The reference lets come_back write that 0.
int& expedition(Account& account, int place) {
    Membership& membership = account.town.membership;
    if (place < 1 || place > std::ssize(membership.expeditions) || !membership.expeditions[place - 1] ||
        !expedition_is_open(place - 1, vip_level(account)))
        throw not_possible;
    return membership.expeditions[place - 1];
}

std::string set_out(Account& account, const Fields& fields) {
    own_guild(*fields.world, account);
    Membership& membership = account.town.membership;
    const int place = fields.number("value"), minutes = expedition(account, place);
    if (membership.running) throw not_possible;
    // Holds the place counted from 1, which leaves 0 to mean that nobody is out.
    membership.running = place;
    // Lengths are in minutes and the clock in seconds: 30 minutes end 1800 seconds from now.
    membership.back_at = fields.now + 60 * minutes;
    return "1";
}

void teach_guild(Guild& guild, int experience, int64_t now) {
    earn(guild.exp, experience);
    // One reward can bring several levels, each with its own news. If level 3 needs 100 and level
    // 4 needs 150, a guild of level 3 with 270 ends at level 5 with 20 left.
    while (guild.exp >= guild_experience(guild.level)) {
        guild.exp -= static_cast<int>(guild_experience(guild.level++));
        note(guild, now, GuildNews::new_level, join(guild.level));
    }
}

std::string come_back(Account& account, const Fields& fields) {
    Guild& guild = own_guild(*fields.world, account);
    Membership& membership = account.town.membership;
    const int place = fields.number("value");
    if (place != membership.running || fields.now < membership.back_at - early) throw not_possible;
    // Place 0 equals running when nobody is out, but expedition refuses it here. Setting the
    // length to 0 keeps the same place from being rewarded twice.
    const int minutes = std::exchange(expedition(account, place), 0);
    const ExpeditionReward reward = expedition_reward(minutes, vip_level(account));
    membership.running = 0;
    // The guild's part is also added to what this member has earned for it; the coins themselves
    // are handed out on the next line.
    earn(own_rank(guild, account).earned, reward.guild);
    give_guild_coins(*fields.world, account, reward.guild, reward.player);
    teach_guild(guild, minutes * guild_design().experience_a_minute, fields.now);
    return join(guild.level, guild.exp, guild.coins, membership.coins, places_of(guild));
}

}  // namespace

// The game knows which of them are over by their length, and needs no mark for it.
std::string expedition_values(const Membership& membership, int64_t now) {
    // Has to be as many values as the full answer below gives: 3 times, 5 lengths, 5 zeros, the
    // running place, 2 more lengths and 2 zeros make 18.
    if (!membership.guild) return join(std::array<std::string, 18>{});
    const int64_t to_next = membership.next_expeditions_at - now;
    const bool waits = membership.expeditions.empty();
    const std::vector<int> list = padded(membership.expeditions, expeditions_at_once);
    constexpr int none = 0;
    // While there is no list the first value is at least 1, even when the time is up, so it
    // differs from the 0 that is sent once there is a list. The second value does fall to 0.
    return join(waits ? std::max<int64_t>(to_next, 1) : none, std::max<int64_t>(to_next, 0),
                membership.running ? std::max<int64_t>(membership.back_at - now, 0) : none,
                std::vector(list.begin(), list.begin() + 5), std::array<int, 5>{}, membership.running, list[5], list[6],
                none, none);
}

static const SessionOperations guild_work_operations = {
    {"stat_get.php", "m_GetGuildTree", guild_skills}, {"stat_set.php", "m_upgradeSkillTree", buy_skill},
    {"stat_get.php", "m_freeTreeSkill", free_skill},  {"stat_set.php", "m_refreshTimerExpedition", new_expeditions},
    {"stat_set.php", "m_selectExpedition", set_out},  {"stat_set.php", "m_rewardExpedition", come_back},
};

}  // namespace practice
