/*
 * Tests moving over the campaign map, whose horizontal scroll position runs from 0 to 1 across
 * twenty locations. CheckPos_Map() turns the position into a location number, a title and a marker
 * on the icons. Fast_Travel() jumps to a neighbour or to a chosen icon, and MapPager settles a
 * push on the beginning of a location. Most tests set a position, act, run some time and then read
 * the position or location.
 */
#include <gtest/gtest.h>

#include "campaign/campaing_level.h"
#include "campaign/map_pager.h"
#include "campaign/scroll_visible_optimization.h"
#include "engine/touch.h"
#include "menu/control_panel.h"
#include "stage.h"

namespace {

struct Map : Stage {
    Game_Control& menu = *Game_Control::GC;
    Campaing_Level* campaign = add<Campaing_Level>();

    Map() {
        for (auto& piece : campaign->AllScroll_Map) {
            piece = add<Scroll_visible_optimization>();
            piece->check = true;
            // Starts hidden, so a visible picture is the work of the code under test.
            piece->target->hide();
        }
    }
    // Setting the position alone does not update Map_Pos; CheckPos_Map() has to run after it.
    int location_at(float position) {
        menu.Scroll_map->scroll->position.x = position;
        menu.CheckPos_Map();
        return menu.Map_Pos;
    }
};

}  // namespace

TEST(MapTravel, TheLocationInViewHasItsTitle) {
    Map map;
    // Each location spans 0.05: the number is the whole part of position times 20, plus 1. Thus
    // 0.049 gives 1 and 0.05 gives 2, while position 1 would give 21 and is held at 20.
    const std::pair<float, int> places[] = {{0, 1}, {0.049f, 1}, {0.05f, 2}, {0.9999f, 20}, {1, 20}};
    for (auto& [position, location] : places) EXPECT_EQ(map.location_at(position), location) << position;
    map.menu.Text_Name_Location->text = "";
    // Still in location 20, where the loop ended, so the title is not written again.
    map.location_at(0.97f);
    EXPECT_EQ(map.menu.Text_Name_Location->text, "");
    map.location_at(0.5f);
    EXPECT_NE(map.menu.Text_Name_Location->text, "");
}

TEST(MapTravel, AJumpLeadsToTheNextLocationWhosePictureIsReady) {
    Map map;
    map.location_at(0.21f);  // the fifth
    map.menu.Fast_Travel(true);
    auto& piece = *map.campaign->AllScroll_Map[6];
    // The picture is shown at the press, before the scroll has moved; its check is off until the
    // jump is done.
    EXPECT_TRUE(piece.target->shown());
    EXPECT_FALSE(piece.check);
    map.run(0.1f);
    EXPECT_TRUE(piece.check);
    map.menu.CheckPos_Map();
    EXPECT_EQ(map.menu.Map_Pos, 6);
    EXPECT_FALSE(map.campaign->AllScroll_Map[4]->target->shown()) << "out of view";

    map.menu.Fast_Travel(false);
    map.run(0.1f);
    map.menu.CheckPos_Map();
    EXPECT_EQ(map.menu.Map_Pos, 5);

    map.location_at(0.06f);
    map.menu.Fast_Travel(false);
    map.run(0.1f);
    EXPECT_EQ(map.menu.Scroll_map->scroll->position.x, 0);

    // The twentieth location begins at 0.95, so a step back from 1 reaches its beginning and not
    // the nineteenth.
    map.location_at(1);  // behind the last one
    map.menu.Fast_Travel(false);
    map.run(0.1f);
    EXPECT_EQ(map.menu.Map_Pos, 20);
    EXPECT_LT(map.menu.Scroll_map->scroll->position.x, 0.96f);
}

TEST(MapTravel, AnIconLeadsToItsLocationAndTheMarkerFollowsTheView) {
    Map map;
    Node* icons = map.root->add_child();
    map.menu.Fast_Map_icons.clear();
    for (int i = 0; i < 20; ++i) map.menu.Fast_Map_icons.push_back(icons->add_child());
    map.menu.Fast_Travel(map.menu.Fast_Map_icons[6]);
    EXPECT_EQ(map.menu.Map_Pos, 7);
    EXPECT_EQ(map.menu.Selected_Fast_Map->parent(), map.menu.Fast_Map_icons[6].get());
    // 0.5 times 20, plus 1, is location 11, which is icon index 10.
    map.location_at(0.5f);
    EXPECT_EQ(map.menu.Selected_Fast_Map->parent(), map.menu.Fast_Map_icons[10].get());
}

TEST(MapTravel, APushLeadsToWhereTheNextLocationBegins) {
    Map map;
    map.menu.Scroll_map->add<MapPager>();
    Scroll& view = *map.menu.Scroll_map->scroll;
    // rest is where the view must stop. A push from 0.31 to the left ends at 0.3, but from exactly
    // 0.3 it goes on to 0.25. Without a push the nearest beginning wins: 0.34 goes to 0.35. Even
    // 9000 leads just to the next one, from 0.62 to 0.65.
    struct Case {
        float from, push, rest;
    } cases[] = {{0.3f, 600, 0.35f}, {0.31f, -600, 0.3f},  {0.3f, -600, 0.25f}, {0.3001f, 0, 0.3f},
                 {0.34f, 0, 0.35f},  {0.62f, 9000, 0.65f}, {0, -600, 0},        {1, 600, 1}};
    for (auto& [from, push, rest] : cases) {
        view.position.x = from;
        view.speed.x = push;
        map.run(1.5f);
        EXPECT_FLOAT_EQ(view.position.x, rest) << from;
        // Rounding keeps a product such as 0.35 times 20 from falling just below 7; the result is
        // 8.
        EXPECT_EQ(map.location_at(view.position.x), std::min(int(std::lround(rest * 20)) + 1, 20)) << from;
    }
}

TEST(MapTravel, PressesAreIgnoredWhileAPanelMoves) {
    Map map;
    map.location_at(0.21f);
    Control_Panel::is_anim = true;
    map.menu.Fast_Travel(true);
    map.run(0.1f);
    // If the press were obeyed, the view would have left 0.21 for the sixth location.
    EXPECT_EQ(map.menu.Scroll_map->scroll->position.x, 0.21f);
}
