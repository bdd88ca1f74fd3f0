// Takes many artefacts apart at once: all of the bag that have one of the chosen rarities, types and sets.
#pragma once

#include "items/item.h"

class Control_Panel;

// A rarity, a type or a set that can be chosen.
class MassDismantleObject : public Component {
public:
    SCENE_MEMBERS(int, number)  // 0 stands for all of its row
    bool is_active = false;
    SCENE_NODES(Galka)

    void choose(bool chosen);

    // Taps, by row.
    void ChangeRare();
    void ChangeType();
    void ChangeSet();
};

class MassDismantle : public Component {
public:
    static inline Ref<MassDismantle> MD;

    using Row = std::vector<Ref<MassDismantleObject>>;
    SCENE_MEMBERS(Row, Array_All_Rare, Array_All_Type, Array_All_Set)  // each begins with "all"
    SCENE_MEMBERS(Colour, color_enable_sprite, color_disable_sprite)
    std::vector<Ref<Item>> List_selected_equipment;
    SCENE_NODES(Text_dismantle_count, Button_StartMassDismantle)
    SCENE_MEMBERS(Ref<Control_Panel>, Button_CloseMassDismantle)

    void FindEquipment();
    void ClearMassDismantle();  // nothing is chosen
    void StartDismantle();

protected:
    void wake() override { MD = this; }

private:
    Task<> StartMassDismantleRequest();
};
