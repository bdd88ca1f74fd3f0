// The window of VIP levels: a page for each tells what it gives, and what is offered from then on.
#pragma once

#include "engine/engine.h"

class Item;
class Offer;

struct VipWindow {
    int CurrentVipLevel = 0;  // 0 to 15
    int CurrentVipPoints = 0;
    int NextVipPoints = 0;        // where the next level begins
    int currentFreePointVip = 0;  // free points collected so far
    int selectedWindowVip = 1;    // the level whose page is shown
    bool already_freeVipToday = false;
    // By VIP level - 1
    std::array<bool, 15> already_get_vip_gift{}, already_get_vip_purchase_1{}, already_get_vip_purchase_2{};

    // What the level gives elsewhere
    int ArenaTryFree = 2;        // free arena battles a day
    int bottleEnergyValue = 50;  // energy in a bottle
    int mineItemsValue = 1;      // hours of the dungeon's income in a mine item
    int bonus_goldUnit = 0;      // percent added to the chance that a fusion gives a gold hero

    Picture plus{"plus"}, up{"up"};  // marks of what a level adds and improves

    SCENE_NODES(Panel_VIP,
                // The level, also on the main screen
                Text_vip_points, Text_vip_points_root, Text_nextVipNeedPoints, Slider_vip, Slider_vip_root,
                Text_current_vip, Text_current_vip_root,
                // Free points
                Button_GetFreeVipPoints, Text_GetFreeVipPoints, Red_Point_VIP_Daily, Red_Point_FreeVipRoot,
                Red_Point_FreeVipRoot2,
                // The page: its gift and its two packs
                Next_vip, Prev_vip, Text_level_vip, Button_GetGift, Button_Purchase_VIP_1, Button_Purchase_VIP_2,
                Icon_Already_Received_Gift, Icon_Already_Received_VIP_1, Icon_Already_Received_VIP_2,
                Red_Point_VIP_Gift,
                // What the level gives in the guild and to who drinks energy
                Button_GetFreeTreeSkill, Red_Point_VIP_FreeTree, Text_Energy_info)
    SCENE_MEMBERS(std::vector<Ref<Item>>, Vip_gift)  // cards of what it holds
    SCENE_MEMBERS(Ref<Offer>, Vip_pack_1, Vip_pack_2)

    // Rows of privileges. The first ones can be marked as new or improved.
    SCENE_MEMBERS(Nodes, vip_bonus, Text_vip_bonus, vip_bonus_line, vip_bonus_circle, vip_bonus_plus)
};
