#include "player/referal_control.h"

#include <gtest/gtest.h>

#include "engine/words.h"
#include "loading.h"
#include "menu/reward_stars.h"
#include "menu/switch_button.h"
#include "player/friend_info.h"

namespace {

struct Referrals : testing::Test {
    Loading scene;
    Referal_control& panel = *scene.add<Referal_control>();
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
    }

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
    ASSERT_TRUE(load(invited(5, 100, 3600) + invited(0, 0) + "—————————" + invited(6, 10)));
    auto& chests = panel.reward_slot_1;
    EXPECT_TRUE(chests[0]->Galka->shown() && !chests[0]->Light_CanGet->shown() && !chests[0]->node()->takes_touches);
    EXPECT_TRUE(chests[1]->Light_CanGet->shown() && !chests[1]->Galka->shown());
    EXPECT_FALSE(chests[2]->Light_CanGet->shown());
    EXPECT_TRUE(panel.Red_Point_Ref_1->shown() && panel.Red_Point_Referral_root->shown());
    EXPECT_FALSE(panel.Red_Point_Ref_2->shown());

    EXPECT_TRUE(panel.My_Refs[0]->node()->shown() && !panel.Empty_Refs[0]->shown());
    EXPECT_EQ(panel.My_Refs[0]->friend_name, "Friend");
    EXPECT_EQ(panel.My_Refs[0]->Text_online_time->text, "1" + localized("time_h"));
    EXPECT_TRUE(!panel.My_Refs[1]->node()->shown() && panel.Empty_Refs[1]->shown());
    EXPECT_EQ(panel.progress_slot_3, 10);  // an empty record takes no row
}

TEST_F(Referrals, EachPlayerKeepsHisTrack) {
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
    SwitchButton::PrevSelectedRef = tabs[0];
    Referal_control::MyFatherRefer.clear();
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

TEST_F(Referrals, BarsGoFromChestToChest) {
    for (auto [progress, value] :
         std::map<int, float>{{-5, 0}, {0, 0}, {25, 22}, {50, 44}, {75, 88.5f}, {400, 400}, {999, 400}}) {
        ASSERT_TRUE(load(invited(5, progress)));
        EXPECT_FLOAT_EQ(panel.Slider_referral[0]->slider->value(), value) << progress;
    }
    Campaing_Level::CL->total_lastLevel = 269;
    ASSERT_TRUE(load(""));
    EXPECT_FLOAT_EQ(panel.Slider_referral_my[0]->slider->value(), 269);
    EXPECT_FLOAT_EQ(panel.Slider_referral_my[1]->slider->value(), 298 * 269 / 325.f);
    EXPECT_TRUE(panel.reward_slot_my_1[4]->Light_CanGet->shown());
    EXPECT_FALSE(panel.reward_slot_my_2[0]->Light_CanGet->shown());
}

TEST_F(Referrals, ThreePlayersTogetherOpenTheFinalReward) {
    const auto& chest = *panel.reward_slot_final_1;
    const auto& frame = *scene.menu.All_AvatarFrame_list[11];
    ASSERT_TRUE(load(invited(1, 400) + invited(2, 400) + invited(3, 399)));
    EXPECT_FALSE(chest.Light_CanGet->shown());
    ASSERT_TRUE(load(invited(1, 400) + invited(2, 401) + invited(3, 999)));
    EXPECT_TRUE(chest.Light_CanGet->shown() && frame.Block_image->shown());
    taken[31] = "1";
    ASSERT_TRUE(load(invited(1, 400) + invited(2, 400) + invited(3, 400)));
    EXPECT_TRUE(panel.reward_final_1 && chest.Galka->shown() && !chest.Light_CanGet->shown());
    EXPECT_FALSE(frame.Block_image->shown());
}

}  // namespace
