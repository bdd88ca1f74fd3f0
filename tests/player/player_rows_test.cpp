/*
 * Taps a row of a leader board and checks that the profile panel takes over what the row already
 * holds, and that mail and chat are pointed at the same player.
 */
#include "player/player_rows.h"

#include <gtest/gtest.h>

#include "chat/chat_text_info.h"
#include "engine/words.h"
#include "mail/mail.h"
#include "mode_screens.h"

namespace {

struct PlayerRows : testing::Test, ModeScreens {};

TEST_F(PlayerRows, ATapTellsWhoItIs) {
    Player_Leaders& row = *menu.Leader_GlobalBoss[0];
    row.Player_Id = 77, row.Player_Level = 12, row.serv_number = 7;
    row.Text_Name->text = "Somebody";
    row.Player_Avatar->picture = Picture("a_Angel_1");
    // The two sides of the border: -1 is already red, while 0 still counts as blue.
    for (auto [reputation, back] :
         {std::pair(-1, "reput_sprite_background_red"), {0, "reput_sprite_background_blue"}}) {
        row.reputation = reputation;
        row.ShowPlayer_From_Leaders();
        EXPECT_EQ(menu.BackgroundReputation_AnotherPlayer->picture, Picture(back));
    }
    EXPECT_EQ(menu.Text_Account_Player_Name->text, "Somebody");
    EXPECT_EQ(menu.Text_Another_Player_Level->text, "12");
    EXPECT_EQ(menu.Text_Another_Player_Server->text, localized("CurrentServer", 7));
    EXPECT_EQ(menu.Another_Player_Avatar->picture, Picture("a_Angel_1"));
    // Both targets are static, so a letter or chat action started from the panel goes to the
    // player last tapped.
    EXPECT_EQ(Mail::SelectedTargetMailID, 77);
    EXPECT_EQ(Chat_text_info::selected_player_id, 77);
}

}  // namespace
