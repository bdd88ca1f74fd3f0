// What hurts the heroes in a maze. All of it stands still while a window is open.
#pragma once

#include "engine/contacts.h"
#include "engine/engine.h"

// Spikes that rise and fall. They catch who stands on them, and hold off everybody else until they fall.
class Traps : public Component {
public:
    SCENE_MEMBERS(float, current_time_idle, time_idle_on, time_idle_off)  // seconds: left of this turn, up, down
    SCENE_MEMBERS(Ref<Shape>, poligon)
    SCENE_NODES(_anim, Sound_Trap)
    bool _activated = false;  // they are up

protected:
    void step() override;

private:
    void rise();
    void fall();
    void Check();
};

// The rim of a cell's spikes: pieces of it are left out where a wall stands.
class Trap_root : public Component {
public:
    SCENE_MEMBERS(Nodes, left_spikes, right_spikes, bottom_spikes, upper_spikes)
};

// Runs to and fro in its slit.
class Saw : public Component {
public:
    Vec2 middle, way;  // and how far it goes from there
    float speed = 1;
    SCENE_NODES(Blade)
    Vec2 place_in(double seconds) const;

protected:
    void first_step() override;
    void step() override;
    void enabled() override { node()->sound->paused = false; }
    void disabled() override { node()->sound->paused = true; }

private:
    double time_ = 0;
};

class Arrow : public Component {
public:
    static constexpr float full_speed = 2.5f;
    static inline float speed = full_speed;  // of all; 0 while traps stand still
    static constexpr float ahead = 0.5f;     // of its launcher it begins to fly
    SCENE_NODES(Shaft)
    void fly(Vec2 from, float angle);

protected:
    void step() override;
    void met(Node& other) override;

private:
    Vec2 way_;
};

// Shoots four arrows at a time, along the passages and straight across them in turn.
class Trap_arrow : public Component {
public:
    float time_attack = 0, default_time_attack = 3;         // seconds: to the next shot, between two
    bool change_direction = true;                           // the next ones fly along the passages
    static const std::array<float, 4>& angles(bool along);  // at which the four fly, in degrees

protected:
    void first_step() override;
    void step() override;

private:
    using Trap_ammo = std::array<Ref<Arrow>, 4>;
    std::array<Trap_ammo, 3> All_Trap_Ammo;
    std::size_t count = 0;  // which of them is next
};
