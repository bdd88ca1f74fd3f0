/*
 * Checks the made-up opponents of the practice arena and what they do to the player as days pass.
 * Rivals are built from their rank, attack the player's defence when a day begins, and leave
 * battle records whose statistics can be asked for. The same turn of the day settles who owns the
 * frames of the first in the arena and at the boss. Most tests move the clock through begin_days
 * and then read the arena or the server's answers.
 */
#include "battle/battle_text.h"
#include "boss/place_rewards.h"
#include "formations/free_place.h"
#include "heroes/hero_records.h"
#include "heroes/leader_values.h"
#include "practice_account.h"
#include "server/battle.h"
#include "server/people.h"

namespace {

struct Rivals : testing::Test {
    PracticeAccount game;
    practice::Arena& arena = game.account.arena;

    void begin_days(int days) {
        // The clock moves on before the day begins, so begin_day gets the time of the new day;
        // zero days change nothing.
        for (; days > 0; --days) practice::begin_day(game.account, game.now += practice::seconds_a_day);
    }
    // Of nobody or of somebody far too strong for the others.
    void defend(int damage) {
        // Hero 1 stands alone, so his damage decides how the defence ends.
        practice::formation(game.account, "arena_defense").heroes = {1, 0, 0, 0, 0, 0};
        practice::find_hero(game.account, 1).damage = damage;
    }
    std::string choose_frame(const char* frame) { return game.ask("m_ChangeAvatarFrame", {{"numberFrame", frame}}); }
};

TEST_F(Rivals, TheStrongHaveLeadersGoldHeroesAndSkinsAndBeginnersNone) {
    // Counts leaders, gold heroes and heroes with a skin, in this order, over the ranks from first
    // to last, both included. Ranks 1 to 40 with six heroes apiece give the 240 named in the
    // messages below.
    const auto count = [](int first, int last) {
        std::array<int, 3> found{};
        for (int rank = first; rank <= last; ++rank) {
            practice::Account rival = practice::game_of(rank);
            const practice::Leader& leader = practice::formation(rival, "arena_defense").leaders.at(0);
            if (leader.type) {
                ++found[0];
                // A leader's type and grade must lead to values that exist: at() throws for an
                // unknown one, and an empty entry fails here.
                EXPECT_FALSE(leader_values().at(leader.type).by_grade.at(leader.grade).empty()) << rank;
            }
            for (const practice::Hero& hero : rival.heroes) found[1] += hero.gold, found[2] += hero.skin > 0;
        }
        return found;
    };
    const auto [leaders, gold, skins] = count(1, 40);
    EXPECT_EQ(leaders, 40);
    EXPECT_TRUE(gold > 20 && gold < 120) << gold << " of 240";
    EXPECT_TRUE(skins > 20 && skins < 120) << skins << " of 240";
    EXPECT_EQ(count(180, 200), (std::array{0, 0, 0}));
}

TEST_F(Rivals, TheirHeroesStandWhereTheyCanStrike) {
    for (int turn = 1; turn <= 66; ++turn) {
        const auto team = practice::team_of_heroes(100, turn);
        // Places 0 to 2 are the front and 3 to 5 the back. Comparing for equality catches both
        // mistakes, a back hero in front and a front hero behind.
        for (int place = 0; place < 6; ++place)
            EXPECT_EQ(belongs_in_the_back(hero_record(team[place].type).hero_class.number), place >= 3) << turn;
    }
}

TEST_F(Rivals, ALeaderFightsBesideTheArenasRival) {
    const std::string rival = fields_of(game.ask("m_refreshEnemy_New"))[0];
    ASSERT_EQ(game.launch("m_LaunchBattleArena", {{"enemy", rival}}), "1");
    const std::string text = game.ask("m_load_units_arena_0433");
    Sides sides;
    ASSERT_TRUE(read_leaders(*after_first(text, mark::double_bar), sides)) << text;
    // Side 1 is the rival's, and a type of 0 would mean that he has no leader.
    EXPECT_GT(sides.leaders[1].type, 0);
}

TEST_F(Rivals, EachDefenceThatFallsCostsThePlayerAPlace) {
    begin_days(2);
    EXPECT_EQ(arena.history.size(), 4) << "nobody troubles him in his first days";
    for (const bool strong : {false, true}) {
        defend(strong ? 1'000'000 : 0);
        // Cleared so that the counts below cover just the five days that follow.
        arena.history.clear();
        const int place = arena.place;
        begin_days(5);
        const auto lost = std::ranges::count(arena.history, false, &practice::ArenaBattle::won);
        // An assertion that stops the test, since the lines below read the first and last record.
        ASSERT_GE(arena.history.size(), 5);
        EXPECT_EQ(lost, strong ? 0 : std::ssize(arena.history));
        // A larger number is a worse place: five defeats from place 50 would lead to 55.
        EXPECT_EQ(arena.place, place + lost);
        // The newest battle comes first, so record 0 ends at the present place and the last record
        // starts from the old one.
        EXPECT_EQ(arena.history[0].place_after, arena.place);
        EXPECT_EQ(arena.history.back().place_before, place);
        for (std::size_t i = 1; i < arena.history.size(); ++i)
            EXPECT_LT(arena.history[i].time, arena.history[i - 1].time) << "they are told apart by it";
        EXPECT_LE(arena.history[0].time, game.now);
    }
    // At the bottom a defeat can't push him any further down.
    arena.place = practice::last_arena_place;
    defend(0);
    begin_days(3);
    EXPECT_EQ(arena.place, practice::last_arena_place);
}

TEST_F(Rivals, TheStatisticsOfADefenceShowTheRivalFirst) {
    begin_days(4);
    const practice::ArenaBattle& battle = arena.history.at(0);
    ASSERT_FALSE(battle.attacked);
    const auto told = fields_of(game.ask("m_loadStatBattle", {{"timeBattle", std::to_string(battle.time)}}));
    // Four fields for either side, then seven for each of twelve places, 92 together. The rival's
    // six places come before the player's.
    ASSERT_EQ(told.size(), 2 * 4 + 12 * 7);
    const auto type = [](const practice::Account& account, int id) {
        return std::to_string(std::ranges::find(account.heroes, id, &practice::Hero::id)->type);
    };
    // The rival is built anew from his number, so this holds only if game_of gives the same heroes
    // for the same number.
    EXPECT_EQ(told[8], type(practice::game_of(battle.rival), 1));
    const auto& defence = practice::formation(game.account, "arena_defense").heroes;
    // An empty place is 0, so this finds the first hero who really stands there. If he were in
    // place 2, his type would be field 8 + 7 * (6 + 2) = 64.
    const auto first = std::ranges::find_if(defence, std::identity());
    ASSERT_NE(first, defence.end());
    EXPECT_EQ(told[8 + 7 * (6 + (first - defence.begin()))], type(game.account, *first));
}

TEST_F(Rivals, TheFirstWearAFrameUntilSomebodyElseIs) {
    const auto fields_after = [&](const char* mark, const char* operation) {
        return fields_of(std::string(after_first(game.ask(operation), mark).value_or("")));
    };
    const auto owners = [&] { return fields_after("‗", "m_load_avatars"); };
    const std::string self = std::to_string(game.account.id);
    for (const char* frame : {"5", "13"}) EXPECT_EQ(choose_frame(frame), "Error: 009");
    EXPECT_NE(owners()[1], self);
    const auto best = fields_after("⌓", "m_getArenaTop_New");
    // An entry of the top list has eight fields, beginning with the player's id and with his frame
    // at index 6; 8 + 6 is therefore the frame of the second.
    EXPECT_EQ(best[0] + " " + best[6], owners()[1] + " 5");
    EXPECT_NE(best[8 + 6], "5") << "nobody else";

    arena.place = 1;
    game.account.boss.damage = 1'000'000'000'000;
    begin_days(1);
    EXPECT_EQ(owners(), (std::vector<std::string>{"0", self, self}));
    for (const char* frame : {"5", "13"}) EXPECT_EQ(choose_frame(frame), "1");
    begin_days(1);
    // Frame 13 was the last one chosen and is taken off, because the damage of one day doesn't
    // count for the next. Frame 5 can still be chosen, as he is still first in the arena.
    EXPECT_EQ(game.account.frame, 1) << "he hasn't fought the boss";
    EXPECT_EQ(choose_frame("5"), "1");
    arena.place = 2;
    // Just the clock is moved here, without begin_day, so the requests themselves have to bring
    // about the new day.
    game.now += practice::seconds_a_day;
    const auto day = fields_after("┬", "newday2.php");
    EXPECT_EQ(day[3], owners()[1]);
    EXPECT_NE(day[3], self);
    EXPECT_EQ(game.account.frame, 1);
}

TEST_F(Rivals, EveryTierOfRewardsCanBeReached) {
    for (auto [from, to, crystals] : practice::battle_design().arena_places)
        EXPECT_LE(from, practice::last_arena_place) << crystals;
    game.launch("m_LaunchBattleGlobalBoss", {});
    game.ask("m_load_units_BossGlobal_0433");
    const int place = std::stoi(game.ask("m_BattleWinGlobalBoss", {{"damage_value", "1000"}}));
    // Comparing addresses shows which tier was found, not merely one with equal rewards: 1000
    // damage must end in the last.
    EXPECT_EQ(&reward_of_place(place), std::end(place_rewards) - 1);
}

}  // namespace
