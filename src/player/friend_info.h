// Another player, as a row of a list.
#pragma once

#include "engine/engine.h"

class Map_Levels;

class Friend_info : public Component {
public:
    void show_presence();  // from time_online

    int friend_id = 0;
    std::string friend_name;
    int friend_level = 0;
    int serv_number = 0;
    int guild_rights = 0;        // a member's rank in the guild
    int time_online = 0;         // seconds since the player was last online
    int reputation = 0;          // -255 to 255
    std::string open_info_list;  // the list that the row stands in; the player's card offers what fits it

    SCENE_NODES(Text_Friend_Name, Text_Friend_level, Text_online_time, Online_Image, friend_avatar_image,
                friend_ramka_image, Reputation_back)

    // On a campaign map: the level where he stands, and how many friends stand there.
    Ref<Map_Levels> ParentMap;
    SCENE_NODES(Ramka_count_friends_map, Text_friend_map_level)

    // In the guild: his rank, and the coins that his expeditions have brought.
    SCENE_NODES(Member_right_button, Text_expedit_stat)
};
