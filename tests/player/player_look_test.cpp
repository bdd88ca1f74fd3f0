/*
 * Shows three players one after another on the same nodes and checks the pictures and the tint
 * behind them.
 */
#include "player/player_look.h"

#include <gtest/gtest.h>

#include "chat/chat.h"
#include "known_bundle.h"
#include "stage.h"

TEST(PlayerLook, TellsAvatarFrameAndReputation) {
    load_known_bundle();
    Stage stage;
    auto* chat = stage.add<Chat>();
    chat->Reput_red = Picture("red");
    chat->Reput_blue = Picture("blue");
    Node *avatar = stage.root->add_child(), *frame = stage.root->add_child(), *back = stage.root->add_child();
    struct Case {
        const char *avatar, *frame;
        int reputation;
        const char *avatar_picture, *frame_picture, *back_picture;
        float opacity;
    };
    // Reputation gives colour and strength: below zero is red, zero and above is blue, and the
    // opacity is its size out of 255, so -51 gives 0.2. A frame number out of range falls back to
    // frame 1, even at the lowest int. A name with a path in it brings no picture, and it must
    // also clear the one of the row before.
    for (auto& row : {Case{"Angel_4a", "13", -51, "a_Angel_4a", "ramka_avatar_13", "red", 0.2f},
                      {"../Angel_4a", "999", 0, "", "ramka_avatar_1", "blue", 0},
                      {"Elf_1", "-2147483648", 255, "a_Elf_1", "ramka_avatar_1", "blue", 1}}) {
        SCOPED_TRACE(row.avatar);
        show_player(avatar, frame, back, row.avatar, row.frame, row.reputation);
        EXPECT_EQ(avatar->picture.name(), row.avatar_picture);
        EXPECT_EQ(frame->picture.name(), row.frame_picture);
        EXPECT_EQ(back->picture.name(), row.back_picture);
        EXPECT_FLOAT_EQ(back->colour.a, row.opacity);
    }
}
