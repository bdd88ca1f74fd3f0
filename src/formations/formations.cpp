/*
 * Describes each battle mode's formation as one row of member pointers and looks rows up by mode
 * name, battle type or slot. The functions that follow apply a row's pointers to Game_Control::GC
 * or to a Slot, so one piece of code serves all the modes. The last functions turn the leaders and
 * heroes now in the slots into request fields. The lookups return pointers into the constant
 * table, which stay valid while the program runs, or null when nothing fits, so a caller whose key
 * may be missing has to test the result.
 */
#include "formations/formations.h"

#include "battle/battle_types.h"
#include "campaign/campaing_level.h"
#include "dungeon/dungeon_camera_controller.h"
#include "dungeon/dungeon_control.h"
#include "net/load_data.h"
#include "trials/class_bars.h"
#include "trials/trial.h"

using Menu = Game_Control;

// Designated initialisers have to follow the order of the fields in Formation, and a field left
// out keeps its default there: ArenaDefense has battle_type 0, and the elite row has no
// enemy_power to compare with. The node lists are functions, not values, because the table is
// built at start-up while Menu::GC and the other singletons have to be read at the moment a screen
// needs them. The number of squads matters beyond this table: more than one switches slots_of,
// add_leaders and add_heroes to waves.
const std::vector<Formation> formations = {
    {.mode = "Campaing",
     .battle_type = campaign_battle,
     .has_slot = &Slot::is_campaing,
     .slots = &Menu::Slots_Battle,
     .slot_of_hero = &Unit::SelectedCampaingSlot,
     .add = &Unit::AddUnitInBattleSlot,
     .remove = &Unit::RemoveUnitFromBattleSlot,
     .squads = {{&Menu::Slot_Leader_Map, &Menu::ParticleForLeader_Map, &Menu::PowerCampaingUnits,
                 &Menu::Text_power_campaing_formation}},
     .start_button = &Menu::Button_StartBattle,
     .enemy_power = &Menu::PowerCampaingEnemy,
     .need_power_text = &Menu::Text_Need_Power_Campaing,
     .board = &Menu::Player_Slot_Map_root,
     .canvas = &Menu::Canvas_Map,
     .hidden = [] { return Nodes{Menu::GC->Background_menu}; },
     .left_behind = [] { return Nodes{Menu::GC->Panel_Select_Level_Map}; }},

    {.mode = "CampaingElite",
     .battle_type = elite_battle,
     .has_slot = &Slot::is_campaing_elite,
     .slots = &Menu::Slots_Battle_Elite,
     .slot_of_hero = &Unit::SelectedCampaingSlotElite,
     .add = &Unit::AddUnitInBattleSlotElite,
     .remove = &Unit::RemoveUnitFromBattleSlotElite,
     .squads = {{&Menu::Slot_Leader_Map_Elite_1, &Menu::ParticleForLeader_Map_Elite_1, &Menu::PowerCampaingUnitsElite_1,
                 &Menu::Text_power_campaing_formation_elite_1},
                {&Menu::Slot_Leader_Map_Elite_2, &Menu::ParticleForLeader_Map_Elite_2, &Menu::PowerCampaingUnitsElite_2,
                 &Menu::Text_power_campaing_formation_elite_2},
                {&Menu::Slot_Leader_Map_Elite_3, &Menu::ParticleForLeader_Map_Elite_3, &Menu::PowerCampaingUnitsElite_3,
                 &Menu::Text_power_campaing_formation_elite_3}},
     .start_button = &Menu::Button_StartBattle_Elite,
     .board = &Menu::Player_Slot_Map_Elite_root,
     .canvas = &Menu::Canvas_Map_Elite,
     .hidden = [] { return Nodes{Menu::GC->Background_menu}; },
     .left_behind = [] { return Nodes{Menu::GC->Panel_Select_Level_Map_Elite}; }},

    {.mode = "ArenaDefense",
     .has_slot = &Slot::is_arena,
     .slots = &Menu::Slots_Defense_Arena,
     .slot_of_hero = &Unit::SelectedArenaSlot,
     .add = &Unit::AddUnitInDefenseArena,
     .remove = &Unit::RemoveUnitFromDefenseArena,
     .squads = {{&Menu::Slot_Leader_Arena_Defense, &Menu::ParticleForLeader_Arena_Defense, &Menu::PowerArenaUnits,
                 &Menu::Text_power_arena_defense_formation}},
     .start_button = &Menu::Button_Save_Arena,
     .board = &Menu::Player_Slot_Arena_Defense_root,
     .header = "Formation",
     .on_battlefield = false,
     .hidden = [] { return Nodes{Menu::GC->Panel_Arena}; },
     .closed = [](bool) { LoadData::LD->M_GetArenaTop(false); }},

    {.mode = "ArenaAttack",
     .battle_type = arena_battle,
     .has_slot = &Slot::is_arena_attack,
     .slots = &Menu::Slots_Attack_Arena,
     .slot_of_hero = &Unit::SelectedArenaAttackSlot,
     .add = &Unit::AddUnitInAttackArena,
     .remove = &Unit::RemoveUnitFromAttackArena,
     .squads = {{&Menu::Slot_Leader_Arena_Attack, &Menu::ParticleForLeader_Arena_Attack, &Menu::PowerArenaAttackUnits,
                 &Menu::Text_power_arena_attack_formation}},
     .start_button = &Menu::Button_StartBattle_Arena,
     .board = &Menu::Player_Slot_Arena_Attack_root,
     .hidden =
         [] {
             return Nodes{Menu::GC->Panel_Arena, Menu::GC->Background_menu};
         },
     .closed =
         [](bool battle_begins) {
             // The defence row above calls this whatever the flag says; here it is left out when
             // the player goes on into a battle.
             if (!battle_begins) LoadData::LD->M_GetArenaTop(false);
         }},

    {.mode = "Dungeon",
     .battle_type = dungeon_battle,
     .has_slot = &Slot::is_dungeon,
     .slots = &Menu::Slots_Dungeon,
     .slot_of_hero = &Unit::SelectedDungeonSlot,
     .add = &Unit::AddUnitInDungeon,
     .remove = &Unit::RemoveUnitFromDungeon,
     .squads = {{&Menu::Slot_Leader_Dungeon, &Menu::ParticleForLeader_Dungeon, &Menu::PowerDungeonAttackUnits,
                 &Menu::Text_power_dungeon_attack_formation}},
     .start_button = &Menu::Button_Start_Dungeon,
     .enemy_power = &Menu::PowerDungeonDefender,
     .need_power_text = &Menu::Text_Need_Power_Dungeon,
     .board = &Menu::Player_Slot_Dungeon_root,
     .hidden = dungeon_view,
     .left_behind =
         [] {
             // The two panels belong to different singletons, so both DungeonControl::DC and
             // Menu::GC must exist when this is called.
             return Nodes{DungeonControl::DC->Panel_Select_Level_Dungeon, Menu::GC->Panel_Undeground};
         },
     .closed =
         [](bool) {
             // The flag is ignored, so the view is released and _showTimerAfk set both when the
             // player leaves and when a battle begins.
             let_view_move(true);
             DungeonControl::DC->_showTimerAfk = true;
         }},

    {.mode = "Trial",
     .battle_type = trial_battle,
     .has_slot = &Slot::is_trial,
     .slots = &Menu::Slots_Trial,
     .slot_of_hero = &Unit::SelectedTrialSlot,
     .add = &Unit::AddUnitInTrial,
     .remove = &Unit::RemoveUnitFromTrial,
     .squads = {{&Menu::Slot_Leader_Trial, &Menu::ParticleForLeader_Trial, &Menu::PowerTrialAttackUnits,
                 &Menu::Text_power_trial_attack_formation}},
     .start_button = &Menu::Button_Start_Trial,
     .enemy_power = &Menu::PowerTrialDefender,
     .need_power_text = &Menu::Text_Need_Power_Trial,
     .board = &Menu::Player_Slot_Trial_root,
     .hidden =
         [] {
             return Nodes{Menu::GC->Panel_Trial, Menu::GC->Background_menu};
         },
     .left_behind = [] { return Nodes{Trial::TR->Panel_TrialBattlePreview}; },
     .closed =
         [](bool) {
             // Runs for both outcomes, like the dungeon's, so a limit on classes doesn't outlast
             // the trial's formation.
             admit_all_classes();
             Menu::GC->SortLeadersInArmy("AllFromTrial");
         }},

    {.mode = "Labyrinth",
     .battle_type = labyrinth_battle,
     .has_slot = &Slot::is_labyrinth,
     .slots = &Menu::Slots_Labyrinth,
     .slot_of_hero = &Unit::SelectedLabyrinthSlot,
     .add = &Unit::AddUnitInLabyrinth,
     .remove = &Unit::RemoveUnitFromLabyrinth,
     .squads = {{&Menu::Slot_Leader_Labyrinth, &Menu::ParticleForLeader_Labyrinth, &Menu::PowerLabyrinth,
                 &Menu::Text_power_labyrinth_formation}},
     .start_button = &Menu::Button_Start_Labyrinth,
     .board = &Menu::Player_Slot_Labyrinth_root,
     .header = "PrepareLabyrinthTop",
     .canvas = &Menu::Canvas_Labyrinth,
     .left_behind = [] { return Nodes{Menu::GC->Panel_MapLabInfo}; }},

    {.mode = "BossGlobal",
     .battle_type = boss_battle,
     .has_slot = &Slot::is_bossGlobal,
     .slots = &Menu::Slots_BossGlobal,
     .slot_of_hero = &Unit::SelectedBossGlobalSlot,
     .add = &Unit::AddUnitInBossGlobal,
     .remove = &Unit::RemoveUnitFromBossGlobal,
     .squads = {{&Menu::Slot_Leader_BossGlobal, &Menu::ParticleForLeader_BossGlobal, &Menu::PowerBossGlobal,
                 &Menu::Text_power_boss_global_formation}},
     .start_button = &Menu::Button_Start_BossGlobal,
     .board = &Menu::Player_Slot_BossGlobal_root,
     .canvas = &Menu::Canvas_Boss,
     .hidden = [] { return Nodes{Menu::GC->Panel_Boss}; },
     .closed = [](bool) { Menu::GC->SortLeadersInArmy("AllFromTrial"); }},
};

