#include "items/bag_cards.h"

#include "menu/control_panel.h"
#include "menu/game_control.h"

Ref<Item> copy_card(Ref<Node> prefab, Ref<Node> list) {
    Ref<Node> card = copy(prefab, list);
    if (auto* button = card->get<Control_Panel>()) button->Target = Game_Control::GC->Panel_Info_Bag;
    return card->get<Item>();
}

Ref<Item> add_bag_card(Ref<Node> prefab) { return copy_card(prefab, Game_Control::GC->Content_inventory); }
