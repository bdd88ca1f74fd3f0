/*
 * Searches a fighter's effects by type from the oldest entry on. The other lookups and remove go
 * through find, so they agree on which duplicate they mean; an absent type gives null, -1, false
 * or no change.
 */
#include "battle/effects.h"

Effect* Effects::find(int type) {
    const auto found = std::ranges::find(list_, type, &Effect::type);
    return found == list_.end() ? nullptr : &*found;
}

int Effects::index_of(int type) const {
    const Effect* found = find(type);
    return found ? static_cast<int>(found - list_.data()) : -1;
}

bool Effects::has_any(std::initializer_list<int> types) const {
    return std::ranges::any_of(types, [&](int type) { return has(type); });
}

void Effects::remove(int type) {
    if (const int index = index_of(type); index >= 0) remove_at(index);
}
