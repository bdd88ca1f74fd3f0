// Sparks fly where a blow comes from: straight across from the attacker's line, else from above or below.
#include "battle/battle_control.h"

// Of a target on the player's side, by its line and how far the attacker's line lies below it.
struct HitPlace {
    Vec2 place;
    float pitch;
};
static HitPlace place_of(int line, int attacker_line) {
    if (line == attacker_line) return {{85, 0}, 180};
    if (line == 0) return {{58, -66}, -150};
    if (line == 2) return {{58, 66}, 150};
    return attacker_line == 0 ? HitPlace{{69, 45}, -200} : HitPlace{{69, -45}, -160};
}

void Battle_Control::PlaceHitEffect(Ref<Node> effect, const Unit_Battle& target) {
    const Fighter attacker = at(All_Units_Battle, CurrentUnitTurn);
    if (!attacker) return;
    const HitPlace hit = place_of(target.slot_position % 3, attacker->slot_position % 3);
    const float side = target.is_enemy ? -1 : 1;
    effect->position = {hit.place.x * side, hit.place.y, -100};
    effect->rotation = {hit.pitch, 90 * side, 0};
    (_isCrit ? target.Particle_Crit : target.Particle_Damage)->particles->play();
}
