// Moves the view over the dungeon: drag to pan, pinch or wheel to zoom. Switched off while a panel covers it.
#pragma once

#include "engine/engine.h"

class DungeonCameraController : public Component {
public:
    float minSize = 1.4f, maxSize = 34;  // half the height that is seen, in cells

    void ResetCameraState();  // forgets the fingers and stops where it is
};
