// A hero who goes for good: dismissed, given to the book, or used up by an evolution.
#pragma once

#include "heroes/unit.h"

// Every formation, the arena defence too, without asking for a new save of it.
void leave_formations(Unit& hero);
// His artefacts go back into the bag, where others may want them; he leaves every list, and his card is gone.
void retire(Ref<Unit> hero);
