// Battles that the heroes fight by themselves, on levels that the player has won with all stars: as many at once as he
// has energy and passes for. A level's box shows either the level or the choice of them.
#pragma once

#include "campaign/campaign_map.h"
#include "menu/quantity_choice.h"

struct AutoBattles {
    CampaignMap map;
    const char* method;
    int passes;  // for one
    int kinds;   // of goods that they can bring
    bool short_numbers;
    QuantityChoice choice;
    Ref<Node> passes_text, info;
    const Nodes& cards;  // of what they have brought, by kind

    void show_price() const;
    void offer() const;          // as many as can be paid, beginning with one
    void clear_rewards() const;  // of the last battles
    void prepare_next() const;   // while the rewards appear one by one
};
AutoBattles normal_auto_battles();
AutoBattles elite_auto_battles();

// The player has gained levels in them. It covers the map until he closes it.
void announce_player_level(int before, int level);
