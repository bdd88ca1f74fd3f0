/*
 * Feeds server texts to the dungeon's loading and checks the map, idle time, lamps, heroes, view
 * and music that result. Marks divide the text into sections for cells, heroes, times and rates,
 * and several tests send only some of them. The tests of passing time skip the server: they set
 * the counters directly and let the clock run. Reading relies on bounds, since cells outside the
 * map or with unknown values must be dropped without touching the arrays.
 */
#include "dungeon/dungeon_camera_controller.h"
#include "dungeon/dungeon_control.h"
#include "formations/slot.h"
#include "guild/guild.h"
#include "guild/guild_skill_tree.h"
#include "one_load.h"
#include "settings/music.h"

namespace {

struct DungeonTest : testing::Test, OneLoad {
    DungeonControl& dungeon = *stage.add<DungeonControl>();
    // Only the test about heroes needs slots, and it fills the list itself.
    DungeonTest() { menu.Slots_Dungeon.clear(); }
    bool reads_state(const std::string& text) {
        return reads([](LoadData& load) { return load.LoadDungeonState(true); }, text);
    }
};

TEST_F(DungeonTest, CellsLieByColumnAndDepth) {
    // The last cell of the text lacks its power, so this value must survive the reading.
    dungeon.Array_EnemyPower[126][519] = 7;
    // A cell has nine fields: column, depth, zone, beaten, lamp, enemy, grade, wall and power.
    // Negative columns are stored after the others, -1 at index 128. The smallest int has no
    // positive counterpart, so a column must be checked against the range before its sign is
    // turned.
    ASSERT_TRUE(
        reads_state("ignored—1⌽"
                    "0—0—1—1—1—x—x—0—0—"     // beaten and lit
                    "-1—2—3—0—1—57—2—4—2—"   // an enemy, so no lamp
                    "128—3—1—1—1—0—0—0—0—"   // no such column
                    "-128—3—1—1—1—0—0—0—0—"  //
                    "-2147483648—3—1—1—1—0—0—0—0—"
                    "5—520—1—1—1—0—0—0—0—"  // nor such a depth
                    "5—x—1—1—1—0—0—0—0—"    //
                    "6—3—1—1—1—0—0—16—0—"   // no such wall
                    "6—4—1—0—0—5—-1—0—0—"   // nor such a grade
                    "126—519—2—1—0—0—0—9⌓"  // the last one without its power
                    "1—2—3—4—5—6—7—8—9—10—11—12"));
    EXPECT_EQ(sent["CheckReward"], "True");
    EXPECT_TRUE(dungeon.Array_Clear[0][0] && dungeon.Array_afkSetup[0][0]);
    // The text claims a lamp here, but the enemy of type 57 takes precedence.
    EXPECT_FALSE(dungeon.Array_Clear[128][2] || dungeon.Array_afkSetup[128][2]);
    EXPECT_EQ(dungeon.Array_EnemyType[128][2], 57);
    EXPECT_EQ(dungeon.Array_EnemyGrade[128][2], 2);
    EXPECT_EQ(dungeon.Array_zoneType[128][2], 3);
    EXPECT_EQ(dungeon.Array_EnemyPower[128][2], 2);
    EXPECT_TRUE(dungeon.Array_Clear[126][519]);
    EXPECT_EQ(dungeon.Array_Wall[126][519], 9);
    EXPECT_EQ(dungeon.Array_EnemyPower[126][519], 7);
    EXPECT_FALSE(dungeon.Array_Clear[6][3] || dungeon.Array_EnemyType[6][4]);
    // The dropped cells don't widen the map: its bounds come from columns -1 and 126 and from
    // depth 519.
    EXPECT_EQ(dungeon.max_width_left, -1);
    EXPECT_EQ(dungeon.max_width_right, 126);
    EXPECT_EQ(dungeon.max_height, 519);
    EXPECT_EQ(dungeon.value_gold_afk, 1);
    EXPECT_EQ(dungeon.value_key_afk, 9);
    EXPECT_EQ(dungeon.value_step_ingot_afk, 12);
}

TEST_F(DungeonTest, TimeAwayIsCapped) {
    auto& guild = *stage.add<Guild>();
    guild.array_GSkillTree = stage.several<GuildSkillTree>(24);
    // Ten levels of this skill lengthen the longest idle time by 6 percent: 28800 + 1728 = 30528
    // seconds.
    guild.array_GSkillTree[13]->level_pers = 10;
    const std::string rates = "⌓1—2—3—4—5—6—7—8—9—10—11—12";

    EXPECT_TRUE(reads_state("&0—0—0—0—0—0‖5400—28800" + rates));
    EXPECT_EQ(dungeon.Text_timer_afk_reward->text, "01:30:00");
    EXPECT_EQ(dungeon.Text_timer_afk_reward->colour, white);
    // 90000 seconds away exceed that limit, so the time is cut to it and the text changes colour
    // to show that it is full.
    EXPECT_TRUE(reads_state("‖90000—28800" + rates));
    EXPECT_NEAR(dungeon.time_dungeon_afk, 28800 + 1728, 0.01);
    EXPECT_NE(dungeon.Text_timer_afk_reward->colour, white);
    EXPECT_TRUE(reads_state(rates));
    // The stored maximum is the server's figure; the guild's share is not part of it, even after
    // an answer without times.
    EXPECT_EQ(dungeon.time_dungeon_afk_max, 28800);
}

TEST_F(DungeonTest, EarnsMoreTheDeeperItIs) {
    // Each depth below the first adds the step as a percentage of the base. At depth 21 that is 10
    // + 10 * 5% * 20 = 20, and at depth 1 just the base. Depth 0 takes half a unit away, and 9.5
    // is cut to 9.
    for (auto [depth, income] : std::map<int, const char*>{{0, "9/m"}, {1, "10/m"}, {21, "20/m"}}) {
        dungeon.value_gold_afk = 10;
        dungeon.value_step_gold_afk = 5;
        dungeon.max_height = depth;
        dungeon.CalculationReward();
        EXPECT_EQ(dungeon.Text_gold_dung_basic->text, income);
    }
}

TEST_F(DungeonTest, TimeAndLampsAreGatheredUntilTheyAreFull) {
    menu.Red_Point_Mine->hide();
    dungeon.time_dungeon_afk_max = 100;
    // Still 98 after the first run because no cell has a lamp yet. With one lit, 1.5 seconds make
    // it 99.5, shown as 1:39.
    dungeon.time_dungeon_afk = 98;
    stage.run(0.1f);
    EXPECT_EQ(dungeon.time_dungeon_afk, 98) << "nothing is earned before the first lamp";
    dungeon.Array_afkSetup[0][1] = true;
    dungeon.Dungeon_Try = 8;
    // One second short of the hour that brings a lamp. After 1.5 seconds there are nine lamps, and
    // the half second left over counts towards the next, so the countdown starts at 59 minutes.
    dungeon.TimeRestore = 3599;
    dungeon._showTimerAfk = true;
    dungeon.ButtonGetAuto->material = "Grayscale";
    stage.run(1.5f);
    EXPECT_EQ(dungeon.Text_timer_afk_reward->text, "00:01:39");
    EXPECT_EQ(dungeon.ButtonGetAuto->material, "");
    EXPECT_EQ(dungeon.Text_count_lamp_root->text, "9/10");
    EXPECT_EQ(dungeon.Text_time_newLamp->text.substr(0, 2), "59");
    EXPECT_FALSE(menu.Red_Point_Mine->shown());

    dungeon.TimeRestore = 3599;
    // The time would reach 101 but stops at 100, and the tenth lamp leaves no countdown to show.
    stage.run(1.5f);
    EXPECT_EQ(dungeon.time_dungeon_afk, 100);
    EXPECT_NE(dungeon.Text_timer_afk_reward->colour, white);
    EXPECT_TRUE(menu.Red_Point_Mine->shown());
    EXPECT_EQ(dungeon.Text_count_lamp_root->text, "10/10");
    EXPECT_EQ(dungeon.Text_time_newLamp->text, "");

    dungeon.ButtonGetAuto->material = "Grayscale";
    stage.run(0.1f);
    EXPECT_EQ(dungeon.ButtonGetAuto->material, "") << "what was full from the start can be taken, too";
}

// One long step must count like many short ones: 7300 seconds hold two full hours, so two lamps.
// Twenty hours more would overfill both counters, so each stops at its limit.
TEST_F(DungeonTest, TimeAndLampsAreGatheredWhileTheComputerSleeps) {
    dungeon.Array_afkSetup[0][1] = true;
    dungeon.time_dungeon_afk_max = 9000;
    dungeon.time_dungeon_afk = dungeon.TimeRestore = dungeon.Dungeon_Try = 0;
    advance_after(7300);
    EXPECT_NEAR(dungeon.time_dungeon_afk, 7300, 0.1);
    EXPECT_EQ(dungeon.Dungeon_Try, 2);
    advance_after(20 * 3600);
    EXPECT_EQ(dungeon.time_dungeon_afk, 9000);
    EXPECT_EQ(dungeon.Dungeon_Try, DungeonControl::most_lamps);
}

TEST_F(DungeonTest, HeroesStandWhereTheyWereLeft) {
    menu.All_Player_Units = {stage.add<Unit>(), stage.add<Unit>()};
    menu.All_Player_Units[1]->Unit_ID = 6;
    menu.Slots_Dungeon = {stage.add<Slot>(), stage.add<Slot>()};
    EXPECT_TRUE(reads_state("⌓"));
    EXPECT_TRUE(menu.Button_Start_Dungeon->interactable);
    // A hero's ID stands at the place of his slot, so 6 in second place puts him in slot 1; 0
    // leaves a slot empty. There are more places than slots here, and the surplus ones are passed
    // over. Slot and hero each point to the other.
    EXPECT_TRUE(reads_state("&0—6—0—0—0—0⌓"));
    EXPECT_EQ(menu.Slots_Dungeon[1]->slotUnit, menu.All_Player_Units[1]);
    EXPECT_EQ(menu.All_Player_Units[1]->SelectedDungeonSlot, menu.Slots_Dungeon[1]);
    EXPECT_TRUE(menu.Button_Start_Dungeon->interactable);
}

TEST_F(DungeonTest, TheWayInAndOutChangesViewAndMusic) {
    auto& music = *stage.add<Music>();
    Music::_Music = true;
    music.Menu_Music_source->sound->clip = music.Dungeon_source->sound->clip = "song";
    music.Menu_Music_source->sound->play();
    auto* controller = dungeon.DungeonCameraGrid->add<DungeonCameraController>();
    controller->switch_off();
    dungeon.Grid_Dungeon->hide();
    data.start(data.LoadData_Dungeon());
    // Checked before the stage runs at all, so the view must change within the call that starts
    // the loading.
    EXPECT_TRUE(dungeon.Grid_Dungeon->shown()) << "no frame shows the menu beneath the dungeon's buttons";
    EXPECT_FALSE(menu.Background_menu->shown());
    stage.run(0.2f);
    EXPECT_TRUE(controller->on());
    // The camera controller is on after 0.2 seconds, but the music changes later.
    EXPECT_FALSE(music.Dungeon_source->sound->playing);
    stage.run(1);
    EXPECT_TRUE(music.Dungeon_source->sound->playing);
    EXPECT_TRUE(music.Menu_Music_source->sound->paused);

    // Calls what is registered for the end of this panel directly; the key must be spelt exactly
    // like this.
    panel_endings().at("Panel_Undeground")();
    stage.run(1.2f);
    EXPECT_FALSE(dungeon.Grid_Dungeon->shown() || controller->on() || dungeon._showTimerAfk);
    EXPECT_TRUE(menu.Background_menu->shown());
    EXPECT_TRUE(music.Dungeon_source->sound->paused && !music.Menu_Music_source->sound->paused);
}

}  // namespace
