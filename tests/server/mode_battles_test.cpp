/*
 * Plays the arena, trials, dungeon, star rewards, global boss and labyrinth against a practice
 * account, by sending the requests of a battle in their order: launch, load the units, report the
 * end. The answers are read with the game's own readers where both sides matter, and otherwise
 * compared as text or split into fields. Tests reach rare states by writing to the account or
 * moving its clock. Two rules recur: a repeated report gets the first answer again without a
 * second payment, and a request against the rules gets Error: 009.
 */
#include "battle/battle_text.h"
#include "boss/bosses.h"
#include "heroes/hero_records.h"
#include "practice_account.h"
#include "server/battle.h"

namespace {

// Each test gets a new fixture and so starts from a new practice account; what one test wins or
// spends doesn't reach the next.
struct ModeBattles : testing::Test {
    PracticeAccount game;

    // Both sides as the game reads them.
    Sides sides(const std::string& operation, bool arena = false) {
        // The request is sent once and its text read three times, because loading the units has an
        // effect of its own: from then on the battle counts as begun. The checks are EXPECT since
        // ASSERT can't be used in a function that returns a value, so a failed read still hands
        // back what was filled in.
        const std::string text = game.ask(operation);
        Sides sides;
        EXPECT_TRUE(read_players(text, sides)) << text;
        EXPECT_TRUE(arena ? read_arena_enemies(text, sides) : read_enemies(text, mark::segment, sides)) << text;
        EXPECT_TRUE(read_leaders(after_first(text, mark::double_bar).value_or("x"), sides)) << text;
        return sides;
    }
    std::string won() { return game.ask("m_BattleWin", {{"DeadHeroes", "0"}}); }
};

TEST_F(ModeBattles, ArenaVictoriesMoveThePlayerUpAndDefeatsCostPoints) {
    const auto opponents = fields_of(game.ask("m_refreshEnemy_New"));
    // Three opponents with eight fields each; the first field is the id that a launch names, the
    // second the opponent's place.
    ASSERT_EQ(opponents.size(), 3 * 8);
    const std::string place = opponents[1];
    EXPECT_LT(std::stoi(place), 42);
    // Only an opponent who was offered can be attacked.
    EXPECT_EQ(game.launch("m_LaunchBattleArena", {{"enemy", "1"}}), "Error: 009");
    ASSERT_EQ(game.launch("m_LaunchBattleArena", {{"enemy", opponents[0]}}), "1");
    const Sides fighters = sides("m_load_units_arena_0433", true);
    EXPECT_EQ(fighters.players[0].id, 2);
    for (const FighterRecord& enemy : fighters.enemies) EXPECT_GT(enemy.main[0], 0);

    const std::string answer = won();
    // Points before and after, place before and after, then w for a victory. The player gains 25
    // points and takes over the place of the one he beat.
    EXPECT_EQ(answer, "1250—1275—42—" + place + "—w—⁐");
    EXPECT_EQ(won(), answer);
    EXPECT_EQ(game.ask("m_BattleLose"), answer) << "it is settled";
    EXPECT_EQ(fields_of(game.ask("m_getArenaHistory_New"))[10], place);
    const std::string best = game.ask("m_getArenaTop_New");
    EXPECT_EQ(best.substr(0, place.size()), place);
    // The list has eight fields a row and is sorted by place, so place 30 would start at 8 * 29 =
    // 232 and have its power at 237. The player has to stand there with the power of his own
    // defence.
    const auto row = std::size_t(8 * (std::stoi(place) - 1));
    EXPECT_EQ(fields_of(std::string(*after_first(best, mark::segment)))[row + 5],
              std::to_string(practice::defence_power(game.account)));

    const std::string next = fields_of(game.ask("m_refreshEnemy_New"))[0];
    game.launch("m_LaunchBattleArena", {{"enemy", next}});
    // A report has four numbers for each leader and seven for each of the twelve units. It is
    // posted with the defeat and must come back whole when the history is asked for that battle.
    PracticeAccount::Posted report = {{"Leader_stat_l", "12—6—4—1"}, {"Leader_stat_r", "0—0—0—0"}};
    for (const std::string side : {"LeftUnit_", "RightUnit_"})
        for (int i = 1; i <= 6; ++i) report[side + std::to_string(i)] = "12—7—4—1—15320.5—4210—0";
    const std::string lost = game.ask("m_BattleLose", report);
    const auto told =
        fields_of(game.ask("m_loadStatBattle", {{"timeBattle", fields_of(game.ask("m_getArenaHistory_New"))[12]}}));
    ASSERT_EQ(told.size(), 2 * 4 + 12 * 7);
    // The eight leader numbers come first, so index 12 is the fifth number of the first unit.
    EXPECT_EQ(told[12], "15320.5");
    // A defeat costs 10 points and leaves the place alone. A victory reported afterwards can't
    // overturn it.
    EXPECT_EQ(lost, "1275—1265—" + place + "—" + place + "—l");
    EXPECT_EQ(won(), lost);
}

TEST_F(ModeBattles, NoTwoRivalsHaveTheSameName) {
    std::set<std::string> names;
    // A set drops duplicates, so 100 names remain only if all 100 ranks differ.
    for (int rank = 1; rank <= 100; ++rank) names.insert(practice::rival(rank).name);
    EXPECT_EQ(names.size(), 100);
}

TEST_F(ModeBattles, ArenaBattlesCostCrystalsAfterTheFreeOnesAndHaveALimit) {
    // A copy from before the battles, because the quests and achievements may have progress
    // already and only the difference is checked.
    const practice::Account before_all = game.account;
    std::vector<int> paid;
    for (int i = 0; i < 11; ++i) {
        const int before = game.account.crystals;
        const std::string enemy = fields_of(game.ask("m_refreshEnemy_New"))[0];
        const std::string answer = game.launch("m_LaunchBattleArena", {{"enemy", enemy}});
        EXPECT_EQ(answer, i < 10 ? "1" : "Error: 009");
        paid.push_back(before - game.account.crystals);
        game.ask("m_BattleLose");
    }
    // Two battles are free, the next eight rise from 10 to 80 crystals, and the eleventh is
    // refused and costs nothing. The sum, 360, is what the achievement must have counted; the
    // quests count the 10 battles that took place.
    EXPECT_EQ(paid, (std::vector{0, 0, 10, 20, 30, 40, 50, 60, 70, 80, 0}));
    const auto counted = [&](auto quests, size_t quest) {
        return (game.account.*quests)[quest].progress - (before_all.*quests)[quest].progress;
    };
    EXPECT_EQ(counted(&practice::Account::achievements, achievement::crystals_spent), 360);
    EXPECT_EQ(counted(&practice::Account::daily_quests, quest::arena_battles), 10);
    EXPECT_EQ(counted(&practice::Account::weekly_quests, quest::arena_battles), 10);
}

TEST_F(ModeBattles, WhoGivesUpHasUsedATry) {
    const std::string enemy = fields_of(game.ask("m_refreshEnemy_New"))[0];
    // The two counters run in opposite directions: the arena counts tries used, the boss counts
    // tries left.
    const auto tries = [&] { return std::pair(game.account.arena.tries, game.account.boss.tries); };
    const auto launch = [&] {
        EXPECT_EQ(game.launch("m_LaunchBattleArena", {{"enemy", enemy}}), "1");
        sides("m_load_units_arena_0433", true);
    };
    // The first battle is loaded and then left without a result, so the second launch is a new try
    // and not a repeat.
    launch();
    launch();
    EXPECT_EQ(tries(), std::pair(2, 3));
    // Nothing was loaded between these two launches, so the second is taken for a repeat and only
    // one of the three tries goes. After the units are loaded, the next launch costs another.
    for (int lost_answer = 0; lost_answer < 2; ++lost_answer) game.launch("m_LaunchBattleGlobalBoss", {});
    EXPECT_EQ(tries(), std::pair(2, 2));
    sides("m_load_units_BossGlobal_0433");
    game.launch("m_LaunchBattleGlobalBoss", {});
    EXPECT_EQ(tries(), std::pair(2, 1));
}

TEST_F(ModeBattles, TheFirstDefenceOrVictoryBringsAPlaceInTheArena) {
    int& place = game.account.arena.place;
    const auto attack = [&] {
        // Place 0 means that the player isn't in the arena yet. Looking for opponents must not
        // change that, and the list of the best then starts with its separator, with no place
        // before it.
        place = 0;
        const auto opponents = fields_of(game.ask("m_refreshEnemy_New"));
        EXPECT_EQ(place, 0) << "he only looks";
        EXPECT_EQ(game.ask("m_getArenaTop_New").substr(0, mark::segment.size()), mark::segment);
        game.launch("m_LaunchBattleArena", {{"enemy", opponents[0]}});
        return std::stoi(opponents[1]);
    };
    const int opponent = attack();
    EXPECT_GT(opponent, 100) << "they are those of the last place";
    won();
    // A victory gives him the place of the beaten opponent straight away, while the defeat below
    // leaves him without one.
    EXPECT_EQ(place, opponent);
    attack();
    game.ask("m_BattleLose");
    EXPECT_EQ(place, 0);
    // Saving a defence brings a newcomer in at place 200, but must not move a player who has a
    // place.
    EXPECT_EQ(game.launch("m_SaveArenaDefenders", {}), "—200");
    place = 42;
    EXPECT_EQ(game.launch("m_SaveArenaDefenders", {}), "—42");
}

TEST_F(ModeBattles, ArenaRewardsAreTakenOnce) {
    EXPECT_EQ(game.ask("m_getRewardArena"), "75") << "as the table promises for place 42";
    EXPECT_EQ(game.ask("m_getRewardArena"), "Error: 009");
    EXPECT_EQ(game.ask("m_getRewardRankArena"), "60");
    EXPECT_EQ(game.ask("m_getRewardRankArena"), "Error: 009");
    // The two rewards, 75 and 60, make the 135 on top of the 1500 crystals he starts with.
    EXPECT_EQ(game.account.crystals, 1500 + 135);
    EXPECT_EQ(fields_of(game.ask("m_GetArenaRewardPreview")).size(), 30);
}

// 14 November 2023 was a Tuesday: the second and fifth trial are open, and the last.
TEST_F(ModeBattles, TrialsAreOpenOnTheirDaysToTheirClassesAndTwiceADay) {
    const auto launch = [&](const char* trial, const char* stage, std::vector<int> heroes) {
        return game.launch("m_LaunchBattleTrial", {{"SelectedTrial", trial}, {"SelectedTrialLevel", stage}}, heroes);
    };
    EXPECT_EQ(fields_of(game.ask("m_loadTrialFirst")).size(), 7 + 49);
    EXPECT_EQ(game.ask("m_loadTrialInfo", {{"trialNumber", "2"}}), "0—1—0—0—0—0—20—20");
    EXPECT_EQ(launch("1", "1", {2}), "Error: 009");
    EXPECT_EQ(launch("2", "1", {1}), "Error: 009") << "an animal";
    EXPECT_EQ(launch("2", "14", {2}), "Error: 009") << "needs 280 levels";
    // Two victories use up the day's tries for trial 2. Its field in the list of trials then reads
    // 0 and the third launch is refused.
    for (int i = 0; i < 2; ++i) {
        ASSERT_EQ(launch("2", "3", {2}), "1");
        const Sides fighters = sides("m_load_units_trial_0433");
        const std::string preview = game.ask("m_get_trial_info", {{"SelectedTrial", "2"}, {"SelectedLevel", "3"}});
        // The preview has to promise the same enemy level that the battle then brings.
        EXPECT_EQ(fields_of(preview)[6], std::to_string(fighters.enemies[0].level));
        EXPECT_EQ(fields_of(std::string(*section(preview, "#", "%"))).size(), 60);
        EXPECT_NE(won().find("⁐eh—2600"), std::string::npos);
    }
    EXPECT_EQ(fields_of(game.ask("m_loadTrialFirst"))[1], "0");
    EXPECT_EQ(launch("2", "3", {2}), "Error: 009");
    // So high a stage must be refused by the rule itself, before any sum over its levels can leave
    // the range of int.
    EXPECT_EQ(launch("7", "110000000", {2}), "Error: 009") << "nobody wins so many levels";
}

TEST_F(ModeBattles, EachTrialHasAFormationAndBarsLeadersToo) {
    // Gives the hero and leader that a trial's preview proposes, the first from field 0 and the
    // second from field 7.
    const auto team = [&](const char* trial) {
        const auto head = fields_of(game.ask("m_get_trial_info", {{"SelectedTrial", trial}, {"SelectedLevel", "1"}}));
        return head[0] + " under " + head[7];
    };
    const auto launch = [&](const char* trial, int hero, const char* leader, const char* grade) {
        return game.launch(
            "m_LaunchBattleTrial",
            {{"SelectedTrial", trial}, {"SelectedTrialLevel", "1"}, {"Leader_type", leader}, {"Leader_grade", grade}},
            {hero});
    };
    // A formation saved under plain "trial" serves as the fallback for a trial that has none of
    // its own.
    game.account.formations["trial"] = {.heroes = {3, 0, 0, 0, 0, 0}, .leaders = {{.type = 35, .grade = 9}}};
    EXPECT_EQ(team("5"), "3 under 35") << "it served them all before";
    EXPECT_EQ(launch("7", 2, "12", "6"), "1");
    EXPECT_EQ(sides("m_load_units_trial_0433").players[0].id, 2);
    // The launch of trial 7 saved hero 2 and leader 12 for that trial alone; trials 5 and 2 still
    // fall back on the shared formation.
    EXPECT_EQ(team("7") + ", " + team("5") + ", " + team("2"), "2 under 12, 3 under 35, 3 under 35");
    EXPECT_NE(won().find("⁐c—10"), std::string::npos);

    // The trials are counted from 0 here, so trials[1] is trial 2. The test looks up a leader of a
    // class it bars, which keeps it valid if the design bars another class.
    const int barred = practice::battle_design().trials[1].barred[0];
    const auto leader = std::ranges::find_if(game.account.leaders, [&](const practice::Leader& each) {
        return hero_record(each.type).hero_class.number == barred;
    });
    ASSERT_NE(leader, game.account.leaders.end());
    EXPECT_EQ(launch("2", 2, std::to_string(leader->type).c_str(), std::to_string(leader->grade).c_str()),
              "Error: 009");
}

TEST_F(ModeBattles, NumbersAtTheEndsOfTheirRangeAreRefused) {
    // Each case names an operation, the field that gets the extreme number, and the other fields
    // the request needs. Adding 1 to the upper end or negating the lower one would overflow an
    // int, so the number must be refused before it is used.
    const std::tuple<const char*, const char*, PracticeAccount::Posted> cases[] = {
        {"m_get_trial_info", "SelectedLevel", {{"SelectedTrial", "7"}}},
        {"synthesis", "type_synthesis", {{"count", "1"}}},
        {"summon.php", "typeSummon", {{"countSummon", "1"}}},
        {"m_Upgrade_mastery", "Slot", {{"TypeUnit", "2"}}},
        {"m_selectskin", "skin_target", {{"targetId", "1"}}}};
    for (auto& [operation, field, rest] : cases)
        for (const char* end : {"2147483647", "-2147483648"}) {
            PracticeAccount::Posted form = rest;
            form[field] = end;
            EXPECT_EQ(game.ask(operation, form), "Error: 009") << operation;
        }
    // An amount too large for an int stays at the greatest int instead of wrapping round.
    EXPECT_EQ(practice::amount_at({10, 3}, 2'000'000'000), std::numeric_limits<int>::max());
}

TEST_F(ModeBattles, TheDungeonIsClearedAndLitCellByCell) {
    // The two cells are neighbours: the second can be fought for only after the first is lit, not
    // just cleared.
    const PracticeAccount::Posted cell = {{"width", "2"}, {"height", "1"}}, beyond = {{"width", "3"}, {"height", "1"}};
    EXPECT_EQ(game.launch("m_LaunchBattleDungeon", beyond), "Error: 009") << "nobody knows it yet";
    EXPECT_EQ(fields_of(game.ask("m_dungeon_load_enemy_preview", cell)).size(), 60);
    ASSERT_EQ(game.launch("m_LaunchBattleDungeon", cell), "1");
    EXPECT_EQ(sides("m_load_units_dungeon_0433").enemies[1].type, 57);
    const std::string answer = won();
    EXPECT_EQ(won(), answer);
    EXPECT_EQ(game.launch("m_LaunchBattleDungeon", cell), "Error: 009") << "it is cleared";

    // Lighting needs a cleared cell, and the refusal has an extra field here, so it isn't the
    // plain Error: 009.
    EXPECT_EQ(game.ask("m_NewZoneDungeon_0437", {{"width", "1"}, {"height", "2"}}), "Error: 009—0") << "it isn't";
    const std::string lit = game.ask("m_NewZoneDungeon_0437", cell);
    // Only the part before the mark is compared; what follows it isn't checked here.
    EXPECT_EQ(lit.substr(0, lit.find("⌽")), "5400—28800—0");
    EXPECT_EQ(game.account.dungeon.lamps, 3);
    EXPECT_EQ(game.launch("m_LaunchBattleDungeon", beyond), "1");
    EXPECT_EQ(game.ask("m_dungeon_load_enemy_preview", {{"width", "2"}, {"height", "0"}}), "Error: 009")
        << "on the surface there is only the way in";
    const std::string gem = game.ask("m_NewZoneDungeon_0437", {{"width", "1"}, {"height", "1"}});
    EXPECT_EQ(gem.substr(0, gem.find("⌽")), "5400—28800—0") << "the first parts are found already";
    // 7300 seconds hold two full hours. The second lighting took the lamps from 3 to 2, and the
    // two hours bring them to 4.
    game.now += 7300;
    game.ask("m_EnergyAfterBattle");
    EXPECT_EQ(game.account.dungeon.lamps, 4) << "one an hour";
}

TEST_F(ModeBattles, WallsForceDetoursAndHideNobodyForGood) {
    practice::Dungeon& dungeon = game.account.dungeon;
    constexpr int widest = 9, deepest = 14;
    int walls = 0;
    // The exchange clears the flag before each pass, and lighting a cell sets it again. The passes
    // therefore end with the first one that lights nothing, when no cell left in the area can be
    // reached.
    for (bool goes_on = true; std::exchange(goes_on, false);)
        for (std::size_t i = 0; i < dungeon.cells.size(); ++i) {
            // A copy and an index, so that the loop holds even if lighting a cell adds others to
            // the list. The copy also keeps the wall as it was before.
            const practice::Cell cell = dungeon.cells[i];
            if (cell.lit || cell.depth < 1 || cell.depth > deepest || std::abs(cell.column) > widest) continue;
            const PracticeAccount::Posted at = {{"width", std::to_string(cell.column)},
                                                {"height", std::to_string(cell.depth)}};
            // Such a cell is passed over for now and looked at again in the next pass, when its
            // neighbours may be lit.
            if (!cell.cleared && game.ask("m_dungeon_load_enemy_preview", at).ends_with("⌽")) continue;
            dungeon.cells[i].cleared = goes_on = true;
            dungeon.lamps = 1;
            // This has to be ASSERT: a refused cell would stay unlit and set the flag in every
            // pass, and the loop would never end.
            ASSERT_FALSE(game.ask("m_NewZoneDungeon_0437", at).starts_with("Error"));
            walls += cell.wall > 0;
        }
    const auto is_lit = [](const practice::Cell& cell) { return cell.lit && cell.depth <= deepest; };
    // 19 columns, from -9 to 9, times 14 depths make 266 cells, so no wall has cut one off for
    // good.
    EXPECT_EQ(std::ranges::count_if(dungeon.cells, is_lit), (2 * widest + 1) * deepest);
    EXPECT_GT(walls, 60);
}

TEST_F(ModeBattles, TheDungeonEarnsFromTheFirstLampOn) {
    const int gold = game.account.gold;
    EXPECT_EQ(game.ask("m_getLootDungeon"), "31050—10—9270—16—0—3");
    EXPECT_EQ(game.account.gold, gold + 31050);
    // The loot was just taken and the clock hasn't moved, so there is nothing to pay.
    EXPECT_EQ(game.ask("m_getLootDungeon"), "0—0—0—0—0—0");
    // With no cell lit the dungeon earns nothing, however long he waits.
    for (auto& cell : game.account.dungeon.cells) cell.lit = false;
    game.now += 5000;
    EXPECT_EQ(game.ask("m_getLootDungeon"), "0—0—0—0—0—0");
    game.now += 5000;
    game.ask("m_NewZoneDungeon_0437", {{"width", "0"}, {"height", "1"}});
    game.now += 60;
    // Only the 60 seconds since the cell was lit are paid; the 5000 dark seconds before it must
    // not be made up for.
    EXPECT_EQ(fields_of(game.ask("m_getLootDungeon"))[0], "345");
}

TEST_F(ModeBattles, StarsEarnRewardsInThrees) {
    const auto take = [&](const char* stars) { return game.ask("m_getRewardStars", {{"StarsRew", stars}}); };
    const int keys = game.account.items["Key3"];
    EXPECT_EQ(take("360"), "Error: 009") << "it was taken long ago";
    EXPECT_EQ(take("480"), "5—2");
    EXPECT_EQ(game.account.items["Key3"], keys + 2);
    EXPECT_EQ(take("480"), "Error: 009");
    // 139 stages with three stars make 417, three short of 420. The one added below makes it
    // exactly 420, which has to be enough.
    game.account.campaign[0] = std::string(139, '3');
    EXPECT_EQ(take("420"), "Error: 009") << "too few stars";

    game.account.campaign[0] += '3';
    const std::string last = take("420");
    const practice::HeroCard& hero = game.account.hero_cards.back();
    // The answer names the hero card won and then the next three rewards, each as stars, kind and
    // amount. 480 is missing because it was taken above.
    EXPECT_EQ(last, practice::join(14, hero.type, hero.grade, hero.id, 0) + "‗540—2—400—600—14—1—660—9—800");
    EXPECT_EQ(game.ask("m_check_starCampaing"), "420—540—2—400—0—600—14—1—0—660—9—800—0");
    EXPECT_EQ(game.ask("m_summon_inv_hero", {{"targetUnitId", std::to_string(hero.id)}}).find("Error"),
              std::string::npos);
}

TEST_F(ModeBattles, TheBestBattleAgainstTheBossCounts) {
    const auto hurt = [&](const char* damage) {
        game.launch("m_LaunchBattleGlobalBoss", {});
        EXPECT_EQ(sides("m_load_units_BossGlobal_0433").enemies[0].type, boss_of(2)) << "a Tuesday";
        return fields_of(game.ask("m_BattleWinGlobalBoss", {{"damage_value", damage}}));
    };
    const auto first = hurt("2000000"), second = hurt("1000000.5");
    // After the first field come the best battle and the sum of the day. The weaker second battle
    // leaves the best at 2000000, raises the sum to 3000000 without its half point, and doesn't
    // change the first field.
    EXPECT_EQ(first, (std::vector<std::string>{first[0], "2000000", "2000000"}));
    EXPECT_EQ(second, (std::vector<std::string>{first[0], "2000000", "3000000"}));
    EXPECT_EQ(fields_of(game.ask("m_getLeadersGlobalBoss")).size(), 3 + 50 * 7);
    EXPECT_EQ(game.ask("m_BossGlobalReward"), "Error: 009") << "tomorrow";
    // Yesterday's battles are rewarded only after the day has changed, so the clock is moved and
    // the new day begun by hand.
    game.now += practice::seconds_a_day;
    practice::begin_day(game.account, game.now);
    EXPECT_EQ(fields_of(game.ask("m_GetLeadersBossGlobalPreview"))[3], first[0]);
    EXPECT_EQ(fields_of(game.ask("m_BossGlobalReward")).size(), 2);
    EXPECT_EQ(game.ask("m_BossGlobalReward"), "Error: 009");

    EXPECT_EQ(game.ask("m_ChangeChatFrame", {{"numberFrame", "3"}}), "Error: 009") << "it is for the first three";
    // A huge damage for the day before lifts him among the first three, and the reward is marked
    // as not taken so that he can collect it again. Collecting it is what unlocks the frame.
    game.account.boss.damage_before = 1'000'000'000'000, game.account.boss.reward_taken = false;
    EXPECT_EQ(fields_of(game.ask("m_BossGlobalReward")).size(), 2);
    EXPECT_EQ(game.ask("m_ChangeChatFrame", {{"numberFrame", "3"}}), "1");
    EXPECT_EQ(fields_of(game.ask("m_check_timeDungAfk_0433"))[9], "1");
    // Another day begins without a battle, and the frame must outlast it.
    practice::begin_day(game.account, game.now + practice::seconds_a_day);
    EXPECT_EQ(fields_of(game.ask("m_check_timeDungAfk_0433"))[9], "1") << "he keeps it";
}

TEST_F(ModeBattles, ALabyrinthRunPaysForEachEnemyOnceAndItsBossLeadsOn) {
    const auto launch = [&](const char* level, const char* location) {
        return game.launch("m_LaunchLabyrinth_0433", {{"SelectedDiff", level}, {"SelectedMap", location}});
    };
    const auto beat = [&](const char* enemy, const char* boss) {
        return game.ask("m_BattleWinLabNew", {{"EnemyId", enemy}, {"Boss", boss}});
    };
    const auto build = [&](const char* enemies) { return game.ask("m_LabCreated", {{"Enemy_count", enemies}}); };
    EXPECT_EQ(beat("5", "0"), "Error: 009") << "there is no run";
    EXPECT_EQ(launch("2", "1"), "Error: 009") << "the first level comes first";
    game.account.energy = 19;
    // A run costs 20 energy, so 19 is one too few. This refusal has its own number and no colon.
    EXPECT_EQ(launch("1", "1"), "Error 112");
    game.account.energy = 95;
    const int runs = game.account.daily_quests.at(quest::labyrinth_runs).progress;
    // The launch itself answers with the player's side and the leaders, so there is no separate
    // request for the units and no enemies to read.
    const std::string text = launch("1", "1");
    Sides sides;
    ASSERT_TRUE(read_players(text, sides)) << text;
    EXPECT_EQ(sides.players[5].id, 5);
    EXPECT_TRUE(read_leaders(*after_first(text, mark::double_bar), sides));
    EXPECT_EQ(beat("5", "0"), "Error: 009") << "the maze isn't there yet";
    EXPECT_EQ(build("1000000"), "Error: 009");
    EXPECT_EQ(std::pair(game.account.energy, game.account.labyrinth.entries), std::pair(95, 3)) << "nor is it paid";
    // The run is paid for when the maze is built, not at the launch: 20 energy and one of three
    // entries, once, even though the request is repeated.
    for (int i = 0; i < 2; ++i) EXPECT_EQ(build("2"), "ok") << "the first answer was lost";
    EXPECT_EQ(std::pair(game.account.energy, game.account.labyrinth.entries), std::pair(95 - 20, 2));
    EXPECT_EQ(game.account.daily_quests.at(quest::labyrinth_runs).progress, runs + 1);

    const int gold = game.account.gold, symbols = game.account.items["Sym_1"];
    const std::string first = beat("5", "0");
    EXPECT_EQ(first, "105⁐c—7—g—315—i—7—s—7");
    // A beaten enemy is known by its number: asking again repeats the answer, and the gold stays
    // at one payment of 315.
    EXPECT_EQ(beat("5", "0"), first);
    EXPECT_EQ(game.account.gold, gold + 315);
    const std::string boss = beat("6", "1");
    // The boss's answer starts with the 75 energy and 2 entries left, and adds a symbol to the
    // usual loot.
    EXPECT_EQ(boss, "75—2⊡105⁐Sym_1—1—c—7—g—315—i—7—s—7");
    EXPECT_EQ(beat("6", "1"), boss);
    EXPECT_EQ(beat("7", "0"), "Error: 009") << "there were two";
    EXPECT_EQ(build("9"), "Error: 009") << "and the maze stays as it is";
    EXPECT_EQ(game.account.items["Sym_1"], symbols + 1);
    // Two enemies at 315 each; neither the repeats nor the refused requests have paid anything.
    EXPECT_EQ(game.account.gold, gold + 630);

    EXPECT_EQ(launch("2", "1"), "Error: 009") << "he has gone on";
    // The place is set back by hand, since beating the boss has moved him on from location 1.
    game.account.labyrinth.place = 1;
    EXPECT_FALSE(launch("2", "1").starts_with("Error"));
    build("2");
    EXPECT_TRUE(beat("6", "1").starts_with("54—1⊡")) << "the next location is open already";
    // One of the two enemies is still unbeaten here, so it is the second boss that is refused, not
    // the count.
    EXPECT_EQ(beat("7", "1"), "Error: 009") << "a maze has one boss";
    game.account.labyrinth.place = 2;
    EXPECT_FALSE(launch("1", "2").starts_with("Error"));
    // This takes the last of the three entries, so the next launch fails on the entries and no
    // longer on the place.
    build("2");
    EXPECT_EQ(launch("1", "2"), "Error: 10007") << "those were all entries of the day";
}

}  // namespace
