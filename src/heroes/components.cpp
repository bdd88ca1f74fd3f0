// What scene files may put on a node.
#include "battle/battle_leader.h"
#include "heroes/drag_drop_unit.h"
#include "heroes/evolution_links.h"
#include "heroes/experience_table.h"
#include "heroes/generator/control_heroes.h"
#include "heroes/generator/select_type_unit.h"
#include "heroes/level_up.h"
#include "heroes/mastery_control.h"
#include "heroes/slot.h"
#include "heroes/slot_mastery.h"
#include "heroes/unit.h"
#include "heroes/unit_breath_randomizer.h"

COMPONENTS(Control_Heroes, DragDropUnit, EvolutionLinks, ExperienceTable, LevelUpButton, Mastery_Control,
           SelectTypeUnit, Slot, Slot_Leader, Slot_Mastery, Unit, UnitBreathRandomizer)

OPERATIONS(Unit, OpenPanelUnit, OpenCollectionAdd, OpenEnemyPreview, OpenEnemyLabPreview)
OPERATIONS(Slot, RemoveUnit)
OPERATIONS(Slot_Leader, OpenPanelSelectLeader)
