// Who comes back to life.
#include "skills/death/death.h"

static Decimal own_revivals_left(const Unit_Battle& unit) {
    const Passive* phoenix = unit.passive(93);
    if (!phoenix) return 0;
    // A count of -1 means that none is recorded yet, so the skill's own number holds.
    return unit.res_count_left == -1 ? phoenix->value[1] : unit.res_count_left;
}

// Of the side's angels, who may be the dead himself.
static bool is_brought_back(const Unit_Battle& dead) {
    for (const SideHolders* holders : {&Unit_Battle::Unit_passive_232, &Unit_Battle::Unit_passive_233}) {
        const Fighter angel = dead.is_player ? holders->Left : holders->Right;
        // A dead angel can still bring back himself, but nobody else.
        if (!angel || (angel != &dead && !angel->alive()) || angel->res_angel_count_left < 1) continue;
        angel->res_angel_count_left -= 1;
        return true;
    }
    return false;
}

void decide_revival(Death& death) {
    // The order saves the angels: one of them spends a revival only when the dead has none of his
    // own left.
    if (own_revivals_left(*death.dead) > 0 || is_brought_back(*death.dead))
        death.dead->ressurect = Battle_Control::BC->someone_ressurect = true;
}
