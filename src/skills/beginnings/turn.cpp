/*
 * Leads a fighter through the start of his turn and holds helpers for the skills that act then.
 * Curses come first and may kill him or take his turn; only a survivor goes on to fear, blessings
 * and skills. Effects are counted down while their list is walked, and those that run out stay in
 * it until the removal queue is applied. If _skip_turn is set at the end, the step after an attack
 * follows at once.
 */
#include "battle/results/battle_stats_slot.h"
#include "skills/beginnings/beginnings.h"

std::vector<Fighter> comrades(const Unit_Battle& unit) { return others(Battle_Control::BC->allies(unit), unit); }

bool acts_now(const Passive& skill) { return chance(skill.value[1]) && !Battle_Control::BC->_skip_turn; }

Decimal random_amount(const Decimal& from, const Decimal& to) {
    return Decimal(random_float(static_cast<float>(from), static_cast<float>(to)));
}

Task<> strike_freely(Fighter striker, bool BattleState::*skill) {
    auto& battle = *Battle_Control::BC;
    battle.durable_damage = false;  // left by a curse that hurt him before
    battle.*skill = true;
    co_await strike_army(striker);
}

Task<> let_settle(float time_of_a_revival) {
    const auto& battle = *Battle_Control::BC;
    if (battle.someone_die || battle.someone_heal) co_await seconds(0.55f);
    if (battle.someone_ressurect) co_await seconds(time_of_a_revival);
}

Task<> suffer(Moment& turn, Effect curse, Decimal damage, bool mag_damage) {
    auto& battle = *Battle_Control::BC;
    const Fighter unit = turn.unit;
    battle.durable_damage = true;
    battle.total_damage_for_attack = 0;
    // GetDamage gets the bearer as his own striker, so the credit for whoever laid the curse is
    // written here.
    if (curse.source) curse.source->StatSlot->damage += damage;
    unit->last_durableDamage_unit = curse.source;
    co_await battle.GetDamage(false, mag_damage, damage, unit, unit);
    if (!unit->alive()) battle.unit_dead_curse = true;
}

// The least of 1 is also stored in the curse: 0.4 becomes 1 there, too. Only the first of the type
// is read, and 0 comes back when there is none.
Decimal least_damage(Unit_Battle& bearer, int curse, int value) {
    Effect* effect = bearer.Unit_passive.Negative.find(curse);
    if (!effect) return 0;
    return effect->value[value] = std::max(effect->value[value], Decimal(1));
}

Task<> lose_turn(Moment& turn, Effect curse) {
    // The text is looked up by the copy's type, so a curse that runs out at this very step still
    // costs him the turn.
    count_down_curse(turn, CountedDown::turn_start, curse);
    if (const char* text = lost_turn_text(curse.type)) co_await SkipUnitTurn(turn.unit, text);
}

// Who has died of one isn't hurt by the others.
static Task<> bear_curses(Moment& turn) {
    static const auto reactions = joined({&lasting_damage_reactions, &timed_weakness_reactions});
    const Fighter unit = turn.unit;
    for (int place = 0; unit->alive() && place < unit->Unit_passive.Negative.walked(); ++place) {
        // A copy, since counting down changes the entry in the list, and the reactions need the
        // curse as it was.
        const Effect curse = unit->Unit_passive.Negative[place];
        const auto reaction = reactions.find(curse.type);
        if (reaction == reactions.end()) {
            co_await lose_turn(turn, curse);
        } else {
            co_await reaction->second(turn, curse);
        }
    }
}

static Task<> fear(Fighter unit) {
    auto& battle = *Battle_Control::BC;
    for (const Fighter enemy : std::vector(battle.enemies(*unit))) {
        const Passive* terror = enemy->passive(38);
        // take_turn must come last, as asking it already takes the turn. After one success
        // _skip_turn holds back the other enemies.
        if (terror && chance(terror->value[1]) && !battle._skip_turn && take_turn(*unit, "fear"))
            co_await Passive_Control::PC->AnimEffect(terror->type, unit);
    }
}

static Task<> bear_blessings(Moment& turn) {
    const Fighter unit = turn.unit;
    for (int place = 0; place < unit->Unit_passive.Positive.walked(); ++place) {
        const Effect blessing = unit->Unit_passive.Positive[place];
        const auto reaction = turn_start_blessings.find(blessing.type);
        if (reaction == turn_start_blessings.end()) {
            count_down_blessing(turn, CountedDown::turn_start, blessing);
        } else {
            co_await reaction->second(turn, blessing);
        }
    }
}

Task<> Passive_Control::Passive_Unit_NewTurn(Fighter unit) {
    static const auto skills = joined({&army_boost_reactions, &arming_reactions, &own_boost_reactions,
                                       &rhythm_reactions, &blessing_reactions, &opposing_reactions});
    const auto lives = [&] { return unit->alive(); };

    Moment turn{unit};
    co_await bear_curses(turn);
    if (unit->alive()) {
        co_await fear(unit);
        co_await bear_blessings(turn);
        // Blessings that ran out must go before the skills act: a skill that blesses again would
        // find the spent entry, refresh it and lose it at the next removal.
        ApplyRemovalQueue(turn);
        co_await act(skills, turn, unit, lives);
    }
    // Who died of his curses never came to the removal above, and the skills may have ended more.
    ApplyRemovalQueue(turn);
    if (Battle_Control::BC->_skip_turn) co_await Passive_After_Attack(unit, true);
}
