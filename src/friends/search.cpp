// Looks a player up by his number, on any server.
#include "engine/text.h"
#include "engine/words.h"
#include "friends/friends.h"
#include "menu/game_control.h"
#include "net/error_list.h"
#include "net/server_urls.h"
#include "net/take_fields.h"
#include "player/friend_info.h"
#include "player/player_look.h"

// At most one of the three is shown; a relation other than these hides them all.
void Friend_info::show_relation(std::string_view relation) {
    ButtonAddFriend->show(relation == "0");
    Text_AlreadySend->show(relation == "1");
    Text_AlreadyFriend->show(relation == "2");
}

static void add_found(const Fields& player) {
    const Friends& friends = *Friends::FR;
    Node* node = copy(friends.FriendSearch_Prefab, friends.Content_Friend_Add);
    auto* row = node ? node->get<Friend_info>() : nullptr;
    if (!row) return;
    // Four fields must be numbers. If one is not, the fresh copy is destroyed and never reaches
    // the array of results.
    if (!take_fields(player,
                     {{1, row->friend_id}, {2, row->serv_number}, {4, row->friend_level}, {8, row->reputation}}))
        return node->destroy();
    row->Text_Server->text = localized("Server_", row->serv_number);
    row->friend_name = row->Text_Friend_Name->text = player[3];
    row->Text_Friend_level->text = player[4];
    row->Text_Friend_Guild->text = player[7];
    show_player(row->friend_avatar_image, row->friend_ramka_image, row->Reputation_back, player[5], player[6],
                row->reputation);
    row->show_relation(player[0]);
    // Shown and added to the array only when completely filled.
    node->show();
    Game_Control::GC->array_friendSearch_Prefab.push_back(row);
}

void Friends::M_SearchFriendId() {
    // An empty field sends no request.
    if (!Game_Control::GC->Input_Search_Player->text.empty()) start(SearchFriendById());
}

Task<> Friends::SearchFriendById() {
    Game_Control& menu = *Game_Control::GC;
    const Blocked blocked;
    const Pressed pressed(Button_Friend_Search);
    // Builds its own form and not a session_form: the token, the number as it was typed, and the
    // active server.
    const Reply reply = co_await ask(ServerUrls::ViewerStatGetUrl,
                                     Form()
                                         .add("tokenPost", Game_Control::Key)
                                         .add("MethodType", "m_friendsearchID_New")
                                         .add("searchID", menu.Input_Search_Player->text)
                                         .add("PlayerServ", ServerUrls::ActiveServer),
                                     {.players_words = true});
    // Leaves the earlier results standing, as they are removed only once an answer is there.
    if (!reply.arrived) co_return ErrorList::CheckError("Error: no_answer");
    for (Node* found : Content_Friend_Add->children()) found->destroy();
    // Cleared together with the nodes, because its entries are the rows that were on them.
    menu.array_friendSearch_Prefab.clear();
    menu.Text_NoResultSearchFriend->show(reply.is_error());
    if (reply.is_error()) {
        constexpr std::string_view nobody = "Error: 678";
        // Every error shows the text for no result. This one means just that, so it alone isn't
        // reported as an error besides.
        if (reply.text != nobody) ErrorList::CheckError(reply.text);
        co_return;
    }
    // Nine fields make one player. A record whose first field, the relation, is empty gives no
    // row.
    for (const Fields& player : records(split(reply.text, mark::dash), 9))
        if (!player[0].empty()) add_found(player);
}
