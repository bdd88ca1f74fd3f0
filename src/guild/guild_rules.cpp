/*
 * Works out prices, access and rewards from the arguments alone, without any state.
 */
#include "guild/guild_rules.h"

#include "engine/numbers.h"

// From level 3 the next one costs 800 of the guild's coins, and by the line below 90 of the
// player's own.
int guild_skill_price(int level) { return to_int(100.0 * level + 500); }
int own_skill_price(int level) { return to_int(10.0 * level + 60); }

bool expedition_is_open(int place, int vip_level) {
    // The first five places are open from VIP level 0, the sixth from 4 and the seventh from 11. A
    // place outside 0 to 6 makes at() throw.
    constexpr std::array needed_vip_level = {0, 0, 0, 0, 0, 4, 11};
    return vip_level >= needed_vip_level.at(place);
}

// The longer, the more coins, and more again from some VIP levels on.
ExpeditionReward expedition_reward(int minutes, int vip_level) {
    struct Share {
        int vip_level;
        float guild, player;
    };
    // The first match wins, so the VIP levels must fall from row to row, and the last row with 0
    // catches the rest. An hour at VIP level 9 gives 75 coins to the guild and 45 to the player.
    constexpr Share shares[] = {{13, 1.5f, 0.9f}, {9, 1.25f, 0.75f}, {0, 1, 0.6f}};
    const Share& share =
        *std::ranges::find_if(shares, [vip_level](const Share& share) { return vip_level >= share.vip_level; });
    const auto length = static_cast<float>(minutes);
    return {to_int(up(length * share.guild)), to_int(up(length * share.player))};
}
