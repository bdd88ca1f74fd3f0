/*
 * Offers the scene a single operation, which closes the window.
 */
#include "start/second_start.h"

#include "engine/screen.h"

void Second_Start::Leave() { close_window(); }

OPERATIONS(Second_Start, Leave)
