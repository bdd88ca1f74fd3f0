// Another player, as a row of a list or as a mark on the campaign map.
#pragma once

#include "engine/engine.h"

class Map_Levels;

class Friend_info : public Component {
public:
    // The row chosen last: its player and its root, and the row itself
    static inline int selectedFriend = 0;
    static inline Ref<Node> SelectedFather;
    static inline Ref<Friend_info> SelectedFriendInfoSearch;

    void M_GetHearth(Ref<Friend_info> sender);
    void M_SendHearth(Ref<Friend_info> receiver);
    void M_SendGetAll();

    void show_presence();  // from time_online

    int friend_id = 0;
    std::string friend_name;
    int friend_level = 0;
    int serv_number = 0;
    int time_online = 0;    // seconds since the player was last online
    int reputation = 0;     // -255 to 255
    int guild_rights = 0;   // rank in the guild: 9 leader, 6 officer, 3 member
    int Number_Friend = 0;  // place of the row in its list
    // The list that the row stands in: "friendlist", "friendIn", "friendlistOut", "friendlistSearch", "campaignmap",
    // "refer". The player's card offers what fits it.
    std::string open_info_list;
    Ref<Map_Levels> ParentMap;  // the level that a mark on the map stands at

    SCENE_NODES(Father,  // the row with all that belongs to it
                CV, alpha_anim, Text_Friend_Name, Text_Friend_level, Text_Server, Text_Friend_Guild, Text_online_time,
                Online_Image, friend_avatar_image, friend_ramka_image, Reputation_back,
                // Hearts: to collect and to send
                friend_gift_get, friend_gift_set,
                // A player found by name is a stranger, asked already, or a friend
                ButtonAddFriend, Text_AlreadySend, Text_AlreadyFriend,
                // A guild member
                Member_right_button, Text_expedit_stat,
                // A mark on the map
                Text_friend_map_level, Ramka_count_friends_map)
};
