/*
 * Opens the reward window with its sound and pauses the run behind it, unless presses are being
 * ignored just then.
 */
#include "labyrinth/chest.h"

#include "labyrinth/tile_map_grid.h"
#include "menu/control_panel.h"
#include "settings/music.h"

OPERATIONS(Chest, ShowPanelReward)

Task<> Chest::ShowPanelReward() {
    if (Control_Panel::ignores_presses()) co_return;
    TileMapGrid& run = *TileMapGrid::TMG;
    run.pause(true);
    run.Panel_reward->show();
    run.Panel_reward->play("open_panel");
    Music::play_sound(node());
    co_await seconds(0.15);
}
