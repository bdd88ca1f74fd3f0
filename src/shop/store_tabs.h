// What differs between the four tabs of the store.
#pragma once

#include <functional>

#include "menu/game_control.h"
#include "shop/store.h"

struct StoreTab {
    const char* name;
    // Finds its part in a whole answer and gives what fills the tab with it; none when it can't be read.
    std::function<void()> (*read)(const std::string& answer);
    void (Game_Control::*check_prices)();
    std::vector<Ref<Item>> Store::*goods;
    Ref<Node> Store::*content, Store::*scroll, Store::*button, Store::*balance;
    int Store::*refreshes;
};
extern const std::array<StoreTab, 4> store_tabs;
const StoreTab* open_store_tab();        // none while all are loaded
int refresh_price(const StoreTab& tab);  // in crystals; each makes the next one dearer until the day ends

void mark_sold(Item& offer, bool sold);
