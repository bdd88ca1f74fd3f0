/*
 * Loads dungeon maps from server answers and checks what is drawn on the tile layers, what is
 * seen, and how taps, drags, zoom and rulers behave. load() only fills and draws the map, while
 * enter() also opens its screen, which the touch tests need. Depth counts downwards but tiles and
 * the view count upwards, so y changes its sign wherever a cell is looked up. Time passes only in
 * game.run, so each step that takes a while is followed by a run.
 */
#include <gtest/gtest.h>

#include "collection/collection.h"
#include "dungeon/dungeon_camera_controller.h"
#include "dungeon/dungeon_control.h"
#include "dungeon/dungeon_rulers.h"
#include "engine/map_camera.h"
#include "engine/platform.h"
#include "engine/touch.h"
#include "engine/view.h"
#include "mode_screens.h"

namespace {

struct DungeonMapTest : testing::Test {
    ModeScreens game;
    DungeonControl& map = *DungeonControl::DC;
    Node& eye = *map.DungeonCameraGrid;
    const std::string rates = "⌓10—5—0—0—0—0—0—0—0—0—0—0";

    void load(const std::string& cells) {
        game.answers["m_loadDungeon"] = "⌽" + cells + "&0—0—0—0—0—0‖100—28800" + rates;
        // The answer must be in place before the loading starts, and the run gives the loading
        // time to end.
        LoadData::LD->start(LoadData::LD->LoadDungeonState(true));
        game.run(0.2f);
    }
    void enter(const std::string& cells) {
        load(cells);
        LoadData::LD->start(LoadData::LD->LoadData_Dungeon());
        map.Canvas_Underground_Interface->show();
        // Covers left over the map would catch the taps meant for it.
        for (auto& cover : {game.menu.BlackPanel, LoadData::LD->Logo_back}) cover->hide();
        game.run(0.3f);
    }
    // Column, depth, zone, beaten, lamp, enemy, grade, wall, power.
    static std::string lit(int x, int y, int wall = 0) { return practice_cell(x, y, "1—1—0—0", wall); }
    static std::string dark(int x, int y, int wall = 0) { return practice_cell(x, y, "1—0—0—0", wall); }
    static std::string enemy(int x, int y, int wall = 0) { return practice_cell(x, y, "0—0—7—12", wall); }
    static std::string practice_cell(int x, int y, const std::string& state, int wall) {
        // Ends with a separator, so that cells can simply be joined.
        return std::to_string(x) + "—" + std::to_string(y) + "—1—" + state + "—" + std::to_string(wall) + "—1—";
    }

