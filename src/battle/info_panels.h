// What a long press on a fighter or a leader opens.
#pragma once

#include "battle/effects.h"
#include "engine/engine.h"

class Battle_Leader;
class Skill_Info;
class Unit;

struct InfoPanels {
    // The press that is being timed.
    static inline float TimerInfoUnit = 0, timer_effect_openInfo = 0;
    static inline bool activateTimerShowInfo = false, blockAttackInfo = false;
    SCENE_NODES(CircleProgressInfo)  // fills under the finger

    // Whose card the open panel holds, whoever is pressed meanwhile; none while it is closed.
    Fighter unit_in_frame;
    Ref<Battle_Leader> leader_in_frame;

    // A fighter's values. One that was raised or lowered in this battle has its own colour.
    SCENE_NODES(Panel_Unit_Info, BlackPanel_Unit_Info, Ramka_Unit_Info, Ramka_Unit_Image)
    SCENE_NODES(Ramka_stats_info, Ramka_passive_info)  // one of them is in view
    SCENE_NODES(icon_typeAttack, Text_Info_Unit_TypeAttack, Text_Info_Unit_Class, Slider_Info_Health)
    SCENE_NODES(Text_Info_Unit_HP, Text_Info_Unit_Damage, Text_Info_Unit_Defense, Text_Info_Unit_Speed)
    SCENE_NODES(Text_value_accuracy, Text_value_evasion, Text_value_chance_crit, Text_value_crit_damage,
                Text_value_ignore_armor, Text_value_less_damage)
    SCENE_MEMBERS(Colour, Color_info_normal, Color_info_larger, Color_info_less)
    SCENE_MEMBERS(std::vector<Ref<Skill_Info>>, ramka_skill, Skill_positive, Skill_negative)

    // What special artefacts give him: a line for each stat, in five groups.
    SCENE_NODES(ShowInfoSpecial, Arrow_special_info, Special_Window)
    SCENE_MEMBERS(Nodes, Text_full_info_special, Text_stat_fullinfo_special)
    SCENE_MEMBERS(Nodes, Separators)  // before the second group and all after it

    // A leader's bonus, his skill, and the hero of his type on the field.
    SCENE_NODES(Panel_Leader_Info, BlackPanel_Leader_Info, Ramka_Leader_Info, Ramka_Leader_Image)
    SCENE_NODES(Text_bonus_gold_leader_info, Text_leader_preview_skill, ramka_skill_leader_battle)
    SCENE_MEMBERS(Ref<Unit>, Unit_leader_preview)
    SCENE_NODES(Text_leader_preview_Hero, Text_leader_preview_noHero)
    SCENE_MEMBERS(Colour, White_Alpha_Color, color_soon_text)
};
