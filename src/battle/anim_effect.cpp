/*
 * Shows the looks of a numbered effect on one or both fighters struck, or over a whole side, and
 * can hold its caller until the effect's delay has passed. The number is looked up first: one
 * without an effect, or a battle that has ended, shows nothing and waits for nothing. Without an
 * effects control the pictures are left out, but the wait stays.
 */
#include "battle/battle_control.h"
#include "battle/battle_effects_control.h"
#include "skills/passive_control.h"

Task<> Passive_Control::AnimEffect(int numberEffect, Fighter target1, Fighter target2, bool delay, Vec3 rotate,
                                   MassSide mass_spell_side) {
    const auto& battle = *Battle_Control::BC;
    const Battle_Effect* effect = battle_effect(numberEffect);
    if (battle.EndBattle || !effect) co_return;
    if (const auto field = Battle_EffectsControl::BEC) {
        const auto& [first, second, third, lasts, sign] = *effect;
        if (mass_spell_side == at_targets) {
            if (target1) field->show_at(*first, sign, *target1, rotate);
            if (target2 && second) field->show_at(*second, sign, *target2, rotate);
        } else {
            const bool left = mass_spell_side == over_left_side;
            // With no second look the first serves in either case; with one, an empty target1
            // selects the second.
            field->show_over(target1 || !second ? *first : *second, sign, left ? battle.All_Player : battle.All_Enemy,
                             left ? Mass_Spell_Folder_L : Mass_Spell_Folder_R);
        }
    }
    if (delay) co_await seconds(effect->FirstEffect->delay);
}

void Passive_Control::show_third_effect(int numberEffect, Fighter at) {
    const Battle_Effect* effect = battle_effect(numberEffect);
    const auto field = Battle_EffectsControl::BEC;
    if (field && at && effect && effect->ThirdEffect) field->show_third(*effect, *at);
}
