// What the player has entered into the collection book.
#include "collection/collection.h"
#include "engine/text.h"
#include "net/load_data.h"
#include "net/server_urls.h"
#include "net/take_fields.h"
#include "settings/composed_texts.h"

namespace {

template <std::size_t size>
using Entry = std::array<int, size>;

// None when a number is missing or, from its end on, has no place in the book.
template <std::size_t size>
std::optional<std::vector<Entry<size>>> read_entries(const std::string& answer, const Entry<size>& ends) {
    std::vector<Entry<size>> entries;
    for (const Fields& record : records(split(answer, mark::dash), size)) {
        // A record whose first field is empty is skipped rather than refused, so it doesn't spoil
        // the rest of the answer.
        if (record[0].empty()) continue;
        Entry<size>& entry = entries.emplace_back();
        // One unreadable record drops the whole list. The readers below then return before they
        // touch the book, so a bad answer never enters half of itself.
        if (!take_fields(record, {{0, entry}})) return {};
        for (std::size_t i = 0; i < size; ++i)
            if (entry[i] < 0 || entry[i] >= ends[i]) return {};
    }
    return entries;
}

bool read_artefacts(const std::string& answer) {
    // The ends are exclusive: rarity runs from 0 to 4, upgrade to 17, set to 25 and type to 6.
    // They keep the four indices below inside the array.
    const auto entries = read_entries<4>(answer, {5, 18, 26, 7});
    if (!entries) return false;
    Collection& book = *Collection::CO;
    for (auto [rarity, upgrade, set, type] : *entries) book.collect_array[rarity][upgrade][set][type] = true;
    book.count_artefacts();
    return true;
}

bool read_heroes(const std::string& answer) {
    constexpr int levels = 1000;  // an entry takes ten heroes; a few more do no harm
    const auto entries = read_entries<3>(answer, {2, Collection::hero_count, levels});
    if (!entries) return false;
    Collection& book = *Collection::CO;
    // Should a hero come twice, the later record's level stays. Heroes that the answer leaves out
    // keep what the book already had.
    for (auto [gold, hero, level] : *entries) book.collect_array_unit[gold][hero] = level;
    book.count_heroes();
    return true;
}

bool read_gems(const std::string& answer) {
    // The end is exclusive, so a gem may equal depth_count itself.
    const auto entries = read_entries<1>(answer, {Collection::depth_count + 1});
    if (!entries) return false;
    Collection& book = *Collection::CO;
    for (auto [gem] : *entries) book.collect_gem_height[gem] = true;
    book.count_gems();
    return true;
}

// Adds a function that repeats the three counts from what the book holds, without loading
// anything.
ENGINE_AT_START(composed_texts().push_back([] {
    Collection& book = *Collection::CO;
    book.count_artefacts();
    book.count_heroes();
    book.count_gems();
});)

}  // namespace

Task<> LoadData::LoadArtCollection() {
    return start_up_load(14, ServerUrls::StatGetUrl, session_form("m_loadArtCollection"), read_artefacts);
}

Task<> LoadData::LoadUnitCollection() {
    return start_up_load(20, ServerUrls::StatGetUrl, session_form("m_loadUnitCollection"), read_heroes);
}

Task<> LoadData::LoadGemCollection() {
    return start_up_load(21, ServerUrls::StatGetUrl, session_form("m_loadGemCollection"), read_gems);
}
