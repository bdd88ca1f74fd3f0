// Contracts that summon leaders, and symbols that are joined into leaders.
#pragma once

#include "engine/engine.h"

class Summon_Leader : public Component {
public:
    static inline Ref<Summon_Leader> SL;
    static inline int type_contract = 0;   // 1 normal, 2 gold
    static inline int type_synthesis = 0;  // 1 to 10: the symbols of 1 to 5 stars, each normal and gold

protected:
    void wake() override { SL = this; }
};
