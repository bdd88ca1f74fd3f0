// What scene files may put on a node.
#include "battle/player_rows.h"
#include "heroes/evolution_links.h"
#include "heroes/slot.h"
#include "net/check_new_day.h"
#include "net/check_session.h"
#include "shop/quest.h"
#include "social/select_avatar.h"
#include "state/game_control.h"
#include "ui/control_panel.h"

COMPONENTS(Game_Control)
