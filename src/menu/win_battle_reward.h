// One place of the panel that shows what the player won.
#pragma once

#include "engine/engine.h"

class Item;

class Win_Battle_Reward : public Component {
public:
    SCENE_MEMBERS(int, sortNumber)    // its place among those shown
    SCENE_MEMBERS(Ref<Item>, Button)  // the card of lost souls

    SCENE_NODES(Text_count_reward, anim_reward, Icon_reward, Rarity_Effect, Mythic_Effect, Text_Level_equip,
                Artefact_class,  // also draws a hero that was won
                Artefact_set_sprite, dark_text_back)
};
