// Who has bought anything for the first time is given heroes.
#include "menu/control_panel.h"
#include "menu/game_control.h"
#include "net/load_data.h"
#include "net/server_urls.h"
#include "shop/iap_control.h"
#include "story/tutorial.h"

OPERATIONS(IAP_Control, M_GetRewardFirstPurchase)

static Task<> take_first_gift() {
    constexpr auto first_gift = RewardPanel::RewardSlot(18);
    const Blocked blocked;
    const Reply reply = co_await post(ServerUrls::StatSetUrl, session_form("m_GetRewardFirstPurchase"));
    // Without a good reply FirstPurchase stays at 1 and the gift can still be collected.
    if (!reply) co_return;
    Game_Control& menu = *Game_Control::GC;
    // With 2 the gift is done with: ready_first_gift acts only on 0, so further purchases don't
    // offer it again.
    menu.FirstPurchase = 2;
    Control_Panel::close_around(menu.Button_GetRewardFirstGift);
    for (auto& sign : {Tutorial::TUT->Button_FirstGift, menu.Red_Point_FirstPurchase_Root}) sign->hide();
    LoadData::LD->GetInventoryHeroes(reply.text, false, true);
    // Emptied before the gift is added, so that rewards from an earlier opening don't appear
    // beside it.
    menu.empty_reward_panel();
    menu.add_reward(first_gift, "");
    menu.open_reward_panel();
}

void IAP_Control::M_GetRewardFirstPurchase() {
    if (!Control_Panel::ignores_presses()) start(take_first_gift());
}
