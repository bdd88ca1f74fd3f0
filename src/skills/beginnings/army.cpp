// Skills that strengthen a whole army, or one fighter by its size.
#include "skills/beginnings/beginnings.h"
#include "skills/stats.h"

namespace {

// The blessing says for how many allies he is stronger now.
Task<> mark_company(Fighter unit, Effect blessing) {
    if (bless(*unit, blessing, again::changes_nothing)) co_await Passive_Control::PC->AnimEffect(blessing.type, unit);
}

Task<> harden_in_company(Moment& wave, Passive p) {
    const int allies = static_cast<int>(comrades(*wave.unit).size());
    if (allies == 0) co_return;
    // Type 10 gives defence alone, 12 damage too. With three comrades and value[1] at 5 the
    // defence bonus is 15.
    const Decimal damage = p.type == 12 ? p.value[2] : 0;
    add_bonus(*wave.unit, defense_stat, p.value[1] * allies);
    add_bonus(*wave.unit, damage_stat, damage * allies);
    // Keeps the values for one ally beside the count, while the bonuses above are already
    // multiplied.
    const Effect company{.type = p.type, .count = allies, .value = {p.value[1], damage}};
    co_await mark_company(wave.unit, company);
}

Task<> grow_in_company(Moment& wave, Passive p) {
    const int allies = static_cast<int>(comrades(*wave.unit).size());
    const Effect company{.type = p.type, .count = allies, .value = {p.value[1]}};
    if (allies > 0) co_await mark_company(wave.unit, company);
    // Done without comrades too: Bonus_HP is then set to 0 and grow_health is called with 0. It is
    // an assignment, so an earlier value isn't added to.
    wave.unit->Bonus_HP = p.value[1] * allies;
    grow_health(*wave.unit, wave.unit->Bonus_HP);
}

// Everybody is as much harder as if he had the skill himself.
Task<> harden_company(Moment& wave, Passive p) {
    const std::vector<Fighter> allies = comrades(*wave.unit);
    if (allies.empty()) co_return;
    // Multiplied by the comrades of the owner, who isn't counted. With three of them and value[1]
    // at 4, he and each comrade get 12.
    const Decimal bonus = p.value[1] * allies.size();
    add_bonus(*wave.unit, defense_stat, bonus);
    Passive_Control::PC->BuffsGridSetup(EffectIcon::Buff, true, *wave.unit);  // for him it is no effect
    show_effect(p.type, wave.unit);
    for (const Fighter& ally : allies) {
        add_bonus(*ally, defense_stat, bonus);
        // The defence was already added above. The blessing carries the value for one ally, and
        // the picture depends on what bless reports.
        if (bless(*ally, {.type = p.type, .value = {p.value[1]}}, again::stacks())) show_effect(p.type, ally);
    }
    co_await seconds(0.55f);
}

// Rolls no chance and gives the blessing no time. The owner is among those blessed, unlike in
// guard_army.
Task<> strengthen_army(Moment& wave, Passive p) {
    for (const Fighter& ally : Battle_Control::BC->allies(*wave.unit)) {
        bless(*ally, {.type = p.type, .value = {p.value[1], p.value[2]}}, again::stands_beside);
        show_effect(p.type, ally);
    }
    co_await seconds(0.55f);
}

void guard_army(Moment& wave, const Passive& p) {
    // Remembers who the guard is, since the blessings below carry no source. It is a plain
    // assignment: should two guards share the slot that of() finds, the later one stays.
    Unit_Battle::Unit_passive_97.of(*wave.unit) = wave.unit;
    // He isn't in this list, so the guard doesn't get the blessing himself.
    for (const Fighter& ally : comrades(*wave.unit))
        bless(*ally, {.type = p.type, .value = {p.value[1], p.value[2]}}, again::stands_beside);
}

}  // namespace

const Reactions<Moment> army_reactions = {
    {10, harden_in_company}, {11, harden_company},  {12, harden_in_company},
    {15, grow_in_company},   {16, grow_in_company}, {85, strengthen_army},
    {86, strengthen_army},   {87, strengthen_army}, {97, guard_army},
};
