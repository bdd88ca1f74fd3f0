#include "items/bag_cards.h"

#include "menu/control_panel.h"
#include "menu/game_control.h"

Ref<Item> add_bag_card(Ref<Node> prefab) {
    auto& menu = *Game_Control::GC;
    Ref<Node> card = copy(prefab, menu.Content_inventory);
    if (auto* button = card->get<Control_Panel>()) button->Target = menu.Panel_Info_Bag;
    return card->get<Item>();
}
