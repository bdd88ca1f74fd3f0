/*
 * Calls menu actions directly on Game_Control and checks what they leave in the sound source, the
 * stored settings and the leader rows.
 */
#include <gtest/gtest.h>

#include "arena/champions.h"
#include "engine/random.h"
#include "player/player_rows.h"
#include "settings/music.h"
#include "settings/notification.h"
#include "stage.h"

namespace {

TEST(MenuActions, ASpeakerNeverRepeatsHimself) {
    Stage stage;
    stage.add<Music>();
    auto& game = *Game_Control::GC;
    auto& voice = *Music::Mus->Store_source->sound;
    Music::_Dialogue = false;
    game.PlayDialogueStore();
    EXPECT_EQ(voice.clip, "");
    Music::_Dialogue = true;
    // The first call takes a 7. The second must draw again while it gets the number just spoken,
    // so it passes over both other sevens and takes the 3.
    script_random({7, 7, 7, 3});
    game.PlayDialogueStore();
    EXPECT_EQ(voice.clip, "Store_7");
    game.PlayDialogueStore();
    EXPECT_EQ(voice.clip, "Store_3");
    // The same number from another speaker is no repeat, so 3 is accepted at once after Store_3.
    script_random({3});
    game.PlayDialogueBlacksmith();
    EXPECT_EQ(voice.clip, "Blacksmith_3");
    EXPECT_TRUE(voice.playing);
}

TEST(MenuActions, EachReminderHasItsSwitch) {
    Stage stage;
    stage.add<Notification>();
    // The numbers 0 and 5 lie outside the four reminders and must change none of them. The choice
    // is also stored, and reading it with false as the default makes a missing entry fail.
    for (int number : {0, 2, 5}) Game_Control::GC->SwitchNotification_1(number);
    EXPECT_TRUE(Notification::Enabled_2);
    EXPECT_FALSE(Notification::Enabled_1 || Notification::Enabled_3 || Notification::Enabled_4);
    EXPECT_TRUE(platform.settings.get("enable_notification_2", false));
}

TEST(MenuActions, ALeaderBoardIsOnlyChangedForTheOtherOne) {
    Stage stage;
    stage.add<Champions>();
    auto& game = *Game_Control::GC;
    auto* row = stage.add<Player_Leaders>();
    game.Leader_Top_Player = {row};
    game.SwitchTabChampions(1);
    EXPECT_EQ(row->CG_Father->opacity, 1);
    game.SwitchTabChampions(2);
    EXPECT_EQ(row->CG_Father->opacity, 0);
    EXPECT_TRUE(game.champion_back_tab_2->shown());
    EXPECT_FALSE(game.champion_back_tab_1->shown());
}

}  // namespace
