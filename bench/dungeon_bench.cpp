// The dungeon with 8000 known cells. A still one costs next to nothing, and dragging it leaves time for everything
// else, from close by and from far away.
#include <benchmark/benchmark.h>

#include <cmath>

#include "dungeon/dungeon_control.h"
#include "engine/map_camera.h"
#include "engine/screen.h"
#include "engine/touch.h"
#include "mode_screens.h"

namespace {

struct OpenDungeon {
    Screen screen{false};
    ModeScreens game;
    DungeonControl& map = *DungeonControl::DC;

    explicit OpenDungeon(float half_height) {
        game.answers["m_loadDungeon"] = "⌽" + cells(50, 80) + "&0—0—0—0—0—0‖100—28800⌓10—5—0—0—0—0—0—0—0—0—0—0";
        LoadData::LD->start(LoadData::LD->LoadDungeonState(true));
        game.run(0.2f);
        LoadData::LD->start(LoadData::LD->LoadData_Dungeon());
        map.Canvas_Underground_Interface->show();
        for (auto& cover : {game.menu.BlackPanel, LoadData::LD->Logo_back}) cover->hide();
        game.run(0.3f);
        map.DungeonCameraGrid->camera->half_height = half_height;
        map.DungeonCameraGrid->position = {0, -40};
        for (int i = 0; i < 60; ++i) frame();  // everything is painted for the first time
    }
    ~OpenDungeon() {
        for (auto& scene : scenes()) unload_scene(scene.get());
        advance(0);
    }

    // So many columns to each side. Each fifth cell has a lamp, in the others enemies wait.
    static std::string cells(int columns, int rows) {
        std::string all;
        for (int y = 1; y <= rows; ++y)
            for (int x = -columns; x <= columns; ++x)
                all += std::to_string(x) + "—" + std::to_string(y) + "—1—" +
                       ((x + 2 * y) % 5 == 0 ? "1—1—0—0" : "0—0—7—12") + "—" + std::to_string(x * y % 16 == 1) + "—1—";
        return all;
    }
    void frame() {
        advance(1 / 60.f);
        screen.draw();
    }
};

void StillDungeonFrame(benchmark::State& state) {
    OpenDungeon dungeon(float(state.range(0)));
    for (auto _ : state) dungeon.frame();
}
BENCHMARK(StillDungeonFrame)->Arg(3)->Unit(benchmark::kMillisecond);

void DraggedDungeonFrame(benchmark::State& state) {
    OpenDungeon dungeon(float(state.range(0)));
    fingers.press(0, {});
    for (double time = 0; auto _ : state) {
        time += 1 / 60.;
        fingers.move(0, {300 * float(std::sin(time)), 200 * float(std::sin(time * 0.7))});
        dungeon.frame();
    }
    fingers.release(0);
    advance(0);
}
BENCHMARK(DraggedDungeonFrame)->Arg(3)->Arg(34)->Unit(benchmark::kMillisecond);

}  // namespace
