/*
 * Loads the player's avatars from scripted answers and follows them through ordering, skins,
 * choosing, locked frames and the fade-in. An answer has two parts divided by ‗: avatars written
 * as type_grade_gold, then a field followed by the player ids that own two special frames. The
 * fixture prepares the card that the entries are made from and empties the lists, and open() runs
 * one loading to its end. Flags kept as statics are set again, since they outlive a scene.
 */
#include <gtest/gtest.h>

#include "engine/clips.h"
#include "loading.h"
#include "menu/control_panel.h"

namespace {

struct Avatars : testing::Test {
    // Has to stay above menu, which is bound to a member of it.
    Loading scene;
    Game_Control& menu = scene.menu;

    Avatars() {
        Node* card = scene.root->add_child("Avatar");
        card->add<Control_Panel>();
        Stage::fill(*card->add<SelectAvatar>(), *card);
        menu.Avatar_Prefab = card;
        menu.All_Avatar_list.clear();
        menu.All_Avatar_list_skin.clear();
        menu.All_AvatarFrame_list = scene.several<SelectAvatar>(13);
        Game_Control::Player_ID = 77;
        Game_Control::stopCorountineSmoothAvatar = false;
    }

    void open(std::optional<std::string> answer) {
        scene.network.queue(answer);
        // Set at every opening, because one test clears it and it is shared by the whole program.
        Game_Control::block_alpha_avatar = true;
        SendData::SD->start(scene.loads->StartLoadAvatar());
        scene.run(0.3f);
    }

