// Past arena battles: how they ended, and who did what in one of them.
#pragma once

#include "engine/decimal.h"
#include "engine/engine.h"

class Battle_Leader;

// How one side came out of a battle.
inline constexpr Colour victory_colour{0, 1, 0};
void show_arena_result(Ref<Node> text, bool attacked, bool won);

// One hero, with a bar for each value that grows to its share of the battle's largest.
class BattleStatsSlot : public Component {
public:
    int Type = 0, Grade = 0, Stars = 0;
    Decimal damage, getdamage, heal;  // dealt, taken, healed
    float stopValue_damage = 0, stopValue_getDamage = 0, stopValue_heal = 0;
    bool activateSlider = false;

    SCENE_NODES(RamkaEllipse, UnitImage, GradeEllipse, BackEllipse, Star_icon, Class_icon, Gold_Card_Light,
                Text_value_damage, Text_value_getDamage, Text_value_heal, Slider_damage, Slider_getdamage, Slider_heal)

protected:
    void step() override;
};

class HistoryArena : public Component {
public:
    static inline Ref<HistoryArena> HA;

    SCENE_MEMBERS(Ref<Battle_Leader>, Leader_stat_l, Leader_stat_r)
    using Side = std::array<Ref<BattleStatsSlot>, 6>;
    SCENE_MEMBERS(Side, Slots_Units_Left, Slots_Units_Right)
    std::vector<Ref<BattleStatsSlot>> AllSlotsStat;  // the heroes of the battle that is shown
    Decimal max_damage, max_get_damage, max_heal;

    SCENE_NODES(Alpha_Panel_Stats_Battle, Text_History_result_Left, Text_History_result_Right)

protected:
    void wake() override { HA = this; }
};
