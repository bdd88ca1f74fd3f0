// The chest that opens on the summon screen, with the cards of the heroes who come out of it.
#pragma once

#include "engine/engine.h"

class ChestOpen_anim : public Component {
public:
    static inline Ref<ChestOpen_anim> COA;
    static inline int CurrentBox = 0;   // 0 bronze, 1 silver, 2 gold
    static inline int CountSummon = 0;  // heroes in it

    PictureTable BoxClose{"Chest", 3}, BoxOpen{"Chest_open", 3}, Box_Mask{"Chest_light", 3};
    SCENE_NODES(Mask_Light, Units_summon_anim)

    void stand_closed();  // opens by itself

    // Called by clips.
    void ChangeImage();  // it opens
    void ShowHero(int number);

protected:
    void wake() override { COA = this; }
};