// Compares the text of the name exactly, upper and lower case included. The names in the table are
// all different, so the first match is the only one.
const Formation* find_formation(std::string_view mode) {
    const auto found = std::ranges::find(formations, mode, &Formation::mode);
    return found == formations.end() ? nullptr : &*found;
}

// Asked for 0, this finds ArenaDefense, the row that keeps the default, and not null. A caller for
// whom 0 means no battle has to test for it beforehand.
const Formation* find_formation(int battle_type) {
    const auto found = std::ranges::find(formations, battle_type, &Formation::battle_type);
    return found == formations.end() ? nullptr : &*found;
}

// Looked up anew on each call, so a change of selected_position_setup_army counts at once. A value
// that is no row's mode gives null, which callers take as no formation being open.
const Formation* current_formation() { return find_formation(Game_Control::selected_position_setup_army); }

const Formation* formation_of(const Slot& slot) {
    // has_slot points to one of the bool members of Slot, so this reads a different flag for each
    // row. If a scene sets several flags on a slot, the first row in table order wins; if it sets
    // none, the result is null.
    const auto found = std::ranges::find_if(formations, [&](auto& formation) { return slot.*formation.has_slot; });
    return found == formations.end() ? nullptr : &*found;
}

// With one squad the index is ignored and all the slots come back. With several, squad 1 of 18
// slots gets places 6 to 11. The span only looks into the menu's vector, so it must not be kept
// across a change of that vector's size.
std::span<const Ref<Slot>> slots_of(const Formation& formation, std::size_t squad) {
    const std::span<const Ref<Slot>> all = (*Game_Control::GC).*formation.slots;
    if (formation.squads.size() == 1) return all;
    // A start beyond the end is undefined for subspan, so it is held at the size: squad 3 of 18
    // slots gives an empty span. The next line does the same for the length, so with 15 slots
    // squad 2 gets the last 3.
    const auto rest = all.subspan(std::min(squad * squad_size, all.size()));
    return rest.first(std::min(squad_size, rest.size()));
}

