// All times that the server keeps, after the machine's clock was put back. Those of letters and battles stay: they are
// identifiers, too.
#include "guild/guild_rules.h"
#include "server/guilds.h"

namespace practice {

namespace {

// Pulls back every time that would lie too far ahead once the clock shows an earlier one. Moments
// that have passed are held to now, and those still to come to now plus their longest wait; times
// within these bounds stay as they are.
void correct_times(Account& account, int64_t now) {
    Dungeon& dungeon = account.dungeon;
    Market& market = account.town.market;
    for (int64_t* since :
         {&account.energy_at, &account.last_login, &dungeon.idle_since, &dungeon.lamp_at, &market.entered})
        *since = std::min(*since, now);
    for (auto& [id, since] : account.town.friends.asked) since = std::min(since, now);
    account.day = std::min(account.day, day_number(now));

    int64_t& boost = account.town.advertisements.faster_energy_until;
    boost = std::min(boost, now + seconds_a_day);
    Membership& membership = account.town.membership;
    // The expeditions are given in minutes: if the longest took 30, nobody would be back later
    // than 1800 seconds from now.
    membership.back_at = std::min(membership.back_at, now + 60 * std::ranges::max(guild_design().expeditions));
    membership.next_expeditions_at = std::min(membership.next_expeditions_at, now + expedition_pause);
}

}  // namespace

void correct_times(World& world, int64_t now) {
    for (Player& player : world.players)
        for (Account& account : player.accounts) correct_times(account, now);
    for (Guild& guild : world.guilds) {
        guild.newcomer_at = std::min(guild.newcomer_at, now + guild_design().seconds_between_newcomers);
        for (GuildEvent& event : guild.history) event.time = std::min(event.time, now);
    }
    // New talk starts from a channel's last message, so one dated ahead would keep people silent
    // until then.
    for (Message& message : world.chat) message.time = std::min(message.time, now);
}

}  // namespace practice
