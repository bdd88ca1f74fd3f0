// Others unpack and paint the heroes, so the longest frame of a screen full of new ones is no longer than with signs.
// The time is that of the game's own thread.
#include <benchmark/benchmark.h>

#include <ctime>
#include <nlohmann/json.hpp>

#include "engine/files.h"
#include "engine/json.h"
#include "engine/screen.h"
#include "known_bundle.h"
#include "main_scene.h"

namespace {

// Measures the slowest of 60 frames after forty cards are given new pictures. The setup loads the
// bundle with or without paintings and builds the grid once. Each iteration then swaps the
// pictures and draws. Time comes from the calling thread's CPU clock, so waiting and work on other
// threads don't count.
double own_seconds() {
    timespec time;
    clock_gettime(CLOCK_THREAD_CPUTIME_ID, &time);
    return double(time.tv_sec) + double(time.tv_nsec) / 1e9;
}

void NewHeroes(benchmark::State& state, bool painted) {
    read_game_files();
    BundleHolder::connect();
    load_known_bundle(painted ? practice::installed_paintings() : "");
    const nlohmann::json table = read_json(game_folder() / "data/server/paintings.json");
    std::vector<std::string> heroes;
    for (auto& [being, _] : table.at("beings").items()) heroes.push_back("b_" + being);

    Scene& scene = add_scene("heroes");
    Node* const root = scene.add_root("root");
    constexpr int columns = 10, rows = 4, frames = 60;
    for (int i = 0; i < columns * rows; ++i) {
        Node* card = root->add_child();
        card->resize({110, 154});
        // Centres the grid on the root: columns run from -540 to 540 and rows from -255 to 255.
        card->position = {(i % columns - 4.5f) * 120, (i / columns - 1.5f) * 170};
    }
    Screen screen(false);
    // The counter runs on between iterations, so the second screen starts at hero 40, wrapping
    // round when the list ends.
    for (std::size_t next = 0; auto _ : state) {
        for (Node* card : root->children()) card->picture = Picture(heroes[next++ % heroes.size()]);
        double longest = 0;
        for (int i = 0; i < frames; ++i) {
            const double before = own_seconds();
            advance(1 / 60.f);
            screen.draw();
            longest = std::max(longest, own_seconds() - before);
        }
        // Only the longest frame counts as the iteration's time, which is why both benchmarks need
        // UseManualTime.
        state.SetIterationTime(longest);
    }
    unload_scene(&scene);
    advance(0);
}
BENCHMARK_CAPTURE(NewHeroes, Signs, false)->UseManualTime()->Iterations(9)->Unit(benchmark::kMillisecond);
BENCHMARK_CAPTURE(NewHeroes, Paintings, true)->UseManualTime()->Iterations(9)->Unit(benchmark::kMillisecond);

}  // namespace
