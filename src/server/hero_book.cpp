// Heroes whom the player gives to his collection book.
#include "collection/hero_places.h"
#include "server/operations.h"

namespace practice {

// Answers with his place in the book.
static std::string enter_hero(Account& account, const Fields& fields) {
    const Hero hero = find_hero(account, fields.number("IdUnit"));
    // Retiring puts 0 in his place in every formation, so a hero who stands in the arena defence
    // is refused here.
    const bool defends = std::ranges::count(formation(account, "arena_defense").heroes, hero.id) > 0;
    if (hero.grade >= book_grades || hero.level < level_cap(hero.grade) || defends) throw not_possible;

    // Types count from 1 and take book_grades places each: were that 15, type 3 of grade 4 would
    // have place 2 * 15 + 4 = 34. Gold heroes share the place but have an entry of their own.
    auto& book = account.hero_collection;
    const int place = (hero.type - 1) * book_grades + hero.grade;
    auto entry = std::ranges::find_if(book, [&](auto& one) { return one[0] == hero.gold && one[1] == place; });
    // The iterator is taken anew, since inserting may move the entries.
    if (entry == book.end()) entry = book.insert(entry, {hero.gold, place, 0});
    int& level = (*entry)[2];
    if (level >= full_entry) throw not_possible;
    ++level;
    retire(account, hero.id);
    return std::to_string(place);
}

static const SessionOperations book_operations = {{"stat_set.php", "m_addCollectionUnit", enter_hero}};

}  // namespace practice
