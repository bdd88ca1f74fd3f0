// How far the player has mastered each hero type, and what the next steps cost.
#include "engine/numbers.h"
#include "engine/text.h"
#include "heroes/mastery_control.h"
#include "net/load_data.h"
#include "net/server_urls.h"
#include "net/take_fields.h"

namespace {

struct Record {
    int type = 0, sun = 0, best_sun = 0;
    // Place i, counted from 0, starts at 4 * i: the third place has entries 8 to 11.
    std::array<int, 4 * 6> rolled{};  // colour, tier, bonus and level of each place
};

// None when a number can't be read.
std::optional<std::vector<Record>> read_records(std::string_view text) {
    std::vector<Record> all;
    // A record has 28 fields: one that is only tested for being empty, three single numbers, and
    // four for each of the six places.
    for (const Fields& fields : records(split(text, mark::dash), 28)) {
        if (fields[0].empty()) continue;
        Record& record = all.emplace_back();
        if (!take_fields(fields, {{1, record.type}, {2, record.sun}, {3, record.best_sun}, {4, record.rolled}}))
            return {};
    }
    return all;
}

void take_mastery(const Record& record) {
    Mastery_Control& control = *Mastery_Control::MC;
    // Types start at 1 and the list at 0. Subtracting in 64 bits keeps even the smallest int from
    // overflowing, and a type without an entry is passed over.
    const auto mastery = at(control.All_Mastery_Units, std::int64_t(record.type) - 1);
    if (!mastery) return;
    mastery->Sun_Level_Current = record.sun;
    mastery->Sun_Level_Max = record.best_sun;
    for (std::size_t i = 0; i < mastery_places.size(); ++i) {
        const MasteryPlace& place = mastery_places[i];
        const int* rolled = &record.rolled[4 * i];
        const int colour = rolled[0], tier = rolled[1], bonus = rolled[2], level = rolled[3];
        (*mastery).*place.colour = colour, (*mastery).*place.tier = tier;
        (*mastery).*place.bonus = bonus, (*mastery).*place.level = level;
        // Works out the place's value from what was just stored. As a load it writes no text and
        // renews no stats; a place without a tier is left out.
        if (tier != 0) control.MasteryBonusLoad(mastery, int(i) + 1, bonus, tier, true, colour, false);
    }
}

// The masteries are read before any cost is stored, so an unreadable record leaves both as they
// were. A cost that can't be read only keeps its present value.
bool load_mastery(const std::string& answer) {
    const Fields costs = split(before_last(answer, mark::barred_circle).value_or(answer), mark::dash);
    const auto masteries = read_records(after_first(answer, mark::barred_circle).value_or(""));
    if (!masteries) return false;
    auto& held = Mastery_Control::MC->CostUpgradeMastery;
    for (std::size_t i = 0; i < std::min(costs.size(), held.size()); ++i)
        held[i] = read_int(costs[i]).value_or(held[i]);
    for (const Record& record : *masteries) take_mastery(record);
    return true;
}

}  // namespace

Task<> LoadData::LoadMastery() {
    return start_up_load(28, ServerUrls::StatGetUrl, session_form("m_load_mastery"), load_mastery);
}
