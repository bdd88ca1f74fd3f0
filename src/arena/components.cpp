// What scene files may put on a node.
#include "arena/arena_reward.h"
#include "arena/history_arena.h"
#include "battle/battle_leader.h"

COMPONENTS(Arena_reward, HistoryArena)
