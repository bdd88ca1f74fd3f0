// A run through the labyrinth, and the preview of the enemies met there.
#pragma once

#include "engine/engine.h"

class TileMapGrid : public Component {
public:
    static inline Ref<TileMapGrid> TMG;

    std::vector<Ref<Node>> ramka_skill_EnemyPreview;  // a Skill_Info for each passive

    SCENE_NODES(Panel_PreviewAlpha, Text_Name_Unit_EnemyPreview, Icon_Class_EnemyPreview, Full_Image_Unit_EnemyPreview,
                grade_back_EnemyPreview, Star_UnitEnemyPreview, Text_Max_EnemyPreview_HP, Text_Max_EnemyPreview_Damage,
                Text_Max_EnemyPreview_Defense, Text_Max_EnemyPreview_Speed, Ramka_Selected_Skill_enemyPreview,
                Text_Skill_Info_Name_EnemyPreview, Text_Skill_Info_EnemyPreview)

protected:
    void wake() override { TMG = this; }
};
