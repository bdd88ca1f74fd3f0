/*
 * Checks how skills, blessings, curses, class and guild change the damage of a blow. Some cases
 * pass a raw damage through the final-damage step and compare the result, while others fight a
 * real blow and read the health left. The units keep their state between calls, so the order of
 * blows matters: one blow can use up a mark or end a defence raised before it.
 */
#include <gtest/gtest.h>

#include "../battle/fight.h"
#include "guild/guild.h"
#include "guild/guild_skill_tree.h"
#include "skills/blessings.h"

namespace {

Decimal deal(Fight& fight, Unit_Battle& attacker, Unit_Battle& target, int damage, bool mag_damage = false) {
    return fight.skills.Passive_Change_final_Damage(&attacker, &target, damage, mag_damage);
}

TEST(DamageDealtTest, CursesClassAndGuildEachRoundOnce) {
    Fight fight{{{.Class = 0}}, {{.Class = 4}}};
    Guild& guild = *fight.field->add_child("Guild")->add<Guild>();
    // The list is filled first because entry 3 is indexed right after it.
    for (int i = 0; i < 24; ++i)
        guild.array_GSkillTree.push_back(fight.field->add_child("Skill")->add<GuildSkillTree>());
    guild.array_GSkillTree[3]->level_guild = 50;
    for (int type : {145, 2038}) curse(fight.enemy(), {.type = type, .time = 9});
    EXPECT_EQ(deal(fight, fight.player(), fight.enemy(), 1000), 287);
    // Nothing but the battle type differs between these two calls, so it accounts for the step
    // from 287 to 307.
    LoadData_Battle::battle_type = campaign_battle;
    EXPECT_EQ(deal(fight, fight.player(), fight.enemy(), 1000), 307);
    // Classes are swapped together with the roles, so a unit of Class 0 still strikes one of Class
    // 4. The curses stay on the enemy, who is now the striker.
    fight.enemy().Class = 0, fight.player().Class = 4;
    EXPECT_EQ(deal(fight, fight.enemy(), fight.player(), 1000), 1150);  // the guild doesn't help his enemies
}

TEST(DamageDealtTest, ADefenderIsHardForOneBlowOnly) {
    Fight fight{{{}}, {{.Defense = 500, .Damage_Reduction = 10, .passives = "91_100_15/77_100_20/77_100_20"}}};
    Unit_Battle& unit = fight.enemy();
    bless(unit, {.type = 512, .value = {100, 10}});
    // This raises the defence before the blow. His own 10 with 15, 20 and 20 from the passives
    // makes 65, so a skill listed twice counts twice.
    fight.skills.Passive_check_defender(&unit);
    EXPECT_EQ(unit.Defense, 750);
    EXPECT_EQ(unit.Damage_Reduction, 65);
    deal(fight, fight.player(), unit, 100);
    EXPECT_EQ(unit.Defense, 500);
    EXPECT_EQ(unit.Damage_Reduction, 10);
    // The second blow finds nothing raised; taking the rise back again would push Defense below
    // 500.
    deal(fight, fight.player(), unit, 100);
    EXPECT_EQ(unit.Defense, 500);
}

TEST(DamageDealtTest, AMarkIsUsedUpByABlow) {
    Fight fight{{{}}, {{}}};
    // The second curse stands beside the first instead of merging with it. Each blow uses up one,
    // in the order they were laid.
    for (int percent : {150, 200}) curse(fight.enemy(), {.type = 45, .value = {percent}}, again::stands_beside);
    EXPECT_EQ(deal(fight, fight.player(), fight.enemy(), 100), 150);
    EXPECT_EQ(deal(fight, fight.player(), fight.enemy(), 100), 200);
    EXPECT_EQ(deal(fight, fight.player(), fight.enemy(), 100), 100);
}

TEST(DamageDealtTest, AMirrorsMarkCountsForItsLinkedStrikeOnly) {
    Fight fight{{{}}, {{.passives = "236_0_0_40"}, {}}};
    Unit_Battle& marked = fight.player();
    marked.trigger_236 = true;
    marked.Unit_passive.Passive_Unit_236 = &fight.enemy(0);
    for (const bool out_of_turn : {false, true}) {
        fight.battle.get_damage_from_passive = out_of_turn;
        // Both conditions are needed for the 40 per cent: the linked unit strikes, and the damage
        // comes from a passive.
        EXPECT_EQ(deal(fight, fight.enemy(0), marked, 100), out_of_turn ? 40 : 100);
        EXPECT_EQ(deal(fight, fight.enemy(1), marked, 100), 100);
    }
}

TEST(DamageDealtTest, NobodyAnswersHisOwnPoison) {
    Fight fight{{{.Cur_HP = 10, .passives = "104_0_0_100/157_100"}}, {{}}};
    Unit_Battle& unit = fight.player();
    for (const auto& blessing : {Effect{.type = 189, .value = {100, 100}}, Effect{.type = 236}, Effect{.type = 84}})
        bless(unit, blessing);
    EXPECT_EQ(deal(fight, unit, unit, 5), 5);
    EXPECT_FALSE(unit.trigger_104 || unit.trigger_236);
    EXPECT_TRUE(unit.Unit_passive.Negative.empty());
}

// Places 0 and 1 stand in front, 3 behind the target.
TEST(DamageDealtTest, AFurtherTargetIsHurtByTheSkillThatReachedHim) {
    struct Case {
        const char* skills;
        int beside, behind;
    };
    for (const auto& [skills, beside, behind] : {
             // The order of skills in the string matters. With 35 first, the one behind loses 60;
             // with 201 first he loses 55, which is 100 less 45, and then 60 as well.
             Case{"110_30/72_0_0_0_0_10/92_0_50", 30, 0},
             Case{"99_0_3_35/110_30/165_0_60", 30, 0},
             Case{"35_60/110_30/201_45", 0, 60},
             Case{"201_45/35_60", 0, 55 + 60},
         }) {
        Fight fight{{{.passives = skills}}, {{.slot = 0}, {.slot = 1}, {.slot = 3}}};
        fight.strike();
        EXPECT_EQ(fight.enemy(1).Cur_HP, 1000 - beside) << skills;
        EXPECT_EQ(fight.enemy(2).Cur_HP, 1000 - behind) << skills;
    }
}

TEST(DamageDealtTest, WhoPiercesArmourStrikesHarder) {
    // A Defense of 600 leaves 50 of a blow of 100. Skill 67 turns that into 150 when its first
    // figure is 100, but not when it is 0.
    for (const auto& [skill, damage] : {std::pair("67_100_50", 150), {"67_0_50", 50}, {"66_100_50", 50}}) {
        Fight fight{{{.Speed = 200, .passives = skill}}, {{.Defense = 600}}};
        fight.battle.start(fight.battle.NewTurn());
        fight.run(2);
        fight.land();
        EXPECT_EQ(fight.enemy().Cur_HP, 1000 - damage) << skill;
    }
}

TEST(DamageDealtTest, SkillsChangeTheBlow) {
    struct Case {
        const char *attacker, *target;
        int damage;
    };
    // Several skills multiply: 40 per cent of 100, then half of it, leaves 20, and 100 x 1.2 x 1.1
    // gives 132.
    for (const auto& [attacker, target, damage] : {
             Case{"", "54_30", 70},  // an animal strikes
             Case{"", "74_100", 1},  //
             Case{"", "73_100_40/29_100_50", 20},
             Case{"81_20", "", 120},
             Case{"82_20_50/71_0_0_0_100_10", "98_0", 132},
         }) {
        Fight fight{{{.Class = 0, .passives = attacker}}, {{.passives = target}}};
        EXPECT_EQ(deal(fight, fight.player(), fight.enemy(), 100), damage) << attacker << " against " << target;
    }
}

}  // namespace
