// What scene files may put on a node.
#include "menu/control_panel.h"
#include "story/story.h"
#include "story/story_number.h"
#include "story/tutorial.h"

COMPONENTS(Story, Story_number, Tutorial)
