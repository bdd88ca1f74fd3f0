// Covers the game while its window is taller than wide: there it would be too small to play.
#pragma once

#include "engine/engine.h"
#include "engine/screen.h"

class ResizeGame : public Component {
public:
    SCENE_NODES(CanvasBlockGamePortrait)

protected:
    void first_step() override { lastScreenSize = display.window; }
    void step() override;

private:
    PixelSize lastScreenSize;
};
