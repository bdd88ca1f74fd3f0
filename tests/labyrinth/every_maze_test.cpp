// Every maze can be won unhurt, by somebody who heeds its traps. More of them than a suite has time for:
//
//     MAZES=4000 build/dev/tests --gtest_filter='EveryMaze.*'
#include "program/explorer.h"
#include "program/safe_ways.h"
#include "run_stage.h"

namespace {

constexpr float frame_length = 0.05f;

int mazes_to_try() {
    const char* count = std::getenv("MAZES");
    return count ? std::atoi(count) : 6;
}

struct EveryMaze : testing::Test {
    RunStage stage;

    static TileMapGrid& run() { return *TileMapGrid::TMG; }
    // Without the way there.
    void build(int size) {
        load_scene_beside("Labyrinth");
        while (!find_scene("Labyrinth")) advance(0);
        run().width_maze = run().height_maze = size;
        stage.run(0.1f);
    }
};

// Goes on until he has met them all, the nearest one first.
void meet(std::vector<Vec2> squads, SafeWays& ways) {
    constexpr float longest = 600;  // seconds
    constexpr int unhurried = 10;   // steps: who comes in the nick of time may have an arrow behind him
    while (!squads.empty() && !ways.end() && ways.seconds() < longest) {
        ways.look_further();
        const auto met = std::ranges::find_if(squads, [&](Vec2 squad) { return ways.lead_to(squad); });
        if (met == squads.end()) continue;
        for (int step = 0; step < unhurried; ++step) ways.look_further();
        ways.meet(*met);
        squads.erase(met);
    }
    EXPECT_TRUE(squads.empty()) << squads.size() << " are out of reach";
}

TEST_F(EveryMaze, HasSafeWaysToTheBossAndThenToAllSquads) {
    constexpr int first = 45;  // three spiked cells in a row once closed the way in it, and in the fifth
    for (int number = first; number < first + mazes_to_try(); ++number) {
        const bool hardest = number % 4 != 0;
        seed_random(std::uint64_t(number));
        const int level = hardest ? 15 : random_int(1, 16), changes = hardest ? -10 : random_int(-10, 11),
                  size = hardest ? 13 : random_int(4, 14);
        SCOPED_TRACE(testing::Message() << number << ": level " << level << " " << changes << ", size " << size);
        stage.choose_maze(level, changes, number);
        build(size);
        std::vector<Vec2> boss, others;
        for (auto& enemy : run().All_Enemy)
            (enemy->is_boss ? boss : others).push_back(enemy->node()->parent()->position.flat());
        SafeWays ways(frame_length);
        meet(boss, ways);
        EXPECT_LT(ways.seconds(), 240) << "the least time that a curse leaves";
        meet(others, ways);
        unload_scene(find_scene("Labyrinth"));
        advance(0);
    }
}

// In the running game.
TEST_F(EveryMaze, IsAsSafeAsItWasReckoned) {
    constexpr int first = 4;  // its boss isn't far
    for (int number = first; number <= first + mazes_to_try() / 50; ++number) {
        SCOPED_TRACE(number);
        stage.choose_maze(15, -10, number);
        stage.enter_run(hero({}) + hero({}));
        const auto boss = std::ranges::find_if(run().All_Enemy, [](auto& enemy) { return enemy->is_boss; });
        Explorer explorer(*(*boss)->node()->parent(), frame_length);
        while (!explorer.arrived() && run().timer_lab) {
            explorer.push_stick();
            advance(frame_length);
        }
        explorer.let_go();
        stage.run(0.3f);
        EXPECT_TRUE(run().Panel_Select_EnemyLab->shown());
        EXPECT_EQ(Enemy::SelectedEnemy, *boss);
        EXPECT_EQ(run().units_preview[0]->Slider_Hp->slider->value(), 1);
        run().M_ExitLabyrinth();
        stage.run(1);
    }
}

}  // namespace
