#include "settings/resize_game.h"

void ResizeGame::step() {
    if (std::exchange(lastScreenSize, display.window) == display.window) return;
    CanvasBlockGamePortrait->show(display.window.width < display.window.height);
}
