// What scene files may put on a node.
#include "settings/feedback.h"
#include "settings/frame_counter.h"
#include "settings/language.h"
#include "settings/log_console.h"
#include "settings/music.h"
#include "settings/notification.h"
#include "settings/resolution_manager.h"
#include "settings/ui_mail_button.h"

COMPONENTS(Feedback, FrameCounter, Language, LogConsole, Music, Notification, ResolutionManager, UIMailButton)
