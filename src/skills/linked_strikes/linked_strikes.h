// What others owe to who has acted: they strike him one after another, when his turn has ended. Links and marks on both
// tell who does.
#pragma once

#include "skills/blessings.h"
#include "skills/common_deeds.h"

struct Reckoning {
    Fighter acting;
    bool over = false;  // a strike sets it: no other follows

    Unit_Battle_Passive& links() const { return acting->Unit_passive; }
    bool can_be_struck_by(const Fighter& striker) const;  // both live
};
using LinkedStrike = Task<> (*)(Reckoning&);

Task<> cursers_strike(Reckoning& reckoning);  // whose curses lie on him

Task<> link_116_strikes_row(Reckoning& reckoning);
Task<> link_104_strikes_side(Reckoning& reckoning);
Task<> link_162_strikes_back(Reckoning& reckoning);
Task<> link_193_blinds_and_strikes(Reckoning& reckoning);
Task<> link_196_strikes(Reckoning& reckoning);
Task<> link_243_heals_and_strikes(Reckoning& reckoning);
Task<> link_236_strikes(Reckoning& reckoning);

Task<> fallen_ally_strikes(Reckoning& reckoning);
Task<> guardians_pay(Reckoning& reckoning);  // the player's first

// The first of them is struck, and the others with him. If he can't be, nobody is.
Task<> strike_together(bool onlyBasicDamage, std::vector<Fighter> targets, Fighter striker);
