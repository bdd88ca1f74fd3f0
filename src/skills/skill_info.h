// The icon of one passive; a tap tells what the passive does.
#pragma once

#include "engine/engine.h"

class Skill_Info : public Component {
public:
    SCENE_MEMBERS(int, skill_number)  // which of the hero's passives
    SCENE_NODES(selectedImage)
    SCENE_NODES(Text_passive_name, Text_passive_info)  // filled by a tap on the hero panel or in a battle

    // In a battle an icon can stand for an effect that lies on the fighter.
    SCENE_MEMBERS(bool, is_battle_effect, is_positive)
    SCENE_NODES(Text_Skill_Count, Back_Dark_count, Text_Skill_Time, Back_Dark_time)
    SCENE_NODES(back_brightness, up_arrow_leader_skill)  // his leader gave it
    static inline bool InfoPanelOpen = false;            // a fighter's panel tells of one: other icons wait

    void Select();    // on the hero panel, the leader panel or a fighter's panel
    void UnSelect();  // back to the fighter's stats
    // Each moves its panel's marker here and writes the passive's name and effect beside it.
    void SelectEvolutionInfo();
    void SelectSkillChatInfo();
    void SelectEnemyPreviewInfo();
    void SelectEnemyPreviewInfoLab();
    void SelectCollectionPreviewInfo();

private:
    void select_in_battle();
};
