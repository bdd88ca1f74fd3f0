// A team that waits in the maze. Only this game knows who they are: the server pays for each by its number.
#pragma once

#include "heroes/enemy_card.h"

int any_grade(int type, int stars);  // one that gives him these stars

class Enemy : public Component {
public:
    static inline Ref<Enemy> SelectedEnemy;  // whom the player's heroes have met last

    int id = 0;            // by which the server knows him
    bool is_boss = false;  // who beats him has won the level
    SCENE_NODES(Portrait, Boss_light)
    std::array<EnemyRecord, 6> team;

    void gather_team();  // as strong as the level that the player has chosen
    void AttackEnemy();  // they have met him

private:
    void OpenPanelSelectEnemy() const;
};
