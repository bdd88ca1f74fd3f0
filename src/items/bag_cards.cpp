/*
 * Copies card templates into lists, directs each copy's button, where it has one, to the bag's
 * information panel, and marks soul cards by class and gold.
 */
#include "items/bag_cards.h"

#include "menu/control_panel.h"
#include "menu/game_control.h"

Ref<Item> copy_card(Ref<Node> prefab, Ref<Node> list) {
    Ref<Node> card = copy(prefab, list);
    if (auto* button = card->get<Control_Panel>()) button->Target = Game_Control::GC->Panel_Info_Bag;
    return card->get<Item>();
}

// Icon and frame are set both ways, so a card marked before can be marked again.
void mark_soul(Item& card, int hero_class, bool gold) {
    const Game_Control& menu = *Game_Control::GC;
    card.art_class_bonus = hero_class;
    card.Class_icon->show(hero_class != 0);
    card.Class_icon->picture = menu.Class_Units_Image_small[hero_class - 1];
    card.is_goldUnit = gold;
    card.Gold_ramka->show(gold);
    card.RamkaEllipse->picture = gold ? menu.Gold_unit_sprite : menu.NotGold_unit_sprite;
}

Ref<Item> add_bag_card(Ref<Node> prefab) { return copy_card(prefab, Game_Control::GC->Content_inventory); }
