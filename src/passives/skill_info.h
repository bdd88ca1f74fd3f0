// The icon of one passive; a tap tells what the passive does.
#pragma once

#include "engine/engine.h"

class Skill_Info : public Component {
public:
    int skill_number = 0;  // which of the hero's passives

    SCENE_NODES(selectedImage)

    // Each moves its panel's marker here and writes the passive's name and effect beside it.
    void SelectEvolutionInfo();
    void SelectEnemyPreviewInfo();
    void SelectEnemyPreviewInfoLab();
    void SelectCollectionPreviewInfo();
};
