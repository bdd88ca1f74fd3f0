/*
 * Checks what the result screen shows after each kind of battle: stars, panels, buttons, texts and
 * the heroes' experience bars. Most tests set up a state on the fight, call end() and look at the
 * battle's nodes, letting time run where something comes in gradually. The elite campaign has a
 * fixture of its own, because a level there consists of several waves whose progress lives in
 * static fields. As one test often ends several battles on the same screen, many checks also prove
 * that a later result clears away an earlier one.
 */
#include <gtest/gtest.h>

#include "battle/results/return_from_battle.h"
#include "campaign/campaing_level.h"
#include "engine/words.h"
#include "main_scene.h"
#include "result_stage.h"
#include "trials/trial.h"

namespace {

// Where the two stars stand once they are won. The first star has no check here.
constexpr Vec2 second_star{0, -136}, third_star{120, -162};

// The network is made before the fight, as members are built in the order they are declared.
// ReturnFromBattle::_needLoad is static and may still be set from an earlier test.
struct Results : testing::Test {
    ScriptedNetwork& network = new_device();
    Fight fight{{{.Level = 20}, {.Grade = 12, .Star = 6, .Level = 50}}, {{}}};
    Battle_Control& battle = fight.battle;

    Results() {
        add_result_screen(fight);
        ReturnFromBattle::_needLoad = false;
    }

