// Another player, as a row of a list.
#pragma once

#include "engine/engine.h"

class Map_Levels;

class Friend_info : public Component {
public:
    // Whom the next request is about.
    static inline int selectedFriend = 0;
    static inline Ref<Node> SelectedFather;  // his row
    static inline Ref<Friend_info> SelectedFriendInfoSearch;

    void SelectFriend();
    // His profile, in the panel that the same tap opens.
    void ShowPlayer_From_Friend_Info();
    void ShowPlayer_From_BlockChat();
    void SelectOpenFriendInfoCampaign();  // opens it, or a list of all who stand on that level
    void M_AddFriend();
    void M_SendHearth();
    void M_GetHearth();
    void UnBlockPlayer();

    void show_presence();  // from time_online
    void show_same_as(const Friend_info& other);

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

    SCENE_NODES(alpha_anim, friend_gift_get, friend_gift_set)  // of friends: hearts to take and to send

    // Of who was found: his server and guild, and whether he is a friend.
    SCENE_NODES(Text_Server, Text_Friend_Guild, ButtonAddFriend, Text_AlreadySend, Text_AlreadyFriend)
    void show_relation(std::string_view relation);  // "0" none, "1" he was asked, "2" a friend

    // On a campaign map: the level where he stands, and how many friends stand there.
    Ref<Map_Levels> ParentMap;
    SCENE_NODES(Ramka_count_friends_map, Text_friend_map_level)

    // In the guild: his rank, and the coins that his expeditions have brought.
    SCENE_NODES(Member_right_button, Text_expedit_stat)
};
