// Curses that lower a stat for some turns and hurt at each of them.
#include "skills/beginnings/beginnings.h"

// The last of these turns hurts, too, when the stat is already back.
static Task<> hurt_while_weak(Moment& turn, Effect curse) {
    const Fighter unit = turn.unit;
    auto& battle = *Battle_Control::BC;
    count_down_curse(turn, CountedDown::turn_start, curse);
    Decimal damage = least_damage(*unit, curse.type, 2);
    if (curse.type == 188) damage = floor(unit->Basic_HP * damage / 100);
    co_await suffer(turn, curse, damage, true);
    show_effect(curse.type, {}, unit);
    if (curse.type == 188) co_await seconds(0.15f);
    if (!unit->alive()) co_return;
    if (battle.someone_heal) co_await seconds(0.55f);
    co_await seconds(0.55f);
    if (curse.type == 60 && chance(curse.value[3])) co_await SkipUnitTurn(unit, "skip");
}

const Reactions<Moment, Effect> timed_weakness_reactions = {
    {58, hurt_while_weak}, {60, hurt_while_weak}, {188, hurt_while_weak}};
