/*
 * Plays skill effects by their number and checks where their pictures appear, how long they stay
 * and when the battle may go on. play starts AnimEffect as a task of the battle, wrapped in count,
 * so that ended tells how many of them have finished. An effect is laid beside the unit in its
 * slot or into one of the two side folders, and seen reads it back from there. The tests run the
 * clock between plays, because an effect that still shows is not free to be used again.
 */
#include <gtest/gtest.h>

#include "battle/battle_effects_control.h"
#include "engine/scene_files.h"
#include "engine/stand_ins.h"
#include "fight.h"
#include "program/game_files.h"
#include "settings/music.h"

namespace {

struct BattleEffectsTest : testing::Test {
    Fight fight{{{}, {}}, {{}, {}}};
    Battle_EffectsControl& field = *fight.field->add_child("Effects")->add<Battle_EffectsControl>();
    int ended = 0;

    BattleEffectsTest() {
        read_game_files();
        // AnimEffect puts effects for a whole side into these two folders. They start empty, so
        // what seen_over finds there was put there by a play.
        fight.skills.Mass_Spell_Folder_L = fight.field->add_child("Left");
        fight.skills.Mass_Spell_Folder_R = fight.field->add_child("Right");
    }

    Task<> count(Task<> task) {
        // The count goes up after the wait, so an effect that still holds the battle back is not
        // in it.
        co_await task;
        ++ended;
    }
    // The pack passes on just what a test gives, so the default arguments of AnimEffect stand in
    // for the rest.
    template <class... Arguments>
    void play(Arguments... arguments) {
        fight.battle.start(count(fight.skills.AnimEffect(arguments...)));
    }

