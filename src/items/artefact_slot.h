// One place for an artefact: on the hero panel, for normal or special ones, and at the blacksmith's.
#pragma once

#include "engine/engine.h"

class Item;

class ArtefactSlot : public Component {
public:
    static inline Ref<ArtefactSlot> SelectedArtSlot;  // its artefact is shown or being chosen

    SCENE_MEMBERS(int, ArtefactType)  // 1 to 6
    Ref<Item> art;                    // none while empty
    bool set_check = false;           // its artefact is counted in a set

    SCENE_NODES(icon_Empty, icon_plus_emptyArt, Icon_Artefact, Text_Upgrade, Text_RootLevel_equip, dark_text_back,
                Artefact_class, Effect_art_class, Artefact_set_sprite, Artefact_set_back, Effect_art_set, Rarity_Effect,
                Mythic_Effect, Red_Point_slot_art)
    SCENE_NODES(Blink_color_Art, Particle_effect)  // when something is put on here

    // A tap: its window tells what the hero wears there, and what he could wear instead.
    void SelectType();
};
