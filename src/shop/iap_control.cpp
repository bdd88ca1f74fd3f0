#include "shop/iap_control.h"

#include "engine/words.h"
#include "items/goods.h"
#include "menu/game_control.h"
#include "net/send_data.h"

MEMBERS(IAP_Control, VipPointsNeed, BackgroundGold, Purchase_gift_vip, Purchase_vip_go)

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

// Today's five. The button rests until tomorrow.
static void take_keys(const char* kind, Ref<Node> button, Ref<Node> red_point) {
    enable(button, false);
    red_point->hide();
    Game_Control::GC->empty_reward_panel();
    award(*good_of_battle(kind), 5);
    SendData::SD->start(SendData::SD->ShowPanelReward());
}

void IAP_Control::GetReward_Forever_key_2() {
    forever_get_key_2 = 1;
    hide_privilege_marks();
    take_keys("k2", Button_getReward_key_2, Red_Point_key_2);
}

void IAP_Control::GetReward_Forever_key_3() {
    forever_get_key_3 = 1;
    hide_privilege_marks();
    take_keys("k3", Button_getReward_key_3, Red_Point_key_3);
}

// They stay while the other offer's keys wait.
void IAP_Control::hide_privilege_marks() {
    const bool waiting_2 = forever_open_key_2 && !forever_get_key_2;
    const bool waiting_3 = forever_open_key_3 && !forever_get_key_3;
    if (waiting_2 || waiting_3) return;
    Red_Point_previelegue->hide();
    Red_Point_forever_root->hide();
}
