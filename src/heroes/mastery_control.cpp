#include "heroes/mastery_control.h"

#include "heroes/hero_records.h"

namespace {

constexpr float own_colour_factor = 1.2f;

float value_of_a_tier(int bonus) {
    if (bonus <= 4) return 2.5f;  // health, damage, defence, speed
    if (bonus == 5) return 0.2f;  // accuracy
    if (bonus == 8) return 1;     // critical damage
    return 0.5f;
}

}  // namespace

float mastery_value(int bonus, int tier, bool own_colour) {
    return float(tier) * value_of_a_tier(bonus) * (own_colour ? own_colour_factor : 1);
}

void Mastery_Control::wake() {
    MC = this;
    Node& trees = *node()->add_child("Mastery trees");
    for (int type = 1; is_hero(type); ++type)
        All_Mastery_Units.emplace_back(trees.add<Mastery_Unit>())->Class_int = hero_record(type).hero_class.number;
}

void Mastery_Control::MasteryBonusLoad(Ref<Mastery_Unit> typeUnit, int slotMastery, int bonusMastery, int tier, bool,
                                       int colorMastery, bool) {
    if (slotMastery < 1 || slotMastery > 6) return;
    (*typeUnit).*mastery_places[slotMastery - 1].value =
        mastery_value(bonusMastery, tier, colorMastery == typeUnit->Class_int);
}

void Mastery_Control::CheckStatMastery() {
    for (auto& type : All_Mastery_Units) type->CheckStatMastery();
}

// Gives the bonuses of the six places to all heroes of the type.
void Mastery_Unit::CheckStatMastery() {}

// Shows how far the sun of the selected hero's type has risen, and which places it opens.
void Mastery_Control::CheckSun() {}
