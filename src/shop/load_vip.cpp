// The player's VIP points, the level that they give, and the VIP rewards already taken.
#include "net/load_data.h"
#include "net/server_urls.h"
#include "net/take_fields.h"
#include "shop/iap_control.h"
#include "shop/vip_levels.h"

namespace {

// Free points are there until so many were collected.
void show_free_points() {
    // The button is only hidden here and not shown again, while both red points follow the count
    // either way.
    const auto& shop = *IAP_Control::IAPC;
    const bool left = shop.currentFreePointVip < vip_rules().all_daily_points;
    if (!left) shop.Button_GetFreeVipPoints->hide();
    shop.Red_Point_FreeVipRoot->show(left);
    shop.Red_Point_FreeVipRoot2->show(left);
}

void show_window() {
    auto& shop = *IAP_Control::IAPC;
    // At level 0 the window opens on the privileges of level 1.
    shop.selectedWindowVip = std::max(shop.CurrentVipLevel, 1);
    shop.show_vip_arrows();
    shop.ShowVIP_privilege(true);
}

bool read_vip(const std::string& answer) {
    // An empty answer counts as read and leaves the shop as it was.
    if (answer.empty()) return true;
    auto& shop = *IAP_Control::IAPC;
    const Fields fields = split(answer, mark::dash);
    // Three leading fields and three runs of 15 flags, from 3, 18 and 33, make 48. The size is
    // checked before the loop indexes them.
    if (fields.size() < 48 || !take_fields(fields, {{0, shop.CurrentVipPoints}, {1, shop.currentFreePointVip}}))
        return false;
    shop.already_freeVipToday = fields[2] != "0";
    for (int i = 0; i < highest_vip_level; ++i) {
        if (fields[3 + i] == "1") shop.already_get_vip_gift[i] = true;
        if (fields[18 + i] == "1") shop.already_get_vip_purchase_1[i] = true;
        if (fields[33 + i] == "1") shop.already_get_vip_purchase_2[i] = true;
    }
    show_free_points();
    // The answer fills the points but not CurrentVipLevel, which show_window() reads, so that one
    // comes last.
    shop.count_vip_level();
    shop.show_vip_level();
    show_window();
    return true;
}

}  // namespace

Task<> LoadData::LoadVipInfo() {
    Reply reply = co_await post_quietly(ServerUrls::StatGetUrl, session_form("m_GetVipInfo"));
    if (!reply.arrived) co_await seconds(0.2);
    // Both calls need the same number, 23.
    read_start_up_answer(23, reply, read_vip);
    end_start_up_load(23, reply.arrived);  // the bar moves on an error, too
}
