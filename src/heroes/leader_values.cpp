/*
 * Reads leaders.json into a map by hero type at the first call, and throws on rows that break the
 * rules below.
 */
#include "heroes/leader_values.h"

#include "engine/words.h"
#include "heroes/data_table.h"
#include "heroes/hero_records.h"

static std::string read_values(const std::vector<int>& values) {
    constexpr std::size_t most_values = 7;
    // An empty list is refused because an empty text already means that the form is missing.
    if (values.empty() || values.size() > most_values) throw std::runtime_error("a grade has one to seven values");
    std::string text;
    for (int value : values) text += (text.empty() ? "" : "/") + std::to_string(value);
    return text;
}

static LeaderValues read_leader(const nlohmann::json& row) {
    LeaderValues leader{.passive = row.at("icon"), .left_out = row.value("not_for", std::vector<int>())};
    if (!has_words("PassiveName_" + std::to_string(leader.passive))) throw std::runtime_error("unknown icon");
    // is_hero looks into the hero records, so they are read along with the first leader that names
    // a type here.
    if (leader.left_out.size() > 3 || !std::ranges::all_of(leader.left_out, is_hero))
        throw std::runtime_error("\"not_for\" names up to three hero types");
    // Grades are keys of the object; at throws for those outside 0 to 11.
    for (const auto& [grade, values] : row.at("values").items())
        leader.by_grade.at(std::stoi(grade)) = read_values(values);
    return leader;
}

const std::map<int, LeaderValues>& leader_values() {
    static const std::map<int, LeaderValues> leaders = read_table("leaders.json", read_leader);
    return leaders;
}
