#include "shop/iap_control.h"

#include "engine/words.h"
#include "load/load_data.h"
#include "load/send_data.h"
#include "state/game_control.h"

MEMBERS(IAP_Control, VipPointsNeed, BackgroundGold, Purchase_gift_vip, Purchase_vip_go)

// Shows what the chosen VIP level gives, and gives the player what the own level does.
void IAP_Control::ShowVIP_privilege(bool) {}

// Show how far the player is on each progress pass and which steps can be collected.
void IAP_Control::CheckCamp1() {}
void IAP_Control::CheckCamp2() {}
void IAP_Control::CheckDung1() {}
void IAP_Control::CheckDung2() {}

void IAP_Control::DisableFirstPurchaseCrystal1() { _alreadyPurchasedCrystal_1 = true; }
void IAP_Control::DisableFirstPurchaseCrystal2() { _alreadyPurchasedCrystal_2 = true; }
void IAP_Control::DisableFirstPurchaseCrystal3() { _alreadyPurchasedCrystal_3 = true; }
void IAP_Control::DisableFirstPurchaseCrystal4() { _alreadyPurchasedCrystal_4 = true; }
void IAP_Control::DisableFirstPurchaseCrystal5() { _alreadyPurchasedCrystal_5 = true; }
void IAP_Control::DisableFirstPurchaseCrystal6() { _alreadyPurchasedCrystal_6 = true; }

void IAP_Control::DisablePurchaseMonthBasic() {
    Button_MonthBasic->hide();
    Text_monthCardVip->hide();
    Text_daysLeftCardBasic->text = localized("DaysLeft", _daysCardMonthDays_Basic);
    Text_CardActiveBasic->show();
}

void IAP_Control::DisablePurchaseMonthPremium() {
    Button_MonthPremium->hide();
    Text_monthCardPremVip->hide();
    Text_daysLeftCardPremium->text = localized("DaysLeft", _daysCardMonthDays_Premium);
    Text_CardActivePremium->show();
}

// The button, until there are keys again.
static void rest(Ref<Node> button, Ref<Node> red_point) {
    button->picture = Game_Control::GC->Button_gray;
    button->takes_touches = false;
    red_point->hide();
}

static void give_keys(const std::string& key, RewardPanel::RewardSlot slot) {
    const std::string count = "5";
    auto& menu = *Game_Control::GC;
    menu.empty_reward_panel();
    LoadData::LD->GetInventory(key + "—" + count, true);
    menu.add_reward(slot, count);
    SendData::SD->start(SendData::SD->ShowPanelReward(""));
}

void IAP_Control::GetReward_Forever_key_2() {
    forever_get_key_2 = 1;
    rest(Button_getReward_key_2, Red_Point_key_2);
    hide_privilege_marks();
    give_keys("Key2", RewardPanel::silver_key_reward);
}

void IAP_Control::GetReward_Forever_key_3() {
    forever_get_key_3 = 1;
    rest(Button_getReward_key_3, Red_Point_key_3);
    hide_privilege_marks();
    give_keys("Key3", RewardPanel::gold_key_reward);
}

// They stay while the other offer's keys wait.
void IAP_Control::hide_privilege_marks() {
    bool waiting_2 = forever_open_key_2 && !forever_get_key_2;
    bool waiting_3 = forever_open_key_3 && !forever_get_key_3;
    if (waiting_2 || waiting_3) return;
    Red_Point_previelegue->hide();
    Red_Point_forever_root->hide();
}
