// Blessings on a victim that answer the blow.
#include "skills/damage_taken/answers.h"
#include "skills/skill_names.h"

// --- At once ---

static void harden_skin(Wound& wound, const Effect& blessing) {
    // The stages are added under 5210, apart from the blessing 521 that causes them. Only the
    // picture uses the blessing's own type.
    harden(*wound.target, {.blessing = 5210, .picture = blessing.type, .stages = 5, .each = {blessing.value[2]}},
           blessing.value[1], wound.target->trigger_521);
}

static void stun_attacker(Wound& wound, const Effect& blessing) {
    // The chance is rolled before the attacker's protection is looked at, so a blocked stun has
    // used up its roll.
    if (!is_plain_blow(wound) || !chance(blessing.value[3]) || CheckBlockNegative(*wound.attacker).block_negative)
        return;
    // Laid as 5330, while the effect below is shown under the blessing's own type.
    curse(*wound.attacker, {.type = 5330, .time = whole(blessing.value[4]), .source = wound.target});
    show_effect(blessing.type, wound.attacker);
}

const Rules<Wound, Effect> instant_blessing_rules = {{521, harden_skin}, {533, stun_attacker}};

// --- After the victim's own skills ---

static void lull_by_blessing(Wound& wound, const Effect& blessing) { lull_attacker(wound, blessing.value); }

static Task<> be_nursed(Wound& wound, Effect blessing) {
    // The nurse is looked up anew with each blow. Nobody is healed if there is none, if she is the
    // victim himself, or if she has turns to skip. The chance comes last, so it is rolled only
    // when healing is possible.
    const Fighter nurse = Unit_Battle::Unit_passive_97.of(*wound.target);
    if (!nurse || nurse == wound.target || nurse->Count_Skip > 0 || !can_be_healed(*wound.target) ||
        !chance(blessing.value[1]))
        co_return;
    // Raised before the wait, so it already stands during the 0.3 seconds until the healing.
    Battle_Control::BC->someone_heal = true;
    co_await seconds(0.3f);
    PercentHeal(*nurse, *wound.target, blessing.value[2]);
    show_effect(blessing.type, wound.target);
}

// Needs no luck, unlike strike_back_later, but durable_damage rules it out as well.
static void strike_back_by_blessing(Wound& wound, const Effect& blessing) {
    const auto& battle = *Battle_Control::BC;
    if (wound.mag_damage || battle.durable_damage || battle.strikes_back()) return;
    take_counter_strike(*wound.target);
    show_effect(blessing.type, {}, wound.target);
}

static Task<> cow_attacker(Wound& wound, Effect blessing) {
    // Refers to the coroutine's own copy of the blessing, so it stays valid for as long as the
    // function runs. The same amount fills both values of the curse 5080.
    const Decimal& amount = blessing.value[1];
    if (!is_plain_blow(wound) ||
        !weaken(*wound.attacker,
                {.type = 5080, .time = whole(blessing.value[2]), .value = {amount, amount}, .source = wound.target}))
        co_return;
    co_await Passive_Control::PC->AnimEffect(blessing.type, wound.attacker);
}

// Works through regain_health like live_on_blows, with the chance in value[1] and the amount in
// value[2].
static Task<> live_on_blows_by_blessing(Wound& wound, Effect blessing) {
    if (chance(blessing.value[1])) co_await regain_health(wound, blessing.value[2], blessing.type);
}

static void grow_under_blows(Wound& wound, const Effect& blessing) {
    if (wound.mag_damage || Battle_Control::BC->durable_damage) return;
    // Has no time and stacks under 5190, apart from the blessing 519 that brings it about.
    bless(*wound.target, {.type = 5190, .value = {blessing.value[1], blessing.value[2]}}, again::stacks());
    show_effect(blessing.type, wound.target);
}

static void make_last_stand(Wound& wound, const Effect& blessing) {
    if (!falls_low(*wound.target, blessing.value[1], wound.target->trigger_523)) return;
    // A last_breath that he already has is left as it is.
    bless(*wound.target, {.type = last_breath, .time = whole(blessing.value[2])}, again::changes_nothing);
    show_effect(blessing.type, wound.target);
}

const Reactions<Wound, Effect> target_blessings = {
    {63, lull_by_blessing},           {97, be_nursed},         {237, strike_back_by_blessing}, {508, cow_attacker},
    {517, live_on_blows_by_blessing}, {519, grow_under_blows}, {523, make_last_stand},
};
