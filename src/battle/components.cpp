// What scene files may put on a node, of the classes that are only read and written.
#include "battle/arena_reward.h"
#include "battle/battle_leader.h"
#include "battle/history_arena.h"
#include "battle/return_from_battle.h"
#include "battle/trial.h"
#include "battle/unit_battle.h"
#include "battle/win_battle_reward.h"

COMPONENTS(Battle_Leader, BattleStatsSlot, ReturnFromBattle, TrialComponent, Unit_Battle)
MEMBERS(Arena_reward, Arena_Reward, Text_CrystalArenaRewardTop, Text_place_arena_reward, pos_reward_from, pos_reward_to)
MEMBERS(Trial, TrialComp, Trial_Select, NeedLevel, circle_active, circle_inactive, color_enableCircle)
MEMBERS(Win_Battle_Reward, sortNumber)
