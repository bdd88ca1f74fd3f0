// Blessings on an attacker that curse his victim. Most reach only the one whom he chose.
#include "skills/damage_taken/answers.h"

static bool is_hurt_in_his_turn(const Wound& wound) { return Battle_Control::NowUnitTurn == wound.target; }

static void stun_victim(Wound& wound, const Effect& blessing) {
    // One kind stuns the chosen victim, the other kind all but him. A curse on the blessed one himself stuns nobody.
    const bool spared = blessing.type == 180
                            ? Unit_Battle::PotencialTarget == wound.target || !chance(blessing.value[3])
                            : wound.is_further();
    // The roll for 180 is made for each further victim, while 181 stuns the chosen one without a
    // roll.
    if (spared || wound.attacker == wound.target) return;
    if (hinder(*wound.target, {.type = 1180, .time = whole(blessing.value[2]), .source = wound.attacker}))
        show_effect(blessing.type, {}, wound.target);
}

static void keep_from_healing(Wound& wound, const Effect& blessing) {
    // A blow in the victim's own turn doesn't count, nor does one at a further target. The roll
    // comes last.
    if (wound.mag_damage || is_hurt_in_his_turn(wound) || wound.is_further() || !chance(blessing.value[1])) return;
    if (weaken(*wound.target, {.type = 5110, .time = whole(blessing.value[2]), .source = wound.attacker}))
        show_effect(5110, wound.target);
}

static void rob_of_armor(Wound& wound, const Effect& blessing) {
    // Written at each call, so it also puts false over an earlier true.
    wound.over = is_hurt_in_his_turn(wound);
    if (wound.over || wound.is_further() || !chance(blessing.value[1])) return;
    const FiveValues booty{blessing.value[2]};
    // Robbing comes first: if the victim can't be weakened, the attacker gets nothing.
    if (!weaken(*wound.target, {.type = 5150, .time = 1, .value = booty, .source = wound.attacker},
                again::changes_nothing))
        return;
    // The same value goes to both, but the robber keeps it for 2 and the victim misses it for 1.
    bless(*wound.attacker, {.type = 5140, .time = 2, .value = booty}, again::changes_nothing);
    show_effect(blessing.type, wound.attacker, wound.target);
}

static void rob_of_speed(Wound& wound, const Effect& blessing) {
    if (Battle_Control::BC->durable_damage || is_hurt_in_his_turn(wound) || wound.is_further() ||
        !chance(blessing.value[1]))
        return;
    const FiveValues booty{blessing.value[2]};
    const int time = whole(blessing.value[3]);
    // Here, too, the attacker gains speed only if the victim has lost it. He holds it one longer
    // than the victim: a third value of 2 gives 2 and 3.
    if (!weaken(*wound.target, {.type = 5241, .time = time, .value = booty, .source = wound.attacker})) return;
    show_effect(5241, {}, wound.target);
    bless(*wound.attacker, {.type = 5240, .time = time + 1, .value = booty});
    show_effect(blessing.type, wound.attacker);
}

// A later wound bleeds as it was struck, but slows no further.
static Task<> open_wound(Wound& wound, Effect blessing) {
    if (wound.is_further() || wound.attacker == wound.target || CheckBlockNegative(*wound.target).block_negative)
        co_return;
    // A blow of 240 with a second value of 15 bleeds for 36.
    const Decimal bleeding = floor(wound.damage * blessing.value[2] / 100);
    curse(*wound.target, {.type = 5340,
                          .time = whole(blessing.value[3]),
                          .value = {bleeding, blessing.value[1]},
                          .source = wound.attacker});
    // Puts the newest bleeding over the older one and leaves the slowing in the second value
    // alone. The curse has to be in the list by now, which is why block_negative is asked before.
    wound.target->Unit_passive.Negative.find(5340)->value[1] = bleeding;
    co_await Passive_Control::PC->AnimEffect(blessing.type, wound.target);
}

// Each kind has a curse of its own, which lowers more stats than the one before.
static void sunder(Wound& wound, const Effect& blessing) {
    wound.over = is_hurt_in_his_turn(wound);
    // weaken stands last since it acts: the tests before it must have let the blow through.
    if (wound.over || wound.is_further() ||
        !weaken(*wound.target, {.type = blessing.type * 10,
                                .time = whole(blessing.value[2]),
                                .value = {blessing.value[1]},
                                .source = wound.attacker}))
        return;
    Battle_Control::block_sound_hit = true;
    // The curse is ten times the blessing's number, from 5370 to 5400, but the four kinds share
    // this one picture.
    show_effect(5370, wound.target);
}

// Blessings are found here by number; 180 and 181 share a function, as do 537 to 540, and it tells
// them apart by type.
const Reactions<Wound, Effect> attacker_blessings = {
    {180, stun_victim},  {181, stun_victim},  {511, keep_from_healing},
    {514, rob_of_armor}, {524, rob_of_speed}, {534, open_wound},
    {537, sunder},       {538, sunder},       {539, sunder},
    {540, sunder},
};