// Null slots are passed over, and an empty span has no hero.
bool has_hero(std::span<const Ref<Slot>> slots) {
    return std::ranges::any_of(slots, [](auto& slot) { return slot && slot->slotUnit; });
}

// All three fields are sent even without a leader slot, then as zeros, so a request has the same
// fields either way.
static void add_leader(Form& form, Ref<Slot_Leader> leader, const std::string& wave) {
    form.add("Leader_type" + wave, leader ? leader->type : 0);
    form.add("Leader_grade" + wave, leader ? leader->grade : 0);
    form.add("Leader_gold" + wave, leader ? leader->gold : 0);
}

void add_leaders(Form& form, const Formation& formation) {
    // A single squad sends plain names such as Leader_type, while an elite formation sends
    // Leader_type_1 to Leader_type_3. Waves count from 1 here, though squad indexes and hero
    // places count from 0. The leaders of all waves are sent, whatever the difficulty.
    const bool several = formation.squads.size() > 1;
    int wave = 0;
    for (auto& squad : formation.squads)
        add_leader(form, (*Game_Control::GC).*squad.leader, several ? "_" + std::to_string(++wave) : "");
}

void add_heroes(Form& form, const Formation& formation) {
    // A wave that the chosen difficulty doesn't have stays at home.
    const bool several = formation.squads.size() > 1;
    // With two elite waves the limit is 12: places 0 to 11 send their heroes, and places 12 to 17
    // send 0 even if somebody stands there.
    const int squads = several ? Campaing_Level::elite_waves(Campaing_Level::CurrentDifficultElite) : 1;
    int place = 0;
    for (auto& slot : (*Game_Control::GC).*formation.slots) {
        const bool fights = slot->slotUnit && place < squads * int(squad_size);
        // An empty place is sent as 0 and not left out, because the number in the field's name is
        // the place in the slots. The place moves on only after the test above has used it, so
        // both speak of the same slot.
        form.add("Unit_id_" + std::to_string(place++), fights ? slot->slotUnit->Unit_ID : 0);
    }
}

void add_formation(Form& form, const Formation& formation) {
    add_leaders(form, formation);
    add_heroes(form, formation);
}