    std::string list() const {
        // Written in list order with a g for gold, so one comparison covers order, duplicates and
        // dropped entries.
        std::string text;
        for (auto& entry : menu.All_Avatar_list)
            text += std::to_string(entry->type) + "_" + std::to_string(entry->grade) + (entry->is_gold ? "g " : " ");
        return text;
    }
};

TEST_F(Avatars, TheListIsOrderedAndAnAvatarNamedAgainIsGold) {
    // Types go up and grades go down within a type. 12_2 comes twice and so turns gold without a
    // gold mark of its own, 2_9 has the mark, and x_1_1 is dropped because its type is no number.
    open("12_2_0—12_6_0—12_2_0—2_1_0—x_1_1—2_9_1—‗x—0—0");
    EXPECT_EQ(list(), "2_9g 2_1 12_6 12_2g ");
    EXPECT_EQ(menu.All_Avatar_list[0]->Avatar_image->picture, Picture("a_Angel_4a"));
    // The nodes have to follow the sorted list too, or the screen would show another order than
    // the list holds.
    EXPECT_EQ(menu.All_Avatar_list[3]->node()->sibling_index(), 3);
    EXPECT_EQ(menu.All_Avatar_list[0]->node()->get<Control_Panel>()->Target, menu.Panel_Change_Avatar);
}

TEST_F(Avatars, OwnedSkinsHaveAvatarsToo) {
    auto* angel = scene.add<EvolutionInfoTree>();
    angel->skin_ready = angel->skin_7_1 = true;
    // The index is the unit's type, and a place may be null. Type 1 owns no skin and adds nothing,
    // which leaves the single entry of type 2.
    menu.AllUnits_Evol = {nullptr, scene.add<EvolutionInfoTree>(), angel};
    open("‗x—0—0");
    ASSERT_EQ(menu.All_Avatar_list_skin.size(), 1u);
    const SelectAvatar& skin = *menu.All_Avatar_list_skin[0];
    EXPECT_TRUE(skin.is_skin && skin.type == 2 && skin.grade == 7);
    EXPECT_EQ(skin.Avatar_image->picture, Picture("a_Angel_4b_skin_2"));
}

TEST_F(Avatars, AChosenOneIsShownOnceTheServerHasTakenIt) {
    open("2_6_0‗x—0—0");
    Game_Control::Selected_Avatar = "";
    menu.Panel_Change_Avatar->show();
    // The refusal comes first, while the panel is still open, so the same entry can be chosen
    // again and then be accepted.
    for (const char* answer : {"Error: 009", "Angel_4a"}) {
        const bool taken = answer[0] == 'A';
        scene.network.queue(answer);
        menu.All_Avatar_list[0]->Select();
        scene.run(0.3f);
        EXPECT_EQ(menu.Panel_Change_Avatar->shown(), !taken);
        EXPECT_EQ(Game_Control::Selected_Avatar, taken ? answer : "");
    }
    EXPECT_EQ(menu.Avatar_Menu->picture, Picture("a_Angel_4a"));
    auto& form = scene.network.sent.back().form;
    // The name is that of the picture, while the code is type and grade as the list had them.
    EXPECT_EQ(form["nameAvatar"] + " " + form["codeAvatar"], "Angel_4a 2_6");
}

TEST_F(Avatars, AChatFrameDoesntReplaceTheFrameOfTheAvatar) {
    menu.All_ChatFrame = scene.several<SelectAvatar>(2);
    // Both entries are marked as frames, so apart from the number it is the list they sit in that
    // tells them apart. The chat frame comes second: had it replaced the avatar's frame,
    // Selected_Frame would read 2 and not 3.
    const std::tuple<Ref<SelectAvatar>, int, const char*> frames[] = {
        {menu.All_AvatarFrame_list[2], 3, "m_ChangeAvatarFrame"}, {menu.All_ChatFrame[1], 2, "m_ChangeChatFrame"}};
    for (auto& [frame, number, method] : frames) {
        frame->is_frame = true;
        frame->type = number;
        scene.network.queue("1");
        frame->Select();
        scene.run(0.1f);
        EXPECT_EQ(scene.network.sent.back().form["MethodType"], method);
        EXPECT_EQ(scene.network.sent.back().form["numberFrame"], std::to_string(number));
        EXPECT_EQ(Game_Control::Selected_Frame, "3");
    }
}

TEST_F(Avatars, TwoFramesBelongToOnePlayerEach) {
    // Grey beforehand, so that the check below proves that loading clears it for the owner.
    menu.All_AvatarFrame_list[4]->Avatar_image->material = menu.Grayscale;
    // The player is 77. The first id belongs to the frame at index 4 and matches, while 78 belongs
    // to the one at index 12, which stays locked and grey.
    open("‗x—77—78");
    EXPECT_FALSE(menu.All_AvatarFrame_list[4]->Block_image->shown());
    EXPECT_EQ(menu.All_AvatarFrame_list[4]->Avatar_image->material, "");
    EXPECT_TRUE(menu.All_AvatarFrame_list[12]->Block_image->shown());
    EXPECT_EQ(menu.All_AvatarFrame_list[12]->Avatar_image->material, menu.Grayscale);
}

TEST_F(Avatars, AreAskedForUntilTheyCame) {
    using Answer = std::optional<std::string>;
    // The last answer is an avatar list without its second part, which counts as a failure like
    // the others.
    for (const Answer& failure : {Answer(), Answer("Error: 009"), Answer("2_1_0")}) {
        open(failure);
        EXPECT_FALSE(menu.BlockLoadingPanel->shown());
    }
    open("2_1_0‗x—0—0");
    open("12_1_0‗x—0—0");
    // Three failures and one success make four requests. The fifth opening sends nothing, and so
    // its type 12 doesn't reach the list.
    EXPECT_EQ(scene.network.sent.size(), 4u);
    EXPECT_EQ(list(), "2_1 ");
}

TEST_F(Avatars, TwoOpeningsAtOnceFillTheListOnce) {
    // Both are started before time moves on, so the second begins while the first still waits for
    // its answer.
    for (int i = 0; i < 2; ++i) {
        scene.network.queue("2_1_0‗x—0—0");
        SendData::SD->start(scene.loads->StartLoadAvatar());
    }
    scene.run(0.3f);
    EXPECT_EQ(list(), "2_1 ");
}

TEST_F(Avatars, FadeInOneEachFrameUntilTheTabChanges) {
    open("2_1_0—2_2_0—2_6_0‗x—0—0");
    EXPECT_EQ(menu.All_Avatar_list[2]->Alpha_anim->opacity, 0) << "without its clip nothing appears";
    // Longer than the time this test runs from here on, so an entry that doesn't play can't simply
    // have finished already.
    clips()["fade_in"].length = 1;
    for (auto& entry : menu.All_Avatar_list) entry->Alpha_anim->clips = {"fade_in"};
    auto playing = [&](int i) { return menu.All_Avatar_list[i]->Alpha_anim->playing(); };
    SendData::SD->start(scene.loads->SmoothShowAvatars());
    // The first entry starts within the call itself and the next one a frame later.
    EXPECT_TRUE(playing(0) && !playing(1));
    advance(0.05f);
    EXPECT_TRUE(playing(1) && !playing(2));
    // Raised while one entry is still waiting; the 0.3 that follow would be ample for its turn.
    Game_Control::stopCorountineSmoothAvatar = true;
    scene.run(0.3f);
    EXPECT_FALSE(playing(2));
}

TEST_F(Avatars, TurnTransparentBeforeTheyFadeInAgain) {
    open("2_1_0‗x—0—0");
    const Node& entry = *menu.All_Avatar_list[0]->Alpha_anim;
    Game_Control::block_alpha_avatar = false;  // another tab was opened at once
    SendData::SD->start(scene.loads->StartLoadAvatar());
    // Read before any time passes: the entry must turn transparent in the first step of the
    // coroutine, or it would flash before fading in.
    EXPECT_EQ(entry.opacity, 0);
    scene.run(0.1f);
    EXPECT_EQ(entry.opacity, 1);
}

}  // namespace
