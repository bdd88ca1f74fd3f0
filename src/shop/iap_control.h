// The paid shop: offers, month cards, progress passes, permanent keys, and the VIP level with its privileges.
#pragma once

#include "shop/offer_pages.h"
#include "shop/vip_window.h"

class IAP_Control : public Component, public Features<OfferPages, VipWindow> {
public:
    static inline Ref<IAP_Control> IAPC;

    // The skin that is being bought: a hero's type and grade, and which of the two that are sold.
    static inline int Skin_Number = 1, Skin_Type = 0, Skin_Grade = 0;
    static inline int SelectedSlotPurchaseSkinFromHeroPanel = 0;  // today's offer that the window of skins sells
    void SelectSkinDataPurchase(int value);                       // of the selected hero
    void SelectSkinSale(int value);                               // of today's offers, from 0

    // The server credits a product, by its key, and the game takes over what its answer tells.
    Task<> Purchase(std::string key);
    void OnSucess(const std::string& productID, const std::string& value);

    // What an answer brings is credited and shown, in the manner of each kind of offer.
    void VisualGetRewardCrystal(const std::string& value);
    void VisualGetReward_key2();
    void VisualGetReward_key3();
    void VisualGetRewardGuild(const std::string& value);
    void VisualGetRewardNewbie(const std::string& value, int pack);
    void VisualGetRewardVip(const std::string& value, int crystals);  // with those that the game knows of
    void VisualGetRewardSun(const std::string& value);
    void VisualGetRewardMastery(const std::string& value);
    void VisualGetRewardContract(bool is_gold, const std::string& value);
    void VisualGetRewardEquip(const std::string& value);
    void VisualGetRewardEquipSpecial(const std::string& value);

    // The VIP window. The player's own level gives its bonuses if they are checked.
    void ShowVIP_privilege(bool checkBonusVip);
    void NextVIP();
    void PrevVIP();
    void BonusVipActivate();
    void count_vip_level();  // out of the points
    void add_vip_points(int points);
    void show_vip_level();
    void show_vip_arrows();
    void M_GetGiftVIP();
    void M_GetGiftVIPPoints();

    // The shop's tabs: gold for crystals, which the player can pay or not, and offers for members of a guild.
    void renew_page();  // the open one: what these two and the special artefacts offer changes while it isn't seen
    void CheckCanPurchaseGold();
    void M_PurchaseGold(int typeGold);  // 1 to 6
    Task<> CheckGuildHaveIAP();

    // Passes that reward campaign and dungeon progress: their buttons, steps and bars.
    void CheckCamp1();
    void CheckCamp2();
    void CheckDung1();
    void CheckDung2();
    void M_GetRewardCampaign_1(Ref<Node> button);  // of the step
    void M_GetRewardCampaign_2(Ref<Node> button);
    void M_GetRewardDungeon_1(Ref<Node> button);
    void M_GetRewardDungeon_2(Ref<Node> button);

    void DisableFirstPurchaseCrystal(int pack);  // 1 to 6: its first purchase, which is doubled, was made

    // A month card is active.
    void DisablePurchaseMonthBasic();
    void DisablePurchaseMonthPremium();

    // Today's keys of a permanent key offer are taken.
    void GetReward_Forever_key_2();
    void GetReward_Forever_key_3();

    void M_GetRewardFirstPurchase();  // who has bought anything gets heroes

    // The windows where an offer's set and class, or the kind of its eyes, are chosen.
    void OpenPanelIAPEquipment(int value);  // 1 to 15: by rarity, then by how much can be chosen
    void ChangeClassEquipIAP(int hero_class, Ref<Node> button);
    void SwitchSetEquip(bool right);
    void OpenPanelIAP_Essence(int value);  // the pack, 1 to 3
    void Select_Essence(int value);        // 1 to 6

    void EnableParticleShop();

protected:
    void wake() override;

private:
    void hide_privilege_marks();
    int selected_equipment = 1, selected_essence_pack = 1;  // the offers whose windows are open
};
