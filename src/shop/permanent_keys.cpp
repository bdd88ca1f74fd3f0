// Who has bought a permanent offer of chest keys takes today's here.
#include "net/load_data.h"
#include "net/server_urls.h"
#include "shop/iap_control.h"

void LoadData::M_GetRewardForeverKey(int value) {
    const auto& shop = *IAP_Control::IAPC;
    // Each offer has its own flag, 1 once today's keys are taken; then no request is sent.
    const bool taken = (value == 2 && shop.forever_get_key_2 == 1) || (value == 3 && shop.forever_get_key_3 == 1);
    if (!taken) start(LoadForeverKeyReward(value));
}

Task<> LoadData::LoadForeverKeyReward(int value) {
    // Held until the coroutine ends, on the early return too.
    Blocked blocked;
    Reply reply = co_await post(ServerUrls::StatGetUrl, session_form("m_get_forever_key").add("key_value", value),
                                {.changes = true});
    // Without a good reply neither offer is credited, and the flags checked before the request are
    // not touched here.
    if (!reply) co_return;
    if (value == 2) IAP_Control::IAPC->GetReward_Forever_key_2();
    if (value == 3) IAP_Control::IAPC->GetReward_Forever_key_3();
}

OPERATIONS(LoadData, M_GetRewardForeverKey)
