/*
 * Checks what the campaign map shows around its levels: friends' markers, the energy a battle
 * needs and the tutorial step. show() sets the server's answer for friends, selects the easy map
 * and runs long enough for the markers to be filled. The markers are reused between calls, so a
 * shorter list has to hide what a longer one left.
 */
#include <gtest/gtest.h>

#include "campaign/campaign_map.h"
#include "campaign/map_levels.h"
#include "mode_screens.h"
#include "player/energy_control.h"
#include "player/friend_info.h"
#include "story/story.h"

namespace {

struct CampaignScreen : testing::Test {
    ModeScreens game;
    Campaing_Level& campaign = *Campaing_Level::CL;
    const CampaignMap map = normal_map();

    CampaignScreen() { game.answers["m_friendCampaign_New"] = ""; }

    void show(const std::string& friends) {
        game.answers["m_friendCampaign_New"] = friends;
        // Puts the difficulty back before the easy map is chosen, so repeated calls start alike.
        map.difficulty = 0;
        campaign.ShowMap_Easy();
        game.run(0.1f);
    }
    const Friend_info& marker(int place) { return *campaign.FriendArray[place]; }
};

// The sixth field is the friend's position, which counts on through the difficulties.
std::string a_friend(int position) { return "900—Ann—40—Angel_3a—1—" + std::to_string(position) + "—2—-255—"; }

TEST_F(CampaignScreen, FriendsStandAboveTheirLevels) {
    // 269 is 268 + 1 and falls on the first level again, together with position 1. 1341 is one
    // more than five times 268, so that friend gets no level.
    show(a_friend(1) + a_friend(269) + a_friend(268) + a_friend(1341));
    EXPECT_EQ(game.last_form()["difficult"], "1");
    EXPECT_TRUE(marker(0).node()->shown());
    EXPECT_EQ(marker(0).Text_friend_map_level->text, "x2");
    EXPECT_TRUE(marker(0).Ramka_count_friends_map->shown());
    // The second friend on a level keeps its parent but stays hidden; the first marker carries the
    // count.
    EXPECT_FALSE(marker(1).node()->shown());
    EXPECT_EQ(marker(1).ParentMap, map.levels[0]);
    EXPECT_EQ(marker(0).node()->position, map.levels[0]->node()->position + Vec3(0, 100));
    EXPECT_EQ(marker(2).node()->position, map.levels[267]->node()->position + Vec3(0, 40));
    EXPECT_FALSE(marker(3).ParentMap);

    show(a_friend(1));
    EXPECT_FALSE(marker(0).Ramka_count_friends_map->shown() || marker(2).node()->shown());
    show("");
    EXPECT_FALSE(marker(0).node()->shown());
}

TEST_F(CampaignScreen, ALevelTellsWhetherTheEnergyIsEnough) {
    show("");
    const Ref<Node> button = game.menu.Button_Select_Hero_Campaing;
    // A battle costs 5, so 4 is just too little and 5 just enough.
    for (auto& [energy, answers] : {std::pair(4, false), {5, true}}) {
        EnergyControl::Cur_Energy = energy;
        map.levels[0]->SelectLevel();
        game.run(0.3f);
        EXPECT_EQ(button->takes_touches, answers);
        EXPECT_EQ(game.menu.Text_Have_Energy_battle->text, "5/" + std::to_string(energy));
    }
}

TEST_F(CampaignScreen, TheTutorialWaitsForTheLevelToStayOpen) {
    show("");
    Story::TutorialStep = 7;
    map.levels[0]->SelectLevel();
    EXPECT_EQ(Story::TutorialStep, 8);
    game.run(0.3f);
    game.menu.Panel_Select_Level_Map->find("Close")->tap();
    // Closing the level undoes the step that opening it made.
    EXPECT_EQ(Story::TutorialStep, 7);
    // The step is static and would carry over into later tests.
    Story::TutorialStep = 0;
}

}  // namespace
