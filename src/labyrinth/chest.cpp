#include "labyrinth/chest.h"

#include "labyrinth/tile_map_grid.h"
#include "menu/control_panel.h"

OPERATIONS(Chest, ShowPanelReward)

Task<> Chest::ShowPanelReward() {
    if (Control_Panel::ignores_presses()) co_return;
    TileMapGrid& run = *TileMapGrid::TMG;
    run.pause(true);
    run.Panel_reward->show();
    run.Panel_reward->play("open_panel");
    co_await seconds(0.15);
}
