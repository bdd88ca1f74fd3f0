#include "ui/link.h"

OPERATIONS(Link, Google)

// The game's page in the app store.
void Link::Google() {}
