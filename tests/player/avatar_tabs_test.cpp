/*
 * Switches the personalization menu between its avatar and frame tabs and checks which list shows,
 * which fade-in is told to stop and how opaque the entries are.
 */
#include <gtest/gtest.h>

#include "player/select_avatar.h"
#include "stage.h"

TEST(AvatarTabs, ATabShowsItsEntriesThoughTheyWereStillToFadeIn) {
    Stage stage;
    auto& menu = *Game_Control::GC;
    Ref<SelectAvatar> avatar = stage.add<SelectAvatar>(), frame = stage.add<SelectAvatar>();
    menu.All_Avatar_list = {avatar};
    menu.All_AvatarFrame_list = {frame};
    avatar->Alpha_anim->opacity = frame->Alpha_anim->opacity = 0;
    for (auto& list : {menu.Scroll_avatar_ramka, menu.Scroll_chatFrame, menu.Scroll_avatar_skin}) list->hide();

    menu.Switch_AvatarAndRamka(0);  // the open one
    EXPECT_EQ(avatar->Alpha_anim->opacity, 0);
    EXPECT_TRUE(Game_Control::stopCorountineSmoothAvatarFrame);
    EXPECT_FALSE(Game_Control::stopCorountineSmoothAvatar);

    // Back to 0, so that the opacity checked below is owed to the second switch alone, whatever
    // the first one did to the frame.
    frame->Alpha_anim->opacity = 0;
    menu.Switch_AvatarAndRamka(1);
    EXPECT_EQ(avatar->Alpha_anim->opacity, 1);
    EXPECT_EQ(frame->Alpha_anim->opacity, 1);
    EXPECT_TRUE(menu.Scroll_avatar_ramka->shown());
    EXPECT_FALSE(menu.Scroll_avatar->shown());
    EXPECT_EQ(menu.Selected_personalization->parent(), menu.Button_Change_Ramka.get());
}
