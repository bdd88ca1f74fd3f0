// Who did how much in a battle: the rows of all who fought, with bars that compare them.
#pragma once

#include "battle/results/battle_stats_slot.h"

class Control_Panel;

struct ComparedRows {
    std::vector<Ref<BattleStatsSlot>> AllSlotsStat;  // those that count
    Decimal max_damage, max_get_damage, max_heal;

    void compare();  // bars begin to grow to their share of the largest value
};

// The panel of the battle that is fought, or was just now.
class BattleStatsControl : public Component, public ComparedRows {
public:
    SCENE_MEMBERS(Ref<Control_Panel>, Panel_Stats)
    SCENE_MEMBERS(Ref<BattleStatsSlot>, Leader_left, Leader_right)

    void ShowStats();
    void CloseStats();
};
