/*
 * Checks a single blow: whether it lands, whether it is critical, what texts it leaves and where
 * the striker stands afterwards. Most tests build a Fight with one fighter on each side, change
 * their stats and strike through land(), or call CheckAvoid or Hit directly to test one stage.
 * Where chance matters to the unit, script_random fixes the draws in the order in which the rules
 * consume them. A plain hit takes 100 of the target's 1000 health.
 */
#include <gtest/gtest.h>

#include "fight.h"
#include "skills/common_deeds.h"

namespace {

using Change = std::function<void(Unit_Battle& attacker, Unit_Battle& target)>;

struct Aim {
    const char* why;
    Change given;
    std::vector<double> draws;  // for a sure hit, a sure evasion, a miss, an evasion
    bool lands;
};
void PrintTo(const Aim& aim, std::ostream* out) { *out << aim.why; }

class AvoidTest : public testing::TestWithParam<Aim> {};

TEST_P(AvoidTest, IsRolledInOrder) {
    Fight fight{{{}}, {{}}};
    GetParam().given(fight.player(), fight.enemy());
    script_random(GetParam().draws);
    fight.land();
    EXPECT_EQ(fight.enemy().Cur_HP, GetParam().lands ? 900 : 1000);
    // A leftover draw would mean that the rules stopped rolling earlier than the case says.
    EXPECT_EQ(scripted_draws_left(), 0u);
}

Change accuracy(float value) {
    return [=](auto& attacker, auto&) { attacker.Accuracy = value; };
}
// The factor is applied twice: evasion 40 with 0.5 becomes 40 * 0.5 * 0.5 = 10, so a draw of 10
// lands and 9.9 is evaded.
Change evasion(float value, float factor = 1) {
    return [=](auto& attacker, auto& target) { target.Evasion = value, attacker.int_ignore_avoid = factor; };
}
// The target's sure evasion is taken off the attacker's sure accuracy, 30 - 10 = 20. A draw of 20
// ends the matter before the evasion of 80 counts; 20.1 goes on to the sure evasion, where a draw
// of 10 still escapes.
void sure_hit(Unit_Battle& attacker, Unit_Battle& target) {
    attacker.absolut_accuracy = 30, target.absolut_evasion = 10, target.Evasion = 80;
}

// The pairs sit on both sides of a limit. A draw equal to the accuracy hits, but a draw equal to
// the evasion no longer evades. Trap values replace the fighter's own and skip the limits:
// accuracy 5 is not raised to 20, and evasion 100 is not cut to 80. An attacker who ignores
// evasion still uses up the fourth draw.
INSTANTIATE_TEST_SUITE_P(
    All, AvoidTest,
    testing::Values(
        Aim{"accuracy is at least 20", accuracy(10), {50, 50, 20}, true},
        Aim{"and no more", accuracy(10), {50, 50, 20.1}, false},
        Aim{"a trap's accuracy",
            [](auto& attacker, auto&) { attacker.Accuracy = 70, attacker.fire_trap_accuracy = 5; },
            {50, 50, 6},
            false},
        Aim{"evasion is at most 80", evasion(95), {50, 50, 50, 80}, true},
        Aim{"and no less", evasion(95), {50, 50, 50, 79.9}, false},
        Aim{"a trap's evasion", [](auto&, auto& target) { target.fire_trap_evasion = 100; }, {50, 50, 50, 99}, false},
        Aim{"the factor counts twice", evasion(40, 0.5f), {50, 50, 50, 10}, true},
        Aim{"down to a quarter", evasion(40, 0.5f), {50, 50, 50, 9.9}, false},
        Aim{"who ignores evasion",
            [](auto& attacker, auto& target) { target.Evasion = 80, attacker.ignore_avoid = true; },
            {50, 50, 50, 0},
            true},
        Aim{"a sure hit comes first", sure_hit, {20}, true}, Aim{"then a sure evasion", sure_hit, {20.1, 10}, false}));

TEST(AttackTest, EachTextOverAFighterGivesWayToTheNext) {
    Fight fight{{{}}, {{}}};
    Unit_Battle& target = fight.enemy();
    target.Rising_texts = fight.field->add_child();
    for (Ref<Node>* text : {&target.Text_Miss, &target.Text_Damage, &target.Text_Heal, &target.NoMoveInfo})
        *text = target.Rising_texts->add_child();
    const auto seen = [&] {
        std::string places;
        // One digit per text in the order they were added: miss, damage, heal, no move. More than
        // a single 1 would mean that an old text was left standing.
        for (const Node* text : target.Rising_texts->children()) places += text->shown() ? '1' : '0';
        return places;
    };
    target.absolut_evasion = 100;
    fight.land();
    EXPECT_EQ(seen(), "1000");
    target.absolut_evasion = 0;
    fight.land();
    EXPECT_EQ(seen(), "0100");
    heal(target, 10, target);
    EXPECT_EQ(seen(), "0010");
    take_turn(target, "noMove");
    EXPECT_EQ(seen(), "0001");
}

TEST(AttackTest, HeroesMissAtMostTwiceInARow) {
    struct Side {
        int battle_type;
        bool player_strikes;
        int landed;  // of six blows
    };
    // In the campaign the player's blows land after two misses in a row, so the third and the
    // sixth of six hit and 800 health is left. Neither the arena nor an enemy gets this help.
    for (auto [battle_type, player_strikes, landed] :
         {Side{campaign_battle, true, 2}, Side{arena_battle, true, 0}, Side{campaign_battle, false, 0}}) {
        Fight fight{{{.Evasion = 80}}, {{.Evasion = 80}}};
        LoadData_Battle::battle_type = battle_type;
        Unit_Battle& attacker = player_strikes ? fight.player() : fight.enemy();
        Unit_Battle& target = player_strikes ? fight.enemy() : fight.player();
        Battle_Control::NowUnitTurn = &attacker;
        for (int blow = 0; blow < 6; ++blow) fight.battle.CheckAvoid(&attacker, &target);
        EXPECT_EQ(target.Cur_HP, 1000 - 100 * landed) << battle_type << player_strikes;
    }
}

TEST(AttackTest, WhoEscapesMayStrikeBack) {
    Fight fight{{{}}, {{.Evasion = 80, .passives = "194_10"}}};
    fight.land();
    // The escape is recorded on the attacker: its trigger is set, and its passive points at the
    // fighter who got away.
    EXPECT_TRUE(fight.player().trigger_194);
    EXPECT_FALSE(fight.player().trigger_193);
    EXPECT_EQ(fight.player().Unit_passive.Passive_Unit_193, &fight.enemy());
}

TEST(AttackTest, CriticalHits) {
    struct Crit {
        const char* why;
        Change given;
        double draw;
        float factor;
    };
    // The limit applies before resistance: 300 is cut to 250, less 20 percent is 200, which gives
    // a factor of 3.
    const Change strong = [](auto& attacker, auto& target) {
        attacker.Crit_Damage = 300, target.resist_crit_damage = 20;
    };
    // The lower limit applies after resistance: half of 12 is 6, raised to 10, which gives 1.1.
    const Change weak = [](auto& attacker, auto& target) { attacker.Crit_Damage = 12, target.resist_crit_damage = 50; };
    const std::vector<Crit> cases = {
        {"a chance below 5 is 5, whatever resists it",
         [](auto& attacker, auto& target) { attacker.Crit_Chance = 3, target.resist_crit_change = 10; }, 5, 1.5f},
        {"a higher one can fall to nothing",
         [](auto& attacker, auto& target) { attacker.Crit_Chance = 8, target.resist_crit_change = 10; }, 0, 1},
        {"at most 250, before resistance", strong, 5, 3},
        {"at least 10, after it", weak, 5, 1.1f},
        {"a trap's damage is taken as it is",
         [](auto& attacker, auto& target) { attacker.fire_trap_crit_damage = 5, target.resist_crit_damage = 50; }, 5,
         1.05f},
        {"passive 244 at the second hit",
         [](auto& attacker, auto&) {
             take_passives(attacker.Pas, "244_1");
             attacker.second_hit = true;
         },
         99, 1.5f},
        {"skills raise it first",
         [](auto& attacker, auto& target) {
             take_passives(attacker.Pas, "207_80");
             target.Max_HP = 2000;
         },
         5, 1.9f},
    };
    for (auto& [why, given, draw, factor] : cases) {
        Fight fight{{{}}, {{}}};
        given(fight.player(), fight.enemy());
        script_random({draw});
        // Hit skips the avoidance rolls, so the one scripted draw decides the critical chance.
        fight.battle.Hit(&fight.player(), &fight.enemy());
        EXPECT_FLOAT_EQ(fight.battle.value_crit, factor) << why;
        // Damage is rounded down after the factor: 1.05 takes 105 and leaves 895.
        EXPECT_EQ(fight.enemy().Cur_HP, 1000 - floor(Decimal(100) * Decimal(factor))) << why;
    }
}

TEST(AttackTest, WhoHasStruckLiesBetweenTheRowsAboveAndBelowAgain) {
    Fight fight{{{}}, {{}}};
    const Ref<Node> army = fight.battle.Left_Army = fight.field->add_child();
    // The slots are out of order and the striker's is not among them, so the result shows that the
    // whole army is sorted, not just the newcomer placed.
    for (const char* slot : {"Slot_4", "Slot_1", "Slot_3"}) army->add_child(slot);  // as they have entered
    fight.player().node()->parent()->name = "Slot_2";
    fight.land();
    fight.run(0.4f);
    std::string order;
    for (const Node* slot : army->children()) order += slot->name.back();
    EXPECT_EQ(order, "1234");
}

}  // namespace
