#include "shop/store.h"

MEMBERS(Store, CostPurchaseSpecial_ice_fire)

void Store::wake() {
    ST = this;
    is_loaded = false;
}
