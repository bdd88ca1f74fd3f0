// Skills that act against the other side at a turn.
#include "skills/beginnings/beginnings.h"
#include "skills/skill_names.h"

namespace {

// He may die of it, and strikes all the same.
Task<> burn_himself(Fighter unit, Passive p) {
    auto& battle = *Battle_Control::BC;
    battle.durable_damage = false;  // whoever poisoned him has no part in his death
    // An immortal one pays nothing and so goes on to strike at no cost. For others it is a share
    // of Basic_HP, not of what is left: 1000 with value[1] at 15 costs 150.
    spend_health(*unit, is_immortal(*unit) ? 0 : floor(unit->Basic_HP * p.value[1] / 100));
    co_await Passive_Control::PC->AnimEffect(p.type, unit);
    if (unit->alive()) co_return;
    battle.unit_dead_curse = true;
    co_await battle.Dead(unit, unit, true);
    // Holds back the strike until phoenix_res is cleared, so a return to life is over before the
    // enemies are hit.
    co_await until([&] { return !unit->phoenix_res; });
    co_await seconds(0.55f);
    battle.someone_ressurect = false;
}

Task<> burning_strike(Moment& turn, Passive p) {
    auto& battle = *Battle_Control::BC;
    auto& skills = *Passive_Control::PC;
    const Fighter unit = turn.unit;
    if (battle._skip_turn) co_return;
    // Has to be finished before the enemies are listed, as his death is played out inside it.
    co_await burn_himself(unit, p);
    const std::vector<Fighter>& enemies = battle.enemies(*unit);
    // Also protects front() below, which needs at least one enemy.
    if (enemies.empty()) co_return;
    skills.ShakeCamTime();
    co_await skills.AnimEffect(p.type, {}, enemies.front(), false, {}, over_side_against(*unit));
    co_await strike_freely(unit, &BattleState::damage_new_turn_phoenix);
    co_await seconds(0.55f);
    co_await let_settle(1.4f);
}

// The picture is played out first, and the enemies are listed again after it. Slot 1 is the
// chance, 2 and 3 go into the curse and 4 is its time.
Task<> curse_all(Moment& turn, Passive p) {
    auto& battle = *Battle_Control::BC;
    const Fighter unit = turn.unit;
    if (!acts_now(p) || battle.enemies(*unit).empty()) co_return;
    co_await Passive_Control::PC->AnimEffect(p.type, unit, {}, true, {}, over_side_against(*unit));
    for (const Fighter& enemy : battle.enemies(*unit))
        weaken(*enemy, {.type = p.type, .time = whole(p.value[4]), .value = {p.value[2], p.value[3]}, .source = unit});
}

// The own side pierces armour, and the other loses what protects it or its own sharpness.
Task<> sharpen_blades(Moment& turn, Passive p) {
    auto& battle = *Battle_Control::BC;
    const Fighter unit = turn.unit;
    if (!acts_now(p)) co_return;
    // The curse for enemies has its own type, 1000 above the skill: 190 lays 1190 and 191 lays
    // 1191.
    const int time = whole(p.value[3]), weakness = p.type + 1000;
    for (const Fighter& ally : battle.allies(*unit)) {
        bless(*ally, {.type = p.type, .time = time, .value = {p.value[2]}}, again::stacks(whole(p.value[4])));
        show_effect(p.type, ally);
    }
    for (const Fighter& enemy : battle.enemies(*unit)) {
        // Only a renewed one lasts as long as the skill says.
        const int lasts = enemy->Unit_passive.Negative.has(weakness) ? time : 1;
        // With value[3] at 3, an enemy's first weakness is laid for 1 and one laid while he still
        // has it for 3.
        if (weaken(*enemy, {.type = weakness, .time = lasts, .value = {p.value[5]}, .source = unit}))
            show_effect(p.type, {}, enemy);
    }
    co_await seconds(0.55f);
}

Task<> sing_to_sleep(Moment& turn, Passive p) {
    if (!acts_now(p)) co_return;
    std::vector<Fighter> awake = Battle_Control::BC->enemies(*turn.unit);
    // Kept to tell at the end whether anybody fell asleep, for only then is there something to
    // wait for.
    const std::size_t before = awake.size();
    for (int pick = 0; pick < 2 && !awake.empty(); ++pick) {
        const Fighter enemy = random_unit(awake);
        // A failed try uses up one of the two picks and leaves the enemy in the list, so the
        // second pick may fall on him again. One who sleeps is taken out, and can't be picked
        // twice.
        if (!hinder(*enemy, {.type = p.type, .time = whole(p.value[2]), .source = turn.unit})) continue;
        show_effect(p.type, enemy);
        std::erase(awake, enemy);
    }
    if (awake.size() < before) co_await seconds(0.5f);
}

// Its defence lasts until a turn comes in which he provokes nobody.
void drop_mimicry(Unit_Battle& unit) {
    Effect* mimicry = unit.Unit_passive.Positive.find(249);
    // With a time of 3, two turns without provoking bring it down to 1 and the third takes it off.
    // Having no such blessing leads to the other branch too.
    if (mimicry && mimicry->time > 1) {
        --mimicry->time;
    } else {
        lift_blessing(unit, 249);
    }
}

Task<> provoke_one(Moment& turn, Passive p) {
    const Fighter unit = turn.unit;
    // A lost turn counts as one without provoking, since acts_now is then false.
    if (!acts_now(p)) {
        drop_mimicry(*unit);
        co_return;
    }
    const Fighter enemy = random_unit(Battle_Control::BC->enemies(*unit));
    // With no enemy left his defence is neither shortened nor renewed.
    if (!enemy) co_return;
    // One who is already lured or under the gorgon's gaze isn't lured again, and keeps whoever
    // provoked him before. The defence below is renewed all the same.
    if (!enemy->Unit_passive.Negative.has_any({gorgons_gaze, lured}) &&
        weaken(*enemy, {.type = lured, .time = 1, .source = unit})) {
        enemy->Unit_mimicria_provocation = unit;
        show_effect(p.type, enemy);
    }
    bless(*unit, {.type = p.type, .time = whole(p.value[3]), .value = {p.value[2]}});
    co_await Passive_Control::PC->AnimEffect(p.type, {}, unit);
}

}  // namespace

const Reactions<Moment> opposing_reactions = {
    {171, burning_strike}, {172, burning_strike}, {173, burning_strike}, {188, curse_all},
    {190, sharpen_blades}, {191, sharpen_blades}, {247, sing_to_sleep},  {249, provoke_one},
};
