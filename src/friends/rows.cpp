// What the rows of other players do: they open his profile, and those on a campaign map tell who stands there.
#include "campaign/map_levels.h"
#include "chat/chat.h"
#include "friends/friends.h"
#include "menu/control_panel.h"
#include "menu/game_control.h"
#include "net/server_urls.h"
#include "player/friend_info.h"
#include "player/player_rows.h"

OPERATIONS(Friend_info, SelectFriend, ShowPlayer_From_Friend_Info, ShowPlayer_From_BlockChat,
           SelectOpenFriendInfoCampaign, M_AddFriend, M_SendHearth, M_GetHearth, UnBlockPlayer)

static void open_profile_of(const Friend_info& row, const std::string& list) {
    open_profile({row.friend_id, row.friend_level, row.serv_number, row.reputation, row.friend_name,
                  row.friend_avatar_image, row.friend_ramka_image, row.Reputation_back},
                 list);
}

// Sets what the later requests work on: the number they send, the row they hide and the row whose
// relation changes. It has to run before accepting, rejecting, cancelling or deleting.
void Friend_info::SelectFriend() {
    SelectedFriendInfoSearch = this;
    selectedFriend = friend_id;
    SelectedFather = node();
    ServerUrls::SwitchAnotherServer(serv_number);
}

void Friend_info::ShowPlayer_From_Friend_Info() {
    SelectFriend();
    open_profile_of(*this, open_info_list);
}
// Opens the profile without SelectFriend, so the chosen row and the server stay as they were.
void Friend_info::ShowPlayer_From_BlockChat() { open_profile_of(*this, "chatBlock"); }

// Takes over the pictures already set in the other row and asks for nothing. The number and server
// come along, so this row can open the same profile. Presence and hearts are not copied.
void Friend_info::show_same_as(const Friend_info& other) {
    friend_id = other.friend_id;
    friend_level = other.friend_level;
    serv_number = other.serv_number;
    reputation = other.reputation;
    friend_name = Text_Friend_Name->text = other.friend_name;
    Text_Friend_level->text = std::to_string(friend_level);
    friend_avatar_image->picture = other.friend_avatar_image->picture;
    friend_ramka_image->picture = other.friend_ramka_image->picture;
    Reputation_back->picture = other.Reputation_back->picture;
    Reputation_back->colour = other.Reputation_back->colour;
}

void Friend_info::SelectOpenFriendInfoCampaign() {
    if (Control_Panel::ignores_presses() || !ParentMap) return;
    const Game_Control& menu = *Game_Control::GC;
    const Friends& friends = *Friends::FR;
    const auto& there = ParentMap->Friend_list;
    Control_Panel& panel = *node()->get<Control_Panel>();
    // With nobody or one player there the profile opens directly; from two on a list comes first.
    // The target has to be set before OpenPanel.
    panel.Target = there.size() < 2 ? menu.Panel_Another_Unit_Info : friends.Panel_ShowFriendsOnMap;
    panel.OpenPanel();
    if (there.size() < 2) return ShowPlayer_From_Friend_Info();
    for (std::size_t place = 0; auto& row : friends.FriendPreviewArray) {
        // With three players and five preview rows, rows 0 to 2 are filled and 3 and 4 hidden.
        // Players beyond the last preview row are not shown.
        const Ref<Friend_info> somebody = at(there, place++);
        row->node()->show(bool(somebody));
        if (somebody) row->show_same_as(*somebody);
    }
}

static Task<> unblock(Ref<Friend_info> row) {
    const Blocked blocked;
    const Form form = session_form("m_UnblockPlayer", {{"block_id", row->friend_id}});
    if (!co_await post(ServerUrls::StatSetUrl, form)) co_return;
    // The row leaves the list before its node is destroyed, and the chat is checked last, when the
    // list no longer holds this player.
    std::erase(Chat::CH->list_block_player, row);
    row->node()->destroy();
    Chat::CH->CheckChatBlockAndUnblockMessage();
}
void Friend_info::UnBlockPlayer() {
    if (!Control_Panel::ignores_presses()) Friends::FR->start(unblock(this));
}
