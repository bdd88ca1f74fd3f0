// The blacksmith makes one better artefact out of ten.
#pragma once

#include "items/artefact_slot.h"

class Blacksmith : public Component {
public:
    static inline Ref<Blacksmith> Blck;
    static inline int SelectedRare = 2;     // rarity of the artefact to be made, 2 to 6
    static inline bool ShowMythic = false;  // a mythic one was made; the reward panel dresses it once

    SCENE_MEMBERS(std::vector<Ref<ArtefactSlot>>, Blacksmith_Slot)  // the ten that are given away
    Ref<ArtefactSlot> Selected_Blacksmith_Slot;                     // the one being filled
    std::vector<Ref<Item>> ListSelectItem;                          // what may go into them
    SCENE_NODES(Bottom_Panel)

    void SelectRare(int value);

protected:
    void wake() override {
        Blck = this;
        SelectedRare = 2;
    }
};
