// The tabs of the bag, and opening it.
#include "items/blacksmith.h"
#include "menu/control_panel.h"
#include "menu/game_control.h"
#include "menu/switch_button.h"

// The blacksmith opens the bag with a number of its own and passes over show_tab, so the frame for
// sorting by rarity follows this tab only in the ordinary bag.
static constexpr int artefact_tab = 3;

static void show_tab(int tab, bool fade_in) {
    auto& menu = *Game_Control::GC;
    // Set before SortInventory runs, so a fill that fades in finds the flag cleared and a plain
    // one finds it set.
    Game_Control::stopCorountineSmoothInv = !fade_in;
    menu.ramka_for_equip_sort->show(tab == artefact_tab);
    // Every change of tab puts the marker back on entry 0; otherwise a rarity chosen on the former
    // tab would still look selected.
    lay_behind(menu.Selected_Ramka_Sort_equip_inv, at(menu.Inventory_sort_equip, 0));  // all rarities
    menu.SortInventory(tab, fade_in);
}

void SwitchButton::SwitchInventory(int value) {
    if (SelectedInventory == this) return;
    SelectedInventory = this;
    lay_behind(Game_Control::GC->Selected_inventory, node());
    show_tab(value, false);
}

void SwitchButton::OpenInventoryFromRoot() {
    auto& menu = *Game_Control::GC;
    menu.ArtFromSelectToInv();
    // Returns to the tab that was pressed last. Until one has been pressed SelectedInventory is
    // null, and tab 0 opens.
    show_tab(SelectedInventory ? SelectedInventory->ValueSwitch : 0, true);
    menu.start(menu.RefreshScroll(menu.Scroll_bag_inventory));
}

void SwitchButton::OpenInventoryFromBlacksmith(int value) {
    constexpr int what_he_needs = 4;
    auto& menu = *Game_Control::GC;
    // Has to be noted before the player picks a card, because SelectBlacksmithEquip lays the
    // chosen artefact into this slot.
    Blacksmith::Blck->Selected_Blacksmith_Slot = at(Blacksmith::Blck->Blacksmith_Slot, value);
    menu.ArtFromSelectToInvBlacksmith();
    Game_Control::stopCorountineSmoothInv = true;
    menu.SortInventory(what_he_needs, false);
    menu.start(menu.RefreshScroll(menu.Scroll_bag_inventoryBlacksmith));
}

ENGINE_AT_START(panel_endings()["Panel_Bag"] = [] { Game_Control::stopCorountineSmoothInv = true; };)

OPERATIONS(SwitchButton, SwitchInventory, OpenInventoryFromRoot, OpenInventoryFromBlacksmith)
