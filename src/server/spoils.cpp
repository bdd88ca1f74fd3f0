// What battles bring: experience, goods and artefacts.
#include "engine/data_file.h"
#include "engine/numbers.h"
#include "heroes/experience_table.h"
#include "heroes/hero_records.h"
#include "heroes/unit.h"
#include "items/equipment_level.h"
#include "items/goods.h"
#include "server/battle.h"

namespace practice {

NLOHMANN_DEFINE_TYPE_NON_INTRUSIVE(Spoils, hero_exp, player_exp, goods)
NLOHMANN_DEFINE_TYPE_NON_INTRUSIVE(Rivals, names, strength, share, gold, skins, slogans, progress)
NLOHMANN_DEFINE_TYPE_NON_INTRUSIVE(TrialDesign, days, barred, goods)
NLOHMANN_DEFINE_TYPE_NON_INTRUSIVE(BattleDesign, campaign, elite, labyrinth, trial, dungeon, rivals, arena_places,
                                   trial_needs, trial_strength, trials, zones, labyrinth_locations, labyrinth_enemies,
                                   boss_damage, zone_upgrade, artefact_chances, sure_artefacts, artefact_values)

namespace {

// Runs when the design is read, so that mistakes show there and not in the middle of a battle.
// hand_out relies on it: it dereferences what good_of_battle returns without a test.
void check(const BattleDesign& design) {
    std::vector<const GrowingGoods*> all = {&design.campaign.goods, &design.elite.goods, &design.labyrinth.goods};
    for (const TrialDesign& trial : design.trials) all.push_back(&trial.goods);
    for (const GrowingGoods& zone : design.zones) all.push_back(&zone);
    all.push_back(&design.zone_upgrade);
    for (const GrowingGoods* goods : all)
        for (auto& [good, amount] : *goods)
            if (!good_of_battle(good)) throw std::runtime_error("unknown good " + good);
    if (design.rivals.names.empty()) throw std::runtime_error("(/rivals/names) nobody has a name");
    if (design.rivals.slogans.empty()) throw std::runtime_error("(/rivals/slogans) nobody has one");
    if (design.rivals.gold[1] < 1 || design.rivals.skins[1] < 1)
        throw std::runtime_error("(/rivals) gold and skins: every how many heroes begins at 1");
    if (design.arena_places.size() != 10) throw std::runtime_error("(/arena_places) there are ten rewards");
    // There may be fewer chances than rarities, but each chance needs its values, because
    // find_artefact passes the rarity it drew on to make_artefact.
    if (design.artefact_chances.size() > design.artefact_values.size() || design.artefact_values.size() != 6)
        throw std::runtime_error("(/artefact_values) each of the six rarities has its own");
}

// Gold and crystals have counters of their own; all else is counted by name in items, where the
// first of a kind adds its entry.
void take(Account& account, const Good& good, int count) {
    earn(good.item == "gold"   ? account.gold
         : good.item == "crys" ? account.crystals
                               : account.items[std::string(good.item)],
         count);
}

// What the player has learnt in his guild brings more, so many per cent a level. Luck decides what becomes of
// fractions.
int with_skill(const Account& account, size_t skill, double percent, int count) {
    // Level 0 returns the count untouched and throws no dice. At level 5 with 0.2 per cent a
    // level, 250 becomes 252.5, to which luck adds 0 to 0.999 before it is made whole.
    const int level = account.own_skills.at(skill);
    return level ? to_int(count * (1 + level * percent / 100) + dice(0, 999) / 1000.0) : count;
}

// The skill is an index into own_skills, and the percentage is for each of its levels. Goods that
// aren't listed stay as they are.
const struct {
    std::string_view good;
    size_t skill;
    double percent;
} skilled_goods[] = {{"g", 2, 0.2},  {"eh", 3, 0.2},   {"c", 7, 0.012}, {"i", 11, 0.06},
                     {"s", 12, 0.1}, {"k2", 16, 0.04}, {"k3", 17, 0.04}};

int with_skills(const Account& account, const std::string& good, int count) {
    const auto skilled = std::ranges::find_if(skilled_goods, [&](auto& one) { return one.good == good; });
    return skilled == std::end(skilled_goods) ? count : with_skill(account, skilled->skill, skilled->percent, count);
}

}  // namespace

// The type is thrown first because the grade has to fit it. The caller gets the card in the
// account itself, not a copy.
HeroCard& find_somebody(Account& account, int stars, bool gold) {
    const int type = dice(1, hero_types);
    return account.hero_cards.emplace_back(free_id(account), type, grade_with(type, stars, dice(0, 8)), gold);
}

// Read and checked at the first call, then kept: a change to the file counts after a restart.
const BattleDesign& battle_design() {
    static const auto read = read_data<BattleDesign>("server/battles.json", check);
    return read;
}

// The first number is the amount at level 1, the second what each further level adds: {10, 2.5} at
// level 5 gives 20.
int amount_at(const Amount& amount, int level) { return to_int(amount[0] + amount[1] * (level - 1.0)); }

Goods goods_at(const GrowingGoods& goods, int level) {
    Goods given;
    for (auto& [good, amount] : goods) given[good] = amount_at(amount, level);
    return given;
}

// Gives the goods to the account and returns what was given, with the skills' extra already in the
// counts. Each name must be one that good_of_battle knows.
std::string hand_out(Account& account, const Goods& goods) {
    std::vector<std::string> told;
    for (auto& [good, count] : goods) {
        const int brought = with_skills(account, good, count);
        take(account, *good_of_battle(good), brought);
        told.push_back(join(good, brought));
    }
    return join(told);
}

std::string give_reward(Account& account, int code, int count) {
    // For a code that stands for a hero, count is no number of heroes: one card is made, and a
    // count of 1 makes it gold.
    if (const int stars = stars_of_reward(code)) {
        const HeroCard& hero = find_somebody(account, stars, count == 1);
        return join(code, hero.type, hero.grade, hero.id, hero.gold);
    }
    // A code without a good adds nothing, but the answer still repeats it with its count.
    if (const Good* good = good_of_code(code)) take(account, *good, count);
    return join(code, count);
}

// One above the highest id, so gaps are not filled: after 3 and 7 comes 8. The first artefact gets
// 1.
int next_artefact_id(const Account& account) {
    const auto latest = std::ranges::max_element(account.artefacts, {}, &Artefact::id);
    return latest == account.artefacts.end() ? 1 : latest->id + 1;
}

// Equipment follows the progress in the campaign, not the player's level.
int level_of_new_equipment(const Account& account) {
    return equipment_level(account.achievements.at(achievement::campaign_levels).progress);
}

Artefact& make_artefact(Account& account, int id, int type, int rarity) {
    constexpr int sets = 25;
    // Looked up before anything is added: a rarity outside 1 to 6 throws here and leaves the
    // account unchanged.
    const auto [least, most] = battle_design().artefact_values.at(rarity - 1);
    Artefact& made = account.artefacts.emplace_back();
    made.id = id;
    made.set = dice(1, sets);
    made.type = type;
    made.rarity = rarity;
    made.value = dice(least, most);
    made.root_level = level_of_new_equipment(account);
    return made;
}

// Draws a rarity and adds such an artefact to the account. If the draw misses them all, the result
// is null, or with sure an artefact of rarity 1.
const Artefact* find_artefact(Account& account, int type, bool sure) {
    const std::vector<double>& chances = battle_design().artefact_chances;
    // From 0 to 99.99, less 0.04 for each level of the skill. Ten levels take off 0.4, which
    // widens the share of rarity 1.
    double luck = dice(0, 9999) / 100.0 - 0.04 * account.own_skills[own_skill::sharp_eye];
    for (int rarity = 1; rarity <= std::ssize(chances); ++rarity) {
        // The chances are taken off one after another, and the first to bring luck below zero
        // wins. With chances of 50 and 30, a luck of 60 falls to 10 and then to -20: rarity 2.
        // From 80 on nothing is found.
        luck -= chances[rarity - 1];
        if (luck >= 0) continue;
        Artefact& found = make_artefact(account, next_artefact_id(account), type, rarity);
        found.class_bonus = rarity > 1 ? dice(0, 6) : 0;
        return &found;
    }
    return sure ? &make_artefact(account, next_artefact_id(account), type, 1) : nullptr;
}

void gain_experience(Account& account, int gained) {
    constexpr int crystals = 10, slower_growth = 22;
    const std::vector<int>& levels = experience().player;
    earn(account.exp, gained);
    // Experience is a total that levels don't use up, and levels[n] is what level n + 1 asks for.
    // One large gain can pass several levels, each with its own rewards; the size test ends the
    // climb at the last level in the table.
    while (account.level < std::ssize(levels) && account.exp >= levels[account.level]) {
        ++account.level;
        // The level has already gone up here: reaching 21 still brings 2, reaching 22 brings 1.
        earn(account.max_energy, account.level < slower_growth ? 2 : 1);
        earn(account.crystals, crystals);
        count_achievement(account, achievement::player_levels, 1);
        close_invitation(account);
    }
}

void gain_experience(Hero& hero, int experience) {
    // Experience goes on adding up at the level cap, so a hero whose grade has risen since catches
    // up at his next gain.
    earn(hero.exp, experience);
    while (hero.level < level_cap(hero.grade) && hero.exp >= experience_for(hero, hero.level + 1)) ++hero.level;
}

std::string teach(Account& account, const Fields& fields, const Spoils& spoils, int level) {
    constexpr size_t teaching = 4, ambition = 5;
    // Each hero of the formation gets this amount in full; it isn't shared out.
    const int learnt = with_skill(account, teaching, 0.2, amount_at(spoils.hero_exp, level));
    for (const int id : formation(account, account.battle.mode).heroes)
        if (id) gain_experience(find_hero(account, id), learnt);
    gain_experience(account, with_skill(account, ambition, 0.2, amount_at(spoils.player_exp, level)));
    // Comes after the gain, which may have raised max_energy, and before the answer that tells the
    // energy.
    restore_energy(account, fields.now);
    return join(learnt, account.level, account.energy, fields.now - account.energy_at);
}

}  // namespace practice
