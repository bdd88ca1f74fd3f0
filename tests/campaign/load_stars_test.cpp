/*
 * Checks how star rewards are read from the server's answer, shown on three chests and collected.
 * The loader compares the stars owned with each chest's need and sets its mark, lights and icon.
 * Taking a chest sends a request, and the reply may carry the next three chests. The fixture
 * builds the chests for both maps and hides their marks first, so whatever is visible later was
 * put there by the code under test.
 */
#include "campaign/campaing_level.h"
#include "menu/win_battle_reward.h"
#include "one_load.h"

namespace {

struct CampaignStarsTest : testing::Test, OneLoad {
    CampaignStarsTest() {
        for (auto* chest : {&menu.RewStar1, &menu.RewStar2, &menu.RewStar3, &menu.RewStar1_Elite, &menu.RewStar2_Elite,
                            &menu.RewStar3_Elite}) {
            *chest = stage.add<RewardStars>();
            for (auto& part : {(*chest)->Galka, (*chest)->Light_CanGet, (*chest)->Light_CanGet2}) part->hide();
        }
        for (auto& hero :
             {menu.Unit_rew_stars1, menu.Unit_rew_stars2, menu.Unit_rew_stars3, menu.Unit_rew_stars1_Elite})
            hero->hide();
    }
};

TEST_F(CampaignStarsTest, ShowsWhatWaitsAndWhatIsTaken) {
    menu.color_3grade = {0.3f, 0, 0, 1};
    Campaing_Level::CurrentDifficult = 2;
    // After the 999 stars owned come four fields per chest: stars needed, kind, amount and whether
    // it is taken. The first is taken, the second is reached exactly and the third is one star
    // short.
    ASSERT_TRUE(reads(&LoadData::CheckCampaignStars, "999—60—17—50—1—999—14—1—0—1000—3—2—0"));
    EXPECT_EQ(sent["difficult"], "2");
    EXPECT_EQ(menu.Text_Map_StarsHave->text, "999/4020");
    EXPECT_EQ(Game_Control::CurrentStarsCampaing, 999);

    EXPECT_TRUE(menu.RewStar1->Galka->shown());
    EXPECT_EQ(menu.RewStar1->insideGO->opacity, 0.33f);
    EXPECT_FALSE(menu.RewStar1->Light_CanGet->shown());
    EXPECT_EQ(menu.RewStar1->icon_RewardStars->picture, menu.icon_items[11]);
    EXPECT_EQ(menu.RewardStar_1->picture, menu.frame1);

    EXPECT_TRUE(menu.RewStar2->Light_CanGet2->shown());
    EXPECT_EQ(menu.RewStar2->Icon_star->position, Vec3(-30, -45));
    EXPECT_EQ(menu.GradeEllipseUnit_rew_stars2->colour, menu.color_3grade);
    EXPECT_EQ(menu.RamkaEllipseUnit_rew_stars2->picture, menu.Gold_unit_sprite);

    EXPECT_FALSE(menu.RewStar3->Light_CanGet->shown());
    // The icon stands ten further left than on the second chest, as 1000 has one digit more than
    // 999.
    EXPECT_EQ(menu.RewStar3->Icon_star->position, Vec3(-40, -45));
    EXPECT_EQ(menu.RewStar3->icon_RewardStars->picture, menu.icon_items[2]);
}

TEST_F(CampaignStarsTest, ABadAnswerChangesNothing) {
    // This answer ends inside the second chest, and the next has a letter for an amount. Their
    // first chests are well formed, so the zero need below shows that nothing is applied before
    // the whole answer has been read.
    EXPECT_FALSE(reads(&LoadData::CheckCampaignStars, "120—60—1—50—0—450"));
    EXPECT_FALSE(reads(&LoadData::CheckCampaignStars, "120—60—1—50—0—450—1—x—0—900—1—1—0"));
    EXPECT_FALSE(reads(&LoadData::CheckCampaignStars, std::nullopt));
    EXPECT_EQ(menu.Text_Map_StarsHave->text, "");
    EXPECT_EQ(menu.RewStar1->needStarReward, 0);
}

TEST_F(CampaignStarsTest, ThereMayBeNoEliteRewards) {
    // For the elite map an empty answer counts as success and leaves the texts alone.
    EXPECT_TRUE(reads(&LoadData::CheckCampaignStarsElite, ""));
    EXPECT_EQ(menu.Text_Map_StarsHave_Elite->text, "");
    EXPECT_TRUE(reads(&LoadData::CheckCampaignStarsElite, "57—30—4—2—0—90—0—0—0—180—15—0—0"));
    EXPECT_EQ(menu.Text_Map_StarsHave_Elite->text, "57/4020");
    EXPECT_TRUE(menu.RewStar1_Elite->Light_CanGet->shown());
}

TEST_F(CampaignStarsTest, ATakenRewardIsMarkedAndTheLastBringsNewOnes) {
    menu.reward_slot = stage.several<Win_Battle_Reward>(16);
    // With the elite canvas off, Canvas_Map alone decides whether a chest can be seen.
    menu.Canvas_Map_Elite->canvas_on = false;
    // With 600 stars the first chest is ready, while the other two are marked as taken. Taking it
    // therefore completes the set.
    ASSERT_TRUE(reads(&LoadData::CheckCampaignStars, "600—60—2—50—0—450—4—3—1—900—14—1—1"));
    answer = "2—50";
    const auto take = [&](const Ref<RewardStars>& chest) {
        // Cleared before each attempt, so an empty result means that no request was sent.
        sent = {};
        chest->OpenInfo();
        stage.run(0.5f);
        return sent["MethodType"] + sent["StarsRew"];
    };
    EXPECT_EQ(take(menu.RewStar2), "") << "it is taken";
    menu.Canvas_Map->canvas_on = false;
    EXPECT_EQ(take(menu.RewStar1), "") << "nobody sees it";
    menu.Canvas_Map->canvas_on = true;
    // The request names the chest by the stars it needs, here 60.
    EXPECT_EQ(take(menu.RewStar1), "m_getRewardStars60");
    EXPECT_EQ(Game_Control::Crystals, 50);
    EXPECT_TRUE(menu.RewStar1->Galka->shown());
    EXPECT_EQ(take(menu.RewStar1), "");

    // Makes the chest collectable again without another load.
    menu.RewStar1->mark_waiting();
    menu.RewStar1->Light_CanGet->show();
    // Behind the reward, new chests come as three fields each, without a taken mark. With 600
    // stars, 300 and 600 are reached and 1200 is not.
    answer = "2—50‗300—13—1—600—17—4—1200—6—9";
    take(menu.RewStar1);
    EXPECT_TRUE(menu.RewStar1->Light_CanGet2->shown()) << "a hero waits";
    EXPECT_TRUE(menu.RewStar2->Light_CanGet->shown());
    EXPECT_FALSE(menu.RewStar2->Galka->shown() || menu.RewStar3->Galka->shown());
    EXPECT_FALSE(menu.RewStar3->Light_CanGet->shown() || menu.Unit_rew_stars3->shown());
    EXPECT_EQ(menu.RewStar3->Text_NeedStars->text, "1200");
}

}  // namespace
