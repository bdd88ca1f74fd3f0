// What scene files may put on a node.
#include "arena/arena_reward.h"
#include "arena/champions.h"
#include "arena/history_arena.h"
#include "battle/battle_leader.h"
#include "player/player_rows.h"

COMPONENTS(Arena_reward, Champions, HistoryArena)
