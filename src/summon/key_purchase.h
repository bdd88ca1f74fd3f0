// Chests: their odds, the keys that open them, and the panel that sells keys.
#pragma once

#include "engine/engine.h"

struct KeyPurchase {
    std::array<int, 3> costChest{};  // one key: bronze in hearts, silver and gold in crystals
    int freeSummon = 0;              // 1: a silver chest opens without a key

    SCENE_NODES(Button_Summon_bronze_x1, Button_Summon_bronze_x10, Button_Summon_silver_x1, Button_Summon_silver_x10,
                Button_Summon_gold_x1, Button_Summon_gold_x10)
    SCENE_NODES(Text_top_info_chest, Text_info_chest_chance1Star, Text_info_chest_chance2Star,
                Text_info_chest_chance3Star, Text_info_chest_chanceGold)
    SCENE_NODES(Panel_Purchase_Keys, Icon_Key_Purchase, Text_Have_Key, Text_cost_key, Text_total_cost_key, Text_AddKey,
                Slider_Purchase_Key, Button_Minus_Purchase_Key, Button_Plus_Purchase_Key, Button_Purchase_Keys)
    SCENE_MEMBERS(Nodes, icon_summon_cost)
};
