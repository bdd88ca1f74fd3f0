/*
 * Turns the rows of types.json and creatures.json into one map of records, built at first use and
 * kept from then on. Both readers start from read_basics; a hero then gets names, signs and
 * passives by way of his evolution tree, a creature a single sign and text. The functions at the
 * end answer by type, grade and stars from that map, and treat an unknown type as an empty record.
 */
#include "heroes/hero_records.h"

#include "heroes/data_table.h"
#include "heroes/hero_growth.h"
#include "heroes/unit.h"

using nlohmann::json;

namespace {

// Which of a passive's values counts: that of the hero's stars, or of a leader's help.
enum Tier { four_stars = 4, led_with_four_stars, led_with_more_stars };

// A plain value holds for every tier, a list is read at tier - 1. Passive 40 with the values 18
// and [1, 2, 3, 4, 5, 6] gives "40_18_4/" at tier 4 and "40_18_6/" under a leader with more stars.
std::string passive_text(int passive, int tier) {
    static const json table = read_json(game_folder() / "data/skills/passives.json");
    std::string text = std::to_string(passive);
    for (const json& value : table.at(std::to_string(passive)))
        text += "_" + std::to_string((value.is_array() ? value.at(tier - 1) : value).get<int>());
    return text + "/";
}

// Throws instead of returning the end, so callers may dereference the result or subtract from it
// unchecked.
auto find_word(const auto& known, const json& word, auto... name) {
    const auto found = std::ranges::find(known, word.get<std::string>(), name...);
    if (found == std::end(known)) throw std::runtime_error("unknown word " + word.dump());
    return found;
}

HeroRecord read_basics(const json& row) {
    const json& basic = row.at("basic");
    HeroRecord record;
    record.hero_class = *find_word(hero_classes, row.at("class"), &HeroClass::name);
    record.health = basic.at(0), record.damage = basic.at(1), record.defence = basic.at(2);
    record.speed = basic.at(3), record.accuracy = basic.at(4);
    return record;
}

HeroRecord read_hero(const json& row) {
    constexpr std::string_view stats[] = {"health", "damage", "defence", "speed"};
    HeroRecord record = read_basics(row);
    // Kept as an index into stats: "defence" becomes 2.
    record.collected = int(find_word(stats, row.at("collected")) - stats);
    row.at("tree").get_to(record.tree);
    const EvolutionTree& tree = evolution_trees().at(record.tree);

    const std::vector<std::string> signs = types::words(row.at("signs").get<std::string>());
    std::size_t forms = 0;
    // The newest passives come first.
    const auto text_of = [&](int form, int tier) {
        // A form has the passives of every step on its path through the tree, not just its own.
        std::string text;
        for (int step : path_to_form(tree, form))
            for (int passive : row.at("passives").at(step)) text += passive_text(passive, tier);
        return text.empty() ? "0" : text;
    };
    for (int form = 0; form < form_count; ++form) {
        const bool final = form >= first_final_form;
        const std::string& ending = tree[form].ending;
        if (!ending.empty()) {
            record.forms[form] = row.at("name").get<std::string>() + ending;
            // The row lists signs only for forms that its tree has, so they are counted apart from
            // form: if forms 0, 1 and 3 exist, they take signs 0, 1 and 2.
            record.signs[form] = at(signs, forms++);
        } else if (!row.at("passives").at(form).empty()) {
            throw std::runtime_error("has passives for form " + std::to_string(form) + ", which isn't in its tree");
        }
        record.passives.push_back(text_of(form, star_count(form)));
        // Forms that aren't final get "0" as a filler, which keeps the three lists equally long:
        // the same passive_entry index is used for all of them.
        record.led_passives_4.push_back(final ? text_of(form, led_with_four_stars) : "0");
        record.led_passives_5.push_back(final ? text_of(form, led_with_more_stars) : "0");
    }
    if (forms != signs.size()) throw std::runtime_error("each form needs a sign");
    return record;
}

// The tree stays 0, by which is_hero tells creatures from heroes. Values that depend on stars are
// taken as for four stars.
HeroRecord read_creature(const json& row) {
    HeroRecord record = read_basics(row);
    row.at("sign").get_to(record.signs[0]);
    std::string text;
    for (int passive : row.at("passives")) text += passive_text(passive, four_stars);
    record.passives = {text.empty() ? "0" : text};
    return record;
}

}  // namespace

const std::map<int, HeroRecord>& hero_records() {
    static const std::map<int, HeroRecord> records = [] {
        auto all = read_table("types.json", read_hero);
        // merge leaves types that are already there alone, so for a type in both files the row of
        // types.json stays.
        all.merge(read_table("creatures.json", read_creature));
        return all;
    }();
    return records;
}

const HeroRecord& hero_record(int type) {
    static const HeroRecord unknown;
    const auto found = hero_records().find(type);
    return found == hero_records().end() ? unknown : found->second;
}

// Collects the fitting grades whose form the type has and goes round them: if 4 and 5 fit, turns
// 0, 1 and 2 give 4, 5 and 4. Without a fitting one the answer is 0.
int grade_with(int type, int stars, int turn) {
    constexpr int last_grade = 29;
    std::vector<int> grades;
    for (int grade = 0; grade <= last_grade; ++grade)
        if (star_count(grade) == stars && !at(hero_record(type).forms, form_index(grade)).empty())
            grades.push_back(grade);
    return grades.empty() ? 0 : grades[turn % grades.size()];
}

std::string passives_of(int type, int grade, int stars) {
    // A creature's list has a single entry, so its grade and stars must not choose the index.
    return at(hero_record(type).passives, is_hero(type) ? passive_entry(grade, stars) : 0);
}

std::string led_passives_of(int type, int grade, int stars) {
    // Heroes with most_stars or more get the empty text as well, not only those below four.
    if (stars < 4 || stars >= most_stars) return "";
    const HeroRecord& record = hero_record(type);
    return at(stars == 4 ? record.led_passives_4 : record.led_passives_5, passive_entry(grade, stars));
}
