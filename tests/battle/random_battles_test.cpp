// Battles by chance. More of them than a suite has time for:
//
//     RANDOM_BATTLES=5000 build/dev/tests --gtest_filter='RandomBattles.*'
#include <gtest/gtest.h>

#include "battle/battle_leader.h"
#include "battle/fighter_stats.h"
#include "engine/text.h"
#include "random_fighters.h"
#include "skills/blessings.h"
#include "skills/passive_control_leader.h"

namespace {

int battles_to_fight() {
    const char* count = std::getenv("RANDOM_BATTLES");
    return count ? std::atoi(count) : 150;
}

// Of any type and grade.
void add_leaders(Fight& fight, const std::vector<int>& values) {
    fight.field->add_child("Leaders")->add<Passive_Control_Leader>();
    for (auto* leader : {&fight.set_up.Leader_Left, &fight.set_up.Leader_Right}) {
        *leader = fight.field->add_child("Leader")->add<Battle_Leader>();
        (*leader)->Type = random_int(0, 67), (*leader)->Grade = random_int(0, 12);
        for (int& value : (*leader)->passive_value) value = one_of(values);
    }
}

struct RandomBattle {
    const std::vector<int>& values;
    std::deque<std::string> skills = {};
    Fight fight{random_side(random_int(1, 7), skills, values), random_side(random_int(1, 7), skills, values)};

    explicit RandomBattle(const std::vector<int>& values) : values(values) {
        fix_random({});
        add_leaders(fight, values);
        for (auto* panel : {&fight.battle.Panel_Victory, &fight.battle.Panel_Lose}) {
            *panel = fight.field->add_child("Result");
            (*panel)->hide();
        }
    }

    int results_shown() const { return fight.battle.Panel_Victory->shown() + fight.battle.Panel_Lose->shown(); }
};

// Sees to it that only the living strike, that no turn begins during an attack, and that the battle goes on.
class Referee {
public:
    void watch(const Battle_Control& battle) {
        watch_strikes(battle);
        watch_turns(battle);
        watch_clock(battle);
    }

private:
    void watch_strikes(const Battle_Control& battle) {
        for (const Fighter& unit : battle.All_Units_Battle) {
            std::string& before = seen_[unit.get()];
            const std::string& now = unit->node()->animator->state;
            if (now != before && now.find("_Attack_") != now.npos) {
                EXPECT_TRUE(unit->alive());
                ++strikes_;
            }
            before = now;
        }
    }

    void watch_turns(const Battle_Control& battle) {
        const bool new_turn = std::exchange(in_turn_, Battle_Control::NowUnitTurn) != Battle_Control::NowUnitTurn;
        const auto falls = [](const Fighter& unit) { return unit->dead_anim; };
        EXPECT_FALSE(new_turn && (attack_ || std::ranges::any_of(falling_, falls))) << "a turn begins during an attack";
        attack_ = battle.turn_waits;
        falling_.clear();
        std::ranges::copy_if(battle.All_Units_Battle, std::back_inserter(falling_), falls);
    }

    void watch_clock(const Battle_Control& battle) {
        constexpr double longest_silence = 60;
        Decimal health;
        for (const Fighter& unit : battle.All_Units_Battle) health += unit->Cur_HP;
        const auto now = std::tuple(strikes_, in_turn_, battle.Round, health);
        if (std::exchange(course_, now) != now) changed_at_ = game_clock.now;
        if (game_clock.now - changed_at_ > longest_silence) throw std::runtime_error("nothing happens any more");
    }

