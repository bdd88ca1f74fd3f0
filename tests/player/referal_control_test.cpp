/*
 * Drives the referral panel with scripted answers: tracks of chests for the invited players,
 * tracks for the player's own progress, two final rewards, and the entry of an inviter's code. An
 * answer holds 43 flags for rewards already taken, followed by a record of nine fields for each
 * invited player. load() builds it from taken and the given records and runs the check. Claims are
 * then started on the panel itself, and the chests, the bag and the form sent tell the result.
 */
#include "player/referal_control.h"

#include <gtest/gtest.h>

#include "engine/platform.h"
#include "engine/words.h"
#include "loading.h"
#include "menu/reward_stars.h"
#include "menu/switch_button.h"
#include "player/friend_info.h"
#include "program/addresses.h"

namespace {

struct Referrals : testing::Test {
    Loading scene;
    Referal_control& panel = *scene.add<Referal_control>();
    // One flag for each field in front of the players. Index 1 is the first chest of the first
    // track and 31 the first final reward.
    std::vector<std::string> taken = std::vector<std::string>(43, "0");

    Referrals() {
        for (auto* track :
             {&panel.reward_slot_1, &panel.reward_slot_5, &panel.reward_slot_my_1, &panel.reward_slot_my_2})
            *track = scene.several<RewardStars>(5);
        panel.reward_slot_final_1 = scene.add<RewardStars>();
        panel.reward_slot_final_2 = scene.add<RewardStars>();
        panel.My_Refs = scene.several<Friend_info>(6);
        panel.Empty_Refs.resize(6);
        for (auto& empty : panel.Empty_Refs) empty = scene.root->add_child();
        panel.Slider_referral.resize(6);
        for (auto& bar : panel.Slider_referral) bar = scene.root->add_child();
        for (auto* bars : {&panel.Slider_referral, &panel.Slider_referral_my})
            for (auto& bar : *bars) bar->slider->set_maximum(600);
        scene.menu.All_AvatarFrame_list = scene.several<SelectAvatar>(12);
        scene.menu.reward_slot = scene.several<Win_Battle_Reward>(52);
        Control_Panel::is_anim = false;
    }

