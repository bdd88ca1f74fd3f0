/*
 * Plays labyrinth runs from the launch to the return to the menu, with a scripted server. The
 * usual path is enter_run, meet and M_LaunchBattleLabyrinth, after which the fight is won, lost or
 * left. The tests let time pass between these steps, then compare the requests sent, the texts on
 * the screen and the shared static state. The symbols given for a level are checked from a table,
 * without any scene.
 */
#include <gtest/gtest.h>

#include "battle/battle_buttons.h"
#include "battle/results/return_from_battle.h"
#include "formations/formations.h"
#include "labyrinth/level_symbols.h"
#include "net/check_session.h"
#include "player/energy_control.h"
#include "quests/quest.h"
#include "quests/quest_numbers.h"
#include "run_stage.h"
#include "settings/music.h"

namespace {

struct LabyrinthRun : testing::Test {
    // Must stay the first member: the references below are bound to objects that exist only once
    // the stage is built.
    RunStage stage;
    Game_Control& menu = *Game_Control::GC;
    Labyrinth& labyrinth = *Labyrinth::Lab;

    // At least one request must have been sent, as back() of an empty list is undefined.
    const Form& last_form() const { return stage.network.sent.back().form; }
    // Plays at most 2000 steps of 0.05 seconds, which is 100 seconds of play, and stops early once
    // the condition holds. The condition is asked again for the result, so it mustn't change
    // anything.
    bool run_until(const std::function<bool()>& condition) {
        for (int step = 0; step < 2000 && !condition(); ++step) advance(0.05f);
        return condition();
    }
};

TEST_F(LabyrinthRun, BeatingTheBossLeadsOn) {
    labyrinth.Try_Enter = 3;
    // The first hero is far stronger than the fighter from meet, whose values are all 1, so the
    // fight can be won without help.
    stage.enter_run(hero({.main = "1000—5000—500—500"}) + hero({}));
    // The launch must be the first request of all. The heroes 7 and 8 take the first two places,
    // and the four empty slots are sent as 0.
    EXPECT_EQ(stage.network.sent[0].form.url_encoded(),
              "tokenPost=&MethodType=m_LaunchLabyrinth_0433&Session=&Leader_type=0&Leader_grade=0&Leader_gold=0&"
              "SelectedDiff=1&SelectedMap=1&Unit_id_0=7&Unit_id_1=8&Unit_id_2=0&Unit_id_3=0&Unit_id_4=0&Unit_id_5=0");
    EXPECT_EQ(std::pair(CurrentScene, labyrinth.Try_Enter), std::pair(3, 2));
    EXPECT_FALSE(ReturnFromBattle::RFB->node()->shown());
    TileMapGrid& run = *TileMapGrid::TMG;

    // With one enemy left, this single victory clears the maze.
    run.enemy_count_left = 1;
    stage.meet(4711, true);
    // Set before the launch, so that the battle is fought without taps.
    platform.settings.set(auto_battle_key(), true);
    run.M_LaunchBattleLabyrinth();
    stage.run(0.3f);
    EXPECT_EQ(std::pair(CurrentScene, LoadData_Battle::battle_type), std::pair(2, 6));
    EXPECT_FALSE(run.node()->shown());

    // Kept from before the victory, because the rewards are checked as differences.
    const int gold = Game_Control::Gold, souls = Inventory::Inv->Souls;
    stage.network.reply = [](auto&, auto& form) -> ScriptedNetwork::Reply {
        // The numbers checked below come from here: 58 becomes the energy, g—600 adds 600 gold and
        // s—3 adds 3 souls.
        if (form["MethodType"] == "m_BattleWinLabNew") return "58—3⊡150⁐g—600—s—3";
        return {};
    };
    const Battle_Control& battle = *Battle_Control::BC;
    // Stops the test if the fight isn't won, since the report dereferenced below might then not
    // exist.
    ASSERT_TRUE(run_until([&] { return battle.Win_Logo->shown(); }));
    const auto& sent = stage.network.sent;
    // Looked up by its method, as the report needn't be the last request.
    const auto report =
        std::ranges::find_if(sent, [](auto& request) { return request.form["MethodType"] == "m_BattleWinLabNew"; });
    EXPECT_EQ(report->form.url_encoded(),
              "tokenPost=&MethodType=m_BattleWinLabNew&Session=&SelectedMap=1&SelectedLevel=1&EnemyId=4711&Boss=1&" +
                  Form()
                      .add("LeftUnit_1", "130—0—")
                      .add("LeftUnit_2", "130—0—")
                      .add("LeftUnit_3", "0—0—")
                      .add("LeftUnit_4", "0—0—")
                      .add("LeftUnit_5", "0—0—")
                      .add("LeftUnit_6", "0—0—")
                      .url_encoded());
    EXPECT_EQ(EnergyControl::Cur_Energy, 58);
    // The victory opens location 3, the only one in Near_location of the first, and shows the line
    // that leads there.
    EXPECT_TRUE(labyrinth.Array_Map_Lab[2]->is_open && labyrinth.Array_Map_Lab[2]->CircleCanEnter->shown());
    EXPECT_TRUE(labyrinth.Array_Map_Lab[0]->Near_line[0]->shown());
    EXPECT_EQ(std::pair(labyrinth.HaveMap, labyrinth.Array_Map_Lab[0]->levelLocation), std::pair(3, 1));
    EXPECT_EQ(std::pair(Game_Control::Gold, Inventory::Inv->Souls), std::pair(gold + 600, souls + 3));
    EXPECT_EQ(std::pair(run.reward_gold->Count, run.reward_symbol_1->Count), std::pair(600, 1));
    EXPECT_EQ(Inventory::Inv->Sym_1, 1);
    EXPECT_EQ(run.Text_count_enemy->text, localized("lab_is_clear"));
    EXPECT_EQ(run.damageTrap, 0);

    Battle_Control::BC->ExitBattle();
    stage.run(0.6f);
    EXPECT_EQ(CurrentScene, labyrinth_scene);
    EXPECT_TRUE(run.node()->shown() && run.Anim_lab_complete->playing());
    EXPECT_FALSE(Enemy::SelectedEnemy);

    stage.network.reply = [](auto&, auto& form) -> ScriptedNetwork::Reply {
        // Answers only if the first hero, number 7, is in the request, so the level checked at the
        // end also proves that he was asked for.
        if (form["MethodType"] != "m_LoadAfterBattle" || form["unit_0"] != "7") return {};
        // The eleventh value, 12, becomes the hero's level.
        return "20—150—5000—300—40—60—12.5—0—3—0—12—1200—0—0—0—0—0—0—0—0—0—0";
    };
    run.M_ExitLabyrinth();
    // The background covers the screen at once and goes away only while time passes.
    EXPECT_TRUE(menu.Background_ReturnLab->shown());
    stage.run(1);
    EXPECT_FALSE(menu.Background_ReturnLab->shown());
    EXPECT_EQ(stage.heroes[0]->Level, 12);
}

TEST_F(LabyrinthRun, ABattleAgainstNobodyIsLeftAtOnce) {
    stage.enter_run(hero({}));
    TileMapGrid& run = *TileMapGrid::TMG;
    stage.meet(5, false);
    // Takes away the fighter that meet has just set, so the battle has no enemy on its first card.
    run.Lab_enemy_slot[0]->Type = 0;
    // Forgets the requests of the launch, so that the check at the end sees only what the battle
    // sends.
    stage.network.sent.clear();
    run.M_LaunchBattleLabyrinth();
    stage.run(0.5f);
    // The maze is back and its enemy still selected, so an empty battle doesn't count as a
    // victory.
    EXPECT_TRUE(run.node()->shown() && Enemy::SelectedEnemy);
    EXPECT_FALSE(find_scene("Battle")->first_root()->shown());
    EXPECT_TRUE(stage.network.sent.empty());
}

TEST_F(LabyrinthRun, BeginsOnlyWithATeamThatCanBeRead) {
    labyrinth.Try_Enter = 3;
    // This team breaks off after two values. The run must then not begin, and the attempt isn't
    // used up: Try_Enter stays 3, where a good launch makes it 2.
    stage.enter_run("7—1—");
    EXPECT_EQ(std::pair(CurrentScene, labyrinth.Try_Enter), std::pair(1, 3));
    EXPECT_EQ(ErrorList::ErList->Text_error->text, localized("text_error_battle_unreadable"));
    EXPECT_FALSE(menu.BlockLoadingPanel->shown());
}

TEST_F(LabyrinthRun, WhetherItIsPaidIsLookedUpWhenItsMazeIsToldInVain) {
    using Reply = ScriptedNetwork::Reply;
    menu.CS->switch_on();
    const Quest& runs = *menu.All_quest_Daily.at(quest::labyrinth_runs);
    const int before = runs.CurrentValue;
    // Plays a whole run in which the requests about the created maze get these answers in turn,
    // and tells whether the panel of a lost run was shown.
    const auto tell_maze = [&](const std::vector<Reply>& answers) {
        // The answers are copied, as the reply stays in use after this call. The counter belongs
        // to this one reply, so each run begins with its first answer, and a request beyond the
        // last one throws.
        stage.network.reply = [answers, told = 0](auto&, auto& form) mutable -> Reply {
            return form["MethodType"] == "m_LabCreated" ? answers.at(told++) : "";
        };
        stage.enter_run(hero({}));
        // Read before leaving, while the run is still there.
        const bool failed = CharacterMovement::CharMov->Panel_LoseLab->shown();
        TileMapGrid::TMG->M_ExitLabyrinth();
        stage.run(4);
        return failed;
    };
    EXPECT_FALSE(tell_maze({Reply::lost(), "ok"}));
    // Two requests were needed, yet the run counts once for the daily quest.
    EXPECT_EQ(runs.CurrentValue, before + 1);
    EXPECT_FALSE(find_scene("Login"));
    EXPECT_TRUE(tell_maze({Reply::lost(), {}})) << "the second never got there, but the first did";
    EXPECT_TRUE(find_scene("Login"));
}

TEST_F(LabyrinthRun, TheMusicOfTheMenuComesBack) {
    const Music& music = *Music::Mus;
    Sound &menus = *music.Menu_Music_source->sound, &labyrinths = *music.Labyrinth_source->sound;
    // Both sounds get a clip, so that each has something to play.
    menus.clip = labyrinths.clip = "song";
    stage.enter_run(hero({}));
    EXPECT_EQ(Music::Mus->Menu_Music_source->sound->volume(), 1) << "the maze has music of its own";
    TileMapGrid::TMG->M_ExitLabyrinth();
    stage.run(1);
    EXPECT_TRUE(labyrinths.playing);
    // Does what belongs to the closing of the map panel. Until then the labyrinth's music goes on,
    // even though the maze has been left.
    panel_endings().at("Panel_Labyrinth_map")();
    stage.run(1.2f);
    EXPECT_TRUE(labyrinths.paused && menus.playing);
    EXPECT_EQ(menus.volume(), 1);
}

TEST_F(LabyrinthRun, TheMazeStaysAsItIsUntilTheServerKnowsOfTheVictory) {
    stage.enter_run(hero({}) + hero({}));
    find_scene("Battle")->first_root()->get_in_children<Battle_Control>()->switch_off();  // nobody fights
    TileMapGrid& run = *TileMapGrid::TMG;
    stage.meet(5, false);
    run.M_LaunchBattleLabyrinth();
    stage.run(0.5f);
    Battle_Control& battle = *Battle_Control::BC;

    stage.network.sent.clear();
    battle.Lose();
    battle.Restart();
    stage.run(0.5f);
    // Lose sends its report, and Restart adds nothing to it.
    EXPECT_EQ(stage.network.sent.size(), 1) << "a battle that is fought again needs no request";
    EXPECT_EQ(last_form()["MethodType"], "m_BattleLose");
    // The two heroes' slots are used below, so the test can't go on without them.
    ASSERT_TRUE(battle.All_Player_Slots[1] && battle.All_Enemy_Slots[0]);

    // One hero falls and the other keeps a quarter of his health. The previews checked at the end
    // must show just that: the first one grey, the second with its slider at 0.25.
    battle.All_Player_Slots[0]->Cur_HP = 0;
    battle.All_Player_Slots[1]->Cur_HP = battle.All_Player_Slots[1]->Max_HP / 4;
    // The report fails in two ways: first Win sends it and no answer comes, then Reconnect sends
    // it again and the answer is empty. Both times the enemy stays selected and the count of
    // enemies unchanged.
    for (std::optional<std::string> failure : {std::optional<std::string>(), {""}}) {
        stage.network.queue(failure);
        if (failure) {
            SendData::SD->Reconnect();
        } else {
            battle.Win();
        }
        stage.run(0.1f);
        EXPECT_TRUE(battle.Panel_Reconnect->shown() && Enemy::SelectedEnemy);
        EXPECT_EQ(run.enemy_count_left, run.enemy_count_start);
    }
    // Only this answer can be read as a victory, so one enemy goes. Others remain, and the maze
    // isn't won yet.
    stage.network.queue("150⁐g—55");
    SendData::SD->Reconnect();
    stage.run(0.3f);
    EXPECT_FALSE(battle.Panel_Reconnect->shown() || Enemy::SelectedEnemy || run.win_lab);
    EXPECT_EQ(run.Text_count_enemy->text, localized("lab_enemy_left", run.enemy_count_start - 1));
    EXPECT_EQ(run.units_preview[0]->UnitImage->material, menu.Grayscale);
    EXPECT_EQ(run.units_preview[1]->UnitImage->material, "");
    EXPECT_EQ(run.units_preview[1]->Slider_Hp->slider->value(), 0.25f);
}

TEST_F(LabyrinthRun, ACursedLocationLeavesLittleTime) {
    stage.enter_run(hero({}));
    TileMapGrid& run = *TileMapGrid::TMG;
    labyrinth.Array_Map_Lab[0]->changes = -1;  // a new day has begun meanwhile
    run.come_back();
    EXPECT_FALSE(run.timer_lab);
    // After 0.05 seconds 60.99 are left, which is shown as 01:00: the fraction is cut off, since
    // rounding would give 01:01.
    run.time_curse_lab = 61.04f;
    run.come_back();
    stage.run(0.05f);
    EXPECT_EQ(run.Text_timer_lab->text, "01:00");
    // Runs out within the 0.3 seconds below, which ends the run with none of the enemies beaten.
    run.time_curse_lab = 0.1f;
    stage.run(0.3f);
    EXPECT_FALSE(run.timer_lab);
    EXPECT_EQ(CharacterMovement::CharMov->Text_lose_info->text,
              localized("Text_lose_lab_info_timer", 0, run.enemy_count_start));

    run.enemy_count_left = 0;
    // With no enemy left, coming back starts no timer and hides its text.
    run.come_back();
    EXPECT_FALSE(run.timer_lab);
    EXPECT_FALSE(run.Text_timer_lab->shown());
}

TEST(LabyrinthLevels, GiveMoreSymbolsAndThenBetterOnes) {
    struct {
        int level;
        // Plain and golden symbols share the level, and the plain ones get the odd one: level 1
        // gives 1 and 0, level 4 gives 2 and 2. From level 9 on the better symbol counts as if the
        // level were 7 lower, so 10 gives 2 and 1, as 3 would. Levels 0 and 16 lie outside and
        // give nothing.
        const char* symbols;
    } cases[] = {{0, "Sym_1 0 0"}, {1, "Sym_1 1 0"},  {4, "Sym_1 2 2"},  {8, "Sym_1 4 4"},
                 {9, "Sym_2 1 1"}, {10, "Sym_2 2 1"}, {15, "Sym_2 4 4"}, {16, "Sym_1 0 0"}};
    for (auto& [level, expected] : cases) {
        const auto [plain, golden] = symbols_of_level(level);
        EXPECT_EQ(formatted("{0} {1} {2}", plain.item, plain.count, golden.count), expected);
        EXPECT_EQ(std::string(golden.item), std::string(plain.item) + "_g");
    }
}

}  // namespace
