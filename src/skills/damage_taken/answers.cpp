/*
 * Holds the tests and the answers that a victim's skills and blessings share once a blow has hurt
 * him. The two tests of health also write: they keep in the caller's variable that a threshold was
 * passed, so that it counts once. harden builds on the second of them and turns each new stage
 * into shares of a blessing. The other two answer a blow, one by a curse on the attacker and one
 * by healing after a short wait.
 */
#include "skills/damage_taken/answers.h"

bool is_plain_blow(const Wound& wound) {
    return !wound.mag_damage && !Battle_Control::BC->get_damage_from_passive && wound.attacker != wound.target;
}

bool falls_low(const Unit_Battle& unit, const Decimal& percent, bool& fell_low_before) {
    // Exactly at the share counts as low: 300 of 1000 at 30 per cent is enough. Success sets the
    // flag, so callers should ask this last, after their other conditions.
    if (fell_low_before || unit.Cur_HP * 100 > unit.Max_HP * percent) return false;
    return fell_low_before = true;
}

bool reaches_stage(const Unit_Battle& unit, int stage, const Decimal& width, Decimal& lowest_stage) {
    // Exactly at the edge doesn't count: with a width of 20, stage 2 begins below 60 per cent.
    // Healing doesn't lower lowest_stage, so a stage isn't reached twice.
    if (lowest_stage >= stage || unit.Cur_HP * 100 >= unit.Max_HP * (100 - width * stage)) return false;
    lowest_stage = stage;
    return true;
}

void harden(Unit_Battle& unit, const Hardening& hardening, const Decimal& width, Decimal& lowest_stage) {
    for (int stage = 1; stage <= hardening.stages; ++stage) {
        if (!reaches_stage(unit, stage, width, lowest_stage)) continue;
        const bool hardened = unit.Unit_passive.Positive.has(hardening.blessing);
        if (hardened && stage == 1) continue;
        // Falling to 55 per cent at once, with a width of 20, adds one share for stage 1 and one
        // for stage 2. If the blessing is then lost, stage 3 gives three shares together.
        const int shares = hardened ? 1 : stage;
        bless(unit, {.type = hardening.blessing, .value = {hardening.each[1] * shares, hardening.each[2] * shares}},
              again::stacks());
        show_effect(hardening.picture, &unit);
    }
}

// Who is held himself can't.
void lull_attacker(Wound& wound, const FiveValues& values) {
    if (!is_plain_blow(wound) || Battle_Control::BC->avoid || !chance(values[1]) ||
        wound.target->Unit_passive.Negative.has_any({39, 630, 43, 44, 46}) ||
        CheckBlockNegative(*wound.attacker).block_negative)
        return;
    curse(*wound.attacker, {.type = 630, .time = whole(values[2]), .source = wound.target}, again::changes_nothing);
}

Task<> regain_health(Wound& wound, Decimal percent, int picture) {
    co_await seconds(0.5f);
    // Asked after the wait, as he may have fallen meanwhile. The wound is held by reference and
    // must outlive the task.
    if (!can_be_healed(*wound.target)) co_return;
    Battle_Control::BC->someone_heal = Battle_Control::BC->someone_heal_newturn = true;
    heal(*wound.target, wound.damage * percent / 100, *wound.target);
    show_effect(picture, wound.target);
}
