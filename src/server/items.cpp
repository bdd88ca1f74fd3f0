// Artefacts, and the three collections.
#include <random>

#include "engine/numbers.h"
#include "heroes/experience_table.h"
#include "items/artefact_look.h"
#include "items/artefacts.h"
#include "server/operations.h"

namespace practice {

namespace {

std::string artefacts(Account& account, const Fields&) { return "⌓" + join_rows(account.artefacts, artefact_row); }

std::string special_artefacts(Account& account, const Fields&) {
    return join_rows(account.special_artefacts,
                     [](const SpecialArtefact& art) { return join(art.id, art.type, art.level, art.wearer); });
}

std::string artefact_collection(Account& account, const Fields&) { return join(account.artefact_collection); }
std::string hero_collection(Account& account, const Fields&) { return join(account.hero_collection); }
std::string gem_collection(Account& account, const Fields&) { return join(account.gem_collection); }

// Heroes wear one artefact of a type. These serve both kinds, each with its list of the account.
void put_on(auto& artefacts, const Hero& hero, int id) {
    // The artefact itself tells who wears it, so taking it from another hero needs no step of its
    // own.
    auto& artefact = find_own(artefacts, id);
    // This may strip the chosen artefact too, if he already wears it; that's why its wearer is set
    // after the loop.
    for (auto& worn : artefacts)
        if (worn.wearer == hero.id && worn.type == artefact.type) worn.wearer = 0;
    artefact.wearer = hero.id;
}

// The template argument is the member of Account that holds the list, so one body serves both
// kinds of artefacts.
template <auto artefacts>
std::string equip(Account& account, const Fields& fields) {
    put_on(account.*artefacts, find_hero(account, fields.number("UnitId")), fields.number("ArtId"));
    lead_on(account, {{18, 19}});
    return "1";
}

std::string equip_best(auto& artefacts, const Hero& hero, const Fields& fields, const std::string& field) {
    // The fields end in 0 to 5. An id of 0 is passed over, and what he wears of that type stays
    // on. Of two ids of one type the later wins, because put_on takes the earlier one off.
    for (int place = 0; place < 6; ++place)
        if (const int id = fields.number(field + std::to_string(place))) put_on(artefacts, hero, id);
    return "1";
}

std::string equip_best_artefacts(Account& account, const Fields& fields) {
    lead_on(account, {{18, 19}});
    return equip_best(account.artefacts, find_hero(account, fields.number("UnitId")), fields, "ArtId_");
}

std::string equip_best_special(Account& account, const Fields& fields) {
    return equip_best(account.special_artefacts, find_hero(account, fields.number("UnitId")), fields, "ArtIdSpec_");
}

template <auto artefacts>
std::string unequip(Account& account, const Fields& fields) {
    auto& artefact = find_own(account.*artefacts, fields.number("ArtId"));
    // The game must name the true wearer; if the artefact has passed to another hero, it stays
    // with him.
    if (artefact.wearer != fields.number("UnitId")) throw not_possible;
    artefact.wearer = 0;
    return "1";
}

template <auto artefacts>
std::string unequip_all(Account& account, const Fields& fields) {
    // The hero isn't looked up, and one who wears nothing gets the same answer.
    const int hero = fields.number("UnitId");
    for (auto& artefact : account.*artefacts)
        if (artefact.wearer == hero) artefact.wearer = 0;
    return "1";
}

// The one that opens with the artefact's level; 0 is none.
int bonus_of_level(const Artefact& artefact) {
    // Every fourth level opens one, up to what the rarity allows. Level 8 gives bonus 2, level 9
    // gives 0; level 12 gives 3, or 0 where the rarity allows just two. Level 0 gives 0 as well.
    const int bonus = artefact.upgrade / 4;
    return artefact.upgrade % 4 == 0 && bonus <= most_bonuses(artefact.rarity) ? bonus : 0;
}

// Price and quest come before the throw, so a failed try costs gold and counts too. The caller
// makes sure that the highest level isn't reached yet.
void try_to_upgrade(Account& account, Artefact& artefact) {
    const int price = experience().artefact_upgrade_cost.at(artefact.upgrade);
    // The skill is in thousandths: at 50, a price of 2000 becomes 2000 * 950 / 1000 = 1900.
    // Multiplying first keeps the whole-number division from losing more than the last fraction.
    pay(account.gold, price * (1000 - account.own_skills[own_skill::upgrade_price]) / 1000);
    count_quest(account, quest::artefact_upgrades, 1);
    // The table holds percents, and the dice have 100,000 sides for the sake of the skill's small
    // steps. A chance of 40 with a skill of 100 wins on 40,000 + 1,200 = 41,200 sides, or 41.2%.
    const int chance = experience().artefact_upgrade_chance.at(artefact.upgrade);
    if (dice(1, 100'000) > 1000 * chance + 12 * account.own_skills[own_skill::upgrade_chance]) return;
    ++artefact.upgrade;
    lead_on(account, {{19, 20}});
    // Rarities 2, 3 and 4 count for three achievements that stand in a row from green_upgrades on.
    if (artefact.rarity >= 2 && artefact.rarity <= 4)
        count_achievement(account, achievement::Number(achievement::green_upgrades + artefact.rarity - 2), 1);
    if (const int bonus = bonus_of_level(artefact)) {
        // Resizing makes the new bonus the last, whatever number was there before. Its first value
        // is thrown from 1 to 10, its second from 1 to 3 with the rarity added: rarity 4 gives 5
        // to 7.
        artefact.bonuses.resize(bonus);
        artefact.bonuses.back() = {dice(1, 10), dice(1, 3) + artefact.rarity};
    }
}

// Answers with the gold that is left, the artefact's level, and the bonus that this level has opened: after a failure
// too, and at the highest level, because the answer to the success may have been lost.
std::string upgrade(Account& account, const Fields& fields) {
    Artefact& artefact = find_own(account.artefacts, fields.number("ArtId"));
    if (artefact.upgrade < highest_upgrade) try_to_upgrade(account, artefact);
    const std::string state = join(account.gold, artefact.upgrade);
    // Asked of the level after the try. A failure at level 8 thus tells the second bonus once
    // more, and one at level 9 tells none.
    const int bonus = bonus_of_level(artefact);
    return bonus ? join(state, padded(artefact.bonuses, bonus).back()) : state;
}

}  // namespace

std::string artefact_row(const Artefact& art) {
    // Filled up to five, so that each row has the same number of fields. Four stand before the
    // value and the fifth at the very end.
    const auto bonuses = padded(art.bonuses, 5);
    return join(art.id, art.set, art.type, art.rarity, art.wearer, art.class_bonus, art.upgrade,
                std::span(bonuses).first(4), formatted("{0}", art.value), art.root_level, bonuses[4]);
}

// Gives back a copy, for the one in the bag is erased. A worn artefact is refused, so no hero
// loses one from his body this way.
Artefact take_from_bag(Account& account, int id) {
    const Artefact artefact = find_own(account.artefacts, id);
    if (artefact.wearer) throw not_possible;
    std::erase(account.artefacts, artefact);
    return artefact;
}

// Each thread has its own generator, so throws need no lock.
static thread_local std::mt19937 luck{std::random_device{}()};

// Both ends can come up. The first mustn't be greater than the second.
int dice(int from, int to) { return std::uniform_int_distribution(from, to)(luck); }

// Reaches the generator of the calling thread alone; throws in other threads go on as before.
void seed_dice(unsigned seed) { luck.seed(seed); }

static const SessionOperations item_operations = {
    {"stat_get.php", "m_load_invArtNew2", artefacts},
    {"stat_get.php", "m_load_invArtSpecial", special_artefacts},
    {"stat_get.php", "m_loadArtCollection", artefact_collection},
    {"stat_get.php", "m_loadUnitCollection", hero_collection},
    {"stat_get.php", "m_loadGemCollection", gem_collection},
    {"stat_set.php", "m_equipArtifact", equip<&Account::artefacts>},
    {"stat_set.php", "m_equipBestArtifact", equip_best_artefacts},
    {"stat_set.php", "m_unequipArtifact", unequip<&Account::artefacts>},
    {"stat_set.php", "m_unequipArtifactAll", unequip_all<&Account::artefacts>},
    {"stat_set.php", "m_equipArtifactSpecial", equip<&Account::special_artefacts>},
    {"stat_set.php", "m_equipBestSpecial", equip_best_special},
    {"stat_set.php", "m_unequipArtifactSpecial", unequip<&Account::special_artefacts>},
    {"stat_set.php", "m_unequipBestSpecial", unequip_all<&Account::special_artefacts>},
    {"stat_set.php", "m_upgradeArtifact", upgrade},
};

}  // namespace practice
