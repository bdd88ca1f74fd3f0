#include "modes/dungeon_control.h"

#include "modes/dungeon_camera_controller.h"

void DungeonControl::BuildDungeonTilemap(const std::string&) {}
void DungeonControl::DungeonAfkFormula(const std::string&) {}
void DungeonControl::DungeonFormation(const std::string&) {}
void DungeonControl::DungeonTimeAfkCheck(const std::string&) {}

// Counts the time away and the time to the next lamp.
void DungeonControl::TimerCheck() {}

// Offers lamps for sale while fewer than ten are held.
void DungeonControl::ButtonRootPurchaseColor() {}

// Shows whom the player is about to fight.
void DungeonControl::SelectEnemyDung() {}

// Celebrates the gem of a new depth.
void DungeonControl::VisualGetRewardGem() {}

void DungeonCameraController::ResetCameraState() {}

MEMBERS(DungeonControl, lamp_on, lamp_off, Plus_Button_color, Plus_Button_black, CollectGemMat)
OPERATIONS(DungeonControl, SelectEnemyDung)
MEMBERS(DungeonCameraController, minSize, maxSize)
