// What scene files may put on a node.
#include "menu/control_panel.h"
#include "settings/colorblind.h"
#include "settings/feedback.h"
#include "settings/language.h"
#include "settings/log_console.h"
#include "settings/mobile_utils_script.h"
#include "settings/music.h"
#include "settings/notification.h"
#include "settings/resize_game.h"
#include "settings/resolution_manager.h"
#include "settings/ui_mail_button.h"

// A new component needs its header above and its name in this list before scene files can put it
// on a node.
COMPONENTS(Colorblind, Feedback, Language, LogConsole, MobileUtilsScript, Music, Notification, ResizeGame,
           ResolutionManager, UIMailButton)
