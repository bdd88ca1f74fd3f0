/*
 * Registers the battle's skill component and gives skills some common helpers: the camera shake,
 * the counters on a fighter's icons, the undoing of a guard's damage reduction and the rolls
 * against negative effects. wake has to run before other code reaches the component through PC.
 * CheckBlockNegative changes nothing on the unit itself; it returns the outcome of its rolls as a
 * Gate.
 */
#include "skills/passive_control.h"

#include "battle/battle_control.h"
#include "engine/random.h"

void Passive_Control::wake() { PC = this; }

void Passive_Control::ShakeCamTime() { Battle_Control::BC->MainCamera->play(); }

// Needs the blessing still in Positive: once that is gone, the reduction stays as it is.
void Passive_Control::Passive_Clear(Unit_Battle& unit) {
    constexpr int first_guard = 28;
    for (const Passive& skill : unit.Pas)
        if (skill.type == first_guard && unit.Unit_passive.Positive.has(first_guard))
            unit.Damage_Reduction -= static_cast<float>(skill.value[1]);
}

void Passive_Control::BuffsGridSetup(EffectIcon icon, bool add, Unit_Battle& target) {
    struct Icon {
        int& count;
        Ref<Node> picture, text;
    };
    // Indexed by EffectIcon, so the rows have to keep the enum's order. count is a reference, so
    // the new number lands in the unit itself.
    const Icon icons[] = {{target.Count_Buff, target.Icon_Buff, target.Text_count_Buff},
                          {target.Count_Debuff, target.Icon_Debuff, target.Text_count_Debuff},
                          {target.Count_Damage, target.Icon_Damage, target.Text_count_Damage},
                          {target.Count_Skip, target.Icon_Skip, target.Text_count_Skip}};
    const auto& [count, picture, text] = icons[static_cast<int>(icon)];
    // Taking one from 0 leaves 0, so the next addition gives 1.
    count = std::max(count + (add ? 1 : -1), 0);
    picture->show(count > 0);
    if (count > 0) text->text = std::to_string(count);
}

// One of three is enough, and the first that holds ends the search, so later chances aren't
// rolled.
static bool blocks(const Unit_Battle& unit) {
    constexpr int iron_will = 47, warded = 133, strong_will = 505;
    const Effects& blessings = unit.Unit_passive.Positive;
    if (const Passive* shell = unit.passive(iron_will); shell && chance(shell->value[1])) return true;
    if (blessings.has(warded)) return true;
    const Effect* ward = blessings.find(strong_will);
    return ward && chance(ward->value[1]);
}

Gate CheckBlockNegative(const Unit_Battle& unit) {
    Gate gate;
    gate.block_negative = blocks(unit);
    gate.resist_negative = chance(unit.resist_negative);
    gate.resist_control = chance(unit.resist_control);
    return gate;
}
