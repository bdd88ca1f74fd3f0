// Skills that answer a blow which its target has survived, in the order of this file. Several wounds can be answered at
// the same time.
#pragma once

#include "skills/blessings.h"
#include "skills/common_deeds.h"

struct Wound {
    Fighter target, attacker;
    Decimal damage;
    bool mag_damage = false;
    bool over = false;  // a skill sets it: nothing answers any more

    // The attacker lays a curse on the target: one that weakens, that takes a turn away, or that hurts, which only a
    // ward stops. False when the target shakes it off.
    bool weaken(int type, const Decimal& time, const FiveValues& values = {}, Again again = again::renews) const;
    bool hinder(int type, const Decimal& time, const FiveValues& values = {}, Again again = again::renews) const;
    bool hurt(int type, const Decimal& time, const FiveValues& values = {}, Again again = again::renews) const;
    Effect from_attacker(int type, const Decimal& time, const FiveValues& values = {}) const;
    Effects& curses() const { return target->Unit_passive.Negative; }

    Decimal share(const Decimal& percent) const { return floor(damage * percent / 100); }  // of the damage
    // The target is one of those whom the attack reaches beyond its first.
    bool is_further() const { return Unit_Battle::AnotherPotencialTarget == target; }
    void silent() const { Battle_Control::block_sound_hit = true; }  // the skill has a sound of its own
    void play(int effect) const { show_effect(effect, target); }
};

// Who watches over the target's side.
void guardian_185_quickens(Wound& wound);
void guardian_218_shields(Wound& wound);

// The attacker's skills.
extern const Reactions<Wound> weakening_reactions;   // 32, 57 to 60, 70 to 72, 92, 106, 111 to 114, 118, 119, 136,
                                                     // 186, 192, 224 to 226
extern const Reactions<Wound> hurting_reactions;     // 26, 75, 163, 164, 166, 170, 220 to 222, 242
extern const Reactions<Wound> sapping_reactions;     // 107 to 109, 120, 162, 173, 210
extern const Reactions<Wound> stealing_reactions;    // 159 to 161, 213 to 215
extern const Reactions<Wound> triumph_reactions;     // 238 to 241, 246
extern const Reactions<Wound> tormenting_reactions;  // 95, 105, 143, 145, 244, 2200

// The leader of the target's side; types 22 and 61.
void leader_answers(Wound& wound);

// The target's skills.
extern const Reactions<Wound> retaliation_reactions;  // 45, 46, 63, 101, 186, 209, 214, 243
extern const Reactions<Wound> recovery_reactions;     // 69, 78 to 80, 88, 89, 138, 184, 219, 233
extern const Reactions<Wound> low_health_reactions;   // 23, 53, 195, 196
extern const Reactions<Wound> staged_reactions;       // 48 to 50, 121, 1210
extern const Reactions<Wound> side_reactions;         // 125, 126, 137

// Blessings on the target, then those on the attacker.
extern const Rules<Wound, Effect> instant_blessing_rules;  // 521, 533
extern const Reactions<Wound, Effect> target_blessings;    // 63, 97, 237, 508, 517, 519, 523
extern const Reactions<Wound, Effect> attacker_blessings;  // 180, 181, 511, 514, 524, 534, 537 to 540

Task<> guardian_223_heals(Wound& wound);
