/*
 * Finds the leader of a unit's own or opposing side in the battle's set-up, and tells from his
 * type and values whom his skill concerns.
 */
#include "skills/leaders/leader_of.h"

#include "battle/load_data_battle.h"
#include "heroes/evolution/evolution_info_tree.h"

static Ref<Battle_Leader> leader_behind(bool players_side) {
    const Ref<LoadData_Battle> set_up = LoadData_Battle::LB;
    if (!set_up) return {};
    return players_side ? set_up->Leader_Left : set_up->Leader_Right;
}
Ref<Battle_Leader> leader_of(const Unit_Battle& unit) { return leader_behind(unit.is_player); }
Ref<Battle_Leader> leader_against(const Unit_Battle& unit) { return leader_behind(!unit.is_player); }

bool leaves_out(const Battle_Leader& leader, const Unit_Battle& unit) {
    const Ref<EvolutionInfoTree> type = evolution_of(leader.Type);
    // A type without an evolution record leaves out nobody.
    return type && (unit.Type == type->exception_1 || unit.Type == type->exception_2 || unit.Type == type->exception_3);
}

bool names_place_of(const Battle_Leader& leader, int named_places, const Unit_Battle& unit) {
    // The leader must have at least named_places values. Slots count from 0 and names from 1, so a
    // value of 3 means slot 2; with 0 named places the range is empty and nobody fits.
    const auto begin = leader.passive_value.begin(), end = begin + named_places;
    return std::find(begin, end, unit.slot_position + 1) != end;
}
