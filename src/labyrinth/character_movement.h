// The hero who walks through the maze for the whole team, and lifts its fog.
#pragma once

#include "engine/engine.h"
#include "engine/stick.h"

class Traps;

class CharacterMovement : public Component {
public:
    static inline Ref<CharacterMovement> CharMov;

    SCENE_MEMBERS(float, movementSpeed)  // cells of the ground a second; 0 while he stands still
    SCENE_MEMBERS(int, vision)           // how many of them he sees each way
    float default_movementSpeed = 0;
    Ref<Traps> TargetSpikes;  // hold him; he is switched off until then

    SCENE_MEMBERS(Ref<Stick>, joystick)
    SCENE_NODES(Joystick_circle, Fog, Panel_LoseLab, Text_lose_info)
    SCENE_NODES(Hurt)  // flashes
    SCENE_NODES(Step_sound, SawGetDamage, ArrowGetDamage)

    void walk(bool walks);  // he stands still while a window is open
    void GetDamage();       // a trap hurts the whole team

    void CheckUnitsAfterBattle();  // the run is lost when nobody is left
    void LoseLab(bool is_timer);
    void end_run(const std::string& why);  // the player can only leave
    void ShowInfoComplete();               // the level is won

protected:
    void wake() override;
    void first_step() override { UpdateFog(); }
    void step() override;
    void met(Node& other) override;

private:
    void UpdateFog();
    void sound_steps(bool walks);
    Task<> meet_enemy(Ref<Node> enemy);

    bool pointerHeld = false, firstStepPending = false;
    float timer_steps = 0;  // seconds to the next look at how far he has come
    Vec2 lastStepPosition;
};
