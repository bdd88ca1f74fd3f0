// Past arena battles: how they ended, and who did what in one of them.
#pragma once

#include "battle/results/battle_statistics.h"
#include "battle/results/battle_stats_slot.h"

class Battle_Leader;

// How one side came out of a battle.
inline constexpr Colour victory_colour{0, 1, 0};
void show_arena_result(Ref<Node> text, bool attacked, bool won);

class HistoryArena : public Component, public ComparedRows {
public:
    static inline Ref<HistoryArena> HA;

    SCENE_MEMBERS(Ref<Battle_Leader>, Leader_stat_l, Leader_stat_r)
    using Side = std::array<Ref<BattleStatsSlot>, 6>;
    SCENE_MEMBERS(Side, Slots_Units_Left, Slots_Units_Right)

    SCENE_NODES(Alpha_Panel_Stats_Battle, Text_History_result_Left, Text_History_result_Right)

protected:
    void wake() override { HA = this; }
};
