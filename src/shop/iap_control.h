// The paid shop: offers, month cards, progress passes, permanent keys, and the VIP level with its privileges.
#pragma once

#include "engine/engine.h"

class Item;

class IAP_Control : public Component {
public:
    static inline Ref<IAP_Control> IAPC;
    static inline int SelectedSlotPurchaseSkinFromHeroPanel = 0;  // today's offer that the window of skins sells

    // The VIP window: its gift, offers and privileges. The player's own level gives its bonuses if they are checked.
    void ShowVIP_privilege(bool checkBonusVip);

    // The shop's tabs: gold for crystals, which the player can pay or not, and offers for members of a guild.
    void CheckCanPurchaseGold();
    Task<> CheckGuildHaveIAP();

    std::string MailForReceipt;  // where receipts go

    // Passes that reward campaign and dungeon progress: their buttons, steps and bars.
    void CheckCamp1();
    void CheckCamp2();
    void CheckDung1();
    void CheckDung2();

    // The first purchase of a crystal pack, which is doubled, was made.
    void DisableFirstPurchaseCrystal1() { _alreadyPurchasedCrystal_1 = true; }
    void DisableFirstPurchaseCrystal2() { _alreadyPurchasedCrystal_2 = true; }
    void DisableFirstPurchaseCrystal3() { _alreadyPurchasedCrystal_3 = true; }
    void DisableFirstPurchaseCrystal4() { _alreadyPurchasedCrystal_4 = true; }
    void DisableFirstPurchaseCrystal5() { _alreadyPurchasedCrystal_5 = true; }
    void DisableFirstPurchaseCrystal6() { _alreadyPurchasedCrystal_6 = true; }

    // A month card is active.
    void DisablePurchaseMonthBasic();
    void DisablePurchaseMonthPremium();

    // Today's keys of a permanent key offer are taken.
    void GetReward_Forever_key_2();
    void GetReward_Forever_key_3();

    // VIP points and level
    int CurrentVipLevel = 0;  // 0 to 15
    int CurrentVipPoints = 0;
    int NextVipPoints = 0;           // where the next level begins
    int currentFreePointVip = 0;     // free points collected so far
    int selectedWindowVip = 1;       // the level whose window is shown
    std::vector<int> VipPointsNeed;  // where each level begins
    bool already_freeVipToday = false;
    // By VIP level - 1
    std::array<bool, 15> already_get_vip_gift{}, already_get_vip_purchase_1{}, already_get_vip_purchase_2{};

    // What the VIP level gives
    int ArenaTryFree = 2;        // free arena battles a day
    int bottleEnergyValue = 50;  // energy in a bottle
    int mineItemsValue = 1;      // hours of the dungeon's income in a mine item
    int bonus_goldUnit = 0;      // percent added to the chance that a fusion gives a gold hero

    // Month cards, in days left
    int _daysCardMonthDays_Basic = 0, _daysCardMonthDays_Premium = 0;

    // Progress passes: owned, and which of their steps are taken
    bool Camp_purchased_1 = false, Camp_purchased_2 = false;
    bool Dung_purchased_1 = false, Dung_purchased_2 = false;
    std::array<bool, 10> Camp_alreadyGet_1{}, Camp_alreadyGet_2{};
    std::array<bool, 5> Dung_alreadyGet_1{}, Dung_alreadyGet_2{};

    // Permanent keys: 1 when the offer is owned, 1 when today's keys are taken
    int forever_open_key_2 = 0, forever_open_key_3 = 0;
    int forever_get_key_2 = 0, forever_get_key_3 = 0;

    // How often each beginner pack was bought
    int _alreadyPurchased_newbie_1 = 0, _alreadyPurchased_newbie_2 = 0, _alreadyPurchased_newbie_3 = 0;
    int _alreadyPurchased_newbie_4 = 0, _alreadyPurchased_newbie_5 = 0, _alreadyPurchased_newbie_6 = 0;

    bool _alreadyPurchasedCrystal_1 = false, _alreadyPurchasedCrystal_2 = false, _alreadyPurchasedCrystal_3 = false;
    bool _alreadyPurchasedCrystal_4 = false, _alreadyPurchasedCrystal_5 = false, _alreadyPurchasedCrystal_6 = false;

    std::vector<Ref<Node>> BackgroundGold;  // backs of the offers; 6 and 7 are the month cards'
    std::vector<Ref<Node>> Purchase_gift_vip, Purchase_vip_go;

    // Six packs of special artefacts, one of each type in a pack.
    SCENE_MEMBERS(std::vector<Ref<Item>>, IAP_special_1, IAP_special_2, IAP_special_3, IAP_special_4, IAP_special_5,
                  IAP_special_6)
    SCENE_MEMBERS(Nodes, ParticleCrystals)  // sparks over the offers; 14 to 19 are those for guilds
    void EnableParticleShop();

    SCENE_NODES(
        // Instead of the offers for guilds; where receipts go, in the window that asks and in the one that helps
        Text_info_needGuild, Input_receipt_mail, Input_receipt_mail_help,
        // VIP window and the VIP bar of the main screen
        Text_vip_points, Text_vip_points_root, Text_nextVipNeedPoints, Slider_vip, Slider_vip_root, Text_current_vip,
        Text_current_vip_root, Next_vip, Prev_vip, Button_GetFreeVipPoints, Text_GetFreeVipPoints, Red_Point_VIP_Daily,
        Red_Point_FreeVipRoot, Red_Point_FreeVipRoot2, Button_GetFreeTreeSkill, Red_Point_VIP_FreeTree,
        // Month cards
        Button_MonthBasic, Button_MonthPremium, Text_daysLeftCardBasic, Text_daysLeftCardPremium, Text_monthCardVip,
        Text_monthCardPremVip, Text_CardActiveBasic, Text_CardActivePremium,
        // Progress passes
        Text_CampaignActive_1, Text_CampaignActive_2, Text_DungeonActive_1, Text_DungeonActive_2,
        Purchase_Campaign_progress, Purchase_Campaign_progress2, Purchase_Dungeon_progress, Purchase_Dungeon_progress2,
        // Permanent keys
        Button_forever_key_2, Button_forever_key_3, Button_getReward_key_2, Button_getReward_key_3, Red_Point_key_2,
        Red_Point_key_3, Red_Point_previelegue, Red_Point_forever_root,
        // Beginner packs
        Button_purchase_newbie, Scroll_newbie, Text_timer_newbiepack, Newbie_iap_1, Newbie_iap_2, Newbie_iap_3,
        Newbie_iap_4, Newbie_iap_5, Newbie_iap_6, Text_limit_newbie_4, Text_limit_newbie_5, Text_limit_newbie_6,
        // Equipment offers; the last three are for VIP level 10 and above
        Text_InfoEquipLevel, Purchase_eq_leg_1, Purchase_eq_leg_2, Purchase_eq_leg_3)

protected:
    void wake() override { IAPC = this; }

private:
    void hide_privilege_marks();
};
