// Sets a battle up: who fights, in which mode, from which text.
#pragma once

#include "engine/engine.h"

class Battle_Control;
class Battle_Leader;

class LoadData_Battle : public Component {
public:
    static inline Ref<LoadData_Battle> LB;

    // The kind of the loaded battle: 1 campaign, 2 arena, 3 dungeon, 4 trial, 5 elite campaign, 6 labyrinth,
    // 7 world boss, 99 battle generator; 0 after a battle was left, -1 before the first.
    static inline int battle_type = 0;
    // The battle generator's text: player's units ⌓ boss value ⌽ enemies ‖ leaders.
    static inline std::string data_for_BattleGenerate;

    SCENE_MEMBERS(Ref<Battle_Control>, BC)
    SCENE_MEMBERS(Ref<Battle_Leader>, Leader_Left, Leader_Right)  // behind the player's side and the enemy's
    SCENE_NODES(SoundList)

    void StartLoad();

protected:
    void wake() override { LB = this; }
};
