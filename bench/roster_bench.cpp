// The roster must load at a cost in proportion to its size: 1,000 heroes take about ten times as long as 100, and a
// little more, because they outgrow the processor's cache.
#include <benchmark/benchmark.h>

#include "heroes/mastery_control.h"
#include "heroes/roster.h"
#include "heroes/skin_control.h"
#include "stage.h"

namespace {

struct RosterAnswer {
    Stage stage;
    LoadData* loads;
    std::string answer = "‗";

    explicit RosterAnswer(long heroes) {
        Node* asleep = stage.root->add_child();
        asleep->hide();
        loads = asleep->add<LoadData>();
        stage.add<Mastery_Control>();
        stage.add<Skin_Control>();
        Node* card = stage.root->add_child("Card");
        card->hide();
        Stage::fill(*card->add<Unit>(), *card);
        Game_Control::GC->Unit_Prefab = card;
        for (long id = 1; id <= heroes; ++id)
            answer += std::to_string(id) + "—" + std::to_string(id % 66 + 1) + "—7—80—9000—0—0—1000—100—50—100—5—0—";
    }
    ~RosterAnswer() {
        unload_scene(&stage.scene);
        advance(0);
    }

    void dismiss() {
        for (auto& hero : Game_Control::GC->All_Player_Units) hero->node()->destroy();
        Game_Control::GC->All_Player_Units.clear();
        for (auto& type : Mastery_Control::MC->All_Mastery_Units) type->Units.clear();
        advance(0);
    }
};

void LoadRoster(benchmark::State& state) {
    RosterAnswer roster(state.range(0));
    for (auto _ : state) {
        roster.loads->ParseStartValuesSecond(roster.answer);
        advance(0);
        state.PauseTiming();
        roster.dismiss();
        state.ResumeTiming();
    }
}
BENCHMARK(LoadRoster)->Arg(100)->Arg(1'000)->Unit(benchmark::kMillisecond);

}  // namespace
