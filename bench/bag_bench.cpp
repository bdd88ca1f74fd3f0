// Equipment must load at a cost in proportion to its number: 3,000 artefacts take three times as long as 1,000.
#include <benchmark/benchmark.h>

#include "heroes/unit.h"
#include "stage.h"

namespace {

// Times how artefacts are loaded from one long answer. A Bag writes that answer and makes its
// heroes once. Each round then passes the answer to GetInventoryArt, calls UnitGetArtefact and
// advances, all on the clock, and empty() clears both lists of cards while the clock stands still,
// so that the next round begins without them.
struct Bag {
    Stage stage;
    LoadData load;
    std::string answer = "⌓";

    explicit Bag(long artefacts) {
        Inventory::Inv->UnitArtifacts.clear();
        // The field id / 3 stays within 0 to artefacts / 3, so each value but 0 equals the Unit_ID
        // of a hero made below: 3, 4 and 5 give 1, while 1 and 2 give 0.
        for (long id = 1; id <= artefacts; ++id)
            answer += std::to_string(id) + "—" + std::to_string(id % 25 + 1) + "—" + std::to_string(id % 6 + 1) +
                      "—4—" + std::to_string(id / 3) + "—2—10—1—5—2—5—0—0—0—0—12.5—20—0—0—";
        for (long id = 1; id <= artefacts / 3; ++id) {
            auto* hero = stage.root->add_child()->add<Unit>();
            hero->Unit_ID = int(id);
            Game_Control::GC->All_Player_Units.push_back(hero);
        }
    }
    ~Bag() {
        unload_scene(&stage.scene);
        advance(0);
    }

    void empty() {
        for (auto* cards : {&Inventory::Inv->All_Inventory_Art, &Inventory::Inv->All_Inventory_ArtEquip}) {
            for (auto& card : *cards) card->node()->destroy();
            cards->clear();
        }
        advance(0);
    }
};

void LoadArtefacts(benchmark::State& state) {
    Bag bag(state.range(0));
    for (auto _ : state) {
        bag.load.GetInventoryArt(bag.answer);
        bag.load.UnitGetArtefact();
        advance(0);
        state.PauseTiming();
        bag.empty();
        state.ResumeTiming();
    }
}
BENCHMARK(LoadArtefacts)->Arg(1'000)->Arg(3'000)->Unit(benchmark::kMillisecond);

}  // namespace
