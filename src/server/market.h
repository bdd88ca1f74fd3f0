// What the shop, the store and the VIP levels have in common on the practice server.
#pragma once

#include <span>

#include "server/operations.h"
#include "shop/vip_levels.h"

namespace practice {

inline int vip_level(const Account& account) { return vip_level_of(account.vip.points); }
void add_vip_points(Account& account, int points);  // a new level adds places for heroes and energy

// Codes and counts; answers them as they are told: of a hero, his own four fields instead of the count.
std::string give_rewards(Account& account, std::span<const std::array<int, 2>> rewards);

void use_up_month_cards(Account& account, int64_t now, int days);  // a letter brings the day's crystals
int64_t seconds_for_beginners(const Market& market, int64_t now);  // that their offers are still there
SpecialArtefact& give_special_artefact(Account& account, int type, int level);

}  // namespace practice
