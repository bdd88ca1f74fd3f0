// What the battles of all modes share: who fights, and what a victory brings.
#pragma once

#include "heroes/enemy_card.h"
#include "server/operations.h"

namespace practice {

// --- From the launch to the report ---

// Admits the player to a battle and remembers who stands where. Who was admitted and hasn't won yet goes again for
// nothing.
void launch(Account& account, const Fields& fields, const std::string& mode, int energy = 0);
// Where a day has few battles, one is used up as soon as it has begun. Before that the launch may be repeated: its
// answer was lost.
bool is_waiting(const Account& account, const std::string& mode);
// The battle that is on, for operations of its mode alone.
Battle& battle_of(Account& account, const std::string& mode);

// What a reported victory changes and answers. Each is asked once for a battle.
std::string win_campaign(Account& account, const Fields& fields);
std::string win_elite_campaign(Account& account, const Fields& fields);
std::string win_arena(Account& account, const Fields& fields);
std::string win_dungeon(Account& account, const Fields& fields);
std::string win_trial(Account& account, const Fields& fields);
std::string win_world_boss(Account& account, const Fields& fields);
// Its launch is over with it.
std::string lose_arena(Account& account, const Fields& fields);

// --- Both sides, as a battle's text tells them ---

std::string own_side(Account& account, const std::string& mode, int wave = 1);
std::string rival_side(Account& rival);  // his arena defence
int defence_power(Account& account);     // as the game counts it, but for skills and skins
std::string leaders_of(const Leader& own, const Leader& enemy = {});
// `factor` is what the mode makes of them, apart from what the game adds itself.
std::string enemy_side(const std::array<EnemyRecord, 6>& enemies, float factor = 1);

// The same for a window that shows them before; it counts their stats itself.
std::string preview_fields(const std::array<EnemyRecord, 6>& enemies);

// Some of those behind the player have tried to take his place in the arena since yesterday.
void let_rivals_attack(Account& account, int64_t now);

// Where the next hero of the type stands, the middle of his row first; nothing when it is full.
EnemyRecord* next_place(std::array<EnemyRecord, 6>& team, int type);
// A team whose heroes have gained so many levels each; which types they are changes with the turn.
std::array<EnemyRecord, 6> team_of_heroes(int strength, int turn);

// --- What battles bring ---

// What the first level gives, and what each further one adds.
using Amount = std::array<double, 2>;
int amount_at(const Amount& amount, int level);

using Goods = std::map<std::string, int>;  // by the names that battle answers have for them
using GrowingGoods = std::map<std::string, Amount>;
struct Spoils {
    Amount hero_exp{}, player_exp{};
    GrowingGoods goods = {};
};
struct Rivals {
    std::vector<std::string> names;
    double strength = 0, share = 1;
    std::array<int, 2> gold{}, skins{};  // the fewest stars, and every how many such heroes has it
    std::vector<std::string> slogans;
    std::array<std::array<double, 3>, 7> progress{};  // by ranking: for each player level, each day, and the most
};
struct TrialDesign {
    std::vector<int> days, barred;  // weekdays from 1 on, and classes
    GrowingGoods goods;
};
struct BattleDesign {
    Spoils campaign, elite, labyrinth, trial, dungeon;  // the last two have their goods below
    Rivals rivals;
    std::vector<std::array<int, 3>> arena_places;  // from, to, crystals
    Amount trial_needs{}, trial_strength{};        // by stage
    std::array<TrialDesign, 7> trials;
    std::array<GrowingGoods, 6> zones;
    int labyrinth_locations = 0, boss_damage = 0;
    int labyrinth_enemies = 0;  // the most that a maze has
    GrowingGoods zone_upgrade;  // what improving a zone of the labyrinth takes, by its level
    std::vector<double> artefact_chances;
    std::vector<int> sure_artefacts;  // campaign levels whose first victory always brings one
    std::vector<std::array<int, 2>> artefact_values;
};
const BattleDesign& battle_design();  // a mistake in data/server/battles.json throws with its place

// Gives them to the player, and tells them as the answers do.
std::string hand_out(Account& account, const Goods& goods);
Goods goods_at(const GrowingGoods& goods, int level);
// With luck, unless it is sure.
const Artefact* find_artefact(Account& account, int type, bool sure = false);
// Of no class.
Artefact& make_artefact(Account& account, int id, int type, int rarity);
int next_artefact_id(const Account& account);
int level_of_new_equipment(const Account& account);

void gain_experience(Account& account, int experience);
void gain_experience(Hero& hero, int experience);

// Victories bring final forms their first skin.
void count_skin_wins(Account& account, const std::string& mode);

// What the heroes learn from a victory, and what it leaves of the player's energy: the answer up to its goods.
std::string teach(Account& account, const Fields& fields, const Spoils& spoils, int level);

}  // namespace practice
