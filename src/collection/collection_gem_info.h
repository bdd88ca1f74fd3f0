// One gem of the collection: four depths of the dungeon.
#pragma once

#include "engine/engine.h"

class CollectionGemInfo : public Component {
public:
    int level = 0;                        // depths collected, 0 to 4
    SCENE_MEMBERS(int, collected_number)  // the first of its depths

    // Black_Gem covers what is missing; a line marks one, two or three depths.
    SCENE_NODES(Gem_sprite, Black_Gem, Light_gem, Block_gem_line_1, Block_gem_line_2, Block_gem_line_3,
                Text_collect_gem)

    void OpenInfoGem();
};
