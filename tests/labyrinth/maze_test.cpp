/*
 * Plays whole runs through the maze and moves time on by hand, to check the number of traps, the
 * squads, the fog, the walls, each kind of trap and the two things that halt them: a pause and an
 * unanswered request. enter() chooses the maze before the run is built, and leave() has to come
 * before another enter() in the same test. Tests of a single trap first clear away the maze's own
 * and then add a piece beside the hero. Harm is read from the health slider of the first hero,
 * which is full at 1.
 */
#include "battle/set_up_stage.h"
#include "engine/contacts.h"
#include "engine/keyboard.h"
#include "labyrinth/traps.h"
#include "run_stage.h"

namespace {

struct Maze : testing::Test {
    RunStage stage;

    void enter(int level, int changes, int seed = 1) {
        stage.choose_maze(level, changes, seed);
        stage.enter_run(hero({}) + hero({}));
    }
    void leave() {
        run().M_ExitLabyrinth();
        stage.run(1);
    }
    static TileMapGrid& run() { return *TileMapGrid::TMG; }
    static CharacterMovement& walker() { return *CharacterMovement::CharMov; }
    static float health() { return run().units_preview[0]->Slider_Hp->slider->value(); }

    // Nothing else happens there.
    void clear_traps() {
        for (auto& saw : run().All_Saws) saw->node()->destroy();
        for (auto& launcher : run().All_Arrow) launcher->node()->destroy();
        for (auto& spikes : run().All_Spikes) spikes->node()->destroy();
        // The lists are emptied as well, so that the run no longer goes through pieces that are
        // destroyed.
        run().All_Saws.clear(), run().All_Arrow.clear(), run().All_Spikes.clear();
        stage.run(0.05f);
    }
    static Node& add(const char* piece, Vec2 place) {
        Node& node = *add_piece(piece, run().Scene_Lab);
        node.position = place;
        return node;
    }
};

TEST_F(Maze, IsAsHardAsItsLevelAndLocation) {
    struct {
        int level, changes, spikes, saws, arrows, trees;
        float damage, seconds;
    } cases[] = {{1, 0, 6, 6, 6, 52, 0.05f, 0},
                 {1, 10, 2, 3, 3, 42, 0.01f, 0},
                 {7, 0, 8, 8, 8, 52, 0.11f, 0},
                 {11, -3, 12, 11, 11, 55, 0.18f, 380},
                 {15, -12, 15, 15, 15, 62, 0.29f, 240}};
    // Positive changes make it easier: at level 1, a change of 10 brings the spikes from 6 down to
    // 2 and the damage from 0.05 to 0.01. Negative ones are held at -10, so the -12 of the last
    // case plays as -10.
    for (auto& [level, changes, spikes, saws, arrows, trees, damage, seconds] : cases) {
        enter(level, changes);
        SCOPED_TRACE(testing::Message() << level << " " << changes);
        EXPECT_EQ(Labyrinth::selected_location()->changes, std::max(changes, -10));
        EXPECT_EQ(std::tuple(run().spikes_count, run().saw_count, run().arrow_count, run().tree_count),
                  std::tuple(spikes, saws, arrows, trees));
        EXPECT_EQ(std::pair(run().All_Saws.size(), run().All_Arrow.size()), std::pair(size_t(saws), size_t(arrows)));
        EXPECT_NEAR(run().damageTrap, damage, 1e-5);
        // The clock has already been running while the run was entered, hence the wide tolerance.
        EXPECT_NEAR(run().time_curse_lab, seconds, 1.5);
        EXPECT_EQ(std::pair(run().timer_lab, run().Text_timer_lab->shown()), std::pair(seconds > 0, seconds > 0));
        leave();
    }
}

TEST_F(Maze, ASquadWaitsInEveryDeadEndAndTheServerKnowsHowMany) {
    enter(15, 0);
    const MazeLayout& maze = run().maze;
    int dead_ends = 0;
    // The start and the finish don't count even if they are dead ends. The one added to the sum is
    // the boss.
    for (int x = 0; x < 12; ++x)
        for (int y = 0; y < 12; ++y)
            dead_ends += maze.is_dead_end({x, y}) && Cell{x, y} != Cell{} && Cell{x, y} != maze.finish;
    EXPECT_EQ(run().enemy_count_start, dead_ends + 1);
    EXPECT_EQ(std::ranges::count(run().All_Enemy, true, [](auto& enemy) { return enemy->is_boss; }), 1);
    const auto told =
        std::ranges::find_if(stage.network.sent, [](auto& sent) { return sent.form["MethodType"] == "m_LabCreated"; });
    ASSERT_NE(told, stage.network.sent.end());
    EXPECT_EQ(told->form["Enemy_count"], std::to_string(dead_ends + 1));
}

TEST_F(Maze, FogLiftsAroundTheHeroAndWallsHoldHim) {
    enter(1, 0);
    clear_traps();
    const Tiles& fog = *run().Fog->tiles;
    const Cell start = run().Scene_Lab->ground->cell_at(walker().node()->position.flat());
    // Seven cells away in both directions at once is clear and eight in one direction is not, so
    // the fog lifts in a square and not in a circle.
    EXPECT_FALSE(fog.at({start.x + 7, start.y - 7}));
    EXPECT_TRUE(fog.at({start.x + 8, start.y}));
    keyboard.hold("Down");
    stage.run(3);
    keyboard.let_go("Down");
    EXPECT_GT(walker().node()->position.y, 1) << "the entrance is closed below";
    EXPECT_LT(walker().node()->position.y, 1.5);
}

TEST_F(Maze, WhoIsPushedStraightAgainstAWallDoesNotSlideAlongIt) {
    enter(1, 0);
    clear_traps();
    const Vec2 start = walker().node()->position.flat();
    // The two keys together lead him down a slope on which y changes half as much as x. Sliding
    // along the wall would break that ratio, which is what the last check looks at.
    for (const char* key : {"Left", "Down"}) keyboard.hold(key);
    stage.run(2);
    for (const char* key : {"Left", "Down"}) keyboard.let_go(key);
    const Vec2 gone = walker().node()->position.flat() - start;
    EXPECT_LT(gone.x, -0.5);
    EXPECT_GT(gone.x, -2) << "the wall has stopped him";
    EXPECT_NEAR(gone.y, gone.x / 2, 0.02);
}

TEST_F(Maze, SpikesThatRiseCatchTheHeroUntilTheyFall) {
    enter(1, 0);
    clear_traps();
    const Vec2 here = walker().node()->position.flat();
    // One set of spikes lies under the hero and the other far off, where it rises at the same time
    // but can't catch him.
    Traps& under = *add("Maze_spikes", here).get<Traps>();
    Traps& beside = *add("Maze_spikes", here + Vec2{20, 0}).get<Traps>();
    stage.run(2.6f);
    EXPECT_TRUE(under._activated);
    EXPECT_FALSE(walker().on());
    // A hit at level 1 costs 0.05 of the health, once for each rise and not for each frame.
    EXPECT_NEAR(health(), 0.95f, 1e-5);
    EXPECT_FALSE(under.poligon->solid);
    EXPECT_TRUE(beside.poligon->solid) << "nobody gets in any more";
    // Makes the far spikes fall before those that hold him.
    beside.current_time_idle = 0;
    stage.run(0.1f);
    EXPECT_FALSE(walker().on()) << "others that fall don't let him go";
    stage.run(1.5f);
    EXPECT_TRUE(walker().on());
    EXPECT_NEAR(health(), 0.95f, 1e-5);
    // Long enough for the spikes under him to rise a second time.
    stage.run(2.5f);
    EXPECT_NEAR(health(), 0.9f, 1e-5) << "he stayed where he was";
}

TEST_F(Maze, SawsAndArrowsHurtAllHeroesAndTheLastHitLosesTheRun) {
    enter(1, 0);
    clear_traps();
    Saw& saw = *add("Maze_saw", {}).get<Saw>();
    // The saw moves around this point, so it is on the hero at once.
    saw.middle = walker().node()->position.flat();
    stage.run(0.1f);
    EXPECT_NEAR(health(), 0.95f, 1e-5);
    saw.node()->destroy();

    Arrow& arrow = *add("Maze_arrow", {}).get<Arrow>();
    // An arrow takes a starting point and an angle in degrees: from one unit to his left, 0 flies
    // right into him.
    arrow.fly(walker().node()->position.flat() - Vec2{1, 0}, 0);
    stage.run(0.5f);
    EXPECT_FALSE(arrow.node()->shown());
    EXPECT_NEAR(health(), 0.9f, 1e-5);
    // Starts below him and flies down, away from him, so that only the wall can end it and the
    // health stays.
    arrow.fly(walker().node()->position.flat() - Vec2{0, 0.5f}, -90);
    stage.run(1);
    EXPECT_FALSE(arrow.node()->shown()) << "a wall has stopped it";
    EXPECT_NEAR(health(), 0.9f, 1e-5);

    // More than the 0.9 that is left, so the next hit is the last one.
    run().damageTrap = 0.95f;
    arrow.fly(walker().node()->position.flat() - Vec2{1, 0}, 0);
    stage.run(0.5f);
    EXPECT_TRUE(walker().Panel_LoseLab->shown());
    EXPECT_EQ(run().units_preview[0]->UnitImage->material, Game_Control::GC->Grayscale);
    EXPECT_EQ(walker().Text_lose_info->text, localized("Text_lose_lab_info", 0, run().enemy_count_start));
}

TEST_F(Maze, TrapsRestUntilTheServerKnowsOfTheRun) {
    stage.network.reply = [this](auto&, auto& form) -> ScriptedNetwork::Reply {
        // Set anew at each request: the network holds back just the answer to m_LabCreated, and
        // the run stays unconfirmed until the test lets go.
        stage.network.held = form["MethodType"] == "m_LabCreated";
        return "";
    };
    enter(15, -10);
    ASSERT_TRUE(stage.network.held);
    Arrow& arrow = *add("Maze_arrow", {}).get<Arrow>();
    // The same shot has hit within half a second in the test before; here it must hang in the air
    // for five.
    arrow.fly(walker().node()->position.flat() - Vec2{1, 0}, 0);
    const float left = run().All_Spikes[0]->current_time_idle;
    stage.run(5);
    EXPECT_EQ(health(), 1);
    EXPECT_EQ(run().All_Spikes[0]->current_time_idle, left);
    EXPECT_TRUE(run().Background_ReturnBattle->shown());

    stage.network.held = false;
    stage.run(0.5f);
    EXPECT_LT(run().All_Spikes[0]->current_time_idle, left);
    EXPECT_LT(health(), 1) << "the arrow flies on";
}

TEST_F(Maze, NothingMovesWhileAWindowIsOpen) {
    enter(1, 0);
    run().pause(true);
    // The frames after the pause settle first, so that the places noted below are already those at
    // rest.
    stage.run(0.1f);
    const Saw& saw = *run().All_Saws[0];
    // The weathers are numbered from 1 and the effects from 0.
    const Node& flake = *run().Effect[Labyrinth::SelectedWeather - 1]->child(0);
    const Vec3 place = saw.node()->position, drifted = flake.position;
    const float left = run().All_Spikes[0]->current_time_idle;
    stage.run(1);
    EXPECT_EQ(saw.node()->position, place);
    EXPECT_EQ(flake.position, drifted);
    EXPECT_EQ(run().All_Spikes[0]->current_time_idle, left);
    EXPECT_EQ(Arrow::speed, 0);
    run().pause(false);
    stage.run(0.3f);
    EXPECT_FALSE(saw.node()->position == place);

    // Arrow::speed is static and the pause has set it to 0. Leaving without ending the pause would
    // carry that 0 into the next run if entering didn't set it back.
    run().pause(true);
    leave();
    enter(1, 0);
    EXPECT_EQ(Arrow::speed, Arrow::full_speed) << "arrows fly in the next run, too";
}

}  // namespace
