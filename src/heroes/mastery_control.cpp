/*
 * Works out what each mastery place is worth and passes it on to the heroes. On waking, the
 * control makes one Mastery_Unit for each hero type, which the other functions find through MC.
 * MasteryBonusLoad turns a place's bonus, tier and colour into a value and stores it there;
 * Mastery_Unit::CheckStatMastery then adds these values up by stat for its heroes. Values must
 * therefore be worked out before the stats are summed.
 */
#include "heroes/mastery_control.h"

#include "engine/words.h"
#include "heroes/hero_records.h"
#include "heroes/roster.h"

OPERATIONS(Mastery_Control, M_UpgradeMastery, M_ChangeMastery, M_UpgradeSun)

namespace {

constexpr float own_colour_factor = 1.2f;

float value_of_a_tier(int bonus) {
    if (bonus <= 4) return 2.5f;  // health, damage, defence, speed
    if (bonus == 5) return 0.2f;  // accuracy
    if (bonus == 8) return 1;     // critical damage
    return 0.5f;
}

}  // namespace

// Tier 3 of bonus 1 gives 3 * 2.5 = 7.5, and 9 in the type's own colour.
float mastery_value(int bonus, int tier, bool own_colour) {
    return float(tier) * value_of_a_tier(bonus) * (own_colour ? own_colour_factor : 1);
}

Ref<Mastery_Unit> mastery_of(const Unit& hero) {
    return at(Mastery_Control::MC->All_Mastery_Units, std::int64_t(hero.Type) - 1);
}

void Mastery_Control::wake() {
    MC = this;
    Node& trees = *node()->add_child("Mastery trees");
    // Stops at the first number that is no hero, so types must follow each other without a gap for
    // the index type - 1 to hold.
    for (int type = 1; is_hero(type); ++type)
        All_Mastery_Units.emplace_back(trees.add<Mastery_Unit>())->Class_int = hero_record(type).hero_class.number;
}

void Mastery_Control::MasteryBonusLoad(Ref<Mastery_Unit> typeUnit, int slotMastery, int bonusMastery, int tier,
                                       bool is_load, int colorMastery, bool change) {
    if (slotMastery < 1 || slotMastery > 6) return;
    float& value = (*typeUnit).*mastery_places[slotMastery - 1].value;
    value = mastery_value(bonusMastery, tier, colorMastery == typeUnit->Class_int);
    if (is_load) return;
    Text_current_bonus_root->text = localized("Mastery_bonus_" + std::to_string(bonusMastery), value);
    if (!change) return;
    // The sums come first, so that the renewed stats include them.
    typeUnit->CheckStatMastery();
    renew_stats(typeUnit->Units);
}

void Mastery_Control::CheckStatMastery() {
    for (auto& type : All_Mastery_Units) type->CheckStatMastery();
}

// The first four bonuses raise the stats that the calculator works out.
void Mastery_Unit::CheckStatMastery() {
    // Bonus 5 is entry 0 and bonus 10 entry 5. Lower bonuses, and 0 for none, fall outside the
    // list and are passed over.
    constexpr int first_bonus = 5;
    static constexpr float Unit::*stats[] = {&Unit::Mastery_Accuracy,    &Unit::Mastery_Evasion,
                                             &Unit::Mastery_CritChance,  &Unit::Mastery_CritDamage,
                                             &Unit::Mastery_IgnoreArmor, &Unit::Mastery_LessDamage};
    for (auto& hero : Units) {
        // Cleared first, because places with the same bonus add up and a second call would
        // otherwise count them twice.
        for (auto stat : stats) (*hero).*stat = 0;
        for (const MasteryPlace& place : mastery_places)
            if (auto stat = at(stats, this->*place.bonus - first_bonus)) (*hero).*stat += this->*place.value;
    }
}
