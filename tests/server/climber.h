// A player who begins anew and grows his heroes sensibly. All that he does he asks of the practice server's own
// operations, and he fights his battles out.
#pragma once

#include "battle/battlefield.h"
#include "campaign/campaing_level.h"
#include "campaign/map_levels.h"
#include "heroes/evolution/fusion.h"
#include "heroes/experience_table.h"
#include "heroes/hero_growth.h"
#include "heroes/unit.h"
#include "items/goods.h"
#include "practice_account.h"
#include "story/tutorial.h"

// Holds one player and the steps of his days: begin_day(), fight() and grow(). Most private
// helpers return whether the server agreed, and many loops here simply ask again until it refuses.
class Climber {
public:
    using Hero = practice::Hero;
    using Heroes = std::vector<Hero>;

    PracticeAccount game;
    // Refers into game, which therefore stands before it. A copied Climber would still refer to
    // the account of the first.
    practice::Account& account = game.account;

    // Both generators are seeded before anything is drawn, so that a seed stands for one player
    // who can be repeated. The account must be replaced before begin_day(), which already works on
    // it.
    explicit Climber(int seed) {
        seed_random(seed);
        practice::seed_dice(seed);
        account = practice::new_account(1, seed, game.now, "new");
        begin_day();
        Campaing_Level::CurrentDifficult = 1;
    }

    int levels_won() const { return static_cast<int>(account.campaign[0].size()); }

    // Whether he wins. None when he has no energy left.
    std::optional<bool> fight(int level) {
        const std::vector<int> places = formation();
        const PracticeAccount::Posted chosen = {
            {"level", std::to_string(level)}, {"difficult", "1"}, {"Leader_type", "0"}};
        // Each refusal is taken for a want of energy: he buys some once and tries again, and a
        // second refusal gives the empty result.
        const auto launch = [&] { return game.launch("m_LaunchBattleCampaign", chosen, places) == "1"; };
        if (!launch() && !(does("m_PurchaseEnergy", {{"valuePuchase", "1"}}) && launch())) return {};

        constexpr int most_rounds = 21;
        const BattleMode& mode = *find_mode(campaign_battle);
        const std::string text = game.ask("m_load_units_campaing_0433");
        Sides sides;
        // Both sides are read from the same answer. One that cannot be read throws, so that it is
        // not mistaken for a defeat.
        if (!read_players(text, sides) || !mode.read_enemies(text, sides)) throw std::runtime_error(text);
        Map_Levels::SelectedLevel = level;
        Battlefield field;
        // The clock moves before the outcome is looked at, so a defeat costs time too. Only a
        // victory is reported to the server.
        game.now += seconds_a_battle;
        if (field.fight_out(sides, most_rounds, mode).left < 1) return false;
        game.ask("m_BattleWin", {{"DeadHeroes", std::to_string(field.battle.Count_Dead_Player)}});
        return true;
    }

    void begin_day() {
        constexpr int evening = 18 * 3600;
        // Goes on to 18 hours after the start of the next day, whatever the hour is now: from any
        // time of day 10 to the evening of day 11. The server must begin the day before its
        // rewards are asked for.
        game.now = (practice::day_number(game.now) + 1) * practice::seconds_a_day + evening;
        game.ask("newday2.php");
        if (levels_won() >= Tutorial::LevelFor_EveryDay) does("m_GetEveryDayReward"), does("m_Get7DayReward");
    }

    void grow() {
        // The order matters: rewards can pay for the shopping, bought keys open chests, and new
        // heroes serve as material for evolutions. Clothes come last, because growing may change
        // who is in the team.
        take_rewards();
        go_shopping();
        summon();
        while (grow_somebody()) {}
        dress();
    }

    // The six who fight, the best first: three of them from afar, and no two of a type. Stars count more than what
    // somebody has learnt.
    Heroes team() const {
        Heroes all = account.heroes, best, others;
        std::ranges::sort(all, std::greater(),
                          [](const Hero& hero) { return std::pair(star_count(hero.grade), strength(hero)); });
        // Index 0 counts the places for those who strike from near, 1 for those from afar. Whoever
        // finds none left waits in others and fills up where the other kind is short: five from
        // near and one from afar become 3 + 1 + 2. As the list is sorted, the first of a type is
        // its best.
        int places[] = {3, 3};
        std::set<int> types;
        for (const Hero& hero : all)
            if (types.insert(hero.type).second)
                (places[strikes_from_afar(hero.type)]-- > 0 ? best : others).push_back(hero);
        best.insert(best.end(), others.begin(), others.end());
        best.resize(std::min<std::size_t>(best.size(), 6));
        return best;
    }

private:
    using Posted = PracticeAccount::Posted;
    static constexpr int seconds_a_battle = 120;
    static constexpr int lesson_of_chests = 43;  // of the tutorial

    bool does(const std::string& operation, const Posted& form = {}) {
        return !game.ask(operation, form).starts_with("Error");
    }

