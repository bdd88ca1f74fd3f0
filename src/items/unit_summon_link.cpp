/*
 * Lists one member and one operation of Unit_Summon_Link for the engine.
 */
#include "items/unit_summon_link.h"

MEMBERS(Unit_Summon_Link, SU)
OPERATIONS(Unit_Summon_Link, ShowSummonUnitsButtons)
