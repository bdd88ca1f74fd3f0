// How much damage a blow does.
#include "battle/battle_control.h"
#include "engine/random.h"
#include "skills/passive_control.h"
#include "skills/skill_names.h"

namespace {

// Skills whose strikes count a damage of their own.
constexpr int devour = 94, cataclysm = 103, wrathful_gaze = 104, forbidden_fruit = 162;
constexpr int living_flame = 171, white_flame = 172, storm_of_ashes = 173;

// By class, and by place.
struct Bonus {
    float SpecialStats::*damage, SpecialStats::*defense;
};
// The order must follow hero_classes, since class_of gives the index used here.
constexpr std::array<Bonus, 6> of_class = {{{&SpecialStats::damage_animal, &SpecialStats::defense_animal},
                                            {&SpecialStats::damage_slayer, &SpecialStats::defense_slayer},
                                            {&SpecialStats::damage_mage, &SpecialStats::defense_mage},
                                            {&SpecialStats::damage_priest, &SpecialStats::defense_priest},
                                            {&SpecialStats::damage_defender, &SpecialStats::defense_defender},
                                            {&SpecialStats::damage_warrior, &SpecialStats::defense_warrior}}};
// Indexed by slot_position, 0 to 5, so place 0 reads the fields ending in slot_1.
constexpr std::array<Bonus, 6> of_place = {{{&SpecialStats::damage_slot_1, &SpecialStats::defense_slot_1},
                                            {&SpecialStats::damage_slot_2, &SpecialStats::defense_slot_2},
                                            {&SpecialStats::damage_slot_3, &SpecialStats::defense_slot_3},
                                            {&SpecialStats::damage_slot_4, &SpecialStats::defense_slot_4},
                                            {&SpecialStats::damage_slot_5, &SpecialStats::defense_slot_5},
                                            {&SpecialStats::damage_slot_6, &SpecialStats::defense_slot_6}}};

// A negative percentage lowers the damage: 25 turns 200 into 250, -25 into 150. Each call rounds,
// so several changes in a row are not the same as one with their sum.
void change(Decimal& damage, float percent) { damage = round_away(damage * Decimal(1 + percent / 100)); }

// An index outside 0 to 5 gives 0, which leaves the damage unchanged.
float extra_damage(const Unit_Battle& attacker, const std::array<Bonus, 6>& bonuses, int against) {
    return against >= 0 && against < 6 ? attacker.*bonuses[against].damage : 0;
}

float extra_defense(const Unit_Battle& target, const std::array<Bonus, 6>& bonuses, int against) {
    return against >= 0 && against < 6 ? target.*bonuses[against].defense : 0;
}

// The order of the types decides, not the order of the unit's skills: of two he has, the one named
// first wins.
const Passive* first_of(const Unit_Battle& unit, std::initializer_list<int> types) {
    for (int type : types)
        if (const Passive* found = unit.passive(type)) return found;
    return nullptr;
}

}  // namespace

