// Brings the menus up to date when the player comes back from a battle.
#pragma once

#include "engine/engine.h"

class ReturnFromBattle : public Component {
public:
    static inline Ref<ReturnFromBattle> RFB;
    static inline int ReturnValue = 0;     // the kind of the battle that was left last
    static inline bool _needLoad = false;  // the battle changed more than the energy

    bool check_return = false;  // under way: checks in the background leave the blocking panel alone

    SCENE_NODES(ImageReturnPanel, Back_DepthBattle)

    void ReturnFrom(int battle_type);

protected:
    void wake() override { RFB = this; }
};
