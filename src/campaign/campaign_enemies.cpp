/*
 * Works out who stands on each campaign level and which rewards it gives, from one table that is
 * read and checked once. campaign_enemies() finds the location and the difficulty's curves, takes
 * their values at the level and fills up to six places of a wave. set_enemies() turns these waves
 * into the texts of the level buttons, through preview() and add_enemies(). The functions after
 * check() lean on what it has demanded, such as rows and curves that are not empty.
 */
#include "campaign/campaign_enemies.h"

#include "campaign/campaign_map.h"
#include "engine/data_file.h"
#include "engine/text.h"
#include "formations/free_place.h"
#include "heroes/hero_growth.h"
#include "heroes/hero_records.h"

namespace {

// Types of heroes or monsters by row: front serves places 0 to 2, back places 3 to 5.
struct Location {
    std::vector<int> front, back;
    int boss = 0;
};
using Growth = std::vector<std::array<float, 2>>;  // levels, and the value that is reached there

// Curves over the level number. The lead is added to a boss's strength only, and bosses is a mark
// for is_boss().
struct Difficulty {
    Growth enemies, strength, lead, bonus;
    int bosses = 0;
};
// Locations and difficulties count from 1 elsewhere, so they are looked up here at one less. Each
// reward maps to the number of levels between two of its gifts.
struct Design {
    std::vector<Location> locations;
    std::array<Difficulty, 5> normal, elite;
    std::array<Growth, 5> no_front;
    std::map<std::string, int> rewards;
};
// The field names are also the keys in the file, and this macro throws on a missing key even where
// the field has a default.
NLOHMANN_DEFINE_TYPE_NON_INTRUSIVE(Location, front, back, boss)
NLOHMANN_DEFINE_TYPE_NON_INTRUSIVE(Difficulty, enemies, strength, lead, bonus, bosses)
NLOHMANN_DEFINE_TYPE_NON_INTRUSIVE(Design, locations, normal, elite, no_front, rewards)

void demand(bool sound, const std::string& otherwise) {
    if (!sound) throw std::runtime_error(otherwise);
}

// Guards what would break later: an empty row or a reward interval of 0 would mean a remainder by
// zero, and an empty curve has no front() or back().
void check(const Design& design) {
    demand(design.locations.size() == std::tuple_size<MapPieces>(),
           "(/locations) a location is missing, or there are too many");
    for (std::size_t i = 0; i < design.locations.size(); ++i) {
        const std::string place = "(/locations/" + std::to_string(i) + ") ";
        auto& [front, back, boss] = design.locations[i];
        demand(!front.empty() && !back.empty(), place + "an empty row");
        for (const std::vector<int>& types : {front, back, {boss}})
            for (const int type : types)
                demand(hero_records().contains(type), place + "unknown type " + std::to_string(type));
    }
    for (auto& [map, difficulties] : {std::pair("(/normal/", &design.normal), {"(/elite/", &design.elite}})
        for (std::size_t i = 0; i < difficulties->size(); ++i)
            for (auto growth : {&Difficulty::enemies, &Difficulty::strength, &Difficulty::lead, &Difficulty::bonus})
                demand(!((*difficulties)[i].*growth).empty(), map + std::to_string(i) + ") an empty list of values");
    for (const Growth& growth : design.no_front) demand(!growth.empty(), "(/no_front) an empty list of values");
    for (auto& [reward, levels] : design.rewards)
        demand(levels > 0, "(/rewards/" + reward + ") every " + std::to_string(levels) + " levels");
}

const Design& design() {
    // Read at the first call and kept for the whole run. If reading throws, nothing is kept and
    // the next call tries again.
    static const auto read = read_data<Design>("campaign/enemies.json", check);
    return read;
}

// Goes in a straight line between two steps, stays flat outside them and drops the fraction. With
// {1, 10} and {9, 30}, level 3 gives 15 and level 4 gives 17, from 17.5. Two steps at one level
// make a jump: from that level on the second counts. The divisor cannot be 0, as from lies at or
// below the level and to above it.
int value_at(const Growth& growth, int level) {
    const auto next = std::ranges::find_if(growth, [&](auto& step) { return step[0] > float(level); });
    if (next == growth.begin()) return int(growth.front()[1]);
    if (next == growth.end()) return int(growth.back()[1]);
    const auto &from = next[-1], &to = *next;
    return int(std::lerp(from[1], to[1], (float(level) - from[0]) / (to[0] - from[0])));
}

// Numbers are turned into digits, texts are taken as they are. The dash follows every field, the
// last one too.
void add(std::string& text, const auto& field) {
    if constexpr (requires { std::to_string(field); }) {
        text += std::to_string(field);
    } else {
        text += field;
    }
    text += mark::dash;
}
void add(std::string& text, const auto&... fields) { (add(text, fields), ...); }

// Where there are fewer than six, the middle is filled first.
bool is_filled(int place, int enemies) {
    // Each number is the turn in which its place is filled, so the order of places is 1, 4, 0, 2,
    // 3, 5. Three enemies stand on 1, 4 and 0.
    constexpr int turns[] = {2, 0, 3, 4, 1, 5};
    return turns[place] < enemies;
}

// Those of a row take turns from level to level, and from wave to wave.
int type_at(const Location& location, int level, int wave, int place) {
    const std::vector<int>& row = place < 3 ? location.front : location.back;
    // With a row {7, 8, 9}, place 0 on level 4 gets 8 in wave 1 and 9 in wave 2. A row shorter
    // than three repeats types within a wave.
    return row[(level + wave - 1 + place) % row.size()];
}

// Strength is split into stars and level, while the basic values stay those of the type. Only
// heroes get a grade.
EnemyRecord enemy_with(int type, int strength, const std::array<int, 3>& bonus, int turn) {
    const auto [stars, level] = stars_and_level(strength);
    const HeroRecord& basic = hero_record(type);
    return {.type = type,
            .grade = is_hero(type) ? grade_with(type, stars, turn) : 0,
            .level = level,
            .stars = stars,
            .hero_class = basic.hero_class,
            .basic = {basic.health, basic.damage, basic.defence, basic.speed},
            .bonus = bonus};
}

void add_enemies(std::string& text, const EnemyWave& wave, bool elite) {
    for (const EnemyRecord& enemy : wave.places) {
        if (enemy.type == 0) {
            // An empty place takes as many fields as a filled one, so that those behind it keep
            // their positions: 4 + 4 + 1 + 3 = 12, and the boss mark as the 13th on the normal
            // map. A field added below must be counted here.
            for (int field = 0; field < (elite ? 12 : 13); ++field) add(text, 0);
            continue;
        }
        add(text, enemy.type, enemy.grade, enemy.level, enemy.stars);
        if (!elite) add(text, wave.bosses);
        for (int stat : enemy.basic) add(text, stat);
        add(text, enemy.hero_class.name);
        for (int bonus : enemy.bonus) add(text, bonus);
    }
}

std::string preview(int level, int difficulty, bool elite) {
    std::string text;
    // Elite texts hold three waves on every difficulty; those past the last one come back empty
    // and are written as zeros.
    for (int wave = 1; wave <= (elite ? 3 : 1); ++wave)
        add_enemies(text, campaign_enemies(level, difficulty, elite, wave), elite);
    text += mark::close_up;
    for (auto& reward : campaign_rewards(level)) add(text, reward);
    return text;
}

}  // namespace

