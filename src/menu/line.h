// Lines between things of a screen.
#pragma once

#include "engine/engine.h"

// Lays a long picture from one point of its parent to another.
void join(Node& line, Vec2 from, Vec2 to);