    static std::string on(const Ref<Node>& layer, int x, int y) {
        // An empty name means that the layer has no tile there.
        const Tile* tile = layer->tiles->at({x, -y});
        return tile ? tile->picture.name() : "";
    }
    Vec2 place_of(int x, int y) const {
        return view_of(*map.Grid_Dungeon).out(map.Grid_Dungeon->ground->middle({x, -y}));
    }
    // The way is how far the finger slips before it is lifted, which decides between a tap and a
    // drag.
    void tap(Vec2 place, Vec2 way = {}) {
        fingers.press(0, place);
        game.run(0.05f);
        fingers.move(0, place + way);
        fingers.release(0);
        game.run(0.4f);
    }
    static std::pair<int, int> selected() {
        return {DungeonControl::Selected_Dungeon_Slot_X, DungeonControl::Selected_Dungeon_Slot_Y};
    }
};

TEST_F(DungeonMapTest, LampsEnemiesAndIncomeAreAsTheServerTellsThem) {
    // Two cells in column 0: a beaten one with a lamp at depth 1, and an enemy 7 of grade 12 at
    // depth 2. The way in at depth 0 isn't sent, yet it gets its lamp and cable.
    load("0—1—2—1—1—0—0—0—0—0—2—1—0—0—7—12—3—1—");
    EXPECT_EQ(map.max_height, 2);
    EXPECT_TRUE(map.Array_afkSetup[0][0]) << "the first lamp lights the way in, too";
    EXPECT_EQ(on(map.tilemapFloor, 0, 0), "Cave_entrance_light");
    EXPECT_EQ(on(map.tilemapButtons, 0, 0) + on(map.tilemapButtons, 0, 1), "Cave_lampCave_lamp");
    EXPECT_EQ(on(map.tilemapWires, 0, 1) + on(map.tilemapWires, 0, 0), "Cable_1Cable_4");
    EXPECT_EQ(on(map.tilemapObjects, 0, 2), "d_FallenAng_4a");
    EXPECT_EQ(on(map.tilemapButtons, 0, 2), "Cave_mark");
    const Colour mark = map.tilemapButtons->tiles->at({0, -2})->colour;
    EXPECT_GT(mark.b, mark.r);
    // 100 seconds are 00:01:40; the last digit is left out because load() lets some time pass.
    EXPECT_EQ(map.Text_timer_afk_reward->text.substr(0, 7), "00:01:4");
    EXPECT_EQ(map.Text_timer_afk_reward->colour, white);
    EXPECT_FALSE(game.menu.Button_Start_Dungeon->interactable);
    map.CalculationReward();
    EXPECT_EQ(map.total_afk_income_gold, 10);
    EXPECT_TRUE(map.Panel_Auto_Info->shown());

    // The second answer replaces the first, so nothing of the old map may remain.
    load("");
    EXPECT_EQ(on(map.tilemapFloor, 0, 2), "") << "who is no longer known is no longer drawn";
    EXPECT_EQ(map.max_height, 0);
}

TEST_F(DungeonMapTest, LightStopsAtWalls) {
    // 1 is the upper side of the lower cell and 3 the lower side of the upper one, so both mean
    // the same border and are drawn on the upper cell. 5 and 15 name no single side and stop no
    // light, though 15 still has an edge drawn.
    for (const int wall : {0, 1, 3, 5, 15}) {
        load(lit(0, 1, wall == 3 ? 3 : 0) + enemy(0, 2, wall == 3 ? 0 : wall));
        EXPECT_EQ(map.IsCellVisible({0, 2}), wall != 1 && wall != 3) << wall;
        EXPECT_EQ(on(map.tilemapWallsDown, 0, 1), wall == 1 || wall == 3 ? "Ridge_flat_light" : "") << wall;
        EXPECT_EQ(on(map.tilemapSmoothDown, 0, 1), wall == 0 || wall == 5 ? "" : "Cave_edge") << wall;
    }
    // The first two cells have no lamp: (0, 1) is seen from the way in, but passes no sight on to
    // (1, 1). Columns 127 and -127 are the map's sides and get a wall there although their cells
    // name none.
    load(dark(0, 1) + dark(1, 1) + lit(127, 20) + lit(-127, 21) + lit(5, 21, 2) + lit(6, 21));
    EXPECT_TRUE(map.IsCellVisible({0, 1}));
    EXPECT_FALSE(map.IsCellVisible({1, 1}));
    EXPECT_FALSE(map.IsCellVisible({128, 20}) || map.IsCellVisible({0, 520}) || map.IsCellVisible({1, 0}));
    EXPECT_EQ(on(map.tilemapWallsRight, 127, 20), "Ridge_light_deep");
    EXPECT_EQ(on(map.tilemapWallsLeft, -127, 21), "Ridge_light_deep");
    EXPECT_EQ(on(map.tilemapWires, 5, 21), "") << "no cable goes through a wall";
    EXPECT_EQ(DungeonMap::wall_picture(side_up, 20, false), "Ridge_flat");
    EXPECT_EQ(DungeonMap::wall_picture(side_up, 21, false), "Ridge_flat_green");
    EXPECT_EQ(DungeonMap::wall_picture(side_down, 300, false), "Ridge_flat");
}

TEST_F(DungeonMapTest, ATapSelectsWhatIsSeen) {
    // The lamp at (0, 1) shows its neighbours (0, 2) and (1, 1). The enemy at (1, 2) has only a
    // cell without a lamp above it and stays unseen.
    enter(lit(0, 1) + enemy(0, 2) + dark(1, 1) + enemy(1, 2));
    tap(place_of(0, 2));
    EXPECT_TRUE(map.Panel_Select_Level_Dungeon->shown());
    EXPECT_EQ(game.asked("m_dungeon_load_enemy_preview"), 1);
    EXPECT_FALSE(eye.get<DungeonCameraController>()->on());
    EXPECT_EQ(selected(), std::pair(0, 2));
    EXPECT_EQ(platform.settings.get("SelectedHeightDung_" + std::to_string(ServerUrls::ActiveServer), 0), 2);
    tap(place_of(1, 1));
    EXPECT_EQ(selected(), std::pair(0, 2)) << "a window lies over the map";
    Ref<Control_Panel>(map.Panel_Select_Level_Dungeon->get<Control_Panel>())->ClosePanel();
    game.run(0.5f);
    EXPECT_TRUE(eye.get<DungeonCameraController>()->on());

    // In turn: an enemy that isn't seen, the way in, and a cell the map doesn't know.
    for (const auto& [x, y] : {std::pair(1, 2), {0, 0}, {3, 1}}) {
        tap(place_of(x, y));
        EXPECT_EQ(selected(), std::pair(0, 2)) << x << " " << y;
    }
    tap(place_of(0, 1));
    EXPECT_EQ(selected(), std::pair(0, 1));
    // 16 makes a drag, while 14 further down still counts as a tap.
    tap(place_of(1, 1), {16, 0});
    EXPECT_EQ(selected(), std::pair(0, 1)) << "that was a drag";
    EXPECT_FALSE(map.Panel_Info_Afk->shown());
    // The drag may have moved the view, so it has to come to rest before place_of is asked again.
    game.run(2);
    tap(place_of(1, 1), {14, 0});
    EXPECT_TRUE(map.Panel_Info_Afk->shown());
}

TEST_F(DungeonMapTest, TheViewIsDraggedFlungAndZoomed) {
    enter(lit(0, 1) + enemy(-3, 5) + enemy(5, 40));
    // This is the middle of the way in, whose cell reaches from 0 to 1 across and from 0 to -1
    // down.
    EXPECT_EQ(eye.position, Vec3(0.5f, -0.5f));
    EXPECT_EQ(eye.camera->half_height, 3);

    fingers.press(0, {0, 0});
    for (int i = 1; i <= 4; ++i) {
        game.run(0.05f);
        // The finger goes up by 240 in all. At this zoom a cell measures 120, so the view sinks by
        // two cells, from -0.5 to -2.5.
        fingers.move(0, {0, float(60 * i)});
    }
    game.run(0.05f);
    EXPECT_NEAR(eye.position.y, -2.5f, 0.01f) << "the place under the finger stays there";
    fingers.release(0);
    // The view glides on after the release and must then stand still, which the next second
    // proves.
    game.run(3);
    EXPECT_LT(eye.position.y, -3.5f);
    const Vec3 rest = eye.position;
    game.run(1);
    EXPECT_EQ(eye.position, rest);

    const Vec2 anchor{200, 100}, under = eye.get<MapCamera>()->on_map(anchor);
    fingers.move(0, anchor);
    // One notch widens the view by 7.5%, to 3.225, while the place under the pointer stays where
    // it is.
    fingers.turn_wheel({0, -1});
    game.run(2);
    EXPECT_NEAR(eye.camera->half_height, 3 * 1.075f, 0.01f);
    EXPECT_LT(std::abs(eye.get<MapCamera>()->on_map(anchor).x - under.x), 0.01f);

    fingers.several = true;
    fingers.press(0, {-100, 0});
    fingers.press(1, {100, 0});
    game.run(0.05f);
    // The fingers' distance shrinks from 200 to 100, so the view becomes twice as high: 6.45.
    fingers.move(1, {0, 0});
    game.run(0.1f);
    EXPECT_NEAR(eye.camera->half_height, 6 * 1.075f, 0.02f) << "fingers are followed at once";
    fingers.release(0);
    fingers.release(1);
    game.run(0.1f);

    // Enough flings to the upper right to reach the border in both directions. The outermost cells
    // are column -3 and depth 40, so the view ends at -5 and -42.
    for (int i = 0; i < 12; ++i) {
        fingers.press(0, {-600, -200});
        game.run(0.05f);
        fingers.move(0, {600, 250});
        game.run(0.05f);
        fingers.release(0);
        game.run(0.5f);
    }
    EXPECT_EQ(eye.position, Vec3(-5, -42)) << "two cells beyond what is known";
}

TEST_F(DungeonMapTest, RulersCountColumnsAndDepths) {
    enter(lit(0, 1));
    // A gem already collected is no longer announced, so depth 2 has none.
    Collection::CO->collect_gem_height[2] = true;
    game.run(0.1f);
    const auto labels = [&](const char* container) {
        std::map<std::string, bool> seen;  // with a gem?
        for (const Node* label : game.node(container).children())
            if (RectVisibility::IsVisibleFrom(*label))
                seen[label->find("Number")->text] = label->find("Gem_there")->shown();
        return seen;
    };
    EXPECT_EQ(labels("Depths"), (std::map<std::string, bool>{{"1", true}, {"2", false}, {"3", true}, {"4", true}}));
    EXPECT_TRUE(labels("Columns").contains("-4"));
    // From further away only every fifth number is kept. The view reaches down to about 8.6, so 5
    // is the one depth left.
    eye.camera->half_height = 8.1f;
    game.run(0.1f);
    EXPECT_EQ(labels("Columns"),
              (std::map<std::string, bool>{{"-10", false}, {"-5", false}, {"0", false}, {"5", false}, {"10", false}}));
    EXPECT_EQ(labels("Depths"), (std::map<std::string, bool>{{"5", true}}));
}

}  // namespace
