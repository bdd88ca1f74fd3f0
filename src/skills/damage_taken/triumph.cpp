// Skills of an attacker that strengthen him, and then curse his victim.
#include "skills/damage_taken/wound.h"
#include "skills/hits_and_kills.h"

namespace {

void overpower(Wound& wound, const Passive& p) {
    if (wound.mag_damage || !chance(p.value[1])) return;
    // The attacker grows stronger even if the victim then withstands the hindrance.
    grow_stronger(wound.attacker, p);
    if (wound.hinder(2038, p.value[4])) show_effect(p.type, {}, wound.target);
}

// The gate is that of the curse which follows.
Gate strike_weak_spot(Wound& wound, const Passive& p) {
    find_weak_spot(wound.attacker, p);
    show_effect(p.type, wound.attacker);

    // Taken once, before the curse 2039 is laid, and returned so that the callers go by the same
    // answer for their second curse.
    const Gate gate = CheckBlockNegative(*wound.target);
    if (gate.lets_weakening()) {
        curse(*wound.target, wound.from_attacker(2039, p.value[4], {p.value[3]}));
        show_effect(p.type, {}, wound.target);
    }
    return gate;
}
void slow_at_weak_spot(Wound& wound, const Passive& p) { strike_weak_spot(wound, p); }
Task<> paralyse_at_weak_spot(Wound& wound, Passive p) {
    const Gate gate = strike_weak_spot(wound, p);
    // The paralysis needs both permissions, since it is tied to the weakening before it, and only
    // then is the chance in value[5] rolled.
    if (!gate.lets_weakening() || !gate.lets_control() || !chance(p.value[5])) co_return;
    curse(*wound.target, wound.from_attacker(2040, 2));
    co_await seconds(0.25f);
}
void poison_weak_spot(Wound& wound, const Passive& p) {
    if (!strike_weak_spot(wound, p).lets_weakening()) return;
    // Reckoned from the attacker's basic damage, not from this blow: 250 with value[5] = 15 gives
    // 37.5, rounded down to 37.
    const Decimal poison = floor(wound.attacker->Basic_Damage * p.value[5] / 100);
    curse(*wound.target, wound.from_attacker(2041, 2, {poison}));
}

void gain_agility(Wound& wound, const Passive& p) {
    if (!chance(p.value[1])) return;
    // One roll stands for both halves, but the attacker becomes nimbler even if this weakening
    // fails.
    if (wound.weaken(2046, 1, {p.value[5]})) show_effect(p.type, {}, wound.target);
    grow_nimbler(wound.attacker, p);
}

}  // namespace

const Reactions<Wound> triumph_reactions = {
    {238, overpower},        {239, slow_at_weak_spot}, {240, paralyse_at_weak_spot},
    {241, poison_weak_spot}, {246, gain_agility},
};
