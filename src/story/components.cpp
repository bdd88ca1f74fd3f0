// What scene files may put on a node.
#include "story/story.h"
#include "story/tutorial.h"

COMPONENTS(Story, Tutorial)
