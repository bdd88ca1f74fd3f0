// Brings the menus up to date when the player comes back from a battle. They stay covered meanwhile.
#pragma once

#include "engine/engine.h"

class Effect_Click;

// Seconds for each answer that the return waits for: behind the cover nothing can be done.
constexpr double return_limit = 10;

void show_menus(int battle_type);  // where the battle, or the run of battles, was begun

class ReturnFromBattle : public Component {
public:
    static inline Ref<ReturnFromBattle> RFB;
    static inline bool _needLoad = false;  // the battle changed more than the energy

    bool show_last_story = false;  // the story's end is due

    SCENE_NODES(ImageReturnPanel,                    // the cover's picture
                Back_DepthBattle)                    // the battlefield that comes into view when a battle begins
    SCENE_MEMBERS(Ref<Effect_Click>, Click_Effects)  // of the tap that began the battle, in the middle of their clips

    void ReturnFrom(int battle_type);

protected:
    void wake() override { RFB = this; }

private:
    Task<> LoadAfterBattleRoutine(int battle_type);
    Task<> EnergyAfterBattleRoutine(int battle_type);
    Task<> ReturnToArenaRoutine();
    void start_checks();
};
