// One frame of the game. The program calls it from its clock; tests call it by hand.
#pragma once

#include "engine/clock.h"
#include "engine/component.h"
#include "engine/log.h"
#include "engine/node.h"
#include "engine/scene.h"
#include "engine/task.h"

// In this order: transfers and fingers, sounds, notices, first steps, steps, waiting tasks and delayed calls, clips,
// late steps, cameras over maps, layout, drawing, destroying, waits for the frame's end, scene changes.
void advance(float seconds, double stall = 0);
// After a stall the game goes on where it stood; only its real time has passed.
void advance_after(double seconds);

// Told to every active component that is switched on.
void change_focus(bool has_focus);

// Set by whoever shows the game; none while nobody looks.
extern std::function<void()> draw_frame;