    std::map<const Unit_Battle*, std::string> seen_;  // how each moved last
    int strikes_ = 0;
    bool attack_ = false;           // one is under way,
    std::vector<Fighter> falling_;  // or goes on in those who fall by it
    Fighter in_turn_;
    std::tuple<int, Fighter, int, Decimal> course_;
    double changed_at_ = game_clock.now;
};

// A server can send any number.
const std::vector<int> wild_values = {-1'000'000'000, -7, 0, 1, 3, 100, 1'000'000'000};

TEST(RandomBattles, EndOnceAndOnlyTheLivingStrike) {
    for (int number = 0; number < battles_to_fight() && !HasFailure(); ++number) {
        seed_random(number);
        RandomBattle random(number % 4 ? usual_values : wild_values);
        SCOPED_TRACE("battle " + std::to_string(number));
        const auto reports = latest_reports();
        Referee referee;
        try {
            random.fight.run_to_end([&] { referee.watch(random.fight.battle); });
        } catch (const std::exception& failure) { ADD_FAILURE() << failure.what(); }
        EXPECT_EQ(random.results_shown(), 1);
        for (auto& panel : {random.fight.battle.Panel_Victory, random.fight.battle.Panel_Lose}) panel->hide();
        random.fight.run(3);
        EXPECT_EQ(random.results_shown(), 0) << "it ended again";
        EXPECT_EQ(latest_reports(), reports);
    }
}

// --- What effects change, they give back ---

// What a fighter keeps of some skills.
const std::set<int> lasting_skills = {
    10,  11, 12, 15, 16,  // he is stronger for each ally who lives
    64,                   // a sharper eye
    118,                  // gives accuracy back that it never took
    202,                  // hits those who evade
    244,                  // takes back one growth of many
};

std::string changed_stats(const Unit_Battle& unit) {
    static const char* const names[] = {"health",  "damage",          "defence",         "speed",      "accuracy",
                                        "evasion", "critical chance", "critical damage", "reduction",  "ignored armour",
                                        "buffs",   "debuffs",         "lasting damage",  "lost turns", "blocked heals"};
    std::string changed;
    auto compare = [&, name = names](double now, double then) mutable {
        if (std::abs(now - then) > 0.01)
            changed += *name + std::string(" ") + std::to_string(now) + " for " + std::to_string(then) + " ";
        ++name;
    };
    for (auto& stat : main_stats) compare(double(unit.*stat.now), double(unit.*stat.basic));
    for (auto& rate : rates) compare(unit.*rate.now, unit.*rate.basic);
    for (int icon : {unit.Count_Buff, unit.Count_Debuff, unit.Count_Damage, unit.Count_Skip}) compare(icon, 0);
    compare(unit.block_heal_get, false);
    return changed;
}

void lift_all(Unit_Battle& unit) {
    while (!unit.Unit_passive.Negative.empty()) lift_curse(unit, unit.Unit_passive.Negative[0].type);
    while (!unit.Unit_passive.Positive.empty()) lift_blessing(unit, unit.Unit_passive.Positive[0].type);
}

// Who has the same skill has it with the same values: of two effects of a type the amounts of the first can be given
// back twice.
std::vector<FighterStats> draw_skills(const std::string& skills, std::deque<std::string>& passives) {
    std::vector<FighterStats> side;
    for (int place = 0; place < 3; ++place) {
        Fields drawn = split(skills, "/");
        drawn.pop_back();  // a line ends with "/"
        shuffle(drawn);
        std::string& own = passives.emplace_back();
        for (int skill = 0; skill < 5; ++skill) (own += drawn[skill]) += '/';
        side.push_back({.Class = 2, .Max_HP = 3000, .Damage = 400, .Defense = 200, .Accuracy = 95});
        side.back().passives = own.c_str();
    }
    return side;
}

// Whom a leader of this type makes immune to a loss of accuracy doesn't get back what he had lost before.
constexpr int guards_accuracy = 13;

TEST(RandomBattles, EffectsGiveBackWhatTheyTook) {
    std::vector<int> passing = every_skill();
    std::erase_if(passing, [](int skill) { return lasting_skills.contains(skill); });
    for (int number = 0; number < battles_to_fight(); ++number) {
        seed_random(number);
        const std::string skills = random_passives(passing, 10);
        std::deque<std::string> passives;
        Fight fight{draw_skills(skills, passives), draw_skills(skills, passives)};
        fix_random({});
        add_leaders(fight, usual_values);
        for (auto& leader : {fight.set_up.Leader_Left, fight.set_up.Leader_Right})
            if (leader->Type == guards_accuracy) leader->Type = 0;
        fight.run_to_end();
        fight.run(3);  // what is under way ends
        for (const Fighter& unit : fight.battle.All_Units_Battle) {
            if (!unit->alive() || unit->lost_shares) continue;  // a revival counts what he keeps in its own way
            fight.skills.start(fight.skills.Passive_After_Attack(unit, true));
            lift_all(*unit);
            EXPECT_EQ(changed_stats(*unit), "") << "battle " << number << ": " << testing::PrintToString(passives);
        }
    }
}

}  // namespace
