// The heroes among the start values.
#include "heroes/roster.h"

#include "menu/game_control.h"
#include "net/load_data.h"
#include "net/take_fields.h"

// The heroes stand between the first double line and a closing mark. The marks are tried in this
// order and the first one present decides, even if another stands earlier in the text; the cut is
// at its last occurrence. With none of them the section runs to the end, and without a double line
// it is empty.
static std::string_view roster_section(std::string_view answer) {
    const std::string_view rest = after_first(answer, mark::double_line).value_or("");
    for (auto next : {mark::barred_circle, mark::tee, mark::double_bar})
        if (auto heroes = before_last(rest, next)) return *heroes;
    return rest;
}

// None when a number of any hero can't be read.
static std::optional<std::vector<RosterHero>> read_heroes(std::string_view section) {
    std::vector<RosterHero> heroes;
    // Thirteen fields make a record, though only the first twelve are read. The size must stay 13,
    // or every record after the first would start at the wrong field.
    for (const Fields& record : records(split(section, mark::dash), 13)) {
        if (record[0].empty()) continue;
        RosterHero hero;
        const bool readable = take_fields(record, {{0, hero.id},
                                                   {1, hero.type},
                                                   {2, hero.grade},
                                                   {3, hero.level},
                                                   {4, hero.exp},
                                                   {5, hero.gold},
                                                   {6, hero.skin},
                                                   {7, hero.hp},
                                                   {8, hero.damage},
                                                   {9, hero.defense},
                                                   {10, hero.speed},
                                                   {11, hero.accuracy}});
        if (!readable) return {};
        heroes.push_back(hero);
    }
    return heroes;
}

// Nobody joins the roster until all heroes have been read, so a failure adds none. The size and
// the order are brought up to date once, after the last hero.
bool LoadData::ParseStartValuesSecond(const std::string& answer) {
    const auto heroes = read_heroes(roster_section(answer));
    if (!heroes) return false;
    for (const RosterHero& hero : *heroes) add_to_roster(hero);
    show_roster_size();
    Game_Control::GC->SortUnitsInArmy("All");
    return true;
}
