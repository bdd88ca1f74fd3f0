#include "social/friend_info.h"

#include "engine/words.h"
#include "social/elapsed_time.h"
#include "state/game_control.h"

MEMBERS(Friend_info, Number_Friend, open_info_list)
OPERATIONS(Friend_info, M_GetHearth, M_SendHearth, M_SendGetAll)

// Collects the heart that the friend sent.
void Friend_info::M_GetHearth(Ref<Friend_info>) {}

// Sends the friend a heart.
void Friend_info::M_SendHearth(Ref<Friend_info>) {}

// Sends a heart to every friend and collects all that wait.
void Friend_info::M_SendGetAll() {}

void Friend_info::show_presence() {
    constexpr int five_minutes = 300;
    const auto& menu = *Game_Control::GC;
    const bool online = time_online < five_minutes;
    Online_Image->picture = online ? menu.green_checkmark : menu.red_checkmark;
    Text_online_time->text = online ? localized("online") : recent_time(time_online);
}
