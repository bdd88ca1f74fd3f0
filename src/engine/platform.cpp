/*
 * Makes the platform on the heap and never deletes it.
 */
#include "engine/platform.h"

Platform& platform = *new Platform;
