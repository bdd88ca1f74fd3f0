// What scene files may put on a node.
#include "battle/arena_reward.h"
#include "battle/battle_control.h"
#include "battle/battle_leader.h"
#include "battle/bosses.h"
#include "battle/campaing_level.h"
#include "battle/history_arena.h"
#include "battle/load_data_battle.h"
#include "battle/map_levels.h"
#include "battle/player_rows.h"
#include "battle/return_from_battle.h"
#include "battle/reward_stars.h"
#include "battle/trial.h"
#include "battle/unit_battle.h"
#include "battle/win_battle_reward.h"
#include "battle/win_battle_unit.h"
#include "heroes/unit.h"
#include "meta/music.h"
#include "net/check_session.h"
#include "skills/passive_control.h"
#include "skills/passive_control_leader.h"

COMPONENTS(Arena_reward, Battle_Control, Battle_Leader, Bosses, Campaing_Level, BattleStatsSlot, HistoryArena,
           LoadData_Battle, Map_Levels, Passive_Control, Passive_Control_Leader, Player_Arena, Player_Leaders,
           ReturnFromBattle, RewardStars, TrialComponent, Trial, Unit_Battle, Win_Battle_Reward, Win_Battle_Unit)
