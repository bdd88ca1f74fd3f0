/*
 * Each step either shows the next ring and sparks at the finger or, while the lock shared with
 * Unit_Battle holds, ignores the touch and counts down to release it.
 */
#include "menu/effect_click.h"

#include "battle/unit_battle.h"
#include "engine/touch.h"

void Effect_Click::step() {
    if (fingers.count() > 1) return;
    bool& locked = Unit_Battle::_lock_click_effect;
    if (fingers.went_down()) {
        if (locked) {
            // Every touch under the lock starts the wait anew.
            timer_enable_clickEffect = 0.2f;
        } else {
            SpawnClickEffect();
        }
    }
    if (!locked) return;
    timer_enable_clickEffect -= game_clock.unscaled_delta;
    if (timer_enable_clickEffect <= 0) locked = false;
}

void Effect_Click::SpawnClickEffect() {
    if (Click_Effects.empty()) return;
    at(Click_Effects, effect_index)->position = {fingers.place().x, fingers.place().y};
    const Ref<Node> ring = at(Click_Effect_circle, effect_index);
    ring->animator->unscaled = true;  // a paused battle is tapped, too
    ring->play("an_Click");
    at(Click_Particle, effect_index)->particles->play();
    // With three effects the index runs 0, 1, 2, 0, so a fourth touch takes the oldest again.
    effect_index = (effect_index + 1) % int(Click_Effects.size());
}
