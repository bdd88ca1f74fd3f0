// A frame must cost by what moves and what is seen, not by what exists: ten times the nodes take at most twice as long.
#include <benchmark/benchmark.h>

#include "engine/decimal.h"
#include "engine/engine.h"
#include "engine/screen.h"

namespace {

struct Mover : Component {
    void step() override {
        node()->position.x += 1;
        node()->opacity = 0.5f;
    }
    Task<> wait_long() { co_await seconds(1e9); }
};
MEMBERS(Mover)

// Panels of 100 cards each with a picture and a text; the first 20 panels are shown, the others lie behind them unseen.
struct BusyScene {
    static constexpr int panel_size = 100;
    static constexpr int shown_panels = 20, moving = 200;
    Scene& scene = add_scene("busy");
    Node* root = scene.add_root("root");

    explicit BusyScene(int nodes) {
        root->resize({1280, 720});
        for (int p = 0; p < nodes / panel_size; ++p) add_panel(p);
        for (int i = 0; i < moving; ++i) root->child(i % shown_panels)->child(i / shown_panels)->add<Mover>();
        advance(1 / 60.f);
    }
    ~BusyScene() {
        unload_scene(&scene);
        advance(0);
    }

    void add_panel(int number) {
        Node* panel = root->add_child("Panel");
        panel->resize({1280, 720});
        panel->show(number < shown_panels);
        for (int i = 1; i < panel_size; ++i) {
            Node* card = panel->add_child("Card");
            card->resize({60, 30});
            card->position = {float(i % 20) * 64 - 608, float(number % 20) * 36 - 342};
            if (i % 2) {
                card->picture = Picture("Card_" + std::to_string(i));
            } else {
                card->text = "Level " + std::to_string(i);
            }
        }
    }
};

void Frame(benchmark::State& state) {
    BusyScene scene(int(state.range(0)));
    for (auto _ : state) advance(1 / 60.f);
}
BENCHMARK(Frame)->Arg(2'000)->Arg(20'000);

void FrameWithWaitingTasks(benchmark::State& state) {
    BusyScene scene(2'000);
    auto* owner = scene.root->add<Mover>();
    for (int i = 0; i < state.range(0); ++i) owner->start(owner->wait_long());
    for (auto _ : state) advance(1 / 60.f);
}
BENCHMARK(FrameWithWaitingTasks)->Arg(0)->Arg(1'000);

void Draw(benchmark::State& state) {
    Screen screen(false);
    BusyScene scene(int(state.range(0)));
    for (auto _ : state) screen.draw();
}
BENCHMARK(Draw)->Arg(2'000)->Arg(20'000)->Unit(benchmark::kMillisecond);

// The damage of a blow, as battles reckon it.
template <class Number>
void Blow(benchmark::State& state) {
    Number damage = 1234, armour = 310, share = 25;
    for (auto _ : state) {
        benchmark::DoNotOptimize(damage);
        benchmark::DoNotOptimize(armour);
        Number left = damage * (Number(1) - armour / (armour + Number(1000))) + damage * share / Number(100);
        benchmark::DoNotOptimize(left);
    }
}
BENCHMARK(Blow<double>);
BENCHMARK(Blow<Decimal>);

}  // namespace

BENCHMARK_MAIN();
