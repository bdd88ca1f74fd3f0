// Skills that a fighter brings into the wave: for himself, his neighbours, or to watch over his side.
#include "skills/beginnings/beginnings.h"

namespace {

Task<> raise_shield(Moment& wave, Passive p) {
    // If he carries the shield already, bless returns false, and neither picture nor pause
    // follows.
    if (!bless(*wave.unit, {.type = p.type, .value = {p.value[1]}}, again::changes_nothing)) co_return;
    show_effect(p.type, wave.unit);
    co_await seconds(0.55f);
}

// Only from the front.
Task<> shelter_neighbours(Moment& wave, Passive p) {
    const auto sheltered = wave.unit->in_front() ? neighbours(*wave.unit) : std::vector<Fighter>();
    for (const Fighter& ally : sheltered) {
        // As entries of their own, the shelters of two neighbours both count for an ally between
        // them.
        bless(*ally, {.type = p.type, .value = {p.value[1]}}, again::stands_beside);
        show_effect(p.type, ally);
    }
    // One pause serves all the pictures, which run at the same time.
    if (!sheltered.empty()) co_await seconds(0.55f);
}

void sharpen_eyes(Moment& wave, const Passive& p) {
    float& crit_chance = wave.unit->Crit_Chance;
    // Raised by a share of itself and rounded down: 15 with a value of 10 gives 16.5, so 16. It is
    // written into the stat and not laid as a blessing, so no countdown takes it back.
    crit_chance = static_cast<float>(floor(Decimal(crit_chance) * (1 + p.value[1] / 100)));
}

Task<> start_strong(Moment& wave, Passive p) {
    bless(*wave.unit, {.type = p.type, .time = whole(p.value[2]), .value = {p.value[1]}}, again::stands_beside);
    show_effect(p.type, wave.unit);
    co_await seconds(0.55f);
}

void see_through_evasion(Moment& wave, const Passive& p) {
    // A value of 30 leaves a factor of 0.7.
    wave.unit->int_ignore_avoid = (100 - static_cast<float>(p.value[1])) / 100;
}

// Of several on one side, the last one does.
template <SideHolders& holders>
void watch(Moment& wave, const Passive&) {
    holders.of(*wave.unit) = wave.unit;
}

// memory is the field of the fighter that keeps a number for the skill, and value is that number's
// place in p.value.
template <SideHolders& holders, Decimal SkillMemory::*memory, int value>
void watch_with(Moment& wave, const Passive& p) {
    holders.of(*wave.unit) = wave.unit;
    (*wave.unit).*memory = p.value[value];
}

using U = Unit_Battle;

}  // namespace

// 250 and 251 share one holder, so the later of them on a side replaces the other. 232, 233 and
// 248 have a holder each but write the same counter on the fighter.
const Reactions<Moment> set_up_reactions = {
    {28, raise_shield},
    {37, shelter_neighbours},
    {64, sharpen_eyes},
    {127, start_strong},
    {128, start_strong},
    {130, start_strong},
    {147, start_strong},
    {202, see_through_evasion},
    {185, watch<U::Unit_passive_185>},
    {218, watch_with<U::Unit_passive_218, &U::trigger_218, 5>},
    {223, watch<U::Unit_passive_223>},
    {232, watch_with<U::Unit_passive_232, &U::res_angel_count_left, 1>},
    {233, watch_with<U::Unit_passive_233, &U::res_angel_count_left, 1>},
    {248, watch_with<U::Unit_passive_248, &U::res_angel_count_left, 1>},
    {250, watch<U::Unit_passive_250>},
    {251, watch<U::Unit_passive_250>},
};
