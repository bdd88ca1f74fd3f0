// A whole battle must take less than a ten-thousandth of the time for which a player would watch it: about 5 ms for six
// against six. It costs in proportion to its blows.
#include <benchmark/benchmark.h>

#include "battle/fight.h"

namespace {

void WholeBattle(benchmark::State& state) {
    const std::vector<FighterStats> side(state.range(0),
                                         {.Class = 2, .Accuracy = 90, .Evasion = 10, .Crit_Chance = 20});
    double watched = 0;
    for (auto _ : state) {
        Fight fight{side, side};
        fix_random({});
        const double start = game_clock.now;
        fight.run_to_end();
        watched += game_clock.now - start;
    }
    state.counters["watched_s"] = benchmark::Counter(watched, benchmark::Counter::kAvgIterations);
}
BENCHMARK(WholeBattle)->Arg(1)->Arg(6)->Unit(benchmark::kMillisecond);

}  // namespace