    // Health counts a fifth: 500 health, 60 damage and 40 defence make 100 + 60 + 40 = 200, or 240
    // for a golden hero.
    static double strength(const Hero& hero) {
        const auto [health, damage, defence, _] =
            grown({float(hero.hp), float(hero.damage), float(hero.defense), 0}, star_count(hero.grade), hero.level);
        return (health / 5 + damage + defence) * (hero.gold ? 1.2 : 1);
    }

    // Who strikes from afar stands behind.
    std::vector<int> formation() const {
        Heroes fighters = team();
        std::ranges::stable_sort(fighters, {}, [](const Hero& hero) { return strikes_from_afar(hero.type); });
        // The best from near gets place 1, the next 0 and 2; then come 4, 3 and 5. With two from
        // near and three from afar, the latter take 2, 4 and 3, and place 5 keeps 0, which means
        // nobody. The sort must be stable to keep the best first within each kind.
        constexpr int places[] = {1, 0, 2, 4, 3, 5};
        std::vector<int> formation(6);
        for (std::size_t i = 0; i < fighters.size(); ++i) formation[places[i]] = fighters[i].id;
        return formation;
    }

    // --- What he is given, and what he buys ---

    void take_rewards() {
        for (const char* quests : {"Achievement", "Daily", "Weekly"})
            for (int quest = 1; quest <= std::ssize(account.achievements); ++quest)
                while (does("m_getRewardQuest" + std::string(quests), {{"TypeQuest", std::to_string(quest)}})) {}
        const auto stars = fields_of(game.ask("m_check_starCampaing"));
        for (const int chest : {1, 5, 9}) does("m_getRewardStars", {{"StarsRew", stars[chest]}});
        open_letters();
    }

    void open_letters() {
        if (levels_won() < Tutorial::LevelFor_Mail) return;
        // Goes through a copy, since each request works on the same account and may change the
        // letters during the loop.
        for (const practice::Letter& letter : std::vector(account.letters))
            if (letter.gift && !letter.received) does("m_getMailGift", {{"id_time", std::to_string(letter.time)}});
    }

    void go_shopping() {
        constexpr int fields = 7, bronze_key = 3, silver_key = 4, soul = 9;
        if (levels_won() < Tutorial::LevelFor_Store) return;
        const auto goods = fields_of(game.ask("m_GetStore", {{"SelectedStore", "1"}}));
        // Field 0 belongs to no offer; after it each offer has seven fields, first its slot and
        // then its code. In 15 fields offers begin at 1 and 8.
        for (int offer = 1; offer + fields <= std::ssize(goods); offer += fields) {
            const int code = std::stoi(goods[offer + 1]);
            if (code == bronze_key || code == silver_key || code == soul || stars_of_reward(code))
                does("m_purchaseStoreItem", {{"SelectedStore", "1"}, {"SlotNumber", goods[offer]}});
        }
        // Comes after the offers, because it goes on buying until the server refuses.
        while (does("m_purchaseKeys", {{"typeKey", "1"}, {"quantityKey", "1"}})) {}
    }

    void summon() {
        for (const practice::HeroCard& card : std::vector(account.hero_cards))
            summons("m_summon_inv_hero", {{"targetUnitId", std::to_string(card.id)}});
        if (account.tutorial_step < lesson_of_chests) return;
        for (const char* chest : {"3", "2", "1"})
            while (summons("summon.php", {{"countSummon", "1"}, {"typeSummon", chest}})) {}
    }

    // When there is no place left, the weakest goes.
    bool summons(const std::string& operation, const Posted& form) {
        // Only a full roster leads to another try. If the weakest cannot be dismissed it gives up,
        // or it would ask for ever.
        for (;;) {
            const std::string answer = game.ask(operation, form);
            if (answer != practice::roster_full.answer) return !answer.starts_with("Error");
            const int weakest = std::ranges::min_element(account.heroes, {}, strength)->id;
            if (!does("m_dismissUnit", {{"targetId", std::to_string(weakest)}})) return false;
        }
    }

    // --- How his heroes grow ---

    // The six come first. When they can hardly grow any more, others become what their next stars take.
    bool grow_somebody() {
        // Takes one step and returns, as six is a copy that is out of date after any change;
        // grow() calls again and the team is chosen anew. True means that the server accepted a
        // level or an evolution, so the loop ends when nothing more can be paid for.
        const Heroes six = team();
        if (evolve(six) || raise(six, 0.75)) return true;
        const auto next = std::ranges::find_if(six, [&](const Hero& hero) { return fusion(hero).has_value(); });
        if (next != six.end()) return raise({*next}, 1) || raise(six, 1);  // once he is ready, he may wait for souls
        constexpr int last_by_class = 4;  // from here on an evolution takes twins, whom chance hardly brings
        if (star_count(six.back().grade) == last_by_class) return raise(six, 1);
        Heroes others = account.heroes;
        std::erase_if(others, [&](const Hero& hero) { return star_count(hero.grade) >= star_count(six.back().grade); });
        if (evolve(others)) return true;
        // Somebody here who has his materials and souls but was not evolved above usually lacks
        // levels. Then the six get nothing, and false ends the loop in grow() with the bottles
        // kept for him.
        const bool saves_bottles = std::ranges::any_of(others, [&](const Hero& hero) {
            return fusion(hero) && account.items["Soul"] >= fusion_of(star_count(hero.grade)).souls;
        });
        return !saves_bottles && raise(six, 1);
    }

