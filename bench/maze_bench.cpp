// A run through the labyrinth: building its maze, which the player waits for, and a frame of the walk through it, which
// must leave time for everything else.
#include <benchmark/benchmark.h>

#include "engine/random.h"
#include "engine/screen.h"
#include "labyrinth/run_stage.h"
#include "program/explorer.h"

namespace {

constexpr float frame_length = 1 / 60.f;

struct OpenMaze {
    Screen screen{false};
    RunStage stage;

    OpenMaze() {
        seed_random(1);
        Labyrinth::SelectedLevel = 15;
        Labyrinth::SelectedWeather = 2;
        Labyrinth::Lab->Array_Map_Lab[0]->changes = -10;
        for (auto& cover : {Game_Control::GC->BlackPanel, LoadData::LD->Logo_back}) cover->hide();
    }
    ~OpenMaze() {
        for (auto& scene : scenes()) unload_scene(scene.get());
        advance(0);
    }
};

void BuildMaze(benchmark::State& state) {
    OpenMaze maze;
    for (auto _ : state) {
        load_scene_beside("Labyrinth");
        while (!find_scene("Labyrinth")) advance(0);
        advance(0);
        unload_scene(find_scene("Labyrinth"));
        advance(0);
    }
}
BENCHMARK(BuildMaze)->Unit(benchmark::kMillisecond);

// The fog lifts, the camera follows the hero, and every trap moves.
void MazeFrame(benchmark::State& state) {
    OpenMaze maze;
    maze.stage.enter_run(hero({}) + hero({}));
    const auto boss = std::ranges::find_if(TileMapGrid::TMG->All_Enemy, [](auto& enemy) { return enemy->is_boss; });
    Explorer explorer(*(*boss)->node()->parent(), frame_length);
    for (auto _ : state) {
        explorer.push_stick();
        advance(frame_length);
        maze.screen.draw();
    }
    explorer.let_go();
}
BENCHMARK(MazeFrame)->Iterations(1000)->Unit(benchmark::kMillisecond);

}  // namespace
