#include "campaign/campaign_enemies.h"

#include <nlohmann/json.hpp>

#include "campaign/campaing_level.h"
#include "engine/files.h"
#include "engine/json.h"
#include "engine/text.h"
#include "heroes/hero_growth.h"
#include "heroes/hero_look.h"
#include "heroes/hero_records.h"
#include "heroes/unit.h"

namespace {

struct Location {
    std::vector<int> front, back;
    int boss = 0;
};
using Growth = std::vector<std::array<float, 2>>;  // levels, and the value that is reached there

struct Difficulty {
    Growth enemies, strength, lead, bonus;
    int bosses = 0;
};
struct Design {
    std::vector<Location> locations;
    std::array<Difficulty, 5> normal, elite;
    std::map<std::string, int> rewards;
};
NLOHMANN_DEFINE_TYPE_NON_INTRUSIVE(Location, front, back, boss)
NLOHMANN_DEFINE_TYPE_NON_INTRUSIVE(Difficulty, enemies, strength, lead, bonus, bosses)
NLOHMANN_DEFINE_TYPE_NON_INTRUSIVE(Design, locations, normal, elite, rewards)

void demand(bool sound, const std::string& otherwise) {
    if (!sound) throw std::runtime_error(otherwise);
}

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
    for (auto& [reward, levels] : design.rewards)
        demand(levels > 0, "(/rewards/" + reward + ") every " + std::to_string(levels) + " levels");
}

const Design& design() {
    static const Design read = [] {
        Design table;
        read_json(game_folder() / "data/campaign/enemies.json", [&](const nlohmann::json& written) {
            written.get_to(table);
            check(table);
        });
        return table;
    }();
    return read;
}

int value_at(const Growth& growth, int level) {
    const auto next = std::ranges::find_if(growth, [&](auto& step) { return step[0] > float(level); });
    if (next == growth.begin()) return int(growth.front()[1]);
    if (next == growth.end()) return int(growth.back()[1]);
    const auto &from = next[-1], &to = *next;
    return int(std::lerp(from[1], to[1], (float(level) - from[0]) / (to[0] - from[0])));
}

// The strength in stars, and levels gained with the last of them.
std::pair<int, int> stars_and_level(int strength) {
    int stars = 1;
    while (stars < most_stars && strength > last_level(stars)) strength -= last_level(stars++);
    return {stars, std::min(strength, last_level(stars))};
}

// With these stars a hero can have several forms: they take turns.
int grade_with(int type, int stars, int turn) {
    constexpr int last_grade = 29;
    std::vector<int> grades;
    for (int grade = 0; grade <= last_grade; ++grade)
        if (star_count(grade) == stars && !form_name(type, grade).empty()) grades.push_back(grade);
    return grades.empty() ? 0 : grades[turn % grades.size()];
}

void add(std::string& text, const auto& field) {
    if constexpr (requires { std::to_string(field); }) {
        text += std::to_string(field);
    } else {
        text += field;
    }
    text += mark::dash;
}
void add(std::string& text, const auto&... fields) { (add(text, fields), ...); }

struct Level {
    int number, location;
    bool ends_location, elite;
};

// Where there are fewer than six, the middle is filled first.
bool is_filled(int place, int enemies) {
    constexpr int turns[] = {2, 0, 3, 4, 1, 5};
    return turns[place] < enemies;
}

// Those of a row take turns from level to level, and from wave to wave.
int type_at(const Level& level, int wave, int place, bool boss) {
    const auto& [front, back, boss_type] = design().locations[level.location - 1];
    const std::vector<int>& row = place < 3 ? front : back;
    return boss ? boss_type : row[(level.number + wave + place) % row.size()];
}

void add_enemy(std::string& text, const Level& level, const Difficulty& difficulty, int type, bool boss, int bosses) {
    const int lead = boss ? value_at(difficulty.lead, level.number) : 0;
    const auto [stars, steps] = stars_and_level(value_at(difficulty.strength, level.number) + lead);
    const HeroRecord& basic = hero_record(type);
    const int bonus = value_at(difficulty.bonus, level.number);

    add(text, type, is_hero(type) ? grade_with(type, stars, level.number) : 0, steps, stars);
    if (!level.elite) add(text, bosses);
    add(text, basic.health, basic.damage, basic.defence, basic.speed, basic.hero_class.name, bonus, bonus, bonus);
}

std::string preview(const Level& level, int number) {
    const Difficulty& difficulty = (level.elite ? design().elite : design().normal)[number - 1];
    const int enemies = value_at(difficulty.enemies, level.number);
    const int places = level.elite ? 18 : 6, last_wave = level.elite ? Campaing_Level::elite_waves(number) - 1 : 0;
    std::string text;
    for (int i = 0; i < places; ++i) {
        const int wave = i / 6, place = i % 6;
        if (wave > last_wave || !is_filled(place, enemies)) {
            for (int field = 0; field < (level.elite ? 12 : 13); ++field) add(text, 0);
            continue;
        }
        const int bosses = level.ends_location && wave == last_wave ? difficulty.bosses : 0;
        const bool boss = is_boss(place, bosses);
        add_enemy(text, level, difficulty, type_at(level, wave, place, boss), boss, bosses);
    }
    text += mark::close_up;
    for (auto& [reward, levels] : design().rewards)
        if (level.number % levels == 0) add(text, reward);
    return text;
}

}  // namespace

void read_campaign_enemies() { design(); }

bool is_boss(int place, int mark) {
    return place == 4 ? mark == 1 || mark == 3 : mark == 2 && (place == 3 || place == 5);
}

void set_enemies(const std::vector<Ref<Map_Levels>>& levels, bool elite) {
    for (std::size_t i = 0; i < levels.size(); ++i) {
        Map_Levels& level = *levels[i];
        const bool ends_location = i + 1 == levels.size() || levels[i + 1]->Location != level.Location;
        std::string* const texts[] = {&level.preview_level_data_1, &level.preview_level_data_2,
                                      &level.preview_level_data_3, &level.preview_level_data_4,
                                      &level.preview_level_data_5};
        for (int difficulty = 1; difficulty <= 5; ++difficulty)
            *texts[difficulty - 1] = preview({level.Number_Level, level.Location, ends_location, elite}, difficulty);
    }
}
