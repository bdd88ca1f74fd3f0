// What scene files may put on a node.
#include "battle/battle_leader.h"
#include "generator/control_heroes.h"
#include "generator/select_type_unit.h"
#include "heroes/unit.h"

COMPONENTS(Control_Heroes, SelectTypeUnit)
