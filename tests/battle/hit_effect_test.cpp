/*
 * Checks where the sparks of a critical hit appear and which way they point, for several pairs of
 * slots.
 */
#include <gtest/gtest.h>

#include "fight.h"
#include "stage.h"

TEST(HitEffectTest, SparksFlyFromWhereTheBlowComes) {
    struct Blow {
        int attacker, target;
        Vec2 place;
        float pitch;
    };
    // Slots three apart share a row, so 0 against 3 is level: height 0, pitch 180. Where the
    // attacker's row has the higher number the height is negative, as for 1 against 0, otherwise
    // positive, as for 0 against 5.
    for (const auto& [attacker, target, place, pitch] : {Blow{0, 3, {-85, 0}, 180},
                                                         {1, 0, {-58, -66}, -150},
                                                         {3, 1, {-69, 45}, -200},
                                                         {2, 4, {-69, -45}, -160},
                                                         {0, 5, {-58, 66}, 150}}) {
        Fight fight{{{.slot = attacker}}, {{.slot = target}}};
        Unit_Battle& hit = fight.enemy();
        Stage::fill(hit, *hit.node());
        fight.battle._isCrit = true;
        fight.battle.PlaceHitEffect(hit.Particle_Crit, hit);
        EXPECT_EQ(hit.Particle_Crit->position.flat(), place) << attacker << target;
        EXPECT_EQ(hit.Particle_Crit->rotation.x, pitch) << attacker << target;
        EXPECT_EQ(hit.Particle_Crit->rotation.y, -90);
        EXPECT_TRUE(hit.Particle_Crit->particles->playing);
        // Only the effect that was passed in may play.
        EXPECT_FALSE(hit.Particle_Damage->particles->playing);
    }
}
