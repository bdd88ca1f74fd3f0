/*
 * Plays campaign battles against the practice server, from the launch to the reward. A test
 * launches a level, asks for the units or reports the result, and then compares the answer with
 * the changes in game.account. The order matters, since units and results are refused until
 * something was launched. Answers are parsed with the readers that fill Sides for a battle, and
 * one test goes on to build a Battlefield from them. Elite levels are fought in waves whose heroes
 * are all named at the launch.
 */
#include "battle/battle_text.h"
#include "battle/battlefield.h"
#include "campaign/campaign_enemies.h"
#include "campaign/campaign_map.h"
#include "practice_account.h"

namespace {

// Googletest makes a new fixture for each test, so energy, gold and won levels start afresh and
// tests may change the account freely.
struct CampaignBattles : testing::Test {
    PracticeAccount game;

    std::string launch(int level, int difficulty = 1) {
        return game.launch("m_LaunchBattleCampaign",
                           {{"level", std::to_string(level)}, {"difficult", std::to_string(difficulty)}});
    }
    // A first launch names the heroes. With restart "True" the form has none, so the server must
    // remember those of the launch before.
    std::string launch_elite(const std::string& restart = "False", int level = 13, int difficulty = 1) {
        PracticeAccount::Posted form = {
            {"level", std::to_string(level)}, {"difficult", std::to_string(difficulty)}, {"restart", restart}};
        for (const char* wave : {"_1", "_2", "_3"})
            for (const char* field : {"Leader_type", "Leader_grade", "Leader_gold"})
                form[std::string(field) + wave] = "0";
        if (restart == "False") {
            const int heroes = 6 * Campaing_Level::elite_waves(difficulty);
            // The form has 18 places, six for each of up to three waves. With two waves the ids 1
            // to 12 fill the first twelve places and the rest are 0, so the second wave begins
            // with hero 7.
            for (int i = 0; i < 18; ++i) form["Unit_id_" + std::to_string(i)] = std::to_string(i < heroes ? i + 1 : 0);
        }
        return game.ask("m_LaunchBattleCampaignElite", form);
    }
    std::string units(const std::string& operation, const std::string& wave = "1") {
        return game.ask(operation, {{"Wave", wave}});
    }
};

TEST_F(CampaignBattles, BothSidesAreTheLaunchedTeamAndThoseOfTheLevelsWindow) {
    EXPECT_EQ(units("m_load_units_campaing_0433"), "Error: 009") << "nothing was launched";
    ASSERT_EQ(launch(160), "1");
    const std::string text = units("m_load_units_campaing_0433");
    Sides sides;
    ASSERT_TRUE(read_players(text, sides) && read_enemies(text, mark::barred_circle, sides)) << text;
    ASSERT_TRUE(read_leaders(*after_first(text, mark::double_bar), sides));
    // The order of the places counts as well as the choice of heroes: hero 2 stands at place 0 and
    // hero 5 at place 5.
    for (int place = 0; place < 6; ++place) EXPECT_EQ(sides.players[place].id, (std::array{2, 6, 7, 1, 3, 5}[place]));
    EXPECT_EQ(sides.leaders[0].type, 12);
    EXPECT_TRUE(sides.leaders[0].gold);
    EXPECT_EQ(sides.leaders[1].type, 0);

    // The expected enemies are computed by campaign_enemies instead of being written down here, so
    // the battle can't drift away from it unnoticed.
    const EnemyWave waiting = campaign_enemies(160, 1, false);
    for (int place = 0; place < 6; ++place) {
        const FighterRecord& enemy = sides.enemies[place];
        EXPECT_EQ(std::tuple(enemy.type, enemy.grade, enemy.level, enemy.stars),
                  std::tuple(waiting.places[place].type, waiting.places[place].grade, waiting.places[place].level,
                             waiting.places[place].stars));
        // Holds both ways: an enemy has more than 1000, and an empty place, whose type is 0, must
        // not.
        EXPECT_EQ(enemy.main[0] > 1000, enemy.type != 0);
    }
    EXPECT_EQ(section(text, mark::segment, mark::barred_circle), std::to_string(waiting.bosses));
}

// The places of enemies who would find nobody to strike in their first turn.
std::vector<int> idle_enemies(const BattleMode& mode, const std::string& text) {
    Sides sides;
    EXPECT_TRUE(read_players(text, sides) && mode.read_enemies(text, sides)) << text;
    Battlefield field;
    Battle_Control& battle = field.battle;
    field.set_up.build(mode, sides);
    // Set after the sides are built. The run then waits until the enemies stand on the field,
    // because the loop below needs them.
    battle.Ready_for_Battle_units = true;
    EXPECT_TRUE(field.run_until([&] { return !battle.All_Enemy.empty(); }));

    std::vector<int> idle;
    // Gives the turn to one enemy after another without letting him strike, so nobody falls and
    // each meets the full team. The targets are read straight after the start, with no frame
    // between.
    for (const Fighter& enemy : battle.All_Enemy) {
        Battle_Control::NowUnitTurn = enemy;
        battle.start(battle.CheckWhoCanBeAttacked());
        if (battle.Targets_for_AI.empty()) idle.push_back(enemy->slot_position);
    }
    return idle;
}

TEST_F(CampaignBattles, BossesAndTheirCompanionsStrikeFromTheFirstTurn) {
    // Marks each level of each difficulty as won, in both campaigns, so that no launch below is
    // refused as closed.
    game.account.campaign.fill(std::string(levels_of_a_map, '3'));
    game.account.elite_campaign = game.account.campaign;
    for (int difficulty = 1; difficulty <= 5; ++difficulty)
        for (int location = 1; location <= int(std::tuple_size<MapPieces>()); ++location) {
            SCOPED_TRACE("difficulty " + std::to_string(difficulty) + ", location " + std::to_string(location));
            const int level = last_level_of(location);
            // Filled up in each round, since the launches cost energy and would soon use up what
            // there is.
            game.account.energy = 100;
            ASSERT_EQ(launch(level, difficulty), "1");
            EXPECT_EQ(idle_enemies(*find_mode(campaign_battle), units("m_load_units_campaing_0433")),
                      std::vector<int>());
            ASSERT_EQ(launch_elite("False", level, difficulty), "1");
            // The number of waves is also the number of the last wave, which is the one asked for
            // here.
            const std::string wave = std::to_string(Campaing_Level::elite_waves(difficulty));
            EXPECT_EQ(idle_enemies(*find_mode(elite_battle), units("m_load_units_campaing_elite_0433", wave)),
                      std::vector<int>());
        }
}

TEST_F(CampaignBattles, OnlyOpenLevelsAreFought) {
    // With 168 levels won, 169 is the next one and 170 is still closed.
    practice::win_levels(game.account, 168);
    EXPECT_EQ(launch(169), "1");
    EXPECT_EQ(launch(170), "Error: 009");
    EXPECT_EQ(launch(1, 2), "Error: 009") << "the last easy level isn't won";
    // One character for each of the 268 levels. Level 269 doesn't exist even when all are won, and
    // the next difficulty opens with its first level.
    game.account.campaign[0] = std::string(268, '1');
    EXPECT_EQ(launch(269), "Error: 009");
    EXPECT_EQ(launch(1, 2), "1");
}

TEST_F(CampaignBattles, ABattleThatWasntWonIsFreeOnItsOwnLevelAlone) {
    game.account.campaign[0] = std::string(268, '1');
    std::vector<int> paid;
    // The second try of a lost level is free. Level 2 costs again, and so does the return to level
    // 1, because just the latest battle is remembered. The same level at another difficulty is a
    // new battle, too.
    for (auto [level, difficulty] : {std::pair(1, 1), {1, 1}, {2, 1}, {1, 1}, {1, 2}, {1, 2}}) {
        const int before = game.account.energy;
        EXPECT_EQ(launch(level, difficulty), "1");
        game.ask("m_BattleLose");
        paid.push_back(before - game.account.energy);
    }
    EXPECT_EQ(paid, (std::vector{5, 0, 5, 5, 5, 0}));
}

TEST_F(CampaignBattles, AVictoryPaysOnceAndOpensTheNextLevel) {
    constexpr int next = 169;
    practice::win_levels(game.account, next - 1);
    EXPECT_EQ(game.ask("m_BattleWin", {{"DeadHeroes", "0"}}), "Error: 009");
    launch(next);
    // A defeat doesn't end the matter: the victory below is accepted without another launch.
    EXPECT_EQ(game.ask("m_BattleLose"), "1");
    const practice::Account before = game.account;
    const std::string answer = game.ask("m_BattleWin", {{"DeadHeroes", "1"}});
    const practice::Account after = game.account;
    // The repeated report claims fewer fallen heroes, yet it must bring the first answer again and
    // leave the account untouched.
    EXPECT_EQ(game.ask("m_BattleWin", {{"DeadHeroes", "0"}}), answer) << "sent again";
    EXPECT_EQ(game.account, after);

    // One fallen hero leaves a 2 for this level. The text runs to the end of the string, so this
    // also shows that no later level was marked.
    EXPECT_EQ(after.campaign[0].substr(next - 1), "2");
    EXPECT_EQ(after.energy, before.energy) << "paid at the launch";
    const int learnt = after.heroes[1].exp - before.heroes[1].exp;
    EXPECT_GT(learnt, 0);
    EXPECT_EQ(answer.substr(0, answer.find("⁐")), practice::join(learnt, 42, after.energy, 0));
    const auto told = fields_of(std::string(*after_first(answer, mark::close_up)));
    // Rewards are told as a name followed by its amount, so the number sits one field after "g".
    const auto gold = std::ranges::find(told, "g");
    ASSERT_NE(gold, told.end());
    EXPECT_EQ(after.gold - before.gold, std::stoi(gold[1]));
}

TEST_F(CampaignBattles, LevelsComeWithExperience) {
    // Close enough to the next level that one victory ends level 42.
    game.account.exp = 18059;
    game.account.heroes[19].exp = 9;  // the tenth point ends his first level
    // Hero 19 fights alone, so that the experience he needs surely goes to him.
    game.launch("m_LaunchBattleCampaign", {{"level", "1"}, {"difficult", "1"}}, {game.account.heroes[19].id});
    const practice::Account before = game.account;
    const std::string answer = game.ask("m_BattleWin", {{"DeadHeroes", "0"}});
    EXPECT_EQ(fields_of(answer)[1], "43");
    EXPECT_EQ(game.account.max_energy, before.max_energy + 1);
    EXPECT_EQ(game.account.crystals, before.crystals + 10);
    EXPECT_EQ(game.account.heroes[19].level, 2);
}

TEST_F(CampaignBattles, EliteWavesAreFoughtByTheHeroesOfTheLaunch) {
    ASSERT_EQ(launch_elite(), "1");
    const int energy = game.account.energy;
    for (const std::string wave : {"1", "2"}) {
        // The restart comes before each wave is loaded, and must neither cost energy nor change
        // the team.
        EXPECT_EQ(launch_elite("True"), "1");
        const std::string text = units("m_load_units_campaing_elite_0433", wave);
        Sides sides;
        ASSERT_TRUE(read_players(text, sides) && read_enemies(text, mark::barred_circle, sides)) << text;
        // Wave 1 begins with hero 1, and wave 2 with hero 7, the first after six others.
        EXPECT_EQ(sides.players[0].id, wave == "1" ? 1 : 7);
        EXPECT_NE(sides.enemies[5].type, 0);
    }
    EXPECT_EQ(game.account.energy, energy) << "waves cost nothing more";
    EXPECT_EQ(units("m_load_units_campaing_elite_0433", "3"), "Error: 009") << "easy levels have two";

    // Two waves were fought, so the field of the third is empty and must not be taken for a
    // result.
    const std::string answer =
        game.ask("m_BattleWin", {{"DeadHeroesElite_1", "0"}, {"DeadHeroesElite_2", "2"}, {"DeadHeroesElite_3", ""}});
    EXPECT_EQ(answer.substr(0, answer.find("⁐")), practice::join(42, energy, 0));
    // Level 13 is at index 12. Nobody fell in the first wave and two in the second, which leaves a
    // 1.
    EXPECT_EQ(game.account.elite_campaign[0].substr(12), "1") << "the worst wave counts";
}

TEST_F(CampaignBattles, BattlesFightThemselvesWhereNobodyFell) {
    // Level n is at index n - 1: level 4 was won with a 3 and may fight by itself, level 5 with a
    // 2 may not.
    game.account.campaign[0][3] = '3';
    game.account.campaign[0][4] = '2';
    const auto fight = [&](const char* level, const char* count) {
        return game.ask("m_AutoBattle", {{"SelectedLevel", level}, {"SelectedDifficult", "1"}, {"Auto_try", count}});
    };
    EXPECT_EQ(fight("5", "1"), "Error: 009");
    // The account has 20 tickets, so this is refused for the number of tries itself, as 0 is
    // below.
    EXPECT_EQ(fight("4", "20"), "Error 112");
    EXPECT_EQ(fight("4", "0"), "Error 112");
    const practice::Account before = game.account;
    const std::string answer = fight("4", "3");
    const auto head = fields_of(answer.substr(0, answer.find("⌓")));
    // The game adds the level's tickets and crystals to these.
    EXPECT_EQ(head, (std::vector<std::string>{"17", "1500", "80", "120", "0", "42", "17560"}));
    // Three tickets are spent and three come back as a reward, so the number stays at 20.
    EXPECT_EQ(game.account.items["Auto"], 20 - 3 + 3);
    EXPECT_GT(game.account.gold, before.gold);
    game.account.items["Auto"] = 1;
    EXPECT_EQ(fight("4", "2"), "Error: 003");
}

TEST_F(CampaignBattles, TheWayBackTellsWhatHasChanged) {
    launch(1);
    PracticeAccount::Posted form = {{"typeReturn", "1"}, {"level", "1"}, {"difficult", "1"}};
    // One place names a hero, number 7, and the others are empty, so a single hero is told about.
    for (int place = 0; place < 6; ++place) form["unit_" + std::to_string(place)] = place == 2 ? "7" : "0";
    // Time passes before the return, and the energy in the answer has to be that of the later
    // moment.
    game.now += 400;
    const std::string answer = game.ask("m_LoadAfterBattle", form);
    const auto fields = fields_of(answer.substr(0, answer.find("‖")));
    ASSERT_EQ(fields.size(), 27) << "and the empty one before the items";
    EXPECT_EQ(fields[4] + " " + fields[6], "91 100") << "energy";
    EXPECT_EQ(fields[14], "100") << "the hero's level";
    EXPECT_EQ(fields[23], "3");
    // After the mark come records of 19 fields each. A remainder would mean that one was cut short
    // or has a field too many.
    EXPECT_EQ(fields_of(std::string(*after_first(answer, mark::segment))).size() % 19, 0);

    EXPECT_EQ(fields_of(game.ask("m_LoadAfterBattle", {{"typeReturn", "7"}})).size(), 10);
    EXPECT_EQ(fields_of(game.ask("m_EnergyAfterBattle", {{"typeReturn", "1"}})).size(), 7);
}

TEST_F(CampaignBattles, BottlesHoldEnergy) {
    // The answer begins with the bottles that are left. One remains, so the next request for two
    // is refused as too many.
    EXPECT_EQ(game.ask("m_PurchaseEnergy", {{"valuePuchase", "3"}}), "1—245—0");
    EXPECT_EQ(game.ask("m_PurchaseEnergy", {{"valuePuchase", "2"}}), "Error: 003");
    // A negative number must be refused, or it would add bottles and take energy.
    EXPECT_EQ(game.ask("m_PurchaseEnergy", {{"valuePuchase", "-2"}}), "Error: 009");
}

}  // namespace
