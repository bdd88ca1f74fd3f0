// A still main screen must cost next to nothing, and a small moving thing only its own place.
#include <benchmark/benchmark.h>

#include "engine/screen.h"
#include "main_scene.h"

namespace {

void MainScreen(benchmark::State& state, const char* moving, bool behind_a_window = false) {
    MainScene main;
    for (auto& cover : {Game_Control::GC->BlackPanel, LoadData::LD->Logo_back}) cover->hide();  // or no torch burns
    Screen screen(false);
    if (behind_a_window) find_scene("Main")->first_root()->find("Panel_Settings")->show();
    Node* node = *moving ? find_scene("Main")->first_root()->find(moving) : nullptr;
    for (float way = 1; auto _ : state) {
        if (node) node->position.x += way = -way;
        main.run(0.05f);
        screen.draw();
    }
    unload_scene(find_scene("Main"));
    advance(0);
}
BENCHMARK_CAPTURE(MainScreen, Still, "")->Unit(benchmark::kMillisecond);
BENCHMARK_CAPTURE(MainScreen, OneSignMoves, "Button_Mail")->Unit(benchmark::kMillisecond);
BENCHMARK_CAPTURE(MainScreen, EverythingMoves, "Background_menu")->Unit(benchmark::kMillisecond);
BENCHMARK_CAPTURE(MainScreen, OneSignMovesBehindAWindow, "Button_Mail", true)->Unit(benchmark::kMillisecond);
BENCHMARK_CAPTURE(MainScreen, AWindowMoves, "Panel_Settings", true)->Unit(benchmark::kMillisecond);

// The first frame of it and one of those that follow, while it comes into view.
void WindowOpens(benchmark::State& state, float before) {
    MainScene main;
    Screen screen(false);
    Node* window = find_scene("Main")->first_root()->find("Panel_Settings");
    const auto look = [&](float opacity) {
        window->show(opacity > 0);
        window->opacity = opacity;
        main.run(0.05f);
        screen.draw();
    };
    for (look(0.5f); auto _ : state) {
        state.PauseTiming();
        look(before);
        state.ResumeTiming();
        look(0.5f);
    }
    unload_scene(find_scene("Main"));
    advance(0);
}
BENCHMARK_CAPTURE(WindowOpens, FirstFrame, 0)->Unit(benchmark::kMillisecond);
BENCHMARK_CAPTURE(WindowOpens, NextFrame, 0.4f)->Unit(benchmark::kMillisecond);

}  // namespace
