// Blessings that act at each turn of who carries them.
#include "skills/beginnings/beginnings.h"

static Task<> growth(Moment& turn, Effect blessing) {
    if (!chance(blessing.value[1]) || Battle_Control::BC->_skip_turn) co_return;
    bless(*turn.unit, {.type = 5260, .value = {blessing.value[2]}}, again::stacks());
    co_await Passive_Control::PC->AnimEffect(5260, turn.unit);
}

// Heals him and hardens his defence.
static Task<> renewal(Moment& turn, Effect blessing) {
    if (Battle_Control::BC->_skip_turn || !comes_in_this_round(3)) co_return;
    Unit_Battle& unit = *turn.unit;
    PercentHeal(unit, unit, blessing.value[1]);
    bless(unit, {.type = 5320, .time = whole(blessing.value[3]), .value = {blessing.value[2]}});
    show_effect(blessing.type, turn.unit);
    co_await seconds(0.55f);
}

const Reactions<Moment, Effect> turn_start_blessings = {{526, growth}, {532, renewal}};
