// The window of a level over its map.
#include "menu/control_panel.h"
#include "story/story.h"

// The tutorial waits for the level to be tapped again.
ENGINE_AT_START(panel_endings()["Panel_Select_Level_Map"] = [] {
    Story::move_on({{2, 1}, {8, 7}, {14, 13}, {21, 20}, {26, 25}, {31, 30}});
};)
