// The blacksmith forges one artefact out of ten of the rarity below.
#pragma once

#include "items/artefact_slot.h"
#include "items/item.h"

class Blacksmith : public Component {
public:
    static inline Ref<Blacksmith> Blck;
    static inline int SelectedRare = 2;  // rarity of the artefact to be made, 2 to 6

    using Slots = std::vector<Ref<ArtefactSlot>>;
    SCENE_MEMBERS(Slots, Blacksmith_Slot)        // the ten that are given away
    Ref<ArtefactSlot> Selected_Blacksmith_Slot;  // the one being filled
    std::vector<Ref<Item>> ListSelectItem;       // what may go into any
    static bool takes(const Item& artefact) { return artefact.art_rarity == SelectedRare - 1; }

    SCENE_MEMBERS(Nodes, Rare_blacksmith)  // a tab for each rarity
    SCENE_NODES(Ramka_Selected_Rare, Panel_BagBlacksmith, Text_NotEnought10, Button_CreateItem_Auto)

    // What may come out, with its chance: by type and by class from 1, and the same in the order in which it is shown.
    SCENE_NODES(Bottom_Panel)
    SCENE_MEMBERS(Slots, Slot_Blacksmith_Final_original, Class_Final_original, Slot_Blacksmith_Final, Class_Final)
    SCENE_NODES(Text_cost_blacksmith_upgrade, Button_CreateItem)

    void SelectRare(int value);
    void AutoCreate();             // any ten that fit
    void SelectBlacksmithEquip();  // the artefact whose information is open goes into the selected slot
    void M_CreateItem();

protected:
    void wake() override {
        Blck = this;
        SelectedRare = 2;
    }

private:
    void begin_anew();  // with empty slots
    bool is_full() const;
    void show_chances();
    Task<> CreateItem();
};
