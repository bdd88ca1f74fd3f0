// What scene files may put on a node.
#include "story/menu_lock.h"
#include "story/story.h"
#include "story/tutorial.h"

COMPONENTS(Story, Tutorial, MenuLock)
