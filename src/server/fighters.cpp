// What fighters bring into a battle. The game itself adds what a hero has from his skills, his skins and the guild, and
// the chance and damage of critical hits that everybody has.
#include "collection/hero_places.h"
#include "engine/numbers.h"
#include "heroes/hero_growth.h"
#include "heroes/hero_records.h"
#include "heroes/mastery_unit.h"
#include "heroes/unit.h"
#include "items/artefacts.h"
#include "server/battle.h"

namespace practice {

namespace {

// In the order of battle texts.
enum Stat {
    health,
    damage,
    defence,
    speed,
    accuracy,
    evasion,
    crit_chance,
    crit_damage,
    damage_reduction,
    ignored_armour,
    // Standing last, it has the number 10 and gives Stats its size. A new stat belongs before it.
    all_stats
};
using Stats = std::array<float, all_stats>;
// Health, damage, defence and speed come first in Stat, so one index below 4 serves them,
// MainStats, the arena bonuses and the collections alike. Moving them in the enum would mix these
// up.
constexpr int main_stat_count = 4;

// Found by artefact type less 1: type 5 raises damage and speed, type 6 health and defence.
const std::vector<Stat> raised_by_artefact[] = {{damage}, {health},        {defence},
                                                {speed},  {damage, speed}, {health, defence}};
// Kinds count from 1 and have another order than Stat: kind 1 is damage, kind 3 health.
constexpr Stat raised_by_bonus[] = {damage,      defence,     health,           speed,         accuracy, evasion,
                                    crit_chance, crit_damage, damage_reduction, ignored_armour};
// Not the order of artefact bonuses either: kind 9 is ignored armour here and damage reduction
// there.
constexpr Stat raised_by_mastery[] = {health,  damage,      defence,     speed,          accuracy,
                                      evasion, crit_chance, crit_damage, ignored_armour, damage_reduction};

// A kind outside the list, 0 among them, adds nothing, so no index leaves the array.
void add(Stats& stats, std::span<const Stat> kinds, int kind, float value) {
    if (kind >= 1 && kind <= std::ssize(kinds)) stats[kinds[kind - 1]] += value;
}

// Mastery belongs to a type, so heroes of the same type share it. A node of tier 0 is skipped, and
// one whose colour is the hero's class is told to mastery_value.
Stats mastery_of(const Account& account, const Hero& hero) {
    Stats percent{};
    const int hero_class = hero_record(hero.type).hero_class.number;
    for (const Mastery& mastery : account.mastery)
        if (mastery.type == hero.type)
            for (auto [colour, tier, kind, level] : mastery.nodes)
                if (tier) add(percent, raised_by_mastery, kind, mastery_value(kind, tier, colour == hero_class));
    return percent;
}

// The factor strengthens the percentages of the four main stats only; stats_of adds the others
// without it.
struct Worn {
    Stats percent{};
    float set_factor = 1;
};

Worn artefacts_of(const Account& account, const Hero& hero) {
    // Found by the number of pieces, 0 to 6, so nobody may wear more than six of one set. Four of
    // one and two of another give 1 + 0.15 + 0.05 = 1.2, and the guild skill adds its share once
    // for each such set.
    constexpr float bonus_of_pieces[] = {0, 0, 0.05f, 0.1f, 0.15f, 0.2f, 0.3f};
    constexpr float own_class = 1.3f, of_guild_skill = 0.0006f;
    Worn worn;
    std::map<int, int> sets;
    const int hero_class = hero_record(hero.type).hero_class.number;
    for (const Artefact& artefact : account.artefacts) {
        if (artefact.wearer != hero.id) continue;
        ++sets[artefact.set];
        const float value = upgraded_value(float(artefact.value), artefact.upgrade) *
                            (artefact.class_bonus == hero_class ? own_class : 1);
        // Each value is rounded before it is added. An artefact with two stats gives its full
        // value to both, and its type must lie from 1 to 6.
        for (const Stat stat : raised_by_artefact[artefact.type - 1]) worn.percent[stat] += two_decimals(value);
        // These bonuses are added as they are, without upgrade or class.
        for (auto [kind, amount] : artefact.bonuses) add(worn.percent, raised_by_bonus, kind, float(amount));
    }
    for (auto [set, pieces] : sets)
        if (pieces > 1)
            worn.set_factor +=
                bonus_of_pieces[pieces] + of_guild_skill * float(account.own_skills[own_skill::set_bonuses]);
    return worn;
}

// Per cent that the collection book adds. Artefacts count in whole sets, gems by parts and once more when whole.
std::array<float, 4> collected_artefacts(const Account& account) {
    constexpr float of_rarity[] = {1, 1.5f, 2, 2.5f};
    constexpr int set_size = 6;
    std::array<float, 4> percent{};
    std::map<std::array<int, 3>, std::set<int>> sets;
    // Types are kept as a set, so a piece collected twice counts once. Pieces of different rarity
    // or upgrade do not complete each other.
    for (auto [rarity, upgrade, set, type] : account.artefact_collection) sets[{rarity, upgrade, set}].insert(type);
    // The set number chooses the stat in turns of four: sets 1 and 5 both raise health. A whole
    // one of rarity 3 gives 2 per cent.
    for (auto& [kind, types] : sets)
        if (auto [rarity, upgrade, set] = kind; types.size() == set_size && rarity >= 1 && rarity <= 4 && set > 0)
            percent[(set - 1) % 4] += of_rarity[rarity - 1];
    return percent;
}

std::array<float, 4> collected_heroes(const Account& account, int hero_class) {
    std::array<float, 4> percent{};
    for (auto [gold, hero, level] : account.hero_collection) {
        // One number holds both: the quotient is the type, counted from 0, and the remainder the
        // grade.
        const HeroRecord& type = hero_record(hero / book_grades + 1);
        if (type.hero_class.number != hero_class) continue;
        // Five stars at level 2 give 10 per cent, and 15 if gold.
        percent[type.collected] += float(star_count(hero % book_grades) * level) * (gold ? 1.5f : 1);
    }
    return percent;
}

std::array<float, 4> collected_gems(const Account& account) {
    constexpr int gem_size = Collection::parts_of_gem;
    std::array<float, 4> percent{};
    std::map<int, int> gems;
    // Depths count from 1, so one is taken off before dividing; otherwise the last part would fall
    // to the next gem.
    for (const int depth : account.gem_collection) ++gems[(depth - 1) / gem_size];
    for (auto [gem, parts] : gems)
        percent[std::min(gem / Collection::gems_of_stat, 3)] += float(parts + (parts == gem_size ? 2 : 0));
    return percent;
}

Stats stats_of(const Account& account, const Hero& hero) {
    constexpr float gold_factor = 1.2f;
    const Stats mastery = mastery_of(account, hero);
    const Worn worn = artefacts_of(account, hero);
    const auto artefacts = collected_artefacts(account), gems = collected_gems(account),
               heroes = collected_heroes(account, hero_record(hero.type).hero_class.number);

    Stats stats{};
    const MainStats basic = {float(hero.hp), float(hero.damage), float(hero.defense), float(hero.speed)};
    const MainStats bare = grown(basic, star_count(hero.grade), hero.level);
    for (int i = 0; i < main_stat_count; ++i) {
        float stat = bare[i] * (hero.gold ? gold_factor : 1);
        // These multiply one after another: 10 and 20 per cent make 1.1 * 1.2 = 1.32, not 1.3.
        for (const float percent : {float(account.arena.rank_bonuses[i]), artefacts[i], heroes[i], gems[i], mastery[i]})
            stat *= 1 + percent / 100;
        // Artefacts come last, upon the rounded stat: 1000 with 10 per cent worn and a set factor
        // of 1.2 becomes 1000 * 1.12 = 1120.
        stats[i] = down(down(stat) * (worn.percent[i] * worn.set_factor / 100 + 1));
    }
    // The remaining stats have nothing to multiply, so percentages are simply summed.
    for (int i = main_stat_count; i < all_stats; ++i) stats[i] = mastery[i] + worn.percent[i];
    // Must follow the loop, which assigns accuracy and would wipe this out.
    stats[accuracy] += float(hero.accuracy);
    return stats;
}

// Both kinds of hero records end with these.
std::string abilities(const Account& account, const Hero& hero) {
    std::vector<std::string> stats;
    for (const float stat : stats_of(account, hero)) stats.push_back(formatted("{0:0.##}", stat));
    std::array<int, 12> special{};  // type and level of each
    for (const SpecialArtefact& artefact : account.special_artefacts)
        if (artefact.wearer == hero.id) {
            // Type 3 at level 7 writes 3 and 7 into fields 4 and 5. Types go from 1 to 6, and one
            // that he does not wear leaves two zeros.
            special[2 * artefact.type - 2] = artefact.type;
            special[2 * artefact.type - 1] = artefact.level;
        }
    return join(stats, passives_of(hero.type, hero.grade, star_count(hero.grade)), special);
}

std::string enemy_fields(const EnemyRecord& enemy, float factor) {
    // An empty place needs as many fields as a filled one. Whoever adds a field below must raise
    // this 11 too.
    if (!enemy.type) return join(std::array<int, 11>{});
    const auto& basic = enemy.basic;
    const MainStats stats =
        grown({float(basic[0]), float(basic[1]), float(basic[2]), float(basic[3])}, enemy.stars, enemy.level);
    std::array<int, 4> now{};
    for (int i = 0; i < main_stat_count; ++i) {
        const float bonus = i < std::ssize(enemy.bonus) ? float(enemy.bonus[i]) : 0;
        // The factor comes first and the bonus after it: 200 with factor 1.5 and bonus 50 becomes
        // 300, then 450.
        now[i] = to_int(down((1 + bonus / 100) * down(factor * down(stats[i]))));
    }
    return join(enemy.type, enemy.grade, enemy.level, enemy.stars, enemy.hero_class.name, now,
                hero_record(enemy.type).accuracy, passives_of(enemy.type, enemy.grade, enemy.stars));
}

}  // namespace

// Waves count from 1: wave 2 takes places 6 to 11. Only the elite formation has more than one.
std::string own_side(Account& account, const std::string& mode, int wave) {
    const auto& heroes = formation(account, mode).heroes;
    return join_rows(std::span(heroes).subspan(6 * (wave - 1), 6), [&](int id) {
        // Keeps the length of a filled row: an empty id and 29 zeros.
        if (!id) return join("", std::array<int, 29>{});
        const Hero& hero = find_hero(account, id);
        return join(id, hero.type, hero.grade, hero.level, hero.exp, hero.gold, hero.skin, abilities(account, hero));
    });
}

// Like own_side but without id and experience, hence 28 zeros for an empty place.
std::string rival_side(Account& rival) {
    return join_rows(formation(rival, "arena_defense").heroes, [&](int id) {
        if (!id) return join(std::array<int, 28>{});
        const Hero& hero = find_hero(rival, id);
        return join(hero.type, hero.grade, hero.level, hero.gold, hero.skin, abilities(rival, hero));
    });
}

int defence_power(Account& account) {
    float power = 0;
    for (const int id : formation(account, "arena_defense").heroes) {
        if (!id) continue;
        const Stats stats = stats_of(account, find_hero(account, id));
        // Health 1000, damage 300 and defence 200 make 700. Fractions are cut off only once, from
        // the sum.
        power += stats[health] / 5 + stats[damage] + stats[defence];
    }
    return int(power);
}

std::string leaders_of(const Leader& own, const Leader& enemy) {
    return join(own.type, own.grade, own.gold, enemy.type, enemy.grade, enemy.gold);
}

// Basic values and bonuses go out as recorded; growth and factor come in only with enemy_side.
std::string preview_fields(const std::array<EnemyRecord, 6>& enemies) {
    return join_rows(
        enemies, [](const EnemyRecord& enemy) { return join(enemy.type, enemy.grade, enemy.basic, 0, enemy.bonus); });
}

std::string enemy_side(const std::array<EnemyRecord, 6>& enemies, float factor) {
    return join_rows(enemies, [&](const EnemyRecord& enemy) { return enemy_fields(enemy, factor); });
}

}  // namespace practice
