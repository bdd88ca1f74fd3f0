// How much of the game can be seen. All screens are made for the least size; a window of another shape shows more in
// one direction.
#pragma once

#include "engine/node.h"

constexpr Vec2 least_screen_size{1280, 720};
inline Vec2 screen_size = least_screen_size;

void fit_screen_to(int window_width, int window_height);

// What filled the screen while it had another size fills it again.
void fit_to_screen(Scene& scene, Vec2 earlier_size);
