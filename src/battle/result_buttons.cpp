/*
 * Chooses which buttons a battle's end offers. offer_ways_on looks up the battle type in a table
 * of flags, and each flag shows or hides one group of buttons; offer_way_back passes flags of its
 * own that leave only the way back.
 */
#include "battle/result_buttons.h"

#include "battle/battle_control.h"

namespace {

struct WaysOn {
    int battle_type;
    bool again = false, back = false, waves = false, tries = false;
};
constexpr WaysOn ways_on[] = {{.battle_type = 1, .again = true}, {.battle_type = 2, .back = true},
                              {.battle_type = 3, .back = true},  {.battle_type = 4, .back = true, .tries = true},
                              {.battle_type = 5, .waves = true}, {.battle_type = 6, .back = true},
                              {.battle_type = 7, .back = true}};

void offer(const Nodes& buttons, bool offered) {
    for (const auto& button : buttons) {
        button->opacity = offered ? 1 : 0;
        // Opacity only changes the look, so touches are switched along with it.
        button->takes_touches = offered;
    }
}

void offer(const Battle_Control& battle, const WaysOn& mode) {
    // Each group is set on every call, which undoes an earlier offer.
    offer({battle.Button_RestartWin, battle.Button_ExitToMenu, battle.icon_energy_win}, mode.again);
    offer({battle.Button_ExitToMenuDungeon}, mode.back);
    offer({battle.icon_trial_win}, mode.tries);
    offer({battle.Button_NextWave, battle.Button_RestartWave, battle.Button_ExitElite}, mode.waves);
}

}  // namespace

void offer_ways_on(const Battle_Control& battle, int battle_type) {
    const auto mode = std::ranges::find(ways_on, battle_type, &WaysOn::battle_type);
    // An unlisted type leaves the buttons as they were.
    if (mode != std::end(ways_on)) offer(battle, *mode);
}

void offer_way_back(const Battle_Control& battle) { offer(battle, {.battle_type = 0, .back = true}); }
