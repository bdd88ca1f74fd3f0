/*
 * Building blocks for skills: the rhythm of rounds, health, the choice of targets, strikes outside
 * of a turn and what is shown. They work straight on the fighter and on the one running battle, so
 * the strikes reset the battle's numbers before they call GetDamage. heal() and give_health()
 * don't ask whether he can be healed; PercentHeal does, and other callers have to ask
 * can_be_healed() themselves.
 */
#include "skills/common_deeds.h"

#include "battle/results/battle_stats_slot.h"
#include "engine/words.h"
#include "menu/int_to_text.h"
#include "skills/skill_names.h"

// The test for more than 0 comes first and keeps 0 out of the remainder. With 3 it is true in
// rounds 3, 6 and 9.
bool comes_in_this_round(const Decimal& rounds) { return rounds > 0 && Battle_Control::BC->Round % rounds == 0; }

bool can_be_healed(const Unit_Battle& unit) {
    return !unit.block_heal_get && unit.alive() && unit.Cur_HP < unit.Max_HP;
}

static void show_amount(Unit_Battle& unit, const Ref<Node>& text, const Decimal& amount) {
    text->text = IntToText::CheckNumber(amount);
    unit.raise(text);
}

void give_health(Unit_Battle& unit, const Decimal& amount, Unit_Battle& healer) {
    unit.Cur_HP = std::min(unit.Cur_HP + amount, unit.Max_HP);
    // Credit and text take the whole amount, even where the maximum cuts it: 20 given at 95 of 100
    // adds 5 health and 20 credit.
    healer.StatSlot->heal += amount;
    unit.start(unit.HealthBarDamage(false));
    show_amount(unit, unit.Text_Heal, amount);
}

int heal(Unit_Battle& unit, const Decimal& amount, Unit_Battle& healer) {
    // Counted in single precision, which can be a hair short of a whole number: 100 and 5 % more are 104.
    const double healing = static_cast<float>(floor(amount)) * (1 + unit.bonus_heal / 100);
    // A bonus_heal below -100 would turn healing into a loss, so 0 is the least.
    const int healed = std::max(whole(Decimal(healing)), 0);
    give_health(unit, healed, healer);
    return healed;
}

void PercentHeal(Unit_Battle& healer, Unit_Battle& target, const Decimal& percent) {
    if (can_be_healed(target)) heal(target, target.Max_HP * percent / 100, healer);
}

void grow_health(Unit_Battle& unit, const Decimal& percent) {
    // The share is of the basic health, so growing twice adds up and doesn't compound. 10 % of 155
    // is 15.5, of which 15 counts.
    unit.Max_HP += truncate(unit.Basic_HP * percent / 100);
    // The dead are left out, or the least of 1 would wake them. With 80 health and a new maximum
    // of 60, he has 60.
    if (unit.alive()) unit.Cur_HP = std::max(std::min(unit.Cur_HP, unit.Max_HP), Decimal(1));  // it never kills
    for (auto& layer : {unit.HP_Slider_GetDamage, unit.HP_Slider_GetHeal, unit.HP_Slider_Image})
        layer->fill = static_cast<float>(unit.Cur_HP / unit.Max_HP);
}

void spend_health(Unit_Battle& unit, const Decimal& amount) {
    unit.Cur_HP -= amount;
    unit.StatSlot->getdamage += amount;
    unit.start(unit.HealthBarDamage(true));
    show_amount(unit, unit.Text_Damage, amount);
    unit.node()->animator->play(unit.is_enemy ? "Unit_GetDamage_Right" : "Unit_GetDamage_Left");
}

bool is_immortal(const Unit_Battle& unit) {
    return unit.Unit_passive.Positive.has_any(
        {unshaken_faith, fury_of_the_horde, deathless_rage, grove_shelter, death_can_wait, arise});
}

bool keeps_accuracy(const Unit_Battle& unit) { return unit.has(true_aim) || unit.Unit_passive.Positive.has(hawk_eye); }

