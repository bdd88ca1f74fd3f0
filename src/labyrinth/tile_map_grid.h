// A run through the labyrinth, and the preview of the enemies met there.
#pragma once

#include "engine/engine.h"

class Unit;

// A hero of the run, by his place in the formation.
class Units_lab_hp : public Component {
public:
    SCENE_NODES(Slider_Hp)  // his share of health
};

class TileMapGrid : public Component {
public:
    static inline Ref<TileMapGrid> TMG;

    SCENE_MEMBERS(std::vector<Ref<Units_lab_hp>>, units_preview)
    std::vector<Ref<Unit>> Lab_enemy_slot;            // the enemies that the player has met
    std::vector<Ref<Node>> ramka_skill_EnemyPreview;  // a Skill_Info for each passive

    SCENE_NODES(Panel_PreviewAlpha, Text_Name_Unit_EnemyPreview, Icon_Class_EnemyPreview, Full_Image_Unit_EnemyPreview,
                grade_back_EnemyPreview, Star_UnitEnemyPreview, Text_Max_EnemyPreview_HP, Text_Max_EnemyPreview_Damage,
                Text_Max_EnemyPreview_Defense, Text_Max_EnemyPreview_Speed, Ramka_Selected_Skill_enemyPreview,
                Text_Skill_Info_Name_EnemyPreview, Text_Skill_Info_EnemyPreview)

protected:
    void wake() override { TMG = this; }
};
