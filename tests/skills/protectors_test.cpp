// Guardians and leaders who answer when somebody on their side is hit.
#include <gtest/gtest.h>

#include "../battle/fight.h"
#include "battle/battle_leader.h"

namespace {

// Three players face one attacker. A test makes player 1 a guardian or puts a leader on the left,
// then sends blows through hit() and reads the stats that changed.
struct ProtectorsTest : ::testing::Test {
    Fight fight{{{}, {}, {}}, {{}}};
    Unit_Battle &hurt = fight.player(0), &attacker = fight.enemy();

    // NotDead handles the answers to a blow of 100 but doesn't lower health itself, so a test sets
    // Cur_HP to what should be left beforehand.
    void hit(Unit_Battle& target, bool mag_damage = false) {
        Battle_Control::NowUnitTurn = &attacker;
        fight.skills.start(fight.skills.NotDead(&target, &attacker, 100, mag_damage));
        fight.run(0.1f);
    }
    Unit_Battle& guard(SideHolders& holders, Passive skill) {
        Unit_Battle& guardian = fight.player(1);
        guardian.Pas[2] = skill;
        // The holder is static, so the guardian has to be entered there as well as given the
        // skill.
        holders.Left = &guardian;
        return guardian;
    }
    void lead(int type, int grade, std::array<int, 7> values) {
        Battle_Leader& leader = *fight.field->add_child("Leader")->add<Battle_Leader>();
        leader.Type = type, leader.Grade = grade, leader.passive_value = values;
        fight.set_up.Leader_Left = &leader;
    }
};

TEST_F(ProtectorsTest, AGuardianQuickensWhomABlowHits) {
    Unit_Battle& guardian = guard(Unit_Battle::Unit_passive_185, {185, {60, 10, 5}});
    // A magic blow brings nothing. Each of the two plain ones adds 10 Speed and 5 percent of 1000
    // to Max_HP, while Cur_HP stays where it was.
    hit(hurt, true);
    EXPECT_EQ(hurt.Speed, 100);
    for (int blow = 1; blow <= 2; ++blow) {
        hit(hurt);
        EXPECT_EQ(hurt.Speed, 100 + blow * 10);
        EXPECT_EQ(hurt.Max_HP, 1000 + blow * 50);
        EXPECT_EQ(hurt.Cur_HP, 1000);
        EXPECT_EQ(hurt.Unit_passive.Positive.find(185)->count, blow);
    }
    // A dead guardian gives nothing more, but what he gave before remains: 120.
    guardian.Cur_HP = 0;
    hit(hurt);
    EXPECT_EQ(hurt.Speed, 120);
}

TEST_F(ProtectorsTest, AGuardianShieldsOthersWhileHeHasCharges) {
    Unit_Battle& guardian = guard(Unit_Battle::Unit_passive_218, {218, {30, 2, 20, 3}});
    guardian.Basic_Defense = guardian.Defense = 100;
    guardian.trigger_218 = 2;
    for (int i : {0, 1, 2}) fight.player(i).Cur_HP = 300;
    // The limit is 30 percent of 1000, so 301 is just too healthy. The guardian himself stands at
    // 300 and spends no charge on his own wound.
    hurt.Cur_HP = 301;
    hit(hurt);
    hit(guardian);
    EXPECT_EQ(guardian.trigger_218, 2);
    hurt.Cur_HP = 300;
    // Three blows meet two charges, so the third goes without a shield. Each charge spent adds 20
    // to the guardian's Defense: 100 + 2 * 20 = 140.
    for (Unit_Battle* unit : {&hurt, &hurt, &fight.player(2)}) hit(*unit);
    EXPECT_EQ(guardian.trigger_218, 0);
    EXPECT_EQ(guardian.Defense, 140);
    EXPECT_EQ(guardian.Unit_passive.Positive.find(218)->count, 2);
    EXPECT_EQ(hurt.Unit_passive.Positive.find(2018)->time, 2);
    // The old shield is removed first, so an empty list proves that no new one was laid without
    // charges.
    hurt.Unit_passive.Positive.clear();
    hit(hurt);
    EXPECT_TRUE(hurt.Unit_passive.Positive.empty());
}

TEST_F(ProtectorsTest, ALeaderSharpensTheHurtOnce) {
    lead(61, 9, {1, 4, 3, 30, 15, 20, 2});
    for (int i : {0, 1, 2}) {
        Unit_Battle& unit = fight.player(i);
        // The leader's 30 percent lets 301 pass and answers at 300, even to magic. Crit_Chance
        // goes from 5 to 20 and Crit_Damage from 50 to 70, and the blow at 200 adds nothing more.
        // Player 1 stays as he was throughout.
        for (int health : {301, 300, 200}) {
            unit.Cur_HP = health;
            hit(unit, true);
            const bool sharpened = i != 1 && health <= 300;
            EXPECT_EQ(unit.Crit_Chance, sharpened ? 20 : 5) << i << " with " << health;
            EXPECT_EQ(unit.Crit_Damage, sharpened ? 70 : 50);
        }
    }
}

TEST_F(ProtectorsTest, ALeaderSlowsWhoHitsHisOwn) {
    lead(22, 8, {1, 4, 30, 15, 20});
    // Neither a magic blow at the first player nor a plain one at the second slows the attacker.
    hit(hurt, true);
    hit(fight.player(1));
    EXPECT_EQ(attacker.Speed, 100);
    // The second blow must leave the same numbers as the first: the attacker's 100 - 20, and 30
    // Damage and 15 Speed for the one who was hit.
    for (int blow = 0; blow < 2; ++blow) {
        hit(hurt);
        EXPECT_EQ(attacker.Speed, 80);
        EXPECT_EQ(hurt.Damage, 130);
        EXPECT_EQ(hurt.Speed, 115);
    }
}

}  // namespace
