// The icon of one passive; a tap tells what the passive does.
#pragma once

#include "engine/engine.h"

class Skill_Info : public Component {
public:
    SCENE_MEMBERS(int, skill_number)  // which of the hero's passives
    SCENE_NODES(selectedImage)
    SCENE_NODES(Text_passive_name, Text_passive_info)  // filled by a tap on the hero panel

    void Select();  // on the hero panel and the leader panel
    // Each moves its panel's marker here and writes the passive's name and effect beside it.
    void SelectEvolutionInfo();
    void SelectSkillChatInfo();
    void SelectEnemyPreviewInfo();
    void SelectEnemyPreviewInfoLab();
    void SelectCollectionPreviewInfo();
};
