/*
 * Switches the tabs of the game's own store and works out what new goods for a tab cost.
 * SelectedStore holds the name of the open tab, and open_store_tab() finds its row in store_tabs,
 * whose member pointers lead to the tab's nodes and refresh count. A name without a row gives
 * null, and the callers stop there.
 */
#include "shop/store.h"

#include "menu/control_panel.h"
#include "shop/iap_control.h"
#include "shop/products.h"
#include "shop/store_tabs.h"
#include "shop/vip_levels.h"

OPERATIONS(Store, SwitchStore)

void Store::wake() {
    ST = this;
    // These two are static and would otherwise keep the values of an earlier Store.
    is_loaded = false;
    SelectedStore = "All";
    CostPurchaseSpecial_ice_fire = shop_rules().special_equipment;
}

const StoreTab* open_store_tab() {
    const auto tab = std::ranges::find(store_tabs, Store::SelectedStore, &StoreTab::name);
    return tab == store_tabs.end() ? nullptr : &*tab;
}

void Store::SwitchStore(const std::string& store) {
    if (SelectedStore == store) return;
    SelectedStore = store;
    const StoreTab* open = open_store_tab();
    if (!open) return;
    for (const StoreTab& tab : store_tabs) {
        const bool chosen = &tab == open;
        (this->*tab.button)->picture = Picture(chosen ? "Button_yellow" : "Button_blue");
        (this->*tab.balance)->show(chosen);
        (this->*tab.scroll)->show(chosen);
    }
    const bool first = open == &store_tabs[0];
    // The first tab offers its refresh only from vip_of_first_refresh on; the others offer it to
    // everyone.
    Button_RefreshStore_root->show(!first || IAP_Control::IAPC->CurrentVipLevel >= vip_of_first_refresh);
}

// Rises with each refresh bought today: 100 for the first, 200 for the second, 400 after three.
int refresh_price(const StoreTab& tab) { return 100 * (*Store::ST.*tab.refreshes) + 100; }

void Store::CheckCostRefresh() {
    const StoreTab* tab = open_store_tab();
    if (!tab) return;
    const int price = refresh_price(*tab);
    Text_CrystalCostRefreshStore->text = std::to_string(price);
    enable(Button_RefreshStore,
           Game_Control::GC->mark_price(Text_CrystalCostRefreshStore, price, Game_Control::Crystals));
}

// The time until there are new goods anyway runs while the player thinks about it.
ENGINE_AT_START({
    panel_preparations()["Panel_StoreRefresh"] = [](Control_Panel&) {
        // Done on every opening, because the price depends on the tab and on the refreshes already
        // bought.
        Store::ST->CheckCostRefresh();
        Game_Control::GC->SwitchStoreTimer(true);
        return true;
    };
    panel_endings()["Panel_StoreRefresh"] = [] { Game_Control::GC->SwitchStoreTimer(false); };
})