    void end(int battle_type, bool won) { end_battle(battle, battle_type, won); }
    // Compares exactly, so it holds only when the star stands on its place at the moment of
    // asking.
    bool is_second_star_won() const { return battle.Stars_Anim[0]->position == Vec3(second_star); }
    bool is_third_star_won() const { return battle.Stars_Anim[1]->position == Vec3(third_star); }
};

TEST_F(Results, EveryFallenHeroCostsAStar) {
    // None fallen wins both stars, one fallen keeps the second, two or more lose both. The counts
    // rise on one screen, so each ending must also take back stars that the one before had set.
    for (int fallen : {0, 1, 2, 6}) {
        battle.Count_Dead_Player = fallen;
        end(campaign_battle, true);
        EXPECT_EQ(is_second_star_won(), fallen < 2) << fallen;
        EXPECT_EQ(is_third_star_won(), fallen < 1) << fallen;
    }
}

TEST_F(Results, TheFieldIsLeftAtNormalSpeed) {
    game_clock.scale = 3;
    end(campaign_battle, false);
    EXPECT_EQ(game_clock.scale, 1);
    EXPECT_TRUE(battle.Panel_Lose->shown());
    // A lost campaign battle calls for no reload, unlike one against the world boss or in the
    // arena.
    EXPECT_FALSE(battle.Panel_Victory->shown() || battle.Canvas_UI->canvas_on || ReturnFromBattle::_needLoad);
    EXPECT_EQ(fight.player().node()->parent()->opacity, 0);
}

TEST_F(Results, ADefeatByTheLastRoundOrTheClockIsTold) {
    // Time is left on the clock, so the loop tests the last round as the only reason.
    battle.timer_arena = 1;
    for (int battle_type : {campaign_battle, elite_battle, arena_battle, labyrinth_battle, generated_battle}) {
        for (bool last : {true, false}) {
            battle.Round = last ? battle.MaxRound : battle.MaxRound - 1;
            end(battle_type, false);
            // In the arena the reason is checked only after this call, as there the defeat isn't
            // shown at once.
            if (battle_type == arena_battle) battle.ActivateLoseLogo_Arena();
            EXPECT_EQ(battle.Text_Why_lost->text, last ? localized("defeat_rounds", 20) : "") << battle_type;
        }
    }
    // The loop ended on the round before the last, so here only the clock can be the reason.
    battle.timer_arena = 0;
    end(arena_battle, false);
    battle.ActivateLoseLogo_Arena();
    EXPECT_EQ(battle.Text_Why_lost->text, localized("defeat_time"));
    end(campaign_battle, false);
    EXPECT_EQ(battle.Text_Why_lost->text, "") << "the clock is the arena's";
}

TEST_F(Results, WaysOnDependOnTheMode) {
    struct {
        int battle_type;
        bool again, back, tries;
    } modes[] = {{campaign_battle, true, false, false},  {arena_battle, false, true, false},
                 {dungeon_battle, false, true, false},   {trial_battle, false, true, true},
                 {labyrinth_battle, false, true, false}, {boss_battle, false, true, false},
                 {generated_battle, false, true, false}};
    for (auto& mode : modes) {
        end(mode.battle_type, true);
        // The button counts as offered only if it is both visible and takes touches.
        EXPECT_EQ(battle.Button_RestartWin->opacity == 1 && battle.Button_RestartWin->takes_touches, mode.again)
            << mode.battle_type;
        EXPECT_EQ(battle.Button_ExitToMenuDungeon->opacity, mode.back) << mode.battle_type;
        EXPECT_EQ(battle.icon_trial_win->opacity, mode.tries) << mode.battle_type;
        // None of these modes has waves, so the button to the next one stays invisible.
        EXPECT_EQ(battle.Button_NextWave->opacity, 0) << mode.battle_type;
    }
}

TEST_F(Results, AWonTrialUsesUpATry) {
    Trial::SelectedTrial = 3;
    // Two tries are left: the first victory shows 1, the second 0, and then the battle can't be
    // started again.
    Trial::TrialTry3 = 2;
    end(trial_battle, true);
    EXPECT_EQ(battle.Text_Have_Trial_battle->text, "1");
    end(trial_battle, true);
    EXPECT_EQ(battle.Text_Have_Trial_battle->text, "0");
    EXPECT_FALSE(battle.Button_RestartWin->takes_touches);
    // These select none of the trials, and the count must read 0 instead of repeating or lowering
    // another trial's.
    for (int none : {-1, 0, 8}) {
        Trial::SelectedTrial = none;
        end(trial_battle, true);
        EXPECT_EQ(battle.Text_Have_Trial_battle->text, "0");
    }
}

TEST_F(Results, AgainstTheWorldBossADefeatIsAVictory) {
    // Nobody can beat him outright, so the battle ends through Lose() but opens the victory panel,
    // without stars or experience cards.
    end(boss_battle, false);
    EXPECT_FALSE(battle.Star_places->shown());
    EXPECT_TRUE(battle.Panel_Victory->shown() && ReturnFromBattle::_needLoad);
    EXPECT_FALSE(battle.Panel_Lose->shown() || battle.Unit_exp_win[0]->node()->shown());
    EXPECT_FALSE(is_second_star_won());
}

// In the real scene, whose texts come into view with words of their own.
TEST(ResultScreenTest, BeginsWithTheDamageToTheWorldBoss) {
    // Uses the real scene instead of the built one, since only there do the texts bring words of
    // their own that could replace the result.
    MainScene game;
    const auto load = load_scene_beside("Battle");
    while (!load->scene) advance(0);
    load->scene->first_root()->show();
    end_battle(*Battle_Control::BC, boss_battle, false);
    Battle_Control::BC->ActivateWinLogo();
    // Gives those words time to come. The damage must still be there afterwards, and is 0 as
    // nobody has struck.
    game.run(0.1f);
    EXPECT_EQ(Battle_Control::BC->Win_Logo->text, localized("damage_to_boss", 0));
    LoadData_Battle::battle_type = 0;
}

TEST_F(Results, TheArenaShowsADefeatWhenItsPriceIsKnown) {
    // The clock is set running so that the defeat can be seen to stop it.
    battle.timer_arena_activated = true;
    end(arena_battle, false);
    EXPECT_FALSE(battle.Panel_Lose->shown() || battle.Panel_Victory->shown() || battle.timer_arena_activated);
    EXPECT_TRUE(ReturnFromBattle::_needLoad);

    battle.ActivateWinLogo_Arena();  // as the button does that follows a new rank
    EXPECT_TRUE(battle.Panel_Lose->shown() && battle.Panel_Victory->shown());
    // The defeat lies on the victory panel, which has to be shown for that, but with its picture
    // and logo switched off. The victory below must switch the picture on again.
    EXPECT_FALSE(battle.Win_Logo_Arena->image_on || battle.Panel_Victory->image_on);
    end(arena_battle, true);
    EXPECT_TRUE(battle.Panel_Victory->image_on);
}

TEST_F(Results, NothingIsLeftOfAnEarlierVictory) {
    end(campaign_battle, true);
    battle.ActivateWinLogo();
    // Stands for a reward card that has fully come into view. A defeat has to hide it and also
    // make it transparent, or it would appear at once the next time instead of fading in.
    battle.Reward_Win[0]->show();
    battle.Reward_Win[0]->opacity = 1;
    end(arena_battle, false);
    battle.ActivateLoseLogo_Arena();
    EXPECT_FALSE(battle.Win_Logo->shown() || battle.Reward_Win[0]->shown() || battle.Unit_exp_win[0]->node()->shown());
    EXPECT_EQ(battle.Reward_Win[0]->opacity, 0) << "the next one shows it in its turn";
}

TEST_F(Results, AGeneratedBattleEndsWithoutTheServer) {
    end(generated_battle, true);
    EXPECT_FALSE(battle.Win_Logo->shown());
    // The logo isn't there right after the end, but comes within this moment although no answer
    // was queued.
    fight.run(0.06f);
    EXPECT_TRUE(battle.Win_Logo->shown() && fight.set_up.win_check);
    fight.run(2.5f);
    // Two heroes fought, so after some 2.5 seconds the second card is out while the third stays
    // hidden.
    EXPECT_TRUE(battle.Unit_exp_win[1]->node()->shown());
    EXPECT_FALSE(battle.Unit_exp_win[2]->node()->shown());
    end(generated_battle, false);
    EXPECT_TRUE(network.sent.empty());
}

// --- a hero's experience ---

TEST_F(Results, AHeroAtHisLastLevelLearnsNothingMore) {
    end(campaign_battle, true);
    Win_Battle_Unit& card = *battle.Unit_exp_win[0];
    // The first hero is at level 20, the highest for his stars. Experience switched on by hand has
    // to switch itself off again and leave the bar at zero.
    EXPECT_EQ(card.Max_Level, 20);
    EXPECT_TRUE(card.Text_Max->shown());
    card.giveExp = true;
    fight.run(0.1f);
    EXPECT_FALSE(card.giveExp);
    EXPECT_EQ(card.Slider_ExpHeroes_Bar->slider->value(), 0);
}

TEST_F(Results, TheBarFillsOnceForEveryLevelGained) {
    const auto& level_ends = ExperienceTable::ET->of_hero(6);
    // The table counts from 0, so level 50 runs from level_ends[48] to level_ends[49]. The middle
    // between them puts the bar at one half.
    fight.player(1).Exp = (level_ends[48] + level_ends[49]) / 2;
    end(campaign_battle, true);
    Win_Battle_Unit& card = *battle.Unit_exp_win[1];
    EXPECT_NEAR(card.Slider_ExpHeroes_Bar->slider->value(), 0.5f, 0.01f);
    EXPECT_TRUE(card.Star_icon->shown());
    EXPECT_FALSE(card.Text_Max->shown());

    // The bar is to fill twice and then stop at a quarter: from level 50 to 51 within 0.6 seconds,
    // then to 52.
    card.restart_slider = 2;
    card.target_slider_value = 0.25f;
    card.giveExp = true;
    fight.run(0.6f);
    EXPECT_EQ(card.Text_Level->text, "51");
    fight.run(2);
    EXPECT_EQ(card.Text_Level->text, "52");
    EXPECT_FALSE(card.giveExp);
    EXPECT_NEAR(card.Slider_ExpHeroes_Bar->slider->value(), 0.25f, 0.03f);

    card.Max_Level = 53;
    // Five more fillings would lead from 52 to 57, but the highest level of 53 ends it after one.
    card.restart_slider = 5;
    card.giveExp = true;
    fight.run(3);
    EXPECT_EQ(card.Text_Level->text, "53");
    EXPECT_TRUE(card.Text_Max->shown());
}

// --- elite campaign ---

struct EliteResults : Results {
    // These fields are static and keep their values between battles. Three fallen as the best
    // result so far is one that wins neither extra star, so a victory with fewer can improve on
    // it.
    EliteResults() {
        LoadData_Battle::battle_type = elite_battle;
        Battle_Control::_wave_done_1 = Battle_Control::_wave_done_2 = Battle_Control::_wave_done_3 = false;
        Battle_Control::Best_count_dead_player_elite_1 = Battle_Control::Best_count_dead_player_elite_2 =
            Battle_Control::Best_count_dead_player_elite_3 = 3;
        battle.star_unit_outline = {Picture("one"), Picture("two"), Picture("three")};
        battle.Button_blue = Picture("blue");
    }
    // Restores the wave and the difficulty for tests that don't set them.
    ~EliteResults() {
        Battle_Control::selected_wave = 1;
        Campaing_Level::CurrentDifficultElite = 0;
    }

