/*
 * Plays through the friends' window against scripted answers of the server: the lists, gifts of
 * hearts, requests, the search, the end of a friendship and the friends shown on the campaign map.
 * A test sets the text that a named request will get, taps a button, lets time run until the
 * answer is worked in, and then looks at the rows, counters and forms sent. Since an answer is
 * looked up by the request's name, it must be set before the tap that asks for it.
 */
#include "friends/friends.h"

#include "campaign/campaign_map.h"
#include "campaign/map_levels.h"
#include "engine/words.h"
#include "menu/switch_button.h"
#include "mode_screens.h"
#include "player/friend_info.h"
#include "player/other_player.h"
#include "quests/quest.h"

namespace {

struct FriendsTest : testing::Test, ModeScreens {
    Friends& friends = *Friends::FR;

    FriendsTest() {
        // An empty text is an answer too, meaning an empty list; a request without an entry here
        // counts as not answered. Tests that need people replace the entry.
        answers = {{"m_friendlist_New", ""}, {"m_friendlist_income_New", ""}, {"m_friendlist_outcome_New", ""}};
    }
    void open(const std::string& list = "") {
        // The list is set before the tap, because opening the window is what asks for it.
        answers["m_friendlist_New"] = list;
        tap("Way_friends");
        run(0.5f);
    }
    // Place follows the order of the server's answer, not the order on the screen, which is the
    // node's sibling index.
    const Friend_info& row(int place) const { return *friends.array_Friends_Prefab[place]; }
    bool can_exchange() const { return friends.Button_SendGetHearths->takes_touches; }
};

// Hearts: 0 none, 1 waits, 2 taken; 0 can be sent.
std::string a_friend(int id, int seconds_away, const char* collect = "0", const char* sent = "1") {
    // Ten fields joined by dashes: the seventh is the time away in seconds, the eighth the heart
    // to collect and the ninth the heart sent. The closing dash lets several friends be joined
    // with a plus.
    return std::to_string(id) + "—Friend " + std::to_string(id) + "—12—Angel_3a—3—2—" + std::to_string(seconds_away) +
           "—" + collect + "—" + sent + "—-255—";
}

TEST_F(FriendsTest, TheOneWhoWasHereLastStandsOnTop) {
    // Both were here less than 300 seconds ago and so count as online. Friend 8, away for 50
    // seconds, comes second in the answer but must stand above friend 7, away for 299.
    open(a_friend(7, 299) + a_friend(8, 50));
    EXPECT_EQ(friends.Text_Have_Friend->text, localized("Friends", "2/30"));
    EXPECT_EQ(friends.friend_count, 2);
    EXPECT_LT(row(1).node()->sibling_index(), row(0).node()->sibling_index());
    for (int place : {0, 1}) EXPECT_EQ(row(place).Online_Image->picture, menu.green_checkmark);
    EXPECT_EQ(row(0).Reputation_back->colour.a, 1);
    // The third row exists without a friend to fill it and stays hidden.
    EXPECT_FALSE(row(2).node()->shown() || friends.Text_NoFriend->shown() || can_exchange());
    EXPECT_EQ(row(0).alpha_anim->opacity, 1);

    // No time runs between the two starts, so the loads overlap, and the rows must end up with the
    // second answer. There, 300 seconds are 5 minutes and no longer count as online, and a waiting
    // heart makes the exchange button usable.
    LoadData::LD->start(LoadData::LD->LoadFriends());
    answers["m_friendlist_New"] = a_friend(7, 300, "1");
    LoadData::LD->start(LoadData::LD->LoadFriends());
    run(0.1f);
    EXPECT_EQ(row(0).Text_online_time->text, "5" + localized("time_m"));
    EXPECT_EQ(row(0).Online_Image->picture, menu.red_checkmark);
    EXPECT_TRUE(can_exchange());

    // An empty answer to a later load must take away the row that was there, bring the text for no
    // friends and leave no loading panel behind.
    answers["m_friendlist_New"] = "";
    LoadData::LD->start(LoadData::LD->LoadFriends());
    run(0.1f);
    EXPECT_TRUE(friends.Text_NoFriend->shown());
    EXPECT_EQ(friends.Text_Have_Friend->text, localized("Friends", "0/30"));
    EXPECT_FALSE(can_exchange() || menu.BlockLoadingPanel->shown());
}

TEST_F(FriendsTest, AListThatDidNotComeSaysSo) {
    // Without an answer the window must not claim that the player has no friends; it shows
    // Not_loaded instead, and the loading panel still has to go away.
    answers.erase("m_friendlist_New");
    tap("Way_friends");
    EXPECT_TRUE(node("Panel_Friends").find("Not_loaded")->shown());
    EXPECT_FALSE(friends.Text_NoFriend->shown() || menu.BlockLoadingPanel->shown());
    // The requests have an answer of their own, an empty one, so the notice of the failed list
    // must vanish on this tab.
    tap("Button_Friend_Incoming");
    EXPECT_FALSE(node("Panel_Friends").find("Not_loaded")->shown());
    EXPECT_TRUE(friends.Text_NoIncomingFriend->shown());
}

TEST_F(FriendsTest, HeartsGoThereAndBack) {
    // One heart waits to be taken and one can be sent, so both buttons of the row have work to do.
    open(a_friend(7, 1, "1", "0"));
    Game_Control::Hearths = 10, Game_Control::DayHearths = 4;
    const int sent = menu.All_quest_Daily[9]->CurrentValue, taken = menu.All_quest_Achievement[26]->CurrentValue;

    // A refused gift keeps its button. The list is asked for a second time, after the first time
    // on opening.
    answers["m_SendHearth"] = "Error: 009";
    row(0).friend_gift_set->tap();
    run(0.3f);
    EXPECT_TRUE(row(0).friend_gift_set->shown());
    EXPECT_EQ(asked("m_friendlist_New"), 2) << "what has changed meanwhile is shown";

    answers["m_SendHearth"] = answers["m_GetHearth"] = "";
    row(0).friend_gift_set->tap();
    run(0.1f);
    EXPECT_EQ(last_form()["Friend_id"], "7");
    EXPECT_FALSE(row(0).friend_gift_set->shown());
    // The heart is sent, but the one from the friend still waits, so the button for all hearts
    // stays usable until that is taken as well.
    EXPECT_TRUE(can_exchange());
    row(0).friend_gift_get->tap();
    run(0.1f);
    EXPECT_FALSE(can_exchange());
    // Only the taken heart counts here: Hearths go from 10 to 11 and the day's number from 4 to 5,
    // while the sent one costs nothing.
    EXPECT_EQ(Game_Control::Hearths, 11);
    EXPECT_EQ(menu.Text_day_hearths->text, localized("SendGetAllHearth", 5));
    EXPECT_EQ(menu.All_quest_Daily[9]->CurrentValue, sent + 1);
    EXPECT_EQ(menu.All_quest_Achievement[26]->CurrentValue, taken + 1);
}

TEST_F(FriendsTest, AllHeartsAtOnce) {
    open(a_friend(7, 1, "1", "0"));
    const int sent = menu.All_quest_Weekly[9]->CurrentValue, taken = menu.All_quest_Achievement[26]->CurrentValue;
    // The full answer holds the day's hearts, the hearts owned, the number taken and the number
    // sent: 12, 40, 5 and 7. The empty and the cut one must change nothing, so 50 is not taken
    // over, but after each of the three the list is asked for again.
    for (auto [answer, hearts] : {std::pair("12—40—5—7", 40), {"", 40}, {"12—50", 40}}) {
        answers["m_SendGetAllHearth"] = answer;
        const int lists = asked("m_friendlist_New");
        friends.Button_SendGetHearths->tap();
        run(0.1f);
        EXPECT_EQ(Game_Control::Hearths, hearts);
        EXPECT_EQ(asked("m_friendlist_New"), lists + 1);
    }
    EXPECT_EQ(Game_Control::DayHearths, 12);
    // The quests grow by 7 sent and 5 taken once, although the button was tapped three times.
    EXPECT_EQ(menu.All_quest_Weekly[9]->CurrentValue, sent + 7);
    EXPECT_EQ(menu.All_quest_Achievement[26]->CurrentValue, taken + 5);
}

TEST_F(FriendsTest, ARequestIsAcceptedOrRejected) {
    open(a_friend(7, 1));
    answers["m_friendlist_income_New"] = "21—Ann—5—Angel_3a—1—1—0—22—Bob—6—Angel_3a—1—1—3—";
    tap("Button_Friend_Incoming");
    const auto& asking = friends.array_Friends_Income_Prefab;
    // When the server refuses, the request stays in the list and no error text comes up.
    answers["m_rejectFriend"] = "Error: 009";
    asking[0]->node()->find("Reject_friend")->tap();
    run(0.1f);
    EXPECT_TRUE(asking[0]->node()->shown());
    EXPECT_EQ(ErrorList::ErList->Text_error->text, "");

    answers["m_acceptFriend"] = "1", answers["m_rejectFriend"] = "Done_Reject";
    asking[1]->node()->find("Accept_friend")->tap();
    run(0.1f);
    EXPECT_EQ(last_form()["player_accept_id"], "22");
    // The number goes from 1 to 2 although the scripted list of friends still holds one.
    EXPECT_EQ(friends.Text_Have_Friend->text, localized("Friends", "2/30"));
    // Ann's request is still open, so the text for an empty list has to wait until she is rejected
    // too.
    EXPECT_FALSE(asking[1]->node()->shown() || friends.Text_NoIncomingFriend->shown());
    asking[0]->node()->find("Reject_friend")->tap();
    run(0.1f);
    EXPECT_TRUE(friends.Text_NoIncomingFriend->shown());
}

TEST_F(FriendsTest, WhoIsFoundCanBeAsked) {
    open();
    tap("To_friend_search");
    // The field is empty, so the tap must not send a request.
    friends.Button_Friend_Search->tap();
    EXPECT_EQ(asked("m_friendsearchID_New"), 0) << "nothing is written";
    menu.Input_Search_Player->text = "21";
    // Returns how many results are shown after the answer, so each use checks the text and the
    // clearing of the results before it.
    const auto search = [&](const std::string& answer) {
        answers["m_friendsearchID_New"] = answer;
        friends.Button_Friend_Search->tap();
        run(0.1f);
        return menu.array_friendSearch_Prefab.size();
    };
    // Three people of nine fields each. The first field is the relation: 0 can be asked, 1 has
    // been asked, 2 is a friend. The name Errorson must not be taken for an error message, and an
    // empty field between two dashes must not shift those after it.
    ASSERT_EQ(search("0—21—5—Ann—007—Angel_3a—1—Owls—9—1—21—6—Errorson—8—Angel_3a—1——0—2—21—7—Cat—8—Angel_3a—1——0"),
              3u);
    EXPECT_EQ(last_form()["searchID"], "21");
    EXPECT_EQ(last_form()["Session"], "");
    Friend_info& found = *menu.array_friendSearch_Prefab[0];
    EXPECT_EQ(found.Text_Server->text, localized("Server_", 5));
    // The level is shown as it was written, with its zeros, while the number kept beside it is 7.
    EXPECT_EQ(found.Text_Friend_level->text, "007");
    EXPECT_EQ(found.friend_level, 7);
    EXPECT_TRUE(found.ButtonAddFriend->shown());
    EXPECT_TRUE(menu.array_friendSearch_Prefab[1]->Text_AlreadySend->shown());
    EXPECT_TRUE(menu.array_friendSearch_Prefab[2]->Text_AlreadyFriend->shown());

    for (auto [answer, mark] :
         {std::pair("Done", found.Text_AlreadySend), {"DoubleAccept", found.Text_AlreadyFriend}}) {
        // Puts the button for asking back, since the answer before has replaced it with a mark.
        found.show_relation("0");
        answers["m_addFriend"] = answer;
        found.ButtonAddFriend->tap();
        run(0.1f);
        // After DoubleAccept one more request follows, so the form with TargetId is the last but
        // one; after Done it is the last.
        EXPECT_EQ(network.sent[network.sent.size() - (mark == found.Text_AlreadyFriend ? 2 : 1)].form["TargetId"],
                  "21");
        EXPECT_TRUE(mark->shown());
        EXPECT_FALSE(found.ButtonAddFriend->shown());
    }

    // This error means that nobody was found: it gets the text for no results and not the error
    // window. The lone dash after it gives no results either, but takes that text away.
    EXPECT_EQ(search("Error: 678"), 0u);
    EXPECT_TRUE(menu.Text_NoResultSearchFriend->shown());
    EXPECT_EQ(ErrorList::ErList->Text_error->text, "");
    EXPECT_EQ(search("—"), 0u);
    EXPECT_FALSE(menu.Text_NoResultSearchFriend->shown());
}

TEST_F(FriendsTest, AFriendshipEndsOnTheProfile) {
    open(a_friend(7, 1));
    answers["m_get_another_player_0433"] = "2‗150—1234567—Hi—12—300—0—5100—0—250—0—0—0—40—0—0—0—7";
    row(0).node()->tap();
    run(0.3f);
    EXPECT_TRUE(menu.Panel_Another_Unit_Info->shown());
    // Ending the friendship from the profile must close the profile as well as hide the row, and
    // with the last friend gone the text for an empty list appears.
    answers["m_deleteFriend"] = "Done_Delete";
    OtherPlayer::OP->Button_DeleteFriend->tap();
    run(0.5f);
    EXPECT_EQ(last_form()["player_delete_id"], "7");
    EXPECT_FALSE(menu.Panel_Another_Unit_Info->shown() || row(0).node()->shown());
    EXPECT_TRUE(friends.Text_NoFriend->shown());
}

TEST_F(FriendsTest, ALevelOfTheMapTellsWhoStandsThere) {
    // The fifth field is the server: 2 for Ann and 1 for Bob. The last check of the test tells by
    // it whose profile was opened.
    const std::string ann = "21—Ann—5—Angel_3a—2—3—1—-9—", bob = "22—Bob—6—Angel_3a—1—3—1—3—";
    const CampaignMap map = normal_map();
    const auto tap_friend = [&](const std::string& who) {
        answers["m_friendCampaign_New"] = who;
        map.difficulty = 0;
        Campaing_Level::CL->ShowMap_Easy();
        run(0.1f);
        Campaing_Level::CL->FriendArray[0]->node()->tap();
        run(0.3f);
    };
    tap("Mode_campaign");
    // With one friend on a level the tap goes straight to the profile; with two, a panel comes
    // first where one of them is picked.
    tap_friend(ann);
    EXPECT_TRUE(menu.Panel_Another_Unit_Info->shown());
    // The profile is closed first, so the next tap on the level starts from the map again.
    menu.Panel_Another_Unit_Info->find("Close")->tap();
    run(0.5f);
    tap_friend(ann + bob);
    ASSERT_TRUE(friends.Panel_ShowFriendsOnMap->shown());
    const auto& there = friends.FriendPreviewArray;
    EXPECT_EQ(there[1]->Text_Friend_Name->text, "Bob");
    EXPECT_FALSE(there[2]->node()->shown());
    there[0]->node()->tap();
    EXPECT_EQ(menu.Text_Another_Player_Server->text, localized("CurrentServer", 2));
}

}  // namespace
