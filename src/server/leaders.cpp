// The player's leaders: who leads whom, and who comes for contracts and symbols.
#include "engine/data_file.h"
#include "engine/numbers.h"
#include "heroes/leader_values.h"
#include "menu/shared_look.h"
#include "server/chat.h"
#include "summon/leader_symbols.h"

namespace practice {

using StarChances = std::array<double, 5>;
// Chances in percent. Place 0 of stars belongs to one star, place 4 to five; gold is the chance in
// a hundred that the leader is golden.
struct ContractDesign {
    StarChances stars{};
    int gold = 0;
};
// Also in percent. join_symbols reads own_or_best as the joint share of the symbol's own stars and
// of five stars; best is the part of five stars within it and grows by best_by_zone for each zone.
// What is left up to 100 goes to one star more.
struct SymbolDesign {
    double own_or_best = 0, best = 0, best_by_zone = 0;
};
struct LeaderDesign {
    std::map<std::string, ContractDesign> contracts;
    SymbolDesign symbols;
};
// These macros give no defaults, so a key that the data file lacks throws when it is read.
NLOHMANN_DEFINE_TYPE_NON_INTRUSIVE(ContractDesign, stars, gold)
NLOHMANN_DEFINE_TYPE_NON_INTRUSIVE(SymbolDesign, own_or_best, best, best_by_zone)
NLOHMANN_DEFINE_TYPE_NON_INTRUSIVE(LeaderDesign, contracts, symbols)

const LeaderDesign& leader_design() {
    // Read at the first call and kept until the program ends, so references into it may be held.
    static const auto read = read_data<LeaderDesign>("server/leaders.json");
    return read;
}

namespace {

std::string leader_row(const Leader& leader) { return join(leader.type, leader.grade, leader.gold); }

std::string leaders(Account& account, const Fields&) {
    std::vector<std::string> placed;
    // The formations carry no names in the answer. Their order here is all that tells them apart.
    for (const char* mode : {"campaign", "arena_defense", "arena_attack", "dungeon", "elite", "labyrinth", "boss"})
        placed.push_back(join_rows(formation(account, mode).leaders, leader_row));
    return join_rows(account.leaders, leader_row) + "⌽" + join(placed);
}

// Draws from 0 to 99.999 and takes one chance after another away until the rest falls below zero.
// With chances of 50, 30, 15, 4 and 1, a draw of 85 goes to 35, 5 and -10, so three stars. A
// chance of 0 is never hit, as 0 is not below zero.
int stars_with_luck(const StarChances& chances) {
    double luck = dice(0, 99999) / 1000.0;
    for (int stars = 1; stars < 5; ++stars)
        if ((luck -= chances[stars - 1]) < 0) return stars;
    // The fifth chance is never read: five stars get whatever the first four leave.
    return 5;
}

// Every pair of type and grade with these stars is equally likely.
Leader leader_with(int stars, bool gold) {
    const std::vector<Leader> candidates = leaders_with(stars);
    Leader leader = candidates.at(dice(0, static_cast<int>(candidates.size()) - 1));
    leader.gold = gold;
    return leader;
}

// Nobody follows twice: a copy leaves a symbol, unless he is the first of gold.
void join_player(Account& account, const Leader& leader) {
    // Gold is left out on purpose, so that a golden copy meets the plain leader who is already
    // held.
    const auto same = [&](const Leader& other) { return other.type == leader.type && other.grade == leader.grade; };
    const auto held = std::ranges::find_if(account.leaders, same);
    if (held == account.leaders.end()) return account.leaders.push_back(leader);
    if (!leader.gold || held->gold) {
        // The symbol follows the copy, not the one held: a plain copy of a golden leader leaves a
        // plain symbol.
        earn(account.items[symbol_of(grade_band(leader.grade), leader.gold)], 1);
        return;
    }
    // Formations hold leaders of their own, not references to account.leaders, so those must turn
    // golden as well.
    held->gold = true;
    for (auto& [mode, formation] : account.formations)
        for (Leader& placed : formation.leaders)
            if (same(placed)) placed.gold = true;
}

// Pays for all at once, then calls next once for each leader. A count other than 1 or 10 is
// refused before anything is paid.
std::string summon(Account& account, const Fields& fields, int count, const std::string& item, int price, auto next) {
    if (count != 1 && count != 10) throw not_possible;
    pay(account.items[item], count * price);
    const std::string way = fields.text("MethodType") == "synthesis" ? "1" : "2";
    std::vector<Leader> come;
    for (int i = 0; i < count; ++i) {
        // Refers into come, so it is good only until the next round adds another.
        const Leader& leader = come.emplace_back(next());
        join_player(account, leader);
        // Only leaders of four or five stars are announced.
        if (grade_band(leader.grade) > 3)
            tell_everybody(account, fields, {way, join(leader.type), join(leader.grade), join(leader.gold)});
    }
    return join_rows(come, leader_row);
}

std::string use_contracts(Account& account, const Fields& fields) {
    const int kind = fields.number("typeSummon");
    if (kind != 1 && kind != 2) throw not_possible;
    const std::string item = kind == 1 ? "Contr" : "Contr_G";
    const ContractDesign& design = leader_design().contracts.at(item);
    // A gold chance of 0 never makes a golden leader and one of 100 does so each time, since the
    // dice begin at 1.
    return summon(account, fields, fields.number("countSummon"), item, 1,
                  [&] { return leader_with(stars_with_luck(design.stars), dice(1, 100) <= design.gold); });
}

std::string join_symbols(Account& account, const Fields& fields) {
    // Odd kinds are plain, even ones golden, two for each number of stars: 5 and 6 give three
    // stars, 10 gives five. The value is used only after the check below.
    const int kind = fields.number("type_synthesis"), stars = sum(kind, 1) / 2;
    if (kind < 1 || kind > 10) throw not_possible;
    const SymbolDesign& design = leader_design().symbols;
    const double best = design.best + design.best_by_zone * account.labyrinth.best_zone;
    StarChances chances{};
    chances[4] = best;
    // Must add, not assign. With own_or_best 90 and best 5, symbols of three stars give 85 for
    // three, 10 for four and 5 for five. For symbols of five stars all three shares meet in the
    // last place and make 100.
    chances[stars - 1] += design.own_or_best - best;
    chances[std::min(stars, 4)] += 100 - design.own_or_best;
    return summon(account, fields, fields.number("count"), symbol_of(kind), symbols_for_a_leader,
                  [&] { return leader_with(stars_with_luck(chances), kind % 2 == 0); });
}

}  // namespace

// Grades without values are left out, except those of one star, who count even then. Gold is left
// for the caller to set.
std::vector<Leader> leaders_with(int stars) {
    std::vector<Leader> leaders;
    for (const auto& [type, leader] : leader_values())
        for (int grade = 0; grade < std::ssize(leader.by_grade); ++grade)
            if (grade_band(grade) == stars && (stars == 1 || !leader.by_grade[grade].empty()))
                leaders.push_back({type, grade});
    return leaders;
}

static const SessionOperations leader_operations = {
    {"stat_get.php", "m_loadLeaders", leaders},
    {"summon_leader.php", "contract", use_contracts},
    {"summon_leader.php", "synthesis", join_symbols},
};

}  // namespace practice