// Called for its effect alone: the table is read now, so a mistake in it shows before a level is
// needed.
void read_campaign_enemies() { design(); }

bool is_boss(int place, int mark) {
    return place == 4 ? mark == 1 || mark == 3 : mark == 2 && (place == 3 || place == 5);
}

// Level runs from 1 to 268 and difficulty from 1 to 5; neither is checked, and both lead to an
// index.
EnemyWave campaign_enemies(int level, int difficulty, bool elite, int wave) {
    const int location = location_of(level), last_wave = elite ? Campaing_Level::elite_waves(difficulty) : 1;
    const Difficulty& growth = (elite ? design().elite : design().normal)[difficulty - 1];
    const int enemies = value_at(growth.enemies, level), strength = value_at(growth.strength, level);
    const int lead = value_at(growth.lead, level), bonus = value_at(growth.bonus, level);

    EnemyWave all;
    if (wave > last_wave) return all;
    // Bosses wait only in the last wave of a location's last level: 13, 26, 40 and so on.
    if (level == last_level_of(location) && wave == last_wave) all.bosses = growth.bosses;
    const Location& home = design().locations[location - 1];
    // At close quarters nobody strikes from behind others. Such a boss leads the front row of an elite wave; on the
    // normal map, where he must stand in the back row, there is none before him.
    const bool strikes_close = !belongs_in_the_back(hero_record(home.boss).hero_class.number);
    const bool no_front = all.bosses && strikes_close && !elite;
    // The boss row fights without a front, and this extra makes up for it. It goes into the first
    // two bonuses only.
    const int might = bonus + (no_front ? value_at(design().no_front[difficulty - 1], level) : 0);
    for (int place = 0; place < 6; ++place) {
        // Without a front the whole back row is filled, whatever the number of enemies says.
        if (no_front ? place < 3 : !is_filled(place, enemies)) continue;
        // is_boss() knows only places 3 to 5. Adding 3 moves the front row onto them, so mark 1
        // makes place 1 the boss, and the real back row lands on 6 to 8, where there is none.
        const bool boss = is_boss(elite && strikes_close ? place + 3 : place, all.bosses);
        all.places[place] = enemy_with(boss ? home.boss : type_at(home, level, wave, place),
                                       strength + (boss ? lead : 0), {might, might, bonus}, level);
    }
    return all;
}

std::vector<std::string> campaign_rewards(int level) {
    std::vector<std::string> given;
    // More than one reward can fall on a level: with intervals of 2 and 5, level 10 gives both, in
    // the order of their names.
    for (auto& [reward, levels] : design().rewards)
        if (level % levels == 0) given.push_back(reward);
    return given;
}

void set_enemies(const std::vector<Ref<Map_Levels>>& levels, bool elite) {
    for (auto& level : levels)
        for (int difficulty = 1; auto text : Map_Levels::previews)
            (*level).*text = preview(level->Number_Level, difficulty++, elite);
}
