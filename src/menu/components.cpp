// What scene files may put on a node.
#include "formations/slot.h"
#include "guild/guild_search.h"
#include "heroes/evolution/evolution_links.h"
#include "heroes/leader.h"
#include "menu/control_panel.h"
#include "menu/effect_click.h"
#include "menu/game_control.h"
#include "menu/link.h"
#include "menu/reward_stars.h"
#include "menu/switch_button.h"
#include "menu/win_battle_reward.h"
#include "net/check_session.h"
#include "player/player_rows.h"
#include "player/select_avatar.h"
#include "quests/check_new_day.h"
#include "quests/quest.h"

// A class added to this list needs its header among the includes above. AdventureMark isn't in it
// because it has no header and is registered beside its own definition.
COMPONENTS(Control_Panel, Effect_Click, Game_Control, Link, RewardStars, SwitchButton, Win_Battle_Reward)
