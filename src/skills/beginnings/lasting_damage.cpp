// Curses that hurt at each turn.
#include "skills/beginnings/beginnings.h"

namespace {

// Plays out the curses that hurt their bearer when his turn begins. The table leads from curse
// type to a coroutine that works out the damage, passes it to suffer and shows the picture before
// or after it. Since the damage can kill him, what follows asks whether he is still alive before
// it counts the curse down, spreads it or takes his turn. Curses are handed over as copies, so
// changes to the one he carries go through a fresh lookup.
Task<> see_heal(Fighter unit) {
    if (unit->alive() && Battle_Control::BC->someone_heal) co_await seconds(0.55f);
}

// The dead are passed over here, so callers may call it without asking first.
void come_nearer_to_end(Moment& turn, const Effect& curse) {
    if (turn.unit->alive()) count_down_curse(turn, CountedDown::turn_start, curse);
}

// --- Seen before they hurt ---

Task<> wound(Moment& turn, Effect curse, Decimal damage) {
    co_await Passive_Control::PC->AnimEffect(curse.type, {}, turn.unit);
    co_await suffer(turn, curse, damage);
    co_await see_heal(turn.unit);
}

Task<> blinding_wound(Moment& turn, Effect curse) {
    // 2041 shares this code with 75 but needs a picture of its own, 241, on top of the usual one.
    if (curse.type == 2041) Passive_Control::PC->show_third_effect(241, turn.unit);
    co_await wound(turn, curse, least_damage(*turn.unit, curse.type, 1));
    co_await seconds(0.55f);
    come_nearer_to_end(turn, curse);
}

// By his own strength. It ends after his action.
Task<> leaders_wound(Moment& turn, Effect curse) {
    // A percentage, cut down to a whole number: Basic_Damage 255 with value[1] at 10 hurts for 25.
    // Under 1 it becomes 0, as least_damage isn't used here.
    co_await wound(turn, curse, truncate(curse.value[1] / 100 * turn.unit->Basic_Damage));
    co_await seconds(0.55f);
}

Task<> crippling_wound(Moment& turn, Effect curse) {
    const Fighter unit = turn.unit;
    // The damage is in the second value here, not in the first as in the other wounds.
    co_await wound(turn, curse, least_damage(*unit, curse.type, 2));
    if (!unit->alive()) co_return;
    const bool takes_turn = curse.type == 164;
    // The pause is left out in one case: 164 in a turn that is already lost.
    if (!takes_turn || !Battle_Control::BC->_skip_turn) co_await seconds(0.55f);
    if (takes_turn) co_await SkipUnitTurn(unit, "Stun");
    come_nearer_to_end(turn, curse);
}

// Hurts, and then stuns like others.
Task<> stunning_wound(Moment& turn, Effect curse) {
    const Fighter unit = turn.unit;
    show_effect(curse.type, {}, unit);
    co_await suffer(turn, curse, least_damage(*unit, curse.type, 1));
    // Looked up again after the damage, because the curse may be gone from him by now.
    if (Effect* laid = unit->Unit_passive.Negative.find(curse.type)) take_off(EffectIcon::Damage, *unit, *laid);
    co_await see_heal(unit);
    co_await seconds(0.55f);
    // lose_turn takes the curse's step as well, so come_nearer_to_end must not follow.
    if (unit->alive()) co_await lose_turn(turn, curse);
}

// --- Seen as they hurt ---

// To an ally, whom it slows down.
Task<> spread_poison(Fighter unit, Effect poison) {
    // Without comrades there is nobody to draw, which the check of ally below catches before it is
    // used. The new curse names the poisoned fighter as its source, not whoever poisoned him.
    const Fighter ally = random_unit(comrades(*unit));
    if (ally && weaken(*ally, {.type = 2042, .time = 3, .value = {poison.value[4]}, .source = unit}))
        co_await Passive_Control::PC->AnimEffect(242, {}, ally);
}

Task<> bear_poison(Moment& turn, Effect curse) {
    const Fighter unit = turn.unit;
    const bool spreads = curse.type == 242, by_health = curse.type == 170 || curse.type == 220;
    Decimal damage = least_damage(*unit, curse.type, 1);
    // For 170 and 220 the value is a percentage for each count: Basic_HP 1000, value 3 and count 2
    // hurt for 60.
    if (by_health) damage = floor(unit->Basic_HP * damage / 100 * curse.count);
    co_await suffer(turn, curse, damage);
    const int picture = curse.type == 5340 ? 534 : curse.type;
    // 242 shows its bearer in the first place and the others in the second. 5340 borrows picture
    // 534.
    co_await Passive_Control::PC->AnimEffect(picture, spreads ? unit : Fighter(), spreads ? Fighter() : unit);
    if (!unit->alive()) co_await seconds(0.55f);
    co_await see_heal(unit);
    // Rolled after the damage, so a poison that kills its bearer doesn't spread.
    if (spreads && unit->alive() && random_float(0, 100) < static_cast<float>(curse.value[3]))
        co_await spread_poison(unit, curse);
    come_nearer_to_end(turn, curse);
    co_await seconds(0.55f);
}

}  // namespace

const Reactions<Moment, Effect> lasting_damage_reactions = {
    {26, bear_poison},  {75, blinding_wound}, {102, stunning_wound},  {163, crippling_wound}, {164, crippling_wound},
    {166, bear_poison}, {170, bear_poison},   {174, bear_poison},     {175, bear_poison},     {220, bear_poison},
    {242, bear_poison}, {504, leaders_wound}, {2041, blinding_wound}, {5340, bear_poison},
};
