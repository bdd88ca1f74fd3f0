/*
 * Covers the start of a battle: the leader's bonus, the entry of both sides, the order of the
 * slots and the music. Setting Ready_for_Battle_units sets the entry going, and the clock must
 * then run for it to get anywhere. The expected times show that the left side comes in before the
 * right. EndBattle set during the entry stops it before a unit gets its turn.
 */
#include <gtest/gtest.h>

#include "battle/battle_leader.h"
#include "engine/speaker.h"
#include "fight.h"
#include "player/player_state.h"
#include "settings/music.h"

namespace {

Battle_Leader& add_leader(Fight& fight, int stars) {
    // The node tree owns the leader, so the reference is good as long as the field stands.
    auto& leader = *fight.field->add_child()->add<Battle_Leader>();
    leader.GoldRamka = leader.node()->add_child();
    leader.Stars = stars;
    return leader;
}

TEST(BattleStartTest, AGoldenLeaderStrengthensHisSide) {
    // Odd values show the rounding. The three stars on the left add 15 %, and fractions are
    // dropped: 99 becomes 113.85 and then 113, 10 becomes 11.5 and then 11. The enemy's health
    // stays at 1001 in spite of the six stars on the right.
    const FighterStats stats{.Max_HP = 1001, .Damage = 99, .Defense = 10, .Speed = 101};
    Fight fight{{stats}, {stats}};
    fight.set_up.Leader_Left = &add_leader(fight, 3);
    fight.set_up.Leader_Right = &add_leader(fight, 6);
    fight.battle.Ready_for_Battle_units = true;
    advance(0.02f);
    const Unit_Battle& hero = fight.player();
    EXPECT_EQ((std::array{hero.Max_HP, hero.Cur_HP, hero.Basic_HP}), (std::array<Decimal, 3>{1151, 1151, 1151}));
    EXPECT_EQ((std::array{hero.Damage, hero.Defense, hero.Speed}), (std::array<Decimal, 3>{113, 11, 116}));
    EXPECT_EQ(fight.enemy().Max_HP, 1001);
}

TEST(BattleStartTest, BothSidesEnterAndTheFirstRoundBegins) {
    Fight fight{{{.slot = 4}, {.slot = 1}}, {{}}};
    fight.battle.Ready_for_Battle_units = true;
    fight.battle.auto_battle = true;
    fight.run(0.3f);
    // Slots count from 0 and the animations from 1, so slot 4 on the left plays L5.
    EXPECT_EQ(fight.player().node()->animator->state, "a_Unit_Load_L5");
    fight.run(60);
    EXPECT_EQ(fight.battle.All_Units_Battle.size(), 3);
    EXPECT_TRUE(fight.battle.EndBattle);
}

TEST(BattleStartTest, ABossWhoHasEnteredHidesNoNumbers) {
    Fight fight{{{.Speed = 200}}, {{}, {}}};
    fight.battle.Right_Army = fight.field->add_child();
    for (int place : {0, 1}) {
        Node& slot = *fight.enemy(place).node()->parent();
        slot.name = "Slot_" + std::to_string(place);
        // The boss's slot goes in first and is child 0 before the entry. After 1.5 seconds it has
        // to be in that place, behind which the other slot follows.
        slot.set_parent(fight.battle.Right_Army);
    }
    fight.enemy().is_boss = true;
    fight.battle.Ready_for_Battle_units = true;
    fight.run(1.5f);
    EXPECT_EQ(fight.battle.Right_Army->child(0), fight.enemy().node()->parent());
}

TEST(BattleStartTest, OneTrackFollowsAnotherAndNeverItself) {
    Fight fight{{{}}, {{}}};
    fix_random({});
    LoadData_Battle::battle_type = campaign_battle;
    CurrentScene = battle_scene;
    Music& music = *fight.field->add_child("Music")->add<Music>();
    music.Menu_Music_source = fight.field->add_child();
    music.Music_list = {"a", "b"};
    Sound& sound = *music.Menu_Music_source->sound;
    std::string played;
    for (bool on : {true, true, true, false}) {  // a battle that has ended is silent
        sound.on = on;
        // Stopping the track makes the next frame choose another. With two tracks and no repeat
        // they take turns, so three rounds give b, a, b, and the fourth adds nothing.
        sound.stop();
        advance(0.02f);
        if (sound.playing) played += sound.clip;
    }
    EXPECT_EQ(played, "bab");

    // Recordings that fit the kind of battle go before Music_list. The trial one does not fit a
    // campaign battle, which leaves one to choose.
    recordings["Battle_Campaing_1"] = recordings["Battle_Trial_1"] = {};
    sound.on = true;
    sound.stop();
    advance(0.02f);
    EXPECT_EQ(sound.clip, "Battle_Campaing_1") << "the only one for this kind of battle";
}

TEST(BattleStartTest, WhoLeavesDuringTheEntryStartsNoBattle) {
    Fight fight{{{}, {}}, {{}}};
    fight.battle.Ready_for_Battle_units = true;
    // After 0.2 seconds the right side has not begun to enter, so its animator must still be
    // without a state at the end.
    fight.run(0.2f);
    fight.battle.EndBattle = true;
    fight.run(3);
    EXPECT_EQ(fight.enemy().node()->animator->state, "");
    EXPECT_FALSE(Battle_Control::NowUnitTurn);
}

}  // namespace
