/*
 * Checks two rules of the friends' window: the hearts are shown over the list of friends and not
 * over the other tabs, and the search panel opens without the text and results of the search
 * before. Both tests build a bare Stage and call the code directly, without a server.
 */
#include <gtest/gtest.h>

#include "friends/friends.h"
#include "menu/switch_button.h"
#include "player/friend_info.h"
#include "stage.h"

namespace {

TEST(FriendWindow, HeartsStandOverTheFriendsOnly) {
    Stage stage;
    stage.add<Friends>();
    const Game_Control& menu = *Game_Control::GC;
    auto tabs = stage.several<SwitchButton>(3);
    for (int i = 0; i < 3; ++i) {
        tabs[i]->ValueSwitch = i + 1;
        tabs[i]->Target->show(i == 0);
    }
    SwitchButton::CurrentFriendSwitchButton = tabs[0];
    // A switch of tabs must work even while this flag is set. The order 1, 2, 0 ends on the
    // friends' tab, so the hearts are seen to come back.
    Control_Panel::is_anim = true;  // the window is still opening
    for (int i : {1, 2, 0}) {
        tabs[i]->ButtonClick_FriendList(false);
        EXPECT_EQ(menu.friend_hearth_root->shown(), i == 0);
        EXPECT_EQ(SwitchButton::CurrentFriendSwitchButton, tabs[i]);
        for (int other = 0; other < 3; ++other) EXPECT_EQ(tabs[other]->Target->shown(), other == i);
    }
    Control_Panel::is_anim = false;
}

TEST(FriendWindow, ASearchBeginsWithoutTheLastOne) {
    Stage stage;
    Game_Control& menu = *Game_Control::GC;
    const Ref<Friend_info> found = stage.add<Friend_info>();
    menu.array_friendSearch_Prefab = {found};
    menu.Input_Search_Player->text = "Olga";
    EXPECT_TRUE(panel_preparations().at("Panel_FriendSearch")(*stage.add<Control_Panel>()));
    // The old result is checked after a step of time, when its Ref must have become empty.
    advance(0.01f);
    EXPECT_FALSE(found);
    EXPECT_TRUE(menu.array_friendSearch_Prefab.empty());
    EXPECT_EQ(menu.Input_Search_Player->text, "");
}

}  // namespace
