// Fighters who watch over their side, and help who is hurt.
#include "skills/damage_taken/answers.h"
#include "skills/skill_names.h"

void guardian_185_quickens(Wound& wound) {
    const Fighter guardian = Unit_Battle::Unit_passive_185.of(*wound.target);
    // He may be the hurt one himself here, unlike with the other two guardians.
    if (!guardian || !guardian->alive() || wound.mag_damage) return;
    const Passive* skill = guardian->passive(185);
    if (!skill || !chance(skill->value[1])) return;
    // Each blow that passes the roll adds another share, which runs out in its own time.
    bless(*wound.target, {.type = 185, .time = 1, .value = {skill->value[2], skill->value[3]}},
          again::stacks_in_its_time());
    wound.play(185);
}

// Others only, while he has charges left.
void guardian_218_shields(Wound& wound) {
    Unit_Battle& hurt = *wound.target;
    const Fighter guardian = Unit_Battle::Unit_passive_218.of(hurt);
    // trigger_218 is the number of charges left, and at 0 he no longer helps.
    if (!guardian || !guardian->alive() || guardian == wound.target || guardian->trigger_218 < 1) return;
    const Passive* skill = guardian->passive(218);
    // With a first value of 30 and 1000 at most, help comes at 300 or less. One who is sheltered
    // already costs no charge.
    if (!skill || hurt.Cur_HP * 100 > hurt.Max_HP * skill->value[1] || hurt.Unit_passive.Positive.has(grove_shelter))
        return;
    bless(hurt, {.type = grove_shelter, .time = whole(skill->value[2])});
    bless(*guardian, {.type = 218, .time = whole(skill->value[4]), .value = {skill->value[3]}}, again::stacks());
    show_effect(218, guardian);
    // Paid here, after the last test, so that only a shelter really given uses up a charge.
    guardian->trigger_218 -= 1;
}

// Everything is taken by value and asked anew, because time passes between the steps and either
// fighter may have changed.
static Task<> give_own_health(Fighter guardian, Fighter hurt, Decimal percent) {
    if (!guardian->alive() || !can_be_healed(*hurt)) co_return;  // any more
    const Decimal gift = heal(*hurt, guardian->Cur_HP * percent / 100, *guardian);
    co_await Passive_Control::PC->AnimEffect(223, hurt);
    // He pays what heal returned, but keeps at least 1: with 50 left and a gift of 60 he pays 49.
    // His health is read again here, after the picture.
    if (guardian->alive()) spend_health(*guardian, std::min(gift, guardian->Cur_HP - 1));  // it never kills him
}

// Once in a battle, and then he recovers.
Task<> guardian_223_heals(Wound& wound) {
    const Fighter guardian = Unit_Battle::Unit_passive_223.of(*wound.target);
    const Passive* skill = guardian ? guardian->passive(223) : nullptr;
    // falls_low comes last because it sets trigger_rusal. Asked earlier, it would use up his one
    // help in a case where another test then refuses it.
    if (!skill || guardian == wound.target || guardian->Cur_HP < 10 || !can_be_healed(*wound.target) ||
        !falls_low(*wound.target, skill->value[1], guardian->trigger_rusal))
        co_return;
    // A copy, so that nothing after the waits depends on the pointer to the skill.
    const FiveValues values = skill->value;
    auto& battle = *Battle_Control::BC;
    battle.someone_heal = battle.someone_heal_long = true;
    co_await seconds(0.55f);
    co_await give_own_health(guardian, wound.target, values[2]);
    co_await seconds(0.55f);
    if (guardian->block_heal_get || !guardian->alive()) co_return;
    // He recovers by a share of his Basic_HP, not of what he gave away.
    heal(*guardian, guardian->Basic_HP * values[3] / 100, *guardian);
    co_await Passive_Control::PC->AnimEffect(223, guardian);
    battle.someone_heal = battle.someone_heal_long = false;
}
