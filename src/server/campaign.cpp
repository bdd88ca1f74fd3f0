// The normal and the elite campaign: who waits on a level, what a victory opens and brings, and battles that fight
// themselves.
#include "campaign/campaign_enemies.h"
#include "campaign/campaign_map.h"
#include "engine/numbers.h"
#include "server/battle.h"
#include "server/chat.h"

namespace practice {

namespace {

// What differs between the two campaigns, so that one set of functions can serve both. The
// pointers to members pick the player's record and the spoils that belong to a campaign. A record
// has a string for each difficulty and in it a character for each level won, in order: its length
// is the highest level won, and '1' to '3' are the stars.
struct Campaign {
    const char* mode;
    std::array<std::string, 5> Account::*won;
    Spoils BattleDesign::*spoils;
    BattlePrice price;
    achievement::Number levels_won;
};
// Both objects are template arguments by reference, so each campaign gets functions of its own,
// and comparing an address with &elite tells which one is at work.
constexpr Campaign normal{"campaign", &Account::campaign, &BattleDesign::campaign, normal_price,
                          achievement::campaign_levels};
constexpr Campaign elite{"elite", &Account::elite_campaign, &BattleDesign::elite, elite_price,
                         achievement::elite_levels};

// A difficulty opens when the one before is won up to its last level.
void demand_open(const std::array<std::string, 5>& won, int level, int difficulty) {
    // Has to come first: the lines below use the difficulty as an index.
    if (difficulty < 1 || difficulty > 5 || level < 1 || level > levels_of_a_map) throw not_possible;
    // One level past the last one won is open: with four characters in the string, levels 1 to 5
    // can be fought.
    if (level > std::ssize(won[difficulty - 1]) + 1) throw not_possible;
    if (difficulty > 1 && won[difficulty - 2].size() < levels_of_a_map) throw not_possible;
}

// Numbers the levels on through the difficulties: level 3 of difficulty 2 comes to levels_of_a_map
// + 3. Amounts and artefact types go by this number.
int counted_on(int level, int difficulty) { return level + levels_of_a_map * (difficulty - 1); }

template <const Campaign& campaign>
std::string launch_level(Account& account, const Fields& fields) {
    const int level = fields.number("level"), difficulty = fields.number("difficult");
    demand_open(account.*campaign.won, level, difficulty);
    // What was paid for another level doesn't count here.
    if (account.battle.level != level || account.battle.difficulty != difficulty) account.battle = {};
    // Replaces the whole battle with a new one, so level and difficulty can be set only
    // afterwards.
    launch(account, fields, campaign.mode, campaign.price.energy);
    account.battle.level = level;
    account.battle.difficulty = difficulty;
    return "1";
}

// Level and difficulty come from the launched battle, not from the request, so what demand_open
// admitted is what is fought. Only the wave is asked for, and only in the elite campaign.
template <const Campaign& campaign>
std::string both_sides(Account& account, const Fields& fields) {
    const bool in_waves = &campaign == &elite;
    const int wave = in_waves ? fields.number("Wave") : 1;
    const Battle& battle = battle_of(account, campaign.mode);
    if (wave < 1 || wave > Campaing_Level::elite_waves(battle.difficulty)) throw not_possible;
    const EnemyWave enemies = campaign_enemies(battle.level, battle.difficulty, in_waves, wave);
    return own_side(account, campaign.mode, wave) + "⌓" + join(enemies.bosses) + "⌽" + enemy_side(enemies.places) +
           "‖" + leaders_of(formation(account, campaign.mode).leaders[wave - 1]);
}

// The best victory on a level counts. Tells whether it is the first one.
bool keep_stars(Account& account, const Fields& fields, const Campaign& campaign, int dead) {
    const Battle& battle = account.battle;
    std::string& won = (account.*campaign.won)[battle.difficulty - 1];
    // The launch admits at most one level past the end, so a single new character is enough to
    // give this level its place.
    const bool first = battle.level > std::ssize(won);
    if (first) {
        // Only holds the place: the last step raises it to '1' at least.
        won += '0';
        count_achievement(account, campaign.levels_won, 1);
        if (battle.level == levels_of_a_map)
            tell_everybody(account, fields,
                           {"4", join(counted_on(battle.level, battle.difficulty)), &campaign == &elite ? "e" : "n"});
    }
    char& best = won[battle.level - 1];
    // Nobody dead gives '3', one '2', two or more '1'. A '2' from before stays when two fall this
    // time, and becomes '3' when nobody does.
    best = std::max(best, static_cast<char>('3' - std::clamp(dead, 0, 2)));
    return first;
}

// The goods of so many victories at once. A reward for which the design has no amount is left out,
// and the product is made in double, so a large count can't overflow an int.
Goods goods_of_campaign_level(int level, int difficulty, int victories) {
    const GrowingGoods& all = battle_design().campaign.goods;
    Goods goods;
    const auto add = [&](const std::string& good) {
        if (const auto amount = all.find(good); amount != all.end())
            goods[good] = to_int(double(victories) * amount_at(amount->second, counted_on(level, difficulty)));
    };
    add("eh");
    for (const std::string& good : campaign_rewards(level)) add(good);
    return goods;
}

// Any level can bring all that the window shows on each.
Goods goods_of_elite_level(int level, int difficulty, int victories) {
    // The first difficulty never brings k2, and the others never bring k1.
    const std::string_view other_key = difficulty == 1 ? "k2" : "k1";
    Goods goods;
    for (const auto& [good, amount] : battle_design().elite.goods) {
        // Not rounded as amount_at() would give it: the fractions count here.
        const double average = amount[0] + amount[1] * (counted_on(level, difficulty) - 1);
        // The random part, less than one, lets a small average bring something now and then: one
        // victory at 0.3 makes a sum between 0.3 and 1.299.
        const int count = good == other_key ? 0 : to_int(victories * average + dice(0, 999) / 1000.0);
        if (count > 0) goods[good] = count;
    }
    return goods;
}

// The kinds of artefacts take turns through all difficulties, as the level's window tells.
const Artefact* find_artefact_of(Account& account, int level, int difficulty, bool first_victory = false) {
    // Six types in turn: numbers 1 to 6 bring types 1 to 6, and number 7 brings type 1 again.
    const int number = counted_on(level, difficulty);
    return find_artefact(account, (number - 1) % 6 + 1,
                         first_victory && std::ranges::count(battle_design().sure_artefacts, number));
}

// The waves aren't added up: 1, 0 and 2 dead count as 2. A wave whose field is empty is passed
// over.
int worst_wave(const Fields& fields) {
    int dead = 0;
    for (const char* wave : {"DeadHeroesElite_1", "DeadHeroesElite_2", "DeadHeroesElite_3"})
        if (!fields.text(wave).empty()) dead = std::max(dead, fields.number(wave));
    return dead;
}

void pay_auto_battles(Account& account, const Fields& fields, const Campaign& campaign, int count) {
    restore_energy(account, fields.now);
    // Dividing avoids a product that could overflow: with 50 energy at a price of 6, up to 8
    // battles pass. What is subtracted below is then never more than there is.
    if (count < 1 || count > account.energy / campaign.price.energy) throw too_little_energy;
    pay(account.items["Auto"], int64_t(count) * campaign.price.passes);
    account.energy -= count * campaign.price.energy;
}

// Only where nobody fell. The answer begins with what the player has before these goods, which the game adds itself.
template <const Campaign& campaign>
std::string fight_by_itself(Account& account, const Fields& fields) {
    const int level = fields.number("SelectedLevel"), difficulty = fields.number("SelectedDifficult");
    const int count = fields.number("Auto_try");
    demand_open(account.*campaign.won, level, difficulty);
    const std::string& won = (account.*campaign.won)[difficulty - 1];
    // The length is compared first, as a level not yet won has no character to read.
    if (level > std::ssize(won) || won[level - 1] != '3') throw not_possible;
    pay_auto_battles(account, fields, campaign, count);

    // Counts the passes spent, not the battles.
    count_achievement(account, achievement::auto_battle_passes, count * campaign.price.passes);
    const Amount& experience = (battle_design().*campaign.spoils).player_exp;
    gain_experience(account, to_int(double(count) * amount_at(experience, counted_on(level, difficulty))));
    // Has to be put together after the payment and the experience but before hand_out(), or the
    // goods would be counted twice.
    const std::string before = join(account.items["Auto"], account.crystals, account.energy, account.max_energy,
                                    fields.now - account.energy_at, account.level, account.exp);
    if (&campaign == &elite) return before + "⌓" + hand_out(account, goods_of_elite_level(level, difficulty, count));

    const std::string answer = before + "⌓" + hand_out(account, goods_of_campaign_level(level, difficulty, count));
    std::vector<std::string> artefacts;
    // Each battle tries its own luck, so the answer can list several artefacts, or leave out that
    // part.
    for (int i = 0; i < count; ++i)
        if (const Artefact* found = find_artefact_of(account, level, difficulty))
            artefacts.push_back(join(found->id, found->set, found->type, found->rarity, found->class_bonus,
                                     int(found->value), found->root_level));
    return artefacts.empty() ? answer : answer + "⌽" + join(artefacts);
}

}  // namespace

std::string win_campaign(Account& account, const Fields& fields) {
    const Battle battle = account.battle;
    const bool first = keep_stars(account, fields, normal, fields.number("DeadHeroes"));
    // A level that was won before brings the first achievement no nearer to the reward that the tutorial asks for next.
    if (first) lead_on(account, {{1, 5}, {5, 10}, {10, 16}, {16, 23}, {23, 28}, {28, 32}});
    std::string answer = teach(account, fields, battle_design().campaign, counted_on(battle.level, battle.difficulty)) +
                         "⁐" + hand_out(account, goods_of_campaign_level(battle.level, battle.difficulty, 1));
    if (const Artefact* found = find_artefact_of(account, battle.level, battle.difficulty, first))
        answer += "⌽" + join(found->set, found->type, found->rarity, found->class_bonus, "", found->root_level);
    return answer;
}

// Its heroes learn nothing: the answer has no place for it.
std::string win_elite_campaign(Account& account, const Fields& fields) {
    const Battle battle = account.battle;
    keep_stars(account, fields, elite, worst_wave(fields));
    // As teach() isn't called here, the player's experience and the energy for the answer are seen
    // to in this function.
    gain_experience(account, amount_at(battle_design().elite.player_exp, counted_on(battle.level, battle.difficulty)));
    restore_energy(account, fields.now);
    return join(account.level, account.energy, fields.now - account.energy_at) + "⁐" +
           hand_out(account, goods_of_elite_level(battle.level, battle.difficulty, 1));
}

// The sides can be asked for only after a launch, which sets the battle they are read from.
// Battles that fight themselves need no launch and leave the current battle as it is.
static const SessionOperations campaign_operations = {
    {"stat_set.php", "m_LaunchBattleCampaign", launch_level<normal>},
    {"stat_set.php", "m_LaunchBattleCampaignElite", launch_level<elite>},
    {"stat_get.php", "m_load_units_campaing_0433", both_sides<normal>},
    {"stat_get.php", "m_load_units_campaing_elite_0433", both_sides<elite>},
    {"stat_set.php", "m_AutoBattle", fight_by_itself<normal>},
    {"stat_set.php", "m_AutoBattleElite", fight_by_itself<elite>},
};

}  // namespace practice
