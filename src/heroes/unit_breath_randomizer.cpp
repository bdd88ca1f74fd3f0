/*
 * Gives a node a breathing phase and speed, drawn at random once, and passes them on whenever the
 * motion is switched on or off.
 */
#include "heroes/unit_breath_randomizer.h"

#include <random>

#include "player/player_state.h"

void UnitBreathRandomizer::SetAnimationState(bool active) {
    breathOn = active ? 1 : 0;
    move_picture();
}

void UnitBreathRandomizer::PickBreathPhase() {
    // Apart from the game's chances, which no look may change.
    static std::mt19937 breathRandom;
    // Switching on and off keeps the rhythm; only wake() clears it.
    if (breathSpeed != -1) return;
    const float drawn = std::uniform_real_distribution<float>()(breathRandom);
    // One draw sets both: 0.5 gives a phase of 30 and a speed of 1.05.
    breathPhase = drawn * 60;
    breathSpeed = drawn * 0.3f + 0.9f;
}

void UnitBreathRandomizer::move_picture() {
    PickBreathPhase();
    node()->breath = {breathPhase, breathSpeed, breathOn};
}

void let_breathe(Ref<Node> picture, bool gold) {
    if (auto* breath = picture->get<UnitBreathRandomizer>())
        breath->SetAnimationState(gold && PlayerState::ShowGoldUnitAnim);
}
