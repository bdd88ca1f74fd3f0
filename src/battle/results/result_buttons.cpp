/*
 * Decides which buttons a victory offers. A table gives the ways on for each type of battle, and
 * offer() sets every group on or off, so nothing remains from an earlier choice.
 */
#include "battle/results/result_buttons.h"

#include "battle/battle_control.h"
#include "battle/battle_types.h"

namespace {

struct WaysOn {
    int battle_type;
    bool again = false, back = false, waves = false, tries = false;
};
constexpr WaysOn ways_on[] = {
    {.battle_type = campaign_battle, .again = true}, {.battle_type = arena_battle, .back = true},
    {.battle_type = dungeon_battle, .back = true},   {.battle_type = trial_battle, .back = true, .tries = true},
    {.battle_type = elite_battle, .waves = true},    {.battle_type = labyrinth_battle, .back = true},
    {.battle_type = boss_battle, .back = true}};

void offer(const Nodes& buttons, bool offered) {
    for (const auto& button : buttons) {
        // An invisible button must also stop taking touches, or it could still be pressed.
        button->opacity = offered ? 1 : 0;
        button->takes_touches = offered;
    }
}

void offer(const Battle_Control& battle, const WaysOn& mode) {
    offer({battle.Button_RestartWin, battle.Button_ExitToMenu, battle.icon_energy_win}, mode.again);
    offer({battle.Button_ExitToMenuDungeon}, mode.back);
    offer({battle.icon_trial_win}, mode.tries);
    offer({battle.Button_NextWave, battle.Button_RestartWave, battle.Button_ExitElite}, mode.waves);
}

}  // namespace

void offer_ways_on(const Battle_Control& battle, int battle_type) {
    const auto mode = std::ranges::find(ways_on, battle_type, &WaysOn::battle_type);
    // A type without an entry leaves the buttons as they are.
    if (mode != std::end(ways_on)) offer(battle, *mode);
}

// A mode made on the spot, outside the table. It withdraws the wave buttons that the elite mode
// offered before.
void offer_way_back(const Battle_Control& battle) { offer(battle, {.battle_type = 0, .back = true}); }
