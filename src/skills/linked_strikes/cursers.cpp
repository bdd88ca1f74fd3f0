// Strikes of those whose curses lie on who has acted.
#include "skills/linked_strikes/linked_strikes.h"

Task<> cursers_strike(Reckoning&) { co_return; }
