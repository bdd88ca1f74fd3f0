#include "settings/resize_game.h"

#include "menu/game_control.h"

// Messages take the new width, and the chat shows the newest ones again.
static void scroll_chat_down() {
    const Ref<Game_Control> menu = Game_Control::GC;
    if (!menu) return;
    for (auto& list : {menu->Scroll_View_Chat_Global, menu->Scroll_View_Chat_Guild, menu->Scroll_View_Chat_Player}) {
        list->scroll->position.y = 0;
        list->scroll->stop();
    }
}

void ResizeGame::step() {
    if (std::exchange(lastScreenSize, display.window) == display.window) return;
    scroll_chat_down();
    CanvasBlockGamePortrait->show(display.window.width < display.window.height);
}
