// What a death gives to who brought it about.
#include "skills/after_action/after_action.h"
#include "skills/death/death.h"
#include "skills/hits_and_kills.h"
#include "skills/leaders/leader_of.h"

// The side of the dead stands still.
static void spread_horror(Death& death, const Effect& blessing) {
    for (const Fighter& unit : others(Battle_Control::BC->allies(*death.dead), *death.dead))
        if (chance(blessing.value[3]) &&
            hinder(*unit, {.type = 1180, .time = whole(blessing.value[2]), .source = death.killer}))
            show_effect(blessing.type, {}, unit);
}
const Reactions<Death, Effect> killers_blessings = {{180, spread_horror}};

static void enjoy_strength(Death& death, const Passive& p) {
    if (chance(p.value[1])) grow_stronger(death.killer, p);
}
static void enjoy_agility(Death& death, const Passive& p) {
    if (chance(p.value[1])) grow_nimbler(death.killer, p);
}
static void study_weak_spots(Death& death, const Passive& p) { find_weak_spot(death.killer, p); }

// The end of the blessing takes back one growth, however many there were.
static void grow_with_second_hit(Death& death, const Passive& p) {
    if (!death.killer->second_hit) return;
    if (bless(*death.killer, {.type = p.type, .time = whole(p.value[3] + 1), .value = {p.value[2]}})) {
        show_effect(p.type, death.killer);
    } else {
        grow_health(*death.killer, p.value[2]);
    }
}

const Reactions<Death> killers_reactions = {
    {238, enjoy_strength},   {239, study_weak_spots},     {240, study_weak_spots},
    {241, study_weak_spots}, {244, grow_with_second_hit}, {246, enjoy_agility},
};

// The leader against the dead rewards who killed him, or whose lasting damage did.
Task<> leader_rewards_kill(Death& death) {
    const bool killed_by_curse = Battle_Control::BC->durable_damage;
    const Fighter unit = killed_by_curse ? death.dead->last_durableDamage_unit : death.killer;
    if (!unit || (!killed_by_curse && unit->is_player == death.dead->is_player)) co_return;

    const Ref<Battle_Leader> leader = leader_against(*death.dead);
    if (!leader || leader->Type != 58) co_return;
    const int named_places = leader->Grade < 9 ? 2 : 3;
    if (!names_place_of(*leader, named_places, *unit) || leaves_out(*leader, *unit)) co_return;

    // In the first grades the second place is the bonus as well.
    const int bonus = leader->Grade == 1 || leader->Grade == 2 ? 1 : named_places;
    const auto& values = leader->passive_value;
    bless(*unit, {.type = 528, .time = values[bonus + 1], .value = {values[bonus]}}, again::stacks());
    co_await Passive_Control::PC->AnimEffect(528, unit);
}

Task<> lasting_damage_is_rewarded(Death& death) {
    const Fighter unit = death.dead->last_durableDamage_unit;
    const Passive* bloodlust = Battle_Control::BC->durable_damage && unit ? unit->passive(62) : nullptr;
    if (bloodlust) co_await grow_with_kill(unit, *bloodlust);
}
