#include "items/blacksmith.h"

MEMBERS(Blacksmith, Blacksmith_Slot)
