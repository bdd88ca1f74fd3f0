/*
 * Turns a battle's text into records of fighters and leaders. The public readers cut out their
 * part by its marks; for fighters, read_side splits it at dashes into rows of fixed length and
 * hands each to the row reader that knows the layout. Records are filled in place, so after a
 * false result Sides may be half written.
 */
#include "battle/battle_text.h"

#include "battle/load_data_battle.h"
#include "heroes/hero_records.h"
#include "net/take_fields.h"

namespace {

bool is_possible(int type, int grade) { return (is_hero(type) || type >= first_creature) && grade >= 0; }

// The text tells only what exceeds the base: crit chance 5 becomes 15, crit damage 20 becomes 70.
// This must run once per record, after the rates are read.
void add_base_crit(FighterRecord& fighter) {
    fighter.rates[2] += base_crit_chance;
    fighter.rates[3] += base_crit_damage;
}

// A row has 30 fields: four main values from 7, six rates from 11, the passives at 17 and twelve
// artefact numbers from 18 to 29. An empty id marks an empty place, which keeps type 0 and counts
// as read.
bool read_player(const Fields& fields, FighterRecord& fighter) {
    if (fields[0].empty()) return true;
    if (!take_fields(fields, {{0, fighter.id},
                              {1, fighter.type},
                              {2, fighter.grade},
                              {3, fighter.level},
                              {4, fighter.exp},
                              {5, fighter.gold},
                              {6, fighter.skin},
                              {7, fighter.main},
                              {11, fighter.rates},
                              {18, fighter.artefacts}}))
        return false;
    fighter.passives = fields[17];
    add_base_crit(fighter);
    return is_possible(fighter.type, fighter.grade);
}

bool is_empty(std::string_view type) { return type.empty() || type == "0"; }

// Laid out like the player's row but without id and experience, which makes 28 fields.
bool read_arena_enemy(const Fields& fields, FighterRecord& fighter) {
    if (is_empty(fields[0])) return true;
    if (!take_fields(fields, {{0, fighter.type},
                              {1, fighter.grade},
                              {2, fighter.level},
                              {3, fighter.gold},
                              {4, fighter.skin},
                              {5, fighter.main},
                              {9, fighter.rates},
                              {16, fighter.artefacts}}))
        return false;
    fighter.passives = fields[15];
    add_base_crit(fighter);
    return is_possible(fighter.type, fighter.grade);
}

bool read_enemy(const Fields& fields, FighterRecord& fighter) {
    if (is_empty(fields[0])) return true;
    // The last row can be cut short, so the length is checked before fields 4 and 10 are taken
    // directly. Of the six rates the text tells only accuracy here.
    if (fields.size() < 11 || !take_fields(fields, {{0, fighter.type},
                                                    {1, fighter.grade},
                                                    {2, fighter.level},
                                                    {3, fighter.stars},
                                                    {5, fighter.main},
                                                    {9, fighter.rates[0]}}))
        return false;
    fighter.Class = fields[4];
    fighter.passives = fields[10];
    add_base_crit(fighter);
    return is_possible(fighter.type, fighter.grade);
}

// The last places can be missing.
bool read_side(std::optional<std::string_view> part, std::size_t length,
               bool (*read)(const Fields& fields, FighterRecord& fighter), std::array<FighterRecord, 6>& side) {
    if (!part) return false;
    const Fields fields = split(*part, mark::dash);
    // With rows of 30, 60 fields fill places 0 and 1 and the others stay empty; 70 would hand
    // place 2 a short row of 10.
    for (std::size_t place = 0; place < side.size() && place * length < fields.size(); ++place) {
        const auto first = fields.begin() + place * length;
        const auto size = std::min<std::size_t>(length, fields.end() - first);
        if (!read(Fields(first, first + size), side[place])) return false;
    }
    return true;
}

bool read_leader(const Fields& fields, int first, LeaderRecord& leader) {
    if (is_empty(at(fields, first))) return true;
    return take_fields(fields, {{first, leader.type}, {first + 1, leader.grade}, {first + 2, leader.gold}}) &&
           is_hero(leader.type) && leader.grade >= 0;
}

}  // namespace

bool read_players(std::string_view text, Sides& sides) {
    return read_side(before_last(text, mark::segment), 30, read_player, sides.players);
}

bool read_enemies(std::string_view text, std::string_view mark_before, Sides& sides) {
    return read_side(section(text, mark_before, mark::double_bar), 11, read_enemy, sides.enemies);
}

bool read_arena_enemies(std::string_view text, Sides& sides) {
    return read_side(section(text, mark::segment, mark::double_bar), 28, read_arena_enemy, sides.enemies);
}

bool read_leaders(std::string_view part, Sides& sides) {
    const Fields fields = split(part, mark::dash);
    // Fields 0 to 2 tell of the player's leader, 3 to 5 of the enemy's. An empty or zero type
    // means no leader and is no failure.
    return read_leader(fields, 0, sides.leaders[0]) && read_leader(fields, 3, sides.leaders[1]);
}
