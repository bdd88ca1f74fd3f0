// Skills that strike the other side as a round begins.
#include "skills/beginnings/beginnings.h"

namespace {

// One of them loses his next turn, unless he resists.
Task<Fighter> stun_one(Fighter striker, int type, std::vector<Fighter> candidates) {
    const Fighter target = random_unit(candidates);
    // With no candidates, or with one who resists, an empty Fighter goes back, so the caller can
    // tell whom the curse really took.
    if (!target || !hinder(*target, {.type = type, .source = striker})) co_return Fighter();
    co_await Passive_Control::PC->AnimEffect(type, target);
    co_return target;
}

Task<> spread_panic(Moment& round, Passive p) {
    if (chance(p.value[1])) co_await stun_one(round.unit, p.type, Battle_Control::BC->enemies(*round.unit));
}

// Each skill draws its second target from another group: 151 from the front, 152 from classes 2
// and 3, 1500 from those not in front. Type 150 falls to the default and so never has a second.
bool can_be_second(int skill, const Unit_Battle& unit) {
    constexpr int mage = 2, priest = 3;
    switch (skill) {
        case 151:
            return unit.in_front();
        case 152:
            return unit.Class == mage || unit.Class == priest;
        case 1500:
            return !unit.in_front();
        default:
            return false;
    }
}

// Maybe a second one, too, out of a part of the side.
Task<> stun_in_rhythm(Moment& round, Passive p) {
    if (!comes_in_this_round(p.value[1])) co_return;
    std::vector<Fighter> candidates = Battle_Control::BC->enemies(*round.unit);
    // Who still carries this curse is left out, since another would only renew its time. The list
    // is a copy and can be thinned out freely.
    std::erase_if(candidates, [&](const Fighter& enemy) { return enemy->Unit_passive.Negative.has(p.type); });
    const Fighter first = co_await stun_one(round.unit, p.type, candidates);
    if (!chance(p.value[2])) co_return;
    // The roll for a second doesn't depend on the first. If the first target resisted, first is
    // empty and he can be drawn again.
    std::erase_if(candidates, [&](const Fighter& enemy) { return enemy == first || !can_be_second(p.type, *enemy); });
    co_await stun_one(round.unit, p.type, candidates);
}

// And may paralyse one of them.
Task<> wither_in_rhythm(Moment& round, Passive p) {
    if (!comes_in_this_round(p.value[1])) co_return;
    const Fighter unit = round.unit;
    const std::vector<Fighter>& enemies = Battle_Control::BC->enemies(*unit);
    for (const Fighter& enemy : enemies)
        weaken(*enemy, {.type = p.type, .time = 1, .value = {p.value[2]}, .source = unit}, again::stands_beside);
    // One roll decides for the whole side, and the one drawn can still resist. The paralysis lies
    // on him as type 1182, apart from the weakness laid above.
    const Fighter paralysed = chance(p.value[3]) ? random_unit(enemies) : Fighter();
    if (paralysed) hinder(*paralysed, {.type = 1182, .time = whole(p.value[4]), .source = unit});
    co_await Passive_Control::PC->AnimEffect(p.type, unit, {}, true, {}, over_side_against(*unit));
}

}  // namespace

const Reactions<Moment> round_start_reactions = {
    {39, spread_panic},    {150, stun_in_rhythm},  {151, stun_in_rhythm},
    {152, stun_in_rhythm}, {1500, stun_in_rhythm}, {182, wither_in_rhythm},
};
