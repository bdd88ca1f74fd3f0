#include "guild/expedition.h"

#include "engine/numbers.h"
#include "engine/words.h"
#include "shop/iap_control.h"

// The longer, the more coins for the guild and for the player, and more again from some VIP levels on.
static void show_reward(const Expedition& expedition) {
    struct Share {
        int vip_level;
        float guild, player;
    };
    constexpr Share shares[] = {{13, 1.5f, 0.9f}, {9, 1.25f, 0.75f}, {0, 1, 0.6f}};
    const int vip_level = IAP_Control::IAPC->CurrentVipLevel;
    const Share& share =
        *std::ranges::find_if(shares, [vip_level](const Share& share) { return vip_level >= share.vip_level; });
    const auto minutes = static_cast<float>(expedition.value);
    expedition.Text_gift_exped_guild->text = std::to_string(to_int(up(minutes * share.guild)));
    expedition.Text_gift_exped_person->text = std::to_string(to_int(up(minutes * share.player)));
}

void Expedition::offer(int minutes) {
    value = minutes;
    show_reward(*this);
    if (minutes != 0) Text_name_expedit->text = localized("exped_text_" + std::to_string(minutes));
    Text_timer_exp->text = minutes == 60 ? "1:00:00" : std::to_string(minutes) + ":00";
}
