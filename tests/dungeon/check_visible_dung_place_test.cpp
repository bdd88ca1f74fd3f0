/*
 * Builds a small dungeon of linked cells and checks which of them are seen, where walls are drawn
 * and in what order the cells lie. Lamps and walls are written into the map's arrays, and
 * WallSetting turns them into the look of a cell and its neighbours. Columns can be negative, so
 * column_index turns them into array indices.
 */
#include "dungeon/check_visible_dung_place.h"

#include "dungeon/dungeon_control.h"
#include "stage.h"

namespace {

// Three columns and three rows of cells, from (-1, 1) on, linked to their neighbours.
struct DungeonPlaces : testing::Test, Stage {
    using Place = CheckVisibleDungPlace;
    DungeonControl& map = *add<DungeonControl>();
    std::map<std::pair<int, int>, Ref<Place>> places;

    DungeonPlaces() {
        for (int y = 1; y <= 3; ++y)
            for (int x = -1; x <= 1; ++x) {
                Node* node = root->add_child();
                node->hide();
                Place& place = *node->add<Place>();
                fill(place, *node);
                place.posX = x, place.posY = y;
                places[{x, y}] = &place;
            }
        // A second pass, because a cell can be linked only when its neighbours exist. The cells
        // are hidden until then; at the edges the links stay null.
        for (auto& [at, place] : places) {
            const auto& [x, y] = at;
            place->place_up = find(x, y - 1), place->place_bottom = find(x, y + 1);
            place->place_left = find(x - 1, y), place->place_right = find(x + 1, y);
            place->node()->show();
        }
    }
    Ref<Place> find(int x, int y) const {
        const auto found = places.find({x, y});
        return found == places.end() ? nullptr : found->second;
    }
    // A lamp needs both marks: the cell is beaten and has been set up.
    void light(int x, int y) { map.Array_Clear[column_index(x)][y] = map.Array_afkSetup[column_index(x)][y] = true; }
    void set_walls() {
        for (auto& [_, place] : places) place->WallSetting();
        run(0.2f);
    }
    bool seen(int x, int y) const { return find(x, y)->Canvas->opacity != 0; }
};

TEST_F(DungeonPlaces, AreSeenByTheLightOfLampsWithoutAWallBetween) {
    light(0, 2);
    // 4 is a wall on the left side, here between (0, 2) and (1, 2), so both cells draw it. 7 names
    // no single side and lets the light through.
    map.Array_Wall[1][2] = 4;
    map.Array_Wall[0][3] = 7;
    set_walls();
    EXPECT_TRUE(seen(0, 1) && seen(0, 2) && seen(-1, 2) && seen(0, 3));
    // The first lies behind the wall; the second touches the lamp's cell only at a corner.
    EXPECT_FALSE(seen(1, 2) || seen(1, 1));
    EXPECT_TRUE(find(0, 2)->wall_right->shown() && find(1, 2)->wall_left->shown());
    EXPECT_EQ(find(0, 2)->Wall_color_right->picture, Picture("Ridge_light"));
    EXPECT_TRUE(find(0, 2)->Smooth_right->shown());
    EXPECT_FALSE(find(0, 2)->Smooth_left->shown());
    EXPECT_TRUE(find(1, 1)->wall_up->shown());
    EXPECT_FALSE(find(0, 1)->wall_up->shown()) << "the way in";
    EXPECT_FALSE(find(0, 3)->wall_up->shown()) << "walls on several sides only darken the map's edges";
}

TEST_F(DungeonPlaces, ANewWallHidesWhoWasSeenFromHereAlone) {
    light(0, 2);
    for (const bool known_from_elsewhere : {false, true}) {
        // 1 is a wall on the upper side, cutting the cell off from the lamp above it. In the
        // second round its neighbour on the right is beaten, which is enough to keep it seen.
        map.Array_Wall[0][3] = 1;
        map.Array_PlaceCanSee[0][3] = true;
        map.Array_Clear[1][3] = known_from_elsewhere;
        // The first round has made it invisible, so each round starts from a seen cell.
        find(0, 3)->Canvas->opacity = 1;
        find(0, 2)->WallSetting();
        EXPECT_EQ(map.Array_PlaceCanSee[0][3], known_from_elsewhere);
        EXPECT_EQ(seen(0, 3), known_from_elsewhere);
    }
}

TEST_F(DungeonPlaces, AreDrawnRowByRow) {
    map.ListDungeon.clear();
    for (auto at : {std::pair(1, 2), {0, 3}, {-1, 2}, {0, 1}}) map.ListDungeon.push_back(places[at]);
    map.PlaceSibling();
    std::vector<int> rows;
    // Depth and column in one number: (-1, 2) becomes 2 * 10 - 1 = 19, which puts it before (1, 2)
    // with 21.
    for (auto& place : map.ListDungeon) rows.push_back(place->posY * 10 + place->posX);
    EXPECT_EQ(rows, (std::vector{10, 19, 21, 30}));
    EXPECT_EQ(map.Wall_enter->sibling_index(), 0);
    // The entrance wall takes index 0, so the fourth cell has 4.
    EXPECT_EQ(map.ListDungeon[3]->node()->sibling_index(), 4);

    const Ref<Place> place = map.ListDungeon[0];
    place->node()->position = {30, 40};
    map.CheckPositionDepth();
    EXPECT_EQ(place->Slider_Height->world_position().y, 40);
    EXPECT_EQ(place->Slider_Width->world_position().x, 30);
}

}  // namespace
