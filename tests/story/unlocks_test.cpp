/*
 * Sets how many campaign levels are won and checks which features of the main screen are open,
 * what their locks say and how they spring open. The helper win changes the counter and then has
 * the tutorial check its buttons, because the counter alone changes nothing on the screen. A lock
 * whose level is reached waits until nothing covers it before it plays its animation and sound, so
 * the fixture first hides the covers that lie over the menu. Red points and the labyrinth's own
 * condition are checked the same way.
 */
#include <gtest/gtest.h>

#include "campaign/campaing_level.h"
#include "labyrinth/labyrinth.h"
#include "mode_screens.h"
#include "quests/quest.h"
#include "quests/quest_numbers.h"
#include "settings/music.h"
#include "story/menu_lock.h"
#include "story/tutorial.h"

namespace {

struct Unlocks : testing::Test, ModeScreens {
    Tutorial& tutorial = *Tutorial::TUT;

    Unlocks() {
        for (auto& cover : {menu.BlackPanel, LoadData::LD->Logo_back}) cover->hide();
        run(0.05f);
    }

    void win(int levels) {
        // The counter holds the next level to play, so winning 8 levels sets it to 9.
        Campaing_Level::CL->total_lastLevel = levels + 1;
        tutorial.CheckOpenButtons();
    }
    bool is_open(const std::string& way) { return node(way).active() && node(way).interactable; }
    // The way must have a MenuLock somewhere below it, since the result is used without a check.
    Node& lock_of(const std::string& way) { return *node(way).get_in_children<MenuLock>()->node(); }
    std::string message() const { return ErrorList::ErList->Text_error->text; }
};

TEST_F(Unlocks, EachFeatureOpensWithItsLevel) {
    // Modes inside a hidden panel aren't active, and is_open would call them closed at any level.
    node("Panel_SelectAdventure").show();
    const std::pair<const char*, int> ways[] = {
        {"Way_quests", 1},      {"Way_heroes", 1},    {"Way_bag", 1},         {"Way_every_day", 6}, {"Way_friends", 6},
        {"Button_Mail", 6},     {"Way_chat_line", 6}, {"Way_summon", 6},      {"Way_store", 8},     {"Way_shop", 8},
        {"Vip_bar", 8},         {"Mode_dungeon", 10}, {"Way_referral", 10},   {"Way_leaders", 13},  {"Mode_arena", 16},
        {"Mode_trials", 20},    {"Way_guild", 24},    {"Way_collection", 28}, {"Mode_tower", 100},  {"Mode_boss", 185},
        {"Way_blacksmith", 268}};
    for (auto& [way, level] : ways) {
        // Tries both sides of the border: the store, for example, is closed with 7 levels won and
        // open with 8.
        win(level - 1);
        EXPECT_FALSE(is_open(way)) << way;
        win(level);
        EXPECT_TRUE(is_open(way)) << way;
    }
    EXPECT_TRUE(is_open("Mode_campaign") && is_open("Way_store"));
    win(0);
    // A closed feature must still answer a tap, as that is how the player learns what opens it.
    for (auto& lock : tutorial.locks) EXPECT_TRUE(lock->node()->takes_touches) << "no feature " << lock->number;
}

TEST_F(Unlocks, TheChatsLineFollowsItsLock) {
    win(5);
    EXPECT_TRUE(lock_of("Way_chat").active());
    win(6);
    EXPECT_FALSE(node("Way_chat").active()) << "the line leads there now";
}

TEST_F(Unlocks, WhoeverHasWonTheWholeMapKeepsAllOfItOpen) {
    Campaing_Level::CurrentDifficult = 1;
    Campaing_Level::CL->lastLevel = 267;  // back on the easy map, where no further level follows
    win(268);
    EXPECT_TRUE(is_open("Way_blacksmith"));
}

TEST_F(Unlocks, TheLabyrinthWaitsForTheDungeonsDepth) {
    node("Panel_SelectAdventure").show();
    win(268);
    // The list may be too short for this index, so it is grown before a quest is put there. With
    // all levels won, depth is the only thing left to decide: 59 keeps the mode closed and 60
    // opens it.
    menu.All_quest_Achievement.resize(achievement::dungeon_depth + 1);
    Quest& depth =
        *(menu.All_quest_Achievement[achievement::dungeon_depth] = tutorial.node()->add_child()->add<Quest>());
    depth.CurrentValue = 59;
    tutorial.CheckOpenButtons();
    EXPECT_FALSE(is_open("Mode_labyrinth") || menu.Red_Point_LabChange->shown());
    EXPECT_EQ(lock_of("Mode_labyrinth").find("Text_block")->text, "Dungeon depth 60");
    depth.CurrentValue = 60;
    tutorial.CheckOpenButtons();
    EXPECT_TRUE(is_open("Mode_labyrinth") && menu.Red_Point_LabChange->shown());
}

TEST_F(Unlocks, ALockTellsWhatOpensIt) {
    win(0);
    lock_of("Way_guild").tap();
    EXPECT_EQ(message(), "This opens after campaign level 24.");
    node("Way_guild").tap();
    EXPECT_FALSE(node("Panel_Guild").shown());
    // Numbers 16, 0 and 17 share one message, while 5 names level 8.
    const std::pair<int, const char*> numbers[] = {{16, "This opens after campaign level 152."},
                                                   {0, "This opens after campaign level 152."},
                                                   {17, "This opens after campaign level 152."},
                                                   {5, "This opens after campaign level 8."}};
    for (auto& [number, told] : numbers) {
        tutorial.PressLockMenuButton(number);
        EXPECT_EQ(message(), told) << number;
        EXPECT_TRUE(ErrorList::ErList->Anim_error_panel->playing());
    }
}

TEST_F(Unlocks, ALockSpringsOpenOnceThePlayerSeesIt) {
    const Sound& sound = *tutorial.Sound_of_locks->sound;
    win(6);
    run(0.5f);
    EXPECT_FALSE(sound.playing) << "at the start";
    menu.Panel_Map->show();
    win(8);
    run(0.5f);
    EXPECT_TRUE(lock_of("Way_store").shown()) << "the map is over it";
    EXPECT_FALSE(sound.playing);

    menu.Panel_Map->hide();
    // The counter tells how often any sound began. Two locks open together here, store and shop at
    // level 8, and yet it may rise by one only.
    const long plays = Sound::plays;
    run(0.2f);
    EXPECT_TRUE(lock_of("Way_store").playing() && lock_of("Way_shop").playing());
    EXPECT_EQ(Sound::plays, plays + 1);
    run(2);
    EXPECT_FALSE(lock_of("Way_store").shown());
    EXPECT_TRUE(node("Way_store").find("Sign")->shown());
    EXPECT_EQ(node("Way_store").opacity, 1);
    EXPECT_TRUE(lock_of("Way_leaders").shown());
    // Level 9 opens nothing, so the count must stay where it was.
    win(9);
    run(0.2f);
    EXPECT_EQ(Sound::plays, plays + 1);
}

TEST_F(Unlocks, TheAdventuresCallWhileOneThatIsOpenDoes) {
    const Node& call = *node("Button_Adventure").find("Red_point");
    // With 184 levels the boss has its red point but is still locked, so the adventures stay
    // quiet. With 185 they call if the point is shown and are quiet if it isn't.
    for (auto& [levels, calls] : {std::pair(184, false), {185, true}, {185, false}}) {
        menu.Red_Point_BossGlobal->show(levels < 185 || calls);
        win(levels);
        run(0.1f);
        EXPECT_EQ(call.shown(), calls) << levels;
    }
}

TEST_F(Unlocks, RedPointsWaitBehindTheirLock) {
    const Node& point = *node("Way_collection").find("Red_point");
    node("Way_collection").find("Red_point")->show();
    win(27);
    // The point is switched on but fully transparent behind the lock; it becomes visible after the
    // lock has opened and gone.
    EXPECT_EQ(point.opacity, 0);
    win(28);
    run(2);
    EXPECT_EQ(point.opacity, 1);
}

}  // namespace
