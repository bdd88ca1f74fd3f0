/*
 * Checks who can be attacked from which place, and what a turn does when nobody can. Sides are
 * written as strings of slot digits, which standing() turns into fighters for a Fight. The main
 * test runs a table of positions and compares the lists gathered from three separate checks. The
 * others cover a unit that reaches nobody, fallen shields, provocation and the advantage between
 * classes. Where the choice of targets is tested, the static NowUnitTurn has to point to the
 * acting fighter before CheckWhoCanBeAttacked starts.
 */
#include "battle/reach.h"

#include <gtest/gtest.h>

#include "engine/words.h"
#include "fight.h"

namespace {

// A fighter's index is its position in the string, not its slot: in "014" the third fighter has
// index 2 and stands on slot 4. An empty string gives an empty side.
std::vector<FighterStats> standing(const std::string& places) {
    std::vector<FighterStats> side;
    for (char place : places) side.push_back({.slot = place - '0'});
    return side;
}

// The last three strings hold the slots expected from Targets_for_AI, AI_Can_Reach and
// CheckCanAttack, in that order. They differ when a rule holds for only one of them, as for the
// answer from behind.
struct Reach {
    const char* why;
    FighterStats unit;
    std::string allies, others;  // by their places
    std::string chooses, expected, answers;
};

// The same geometry answers three questions: whom the unit in turn may choose, whom the automatic choice believes an
// ally to reach, and whom a unit may answer.
TEST(ReachTest, FollowsClassPlaceAndShields) {
    // Slots 0 to 2 form the front row and 3 to 5 the back row. A shield on the near side hides
    // what is farther off: the left unit reaches 0 and 1 while they stand, then 2, and only with
    // the front row gone 3 and 4.
    const FighterStats left{.slot = 0}, middle{.slot = 1}, right{.slot = 2};
    const std::vector<Reach> cases = {
        {"ranged", {.slot = 4, .Class = 2}, "2", "025", "025", "025", "025"},
        {"left", left, "", "012345", "01", "01", "01"},
        {"left, past the first shield", left, "", "2345", "2", "2", "2"},
        {"left, into the back row", left, "", "345", "34", "34", "34"},
        {"left, the last", left, "", "5", "5", "5", "5"},
        {"middle", middle, "", "0245", "02", "02", "02"},
        {"middle, into the back row", middle, "", "35", "35", "35", "35"},
        {"right", right, "", "012345", "12", "12", "12"},
        {"right, past the first shield", right, "", "0345", "0", "0", "0"},
        {"right, into the back row", right, "", "345", "45", "45", "45"},
        {"right, the last", right, "", "3", "3", "3", "3"},
        {"behind an ally", {.slot = 4}, "2", "012345", "", "", ""},
        {"behind an empty row", {.slot = 4}, "35", "0345", "0", "0", "0"},
        {"an answer from behind reaches the whole row", {.slot = 3}, "", "012345", "01", "01", "012"},
        {"22 reaches all", {.slot = 0, .passives = "22_1"}, "", "05", "05", "05", "05"},
        {"2200 doesn't answer all", {.slot = 0, .passives = "2200_1"}, "", "05", "05", "05", "0"},
    };
    for (auto& [why, unit, allies, others, chooses, expected, answers] : cases) {
        std::vector<FighterStats> own = standing(allies);
        // The unit under test goes in front of its allies so that fight.player() without an index
        // finds it.
        own.insert(own.begin(), unit);
        Fight fight{own, standing(others)};
        Battle_Control::NowUnitTurn = &fight.player();
        fight.battle.start(fight.battle.CheckWhoCanBeAttacked());

        // The slots are joined in the order of the lists, so the comparison also fails when the
        // right targets come in another order.
        std::string chosen, believed, answered;
        for (const Fighter& target : fight.battle.Targets_for_AI) chosen += std::to_string(target->slot_position);
        for (const Fighter& target : fight.battle.All_Enemy) {
            const std::string place = std::to_string(target->slot_position);
            if (fight.battle.AI_Can_Reach(fight.player(), *target)) believed += place;
            if (fight.skills.CheckCanAttack(fight.player(), *target)) answered += place;
        }
        EXPECT_EQ(chosen, chooses) << why;
        EXPECT_EQ(believed, expected) << why;
        EXPECT_EQ(answered, answers) << why;
        EXPECT_EQ(fight.battle.check_turn, !chooses.empty()) << why;
        EXPECT_EQ(fight.battle._skip_turn, chooses.empty()) << why;
    }
}

TEST(ReachTest, WhoReachesNobodySaysSoAndTheTurnPasses) {
    // The faster unit acts first, but its own ally on slot 2 stands in front of it, and it has no
    // class or skill that reaches past him.
    Fight fight{{{.slot = 4, .Speed = 200}, {.slot = 2}}, {{}}};
    fight.player().Text_No_Move = fight.field->add_child();
    fight.battle.start(fight.battle.NewTurn());
    // The message gets time to be seen: after 0.5 seconds the turn is still his, and by 0.6 it has
    // gone to the second fighter.
    fight.run(0.5f);
    EXPECT_EQ(fight.player().Text_No_Move->text, localized("noMove"));
    EXPECT_EQ(Battle_Control::NowUnitTurn, &fight.player());
    fight.run(0.1f);
    EXPECT_EQ(Battle_Control::NowUnitTurn, &fight.player(1));
}

TEST(ReachTest, TheFallenShieldNobody) {
    Fight fight{standing("0"), standing("012")};
    // Both stay in their slots with no health left. Alive, they would be the only ones slot 0
    // reaches, and slot 2 would be out of bounds.
    fight.enemy(0).Cur_HP = fight.enemy(1).Cur_HP = 0;
    EXPECT_TRUE(fight.skills.CheckCanAttack(fight.player(), fight.enemy(2)));
}

TEST(ReachTest, ProvokersAreTheOnlyTarget) {
    // The medusa and the mimic are indexes into the side "014", so a medusa of 2 stands on slot 4.
    // When she is out of reach the living mimic doesn't bind the unit either, and the two usual
    // targets remain.
    struct Provoked {
        const char* why;
        int medusa, medusa_health, mimic;
        std::size_t targets;
        int first;
    };
    for (auto [why, medusa, medusa_health, mimic, targets, first] :
         {Provoked{"the medusa before the mimic", 1, 1000, 0, 1, 1},
          {"the mimic after a dead medusa", 0, 0, 1, 1, 1},
          {"a medusa out of reach", 2, 1000, 1, 2, 0}}) {
        Fight fight{standing("0"), standing("014")};
        fight.enemy(medusa).Cur_HP = medusa_health;
        fight.player().Unit_meduza_provocation = &fight.enemy(medusa);
        fight.player().Unit_mimicria_provocation = &fight.enemy(mimic);
        Battle_Control::NowUnitTurn = &fight.player();
        fight.battle.start(fight.battle.CheckWhoCanBeAttacked());
        ASSERT_EQ(fight.battle.Targets_for_AI.size(), targets) << why;
        EXPECT_EQ(fight.battle.Targets_for_AI.front(), &fight.enemy(first)) << why;
    }
}

TEST(ReachTest, ClassesBeatEachOtherInACircle) {
    // Each class beats the one after it: 0 beats 4, 4 beats 3, and so on to 5, which beats 0. The
    // closing 0 lets the last step read circle[i + 1] without leaving the array.
    const int circle[] = {0, 4, 3, 1, 2, 5, 0};
    Unit_Battle attacker, target;
    for (int i = 0; i < 6; ++i) {
        attacker.Class = circle[i], target.Class = circle[i + 1];
        EXPECT_TRUE(has_class_advantage(attacker, target)) << i;
        EXPECT_FALSE(has_class_advantage(target, attacker)) << i;
    }
}

}  // namespace
