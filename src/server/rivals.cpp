// Other players, made up for the one who plays alone.
#include "heroes/hero_growth.h"
#include "heroes/hero_records.h"
#include "server/battle.h"

namespace practice {

namespace {

constexpr int first_id = 5000;

int hero_type(int64_t turn) { return int(turn * 7 % hero_types) + 1; }

}  // namespace

std::array<EnemyRecord, 6> team_of_heroes(int strength, int turn) {
    const auto [stars, level] = stars_and_level(std::max(1, strength));
    std::array<EnemyRecord, 6> team;
    for (int place = 0; place < 6; ++place) {
        const int type = hero_type(turn + place);
        team[place] = enemy_hero(type, grade_with(type, stars, turn + place), level);
    }
    return team;
}

int rival_strength(int rank) {
    const Rivals& rivals = battle_design().rivals;
    return std::max(1, int(rivals.strength * std::pow(rivals.share, rank - 1)));
}

Person rival(int rank) {
    constexpr int frames = 5;
    const auto& names = battle_design().rivals.names;
    const std::size_t namesakes = rank / names.size();
    const EnemyRecord first = team_of_heroes(rival_strength(rank), rank)[0];
    Person person;
    person.id = first_id + rank;
    person.name = names[rank % names.size()] + (namesakes ? std::to_string(namesakes + 1) : "");
    person.level = std::max(1, rival_strength(rank) / 5);
    person.avatar = hero_record(first.type).forms[form_index(first.grade)];
    person.frame = rank % frames + 1;
    person.reputation = rank * 37 % 200 - 60;
    return person;
}

int rank_of(int id) { return id > first_id && id <= first_id + people ? id - first_id : 0; }

Account game_of(int rank) {
    const Person person = rival(rank);
    Account account;
    account.server = person.server, account.id = person.id, account.level = person.level;
    account.name = person.name, account.avatar = person.avatar, account.frame = person.frame;
    account.labyrinth.reputation = person.reputation;
    Formation& defence = formation(account, "arena_defense");
    for (const EnemyRecord& enemy : team_of_heroes(rival_strength(rank), rank)) {
        Hero& hero = account.heroes.emplace_back();
        hero.id = int(account.heroes.size());
        hero.type = enemy.type, hero.grade = enemy.grade, hero.level = enemy.level;
        give_basic_stats(hero);
        defence.heroes[hero.id - 1] = hero.id;
    }
    return account;
}

}  // namespace practice
