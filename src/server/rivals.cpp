// Other players, made up for the one who plays alone.
#include "formations/free_place.h"
#include "heroes/evolution/form_skins.h"
#include "heroes/hero_growth.h"
#include "heroes/hero_records.h"
#include "heroes/unit.h"
#include "server/battle.h"

namespace practice {

namespace {

// Made-up players have the numbers right above this one: rank 1 is 5001. rank_of and id_of have to
// agree on it.
constexpr int first_id = 5000;
// Used in both directions: rival divides strength by it to get a level, and game_of multiplies a
// level by it for persons without a rank.
constexpr int strength_a_level = 5;

// Turns that follow each other lie 7 types apart, wrapped into 1 to hero_types. The wide type
// keeps the product from overflowing.
int hero_type(int64_t turn) { return int(turn * 7 % hero_types) + 1; }

}  // namespace

// The front row is places 0 to 2, the back row 3 to 5, and each is filled from its middle: 1, 0, 2
// or 4, 3, 5. A type of 0 marks a free place; a full row gives null.
EnemyRecord* next_place(std::array<EnemyRecord, 6>& team, int type) {
    const int row = belongs_in_the_back(hero_record(type).hero_class.number) ? 3 : 0;
    for (const int place : {1, 0, 2})
        if (!team[row + place].type) return &team[row + place];
    return nullptr;
}

std::array<EnemyRecord, 6> team_of_heroes(int strength, int turn) {
    const auto [stars, level] = stars_and_level(std::max(1, strength));
    std::array<EnemyRecord, 6> team;
    // The turn goes on each time, but the count only when a hero found a place. So a fourth hero
    // for a full row is passed over, and the loop needs types of both rows to come to its end.
    for (int heroes = 0; heroes < 6; ++turn) {
        const int type = hero_type(turn);
        EnemyRecord* place = next_place(team, type);
        if (place) *place = enemy_hero(type, grade_with(type, stars, turn), level), ++heroes;
    }
    return team;
}

int rival_strength(int rank) {
    const Rivals& rivals = battle_design().rivals;
    // Strength falls by a constant factor from rank to rank. The remainder lets it start over with
    // the foreigners: rank people + 1 is as strong as rank 1.
    return std::max(1, int(rivals.strength * std::pow(rivals.share, (rank - 1) % people)));
}

Person rival(int rank) {
    constexpr int frames = 4;
    const auto& names = battle_design().rivals.names;
    // With 10 names, rank 7 has his plain, while rank 23 gets names[3] and the ending "3", so no
    // two ranks are called the same by this rule.
    const std::size_t namesakes = rank / names.size();
    // The same call with the same values builds his team in game_of, so his picture shows one of
    // the heroes whom he really has.
    const EnemyRecord hero = team_of_heroes(rival_strength(rank), rank)[rank % 6];
    Person person;
    person.id = id_of(rank);
    person.name = names[rank % names.size()] + (namesakes ? std::to_string(namesakes + 1) : "");
    person.level = std::max(1, rival_strength(rank) / strength_a_level);
    person.avatar = hero_record(hero.type).forms[form_index(hero.grade)];
    person.frame = rank % frames + 1;
    // Lies between -60 and 139: rank 1 has 37 - 60 = -23, rank 10 has 170 - 60 = 110.
    person.reputation = rank * 37 % 200 - 60;
    return person;
}

Person person_of(const Account& account) {
    return {account.id,
            account.name,
            account.level,
            account.avatar,
            account.server,
            account.frame,
            account.labyrinth.reputation};
}

// The reverse of id_of, with 0 for numbers outside the range: 5000 gives 0 and 5001 gives 1.
int rank_of(int id) { return id > first_id && id <= first_id + people + foreigners ? id - first_id : 0; }

int id_of(int rank) { return first_id + rank; }

// A rule of {2, 3} fits whoever has at least 2 stars on every third turn: 4 stars on turn 9 do, on
// turn 10 they don't.
static bool is_one_of_them(const std::array<int, 2>& rule, int stars, int turn) {
    const auto [fewest_stars, every] = rule;
    return stars >= fewest_stars && turn % every == 0;
}

// He has as many stars as the heroes whom he leads.
static Leader leader_of_rival(int stars, int turn) {
    if (stars < 2) return {};
    const std::vector<Leader> all = leaders_with(std::min(stars, 5));
    Leader leader = all.at(turn % all.size());
    leader.gold = is_one_of_them(battle_design().rivals.gold, stars, turn);
    return leader;
}

// Builds a whole game out of a few facts. Nothing in it is random, so the same person gets the
// same heroes each time he is looked at.
Account game_of(const Person& person) {
    const int rank = rank_of(person.id);
    const int strength = rank ? rival_strength(rank) : strength_a_level * person.level;
    // The turn serves as an index after a remainder, so a negative number has to lose its sign.
    const int turn = rank ? rank : std::abs(person.id);
    const auto& design = battle_design().rivals;
    Account account;
    account.slogan = design.slogans[turn % design.slogans.size()];
    account.server = person.server, account.id = person.id, account.level = person.level;
    account.name = person.name, account.avatar = person.avatar, account.frame = person.frame;
    account.labyrinth.reputation = person.reputation;
    Formation& defence = formation(account, "arena_defense");
    for (const EnemyRecord& enemy : team_of_heroes(strength, turn)) {
        Hero& hero = account.heroes.emplace_back();
        // The numbers run from 1 to 6, so hero.id - 1 is also his place in the defence, the same
        // as in the team.
        hero.id = int(account.heroes.size());
        hero.type = enemy.type, hero.grade = enemy.grade, hero.level = enemy.level;
        // Adding the hero's number spreads gold and skins over the team; with the bare turn,
        // equally strong heroes would all have them or all lack them.
        const int stars = star_count(hero.grade), own_turn = turn + hero.id;
        hero.gold = is_one_of_them(design.gold, stars, own_turn);
        if (form_skins(hero.grade) && is_one_of_them(design.skins, stars, own_turn)) hero.skin = own_turn % 2 + 1;
        give_basic_stats(hero);
        defence.heroes[hero.id - 1] = hero.id;
    }
    // Waits until the loop is done, because it takes the stars from the first hero.
    defence.leaders[0] = leader_of_rival(star_count(account.heroes[0].grade), turn);
    return account;
}
Account game_of(int rank) { return game_of(rival(rank)); }

// Everybody is better at some things than at others.
Progress progress_of(const Person& person, int days) {
    Progress progress{};
    for (int ranking = 0; auto [a_level, a_day, most] : battle_design().rivals.progress) {
        // Runs from 0.8 to 1.2 in steps of 0.1: for number 5001 and ranking 0, 5001 * 3 % 5 = 3
        // gives 1.1, and for ranking 1 it is 1.2.
        const double talent = 0.8 + 0.1 * (std::abs(person.id) * (ranking + 3) % 5);
        progress[ranking++] = int(std::min(most, talent * (a_level * person.level + a_day * days)));
    }
    return progress;
}

Progress progress_of(const Account& account) {
    int heroes = 0;
    // Counts the levels of the collection, not its entries: two entries with levels 3 and 4 make
    // 7.
    for (auto [gold, place, level] : account.hero_collection) heroes += level;
    return {level_reached(account.campaign),
            level_reached(account.elite_campaign),
            deepest_row(account.dungeon),
            int(account.artefact_collection.size()),
            heroes,
            int(account.gem_collection.size()),
            account.labyrinth.best_zone};
}

}  // namespace practice
