// A run through the labyrinth: building its maze, which the player waits for, and a frame of it, which must leave time
// for everything else.
#include <benchmark/benchmark.h>

#include "engine/screen.h"
#include "labyrinth/labyrinth.h"
#include "labyrinth/tile_map_grid.h"
#include "main_scene.h"

namespace {

// The hero stands at the entrance, and every trap moves.
struct OpenMaze {
    Screen screen{false};
    MainScene stage;

    OpenMaze() {
        Labyrinth::SelectedLevel = Labyrinth::SelectedMap = Labyrinth::SelectedWeather = 1;
        stage.network.reply = [](auto&, auto&) -> ScriptedNetwork::Reply { return ""; };
    }
    void enter() {
        load_scene_beside("Labyrinth");
        while (!find_scene("Labyrinth") || !TileMapGrid::TMG) advance(0);
    }
};

void BuildMaze(benchmark::State& state) {
    OpenMaze maze;
    for (auto _ : state) {
        maze.enter();
        unload_scene(find_scene("Labyrinth"));
        advance(0);
    }
}
BENCHMARK(BuildMaze)->Unit(benchmark::kMillisecond);

void MazeFrame(benchmark::State& state) {
    OpenMaze maze;
    maze.enter();
    maze.stage.run(1);
    for (auto _ : state) {
        advance(1 / 60.f);
        maze.screen.draw();
    }
}
BENCHMARK(MazeFrame)->Unit(benchmark::kMillisecond);

}  // namespace