// Works out factors for armour and reduction, then picks the amount they apply to: a linked
// strike, a share of health or the ordinary blow. Bonuses by class and place, doubling and blocks
// come later in final_damage. It also uses up triggers, so calling it twice for one blow can give
// different results.
Decimal Battle_Control::base_damage(const Unit_Battle& attacker, Unit_Battle& target, bool onlyBasicDamage) {
    Passive_Control::PC->Passive_check_defender(&target);

    calculate_ignore_armor = std::clamp(attacker.Ignore_Armor, 0.f, 80.f);
    calculate_defense = std::max(target.Defense, Decimal(0));
    // -1 means that no fire trap has set a value. A value that is set replaces the attacker's own
    // and is not held to the limit of 80.
    const float ignored =
        attacker.fire_trap_ignoreDefense != -1 ? attacker.fire_trap_ignoreDefense : calculate_ignore_armor;
    const auto defense = static_cast<float>(calculate_defense - calculate_defense * Decimal(ignored) / 100);
    // With 600 defence, half of it ignored, and an armour level of 110, this is 1 - 300 / 2400 =
    // 0.875. The floor below lets at least a quarter through.
    float armour = 1 - std::max(defense, 0.f) / static_cast<float>(target.LevelForArmorCalculate * 20 + 200);
    armour = attacker.ignore_defense ? 1 : std::max(armour, 0.25f);

    float reduction = 1;
    if (const Passive* piercing = attacker.passive(227)) reduction += static_cast<float>(piercing->value[5] / 100);
    reduction -=
        (target.fire_trap_reductionDamage != -1 ? target.fire_trap_reductionDamage : target.Damage_Reduction) / 100;
    // Piercing can cancel the target's reduction but not raise the damage above normal. Piercing
    // 20 against reduction 50 gives 1.2 - 0.5 = 0.7; a sum of 1.1 is cut to 1.
    reduction = attacker.ignore_damage_reduction ? 1 : std::clamp(reduction, 0.2f, 1.f);

    // Holds the factors by reference, so the change of reduction for white_flame further down
    // still takes effect.
    const auto dealt = [&](const Decimal& amount) {
        return amount * Decimal(armour) * Decimal(value_crit) * Decimal(reduction);
    };
    const auto share = [&](const Decimal& amount, const Decimal& percent) {
        return floor(dealt(amount * percent / 100));
    };
    // However far his damage has been lowered, a fifth of the basic value remains: 150 out of a
    // basic 1000 counts as 200.
    const Decimal least = attacker.Basic_Damage * Decimal(0.2f);
    calculate_damage = attacker.Damage < least ? floor(least) : attacker.Damage;

    const auto& links = target.Unit_passive;
    const bool robot = is_linked_strike(links.Passive_Unit_196, attacker),
               dark_armor = is_linked_strike(links.Passive_Unit_243, attacker);
    Decimal damage;
    if (robot) {
        damage = floor(dealt(target.trigger_robot));
    } else if (dark_armor) {
        damage = floor(dealt(target.trigger_dark_armor));
    }

    if ((target.trigger_193 || target.trigger_194) && is_linked_strike(links.Passive_Unit_193, attacker)) {
        const Passive *curse = attacker.passive(salt_in_the_wound), *strike = attacker.passive(dodge_and_strike);
        // Grows with the number of curses on the target: 10000 basic health, a value of 2 and 3
        // curses make 600. It replaces an amount found above.
        if (curse) damage = floor(target.Basic_HP * curse->value[3] / 100 * links.Negative.size());
        if (curse || strike) {
            // The strike adds its share only when trigger_193 is not set. One trigger is used up
            // per blow, 193 before 194, so with both set the other remains.
            if (!target.trigger_193 && strike) damage += dealt(attacker.Basic_Damage * strike->value[1] / 100);
            (target.trigger_193 ? target.trigger_193 : target.trigger_194) = false;
        }
    } else if (damage_other_from_current_damage && Unit_Battle::AnotherPotencialTarget == &target) {
        damage = floor(dealt(attacker.trigger_troll));
    } else if (!damage_new_turn_meduza && !robot && !dark_armor) {
        // The ordinary blow. AddDamage counts only with the current damage, not with the basic
        // one.
        damage = floor(dealt(onlyBasicDamage ? attacker.Basic_Damage : calculate_damage + AddDamage));
    } else if (const Passive* answer = first_of(attacker, {devour, cataclysm, wrathful_gaze, forbidden_fruit})) {
        // These two take a share of the target's basic health, the other two a share of the
        // attacker's basic damage.
        const bool by_health = answer->type == devour || answer->type == forbidden_fruit;
        damage = share(by_health ? target.Basic_HP : attacker.Basic_Damage, answer->value[2]);
        if (answer->type == forbidden_fruit) damage_new_turn_meduza = false;
    }

    // Comes after the choice above and replaces its result if the attacker has one of the three
    // skills.
    if (damage_new_turn_phoenix) {
        if (const Passive* fire = first_of(attacker, {living_flame, white_flame, storm_of_ashes})) {
            // Must precede share, which reads reduction. The limit of 1 holds here too.
            if (fire->type == white_flame)
                reduction = std::min(reduction + static_cast<float>(fire->value[3] / 100), 1.f);
            damage = share(calculate_damage, fire->value[2]);
        }
    }
    return damage;
}

Decimal Battle_Control::final_damage(Unit_Battle& attacker, Unit_Battle& target, Decimal damage, bool mag_damage) {
    damage = floor(Passive_Control::PC->Passive_Change_final_Damage(&attacker, &target, damage, mag_damage));
    // Under the other blessings that let nothing hurt him, it is 0 by now.
    if (damage < 0 ||
        target.Unit_passive.Positive.has_any({deathless_rage, veil_of_tears, grove_shelter, arise, last_breath}))
        damage = 0;
    // Cleared before the early return, or write_damage would show the marks of the previous blow
    // on damage a fighter does to himself.
    _triple = _double = _block = false;
    if (&attacker == &target) return damage;

    // Class bonuses do not work against a boss; bonus_boss_damage takes their place. The bonus by
    // place counts against both.
    if (!target.is_boss) change(damage, extra_damage(attacker, of_class, target.Class));
    change(damage, extra_damage(attacker, of_place, target.slot_position));
    if (target.is_boss) change(damage, attacker.bonus_boss_damage);
    if (!durable_damage && !mag_damage) {
        _triple = attacker.triple_damage != 0 && chance(attacker.triple_damage);
        // The chance of double damage is tried only when triple damage failed, so the two do not
        // multiply to six.
        _double = !_triple && attacker.double_damage != 0 && chance(attacker.double_damage);
        damage *= _triple ? 3 : _double ? 2 : 1;
    }
    // Defence looks at the attacker's class and place, where the bonuses above looked at the
    // target's.
    change(damage, -extra_defense(target, of_class, attacker.Class));
    change(damage, -extra_defense(target, of_place, attacker.slot_position));
    // One number is both the chance and the strength of a block: 30 means a chance of 30 percent
    // to lose 30 percent of the damage.
    const float block = mag_damage ? target.block_damage_mag : target.block_damage_phys;
    _block = chance(block);
    if (_block) change(damage, -block);
    return damage;
}
