// What several skills and blessings of a victim do.
#pragma once

#include "skills/damage_taken/wound.h"

// By another's own hand: neither magic nor a skill, nor a curse, which makes its bearer his own attacker.
bool is_plain_blow(const Wound& wound);

// His health is down to that share for the first time.
bool falls_low(const Unit_Battle& unit, const Decimal& percent, bool& fell_low_before);

// His health falls through stages of one width, in per cent: true for one that no blow has brought him to before.
bool reaches_stage(const Unit_Battle& unit, int stage, const Decimal& width, Decimal& lowest_stage);
// Each new stage adds to a blessing that protects him. If he has lost it meanwhile, it comes back for all stages.
struct Hardening {
    int blessing, picture, stages;
    FiveValues each;
};
void harden(Unit_Battle& unit, const Hardening& hardening, const Decimal& width, Decimal& lowest_stage);

void lull_attacker(Wound& wound, const FiveValues& values);
// By a share of what the blow took.
Task<> regain_health(Wound& wound, Decimal percent, int picture);
