/*
 * Follows the end of a battle through its report to the server and back to the result screen. The
 * fixture's end() queues an answer, ends the battle, lets a moment pass and hands back the form
 * that was sent, so a test can check both what was reported and what the answer changed. Some
 * tests queue lost, late or unreadable answers instead, to see what the player is shown and
 * whether he may leave. The network is scripted, so an answer has to be queued or held back before
 * the battle ends.
 */
#include <gtest/gtest.h>

#include "battle/results/return_from_battle.h"
#include "boss/bosses.h"
#include "engine/words.h"
#include "heroes/hero_growth.h"
#include "player/energy_control.h"
#include "result_stage.h"

namespace {

// The order of the members matters: the stage exists before the fight is built and outlives it,
// and battle refers into the fight.
struct Reports : testing::Test {
    Stage stage;
    Fight fight{{{.Level = 1}, {.Grade = 9, .Level = 50}}, {{.slot = 4}}};
    Battle_Control& battle = fight.battle;

    Reports() {
        // Comes first because it adds the ExperienceTable that ET is used for below.
        add_result_screen(fight);
        stage.add<EnergyControl>();
        stage.add<Bosses>();
        auto& ends = ExperienceTable::ET->_Exp_Heroes_1;
        // Levels end at 1000, 2000, 3000 and so on. The first hero, at level 1 with 990, is thus
        // exactly 10 short of level 2.
        for (int level = 0; level < std::ssize(ends); ++level) ends[level] = 1000 * (level + 1);
        ExperienceTable::ET->Exp_Arena_Rank = {100, 300, 600};
        fight.player().Exp = 990;
        PlayerState::Player_Level = 19;
        // From here on the list holds only what a test itself causes to be sent, which makes
        // counting the reports possible.
        stage.network.sent.clear();
    }
    // The battle type is static and would otherwise carry over into the next test.
    ~Reports() override { LoadData_Battle::battle_type = 0; }

