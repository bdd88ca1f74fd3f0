// A group of enemies that stands in the labyrinth's way.
#pragma once

#include "engine/engine.h"

class Enemy : public Component {
public:
    void AttackEnemy();
};
