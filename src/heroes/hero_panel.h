// The panel of one hero or leader, and the previews of enemies.
#pragma once

#include "engine/engine.h"

class EvolutionLinks;
class Leader;
class Unit;

struct HeroPanel {
    SCENE_NODES(Panel_Info_Hero, Panel_Info_left, Panel_Artefact_left, Panel_Artefact_powerful_left,
                Panel_evolution_left, Unit_Image_Root, Full_Image_Unit, Full_Image_Unit_switch, Full_Image_Unit_anim,
                Button_Skins, Button_Skins_2, Button_Skins_3, Button_Back_Skins, Text_Name_Unit, Icon_Class_Unit_Info,
                Icon_Class_Fusion_Info, GoldCircle, grade_back_text_name, Star_Unit_Info, Text_Lvl_Up_Hero,
                Text_Need_Evol, Red_Point_Hero_art, Button_Artefact_EquipAll)
    SCENE_NODES(Text_Name_ClassEvol, Icon_Select_Left_Line, Left_Button_Info, Left_Button_Artefact,
                Left_Button_Evolution, Left_Button_Equip_uniq, Select_Block_Parent)
    SCENE_NODES(back_block_unit_evol_coll_1, icon_block_unit_evol_coll_on_1, icon_block_unit_evol_coll_off_1)
    SCENE_MEMBERS(Nodes, ramka_skill, icon_switch_evol)

    // Stats, and the pop-up of what changed.
    SCENE_NODES(Text_Info_Unit_HP, Text_Info_Unit_Damage, Text_Info_Unit_Defense, Text_Info_Unit_Speed,
                Text_Info_Unit_Accuracy, Text_Info_Unit_Power, Text_value_evasion, Text_value_chance_crit,
                Text_value_crit_damage, Text_value_ignore_armor, Text_value_less_damage, Effect_StatChange_DarkBack,
                Text_StatChange_Effect)

    // Experience and levelling up by holding the button.
    SCENE_NODES(Slider_ExpHeroes_Bar, Text_Unit_Exp, Text_Need_Bootle, Text_Exp_h_heroesInfo, Text_Info_level_unit,
                Button_LvlUp_Unit, Button_LvlUp_Unit_Fast)
    SCENE_NODES(Left_Line_Unit_Block)  // locks the hero list during a batch of level-ups
    SCENE_MEMBERS(Nodes, SoundLvl_up_heroes_source, Particles_Lvl_Up_Hero)
    int HowManyLvlUp = 0;     // levels of the open batch
    Ref<Unit> levelled_hero;  // whose they are
    bool _unit_lvl_up = false, _unit_lvl_up_end = false;
    float timer_lvlUpRepeat = 0, timer_lvlUpSend = 0;
    int current_lvlUp_effect = 0, currentAudioLvlUp = 0;
    int tempHplvlUp = 0, tempDamagelvlUp = 0, tempDefenselvlUp = 0, tempSpeedlvlUp = 0;
    int pre_uplvl_hero_hp = 0, pre_uplvl_hero_damage = 0, pre_uplvl_hero_defense = 0, pre_uplvl_hero_speed = 0;

    SCENE_NODES(Panel_Info_Leader, Full_Image_Leader, Full_Image_Leader_switch, Full_Image_Leader_anim,
                Panel_Info_left_Leader, Icon_Select_Left_Line_Leader, Left_Button_Info_Leader,
                Left_Button_Evolution_Leader, Leader_Image_Root, Text_Name_Leader, Icon_Class_Unit_Leader,
                GoldCircleLeader, grade_back_text_name_leader)
    // What a golden leader adds, what his skill does, and whom he makes stronger.
    SCENE_NODES(Text_leader_panel_info_1, Text_leader_panel_info_2, Text_leader_panel_info_3,
                Text_passive_leader_name_root, ramka_skill_leader_root)

    SCENE_NODES(Panel_PreviewAlpha, Text_Name_Unit_EnemyPreview, Icon_Class_EnemyPreview, Full_Image_Unit_EnemyPreview,
                Ramka_class_EnemyPreview, grade_back_EnemyPreview, Star_UnitEnemyPreview, Text_Max_EnemyPreview_HP,
                Text_Max_EnemyPreview_Damage, Text_Max_EnemyPreview_Defense, Text_Max_EnemyPreview_Speed)
    SCENE_MEMBERS(Nodes, ramka_skill_EnemyPreview, ramka_skill_evolution)  // a Skill_Info for each passive
    SCENE_NODES(Ramka_Selected_Skill_evol, Ramka_Selected_Skill_enemyPreview, Text_Skill_Info_Evol_name,
                Text_Skill_Info_Evol, Text_Skill_Info_Name_EnemyPreview, Text_Skill_Info_EnemyPreview)

    // What a passive skill does, and the dark backdrop of that.
    SCENE_NODES(Ramka_passive_info, Back_Black_skill_info, icon_skill_info)
    // Below it, for who could be led: a frame, and in it what a leader of his type would make of the skill and the
    // forms that have it.
    SCENE_MEMBERS(Nodes, objects_leader_upgrade)
    SCENE_NODES(Text_passive_leader_info, Text_passive_leader_upgrade_info)
    SCENE_MEMBERS(std::vector<Ref<Leader>>, Leader_info_skill_hero_preview)  // the first form to the last

    // Evolution.
    SCENE_NODES(Full_Image_Unit_Fuse, Text_Name_Unit_Evol, grade_back_evol_name)  // the form that is shown
    // Of a hero its stats and passives, of a leader his skill.
    SCENE_NODES(info_right_fusion_hero, info_right_fusion_leader, Text_level_skill_leader, ramka_skill_leader_evolution,
                Text_passive_leader_name_evolution)
    SCENE_NODES(Text_Max_Evol_HP, Text_Max_Evol_Damage, Text_Max_Evol_Defense, Text_Max_Evol_Speed,
                Text_level_evol_info_1, Panel_Fuse_Info)
    SCENE_MEMBERS(Nodes, Evolution_blinks_line)
    SCENE_NODES(Evolution_place, Evolution_line, Broken_line)  // from which the trees of all types are drawn
    SCENE_MEMBERS(Ref<EvolutionLinks>, Evolution_Unit_5)       // the last form with red stars
    SCENE_NODES(Empty_Full_Image_Icon_5, Line_5star_4)         // not known yet; the way to it
    SCENE_NODES(Text_NextEvolution_5)                          // it can have more of them
    Ref<Node> Evolution_blinks_line_needToMove;
    Rect Evol_blink_Rect, Default_Rect_Evolution_line{1, 0, 1, 1};
};

// Opens it, or shows anew what has changed, whatever fingers do meanwhile.
void show_hero_panel(Unit& hero);
