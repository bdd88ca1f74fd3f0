// Lets the picture of a gold hero breathe, each in a rhythm of its own.
#pragma once

#include "engine/engine.h"

class UnitBreathRandomizer : public Component {
public:
    float breathPhase = 0;   // seconds, 0 to 60
    float breathSpeed = -1;  // 0.9 to 1.2; -1 until chosen
    float breathOn = 0;      // 1 while it breathes

    void SetAnimationState(bool active);

protected:
    void wake() override { breathSpeed = -1; }  // a copied card has the rhythm of its template
    void enabled() override { move_picture(); }

private:
    void PickBreathPhase();
    void move_picture();
};

// A gold hero's picture breathes if it can, and if the player likes that.
void let_breathe(Ref<Node> picture, bool gold);
