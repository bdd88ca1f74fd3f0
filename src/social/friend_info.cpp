#include "social/friend_info.h"

MEMBERS(Friend_info, Number_Friend, open_info_list)
OPERATIONS(Friend_info, M_GetHearth, M_SendHearth, M_SendGetAll)

// Collects the heart that the friend sent.
void Friend_info::M_GetHearth(Ref<Friend_info>) {}

// Sends the friend a heart.
void Friend_info::M_SendHearth(Ref<Friend_info>) {}

// Sends a heart to every friend and collects all that wait.
void Friend_info::M_SendGetAll() {}
