// What scene files may put on a node.
#include "battle/battle_control.h"
#include "battle/battle_effects_control.h"
#include "battle/battle_leader.h"
#include "battle/load_data_battle.h"
#include "battle/results/battle_statistics.h"
#include "battle/results/battle_stats_slot.h"
#include "battle/results/return_from_battle.h"
#include "battle/results/win_battle_unit.h"
#include "battle/unit_battle.h"
#include "heroes/unit.h"
#include "menu/control_panel.h"
#include "menu/effect_click.h"
#include "net/check_session.h"
#include "settings/music.h"
#include "skills/skill_info.h"

// The list uses the class names exactly as the code spells them, underscores included. Whoever
// renames one of these classes must change it here too, and should look for the old name in the
// scene files.
COMPONENTS(Battle_Control, Battle_EffectsControl, Battle_Leader, BattleStatsControl, BattleStatsSlot, LoadData_Battle,
           ReturnFromBattle, Unit_Battle, Win_Battle_Unit)
