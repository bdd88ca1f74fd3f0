// Heroes: levels, places in the roster, and cards in the bag.
#include "heroes/experience_table.h"
#include "heroes/hero_prices.h"
#include "heroes/hero_records.h"
#include "heroes/unit.h"
#include "server/operations.h"
#include "server/storage.h"

namespace practice {

namespace {

// Answers with the bottles that are left, the new level and the experience.
std::string level_up(Account& account, const Fields& fields) {
    Hero& hero = find_hero(account, fields.number("Unit_ID"));
    // A wish beyond the cap is cut down to it: 10 levels asked at 55 of 60 give 5. At the cap
    // nothing is left to gain, and the answer just tells the present state.
    const int gained = std::min(fields.number("LvlUp"), level_cap(hero.grade) - hero.level);
    if (gained > 0) {
        hero.level += gained;
        // Only what he lacks is paid. With 500 experience and 800 needed it costs 300 bottles;
        // with 900 it costs none, and he keeps his 900.
        const int reached = experience_for(hero, hero.level);
        pay(account.items["Exp_h"], std::max(0, reached - hero.exp));
        hero.exp = std::max(hero.exp, reached);
        count_quest(account, quest::hero_levels, gained);
    }
    lead_on(account, {{12, 13}});
    if (hero.level == level_cap(hero.grade)) lead_on(account, {{34, 35}});
    return join(account.items["Exp_h"], hero.level, hero.exp);
}

std::string more_places(Account& account, const Fields&) {
    // Reckoned from the places he has before this purchase, so it must come before they grow.
    const int price = price_of_places(account.hero_places, account.vip.points);
    spend_crystals(account, price);
    earn(account.hero_places, hero_prices().places);
    return join(account.hero_places, account.crystals, price);
}

std::string hero_cards(Account& account, const Fields&) {
    return join_rows(account.hero_cards,
                     [](const HeroCard& card) { return join(card.type, card.grade, card.id, card.gold); });
}

std::string passives(Account&, const Fields& fields) {
    const auto type = hero_records().find(fields.number("TypeUnit"));
    if (type == hero_records().end()) return "0";
    const std::vector<std::string>& forms = type->second.passives;
    // A negative index is raised to 0 while it is still an int; as a size_t it would turn huge and
    // pick the last form.
    const std::size_t form = std::max(0, form_index(fields.number("GradeUnit")));
    return forms[std::min(form, forms.size() - 1)];  // creatures have one form
}

}  // namespace

// The whole experience that a level stands for, not the step from the one before. Each row of the
// table begins with level 2, hence level - 2; levels below 2 need none. A star count or level
// beyond the table throws.
int experience_for(const Hero& hero, int level) {
    return level < 2 ? 0 : experience().heroes.at(star_count(hero.grade) - 1).at(level - 2);
}

// Overwrites the five stats by the hero's type alone; his grade, level and experience play no
// part. An unknown type throws before anything is changed.
void give_basic_stats(Hero& hero) {
    const auto type = hero_records().find(hero.type);
    if (type == hero_records().end()) throw std::runtime_error("no hero type " + std::to_string(hero.type));
    const HeroRecord& basic = type->second;
    hero.hp = basic.health, hero.damage = basic.damage, hero.defense = basic.defence, hero.speed = basic.speed;
    hero.accuracy = basic.accuracy;
}

Hero& find_hero(Account& account, int id) { return find_own(account.heroes, id); }

// Heroes and cards share one row of numbers, and last_gone_hero keeps those of the gone from
// coming back. With heroes 3 and 7, card 9 and last gone 8, the next is 10.
int free_id(const Account& account) {
    int last_id = account.last_gone_hero;
    for (const Hero& hero : account.heroes) last_id = std::max(last_id, hero.id);
    for (const HeroCard& card : account.hero_cards) last_id = std::max(last_id, card.id);
    return last_id + 1;
}

// Grades from 12 on fall back on 9 to 11 in turn: 12 gives 9, 13 gives 10, 14 gives 11, and 15
// gives 9 again.
int avatar_grade(int grade) { return grade < 12 ? grade : 9 + grade % 3; }

// Ask before the newcomer joins the roster: once there, he would match himself and the answer
// would be no. A gold hero also stands for the plain one, but not the other way round.
bool brings_avatar(const Account& account, const Hero& newcomer) {
    return std::ranges::none_of(account.heroes, [&](const Hero& hero) {
        return hero.type == newcomer.type && avatar_grade(hero.grade) == avatar_grade(newcomer.grade) &&
               hero.gold >= newcomer.gold;
    });
}

// Carries the new number to all that refers to the hero by the old one: formations and both kinds
// of artefacts. The old number counts as gone, so free_id won't give it out again.
void rename_hero(Account& account, int id, int new_id) {
    find_hero(account, id).id = new_id;
    account.last_gone_hero = std::max(account.last_gone_hero, id);
    for (auto& [mode, formation] : account.formations) std::ranges::replace(formation.heroes, id, new_id);
    const auto pass_on = [&](auto& artefacts) {
        for (auto& artefact : artefacts)
            if (artefact.wearer == id) artefact.wearer = new_id;
    };
    pass_on(account.artefacts), pass_on(account.special_artefacts);
}

// Renaming to 0 does the tidying: his artefacts are worn by nobody, and his places in formations
// stay but are empty. Then he is erased, so references into the roster no longer hold afterwards.
void retire(Account& account, int id) {
    rename_hero(account, id, 0);
    std::erase_if(account.heroes, [](const Hero& hero) { return hero.id == 0; });
}

static const SessionOperations hero_operations = {
    {"stat_set.php", "m_UpgradeHero", level_up},
    {"stat_set.php", "m_UpgradeHeroSlots", more_places},
    {"stat_get.php", "m_load_invHeroes", hero_cards},
    {"stat_get.php", "m_loadPassive", passives},
};

}  // namespace practice
