// Skills that strengthen who strikes, or heal his side.
#include "skills/attack/attack.h"

namespace {

// While he still has the blessing, nothing is rolled and it is not renewed.
void brace(Hit& hit, const Passive& p) {
    Unit_Battle& unit = hit.attacker;
    if (unit.Unit_passive.Positive.has(p.type) || !chance(p.value[1])) return;
    bless(unit, {.type = p.type, .time = 1, .value = {p.value[2]}});
    show_effect(p.type, &unit);
}

void hasten(Hit& hit, const Passive& p) {
    const Effect haste{.type = p.type, .time = 1, .value = {p.value[3]}};
    // The picture appears only if the blessing was really laid; one that he has already is left as
    // it is.
    if (chance(p.value[1]) && bless(hit.attacker, haste, again::changes_nothing)) show_effect(p.type, &hit.attacker);
}

void may_sharpen(Hit& hit, const Passive& p) {
    if (!chance(p.value[1])) return;
    hit.ignore_armor(p.value[2]);
    hit.play(p.type);
}

// Needs no luck and shows nothing, unlike may_sharpen.
void always_sharpen(Hit& hit, const Passive& p) { hit.ignore_armor(p.value[4]); }

// --- Until the attack is over ---

void sharpen_to_the_least(Hit& hit, const Passive& p) {
    Unit_Battle& unit = hit.attacker;
    // Only what is lacking is added. If the skill promises 50 and he ignores 30 already, he gets
    // 20; with 60 he gets nothing.
    const Decimal missing = p.value[3] - Decimal(unit.Ignore_Armor);
    if (!unit.Unit_passive.Positive.has(p.type) || missing <= 0) return;
    // Further blows of the attack can add to it; all of that is given back together.
    if (!std::exchange(unit.trigger_183, true)) unit.trigger_southDragon = 0;
    // Adds up what this skill gave, as end_piercing takes back just this sum after the action.
    // Blows that lacked 20 and then 10 leave 30 here.
    unit.trigger_southDragon += missing;
    unit.Ignore_Armor += static_cast<float>(missing);
}

// Critical hits do more the more health the target has lost. Each blow of the attack has its own amount.
void scent_blood(Hit& hit, const Passive& p) {
    Unit_Battle& unit = hit.attacker;
    Decimal& amount = unit.trigger_transfer_pain;
    // Takes out the amount of the blow before, so that amounts don't pile up. At the first blow
    // the flag is still down and the old number is ignored.
    if (std::exchange(unit.trigger_207, true)) unit.Crit_Damage -= static_cast<float>(amount);
    // With 300 of 1000 health left and a value of 50, this is 35. It is written into the fighter's
    // own field, where end_fury finds the last amount.
    amount = floor((1 - hit.target.Cur_HP / hit.target.Max_HP) * p.value[1]);
    unit.Crit_Damage += static_cast<float>(amount);
}

// --- Heals ---

void heal_weakest_ally(Unit_Battle& healer, const Decimal& percent, int picture) {
    // The healer leaves himself out. If nobody can be healed it must stop before the search, whose
    // result would point at nothing.
    std::vector<Fighter> hurt = others(Battle_Control::BC->allies(healer), healer);
    std::erase_if(hurt, [](const Fighter& ally) { return !can_be_healed(*ally); });
    if (hurt.empty()) return;
    // Health itself counts, not its share: an ally with 200 of 250 is chosen before one with 300
    // of 3000. The heal is then a percentage of the chosen one's own maximum.
    const Fighter weakest = *std::ranges::min_element(hurt, {}, [](const Fighter& ally) { return ally->Cur_HP; });
    heal(*weakest, weakest->Max_HP * percent / 100, healer);
    show_effect(picture, weakest);
}

void heal_by_blow(Hit& hit, const Passive& p) { heal_weakest_ally(hit.attacker, p.value[1], p.type); }

void heal_by_first_blow(Hit& hit, const Effect& blessing) {
    if (!hit.is_further()) heal_weakest_ally(hit.attacker, blessing.value[1], hit.attacker.is_player ? 516 : 33);
}

void may_brace(Hit& hit, const Effect& blessing) {
    const Effect shield{.type = 5060, .time = 1, .value = {blessing.value[2]}};
    // Further targets of the same attack don't bring the shield, and one that is still there is
    // not renewed.
    if (chance(blessing.value[1]) && !hit.is_further() && bless(hit.attacker, shield, again::changes_nothing))
        show_effect(5060, &hit.attacker);
}

}  // namespace

// What 183, 207 and 208 add outlasts the blow and is taken back under the same numbers in
// after_action_reactions. A new number for these functions needs its partner there.
const Rules<Hit> attackers_boost_rules = {
    {13, brace},        {33, heal_by_blow}, {76, may_sharpen},     {84, hasten}, {183, sharpen_to_the_least},
    {207, scent_blood}, {208, scent_blood}, {227, always_sharpen},
};
const Rules<Hit, Effect> attackers_boost_blessings = {{506, may_brace}, {516, heal_by_first_blow}};
