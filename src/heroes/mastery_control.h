// Mastery: the bonuses that a player earns for all heroes of a type, and the sun that opens its places.
#pragma once

#include "heroes/mastery_unit.h"
#include "heroes/slot_mastery.h"

class Mastery_Control : public Component {
public:
    static inline Ref<Mastery_Control> MC;
    static inline Ref<Slot_Mastery> SelectedSlotMastery;  // the place that was pressed last

    std::vector<Ref<Mastery_Unit>> All_Mastery_Units;                 // by hero type - 1
    std::array<int, 10> CostUpgradeMastery{};                         // by the level that a place has
    SCENE_MEMBERS(std::vector<Ref<Slot_Mastery>>, All_Slots_Mastery)  // the six places of the hero panel

    SCENE_MEMBERS(std::vector<float>, FillCircle)     // how full a ring is, by level or tier
    SCENE_MEMBERS(std::vector<Picture>, Image_bonus)  // by bonus - 1
    SCENE_MEMBERS(std::vector<Picture>, Image_color)  // by colour, 0 for none
    Picture lock_black_spite{"Mastery_lock"};         // of a place that the sun hasn't opened
    // Of what is told of a bonus: in the colour of the class, and in another one.
    SCENE_MEMBERS(Colour, color_alpha_1, color_alpha_0)

    // On the hero panel. The lock tells when the campaign opens mastery.
    SCENE_NODES(Mastery_root, Mastery_root_lock, Text_SunLevel_root)
    SCENE_MEMBERS(Nodes, Sun_Stage_root)  // a picture for each level

    // The window of a place: what its pictures on the hero panel show, what its bonus does, and two things to buy.
    SCENE_NODES(Mastery_color_icon_root, Mastery_bonus_icon_root, Mastery_tier_icon_root, Mastery_tier_level_root)
    SCENE_NODES(Text_classMastery_root, Text_current_bonus_root, Text_mastery_bonus_color, Mastery_bonus_icon)
    SCENE_NODES(Mastery_upgrade_panel, Icon_Mastery_color_upgrade, Text_Need_UpgradeMastery, Text_Have_UpgradeMastery,
                Button_Upgrade_Mastery)
    SCENE_NODES(Mastery_change_panel, Icon_Mastery_color_change, Text_Need_ChangeMastery, Text_Have_ChangeMastery,
                Button_Change_Mastery)

    // The window of the sun.
    SCENE_MEMBERS(Nodes, Sun_Stage_best, Sun_Stage_current)
    SCENE_NODES(Text_best_progress, Text_current_progress, Text_Sun_Chance, Text_Need_Upgrade_Sun, Text_Have_Sun_root,
                Button_Upgrade_Sun, Sun_Upgrade_success, Sun_Upgrade_fail, sound_fail_sun_upgrade)

    // Works out what a place (1 to 6) gives. Loading shows nothing; `change` says that its heroes get new stats.
    void MasteryBonusLoad(Ref<Mastery_Unit> typeUnit, int slotMastery, int bonusMastery, int tier, bool is_load,
                          int colorMastery, bool change);
    void CheckStatMastery();
    void CheckStatusMasteryRoot();
    void CheckSun();
    void SunOpenWindow();

    void M_UpgradeMastery() { start(UpgradeMasteryRequest()); }
    void M_ChangeMastery() { start(ChangeMasteryRequest()); }
    void M_UpgradeSun() { start(UpgradeSunRequest()); }

    void show_selected_place();

protected:
    void wake() override;

private:
    Task<> UpgradeMasteryRequest();
    Task<> ChangeMasteryRequest();
    Task<> UpgradeSunRequest();
};

Ref<Mastery_Unit> mastery_of(const Unit& hero);  // none for an unknown type
void show_mastery(const Unit& hero);             // on the hero panel

// The price of a next step beside what the player has of it, and the button that takes the step. No price: it was the
// last one.
struct NextStep {
    Ref<Node> need, have, button;
    void show(std::optional<int> price, int owned) const;
};
