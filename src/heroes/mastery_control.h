// Mastery: the bonuses that a player earns for all heroes of a type, and the sun that opens its places.
#pragma once

#include "heroes/mastery_unit.h"
#include "heroes/slot_mastery.h"

class Mastery_Control : public Component {
public:
    static inline Ref<Mastery_Control> MC;

    std::vector<Ref<Mastery_Unit>> All_Mastery_Units;                 // by hero type - 1
    std::array<int, 10> CostUpgradeMastery{};                         // by the level that a place has
    SCENE_MEMBERS(std::vector<Ref<Slot_Mastery>>, All_Slots_Mastery)  // the six places of the hero panel

    SCENE_MEMBERS(std::vector<float>, FillCircle)     // how full a ring is, by level or tier
    SCENE_MEMBERS(std::vector<Picture>, Image_bonus)  // by bonus - 1
    SCENE_MEMBERS(std::vector<Picture>, Image_color)  // by colour, 0 for none

    // Works out what a place (1 to 6) gives. Loading shows nothing; `change` says that its heroes get new stats.
    void MasteryBonusLoad(Ref<Mastery_Unit> typeUnit, int slotMastery, int bonusMastery, int tier, bool is_load,
                          int colorMastery, bool change);
    void CheckStatMastery();
    void CheckSun();

protected:
    void wake() override;
};

void show_mastery(const Unit& hero);  // on the hero panel
