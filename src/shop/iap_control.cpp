/*
 * Sets up the shop's cards for crystal packs and changes them, the month cards and the permanent
 * keys once something is bought or taken. wake() publishes the instance through IAPC and shows the
 * crystal amounts doubled; the Disable methods then turn single cards to their bought state, both
 * after a purchase and when the server's data has been read. The month cards print the day
 * counters, so these must be set first.
 */
#include "shop/iap_control.h"

#include "engine/words.h"
#include "items/goods.h"
#include "menu/game_control.h"
#include "net/send_data.h"
#include "shop/products.h"

// Needs a product under the name crystal1 to crystal6. The amount is the second value of its first
// gift.
static int crystals_of_pack(int pack) { return find_product("crystal" + std::to_string(pack))->gives.at(0)[1]; }

void IAP_Control::wake() {
    IAPC = this;
    // Each pack starts as if it had not been bought: one of 100 crystals reads 200.
    // DisableFirstPurchaseCrystal later writes the plain 100 for those that were.
    for (int pack = 1; pack <= std::ssize(_alreadyPurchasedCrystal); ++pack)
        at(Text_value_crystal, pack - 1)->text = std::to_string(2 * crystals_of_pack(pack));
}

// Its card becomes quieter: the treasure, its light and the amount take their usual places.
void IAP_Control::DisableFirstPurchaseCrystal(int pack) {
    const int i = pack - 1;
    const bool large = pack > 2;  // their amounts are longer
    _alreadyPurchasedCrystal[i] = true;
    at(FirstPurchaseCrystalInfo, i)->hide();
    at(Text_value_crystal, i)->text = std::to_string(crystals_of_pack(pack));
    at(Text_value_crystal, i)->position = {large ? 15.f : 20.f, -155.5f};
    at(icon_crystal, i)->position = {large ? -63.f : -56.f, 0};
    at(icon_Treasure, i)->position = {0, pack == 1 ? -6.4f : 10.f};
    at(light_treasure, i)->position = {0, -20};
    at(BackgroundGold, i)->colour = {1, 1, 1, 0.4f};
    const Ref<Node> sparks = at(ParticleCrystals, i);
    // Counted from the present height, unlike the fixed places above, so each call for the same
    // pack lowers the sparks by another 27.6.
    sparks->position = {0, sparks->position.y - 27.6f};
}

constexpr Colour quiet{1, 1, 1, 0.3f};

void IAP_Control::DisablePurchaseMonthBasic() {
    Button_MonthBasic->hide();
    Text_monthCardVip->hide();
    Text_daysLeftCardBasic->text = localized("DaysLeft", _daysCardMonthDays_Basic);
    // Entries 0 to 5 of BackgroundGold belong to the crystal packs, 6 and 7 to the two month
    // cards.
    at(BackgroundGold, 6)->colour = quiet;
    Text_CardActiveBasic->show();
}

void IAP_Control::DisablePurchaseMonthPremium() {
    Button_MonthPremium->hide();
    Text_monthCardPremVip->hide();
    Text_daysLeftCardPremium->text = localized("DaysLeft", _daysCardMonthDays_Premium);
    at(BackgroundGold, 7)->colour = quiet;
    Text_CardActivePremium->show();
}

// Today's five. The button rests until tomorrow.
static void take_keys(const char* kind, Ref<Node> button, Ref<Node> red_point) {
    enable(button, false);
    red_point->hide();
    // Emptied before the award, so that the panel doesn't carry over earlier rewards.
    Game_Control::GC->empty_reward_panel();
    award(*good_of_battle(kind), 5);
    SendData::SD->start(SendData::SD->ShowPanelReward());
}

void IAP_Control::GetReward_Forever_key_2() {
    // Set before hide_privilege_marks, which reads it: with 0 still there, this offer would count
    // as waiting and the red points would stay.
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
    // An offer waits if it was bought and today's keys are not taken. With both bought and only
    // the first taken, waiting_3 keeps the marks.
    const bool waiting_2 = forever_open_key_2 && !forever_get_key_2;
    const bool waiting_3 = forever_open_key_3 && !forever_get_key_3;
    if (waiting_2 || waiting_3) return;
    Red_Point_previelegue->hide();
    Red_Point_forever_root->hide();
}
