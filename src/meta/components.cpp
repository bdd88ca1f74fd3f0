// What scene files may put on a node.
#include "meta/colorblind.h"
#include "meta/hold_to_record.h"
#include "meta/language.h"
#include "meta/log_console.h"
#include "meta/music.h"
#include "meta/notification.h"
#include "meta/resolution_manager.h"
#include "meta/story.h"
#include "meta/tutorial.h"

COMPONENTS(Colorblind, HoldToRecord, Language, LogConsole, Music, Notification, ResolutionManager, Story, Tutorial)

MEMBERS(Colorblind, Slider_Colorblind, Galka_Colorblind)
