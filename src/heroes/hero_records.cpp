#include "heroes/hero_records.h"

#include <nlohmann/json.hpp>

#include "engine/files.h"
#include "engine/json.h"
#include "heroes/evolution_forms.h"
#include "heroes/unit.h"

using nlohmann::json;

namespace {

const std::filesystem::path folder = game_folder() / "data/heroes";
constexpr int forms = 9, first_final_form = 6;

// Which of a passive's values counts: that of the hero's stars, or of a leader's help.
enum Tier { four_stars = 4, led_with_four_stars, led_with_more_stars };

std::string passive_text(const json& table, int passive, int tier) {
    std::string text = std::to_string(passive);
    for (const json& value : table.at(std::to_string(passive)))
        text += "_" + std::to_string((value.is_array() ? value.at(tier - 1) : value).get<int>());
    return text + "/";
}

HeroRecord read_basics(const json& row) {
    const json& basic = row.at("basic");
    HeroRecord record;
    record.health = basic.at(0), record.damage = basic.at(1), record.defence = basic.at(2);
    record.speed = basic.at(3), record.accuracy = basic.at(4);
    return record;
}

HeroRecord read_hero(int type, const json& row, const json& passives) {
    // The newest passives come first.
    const auto text_of = [&](int form, int tier) {
        std::string text;
        for (int step : path_to_form(type, form))
            for (int passive : row.at("passives").at(step)) text += passive_text(passives, passive, tier);
        return text.empty() ? "0" : text;
    };
    HeroRecord record = read_basics(row);
    for (int form = 0; form < forms; ++form) {
        const bool final = form >= first_final_form;
        record.passives.push_back(text_of(form, star_count(form)));
        record.led_passives_4.push_back(final ? text_of(form, led_with_four_stars) : "0");
        record.led_passives_5.push_back(final ? text_of(form, led_with_more_stars) : "0");
    }
    return record;
}

HeroRecord read_creature(const json& row, const json& passives) {
    HeroRecord record = read_basics(row);
    row.at("class").get_to(record.hero_class);
    std::string text;
    for (int passive : row.at("passives")) text += passive_text(passives, passive, four_stars);
    record.passives = {text.empty() ? "0" : text};
    return record;
}

std::map<int, HeroRecord> read_records() {
    std::map<int, HeroRecord> records;
    const json passives = read_json(folder / "passives.json");
    for (const char* name : {"types.json", "creatures.json"}) {
        const json rows = read_json(folder / name);
        for (const auto& [key, row] : rows.items()) {
            try {
                const int type = std::stoi(key);
                records[type] = tree_shape(type) ? read_hero(type, row, passives) : read_creature(row, passives);
            } catch (const std::exception& mistake) { throw json_mistake(folder / name, key, mistake.what()); }
        }
    }
    return records;
}

}  // namespace

const std::map<int, HeroRecord>& hero_records() {
    static const std::map<int, HeroRecord> records = read_records();
    return records;
}
