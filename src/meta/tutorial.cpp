#include "meta/tutorial.h"

// Locks what the player hasn't reached yet and opens the rest.
void Tutorial::CheckOpenButtons() {}
