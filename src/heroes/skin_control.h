// Skins of heroes, and the three that are on sale today.
#pragma once

#include "engine/engine.h"

class Skin_Control : public Component {
public:
    static inline Ref<Skin_Control> SC;
    static inline int Skin_global_power = 0;  // skins bought; each makes all heroes 2 % stronger

    // The offers: hero type (0 for none), grade, skin 1 or 2, and not 0 once bought.
    std::array<int, 3> Sale_type{}, Sale_grade{}, Sale_Number{}, Sale_Sold{};

    // By offer: the hero in the skin, his avatar, his name, and what the skin gives.
    SCENE_MEMBERS(Nodes, Sale_Skin_Image, icon_sale_skin, Text_Skin_Sale_Name, Text_info_skin_sale)

    SCENE_NODES(Button_Skin_Sale, Text_Sale_Timer, Galka_Skin_1, Galka_Skin_2, Galka_Skin_3,
                Button_Purchase_skin_Akcia_1, Button_Purchase_skin_Akcia_2, Button_Purchase_skin_Akcia_3)

    // The window of the selected hero's skins: they flash when they are put on.
    SCENE_NODES(Particle_SelectSkin_1, Particle_SelectSkin_2, Particle_SelectSkin_3, Particle_SelectSkin_4)

    void ShowSkinsSale();
    void ShowButtons();
    void ShowPowerText();

protected:
    void wake() override { SC = this; }

private:
    void show_offer(int place) const;
};
