/*
 * Lists check among the component's members for the engine.
 */
#include "campaign/scroll_visible_optimization.h"

MEMBERS(Scroll_visible_optimization, check)
