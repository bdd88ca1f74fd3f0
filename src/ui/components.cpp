// What scene files may put on a node.
#include "ui/control_panel.h"
#include "ui/frame_counter.h"
#include "ui/link.h"
#include "ui/persistent_background.h"
#include "ui/scroll_visible_optimization.h"
#include "ui/switch_button.h"

COMPONENTS(Control_Panel, FrameCounter, Link, PersistentBackground, Scroll_visible_optimization, SwitchButton)
