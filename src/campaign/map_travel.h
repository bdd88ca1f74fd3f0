// Moving along the campaign maps.
#pragma once

#include "engine/engine.h"

struct MapTravel {
    int Map_Pos = 0, Map_Pos_Elite = 0;                // the location in view, 1 to 20
    int Map_Name_index = 0, Map_Name_index_Elite = 0;  // the one whose title is shown
    SCENE_NODES(Scroll_map, Scroll_map_Elite, Text_Name_Location, Text_Name_Location_Elite, Selected_Fast_Map)
    SCENE_MEMBERS(Nodes, Map_Part_Campaign, Map_Part_Campaign_Elite)
    SCENE_MEMBERS(Nodes, Fast_Map_icons)  // one for each location of the normal map
};
