// What others owe to who has acted: they strike him one after another, when his turn has ended. Links and marks on both
// tell who does.
#pragma once

#include "skills/blessings.h"
#include "skills/common_deeds.h"

struct Reckoning {
    Fighter acting;
    bool over = false;  // a strike sets it: no other follows
};
using LinkedStrike = Task<> (*)(Reckoning&);

Task<> cursers_strike(Reckoning&);  // who laid 45, 46, 69, 157 or 158 on him, and 630

Task<> link_116_strikes_row(Reckoning&);
Task<> link_104_strikes_side(Reckoning&);
Task<> link_162_strikes_back(Reckoning&);
Task<> link_193_blinds_and_strikes(Reckoning&);
Task<> link_196_strikes(Reckoning&);
Task<> link_243_heals_and_strikes(Reckoning&);
Task<> link_236_strikes(Reckoning&);

Task<> fallen_ally_strikes(Reckoning&);  // 197 to 199
Task<> left_guardian_pays(Reckoning&);   // 250 and 251
Task<> right_guardian_pays(Reckoning&);
