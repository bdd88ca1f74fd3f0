// Heroes and leaders: levels, places in the roster, cards in the bag, mastery and skins.
#include "server/operations.h"
#include "server/storage.h"

namespace practice {

namespace {

// Answers with the bottles that are left, the new level and the experience.
std::string level_up(Account& account, const Fields& fields) {
    Hero& hero = find_hero(account, fields.number("Unit_ID"));
    const int level = std::min(hero.level + std::max(0, fields.number("LvlUp")), highest_level(hero.grade));
    if (level > hero.level) {
        const int reached = experience_for(hero, level);
        pay(account.items["Exp_h"], std::max(0, reached - hero.exp));
        hero.exp = std::max(hero.exp, reached);
        hero.level = level;
    }
    return join(account.items["Exp_h"], hero.level, hero.exp);
}

std::string more_places(Account& account, const Fields&) {
    constexpr int price = 100, places = 5;
    pay(account.crystals, price);
    account.hero_places += places;
    return join(account.hero_places, account.crystals, price);
}

std::string hero_cards(Account& account, const Fields&) {
    return join_rows(account.hero_cards,
                     [](const HeroCard& card) { return join(card.type, card.grade, card.id, card.gold); });
}

std::string summon_card(Account& account, const Fields& fields) {
    const auto card = std::ranges::find(account.hero_cards, fields.number("targetUnitId"), &HeroCard::id);
    if (card == account.hero_cards.end()) throw not_possible;
    if (std::ssize(account.heroes) >= account.hero_places) throw roster_full;
    Hero hero{.id = card->id, .type = card->type, .grade = card->grade, .gold = card->gold};
    give_class_stats(hero);
    account.hero_cards.erase(card);
    account.heroes.push_back(hero);
    return join(hero.id, hero.type, hero.grade, hero.gold, hero.hp, hero.damage, hero.defense, hero.speed,
                hero.accuracy, 0) +
           "‗";
}

std::string leader_row(const Leader& leader) { return join(leader.type, leader.grade, leader.gold); }

std::string leaders(Account& account, const Fields&) {
    std::vector<std::string> placed;
    for (const char* mode : {"campaign", "arena_defense", "arena_attack", "dungeon", "elite", "labyrinth", "boss"})
        placed.push_back(join_rows(formation(account, mode).leaders, leader_row));
    return join_rows(account.leaders, leader_row) + "⌽" + join(placed);
}

std::string mastery(Account& account, const Fields&) {
    return join(table("mastery_costs")) + "⌽" + join_rows(account.mastery, [](const Mastery& mastery) {
               return join(1, mastery.type, mastery.sun, mastery.sun_max, padded(mastery.nodes, 6));
           });
}

constexpr int last_type = 66;

// The six classes are runs of eleven hero types.
int class_of(int type) { return (type - 1) / 11; }

// One plain passive for each class.
std::string passives(Account&, const Fields& fields) {
    const int type = fields.number("TypeUnit");
    if (type < 1 || type > last_type) return "0";
    return std::to_string(table("class_passives")[class_of(type)]) + "_" +
           std::to_string(5 * stars(fields.number("GradeUnit"))) + "/";
}

std::string skins(Account& account, const Fields&) {
    return join_rows(account.skins,
                     [](const Skin& skin) { return join(skin.type, skin.set, skin.state, skin.progress); }) +
           "┬" + join_rows(account.skin_offers, [](const SkinOffer& offer) {
               return join(offer.type, offer.grade, offer.number, offer.sold);
           });
}

}  // namespace

int stars(int grade) { return grade < 3 ? 1 + (grade > 0) : 2 + grade / 3; }

int highest_level(int grade) { return std::min(100, 20 * stars(grade)); }

int experience_for(const Hero& hero, int level) { return 10 * stars(hero.grade) * (level - 1) * (level - 1); }

void give_class_stats(Hero& hero) {
    if (hero.type < 1 || hero.type > last_type) throw std::runtime_error("no hero type " + std::to_string(hero.type));
    const int* stats = &table("class_stats")[4 * class_of(hero.type)];
    hero.hp = stats[0], hero.damage = stats[1], hero.defense = stats[2], hero.speed = stats[3];
}

Hero& find_hero(Account& account, int id) {
    const auto hero = std::ranges::find(account.heroes, id, &Hero::id);
    if (hero == account.heroes.end()) throw not_possible;
    return *hero;
}

int rough_power(const Hero& hero) {
    return (hero.hp / 5 + hero.damage + hero.defense) * stars(hero.grade) * hero.level / 10;
}

const Operations<Account> hero_operations = {
    {"stat_set.php", "m_UpgradeHero", level_up},      {"stat_set.php", "m_UpgradeHeroSlots", more_places},
    {"stat_get.php", "m_load_invHeroes", hero_cards}, {"stat_set.php", "m_summon_inv_hero", summon_card},
    {"stat_get.php", "m_loadLeaders", leaders},       {"stat_get.php", "m_load_mastery", mastery},
    {"stat_get.php", "m_loadPassive", passives},      {"skins.php", "m_checkSkins", skins},
};

}  // namespace practice
