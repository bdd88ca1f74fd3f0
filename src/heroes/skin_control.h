// The looks of heroes, and the three skins that are on sale today.
#pragma once

#include "engine/engine.h"

class Unit;

class Skin_Control : public Component {
public:
    static inline Ref<Skin_Control> SC;
    static inline int Skin_global_power = 0;  // skins bought; each makes all heroes 2 % stronger

    // The offers: hero type (0 for none), grade, skin 1 or 2, and not 0 once bought.
    std::array<int, 3> Sale_type{}, Sale_grade{}, Sale_Number{}, Sale_Sold{};

    // By offer: the hero in the skin, his avatar, his name, and what the skin gives.
    SCENE_MEMBERS(Nodes, Sale_Skin_Image, icon_sale_skin, skin_info_image_sale, Text_Skin_Sale_Name,
                  Text_info_skin_sale)

    SCENE_NODES(Button_Skin_Sale, Text_Sale_Timer, Galka_Skin_1, Galka_Skin_2, Galka_Skin_3,
                Button_Purchase_skin_Akcia_1, Button_Purchase_skin_Akcia_2, Button_Purchase_skin_Akcia_3)

    // The window of the selected hero's looks: 0 is his own, victories bring skin 1, and 2 and 3 are bought.
    SCENE_NODES(Skin_Scroll_0, Skin_Scroll_1, Skin_Scroll_2, Skin_Scroll_3)
    SCENE_NODES(skin_info_image_1, skin_info_image_2, skin_info_image_3)  // avatars
    SCENE_NODES(Text_info_skin_1, Text_info_skin_2, Text_info_skin_3, Text_Bonus_Skins_Root)
    SCENE_NODES(Slider_Skin_free_open, Text_skin_progress)
    SCENE_NODES(Text_Selected_0, Text_Selected_1, Text_Selected_2, Text_Selected_3, Button_Select_Skin_0,
                Button_Select_Skin_1, Button_Select_Skin_2, Button_Select_Skin_3)
    SCENE_NODES(Button_Purchase_skin_1, Button_Purchase_skin_1_sale, Button_Purchase_skin_2,
                Button_Purchase_skin_2_sale)
    // A look flashes when it is put on; these count from 1, the pictures in them from 0.
    SCENE_NODES(SelectUnitAnim_1, SelectUnitAnim_2, SelectUnitAnim_3, SelectUnitAnim_4, Skin_Anim_0, Skin_Anim_1,
                Skin_Anim_2, Skin_Anim_3)
    SCENE_NODES(Particle_SelectSkin_1, Particle_SelectSkin_2, Particle_SelectSkin_3, Particle_SelectSkin_4)

    void ShowSkinsSale();
    void ShowButtons();    // what the selected hero wears, and what he could wear or the player buy
    void ShowPowerText();  // his looks, and what they add to the stats
    void ShowInfoSkin();
    void M_SelectSkin(int value);

protected:
    void wake() override { SC = this; }

private:
    void show_offer(int place) const;
    Task<> SelectSkinRequest(int value);
    void put_on(Unit& hero, int look);
};
