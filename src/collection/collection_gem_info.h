// Gems, each of four depths of the dungeon: a place in the collection, and the find of one.
#pragma once

#include "engine/engine.h"

class CollectionGemInfo : public Component {
public:
    int level = 0;  // depths collected, 0 to 4

    // Black_Gem covers what is missing; a line marks one, two or three depths.
    SCENE_NODES(Gem_sprite, Black_Gem, Light_gem, Block_gem_line_1, Block_gem_line_2, Block_gem_line_3,
                Text_collect_gem)

    void OpenInfoGem();
};

// Of the window that shows a new gem: it takes on its colours in the course of the clip.
class DisableGemMaterial : public Component {
public:
    void DisableMaterial();
};
