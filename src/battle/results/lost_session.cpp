// The battle stands still for good, under a notice that only leads out of the program.
#include "battle/battle_control.h"
#include "engine/screen.h"

OPERATIONS(Battle_Control, ExitGame)

void Battle_Control::AnotherDeviceEnter() {
    freeze_units();
    Canvas_AnotherDeviceEnter->show();
}

void Battle_Control::BlockGame() {
    freeze_units();
    Canvas_BlockGame->show();
}

void Battle_Control::ExitGame() { close_window(); }

void Battle_Control::freeze_units() {
    for (auto& unit : Units_anim)
        if (unit) unit->animator->speed = 0;
}
