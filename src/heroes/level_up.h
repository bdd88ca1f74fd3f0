// Levelling a hero up on his panel.
#pragma once

#include "engine/engine.h"

class Unit;

void show_level(Unit& hero);  // with his experience and what the next level takes
int next_level_price();       // in bottles, as the panel tells it
void wake_level_up_buttons(bool awake);

// Gives a hero the level that the server tells, with all that depends on it.
void set_level(Ref<Unit> hero, int level, int exp);

// Levels are bought on credit, and the server hears of them together. One that got lost on its way there waits for the
// next purchase, for as long as its hero's panel stays open.
void begin_level_up(Unit& hero);
bool buy_level(Unit& hero);  // false: he has his highest level, or there are too few bottles
bool levels_are_to_be_sent();
void forget_lost_levels();

// Lies over the screen until the bought levels are sent. A tap sends them at once, and then reaches what was meant.
class LevelsWait : public Component {
protected:
    bool tapped(const Touch& touch) override;
};

// Levels the selected hero up for as long as it is held.
class LevelUpButton : public Component {
protected:
    bool pressed(const Touch&) override;
    void released(const Touch&) override;
    void left(const Touch&) override;
};
