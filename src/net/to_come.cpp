// Operations of features that are still to come. Their callers stand ready; until then nothing happens, or the player
// is told so.
#include "story/tutorial.h"

void Tutorial::CheckOpenButtons() {}
