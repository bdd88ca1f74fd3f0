// A button in the battle generator's lists of hero, creature and leader types.
#pragma once

#include "engine/engine.h"

class SelectTypeUnit : public Component {
public:
    int Class_int = 0;

    void SelectThisUnit();  // the one mark of all lists comes here
};