    // Starts with the divider, so records can be added straight after the flags or after one
    // another. An id of 0 stands for a free place.
    static std::string invited(int id, int progress, int seconds_away = 0) {
        return "—" + std::to_string(id) + "—Friend—30—Angel_1—1—2—-51—" + std::to_string(seconds_away) + "—" +
               std::to_string(progress);
    }
    bool load(const std::string& players) {
        std::string answer = taken[0];
        for (std::size_t i = 1; i < taken.size(); ++i) answer += "—" + taken[i];
        return scene.load([](LoadData& load) { return load.CheckReferralReward(true); }, answer + players);
    }
};

TEST_F(Referrals, ATracksChestsOpenWithTheInvitedPlayersProgress) {
    taken[1] = "1";
    // Four records make three rows: player 5, a free place for id 0, nothing for the wholly empty
    // record, and player 6. That is why his progress of 10 lands in the third slot.
    ASSERT_TRUE(load(invited(5, 100, 3600) + invited(0, 0) + "—————————" + invited(6, 10)));
    auto& chests = panel.reward_slot_1;
    // A taken chest shows its mark, loses its light and no longer answers, though the progress of
    // 100 would open it. The second chest opens at the same 100 and the third doesn't.
    EXPECT_TRUE(chests[0]->Galka->shown() && !chests[0]->Light_CanGet->shown() && !chests[0]->node()->takes_touches);
    EXPECT_TRUE(chests[1]->Light_CanGet->shown() && !chests[1]->Galka->shown());
    EXPECT_FALSE(chests[2]->Light_CanGet->shown());
    EXPECT_TRUE(panel.Red_Point_Ref_1->shown() && panel.Red_Point_Referral_root->shown());
    EXPECT_FALSE(panel.Red_Point_Ref_2->shown());

    EXPECT_TRUE(panel.My_Refs[0]->node()->shown() && !panel.Empty_Refs[0]->shown());
    EXPECT_EQ(panel.My_Refs[0]->friend_name, "Friend");
    // 3600 seconds away are shown as one hour.
    EXPECT_EQ(panel.My_Refs[0]->Text_online_time->text, "1" + localized("time_h"));
    EXPECT_TRUE(!panel.My_Refs[1]->node()->shown() && panel.Empty_Refs[1]->shown());
    EXPECT_EQ(panel.progress_slot_3, 10);  // an empty record takes no row
}

TEST_F(Referrals, EachPlayerKeepsHisTrack) {
    // A free first place doesn't move the others up, and a level that can't be read doesn't cost
    // the second player his progress.
    ASSERT_TRUE(
        load("—0————————"
             "—5—Friend—many—Angel_1—1—2—-51—0—100" +
             invited(6, 200)));
    EXPECT_TRUE(panel.Empty_Refs[0]->shown());
    EXPECT_EQ(panel.progress_slot_2, 100);
    EXPECT_EQ(panel.progress_slot_3, 200);
    EXPECT_EQ(panel.My_Refs[2]->friend_id, 6);
}

TEST_F(Referrals, TheSecondTabIsLockedUntilTheFirstFinalReward) {
    std::vector<Ref<SwitchButton>> tabs = scene.several<SwitchButton>(3);
    for (int i = 0; i < 3; ++i) tabs[i]->ValueSwitch = i + 1;
    // Static, so it has to point at a tab of this scene: switching hides the target of the tab
    // left behind.
    SwitchButton::PrevSelectedRef = tabs[0];
    Referal_control::MyFatherRefer.clear();
    // In order: the usual text, the notice that the second tab is locked, and the request for a
    // code. One comparison shows that no more than one is visible.
    auto texts = [&] {
        return std::array{panel.Text_ref_bottom->shown(), panel.Text_ref_bottom_block_2window->shown(),
                          panel.Text_ref_bottom_enterCode->shown()};
    };
    tabs[1]->SwitchRef();
    EXPECT_EQ(texts(), (std::array{false, true, false}));
    EXPECT_FALSE(tabs[0]->Target->shown());
    tabs[2]->SwitchRef();
    EXPECT_EQ(texts(), (std::array{false, false, true}));
    panel.reward_final_1 = true;
    tabs[1]->SwitchRef();
    EXPECT_EQ(texts(), (std::array{true, false, false}));
    Referal_control::MyFatherRefer = "77";  // nobody can be invited twice
    tabs[2]->SwitchRef();
    EXPECT_EQ(texts(), (std::array{false, false, false}));
}

TEST_F(Referrals, WhoGetsFarByHimselfHasNoInviterAnyMore) {
    // The invitation closes when a player without an inviter crosses level 25. 24 to 25 does it,
    // and so does 23 to 26, which jumps over it. 42 to 43 doesn't, because the border was behind
    // him already, and an inviter once entered stays.
    const struct {
        const char* inviter;
        int before, level;
        const char* becomes;
    } cases[] = {{"", 23, 24, ""}, {"", 24, 25, "0"}, {"", 23, 26, "0"}, {"77", 24, 25, "77"}, {"", 42, 43, ""}};
    for (auto& [inviter, before, level, becomes] : cases) {
        Referal_control::MyFatherRefer = inviter;
        panel.Button_left_ref_3->show();
        // The new level has to be in place first, since the call is given just the level before.
        Game_Control::Player_Level = level;
        Referal_control::close_invitation(before);
        EXPECT_EQ(Referal_control::MyFatherRefer, becomes) << level;
        EXPECT_EQ(panel.Button_left_ref_3->shown(), Referal_control::MyFatherRefer != "0") << level;
    }
}

TEST_F(Referrals, BarsGoFromChestToChest) {
    // Chests stand at even distances on the bar though their progress doesn't grow evenly, so the
    // value runs in a line from chest to chest. 50 stands at 44 and half of it at 22; 75 is midway
    // from 50 to 100 and gives 88.5, midway from 44 to 133. Below zero and beyond 400 the bar
    // stays at its ends.
    for (auto [progress, value] :
         std::map<int, float>{{-5, 0}, {0, 0}, {25, 22}, {50, 44}, {75, 88.5f}, {400, 400}, {999, 400}}) {
        ASSERT_TRUE(load(invited(5, progress)));
        EXPECT_FLOAT_EQ(panel.Slider_referral[0]->slider->value(), value) << progress;
    }
    Campaing_Level::CL->total_lastLevel = 269;
    ASSERT_TRUE(load(""));
    EXPECT_FLOAT_EQ(panel.Slider_referral_my[0]->slider->value(), 269);
    // Still on the way to the first chest of the second track, so the bar shows that share of the
    // way: 269 of 325 is about 247 of 298.
    EXPECT_FLOAT_EQ(panel.Slider_referral_my[1]->slider->value(), 298 * 269 / 325.f);
    EXPECT_TRUE(panel.reward_slot_my_1[4]->Light_CanGet->shown());
    EXPECT_FALSE(panel.reward_slot_my_2[0]->Light_CanGet->shown());
}

TEST_F(Referrals, ThreePlayersTogetherOpenTheFinalReward) {
    const auto& chest = *panel.reward_slot_final_1;
    const auto& frame = *scene.menu.All_AvatarFrame_list[11];
    // One player at 399 is enough to keep the final chest shut.
    ASSERT_TRUE(load(invited(1, 400) + invited(2, 400) + invited(3, 399)));
    EXPECT_FALSE(chest.Light_CanGet->shown());
    ASSERT_TRUE(load(invited(1, 400) + invited(2, 401) + invited(3, 999)));
    // An open chest doesn't unlock the frame yet; that waits for the reward to be taken.
    EXPECT_TRUE(chest.Light_CanGet->shown() && frame.Block_image->shown());
    taken[31] = "1";
    ASSERT_TRUE(load(invited(1, 400) + invited(2, 400) + invited(3, 400)));
    EXPECT_TRUE(panel.reward_final_1 && chest.Galka->shown() && !chest.Light_CanGet->shown());
    EXPECT_FALSE(frame.Block_image->shown());
}

TEST_F(Referrals, AReadyChestIsTakenOnce) {
    Ref<RewardStars> chest = panel.reward_slot_1[0];
    chest->rew_line = chest->rew_number = 1;
    chest->countReward = 3;
    panel.reward_slot_2 = panel.reward_slot_3 = {};
    ASSERT_TRUE(load(invited(501, 200)));
    // Progress 200 reaches the third chest, so three are ready and two remain after the first is
    // taken.
    EXPECT_FLOAT_EQ(panel.Slider_referral[0]->slider->value(), 222);
    // Clears the requests first, so the count returned is that of this claim alone.
    const auto claim = [&](const char* answer) {
        scene.network.sent.clear();
        scene.network.queue(answer);
        panel.start(panel.M_GetReward(chest));
        scene.run(0.5f);
        return scene.network.sent.size();
    };
    claim("Error: 009");
    // A refused claim must leave the chest ready, or the reward would be lost.
    EXPECT_TRUE(chest->Light_CanGet->shown());

    EXPECT_EQ(claim("3"), 1u);
    const Form& form = scene.network.sent[0].form;
    // The line, then the line and number of the chest, then the id of the player whose track it
    // is.
    EXPECT_EQ(form["ref_rew"] + " " + form["reward"] + " " + form["RefId"], "1 rew_1_1 501");
    EXPECT_EQ(Inventory::Inv->Keys[1], 3);
    EXPECT_EQ(scene.menu.reward_slot[3]->Text_count_reward->text, "3");
    EXPECT_TRUE(chest->Galka->shown() && !chest->Light_CanGet->shown());
    EXPECT_TRUE(panel.Red_Point_Ref_1->shown()) << "two more are ready";
    // A chest already taken sends nothing, so a second tap can't claim it again.
    EXPECT_EQ(claim("3"), 0u);
}

TEST_F(Referrals, EachPlaceOfATrackBringsItsOwnReward) {
    scene.menu.Crystals = 0;
    // The hero goes to the bag even with this much room for units.
    Game_Control::Max_Unit = 100;
    // Line and place choose the reward, with a table of their own for the player's own tracks.
    // Slot 1 comes up twice at 7 each, which makes the 14 crystals at the end.
    const struct {
        int line, place;
        bool own;
        std::size_t slot;
    } cases[] = {{3, 1, false, 3},  {4, 1, false, 4}, {2, 1, true, 4}, {1, 3, true, 34},
                 {5, 3, false, 35}, {6, 4, false, 1}, {1, 4, true, 1}, {2, 2, false, 9}};
    for (auto [line, place, own, slot] : cases) {
        Ref<RewardStars> chest = scene.add<RewardStars>();
        chest->rew_line = line, chest->rew_number = place, chest->countReward = 7;
        // The same hero record answers each claim, but just one of the rewards is a hero, so a
        // single one may reach the bag.
        scene.network.queue("12—3—901—1");
        panel.start(own ? panel.M_GetRewardMy(chest) : panel.M_GetReward(chest));
        scene.run(0.2f);
        ASSERT_EQ(scene.menu.selected_reward_slot_list.size(), 1u);
        EXPECT_TRUE(scene.menu.selected_reward_slot_list[0] == scene.menu.reward_slot[slot]) << line << " " << place;
    }
    EXPECT_EQ(scene.menu.Crystals, 14);
    EXPECT_EQ(Inventory::Inv->All_Inventory_hero.size(), 1u) << "he waits in the bag";
}

TEST_F(Referrals, TheFinalRewardIsAFrame) {
    ASSERT_TRUE(load(invited(1, 400) + invited(2, 400) + invited(3, 400)));
    // Tells which of the two final rewards is claimed; the second must stay untaken. The frame is
    // unlocked at once, without loading the panel again.
    panel.reward_slot_final_1->typeReward = 1;
    scene.network.queue("1");
    panel.start(panel.M_GetRewardFinal(panel.reward_slot_final_1));
    scene.run(0.2f);
    EXPECT_TRUE(panel.reward_final_1 && panel.reward_slot_final_1->Galka->shown());
    EXPECT_FALSE(panel.reward_final_2 || scene.menu.All_AvatarFrame_list[11]->Block_image->shown());
}

TEST_F(Referrals, ACodeHasTenCapitals) {
    // The map sorts the shorter text first, so the one with ten characters is typed last and stays
    // in the field for the activation below.
    for (auto [typed, answers] : std::map<std::string, bool>{{"friend501", false}, {"friend5013", true}}) {
        panel.Input_RefCode->text = typed;
        panel.ConvertToUppercase();
        EXPECT_EQ(panel.Button_Activate_Ref->takes_touches, answers) << typed;
    }
    EXPECT_EQ(panel.Input_RefCode->text, "FRIEND5013");
    Referal_control::MyFatherRefer.clear();
    panel.Text_ref_bottom_enterCode->show();
    // The server's answer becomes the inviter, and the request for a code goes away with it. An
    // error leaves both as they were, so the code can be sent again.
    for (auto [answer, inviter] : {std::pair("Error: 009", ""), std::pair("5013", "5013")}) {
        scene.network.queue(answer);
        panel.start(panel.M_ActivateReferral());
        scene.run(0.2f);
        EXPECT_EQ(Referal_control::MyFatherRefer, inviter);
        EXPECT_EQ(panel.Text_ref_bottom_enterCode->shown(), answer[0] == 'E');
    }
    EXPECT_EQ(scene.network.sent.back().form["CodeRef"], "FRIEND5013");
}

TEST_F(Referrals, TheLinkNamesThePlayer) {
    std::string copied;
    platform.copy_text = [&](auto& text) { copied = text; };
    addresses.web_address = "https://game.example";
    Game_Control::Player_ID = 1001;
    panel.CopyLink();
    // Checks the end alone, since other words may stand before the link.
    EXPECT_TRUE(copied.ends_with("https://game.example/s_viewer/ref.php?inviter=1001")) << copied;
    EXPECT_EQ(ErrorList::ErList->Text_error->text, localized("text_error_10009"));
    // The function set above refers to a local of this test and platform outlives it, so it has to
    // be replaced before returning.
    platform.copy_text = [](auto&) {};
}

TEST_F(Referrals, ADeletedPlayerLeavesAFreePlace) {
    ASSERT_TRUE(load(invited(501, 200)));
    // Opening the profile chooses the player that the deletion then names as 501.
    panel.My_Refs[0]->ShowPlayer_From_Friend_Info();
    scene.network.sent.clear();
    std::string answer = "0";
    // The answer marks the rewards as taken, though none was. The check at the end shows that a
    // deletion refreshes the players and ignores these flags.
    for (int i = 1; i < 43; ++i) answer += "—1";
    scene.network.queue(answer + invited(0, 0));
    panel.start(panel.M_DeleteRef());
    scene.run(0.3f);
    EXPECT_EQ(scene.network.sent[0].form["refID"], "501");
    EXPECT_TRUE(panel.Empty_Refs[0]->shown() && !panel.My_Refs[0]->node()->shown());
    EXPECT_FALSE(panel.reward_slot_1[0]->Galka->shown()) << "rewards are left as they were";
}

}  // namespace
