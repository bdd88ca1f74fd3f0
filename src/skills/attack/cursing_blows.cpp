// Skills that curse who is struck, and others of his side.
#include "skills/attack/attack.h"

namespace {

// Takes strength, or accuracy from who can lose it.
void strike_and_weaken(Hit& hit, const Passive& p) {
    if (!chance(p.value[1])) return;
    // Comes before the question whether he can be weakened, so a protected target still takes it:
    // 5 per cent of 2000 health adds 100.
    hit.add_damage(hit.target.Max_HP * p.value[2] / 100);
    if (!CheckBlockNegative(hit.target).lets_weakening()) return;
    hit.silent();
    hit.play(p.type);
    const bool dazzles = p.type == 42;
    // Only 42 takes accuracy, and only a target without this curse may withstand it; one who has
    // it already is cursed again unasked. The picture has been shown by then in either case.
    if (dazzles && !hit.target.Unit_passive.Negative.has(p.type) && keeps_accuracy(hit.target)) return;
    curse(hit.target, {.type = p.type, .time = whole(p.value[4]), .value = {p.value[3]}, .source = &hit.attacker});
}

// --- Turns taken away ---

void take_turns(Hit& hit, int curse, const Decimal& turns, const Decimal& later_damage = 0) {
    // If the target can't be hindered, the blow keeps its usual sound and no picture is shown.
    if (!hinder(hit.target, {.type = curse, .time = whole(turns), .value = {later_damage}, .source = &hit.attacker}))
        return;
    hit.silent();
    // Curse 5330 comes from blessing 533 and borrows its picture.
    hit.play(curse == 5330 ? 533 : curse);
}

void stun(Hit& hit, const Passive& p) {
    if (chance(p.value[1])) take_turns(hit, p.type, p.value[2]);
}

void strike_and_stun(Hit& hit, const Passive& p) {
    if (!chance(p.value[1])) return;
    // The extra damage counts even if the target then withstands the stun.
    hit.add_damage(hit.attacker.Basic_Damage * p.value[3] / 100);
    take_turns(hit, p.type, p.value[2]);
}

void stun_and_hurt(Hit& hit, const Passive& p) {
    // This damage is not added to the blow but goes along with the curse: 30 per cent of a basic
    // damage of 800 stores 240.
    if (chance(p.value[1])) take_turns(hit, p.type, p.value[2], floor(hit.attacker.Basic_Damage * p.value[3] / 100));
}

void stun_by_first_blow(Hit& hit, const Effect& blessing) {
    if (chance(blessing.value[1]) && !hit.is_further()) take_turns(hit, 5330, blessing.value[2]);
}

void stun_by_second_blow(Hit& hit, const Passive& p) {
    // A reference into the attacker, so the target is remembered between blows. The first blow on
    // someone only notes him; the next on the same target may stun. If chance fails he stays noted
    // and the blow after can try again, while a success clears the note and the count begins anew.
    Fighter& struck_last = hit.attacker.Unit_mark_131_passive;
    if (struck_last != &hit.target) {
        struck_last = &hit.target;
        return;
    }
    if (!chance(p.value[1])) return;
    struck_last = {};
    // A target who still has this stun gets only 1 more, not the full time.
    const int turns = hit.target.Unit_passive.Negative.has(p.type) ? 1 : whole(p.value[2]);
    if (hinder(hit.target, {.type = p.type, .time = turns, .source = &hit.attacker})) hit.play(p.type);
}

// --- A mark that makes each further blow stronger. It lies on one target only ---

void mark_prey(Hit& hit, const Passive& p) {
    Fighter& prey = hit.attacker.Unit_mark_56_passive;
    if (const Effect* mark = hit.target.Unit_passive.Negative.find(p.type)) {
        // Uses the count from before this blow, as the mark is renewed only further down. A first
        // blow finds no mark and adds nothing; with a count of 2 and 10 per cent of 500, it adds
        // 100.
        hit.add_damage(hit.attacker.Basic_Damage * p.value[1] / 100 * mark->count);
    } else {
        // The old prey must lose the mark before he is forgotten, or it would stay on him.
        if (prey && prey != &hit.target) drop_curse(*prey, p.type);
        prey = &hit.target;
    }
    curse(hit.target, {.type = p.type, .source = &hit.attacker}, again::stacks(whole(p.value[2])));
    hit.play(p.type);
}

// --- More than one of the other side ---

void slow_several(Hit& hit, const Passive& p) {
    std::vector<Fighter> slowed = random_units(hit.bystanders(), random_int(0, whole(p.value[1])) + 1);
    // The struck target is not among the bystanders, so he is added by hand and is tried whatever
    // chance picks.
    slowed.push_back(&hit.target);
    for (const Fighter& unit : slowed) {
        if (!weaken(*unit, {.type = p.type, .time = whole(p.value[3]), .value = {p.value[2]}, .source = &hit.attacker}))
            continue;
        hit.silent();
        show_effect(p.type, unit);
    }
}

void poison(Hit& hit, const Passive& p) {
    // The order matters: spreads() uses up the attack's one chance to reach further just by being
    // asked, so it comes after the roll. Lasting damage never spreads poison.
    if (Battle_Control::BC->durable_damage || !chance(p.value[1]) || !hit.spreads()) return;
    const int most = p.type == 174 ? 2 : random_int(2, 5);
    for (const Fighter& unit : random_units(hit.bystanders(), most)) {
        hit.reach(unit, p);
        show_effect(p.type, unit);
        // Measured by each victim's own basic health: 4 per cent of 1500 is 60. Who blocks curses
        // is spared this, but has already been reached by the blow.
        const Decimal each_turn = floor(unit->Basic_HP * p.value[3] / 100);
        if (!CheckBlockNegative(*unit).block_negative)
            curse(*unit, {.type = p.type, .time = whole(p.value[4]), .value = {each_turn}, .source = &hit.attacker});
    }
}

}  // namespace

// Where numbers share a function, p.type tells them apart: 42 can be withstood where 41 can't, and
// 174 picks two others where 175 rolls for how many.
const Rules<Hit> cursing_blow_rules = {
    {41, strike_and_weaken},
    {42, strike_and_weaken},
    {43, stun},
    {44, strike_and_stun},
    {56, mark_prey},
    {100, stun},
    {101, stun},
    {102, stun_and_hurt},
    {131, stun_by_second_blow},
    {134, slow_several},
    {135, slow_several},
    {174, poison},
    {175, poison},
};
const Rules<Hit, Effect> cursing_blow_blessings = {{533, stun_by_first_blow}};
