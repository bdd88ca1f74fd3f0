/*
 * Reads a whole line-up of enemies from one text and puts them on their cards. The text is split
 * into records of ten fields, each becoming a Place that keeps its card, empties it or fills it.
 * Reading ends before the first card is touched, so a mistake in a late record can't leave half a
 * line-up behind. Each new enemy then passes through show_enemy, the mode's own change and
 * enemy_power.
 */
#include "heroes/enemy_party.h"

#include "engine/numbers.h"
#include "engine/text.h"
#include "heroes/enemy_card.h"
#include "heroes/hero_growth.h"
#include "heroes/hero_records.h"
#include "net/take_fields.h"

namespace {

struct Place {
    bool stays = false;      // as it was
    EnemyRecord enemy = {};  // type 0: nobody stands here
};

// Nothing is told of a creature's class and stars.
constexpr int creature_stars = 5;
constexpr HeroClass creature_class{"Warrior", 1};

// An empty first field keeps the card and "0" clears it. Otherwise the fields are type, grade,
// four basic values from 2 on and three bonuses from 7 on; field 6 is not read.
std::optional<Place> read_place(const Fields& fields, int level) {
    if (fields[0].empty()) return Place{.stays = true};
    if (fields[0] == "0") return Place();
    Place place;
    EnemyRecord& enemy = place.enemy;
    enemy.level = level;
    if (!take_fields(fields, {{0, enemy.type}, {1, enemy.grade}, {2, enemy.basic}, {7, enemy.bonus}})) return {};
    // Later steps look the type up in the records, so an unknown one is refused here.
    if (!hero_records().contains(enemy.type)) return {};
    if (enemy.type >= first_creature) {
        enemy.stars = creature_stars;
        enemy.hero_class = creature_class;
    }
    return place;
}

std::optional<std::vector<Place>> read_places(std::string_view text, std::size_t most, int level) {
    constexpr std::size_t size = 10;
    if (level > most_levels) return {};
    const Fields fields = split(text, mark::dash);
    // One field more than full records is allowed, as a dash at the end produces it: three places
    // give 30 or 31 fields, while 32 are refused.
    if (fields.size() % size > 1 || fields.size() > most * size + 1) return {};
    std::vector<Place> places;
    for (const Fields& record : records(fields, size)) {
        const auto place = read_place(record, level);
        if (!place) return {};
        places.push_back(*place);
    }
    return places;
}

}  // namespace

std::optional<int> show_enemy_party(std::string_view text, std::span<const Ref<Slot>> cards, int level,
                                    const EnemyChange& change) {
    const auto places = read_places(text, cards.size(), level);
    if (!places) return {};
    int power = 0;
    for (std::size_t i = 0; i < places->size(); ++i) {
        const auto& [stays, enemy] = (*places)[i];
        // A kept enemy adds nothing to the power, which covers just those who were put up by this
        // call.
        if (stays) continue;
        const Slot& card = *cards[i];
        card.node()->show(enemy.type != 0);
        if (enemy.type == 0) continue;
        Unit& unit = show_enemy(card, enemy);
        // Runs before the power is taken, so that a strengthened enemy counts with his raised
        // stats.
        if (change) change(card, unit);
        power = sum(power, enemy_power(unit));
    }
    return power;
}
