/*
 * Lists the fields of an evolution record, base values as well as tree nodes, for the engine's
 * MEMBERS macro.
 */
#include "heroes/evolution_info_tree.h"

MEMBERS(EvolutionInfoTree, Passive, Passive_Leader_4, Passive_Leader_5, basic_hp, basic_damage, basic_defense,
        basic_speed, basic_accuracy, type_evol, skin_ready, Need_Evol_Unit, Evol_icon_position, Need_Evol_Line,
        Remove_Evol_Unit, Remove_Evol_Line, Razriv_1, Razriv_2, Disable_Line, Disable_Line_2)
