// The hero list and the formation of every battle mode.
#pragma once

#include "formations/slot.h"

// The lists below hold only Refs to leaders, so the name is enough here. Code that uses a leader's
// members needs his class.
class Leader;

// What the formation code reads and changes through Game_Control::GC. A Formation names its slots,
// board, texts and buttons by pointers to members, so that one function such as open_formation
// serves all modes. Members that play the same part in different modes must therefore keep the
// same type.
struct FormationScreens {
    // Marks are set over this whole list, not only over the cards shown. A twin that a filter
    // hides is thus covered too, and is still blocked when he appears again. The entries are used
    // without a check, so none may be null.
    std::vector<Ref<Unit>> All_Player_Units;          // in display order
    std::vector<Ref<Unit>> List_Units_ForFastSwitch;  // those shown now
    // BackFromSelectUnitBattle puts Leader_Prefab_Null at the place given by the size of
    // All_Player_Leader: with 5 leaders it gets 5, right after places 0 to 4.
    std::vector<Ref<Leader>> All_Player_Leader, List_Leader_ForFastSwitch;

    // Slots_Battle_Elite holds the slots of all waves in order, squad_size to each. show_wave
    // works out a slot's wave from its place, so a slot moved in this list would change its wave.
    SCENE_MEMBERS(std::vector<Ref<Slot>>, Slots_Battle, Slots_Battle_Elite, Slots_Defense_Arena, Slots_Attack_Arena,
                  Slots_Dungeon, Slots_Trial, Slots_Labyrinth, Slots_BossGlobal, Player_Slot_AnotherHero)
    SCENE_MEMBERS(Ref<Slot_Leader>, Slot_Leader_Map, Slot_Leader_Map_Elite_1, Slot_Leader_Map_Elite_2,
                  Slot_Leader_Map_Elite_3, Slot_Leader_Arena_Defense, Slot_Leader_Arena_Attack, Slot_Leader_Dungeon,
                  Slot_Leader_Trial, Slot_Leader_Labyrinth, Slot_Leader_BossGlobal)
    // Around the leader's slot, in his colour.
    SCENE_NODES(ParticleForLeader_Map, ParticleForLeader_Map_Elite_1, ParticleForLeader_Map_Elite_2,
                ParticleForLeader_Map_Elite_3, ParticleForLeader_Arena_Defense, ParticleForLeader_Arena_Attack,
                ParticleForLeader_Dungeon, ParticleForLeader_Trial, ParticleForLeader_Labyrinth,
                ParticleForLeader_BossGlobal)
    std::array<int, 18> elite_type{}, elite_grade{};  // who was sent into the last elite level; type 0 is nobody
    // Both count from 1, so 1 is taken off before they serve as an index: selectedWave 2 puts a
    // new hero into squad 1. show_wave sets selectedWave, and the arrows of the preview work from
    // the other one, so the two can differ.
    int selectedWave = 1, waveElitePreview = 1;       // of an elite level: being prepared, being previewed

    // A mode's board is shown while its formation is open, and its width is what the hero list
    // gives up on the left. A card that is being dragged hangs on the board and not in its slot.
    SCENE_NODES(Player_Slot_Map_root, Player_Slot_Map_Elite_root, Player_Slot_BossGlobal_root,
                Player_Slot_Labyrinth_root, Player_Slot_Trial_root, Player_Slot_Dungeon_root,
                Player_Slot_Arena_Defense_root, Player_Slot_Arena_Attack_root)
    SCENE_NODES(Text_power_campaing_formation, Text_power_campaing_formation_elite_1,
                Text_power_campaing_formation_elite_2, Text_power_campaing_formation_elite_3,
                Text_power_boss_global_formation, Text_power_labyrinth_formation, Text_power_trial_attack_formation,
                Text_power_dungeon_attack_formation, Text_power_arena_defense_formation, Text_Arena_Power_place,
                Text_power_arena_attack_formation)
    SCENE_NODES(Text_Need_Power_Campaing, Text_Need_Power_Trial, Text_Need_Power_Dungeon, Text_EnemyWavePreview)
    SCENE_NODES(Button_StartBattle, Button_StartBattle_Elite, Button_Start_Trial, Button_Save_Arena,
                Button_StartBattle_Arena, Button_Start_Dungeon, Button_Start_Labyrinth, Button_Start_BossGlobal)
    SCENE_MEMBERS(Nodes, Button_SwitchWave)
    SCENE_NODES(light_select_wave, Select_Block_ParentArenaSave)

    SCENE_NODES(Text_MaxUnitCost, Button_Upgrade_Inventory)  // buys places for more heroes
    SCENE_NODES(Text_zagolovok_heroes, ramka_for_Select_Unit, Button_Upgrade_Warehouse, back_bottom_heroes_panel,
                Content_Army, Scroll_units, Scroll_leaders, Content_Leader, Text_Have_Unit, Button_Back_heroes_panel,
                Button_Back_leader_panel, Tab_hero_switch_1, Tab_hero_switch_2, Tab_leader_switch_1,
                Tab_leader_switch_2)
    SCENE_NODES(Panel_MapLabInfo, Panel_Select_Level_Map, Panel_Select_Level_Map_Elite)

    // Filters by class. A shown block bars its class from the trial.
    SCENE_NODES(Button_Heroes_Gold_Filter, gold_circle_heroes_filter, Blink_heroes_filter, Selected_Ramka_Sort,
                Selected_Ramka_Sort_Leader)
    SCENE_MEMBERS(Nodes, Ramka_Sort, Ramka_Sort_Leader, gold_circle_heroes_filter_sort)
    SCENE_NODES(Sort_class_Warrior, Sort_class_Animal, Sort_class_Defender, Sort_class_Priest, Sort_class_Slayer,
                Sort_class_Mage, Icon_Warrior_sort, Icon_Animal_sort, Icon_Defender_sort, Icon_Priest_sort,
                Icon_Slayer_sort, Icon_Mage_sort, Block_Warrior_sort, Block_Animal_sort, Block_Defender_sort,
                Block_Priest_sort, Block_Slayer_sort, Block_Mage_sort)
    SCENE_NODES(Sort_class_Warrior_leader, Sort_class_Animal_leader, Sort_class_Defender_leader,
                Sort_class_Priest_leader, Sort_class_Slayer_leader, Sort_class_Mage_leader, Icon_Warrior_sort_leader,
                Icon_Animal_sort_leader, Icon_Defender_sort_leader, Icon_Priest_sort_leader, Icon_Slayer_sort_leader,
                Icon_Mage_sort_leader, Block_Warrior_sort_leader, Block_Animal_sort_leader, Block_Defender_sort_leader,
                Block_Priest_sort_leader, Block_Slayer_sort_leader, Block_Mage_sort_leader)
    std::string current_selected_sort, current_selected_sort_leader;
    // Goes together with the gold rings: stop_gold_filter clears the flag and hides them in one go
    // whenever a formation opens.
    bool _gold_sort = false;
};
