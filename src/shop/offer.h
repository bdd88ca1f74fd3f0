// An offer of the paid shop: what it brings, its price, and the button that buys it.
#pragma once

#include "engine/engine.h"

class Item;

class Offer : public Component {
public:
    SCENE_MEMBERS(std::string, product)                     // "crystal1"
    SCENE_MEMBERS(std::string, usual)                       // the same at its full price, while this one is cheaper
    SCENE_MEMBERS(std::vector<Ref<Item>>, Goods)            // cards of what it brings
    SCENE_NODES(Text_price, Text_usual_price, Text_points)  // the points count for the VIP level
    SCENE_NODES(Text_daily)                                 // of a month card: what comes every day
    SCENE_NODES(Text_guild_coins, Text_own_coins)           // of an offer for a guild

    void show_product(const std::string& key);  // another one in its place
    void Buy();

protected:
    void enabled() override { show_product(product); }  // the country may have become known
};

// Reward codes and counts, each on a card of its own; those that are left over are hidden.
void show_goods(const std::vector<Ref<Item>>& cards, const std::vector<std::array<int, 2>>& goods);
