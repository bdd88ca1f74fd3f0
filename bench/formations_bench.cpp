// A formation opens beside a roster of 1,000 heroes, and closes again, within one frame each.
#include <benchmark/benchmark.h>

#include "formations/formation_stage.h"
#include "heroes/mastery_control.h"
#include "heroes/roster.h"
#include "heroes/skin_control.h"

namespace {

// Times how a formation opens beside a long roster. The constructor sets up the scrolled grid, the
// card that serves as Unit_Prefab and the heroes, and fills the slots of a squad, all before the
// first round. Each round opens the selection on the clock and closes it off the clock, so that
// the next one starts from a closed formation again.
struct Roster : FormationStage {
    explicit Roster(int heroes) {
        add<Mastery_Control>();
        add<Skin_Control>();
        menu.Panel_Heroes->resize({1280, 720});
        menu.Scroll_units->set_parent(menu.Panel_Heroes);
        menu.Content_Army->set_parent(menu.Scroll_units);
        menu.Scroll_units->scroll->vertical = true;
        menu.Scroll_units->stretch->lower_left = {};
        menu.Content_Army->layout->kind = Layout::grid;
        menu.Content_Army->layout->cell = {120, 156};
        menu.Content_Army->layout->fit = true;
        menu.Player_Slot_Map_root->resize({704, 560});

        Node* card = root->add_child("Card");
        card->hide();
        fill(*card->add<Unit>(), *card);
        menu.Unit_Prefab = card;
        for (int id = 1; id <= heroes; ++id) add_to_roster({.id = id, .type = id % 66 + 1, .grade = id % 27});
        for (auto& hero : menu.All_Player_Units) hero->node()->show();
        // Takes the first heroes of the list without a check, so a Roster needs at least
        // squad_size of them.
        for (std::size_t i = 0; i < squad_size; ++i) menu.All_Player_Units[i]->AddUnitInBattleSlot({}, true);
        advance(0.02f);
    }
    ~Roster() {
        unload_scene(&scene);
        advance(0);
    }
};

void OpenFormation(benchmark::State& state) {
    Roster roster(static_cast<int>(state.range(0)));
    for (auto _ : state) {
        roster.menu.FromMapToSelectUnit();
        advance(0.02f);
        // Only the opening and the advance after it count; closing has an advance of its own,
        // which stays out of the time.
        state.PauseTiming();
        roster.menu.BackFromSelectUnitBattle(false);
        advance(0.02f);
        state.ResumeTiming();
    }
}
BENCHMARK(OpenFormation)->Arg(1'000)->Unit(benchmark::kMillisecond);

}  // namespace
