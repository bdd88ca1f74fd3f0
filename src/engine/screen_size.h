// How much of the game can be seen. All screens are made for the least size; a window of another shape shows more in one
// direction.
#pragma once

#include "engine/node.h"

constexpr Vec2 least_screen_size{1280, 720};
inline Vec2 screen_size = least_screen_size;

void fit_screen_to(int window_width, int window_height);

// For what was made while the screen had another size. What is nearly as long as the screen goes on being so. What lies
// along an edge keeps to it, and at the upper and lower one the left half also to the left and the right half to the
// right. All else stays where it is, counted from the middle.
void fit_to_screen(Node& root, Vec2 earlier_size);
