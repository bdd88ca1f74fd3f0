// The player's friends: their window with its three lists, the search for other players, and the hearts that friends
// send each other.
#pragma once

#include "engine/engine.h"
#include "net/request.h"

class Friend_info;

constexpr int most_friends = 30;

class Friends : public Component {
public:
    static inline Ref<Friends> FR;

    // The lists, by their tabs: friends, who asks to be one, and whom the player has asked.
    enum Tab { friends = 1, incoming, outcoming };
    Task<> load(Tab tab);
    Task<> load_quietly(Tab tab);  // for the clock: the screen stays uncovered
    Task<> load_open_tab();
    SCENE_MEMBERS(std::vector<Ref<Friend_info>>, array_Friends_Prefab, array_Friends_Income_Prefab,
                  array_Friend_Outcome_Prefab)
    SCENE_NODES(Scroll_View_Incoming, Scroll_View_Outcoming, Text_NoFriend, Text_NoIncomingFriend,
                Text_NoOutcomingFriend)
    void show_whether_empty(Tab tab) const;

    int friend_count = 0;
    SCENE_NODES(Text_Have_Friend)
    void show_count(int count);

    // Hearts for everybody, and all that wait. Its button answers while there is one to send or to take.
    void M_SendGetAll();
    SCENE_NODES(Button_SendGetHearths)
    void check_hearts() const;
    static void count_hearts_of_the_day();

    // The search, by a player's number.
    void M_SearchFriendId();
    SCENE_NODES(Panel_FriendSearch, Button_Friend_Search, Content_Friend_Add, FriendSearch_Prefab)

    // Of the player whose profile is open
    void M_AddFriend();
    void M_DeleteFriend();
    // Of the row that was chosen last
    void M_AcceptFriend();
    void M_RejectFriend();
    void M_CancelRequestFriend();
    Task<> add_friend(int id);

    // Who stands on the same level of a campaign map.
    SCENE_NODES(Panel_ShowFriendsOnMap)
    SCENE_MEMBERS(std::vector<Ref<Friend_info>>, FriendPreviewArray)

protected:
    void wake() override { FR = this; }

private:
    Task<> load(Tab tab, Ask* ask);
    Task<> SearchFriendById();
    Task<> AcceptFriendRoutine();
    Task<> DeleteFriendRoutine();
    Task<> withdraw(const char* method, const char* field, const char* done, Tab tab);
    Task<> SendGetAllHearthRoutine();
};
