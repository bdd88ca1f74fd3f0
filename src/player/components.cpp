// What scene files may put on a node.
#include "formations/slot.h"
#include "player/account_settings.h"
#include "player/energy_control.h"
#include "player/friend_info.h"
#include "player/other_player.h"
#include "player/player_rows.h"
#include "player/referal_control.h"
#include "player/select_avatar.h"

// A further component of this folder needs its header above and its name in this list.
// SelectAvatar's is_frame, listed below, helps to decide which request a tap sends.
COMPONENTS(AccountSettings, EnergyControl, Friend_info, OtherPlayer, Player_Arena, Player_Leaders, Referal_control,
           SelectAvatar)

OPERATIONS(AccountSettings, CheckMailInput, CheckPasswordInput)
MEMBERS(SelectAvatar, type, is_frame)
