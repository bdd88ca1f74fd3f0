// Choosing a guild's emblem, flag and language, and a level.
#pragma once

#include "engine/engine.h"

struct Pickers {};
