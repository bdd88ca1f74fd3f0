// The window of a level over its map.
#include "menu/control_panel.h"
#include "menu/game_control.h"
#include "story/story.h"

ENGINE_AT_START({
    auto& prepare = panel_preparations();
    prepare["Panel_Select_Level_Map"] = [](Control_Panel& button) {
        button.cover(Game_Control::GC->Canvas_Map);
        return true;
    };
    prepare["Panel_Select_Level_Map_Elite"] = [](Control_Panel& button) {
        button.cover(Game_Control::GC->Canvas_Map_Elite);
        return true;
    };
    // The tutorial waits for the level to be tapped again.
    panel_endings()["Panel_Select_Level_Map"] = [] {
        Story::move_on({{2, 1}, {8, 7}, {14, 13}, {21, 20}, {26, 25}, {31, 30}});
    };
})