    // Waves count from 1 to 3, and the number picks which of the static counts is set. Any other
    // number would reach outside the array.
    void win(int wave, int fallen = 0) {
        Battle_Control::selected_wave = wave;
        int* const counts[] = {&Battle_Control::Count_Dead_Player_elite_1, &Battle_Control::Count_Dead_Player_elite_2,
                               &Battle_Control::Count_Dead_Player_elite_3};
        *counts[wave - 1] = fallen;
        // WinElite shows the logo only when the level is won, or so what_is_left() reads it; one
        // left over from an earlier victory would give a false answer.
        battle.Win_Logo->hide();
        battle.WinElite();
    }
    // None when the level is won.
    std::string what_is_left() const { return battle.Win_Logo->shown() ? battle.Text_info_wave_next->text : ""; }
};

TEST_F(EliteResults, ALevelIsWonWithTheLastOfItsWaves) {
    const std::string one = localized("info_wave_next_1"), two = localized("info_wave_next_2");
    // Difficulty 2 needs two waves, so after the first one is left and the second wins the level.
    Campaing_Level::CurrentDifficultElite = 2;
    win(1);
    EXPECT_EQ(what_is_left(), one);
    EXPECT_FALSE(ReturnFromBattle::_needLoad);
    win(2);
    EXPECT_EQ(what_is_left(), "");
    EXPECT_TRUE(ReturnFromBattle::_needLoad);

    Battle_Control::_wave_done_1 = Battle_Control::_wave_done_2 = false;
    Campaing_Level::CurrentDifficultElite = 3;
    // Difficulty 3 needs three, and the order is free: 2, 1 and 3 count down just as well.
    win(2);
    EXPECT_EQ(what_is_left(), two);
    win(1);
    EXPECT_EQ(what_is_left(), one);
    win(3);
    EXPECT_EQ(what_is_left(), "");
}

TEST_F(EliteResults, ShowNothingOfTheWorldBoss) {
    // Leaves behind a logo with the damage and hidden star places. The elite victory has to put
    // both right.
    end(boss_battle, false);
    LoadData_Battle::battle_type = elite_battle;
    win(1);
    EXPECT_EQ(battle.Win_Logo->text, localized("victory"));
    EXPECT_TRUE(battle.Star_places->shown());
}

TEST_F(EliteResults, AWaveKeepsItsBestStars) {
    Campaing_Level::CurrentDifficultElite = 1;
    const auto stars = [&] { return battle.stars_elite[0]->picture; };
    // The picture before any victory, to compare with, as it is none of the three set up by the
    // fixture.
    const Picture none = stars();
    // Four fallen is worse than the best count of 3, so the picture stays, and the wave may be
    // fought again.
    win(1, 4);
    EXPECT_EQ(stars(), none);
    EXPECT_TRUE(battle.Button_RestartWave->button_on);
    win(1, 1);
    EXPECT_EQ(stars(), Picture("two"));
    EXPECT_TRUE(is_second_star_won() && !is_third_star_won());
    // The wave keeps its picture from the better victory with one fallen, while the large stars
    // show this one, where the second is lost.
    win(1, 2);
    EXPECT_EQ(stars(), Picture("two"));
    EXPECT_FALSE(is_second_star_won());
    win(1, 0);
    EXPECT_EQ(stars(), Picture("three"));
    EXPECT_TRUE(is_third_star_won());
    // With nobody fallen there is nothing left to improve.
    EXPECT_FALSE(battle.Button_RestartWave->button_on);
}

TEST_F(EliteResults, TheNextWaveIsTheFirstThatIsNotWon) {
    // From difficulty 3 on the search goes round from the wave just fought: after wave 2, with 1
    // and 3 both open, comes 3 and not 1. With all three won it stays where it is. At difficulties
    // 1 and 2 the button passes between waves 1 and 2, even if both are won.
    struct {
        int difficulty, wave;
        bool done_1, done_2, done_3;
        int next;
    } cases[] = {{1, 1, true, true, false, 2}, {2, 2, true, true, false, 1}, {3, 1, true, false, false, 2},
                 {3, 1, true, true, false, 3}, {3, 1, true, true, true, 1},  {4, 2, false, true, false, 3},
                 {4, 2, false, true, true, 1}, {5, 3, true, false, true, 2}, {5, 3, true, true, true, 3}};
    for (auto& c : cases) {
        Campaing_Level::CurrentDifficultElite = c.difficulty;
        Battle_Control::selected_wave = c.wave;
        Battle_Control::_wave_done_1 = c.done_1, Battle_Control::_wave_done_2 = c.done_2,
        Battle_Control::_wave_done_3 = c.done_3;
        battle.NextWaveButton();
        EXPECT_EQ(Battle_Control::selected_wave, c.next) << c.difficulty << " " << c.wave;
    }
}

TEST_F(EliteResults, AWaveWonWithoutALossIsNotFoughtAgain) {
    Battle_Control::selected_wave = 1;
    // A best count of 0 marks the second wave as won without a loss, so the switch to it is
    // refused.
    Battle_Control::Best_count_dead_player_elite_2 = 0;
    battle.SwitchWave(2);
    EXPECT_EQ(Battle_Control::selected_wave, 1);
    battle.SwitchWaveWin(1);  // is the one that was fought
    EXPECT_TRUE(battle.All_Player_Slots[0]);
    // SwitchWave starts the selected wave over and clears the field, where SwitchWaveWin above
    // left it standing.
    battle.SwitchWave(1);
    EXPECT_FALSE(battle.All_Player_Slots[0]);
    battle.SwitchWave(3);
    EXPECT_EQ(Battle_Control::selected_wave, 3);
}

TEST_F(Results, ARestartEndsAllThatWasUnderWay) {
    network.queue("0—0—0—0⁐");
    end(campaign_battle, true);
    // Lets the answer arrive, so that the victory is no longer unreported and Restart isn't
    // refused.
    fight.run(0.1f);
    battle.ActivateWinLogo();
    battle.Restart();
    EXPECT_FALSE(battle.EndBattle);
    // A value between hidden and shown marks the card. If the old battle's cards were still on
    // their way, they would change it within these two seconds.
    battle.Unit_exp_win[0]->node()->opacity = 0.5f;
    fight.run(2);
    EXPECT_EQ(battle.Unit_exp_win[0]->node()->opacity, 0.5f);  // no card of the old battle comes
}

}  // namespace
