// A tap on a filter of a long list must not be felt: sorting and laying out 1,000 heroes takes a part of a frame.
#include <benchmark/benchmark.h>

#include "engine/engine.h"
#include "menu/game_control.h"

static void FilterHeroes(benchmark::State& state) {
    Scene& scene = add_scene("list");
    Node* root = scene.add_root("root");
    auto& menu = *root->add<Game_Control>();
    Node* grid = root->add_child();
    grid->layout->kind = Layout::grid;
    grid->layout->cell = {120, 156};
    for (int i = 0; i < state.range(0); ++i) {
        auto* hero = grid->add_child()->add<Unit>();
        hero->Class = i % 2 ? "Mage" : "Priest";
        hero->Level = i % 97;
        hero->Type = i % 66;
        menu.All_Player_Units.push_back(hero);
    }
    advance(0);
    for (auto _ : state)
        for (auto filter : {"Mage", "All"}) {
            menu.SortUnitsInArmy(filter);
            advance(0);
        }
    unload_scene(&scene);
    advance(0);
}
BENCHMARK(FilterHeroes)->Arg(100)->Arg(1'000)->Unit(benchmark::kMillisecond);