    // The cheapest next level, up to that share of the highest.
    bool raise(Heroes heroes, double share) {
        // With a share of 0.75 and a cap of 20, a hero of level 14 may still rise and one of level
        // 15 is left out. If nobody remains, the answer is false.
        std::erase_if(heroes, [&](const Hero& hero) { return hero.level >= share * level_cap(hero.grade); });
        const auto next = std::ranges::min_element(
            heroes, {}, [](const Hero& hero) { return practice::experience_for(hero, hero.level + 1) - hero.exp; });
        return next != heroes.end() && does("m_UpgradeHero", {{"Unit_ID", std::to_string(next->id)}, {"LvlUp", "1"}});
    }

    bool evolve(const Heroes& heroes) {
        for (const Hero& hero : heroes) {
            const int stars = star_count(hero.grade), missing = fusion_of(stars).level - hero.level;
            const auto form = fusion(hero);
            // Materials and souls are checked before levels are bought, so that no levels are paid
            // for an evolution that cannot follow. The missing levels are asked for in one
            // request: from 14 to 20 it is 6.
            if (!form || account.items["Soul"] < fusion_of(stars).souls) continue;
            if (missing > 0 &&
                !does("m_UpgradeHero", {{"Unit_ID", std::to_string(hero.id)}, {"LvlUp", std::to_string(missing)}}))
                continue;
            if (does("m_evolutionNew", *form)) return true;
        }
        return false;
    }

    // Uses up the weakest who fit, but none of the six unless the tutorial wants it.
    std::optional<Posted> fusion(const Hero& hero) const {
        const std::vector<int> grades = next_grades(hero.type, hero.grade);
        if (grades.empty()) return {};
        Posted form = {{"Unit_id_0", std::to_string(hero.id)},
                       {"TargetEvolutionType", std::to_string(hero.type)},
                       {"TargetEvolutionGrade", std::to_string(grades[0])}};
        Heroes left = account.heroes;
        // Before the lesson of chests he has few heroes, so only the one who evolves is kept;
        // later the whole team is.
        const Heroes kept = account.tutorial_step < lesson_of_chests ? Heroes{hero} : team();
        std::erase_if(left, [&](const Hero& other) { return other.id == hero.id || std::ranges::count(kept, other); });
        // Weakest first, so that each search below finds the weakest who fits. Whoever is chosen
        // leaves the list and cannot fill two places; place 1 has a rule of its own.
        std::ranges::sort(left, {}, strength);
        for (int place = 1; place <= fusion_materials; ++place) {
            const auto fits = std::ranges::find_if(left, [&](const Hero& other) {
                return can_be_fused({hero.type, hero.grade}, HeroForm{other.type, other.grade}, place == 1);
            });
            if (fits == left.end()) return {};
            form["Unit_id_" + std::to_string(place)] = std::to_string(fits->id);
            left.erase(fits);
        }
        return form;
    }

    // The best artefacts for the best heroes. What an upgrade costs he must have five times.
    void dress() {
        std::vector<practice::Artefact> best = account.artefacts;
        // An artefact of value 50 with 4 upgrades counts 50 * 14 = 700 and goes before one of 60
        // without any, which counts 600. Heroes choose in the order of the team, and what one
        // takes is gone for the next.
        std::ranges::sort(best, std::greater(),
                          [](auto& artefact) { return artefact.value * (10 + artefact.upgrade); });
        for (const Hero& hero : team()) {
            Posted form = {{"UnitId", std::to_string(hero.id)}};
            for (int type = 1; type <= 6; ++type) {
                const auto worn = std::ranges::find(best, type, &practice::Artefact::type);
                form["ArtId_" + std::to_string(type - 1)] = worn == best.end() ? "0" : std::to_string(worn->id);
                if (worn != best.end()) best.erase(worn);
            }
            does("m_equipBestArtifact", form);
        }
        while (upgrade()) {}
    }

    bool upgrade() {
        std::vector<practice::Artefact> worn = account.artefacts;
        std::erase_if(worn, [](auto& artefact) { return !artefact.wearer; });
        // The least upgraded comes first, so if he has reached the end of the prices, all have.
        // That test must stand before the price is read. A price of 200 needs 1000 gold.
        const auto next = std::ranges::min_element(worn, {}, &practice::Artefact::upgrade);
        const std::vector<int>& prices = experience().artefact_upgrade_cost;
        return next != worn.end() && next->upgrade < std::ssize(prices) && prices[next->upgrade] <= account.gold / 5 &&
               does("m_upgradeArtifact", {{"ArtId", std::to_string(next->id)}});
    }
};
