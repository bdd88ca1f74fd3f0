// The game's own store: four tabs of goods for gold, crystals, ingots and runes.
#pragma once

#include "engine/engine.h"

class Item;

class Store : public Component {
public:
    static inline Ref<Store> ST;
    static inline std::string SelectedStore = "All";  // the open tab, from "1" to "4"; "All" while all are loaded
    static inline bool is_loaded = false;             // all tabs have their goods of today
    static inline Ref<Item> SelectedSlot;             // the offer whose information is open

    // Refreshes of each tab that were bought today
    int StoreRefresh1 = 0, StoreRefresh2 = 0, StoreRefresh3 = 0, StoreRefresh4 = 0;

    // The goods of tabs 1, 2, 3 and 4
    std::vector<Ref<Item>> ListStore1, ListStore2, ListStoreArt, ListStoreSpecialEquip;

    // Prices of artefacts by their level
    int CostArtIngot1 = 0, CostArtIngot2 = 0, CostArtIngot3 = 0, CostArtIngot4 = 0;
    int CostArtCrystal1 = 0, CostArtCrystal2 = 0, CostArtCrystal3 = 0, CostArtCrystal4 = 0;
    std::vector<int> CostPurchaseSpecial_ice_fire;  // of special ones, in runes

    SCENE_NODES(Pref_Store,  // what the tabs are filled from
                ContentStore1, ContentStore2, ContentStore3, ContentStore4, ButtonStore1, ButtonStore2, ButtonStore3,
                ButtonStore4, Scroll_Store1, Scroll_Store2, Scroll_Store3, Scroll_Store4, StoreHaveGold,
                StoreHaveCrystal, StoreHaveIngot, StoreHaveRune)
    SCENE_NODES(Text_StoreCostBuy)
    // New goods for crystals. The first tab has them from a VIP level on.
    SCENE_NODES(Button_RefreshStore_root, Button_RefreshStore, Text_CrystalCostRefreshStore)

    void SwitchStore(const std::string& store);
    void show_purchase() const;  // the button that buys the selected offer, if the player can pay
    void M_PurchaseStoreItem();
    void CheckCostRefresh();
    void M_RefreshStore();

protected:
    void wake() override;
};
