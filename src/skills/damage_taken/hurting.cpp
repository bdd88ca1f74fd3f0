// Skills of an attacker that go on hurting his victim at each of his turns.
#include "skills/damage_taken/wound.h"

namespace {

// Every blow adds a share of itself.
Task<> make_bleed(Wound& wound, Passive p) {
    // The share is worked out once from this blow. Each wound keeps its own pain and runs out by
    // itself, so several hurt side by side.
    const FiveValues pain = {wound.share(p.value[2])};
    if (!chance(p.value[1]) || !wound.hurt(p.type, 1, pain, again::stacks_in_its_time())) co_return;
    co_await Passive_Control::PC->AnimEffect(p.type, wound.target);
}
// Only the latest blow counts.
Task<> scald(Wound& wound, Passive p) {
    const Decimal pain = wound.share(p.value[2]);
    if (!chance(p.value[1]) || !wound.hurt(p.type, p.value[3], {pain, p.value[3], p.value[4], p.value[5]})) co_return;
    // The curse may be there from an earlier blow, so its pain is replaced by the latest. hurt has
    // returned true by now, so find has a curse to point to.
    wound.curses().find(p.type)->value[1] = pain;
    co_await Passive_Control::PC->AnimEffect(p.type, wound.target);
}
// The pain is the second value of this curse, behind the loss of armour, so the second is the one
// overwritten below. Unlike with scald, further targets are spared.
Task<> burn_through_armor(Wound& wound, Passive p) {
    const Decimal pain = wound.share(p.value[2]);
    if (!chance(p.value[1]) || wound.is_further() || !wound.hinder(p.type, p.value[4], {p.value[3], pain})) co_return;
    wound.curses().find(p.type)->value[2] = pain;
    wound.silent();
    co_await Passive_Control::PC->AnimEffect(p.type, wound.target);
}

void poison_eyes(Wound& wound, const Passive& p) {
    // Counted from Basic_Damage, while infect takes Damage: 20 per cent of 300 is 60.
    const Decimal poison = floor(wound.attacker->Basic_Damage * p.value[1] / 100);
    // Has to be asked before weaken, after which he bears the curse in any case.
    const bool poisoned = wound.curses().has(p.type), steady = keeps_accuracy(*wound.target);
    if (!wound.weaken(p.type, p.value[3], {poison, steady ? 0 : p.value[2]})) return;
    // The loss of accuracy is counted on him with the first poisoning only; each later one would
    // take it off again.
    if (!poisoned && !steady) count_on(EffectIcon::Debuff, *wound.target, *wound.curses().find(p.type));
    wound.play(p.type);
}

void infect(Wound& wound, const Passive& p) {
    const Decimal pain = floor(wound.attacker->Damage * p.value[3] / 100);
    // The roll comes before hurt, so a failed one leaves no curse behind.
    if (chance(p.value[1]) && wound.hurt(p.type, p.value[2], {pain}, again::stacks_in_its_time())) wound.play(p.type);
}

// As many wounds as he has luck.
void tear(Wound& wound, const Passive& p) {
    constexpr int most_tries = 100;
    // Asked once for all the tries, since one who can't be cursed needs no rolls.
    if (CheckBlockNegative(*wound.target).block_negative) return;
    // Each try has its own roll: 5 tries at 40 per cent leave between 0 and 5 wounds. most_tries
    // bounds the loop whatever the skill's value is.
    for (int tries = 0; tries < std::min<Decimal>(p.value[1], most_tries); ++tries)
        if (chance(p.value[2]))
            curse(*wound.target, wound.from_attacker(p.type, 1, {p.value[3]}), again::stacks_in_its_time());
    wound.silent();
    wound.play(p.type);
}

void set_on_fire(Wound& wound, const Passive& p) {
    if (wound.hurt(p.type, p.value[2], {p.value[1]})) wound.play(p.type);
}
// With luck he loses turns, too.
Task<> set_on_fire_and_stun(Wound& wound, Passive p) {
    // One answer serves both curses: block_negative stops everything, while resist_control stops
    // the stun and lets him burn.
    const Gate gate = CheckBlockNegative(*wound.target);
    if (gate.block_negative) co_return;
    // The fire is curse 220, the same that set_on_fire uses, and the stun goes under this skill's
    // own number.
    curse(*wound.target, wound.from_attacker(220, p.value[2], {p.value[1]}));
    if (!chance(p.value[3]) || gate.resist_control) {
        wound.play(p.type);
        co_return;
    }
    curse(*wound.target, wound.from_attacker(p.type, p.value[4]));
    co_await Passive_Control::PC->AnimEffect(p.type, wound.target);
    co_await Passive_Control::PC->AnimEffect(p.type, {}, wound.target);
}
// With luck the fire reaches who stands beside him, and all of them lose defence.
void spread_fire(Wound& wound, const Passive& p) {
    // If the fire doesn't take hold on the victim, nothing goes on to his neighbours.
    if (!wound.hurt(220, p.value[2], {p.value[1]})) return;
    wound.play(p.type);
    if (!chance(p.value[3])) return;
    std::vector<Fighter> reached = neighbours(*wound.target);
    std::erase_if(reached, [](const Fighter& unit) { return CheckBlockNegative(*unit).block_negative; });
    // He is added after the sifting, as hurt has already succeeded on him. Curse 220 stays his
    // alone, and the loop gives each one reached the skill's own curse.
    reached.insert(reached.begin(), wound.target);
    for (const Fighter& unit : reached) {
        curse(*unit, wound.from_attacker(p.type, p.value[5], {p.value[4]}));
        show_effect(p.type, unit);
    }
}

}  // namespace

// Rules that wait return a task and take the skill by value; those that act at once take it by
// reference.
const Reactions<Wound> hurting_reactions = {
    {26, make_bleed}, {75, poison_eyes},  {163, burn_through_armor},   {164, burn_through_armor}, {166, infect},
    {170, tear},      {220, set_on_fire}, {221, set_on_fire_and_stun}, {222, spread_fire},        {242, scald},
};
