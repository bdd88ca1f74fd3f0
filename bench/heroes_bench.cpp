// A whole roster is calculated within one frame: when the game has loaded, and with each artefact that is collected.
#include <benchmark/benchmark.h>

#include "collection/collection.h"
#include "heroes/evolution/evolution_info_tree.h"
#include "heroes/hero_stat_calculator.h"
#include "heroes/mastery_control.h"
#include "menu/game_control.h"

// Times calculate_own over a whole roster. This sets up the menu, collection and masteries first,
// then gives each hero a type and that type's basic values; RosterStats goes through all of them
// in each round, so the time shown is for the roster and not for one hero.
static void fill_roster(Node& root, int heroes) {
    Game_Control& menu = *root.add<Game_Control>();
    root.add<Collection>();
    // All 66 entries point to the same Mastery_Unit, so a change to one shows in all.
    root.add<Mastery_Control>()->All_Mastery_Units.assign(66, root.add<Mastery_Unit>());
    for (int i = 0; i < heroes; ++i) {
        auto* hero = root.add_child()->add<Unit>();
        // Types run from 1 to 66 and start over: of 1,000 heroes, types 1 to 10 get 16 each and
        // the others 15.
        hero->Type = i % 66 + 1, hero->Grade = 24, hero->Star = 10, hero->Level = 100;
        const EvolutionInfoTree& type = *menu.AllUnits_Evol[hero->Type];
        hero->HP_Basic = type.basic_hp, hero->Damage_Basic = type.basic_damage;
        hero->Defense_Basic = type.basic_defense, hero->Speed_Basic = type.basic_speed;
        menu.All_Player_Units.push_back(hero);
    }
}

static void RosterStats(benchmark::State& state) {
    Scene& scene = add_scene("roster");
    fill_roster(*scene.add_root("root"), int(state.range(0)));
    for (auto _ : state)
        for (const auto& hero : Game_Control::GC->All_Player_Units) HeroStatCalculator::calculate_own(hero);
    unload_scene(&scene);
    advance(0);
}
BENCHMARK(RosterStats)->Arg(1000)->Unit(benchmark::kMillisecond);
