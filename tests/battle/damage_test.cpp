/*
 * Lands single blows and checks the health lost, the number shown and the accounts kept. The
 * formula is tested by tables: a DamageCase changes a fight of 1000 damage against 100,000 health,
 * land strikes, and the loss is compared. A case must make its change before the blow, since land
 * works with the values it finds. The tests outside the tables cover shields, lasting damage,
 * further targets and effects that a blow removes.
 */
#include <gtest/gtest.h>

#include "engine/words.h"
#include "fight.h"
#include "skills/blessings.h"

namespace {

using Given = std::function<void(Fight&)>;

// A blow of 1000 on a fighter who outlives it, with the change that the case makes.
struct DamageCase {
    // Names the case in the test's output, where PrintTo puts it in place of the raw bytes.
    const char* why;
    Given given;
    // The health lost, not the health left.
    Decimal damage;
};

void PrintTo(const DamageCase& shown, std::ostream* out) { *out << shown.why; }

class DamageFormulaTest : public testing::TestWithParam<DamageCase> {};

TEST_P(DamageFormulaTest, TakesSoMuchHealth) {
    Fight fight{{{.Damage = 1000}}, {{.Max_HP = 100'000}}};
    GetParam().given(fight);
    // The health is large enough that no case kills, so the loss is the full result of the
    // formula.
    fight.land();
    EXPECT_EQ(fight.enemy().Cur_HP, 100'000 - GetParam().damage);
}

TEST(DamageTest, AFurtherTargetTakesAShareOfAnEarlierBlow) {
    Fight fight{{{.Damage = 1000}}, {{}}};
    fight.battle.damage_other_from_current_damage = true;
    Unit_Battle::AnotherPotencialTarget = &fight.enemy();
    // The share comes from trigger_troll and not from Damage: the target loses 70 of its 1000,
    // although the attacker would deal 1000.
    fight.player().trigger_troll = 70;
    fight.battle.value_crit = 1;
    fight.battle.start(fight.battle.GetDamage(false, true, 0, &fight.enemy(), &fight.player()));
    EXPECT_EQ(fight.enemy().Cur_HP, 930);
}

Given attacker(std::function<void(Unit_Battle&)> change) {
    // The change is captured by value, because the case is kept and run long after this function
    // has returned.
    return [=](Fight& fight) { change(fight.player()); };
}
Given target(std::function<void(Unit_Battle&)> change) {
    return [=](Fight& fight) { change(fight.enemy()); };
}
void learn(Unit_Battle& unit, const char* passives) { take_passives(unit.Pas, passives); }

// The share held off fits Defense / 1200, at most three quarters: 500 leaves 583.33 and so 583,
// and 100,000 leaves 250. Ignoring is capped at 80 %, so 200 of 1000 defence still count and leave
// 833. Damage_Reduction works on what is left, 583 less 10 % giving 525, and is held between 0 and
// 80. The fire trap's values stand outside these limits: one ignores the whole defence, the other
// takes the place of the target's own 90 %.
INSTANTIATE_TEST_SUITE_P(
    Armour, DamageFormulaTest,
    testing::Values(
        DamageCase{"nothing in the way", [](Fight&) {}, 1000},
        DamageCase{"defence by level", target([](auto& u) { u.Defense = 500; }), 583},
        DamageCase{"and reduction", target([](auto& u) { u.Defense = 500, u.Damage_Reduction = 10; }), 525},
        DamageCase{"never below a quarter", target([](auto& u) { u.Defense = 100'000; }), 250},
        DamageCase{"a negative defence is none", target([](auto& u) { u.Defense = -500; }), 1000},
        DamageCase{"at most 80 % are ignored", [](Fight& f) { f.enemy().Defense = 1000, f.player().Ignore_Armor = 95; },
                   833},
        DamageCase{"a trap ignores all",
                   [](Fight& f) { f.enemy().Defense = 1000, f.player().fire_trap_ignoreDefense = 100; }, 1000},
        DamageCase{"ignored altogether", [](Fight& f) { f.enemy().Defense = 1000, f.player().ignore_defense = true; },
                   1000},
        DamageCase{"at most 80 % less", target([](auto& u) { u.Damage_Reduction = 90; }), 200},
        DamageCase{"never more than all", target([](auto& u) { u.Damage_Reduction = -30; }), 1000},
        DamageCase{"a trap instead of the own reduction",
                   target([](auto& u) { u.Damage_Reduction = 90, u.fire_trap_reductionDamage = 30; }), 700},
        DamageCase{"passive 227 takes off reduction",
                   [](Fight& f) { f.enemy().Damage_Reduction = 50, learn(f.player(), "227_0_0_0_0_20"); }, 700},
        DamageCase{"reduction ignored",
                   [](Fight& f) { f.enemy().Damage_Reduction = 50, f.player().ignore_damage_reduction = true; },
                   1000}));

// Bonuses multiply one after the other, and each step is rounded: 5 and 10 % make 5.5, so 6, then
// 6.6, so 7, where rounding once would give 6. A weakened attacker deals at least a fifth of
// Basic_Damage. Triple is tried before double and they don't add up. A chance of 50 succeeds here
// and one of 49 does not. Defences multiply as well: 1000 less 20 % and then 50 % leaves 400.
INSTANTIATE_TEST_SUITE_P(
    Bonuses, DamageFormulaTest,
    testing::Values(
        DamageCase{"a weakened attacker keeps a fifth", attacker([](auto& u) { u.Damage = 100; }), 200},
        DamageCase{"critical", attacker([](auto& u) { u.Crit_Chance = 100; }), 1500},
        DamageCase{"against his class", attacker([](auto& u) { u.damage_warrior = 15; }), 1150},
        DamageCase{"a boss has no class",
                   [](Fight& f) {
                       // If the class counted too, the result would be 1380. Just the bonus
                       // against bosses applies, which gives 1200.
                       f.enemy().is_boss = true, f.player().damage_warrior = 15, f.player().bonus_boss_damage = 20;
                   },
                   1200},
        DamageCase{"against his place", attacker([](auto& u) { u.damage_slot_1 = 10, u.damage_slot_2 = 50; }), 1100},
        DamageCase{"each step rounds halves up",
                   attacker([](auto& u) { u.Damage = u.Basic_Damage = 5, u.damage_warrior = u.damage_slot_1 = 10; }),
                   7},
        DamageCase{"triple before double", attacker([](auto& u) { u.triple_damage = u.double_damage = 100; }), 3000},
        DamageCase{"double", attacker([](auto& u) { u.triple_damage = 49, u.double_damage = 50; }), 2000},
        DamageCase{"defence against class and place",
                   target([](auto& u) { u.defense_warrior = 20, u.defense_slot_1 = 50; }), 400},
        DamageCase{"blocked by as much as is likely", target([](auto& u) { u.block_damage_phys = 60; }), 400},
        DamageCase{"not by magic's block", target([](auto& u) { u.block_damage_mag = 60; }), 1000},
        DamageCase{"invulnerable", target([](auto& u) { u.Unit_passive.Positive.add({.type = 232}); }), 0}));

// Blows outside the turn, which earlier skills have prepared.
void linked(Fight& fight, Fighter Unit_Battle_Passive::*link) {
    // The caller names the link by a pointer to member, so one function can set each of them. The
    // link counts together with get_damage_from_passive, which marks a blow that a skill deals.
    fight.enemy().Unit_passive.*link = &fight.player();
    fight.battle.get_damage_from_passive = true;
}
void avoided(Fight& fight, const char* passives) {
    linked(fight, &Unit_Battle_Passive::Passive_Unit_193);
    learn(fight.player(), passives);
    // Three debuffs and 2000 basic health are what the share of 192 is worked out from: 5 % for
    // each debuff makes 15 %, or 300.
    fight.enemy().Basic_HP = 2000;
    for (int type : {1, 2, 3}) fight.enemy().Unit_passive.Negative.add({.type = type});
}

// Here the loss comes from the prepared skill instead of the ordinary formula. 194 adds 20 % of
// the 1000 damage, so 300 and 200 make 500, or 200 when it stands alone. 162 takes 10 % of the
// target's 5000 basic health, 171 takes 60 % of the damage.
INSTANTIATE_TEST_SUITE_P(
    Skills, DamageFormulaTest,
    testing::Values(
        DamageCase{"link 196",
                   [](Fight& f) { linked(f, &Unit_Battle_Passive::Passive_Unit_196), f.enemy().trigger_robot = 300; },
                   300},
        DamageCase{
            "link 243",
            [](Fight& f) { linked(f, &Unit_Battle_Passive::Passive_Unit_243), f.enemy().trigger_dark_armor = 400; },
            400},
        DamageCase{"another's link",
                   [](Fight& f) {
                       linked(f, &Unit_Battle_Passive::Passive_Unit_196), f.enemy().trigger_robot = 300;
                       // Overwrites the link that linked has just set, so the order matters. It no
                       // longer leads to the attacker, and the blow deals its ordinary 1000
                       // instead of 300.
                       f.enemy().Unit_passive.Passive_Unit_196 = &f.enemy();
                   },
                   1000},
        DamageCase{"193: by debuffs", [](Fight& f) { avoided(f, "192_0_0_5"), f.enemy().trigger_193 = true; }, 300},
        DamageCase{"194: and by damage", [](Fight& f) { avoided(f, "192_0_0_5/194_20"), f.enemy().trigger_194 = true; },
                   500},
        DamageCase{"194 alone", [](Fight& f) { avoided(f, "194_20"), f.enemy().trigger_194 = true; }, 200},
        DamageCase{"193 in an ordinary blow, to which 192 adds",
                   [](Fight& f) {
                       avoided(f, "192_0_0_5"), f.enemy().trigger_193 = true;
                       // Takes back what avoided has set. The blow is an ordinary one again, and
                       // the 300 come on top of its 1000.
                       f.battle.get_damage_from_passive = false;
                   },
                   1300},
        DamageCase{"162 by the target's health",
                   [](Fight& f) {
                       f.battle.damage_new_turn_meduza = true;
                       f.enemy().Basic_HP = 5000, learn(f.player(), "162_0_10");
                   },
                   500},
        DamageCase{"171", [](Fight& f) { f.battle.damage_new_turn_phoenix = true, learn(f.player(), "171_0_60"); },
                   600},
        DamageCase{"172 takes off reduction",
                   [](Fight& f) {
                       // Half of 1000 is 500. The passive lowers the reduction from 40 to 20, and
                       // 500 less 20 % is 400.
                       f.battle.damage_new_turn_phoenix = true, learn(f.player(), "172_0_50_20");
                       f.enemy().Damage_Reduction = 40;
                   },
                   400}));

// Hangs a new label on the chosen text of the enemy and strikes once. A second call strikes the
// same enemy again, with the health that the first has left.
std::string shown_number(Fight& fight, Ref<Node> Unit_Battle::*text) {
    Node* label = fight.field->add_child();
    fight.enemy().*text = label;
    fight.land();
    return label->text;
}

TEST(DamageTest, TheNumberIsNeverMoreThanWasLeft) {
    Fight fight{{{.Damage = 1000}}, {{.Defense = 500}}};
    EXPECT_EQ(shown_number(fight, &Unit_Battle::Text_Damage), "583");
    // The blow is again worth 583, but 1000 - 583 leaves 417, and no more than that is shown.
    EXPECT_EQ(shown_number(fight, &Unit_Battle::Text_Damage), "417");
}

TEST(DamageTest, TheNumberTellsOfLuckAndBlocks) {
    Fight fight{{{.Crit_Chance = 100, .Crit_Damage = 100}}, {{}}};
    fight.player().double_damage = 100;
    fight.enemy().block_damage_phys = 50;
    // A critical hit with 100 % extra makes 200 of 100, double damage makes 400, and the block
    // takes half. The three lines are in this order, with the reason for the smaller number at the
    // end.
    EXPECT_EQ(shown_number(fight, &Unit_Battle::Text_CritDamage), "X2\r\n200\r\n" + localized("BlockDamage"));
}

// What one blow leaves behind: the target's health, the battle's total and the statistics of both
// fighters. Comparing them together shows at once which of them differs.
struct Account {
    Decimal health, total, dealt, received;
    bool operator==(const Account&) const = default;
};
std::ostream& operator<<(std::ostream& out, const Account& account) {
    return out << account.health << " left, " << account.total << " in all, " << account.dealt << " dealt, "
               << account.received << " received";
}

Account account_of(Fight& fight) {
    // The blow comes first, since the figures are read after it.
    fight.land();
    return {fight.enemy().Cur_HP, fight.battle.total_damage_for_attack, fight.player().StatSlot->damage,
            fight.enemy().StatSlot->getdamage};
}

TEST(DamageTest, OnlyHealthThatWasThereCounts) {
    Fight survives{{{.Damage = 49}}, {{.Cur_HP = 50}}};
    EXPECT_EQ(account_of(survives), (Account{1, 49, 49, 49}));
    Fight dies{{{.Damage = 500}}, {{.Cur_HP = 80}}};
    // Health may fall below zero, to -420 here, but the accounts stop at the 80 that were there.
    EXPECT_EQ(account_of(dies), (Account{-420, 80, 80, 80}));
}

TEST(DamageTest, ShieldStandsBeforeHealth) {
    Fight holds{{{.Damage = 60}}, {{.Cur_HP = 50}}};
    holds.enemy().Unit_passive.Positive.add({.type = 245, .value = {100}});
    EXPECT_EQ(account_of(holds), (Account{50, 0, 0, 0}));
    // value[0] holds the shield's full strength and value[1] what is left of it, 100 - 60. Damage
    // that the shield takes is in none of the accounts.
    EXPECT_EQ(holds.enemy().Unit_passive.Positive.find(245)->value[1], 40);

    Fight breaks{{{.Damage = 130}}, {{.Cur_HP = 50}}};
    // Given through bless and not by add as above, so that Count_Buff goes up with it and can be
    // seen to return to 0 when the shield breaks.
    bless(breaks.enemy(), {.type = 245, .time = 9, .value = {100}});
    breaks.enemy().bonus_heal = 20;
    // The shield takes 100 of 130 and lets 30 through. With bonus_heal at 20 the health drops by
    // 36, from 50 to 14, while the total shows 30 and the statistics get nothing.
    EXPECT_EQ(account_of(breaks), (Account{14, 30, 0, 0}));
    EXPECT_FALSE(breaks.enemy().Unit_passive.Positive.has(245));
    EXPECT_EQ(breaks.enemy().Count_Buff, 0);
}

TEST(DamageTest, WorldBossOnlyCounts) {
    Fight fight{{{.Damage = 70}}, {{.Max_HP = 1}}};
    LoadData_Battle::battle_type = boss_battle;
    fight.enemy().is_boss = true;
    fight.enemy().Unit_passive.Positive.add({.type = 245, .value = {10}});
    // In a boss battle the boss keeps its single point of health. The full 70 count, neither cut
    // down to the health left nor held off by the shield of 10.
    EXPECT_EQ(account_of(fight), (Account{1, 70, 70, 70}));
}

TEST(DamageTest, LastingDamageIsOnlyReceived) {
    Fight fight{{{}}, {{}}};
    fight.battle.durable_damage = true;
    Battle_Control::NowUnitTurn = &fight.enemy();
    // The enemy is target and attacker at once. The amount is handed in, and its fraction is
    // dropped, so 70.9 costs 70. It must not appear as damage dealt, or fighters would earn credit
    // for hurting themselves.
    fight.battle.start(fight.battle.GetDamage(false, false, *Decimal::from("70.9"), &fight.enemy(), &fight.enemy()));
    EXPECT_EQ(fight.enemy().Cur_HP, 930);
    EXPECT_EQ(fight.enemy().StatSlot->getdamage, 70);
    EXPECT_EQ(fight.enemy().StatSlot->damage, 0);
}

TEST(DamageTest, PainWakesUp) {
    Fight fight{{{}}, {{}}};
    // A reference, so it shows the list as it is after the blow.
    const Effects& effects = fight.enemy().Unit_passive.Negative;
    // stands_beside lets the second 143 lie next to the first instead of replacing it.
    for (int type : {143, 43, 105, 630, 143}) curse(fight.enemy(), {.type = type, .time = 9}, again::stands_beside);
    fight.land();
    // The blow removes the first 143, the 105 and the 630. One 143 stays, because of each type a
    // single entry is taken. ASSERT stops the test here, as the lines below would read past a
    // shorter list.
    ASSERT_EQ(effects.size(), 2);
    EXPECT_EQ(effects[0].type, 43);
    EXPECT_EQ(effects[1].type, 143);
    EXPECT_EQ(fight.enemy().Count_Skip, 2);  // 630 had no icon to lose
}

TEST(DamageTest, FurtherTargetsAreHitInTheSameFrame) {
    Fight fight{{{.Damage = 100, .Crit_Chance = 100}}, {{}, {}, {}, {}}};
    // Set apart from Damage to show which of the two is used. Physical targets take Damage with
    // the critical half on top, 150, the others take Basic_Damage without it, 60.
    fight.player().Basic_Damage = 60;
    fight.battle.Other_Targets_phys = {{&fight.enemy(1)}};
    fight.battle.Other_Targets_mage = {{&fight.enemy(2)}, {&fight.enemy(3)}};
    fight.land();
    const int left[] = {850, 850, 940, 940};
    for (int i = 0; i < 4; ++i) EXPECT_EQ(fight.enemy(i).Cur_HP, left[i]) << i;
}

TEST(DamageTest, WhoIsDyingOrGoneIsHitNoMore) {
    Fight fight{{{}}, {{}, {}, {}}};
    fight.enemy(0).dead_anim = true;
    // Takes the enemy off the list of those in the fight but leaves the unit itself, so its health
    // can still be read below.
    std::erase(fight.battle.All_Enemy, Fighter(&fight.enemy(1)));
    fight.battle.Other_Targets_mage = {{&fight.enemy(1)}, {&fight.enemy(2)}};
    fight.land();
    EXPECT_EQ(fight.enemy(0).Cur_HP, 1000);
    EXPECT_EQ(fight.enemy(1).Cur_HP, 1000);
    // The main target is dying and one further target is gone, yet the last one must still take
    // its 100.
    EXPECT_EQ(fight.enemy(2).Cur_HP, 900);
}

}  // namespace
