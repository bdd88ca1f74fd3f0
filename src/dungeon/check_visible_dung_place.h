// A cell of the dungeon as an object of its own, for screens that don't draw the map of tiles: it shows itself by the
// light of the lamps, with its walls and with dark edges towards what isn't seen.
#pragma once

#include "engine/engine.h"

class CheckVisibleDungPlace : public Component {
public:
    int posX = 0, posY = 0, posXArray = 0;  // column, depth and the column's index
    int wall = 0;                           // as the map had it when the walls were set
    SCENE_NODES(Canvas)                     // all of it, shown or not
    SCENE_MEMBERS(Ref<CheckVisibleDungPlace>, place_up, place_right, place_bottom, place_left)
    SCENE_NODES(wall_up, wall_right, wall_bottom, wall_left)
    SCENE_NODES(Wall_color_up, Wall_color_right, Wall_color_left)  // pictures of these walls
    SCENE_NODES(Smooth_top, Smooth_right, Smooth_bottom, Smooth_left)
    SCENE_NODES(Light)                        // of a lamp, where there can be one
    SCENE_NODES(Slider_Height, Slider_Width)  // markers of the depth and the column

    void WallSetting();
    void HideSetting();
    Task<> LateCheckDung();

protected:
    void wake() override;

private:
    Task<> LateSmoothEdges();
    void ShowCell(bool shown);
    void show_in_light(bool seen);  // and notes it on the map
    bool is_shown() const { return Canvas->opacity != 0; }
    void SetWallSprites(Ref<Node> image, int side, bool lit) const;
    void hide_behind_wall(int side);
    bool is_kept_in_sight() const;
    bool is_lit_from_beside() const;
    void raise_wall(int side);
    void face_neighbour(int side);
    Ref<CheckVisibleDungPlace> neighbour(int side) const;  // none when the link leads elsewhere
};

// Parts of such cells that only refer to others, and a button that tells its cell.
class LampLinks : public Component {
public:
    SCENE_NODES(textureLamp, connector, lineTemplate)
};

class Scroll_dungeon_optimization : public Component {
public:
    SCENE_NODES(Main_Camera, collider_box)
    bool is_activated = false;
};

class DungButtonClick : public Component {
public:
    int posX = 0, posY = 0;
    void OnClick();
};
