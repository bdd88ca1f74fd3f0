// Takes many artefacts apart at once, by rarity, type and set.
#pragma once

#include "engine/engine.h"

class MassDismantle : public Component {
public:
    static inline Ref<MassDismantle> MD;

    void ClearMassDismantle();  // nothing is chosen

protected:
    void wake() override { MD = this; }
};
