#include "items/skin_control.h"

// Each offer has its bought mark or its purchase button.
void Skin_Control::ShowSkinsSale() {
    Ref<Node> bought[] = {Galka_Skin_1, Galka_Skin_2, Galka_Skin_3};
    Ref<Node> purchase[] = {Button_Purchase_skin_Akcia_1, Button_Purchase_skin_Akcia_2, Button_Purchase_skin_Akcia_3};
    for (int i = 0; i < 3; ++i) {
        bought[i]->show(Sale_Sold[i] != 0);
        purchase[i]->show(Sale_Sold[i] == 0);
    }
}

// Offers the selected hero's skins: to wear, to buy, or worn already.
void Skin_Control::ShowButtons() {}

// Shows the selected hero's skins and what they add to the stats.
void Skin_Control::ShowPowerText() {}
