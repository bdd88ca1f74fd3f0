// The hero who walks through the maze for the whole team.
#pragma once

#include "engine/engine.h"

class CharacterMovement : public Component {
public:
    static inline Ref<CharacterMovement> CharMov;

    SCENE_MEMBERS(float, movementSpeed)  // 0 while he stands still
    float default_movementSpeed = 0;

    SCENE_NODES(joystick, Joystick_circle, Panel_LoseLab, Text_lose_info)

    void walk(bool walks);  // he stands still while a window is open

    void CheckUnitsAfterBattle();  // the run is lost when nobody is left
    void LoseLab(bool is_timer);
    void end_run(const std::string& why);  // the player can only leave
    void ShowInfoComplete();               // the level is won

protected:
    void wake() override { CharMov = this; }
    void first_step() override { default_movementSpeed = movementSpeed; }
};
