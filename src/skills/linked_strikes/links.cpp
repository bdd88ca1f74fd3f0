// Strikes of those who are linked to who has acted.
#include "skills/linked_strikes/linked_strikes.h"

Task<> link_116_strikes_row(Reckoning&) { co_return; }
Task<> link_104_strikes_side(Reckoning&) { co_return; }
Task<> link_162_strikes_back(Reckoning&) { co_return; }
Task<> link_193_blinds_and_strikes(Reckoning&) { co_return; }
Task<> link_196_strikes(Reckoning&) { co_return; }
Task<> link_243_heals_and_strikes(Reckoning&) { co_return; }
Task<> link_236_strikes(Reckoning&) { co_return; }
