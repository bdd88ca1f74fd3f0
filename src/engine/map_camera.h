// A camera over a map: it moves and scales the map so that what lies under the camera comes to the middle of the
// screen.
//
//   <node name="Camera" half-height="7.5"><MapCamera Map="Maze" Target="Hero"/></node>
//
//   node()->position = maze->ground->middle(cell);
//   node()->camera->half_height = 3;              // so much of the map is seen above and below the middle
//   const Vec2 tapped = camera->on_map(fingers.place());
//
// Both follow at once, and drawing and fingers with the frame's end.
#pragma once

#include "engine/component.h"
#include "engine/type.h"

class MapCamera : public Component {
public:
    SCENE_NODES(Map)
    SCENE_NODES(Target)  // on the map; the camera stays over it

    Vec2 on_map(Vec2 screen_place) const;
    Vec2 on_screen(Vec2 map_place) const;
    float scale() const;  // points of the screen to one of the map

protected:
    void enabled() override;

private:
    friend struct MapCameras;
    void show_map();
};
