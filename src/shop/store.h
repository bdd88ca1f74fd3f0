// The game's own store: four tabs of goods for gold, crystals, ingots and runes.
#pragma once

#include "engine/engine.h"

class Item;

class Store : public Component {
public:
    static inline Ref<Store> ST;
    static inline bool is_loaded = false;  // all tabs have their goods of today
    static inline Ref<Item> SelectedSlot;  // the offer whose information is open

    // Refreshes of each tab that were bought today
    int StoreRefresh1 = 0, StoreRefresh2 = 0, StoreRefresh3 = 0, StoreRefresh4 = 0;

    // The goods of tabs 1, 2, 3 and 4
    std::vector<Ref<Item>> ListStore1, ListStore2, ListStoreArt, ListStoreSpecialEquip;

    // Prices of artefacts by their level
    int CostArtIngot1 = 0, CostArtIngot2 = 0, CostArtIngot3 = 0, CostArtIngot4 = 0;
    int CostArtCrystal1 = 0, CostArtCrystal2 = 0, CostArtCrystal3 = 0, CostArtCrystal4 = 0;
    std::vector<int> CostPurchaseSpecial_ice_fire;  // of special ones, in runes

    SCENE_NODES(Text_StoreCostBuy)
    void show_purchase() const;  // the button that buys the selected offer, if the player can pay

protected:
    void wake() override;
};
