// Moving over a ground must leave time for everything else: 180 frames a second are 5.6 ms for each.
#include <benchmark/benchmark.h>

#include <cmath>

#include "engine/screen.h"
#include "program/game_files.h"
#include "sample_grounds.h"

namespace {

// Times frames of a maze and of a dungeon while nothing moves, a hero walks, or the camera is
// dragged or zoomed. Each benchmark changes the scene first and then calls this, which advances a
// sixtieth of a second before it draws, so the picture shows the change.
void one_frame(Screen& screen) {
    advance(1 / 60.f);
    screen.draw();
}

void FirstPictureOfMaze(benchmark::State& state) {
    read_game_files();
    for (auto _ : state) {
        // Maze and screen are new in each round and nothing pauses the clock, so building and
        // destroying them counts too.
        SampleMaze maze("grass");
        maze.see({30, 30}, 20);
        maze.hero->position = maze.map->ground->middle({30, 30});
        Screen screen(false);
        one_frame(screen);
    }
}
BENCHMARK(FirstPictureOfMaze)->Unit(benchmark::kMillisecond);

// From corner to corner and back, while the fog lifts.
void WalkThroughMaze(benchmark::State& state) {
    read_game_files();
    Screen screen(false);
    SampleMaze maze("grass");
    const Ground& ground = *maze.map->ground;
    const float speed = 3;
    Vec2 place = ground.middle({3, 3}), way{0, speed / 60};
    for (auto _ : state) {
        place = place + way;
        // The step that leaves the maze is still shown; only the next one leads back, by the same
        // 0.05 to a place that was inside.
        if (!maze.is_inside(ground.cell_at(place))) way = way * -1;
        maze.hero->position = place;
        maze.see(ground.cell_at(place), 7);
        one_frame(screen);
    }
}
BENCHMARK(WalkThroughMaze)->Unit(benchmark::kMillisecond);

struct Cave {
    Screen screen{false};
    SampleDungeon dungeon{50, 80};
    double time = 0;
    Cave() { read_game_files(); }
};

void StillDungeon(benchmark::State& state) {
    Cave cave;
    for (auto _ : state) one_frame(cave.screen);
}
BENCHMARK(StillDungeon)->Unit(benchmark::kMillisecond);

// Of 8000 cells; the half height of what is seen.
void DragDungeon(benchmark::State& state) {
    Cave cave;
    cave.dungeon.camera->camera->half_height = float(state.range(0));
    for (auto _ : state) {
        cave.time += 1 / 60.;
        // The camera swings between -20 and 20 across and between -70 and -10 in height. As the
        // two swings differ in pace, the path repeats only after about 63 seconds of cave.time.
        cave.dungeon.camera->position = {20 * float(std::sin(cave.time)), -40 + 30 * float(std::sin(cave.time * 0.7))};
        one_frame(cave.screen);
    }
}
BENCHMARK(DragDungeon)->Arg(3)->Arg(10)->Arg(34)->Unit(benchmark::kMillisecond);

void ZoomDungeon(benchmark::State& state) {
    Cave cave;
    cave.dungeon.camera->position = {0, -40};
    for (auto _ : state) {
        cave.time += 1 / 60.;
        // The exponent keeps the half height above zero and zooms by equal factors both ways: from
        // 10 down to about 3 and up to about 33.
        cave.dungeon.camera->camera->half_height = 10 * float(std::exp(1.2 * std::sin(cave.time)));
        one_frame(cave.screen);
    }
}
BENCHMARK(ZoomDungeon)->Unit(benchmark::kMillisecond);

}  // namespace
