// Shows effects on the battlefield. A battle that nobody watches has none: there they only take their time.
#pragma once

#include "battle/battle_effect.h"
#include "battle/effects.h"
#include "engine/engine.h"

class Battle_EffectsControl : public Component {
public:
    static inline Ref<Battle_EffectsControl> BEC;

    void show_at(const EffectLook& look, Picture sign, const Unit_Battle& unit, Vec3 rotate = {});
    // At each of its fighters, but in the folder.
    void show_over(const EffectLook& look, Picture sign, const std::vector<Fighter>& side, Ref<Node> folder);
    void show_third(const Battle_Effect& effect, Unit_Battle& unit);

protected:
    void wake() override { BEC = this; }
    void step() override;

private:
    Node& show(const EffectLook& look, Picture sign, Ref<Node> place);
    Ref<Node> free_one(const EffectLook& look);

    // Made when it is first asked for, and copied when all are busy: as many as were ever seen at once.
    std::map<const EffectLook*, Nodes> made_;
    struct Lasting {
        Ref<Node> shown;
        Fighter unit;
        int type;  // of the negative effect that it tells of
    };
    std::vector<Lasting> lasting_;
};
