#include "modes/dungeon_control.h"

#include "modes/dungeon_camera_controller.h"
#include "state/game_control.h"

// Counts the time away and the time to the next lamp.
void DungeonControl::TimerCheck() {}

// Lamps are for sale while fewer than ten are held. With all ten no time is gathered toward the next.
void DungeonControl::ButtonRootPurchaseColor() {
    const bool room = Dungeon_Try < 10;
    const auto& menu = *Game_Control::GC;
    enable(menu.Button_PurchaseLamp, room, menu.Button_blue, menu.Button_gray);
    Button_PurchaseLampRoot->takes_touches = room;
    Image_PurchaseLampRoot->picture = room ? Plus_Button_color : Plus_Button_black;
    if (!room) TimeRestore = 0;
}

// Shows whom the player is about to fight.
void DungeonControl::SelectEnemyDung() {}

// Celebrates the gem of a new depth.
void DungeonControl::VisualGetRewardGem() {}

void DungeonCameraController::ResetCameraState() {}

MEMBERS(DungeonControl, lamp_on, lamp_off, Plus_Button_color, Plus_Button_black, CollectGemMat)
OPERATIONS(DungeonControl, SelectEnemyDung)
MEMBERS(DungeonCameraController, minSize, maxSize)
