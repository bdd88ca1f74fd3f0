// The pages of the paid shop, and what the player has bought there.
#pragma once

#include "engine/engine.h"

class ArtefactSlot;
class Item;
class Offer;

struct OfferPages {
    SCENE_NODES(Panel_IAP)
    SCENE_MEMBERS(Nodes, ParticleCrystals)  // sparks over the offers; 14 to 19 are those for guilds

    // Crystals: a pack brings twice as many the first time.
    std::array<bool, 6> _alreadyPurchasedCrystal{};
    SCENE_MEMBERS(Nodes, FirstPurchaseCrystalInfo, Text_value_crystal, icon_crystal, icon_Treasure, light_treasure)
    SCENE_MEMBERS(Nodes, BackgroundGold)  // backs of the packs; 6 and 7 are the month cards'

    // Month cards, in days left
    int _daysCardMonthDays_Basic = 0, _daysCardMonthDays_Premium = 0;
    SCENE_NODES(Button_MonthBasic, Button_MonthPremium, Text_daysLeftCardBasic, Text_daysLeftCardPremium,
                Text_monthCardVip, Text_monthCardPremVip, Text_CardActiveBasic, Text_CardActivePremium)

    // Progress passes: owned, and which of their steps are taken
    bool Camp_purchased_1 = false, Camp_purchased_2 = false;
    bool Dung_purchased_1 = false, Dung_purchased_2 = false;
    std::array<bool, 10> Camp_alreadyGet_1{}, Camp_alreadyGet_2{};
    std::array<bool, 5> Dung_alreadyGet_1{}, Dung_alreadyGet_2{};
    SCENE_NODES(Text_CampaignActive_1, Text_CampaignActive_2, Text_DungeonActive_1, Text_DungeonActive_2,
                Purchase_Campaign_progress, Purchase_Campaign_progress2, Purchase_Dungeon_progress,
                Purchase_Dungeon_progress2)
    // The second pass of a kind takes the place of the first.
    SCENE_NODES(Button_purchase_campaing, Button_purchase_campaing2, Button_purchase_dungeon, Button_purchase_dungeon2)
    // By step
    SCENE_MEMBERS(Nodes, Text_sliderCamp_1, Text_sliderCamp_2, Text_sliderDung_1, Text_sliderDung_2)
    SCENE_MEMBERS(Nodes, Slider_Progress_camp_need_1, Slider_Progress_camp_need_2, Slider_Progress_dung_need_1,
                  Slider_Progress_dung_need_2)
    SCENE_MEMBERS(Nodes, Button_RewardCamp_1, Button_RewardCamp_2, Button_RewardDung_1, Button_RewardDung_2)
    SCENE_MEMBERS(Nodes, Icon_Already_Received_campaign_1, Icon_Already_Received_campaign_2,
                  Icon_Already_Received_dungeon_1, Icon_Already_Received_dungeon_2)

    // Permanent keys: 1 when the offer is owned, 1 when today's keys are taken
    int forever_open_key_2 = 0, forever_open_key_3 = 0;
    int forever_get_key_2 = 0, forever_get_key_3 = 0;
    SCENE_NODES(Button_forever_key_2, Button_forever_key_3, Button_getReward_key_2, Button_getReward_key_3,
                Red_Point_key_2, Red_Point_key_3, Red_Point_previelegue, Red_Point_forever_root)

    // Beginner packs, and how often each was bought
    int _alreadyPurchased_newbie_1 = 0, _alreadyPurchased_newbie_2 = 0, _alreadyPurchased_newbie_3 = 0;
    int _alreadyPurchased_newbie_4 = 0, _alreadyPurchased_newbie_5 = 0, _alreadyPurchased_newbie_6 = 0;
    SCENE_NODES(Button_purchase_newbie, Scroll_newbie, Text_timer_newbiepack, Newbie_iap_1, Newbie_iap_2, Newbie_iap_3,
                Newbie_iap_4, Newbie_iap_5, Newbie_iap_6, Text_limit_newbie_4, Text_limit_newbie_5, Text_limit_newbie_6)

    // Gold for crystals
    SCENE_MEMBERS(Nodes, ButtonPurchaseGold, Text_Cost_Gold, Text_value_gold)
    SCENE_NODES(Text_have_crystals)

    SCENE_NODES(Text_info_needGuild, Guild_not_loaded)  // instead of the offers for guilds

    // Six packs of special artefacts, one of each type in a pack
    SCENE_MEMBERS(std::vector<Ref<Item>>, IAP_special_1, IAP_special_2, IAP_special_3, IAP_special_4, IAP_special_5,
                  IAP_special_6)

    // Equipment of a set and for a class that the player chooses. The last three offers are for VIP level 10 and above.
    int selectedSetEquip = 1, selectedClassEquip = 1;
    SCENE_NODES(Purchase_eq_leg_1, Purchase_eq_leg_2, Purchase_eq_leg_3)
    SCENE_NODES(Panel_IAP_equipment, class_select, ChangeSetEquip, Selected_Ramka_iapClass, Text_InfoEquipPurchase,
                Text_InfoEquipLevel)
    SCENE_MEMBERS(std::vector<Ref<ArtefactSlot>>, PreviewArtefacts)
    SCENE_MEMBERS(Ref<Offer>, Equipment_offer)

    // Eyes of a kind that the player chooses, 0 before that; by pack
    std::array<int, 3> Selected_Essence{};
    SCENE_MEMBERS(Nodes, SlotEssence, Button_Purchase_Essence)
    SCENE_NODES(Panel_IAP_select_Essence, Text_SlotEssense_preview)

    // Where receipts go, in the window that asks and in the one that helps
    SCENE_NODES(Input_receipt_mail, Input_receipt_mail_help)
};
