#include "shop/store.h"

MEMBERS(Store, CostPurchaseSpecial_ice_fire)
OPERATIONS(Store, SwitchStore, CheckCostRefresh)

void Store::wake() {
    ST = this;
    is_loaded = false;
    SelectedStore = "All";
}

void Store::SwitchStore(const std::string& store) { SelectedStore = store; }

// Each refresh of a tab costs 100 crystals more than the one before.
void Store::CheckCostRefresh() {
    const std::map<std::string, int> refreshes = {
        {"1", StoreRefresh1}, {"2", StoreRefresh2}, {"3", StoreRefresh3}, {"4", StoreRefresh4}};
    auto tab = refreshes.find(SelectedStore);
    if (tab != refreshes.end()) Text_CrystalCostRefreshStore->text = std::to_string(100 * tab->second + 100);
}
