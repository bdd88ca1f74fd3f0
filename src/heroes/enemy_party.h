// The enemies that the server announces for trials and the dungeon: ten fields for each place.
#pragma once

#include "formations/slot.h"

// What the mode makes of an enemy, once he is on his card.
using EnemyChange = std::function<void(const Slot& card, Unit& enemy)>;

// Shows them all and gives their power; none when the text can't be read, and then no card has changed.
std::optional<int> show_enemy_party(std::string_view text, std::span<const Ref<Slot>> cards, int level,
                                    const EnemyChange& change = {});
