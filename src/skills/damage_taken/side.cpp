// Skills of a victim that reach a whole side, once, when little health is left.
#include "skills/damage_taken/answers.h"
#include "skills/hits_and_kills.h"

static Task<> rouse_side(Wound& wound, Passive p) {
    Unit_Battle& unit = *wound.target;
    // The flag trigger_pirate belongs to the one who was hit, not to the allies he rouses. Types
    // 125 and 126 share it.
    if (!falls_low(unit, p.value[1], unit.trigger_pirate)) co_return;
    for (const Fighter& ally : Battle_Control::BC->allies(unit)) rouse(*ally, p);
    co_await Passive_Control::PC->AnimEffect(p.type, wound.target, {}, true, {}, over_side_of(unit));
}

static Task<> curse_army(Wound& wound, Passive p) {
    Unit_Battle& unit = *wound.target;
    if (!falls_low(unit, p.value[1], unit.trigger_charodei)) co_return;
    for (const Fighter& enemy : Battle_Control::BC->enemies(unit)) {
        // Without the extra one, the enemy whose turn it is would lose part of the curse to a turn
        // that is nearly over. With value[3] = 2 he gets 3, and the others get 2.
        const int this_turn = enemy == Battle_Control::NowUnitTurn ? 1 : 0;  // it ends soon
        curse(*enemy,
              {.type = p.type, .time = whole(p.value[3] + this_turn), .value = {p.value[2]}, .source = wound.target},
              again::stands_beside);
    }
    // Played once over the whole side, after all the curses are laid.
    co_await Passive_Control::PC->AnimEffect(p.type, wound.target, {}, true, {}, over_side_against(unit));
}

const Reactions<Wound> side_reactions = {{125, rouse_side}, {126, rouse_side}, {137, curse_army}};
