// The players whose chat messages the player doesn't want to see, and what he wants to see of the others.
#include "chat/chat.h"
#include "chat/chat_text_info.h"
#include "engine/numbers.h"
#include "engine/text.h"
#include "menu/control_panel.h"
#include "menu/game_control.h"
#include "menu/switch_button.h"
#include "net/load_data.h"
#include "net/server_urls.h"
#include "player/friend_info.h"
#include "player/player_look.h"

// Needs a record of at least seven fields, as the reader below cuts them. Numbers that can't be
// read become 0, but the level's text is shown as it came.
static void add_row(const Fields& player, int id) {
    Node* node = copy(Chat::CH->BlockPlayer_Prefab, Chat::CH->Content_Block);
    auto* row = node ? node->get_in_children<Friend_info>() : nullptr;
    if (!row) return;
    node->show();
    row->friend_id = id;
    row->Text_Friend_Name->text = row->friend_name = player[1];
    row->Text_Friend_level->text = player[2];
    row->friend_level = read_int(player[2]).value_or(0);
    row->serv_number = read_int(player[4]).value_or(0);
    row->reputation = read_int(player[6]).value_or(0);
    show_player(row->friend_avatar_image, row->friend_ramka_image, row->Reputation_back, player[3], player[5],
                row->reputation);
    if (auto* card = node->get_in_children<Control_Panel>()) card->Target = Game_Control::GC->Panel_Another_Unit_Info;
    // The same list serves to find duplicates and to hide messages, so a player without a row here
    // isn't filtered out of the chat.
    Chat::CH->list_block_player.push_back(row);
}

OPERATIONS(Chat, M_BlockPlayerChat)

static bool read_blocked_players(const std::string& answer) {
    // A reference to the shared list, so rows added in this loop count at once: a player who comes
    // twice in one answer gets one row. Rows are only added here; a player missing from the answer
    // keeps his.
    auto& rows = Chat::CH->list_block_player;
    for (const Fields& player : records(split(answer, mark::dash), 7)) {
        const auto id = read_int(player[0]);
        const bool listed = std::ranges::any_of(rows, [&](auto& row) { return row && row->friend_id == id; });
        // Testing id first skips a record whose number can't be read.
        if (id && !listed) add_row(player, *id);
    }
    // Once, after the whole list is in, so that messages already on screen from newly blocked
    // players disappear.
    Chat::CH->CheckChatBlockAndUnblockMessage();
    return true;
}

// The load at the start of the game. It shares its reader with LoadBlockPlayers(), which repeats
// the request during play.
Task<> LoadData::LoadBlockedPlayers() {
    return start_up_load(32, ServerUrls::StatGetUrl, session_form("m_loadBlockPlayers"), read_blocked_players,
                         {.waits_after_failure = false, .players_words = true});
}

// If the request fails, the list and the scroll position stay as they were.
Task<> Chat::LoadBlockPlayers() {
    const Reply reply =
        co_await post_quietly(ServerUrls::StatGetUrl, session_form("m_loadBlockPlayers"), {.players_words = true});
    if (!reply) co_return;
    read_blocked_players(reply.text);
    Game_Control::GC->Scroll_View_Chat_Global->scroll->position.y = 0;
}

void Chat::M_BlockPlayerChat() {
    // Only a private chat has a partner, whose number is in SelectedPrivateId; in the other
    // channels the press does nothing.
    if (!Control_Panel::ignores_presses() && CurrentChat == private_chat) start(BlockPlayer());
}

Task<> Chat::BlockPlayer() {
    const Blocked blocked;
    // The partner's number is put into the form before the wait and before DeleteChat() closes his
    // chat.
    const Form form = session_form("m_blockPlayerChatNew", {{"targetID", SelectedPrivateId}}).add("isLocal", 0);
    const Reply reply = co_await post(ServerUrls::StatSetUrl, form);
    if (!reply) co_return;
    DeleteChat();
    // The row is not made here: the list is asked for again, and the answer brings the name, level
    // and look that it needs. This runs on its own, so the panel closes without waiting for it.
    start(LoadBlockPlayers());
    Control_Panel::close_around(Text_Accept_Block_Chat);
}

// The last line that is shown stands on the main screen, too.
void Chat::CheckChatBlockAndUnblockMessage() {
    // News are judged by their kind alone, messages by their writer. A message with writer 0 is
    // hidden.
    const auto is_wanted = [&](const Chat_text_info& row) {
        if (row.type_notification) return shows_news(row.type_notification);
        const bool blocked = std::ranges::any_of(
            list_block_player, [&](auto& player) { return player && player->friend_id == row.writer_id; });
        return row.writer_id != 0 && !blocked;
    };
    // Each visible row overwrites the small chat's text, so the last one in screen order remains.
    // If none is visible, the old text stays.
    for (auto& row : array_Chat_global) {
        row->Father->show(is_wanted(*row));
        if (row->Father->shown())
            Text_miniChat->text = (row->type_notification ? row->Text_notification : row->Text_writer_message)->text;
    }
}
