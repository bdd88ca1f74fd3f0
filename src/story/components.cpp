// What scene files may put on a node.
#include "menu/control_panel.h"
#include "story/menu_lock.h"
#include "story/story.h"
#include "story/story_number.h"
#include "story/tutorial.h"

COMPONENTS(MenuLock, Story, Story_number, Tutorial)
