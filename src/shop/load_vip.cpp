// The player's VIP points, the level that they give, and the VIP rewards already taken.
#include "campaign/campaing_level.h"
#include "engine/words.h"
#include "net/load_data.h"
#include "net/server_urls.h"
#include "net/take_fields.h"
#include "shop/iap_control.h"
#include "story/tutorial.h"

namespace {

constexpr int highest_level = 15;

// Free points are there until so many were collected. Before the shop opens, nothing points to them.
void show_free_points() {
    constexpr int all_free_points = 16000;
    const auto& shop = *IAP_Control::IAPC;
    const bool left = shop.currentFreePointVip < all_free_points;
    const bool shop_is_open =
        Campaing_Level::CurrentDifficult != 1 || Campaing_Level::CL->lastLevel >= Tutorial::LevelFor_Shop;
    if (!left) shop.Button_GetFreeVipPoints->hide();
    if (left && !shop_is_open) return;
    shop.Red_Point_FreeVipRoot->show(left);
    shop.Red_Point_FreeVipRoot2->show(left);
}

void find_level() {
    auto& shop = *IAP_Control::IAPC;
    const auto& needed = shop.VipPointsNeed;
    const auto next = std::ranges::upper_bound(needed, shop.CurrentVipPoints);
    shop.CurrentVipLevel = std::clamp(int(next - needed.begin()) - 1, 0, highest_level);
    const bool highest = shop.CurrentVipLevel == highest_level || next == needed.end();
    shop.NextVipPoints = highest ? 99999999 : *next;
    shop.selectedWindowVip = std::max(shop.CurrentVipLevel, 1);
}

void show_level() {
    const auto& shop = *IAP_Control::IAPC;
    const bool highest = shop.CurrentVipLevel == highest_level;
    const std::string points = std::to_string(shop.CurrentVipPoints);
    shop.Text_vip_points->text = shop.Text_vip_points_root->text =
        highest ? points : points + "/" + std::to_string(shop.NextVipPoints);
    shop.Text_nextVipNeedPoints->text =
        highest ? localized("MaxVipLevel")
                : localized("vip_privileges_info", difference(shop.NextVipPoints, shop.CurrentVipPoints));
    for (auto& bar : {shop.Slider_vip, shop.Slider_vip_root})
        bar->slider->set(highest ? 1 : float(shop.CurrentVipPoints) / shop.NextVipPoints);
    shop.Text_current_vip->text = shop.Text_current_vip_root->text = std::to_string(shop.CurrentVipLevel);
}

void show_window() {
    auto& shop = *IAP_Control::IAPC;
    const bool first = shop.selectedWindowVip == 1;
    if (first) shop.Prev_vip->hide();
    if (shop.selectedWindowVip == highest_level) {
        shop.Next_vip->hide();
        shop.Prev_vip->show();
    }
    if (!first) {
        at(shop.Purchase_gift_vip, 0)->hide();
        at(shop.Purchase_vip_go, 0)->hide();
    }
    shop.ShowVIP_privilege(true);
    if (shop.CurrentVipLevel >= 10)
        for (auto& offer : {shop.Purchase_eq_leg_1, shop.Purchase_eq_leg_2, shop.Purchase_eq_leg_3}) offer->show();
}

bool read_vip(const std::string& answer) {
    if (answer.empty()) return true;
    auto& shop = *IAP_Control::IAPC;
    const Fields fields = split(answer, mark::dash);
    if (fields.size() < 48 || !take_fields(fields, {{0, shop.CurrentVipPoints}, {1, shop.currentFreePointVip}}))
        return false;
    shop.already_freeVipToday = fields[2] != "0";
    for (int i = 0; i < highest_level; ++i) {
        if (fields[3 + i] == "1") shop.already_get_vip_gift[i] = true;
        if (fields[18 + i] == "1") shop.already_get_vip_purchase_1[i] = true;
        if (fields[33 + i] == "1") shop.already_get_vip_purchase_2[i] = true;
    }
    show_free_points();
    find_level();
    show_level();
    show_window();
    return true;
}

}  // namespace

Task<> LoadData::LoadVipInfo() {
    Reply reply = co_await post_quietly(ServerUrls::StatGetUrl, session_form("m_GetVipInfo"));
    if (!reply.arrived) co_await seconds(0.2);
    read_start_up_answer(23, reply, read_vip);
    end_start_up_load(23, reply.arrived);  // the bar moves on an error, too
}