std::vector<Fighter> others(const std::vector<Fighter>& side, const Unit_Battle& without) {
    std::vector<Fighter> rest = side;
    std::erase(rest, &without);
    return rest;
}

Fighter random_unit(const std::vector<Fighter>& units) {
    return units.empty() ? Fighter() : units[random_int(0, static_cast<int>(units.size()))];
}

std::vector<Fighter> random_units(std::vector<Fighter> units, int count) {
    std::vector<Fighter> chosen;
    while (!units.empty() && static_cast<int>(chosen.size()) < count) {
        chosen.push_back(random_unit(units));
        // Taking him out of this copy keeps him from being drawn twice, and ends the loop when
        // count is more than there are.
        std::erase(units, chosen.back());
    }
    return chosen;
}

std::vector<Fighter> neighbours(const Unit_Battle& unit) {
    // Slots 0 to 2 are one row and 3 to 5 the other, so slot 4 has 3 and 5 at its sides and 1 in
    // the other row.
    static const std::vector<int> beside[] = {{1, 3}, {0, 2, 4}, {1, 5}, {0, 4}, {1, 3, 5}, {2, 4}};
    std::vector<Fighter> found;
    if (unit.slot_position < 0 || unit.slot_position >= 6) return found;
    const auto& slots = Battle_Control::BC->ally_slots(unit);
    for (int place : beside[unit.slot_position])
        if (slots[place] && slots[place]->alive()) found.push_back(slots[place]);
    return found;
}

// Clears what the last blow left in the shared battle, or its critical factor and sums would go
// into this one.
static void begin_strike() {
    auto& battle = *Battle_Control::BC;
    battle._isCrit = false;
    battle.value_crit = 1;
    battle.AddDamage = battle.total_damage_for_attack = battle.reached_by = 0;
}

Task<> PassiveStrike(bool onlyBasicDamage, Fighter target, Fighter striker) {
    begin_strike();
    Battle_Control::BC->get_damage_from_passive = true;
    co_await Battle_Control::BC->GetDamage(onlyBasicDamage, true, 0, target, striker);
}

Task<> strike_army(Fighter striker) {
    auto& battle = *Battle_Control::BC;
    const std::vector<Fighter> army = battle.enemies(*striker);
    if (army.empty()) co_return;
    begin_strike();
    battle.strike_the_others(army);
    co_await battle.GetDamage(true, true, 0, army.front(), striker);
}

// Takes the first free of three places; once the first two are held, the third is set.
void take_counter_strike(Unit_Battle& unit) {
    using Battle = Battle_Control;
    (!Battle::UnitWithCounterStrike    ? Battle::UnitWithCounterStrike
     : !Battle::UnitWithCounterStrike2 ? Battle::UnitWithCounterStrike2
                                       : Battle::UnitWithCounterStrike3) = &unit;
}

void show_effect(int number, Fighter at, Fighter companion_at, Vec3 rotate) {
    auto& skills = *Passive_Control::PC;
    skills.start(skills.AnimEffect(number, at, companion_at, false, rotate));
}

Passive_Control::MassSide over_side_of(const Unit_Battle& unit) {
    return unit.is_player ? Passive_Control::over_left_side : Passive_Control::over_right_side;
}
Passive_Control::MassSide over_side_against(const Unit_Battle& unit) {
    return unit.is_player ? Passive_Control::over_right_side : Passive_Control::over_left_side;
}

bool take_turn(Unit_Battle& unit, const char* text) {
    Unit_Battle::Block_Click = true;
    // Sets the flag and learns its old value in one step, so only the first cause shows its text.
    if (std::exchange(Battle_Control::BC->_skip_turn, true)) return false;
    unit.Text_No_Move->text = localized(text);
    unit.raise(unit.NoMoveInfo);
    return true;
}

Task<> SkipUnitTurn(Fighter unit, const char* text) {
    // Who had lost the turn already gets no second text, and so no pause.
    if (take_turn(*unit, text)) co_await seconds(0.55f);
}
