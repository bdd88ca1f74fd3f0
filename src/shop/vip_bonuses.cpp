// What the player's VIP level gives him outside of its window.
#include "battle/battle_control.h"
#include "engine/words.h"
#include "menu/game_control.h"
#include "player/select_avatar.h"
#include "shop/iap_control.h"
#include "shop/rewarded_ads.h"
#include "shop/store.h"
#include "shop/vip_levels.h"

namespace {

// Takes the row of gold amounts that belongs to the level and writes its first number on the first
// label, its second on the second, and so on; the scene's labels must stand in the order of the
// row.
void write_gold_for_crystals(const Nodes& texts, int level) {
    const std::vector<int>& gold = gold_for_crystals(level);
    for (std::size_t i = 0; i < texts.size(); ++i) texts[i]->text = std::to_string(at(gold, i));
}

void raise_advertisement_rewards(int percent) {
    RewardedAds& ads = *RewardedAds::RA;
    const struct {
        int& reward;
        int usual;
        Ref<Node> text;
    } rewards[] = {{ads.Reward_gold, 1000, ads.Text_Ads_gold},
                   {ads.Reward_exp_h, 800, ads.Text_Ads_exp_h},
                   {ads.Reward_soul, 10, ads.Text_Ads_soul},
                   {ads.Reward_crystal, 10, ads.Text_Ads_crystal}};
    for (auto& [reward, usual, text] : rewards) {
        // Counted from the usual amount and not from the last reward, so running it again adds
        // nothing twice. Whole numbers drop the fraction: with 25 per cent, gold becomes 1250, but
        // souls go from 10 to 12.
        reward = usual * (100 + percent) / 100;
        text->text = std::to_string(reward);
    }
}

// Opens frames and never locks one. At level 12 the avatar frames in places 5 and 6 open, while
// place 7 and the chat frame wait for 15 and 14.
void unlock_frames(int level) {
    constexpr struct { int level, place; } frames[] = {{5, 5}, {10, 6}, {15, 7}};
    constexpr int level_of_chat_frame = 14, chat_frame = 1;
    const Game_Control& menu = *Game_Control::GC;
    for (auto [needed, place] : frames)
        if (const auto frame = at(menu.All_AvatarFrame_list, place); frame && level >= needed) frame->lock(false);
    const auto frame = at(menu.All_ChatFrame, chat_frame);
    if (frame && level >= level_of_chat_frame) frame->lock(false);
}

}  // namespace

// Derives its values anew from CurrentVipLevel, so it can run after any change of level. Room for
// heroes and the most energy are missing here on purpose: add_vip_points adds their growth to
// totals that hold more than the VIP share.
void IAP_Control::BonusVipActivate() {
    const int level = CurrentVipLevel;
    ArenaTryFree = free_arena_battles(level);
    mineItemsValue = hours_in_a_mine_item(level);
    bottleEnergyValue = energy_in_a_bottle(level);
    bonus_goldUnit = vip_value(Privilege::gold_heroes, level);
    Text_Energy_info->text = localized("energyInfo", bottleEnergyValue);

    const int speed = vip_value(Privilege::battle_speed, level);
    // Set but never cleared here, or a low VIP level would take away what the campaign gave.
    // Fourfold speed is overwritten either way.
    if (speed >= 3) Battle_Control::can3xSpeed = true;  // the campaign gives it, too
    Battle_Control::can4xSpeed = speed >= 4;

    write_gold_for_crystals(Text_value_gold, level);
    raise_advertisement_rewards(vip_value(Privilege::advertisements, level));
    unlock_frames(level);
    for (auto& offer : {Purchase_eq_leg_1, Purchase_eq_leg_2, Purchase_eq_leg_3})
        offer->show(level >= vip_of_legendary_equipment);
    if (level >= vip_of_first_refresh) Store::ST->Button_RefreshStore_root->show();
}