    // An empty optional stands for a server that gives no answer.
    const Form& end(int battle_type, bool won, std::optional<std::string> answer) {
        stage.network.queue(std::move(answer));
        end_battle(battle, battle_type, won);
        fight.run(0.1f);
        return stage.network.sent.back().form;
    }
};

TEST_F(Reports, ADefeatWhoseAnswerGotLostIsOnlyLookedUpInTheArena) {
    // The campaign comes first, so a message found after it can't be one the arena left behind.
    for (int battle_type : {campaign_battle, arena_battle}) {
        stage.network.queue(ScriptedNetwork::Reply::lost());
        end_battle(battle, battle_type, false);
        fight.run(0.1f);
        const bool is_told = ErrorList::ErList->Text_error->text == localized("text_error_answer_lost");
        EXPECT_EQ(is_told, battle_type == arena_battle);
    }
}

TEST_F(Reports, AVictoryTeachesHeroesAndShowsWhatWasWon) {
    Node& artefact = *battle.Reward_Win[5];
    Item& item = *artefact.add<Item>();
    // The first field gives each hero 10 experience, the second is the player's new level, one
    // above the 19 he had. Pairs of a reward and its count follow the first separator, and the
    // artefact for card 5 follows the second.
    const Form& form = end(campaign_battle, true, "10—20—4—33.5⁐g—1500—c—20—eh—0⌽3—4—3—2—Boots—15");
    EXPECT_EQ(form["MethodType"], "m_BattleWin");
    // The second fighter has grade 9. Nobody stands third, yet his place is sent too, as zeros.
    EXPECT_EQ(form["LeftUnit_2"], "1—9—1—0—0—0—0");
    EXPECT_EQ(form["LeftUnit_3"], "0—0—0—0—0—0—0");
    EXPECT_EQ(form["Leader_stat_r"], "0—0—0—0");

    const Win_Battle_Unit& hero = *battle.Unit_exp_win[0];
    EXPECT_EQ(hero.Text_Unit_Exp->text, "10 Exp");
    // 990 and 10 make 1000, the very end of level 1: the bar fills once and stops at zero in level
    // 2.
    EXPECT_EQ(std::tuple(hero.End_Level, hero.restart_slider, hero.target_slider_value), std::tuple(2, 1, 0.f));
    EXPECT_EQ(battle.Text_New_Level->text + battle.Text_New_Max_energy->text + battle.Text_NewLvl_Crystals->text,
              "20+2+10");
    EXPECT_EQ(battle.Text_Have_Energy_battle->text, "5/4");
    EXPECT_FALSE(battle.Button_RestartWin->takes_touches);
    const auto count = [&](int card) {
        const Node& node = *battle.Reward_Win[card];
        return node.shown() ? node.get<Win_Battle_Reward>()->Text_count_reward->text : "hidden";
    };
    EXPECT_EQ(count(0) + " " + count(1) + " " + count(2), "1500 hidden 20");
    EXPECT_EQ(item.Id, "art_rarity_3_2");
    EXPECT_TRUE(artefact.shown());
}

TEST_F(Reports, AHeroAtHisHighestLevelLearnsNothing) {
    fight.player().Level = last_level(fight.player().Star);
    end(campaign_battle, true, "10—20—4—33.5⁐g—5");
    EXPECT_EQ(battle.Unit_exp_win[0]->Text_Unit_Exp->text, "");
}

TEST_F(Reports, AnArtefactThatCantBeIsntShown) {
    battle.Reward_Win[5]->add<Item>();
    // Two of these hold the lowest int, which has no positive counterpart, and the third breaks
    // off after three fields. The gold before them must still be shown.
    for (auto artefact : {"-2147483648—4—3—2—Boots—15", "3—4—3—-2147483648—Boots—15", "3—4—3"}) {
        end(campaign_battle, true, std::string("10—20—4—33.5⁐g—1500⌽") + artefact);
        EXPECT_TRUE(battle.Reward_Win[0]->shown());
        EXPECT_FALSE(battle.Reward_Win[5]->shown()) << artefact;
    }
}

TEST_F(Reports, NobodyLeavesAVictoryBeforeTheServerKnowsOfIt) {
    end(campaign_battle, true, {});
    EXPECT_TRUE(battle.Panel_Reconnect->shown());
    // Both are refused while the report is open. The first player slot would be empty had either
    // of them cleared the field.
    battle.Restart();
    battle.ExitBattle();
    EXPECT_TRUE(battle.All_Player_Slots[0] && battle.victory_unreported);

    // An error is an answer, but it doesn't settle the victory, so the panel has to stay for
    // another try.
    stage.network.queue("Error: cannot_save");
    fight.server.Reconnect();
    fight.run(0.1f);
    EXPECT_TRUE(battle.Panel_Reconnect->shown() && battle.victory_unreported) << "nothing was done";

    stage.network.queue("10—19—90—0⁐g—5");
    fight.server.Reconnect();
    fight.server.Reconnect();
    fight.run(0.1f);
    // One report from the end of the battle, one from the refused try and one from the last two
    // presses together.
    EXPECT_EQ(stage.network.sent.size(), 3) << "the second press came while the report was out";
    EXPECT_FALSE(battle.Panel_Reconnect->shown() || battle.Result_waits->shown() || battle.victory_unreported);
    EXPECT_TRUE(battle.Win_Logo->shown() && fight.set_up.win_check);
}

TEST_F(Reports, TheArenaTellsOfRankAndPlace) {
    // The ranks end at 100, 300 and 600. Going from 290 to 310 passes 300, which gives a new rank
    // with 600 - 310 = 290 still needed. Falling from 320 to 300 keeps the rank, since exactly 300
    // belongs to the higher one. A defeat can bring a new rank as well.
    struct {
        bool won;
        const char* answer;
        bool new_rank, victory;
        const char *up, *needed;
    } cases[] = {{true, "290—310—15—12—w—⁐g—5", true, false, "20", "290"},
                 {true, "310—320—15—15—w—⁐", false, true, "10", "280"},
                 {true, "310—320—15—15—l", false, false, "10", "280"},
                 {false, "320—300—12—15", false, false, "-20", "300"},
                 {false, "290—310—15—15", true, false, "20", "290"}};
    for (auto& [won, answer, new_rank, victory, up, needed] : cases) {
        end(arena_battle, won, answer);
        EXPECT_EQ(battle.Panel_New_Grade_Arena->shown(), new_rank) << answer;
        EXPECT_EQ(battle.Panel_Lose->shown(), !new_rank && !victory) << answer;
        EXPECT_TRUE(battle.Panel_Victory->shown()) << answer << " stands there";
        EXPECT_EQ(battle.Text_Up_Honor->text, up);
        EXPECT_EQ(battle.Text_New_Rank_Need->text, needed);
        // The panels stay open after a case, so they are closed by hand before the next one is
        // judged.
        for (auto& panel : {battle.Panel_Lose, battle.Panel_New_Grade_Arena, battle.Panel_Victory}) panel->hide();
    }
}

TEST_F(Reports, ADefeatInTheArenaShowsThatItWaitsForItsPrice) {
    // With the answer held back, the time end() lets pass ends with the waiting sign still up.
    stage.network.held = true;
    end(arena_battle, false, "320—300—12—15");
    EXPECT_TRUE(battle.Result_waits->shown());
    stage.network.held = false;
    fight.run(0.1f);
    EXPECT_TRUE(battle.Panel_Lose->shown() && !battle.Result_waits->shown());
}

TEST_F(Reports, WhatTheArenaDoesntTellStaysOpenBelowTheVictoryOrDefeat) {
    // Only a readable answer makes the outcome known. Whether the defeat panel shows depends on
    // the battle alone, and the way out stays open in each case.
    const std::tuple<bool, std::optional<std::string>, bool> cases[] = {
        {true, "nonsense", false},    {true, "310—320—15—15—w—⁐", true}, {false, {}, false},
        {false, "Error: 009", false}, {false, "nonsense", false},
    };
    for (auto& [won, answer, known] : cases) {
        end(arena_battle, won, answer);
        EXPECT_EQ(battle.Panel_Lose->shown(), !won) << answer.value_or("none");
        EXPECT_TRUE(battle.Win_Logo_Arena->shown() && battle.Button_ExitToMenuDungeon->takes_touches);
        EXPECT_EQ(battle.Arena_outcome->shown(), known);
        EXPECT_EQ(battle.Arena_outcome_unknown->shown(), !known);
        for (auto& panel : {battle.Panel_Lose, battle.Win_Logo_Arena}) panel->hide();
    }
}

TEST_F(Reports, TheWorldBossCountsWhatHeHasSuffered) {
    // The only enemy stands on slot 4. His damage is reported in full and shown shortened, 1234567
    // as 1.23m.
    battle.All_Enemy_Slots[4]->StatSlot->getdamage = 1234567;
    const Form& form = end(boss_battle, false, "12—1500000—2300000");
    EXPECT_EQ(form["damage_value"], "1234567");
    EXPECT_EQ(battle.Win_Logo->text, "Damage to the boss: 1.23m");
    // Unlike in the campaign, the vacant third place adds no zeros.
    EXPECT_EQ(form["LeftUnit_2"] + form["LeftUnit_3"], "1—9—0—0—");
    EXPECT_EQ(Bosses::BO->current_place, 12);
    EXPECT_TRUE(battle.Win_Logo->shown() && !Bosses::BO->Text_NoRating->shown());
    // An empty first field means he has no place, which brings up the text for it.
    end(boss_battle, false, "—0—5");
    EXPECT_TRUE(Bosses::BO->Text_NoRating->shown());
}

}  // namespace