    // What is seen there, by its picture.
    static std::string seen(const Node& place) {
        std::string all;
        // Finished effects stay in the slot but are hidden, so they are passed over. The first
        // seven characters of the clip name are cut off; a shorter name would make substr throw.
        for (Node* child : place.children())
            if (child->shown() && child->sound) all += (all.empty() ? "" : " ") + child->sound->clip.substr(7);
        return all;
    }
    static std::string seen(const Unit_Battle& unit) { return seen(*unit.node()->parent()); }
    std::string seen_over(Ref<Node> side) { return seen(*side); }
};

TEST_F(BattleEffectsTest, TheBattleWaitsForTheMomentAtWhichAnEffectCounts) {
    field.node()->destroy();  // nobody watches
    fight.run(0.02f);
    // The first play waits for the delay of effect 33. The second passes false and does not wait,
    // and 999 has no effect to wait for, so two have ended before the clock moves.
    play(33, &fight.player());
    play(33, &fight.player(), Fighter(), false);
    play(999, &fight.player());
    EXPECT_EQ(ended, 2) << "without a delay, and a number of which nothing is seen";
    fight.run(battle_effect(33)->FirstEffect->delay + 0.05f);
    EXPECT_EQ(ended, 3);
}

TEST_F(BattleEffectsTest, ABusyEffectIsCopiedAndAFreeOneUsedAgain) {
    const auto made = [&] {
        int count = 0;
        // One child of each slot is the unit itself and is taken off. The cast comes before the
        // subtraction, which therefore can't wrap round in an unsigned type.
        for (Unit_Battle* unit : {&fight.player(0), &fight.player(1), &fight.enemy()})
            count += int(unit->node()->parent()->children().size()) - 1;
        return count;
    };
    play(33, &fight.player(0));
    // The first 33 is still showing, so a second one has to be made.
    play(33, &fight.player(1));
    EXPECT_EQ(seen(fight.player(0)) + seen(fight.player(1)), "healheal");
    EXPECT_EQ(made(), 2);
    fight.run(2);
    EXPECT_EQ(seen(fight.player(0)) + seen(fight.player(1)), "");
    // Both are free by now. One of them moves over to the enemy's slot, which is why the count
    // stays at 2.
    play(33, &fight.enemy());
    EXPECT_EQ(seen(fight.enemy()), "heal");
    EXPECT_EQ(made(), 2);
    // One of the two effects goes with the slot. Of the next two plays one can use the effect that
    // is left, and the other needs a new one.
    fight.enemy().node()->parent()->destroy();  // takes the effect along
    fight.run(0.02f);
    for (int number : {0, 1}) play(33, &fight.player(number));
    EXPECT_EQ(seen(fight.player(0)) + seen(fight.player(1)), "healheal");
}

TEST_F(BattleEffectsTest, EachTargetShowsItsPart) {
    const Fighter none, first = &fight.player(), second = &fight.enemy();
    const auto at_targets = Passive_Control::at_targets, left = Passive_Control::over_left_side,
               right = Passive_Control::over_right_side;
    // With at_targets the first part goes to target1 and the second to target2, and a missing
    // target or part shows nothing. With a side, the picture appears twice over that side and
    // nothing at the targets. For 171 the first target then decides which picture it is: fire with
    // one, storm without.
    const struct {
        int number;
        Fighter target1, target2;
        Passive_Control::MassSide side;
        std::string at_first, at_second, over_left, over_right;
    } cases[] = {
        {89, first, second, at_targets, "heal", "weakness", "", ""},
        {89, none, second, at_targets, "", "weakness", "", ""},
        {240, none, second, at_targets, "", "wrest", "", ""},
        {33, first, second, at_targets, "heal", "", "", ""},  // has no second part
        {33, none, none, at_targets, "", "", "", ""},
        {107, none, second, right, "", "", "", "weakness weakness"},
        {171, none, second, left, "", "", "storm storm", ""},
        {171, first, second, left, "", "", "fire fire", ""},
        {103, none, none, right, "", "", "", "storm storm"},
        {523, first, none, at_targets, "barrier", "", "", ""},
        {5241, none, second, at_targets, "", "weakness", "", ""},
    };
    for (auto& c : cases) {
        play(c.number, c.target1, c.target2, false, Vec3{}, c.side);
        EXPECT_EQ(seen(*first), c.at_first) << c.number;
        EXPECT_EQ(seen(*second), c.at_second) << c.number;
        EXPECT_EQ(seen_over(fight.skills.Mass_Spell_Folder_L), c.over_left) << c.number;
        EXPECT_EQ(seen_over(fight.skills.Mass_Spell_Folder_R), c.over_right) << c.number;
        // The pictures must be gone before the next case, which would otherwise see them as its
        // own.
        fight.run(1.5f);
    }
    // Once the battle has ended, an effect is not shown at all.
    fight.battle.EndBattle = true;
    play(33, first);
    EXPECT_EQ(seen(*first), "");
}

TEST_F(BattleEffectsTest, SkillsThatLookAlikeAreToldApartByTheirSign) {
    for (int number : {33, 34}) {
        play(number, &fight.player());
        // The unit was in the slot first, so the last child is the effect just played.
        const Node& shown = *fight.player().node()->parent()->children().back();
        EXPECT_EQ(shown.find("Skill")->picture, Picture("passive_" + std::to_string(number)));
        fight.run(2);
    }
}

TEST_F(BattleEffectsTest, APiercingBlowPointsAwayFromTheAttacker) {
    // The rotation handed in is not the one the effect gets: 180 about x comes out as 180 about y,
    // 0 comes out as no turn, and the -90 leaves no trace in either.
    play(35, &fight.player(), Fighter(), false, Vec3{180, -90, 0});
    play(35, &fight.enemy(), Fighter(), false, Vec3{0, -90, 0});
    EXPECT_EQ(fight.player().node()->parent()->children().back()->rotation, (Vec3{0, 180, 0}));
    EXPECT_EQ(fight.enemy().node()->parent()->children().back()->rotation, Vec3{});
}

TEST_F(BattleEffectsTest, AThirdPartStaysAsLongAsItsEffectLies) {
    for (int number : {0, 1}) {
        // The entry of type 2040 is what keeps the third part of 240 in place, so it must be there
        // before the part is shown.
        fight.enemy(number).Unit_passive.Negative.add({.type = 2040, .time = 2});
        fight.skills.show_third_effect(240, &fight.enemy(number));
    }
    // A repeated call must not lay a second picture on the same unit, and 33 has no third part.
    // Either would add a word to the text expected below.
    fight.skills.show_third_effect(240, &fight.enemy());
    fight.skills.show_third_effect(33, &fight.enemy());
    // The time of 2 in the entry is not in seconds: the pictures are still there after 5.
    fight.run(5);
    EXPECT_EQ(seen(fight.enemy(0)) + " " + seen(fight.enemy(1)), "paralysed paralysed");
    fight.enemy(0).Unit_passive.Negative.remove(2040);
    // Losing the entry and losing the last health both end the picture, so one enemy is tried with
    // each.
    fight.enemy(1).Cur_HP = 0;
    fight.run(0.1f);
    EXPECT_EQ(seen(fight.enemy(0)) + seen(fight.enemy(1)), "");
    // No entry keeps the third part of 249, so it goes by itself within 2 seconds.
    fight.skills.show_third_effect(249, &fight.enemy());
    EXPECT_EQ(seen(fight.enemy()), "counter");
    fight.run(2);
    EXPECT_EQ(seen(fight.enemy()), "");
}

TEST_F(BattleEffectsTest, SoundsFollowTheSetting) {
    // With the sound off the effect still gets its sound node, which just doesn't play. Ending
    // with true leaves the static setting on for later tests.
    for (bool on : {false, true}) {
        Music::_Sound = on;
        play(33, &fight.player());
        EXPECT_EQ(fight.player().node()->parent()->children().back()->sound->playing, on);
        fight.run(2);
    }
}

// Each has a picture of its own, and a way to move.
TEST_F(BattleEffectsTest, EveryNumberCanBeSeen) {
    int found = 0;
    for (int number = 0; number < 6000; ++number) {
        const Battle_Effect* effect = battle_effect(number);
        if (!effect) continue;
        ++found;
        // A part that an effect lacks is a null pointer. Each of the others needs a way that
        // add_piece knows and a picture that is found.
        for (const EffectLook* look : {effect->FirstEffect, effect->SecondEffect, effect->ThirdEffect}) {
            if (!look) continue;
            EXPECT_TRUE(add_piece(look->way, fight.field)) << look->way;
            EXPECT_EQ(stand_in_for(look->picture).back, StandIn::none) << look->picture << " isn't in signs.json";
        }
    }
    // Without this the test would pass on an empty table, since the loop would then check nothing.
    EXPECT_GT(found, 200);
}

}  // namespace
