// From the battle screen a battle can be fought again without going back to the menus.
#include "battle/elite_waves.h"
#include "battle/load_data_battle.h"
#include "engine/touch.h"
#include "net/send_data.h"
#include "skills/passive_control.h"

OPERATIONS(Battle_Control, Restart, SwitchWave, SwitchWaveWin, NextWaveButton)

void Battle_Control::Restart() {
    if (fingers.count() > 1 || victory_unreported) return;
    clear_field();
    cancel_calls<&Battle_Control::StartAnimWinUnit>();
    Passive_Control::PC->stop_tasks();
    LoadData_Battle::LB->hide_leaders();
    // After a victory a new battle begins; any other is fought again as it was.
    start(SendData::SD->fight_again(!Panel_Victory->shown()));
}

static void fight_wave(Battle_Control& battle, int number) {
    const auto waves = elite_waves();
    const bool known = number >= 1 && number <= std::ssize(waves);
    if (known && waves[number - 1].best == 0) return;  // it can't be won better
    Battle_Control::selected_wave = number;
    battle.Restart();
}

void Battle_Control::SwitchWave(int number) {
    if (fingers.count() <= 1 && !victory_unreported) fight_wave(*this, number);
}

void Battle_Control::SwitchWaveWin(int number) {
    if (number != selected_wave) SwitchWave(number);
}

// Goes round the waves to the first that isn't won. Of two waves it is always the other one.
static int wave_after(int current) {
    if (current < 1 || current > 3) return current;
    if (wave_count() == 2 && current < 3) return 3 - current;
    for (int next : {current % 3 + 1, (current + 1) % 3 + 1})
        if (!elite_waves()[next - 1].done) return next;
    return current;
}

void Battle_Control::NextWaveButton() {
    if (fingers.count() > 1 || victory_unreported) return;
    selected_wave = wave_after(selected_wave);
    Restart();
}
