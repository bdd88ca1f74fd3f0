// The starting team fights by itself against what the practice server sends.
#include "battle/set_up_stage.h"
#include "campaign/campaing_level.h"
#include "campaign/map_levels.h"
#include "heroes/experience_table.h"
#include "practice_account.h"
#include "trials/trial.h"

namespace {

struct Climb : testing::Test {
    SetUpStage stage;
    PracticeAccount game;

    Climb() {
        stage.add<Campaing_Level>();
        stage.add<ExperienceTable>();
        Campaing_Level::CurrentDifficult = 1;
    }
    // These values are static and outlive the fixture; left as they are, they would reach the next
    // test.
    ~Climb() override { Campaing_Level::CurrentDifficult = Map_Levels::SelectedLevel = 0; }

    // Fights without a player's hand for at most 20000 frames of 0.05, that is 1000 seconds. If an
    // enemy still stands then, the battle counts as lost, and so does one in which neither side
    // has anybody left. Slots may be empty, so a unit is tested before its health.
    bool wins(int battle_type, const std::string& units) {
        Battle_Control& battle = stage.battle;
        battle.switch_on();
        stage.begin(battle_type, game.ask(units));
        battle.auto_battle = true;
        for (int frame = 0; frame < 20000 && !battle.EndBattle; ++frame) advance(0.05f);
        const auto stands = [](const Fighter& unit) { return unit && unit->Cur_HP > 0; };
        return std::ranges::any_of(battle.All_Player_Slots, stands) &&
               std::ranges::none_of(battle.All_Enemy_Slots, stands);
    }
    bool wins_level(int level, int difficulty = 1) {
        Map_Levels::SelectedLevel = level;
        Campaing_Level::CurrentDifficult = difficulty;
        const std::string chosen = std::to_string(difficulty);
        // The launch must come first: the request for the units names no level, so the server has
        // to know it from here.
        EXPECT_EQ(game.launch("m_LaunchBattleCampaign", {{"level", std::to_string(level)}, {"difficult", chosen}}),
                  "1");
        return wins(1, "m_load_units_campaing_0433");
    }
    bool wins_stage(const std::string& number) {
        Trial::SelectedTrialLevel = number;
        game.launch("m_LaunchBattleTrial", {{"SelectedTrial", "7"}, {"SelectedTrialLevel", number}});
        return wins(4, "m_load_units_trial_0433");
    }
};

TEST_F(Climb, TheFirstEveningHasVictoriesInEveryModeAndALimit) {
    for (const int level : {1, 150, 268}) EXPECT_TRUE(wins_level(level)) << level;
    EXPECT_TRUE(wins_level(1, 2));
    // Marks 100 levels of the second difficulty as won before level 100 is chosen there. The
    // starting team must lose it.
    game.account.campaign[1] = std::string(100, '3');
    EXPECT_FALSE(wins_level(100, 2));

    // CurrentDifficult is still 2 from the battle above, and a trial must not become harder by it.
    for (const char* stage : {"1", "12"}) EXPECT_TRUE(wins_stage(stage)) << "trials follow the first difficulty";

    const std::string nearest = fields_of(game.ask("m_refreshEnemy_New"))[16];
    ASSERT_EQ(game.launch("m_LaunchBattleArena", {{"enemy", nearest}}), "1");
    EXPECT_TRUE(wins(2, "m_load_units_arena_0433"));

    ASSERT_EQ(game.launch("m_LaunchBattleDungeon", {{"width", "2"}, {"height", "1"}}), "1");
    EXPECT_TRUE(wins(3, "m_load_units_dungeon_0433"));
}

}  // namespace
