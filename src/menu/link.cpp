#include "menu/link.h"

#include "engine/platform.h"
#include "program/addresses.h"

OPERATIONS(Link, Google)

void Link::Google() { platform.open_page(addresses.Google); }
