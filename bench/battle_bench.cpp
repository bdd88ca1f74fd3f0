// A whole battle must take less than a ten-thousandth of the time for which a player would watch it: about 5 ms for six
// against six, each with five skills. It costs in proportion to its blows.
#include <benchmark/benchmark.h>

#include "battle/random_fighters.h"

namespace {

void WholeBattle(benchmark::State& state, bool skilled) {
    double watched = 0;
    std::uint64_t number = 0;
    for (auto _ : state) {
        seed_random(++number);
        std::deque<std::string> passives;
        const int size = static_cast<int>(state.range(0));
        const std::vector<FighterStats> plain(size, {.Class = 2, .Accuracy = 90, .Evasion = 10, .Crit_Chance = 20});
        Fight fight{skilled ? random_side(size, passives) : plain, skilled ? random_side(size, passives) : plain};
        fix_random({});
        const double start = game_clock.now;
        fight.run_to_end();
        watched += game_clock.now - start;
    }
    state.counters["watched_s"] = benchmark::Counter(watched, benchmark::Counter::kAvgIterations);
}
BENCHMARK_CAPTURE(WholeBattle, Plain, false)->Arg(1)->Arg(6)->Unit(benchmark::kMillisecond);
BENCHMARK_CAPTURE(WholeBattle, FiveSkillsEach, true)->Arg(1)->Arg(6)->Unit(benchmark::kMillisecond);

}  // namespace
