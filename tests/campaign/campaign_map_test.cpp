/*
 * Exercises the campaign map inside the real main scene, from winning levels to choosing
 * difficulties and switching to the elite map. win() writes stars into level records, which the
 * scene shares, then opens the map through its button and lets simulated time pass. The tests then
 * read back nodes, panels and static selection values. Panels move over time, so a check made
 * straight after a tap sees the start of a movement, and one made after 0.3 seconds sees its end.
 */
#include "campaign/campaign_map.h"

#include <gtest/gtest.h>

#include "campaign/map_levels.h"
#include "main_scene.h"
#include "net/error_list.h"

namespace {

// Members are initialised in this order: the scene has to exist before GC and CL are dereferenced
// and the map is read.
struct CampaignMapTest : testing::Test {
    MainScene main;
    Game_Control& menu = *Game_Control::GC;
    Campaing_Level& campaign = *Campaing_Level::CL;
    const CampaignMap map = normal_map();

    // The player opens the map after the first levels have been won with so many stars.
    void win(int count, const std::string& stars = "3") {
        // Fills indexes 0 to count - 1 of the first difficulty. Stars from an earlier call stay,
        // and win(0) just opens the map.
        for (int i = 0; i < count; ++i) map.levels[i]->dif_1 = stars;
        map.open_difficulties();
        menu.Canvas_Interface->find("Mode_campaign")->tap();
        main.run(0.3f);
    }
    int open_levels() const {
        return int(std::ranges::count_if(map.levels, [](auto& level) { return level->node()->shown(); }));
    }
};

TEST_F(CampaignMapTest, BothMapsHaveAllLevelsInEvenlyFilledLocations) {
    for (const CampaignMap& one : {map, elite_map()}) {
        ASSERT_EQ(one.levels.size(), 268u);
        std::map<int, int> count;
        for (auto& level : one.levels) ++count[level->Location];
        ASSERT_EQ(count.size(), 20u);
        // 268 levels over 20 locations make twelve of 13 and eight of 14.
        for (auto& [location, levels] : count) EXPECT_TRUE(levels == 13 || levels == 14) << location;
        EXPECT_EQ(one.levels.back()->Number_Level, 268);
    }
}

TEST_F(CampaignMapTest, TheLevelAfterTheLastVictoryIsOpenAndInView) {
    win(0);
    EXPECT_EQ(open_levels(), 1);
    EXPECT_EQ(campaign.lastLevel, 0);
    win(100, "2");
    // A hundred victories fill indexes 0 to 99; index 100, the first without stars, is the extra
    // open level.
    EXPECT_EQ(open_levels(), 101);
    EXPECT_EQ(campaign.lastLevel, 100);
    EXPECT_EQ(menu.Map_Pos, map.levels[100]->Location);
    const auto stars = [&](int level) { return map.levels[level]->Stars; };
    EXPECT_EQ(stars(99)[1]->picture, menu.Star_Map_gold);
    EXPECT_EQ(stars(99)[2]->picture, menu.Star_Map_Gray);
    EXPECT_EQ(stars(100)[0]->picture, menu.Star_Map_Gray);
}

TEST_F(CampaignMapTest, AChosenDifficultyClosesItsMenuEvenWhileThatOpens) {
    win(268);
    EXPECT_EQ(Campaing_Level::CurrentDifficult, 2);
    // With the first difficulty complete the map moves on to the second, where numbering
    // continues: 268 + 1 = 269.
    EXPECT_EQ(map.levels[0]->Text_number_level->text, "269");
    EXPECT_EQ(menu.Text_PowerMapActive->text, "Enemies: +50%");
    menu.Switch_Panel_Select_Difficult();
    // Stops while the menu is still growing, so the choice below has to turn an unfinished opening
    // into a closing.
    main.run(0.05f);
    campaign.ShowMap_Easy();
    EXPECT_FALSE(menu.PowerMapActive->shown());
    // Not 269: after the last victory there is no further level on this map to open.
    EXPECT_EQ(open_levels(), 268);
    main.run(0.3f);
    EXPECT_EQ(menu.Panel_Select_Difficult->scale.x, 0);

    // Refused: the easy difficulty stays selected and the error panel plays.
    campaign.ShowMap_Chaos();
    EXPECT_EQ(Campaing_Level::CurrentDifficult, 1);
    EXPECT_TRUE(ErrorList::ErList->Anim_error_panel->playing());
}

TEST_F(CampaignMapTest, TheDifficultyMenuIsClosedWhenTheCampaignIsOpenedAgain) {
    win(1);
    for (float opening : {0.3f, 0.05f}) {  // it is open, or still on its way
        menu.Switch_Panel_Select_Difficult();
        main.run(opening);
        menu.Panel_Map->find("Back")->tap();
        main.run(0.3f);
        menu.Canvas_Interface->find("Mode_campaign")->tap();
        main.run(0.3f);
        EXPECT_TRUE(menu.Panel_Map->active());
        EXPECT_EQ(menu.Panel_Select_Difficult->scale.x, 0) << opening;
    }
}

TEST_F(CampaignMapTest, ALevelOpensWithItsAutomaticBattlesForThreeStars) {
    win(3);
    // Index 3 is level 4, open but without stars, so automatic battle is unavailable. Index 2,
    // used below, has three.
    map.levels[3]->node()->tap();
    EXPECT_TRUE(menu.Panel_Select_Level_Map->active());
    EXPECT_EQ(Map_Levels::SelectedLevel, 4);
    EXPECT_FALSE(campaign.Button_Auto_Loot->takes_touches);
    main.run(0.3f);
    map.levels[2]->node()->tap();
    campaign.Button_Auto_Loot->tap();
    EXPECT_TRUE(menu.Ramka_AutoBattle->shown());
    main.run(0.3f);
    // Selecting another level drops the automatic battle chosen for the previous one.
    map.levels[1]->node()->tap();
    EXPECT_FALSE(menu.Ramka_AutoBattle->shown());
}

TEST_F(CampaignMapTest, TheEliteMapOpensLateAndIsFoundAgain) {
    campaign.total_lastLevel = 152;
    win(1);
    campaign.Switch_campaign(true);
    EXPECT_FALSE(menu.Panel_Map_Elite->shown());
    // One level more than the refused 152, which pins the boundary.
    campaign.total_lastLevel = 153;
    campaign.Switch_campaign(true);
    main.run(0.3f);
    EXPECT_TRUE(menu.Panel_Map_Elite->active());
    EXPECT_FALSE(menu.Panel_Map->shown());

    menu.Panel_Map_Elite->find("Back")->tap();
    main.run(0.3f);
    // win() taps the ordinary campaign button, yet the elite map returns because it was the one
    // last in use.
    win(1);
    EXPECT_TRUE(menu.Panel_Map_Elite->active());
    EXPECT_FALSE(menu.Panel_Map->shown());
}

}  // namespace
