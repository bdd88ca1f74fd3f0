// What scene files may put on a node.
#include "meta/language.h"
#include "meta/log_console.h"
#include "meta/music.h"
#include "meta/notification.h"
#include "meta/resolution_manager.h"
#include "meta/story.h"
#include "meta/tutorial.h"

COMPONENTS(Language, LogConsole, Music, Notification, ResolutionManager, Story, Tutorial)
