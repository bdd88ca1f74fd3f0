// What scene files may put on a node.
#include "heroes/evolution/evolution_links.h"
#include "heroes/experience_table.h"
#include "heroes/leader.h"
#include "heroes/level_up.h"
#include "heroes/mastery_control.h"
#include "heroes/skin_control.h"
#include "heroes/slot_mastery.h"
#include "heroes/unit.h"
#include "heroes/unit_breath_randomizer.h"

// A scene file can put a component on a node only if its class is listed here, and the second list
// names the methods of Unit that such files can call.
COMPONENTS(EvolutionLinks, ExperienceTable, Leader, LevelUpButton, LevelsWait, Mastery_Control, Skin_Control,
           Slot_Mastery, Unit, UnitBreathRandomizer)

OPERATIONS(Unit, OpenPanelUnit, OpenCollectionAdd, OpenEnemyPreview, OpenEnemyLabPreview)
