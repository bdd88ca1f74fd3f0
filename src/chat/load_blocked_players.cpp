// The players whose chat messages the player doesn't want to see.
#include "chat/chat.h"
#include "engine/numbers.h"
#include "engine/text.h"
#include "menu/control_panel.h"
#include "menu/game_control.h"
#include "net/load_data.h"
#include "net/server_urls.h"
#include "player/friend_info.h"
#include "player/player_look.h"

// Texts go onto the row just as they came, while a level, server number or reputation that can't
// be read becomes 0. The row joins the list last, once it is filled, so what stands in the list
// has an identifier to be compared with.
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
    Chat::CH->list_block_player.push_back(row);
}

static bool read_blocked_players(const std::string& answer) {
    auto& rows = Chat::CH->list_block_player;
    for (const Fields& player : records(split(answer, mark::dash), 7)) {
        // A record whose identifier is no number stays empty here and is skipped, while the
        // records after it are still read.
        const auto id = read_int(player[0]);
        // add_row lengthens this list during the loop, so a player who stands twice in one answer,
        // or was there from an earlier load, gets one row.
        const bool listed = std::ranges::any_of(rows, [&](auto& row) { return row && row->friend_id == id; });
        if (id && !listed) add_row(player, *id);
    }
    return true;
}

Task<> LoadData::LoadBlockedPlayers() {
    return start_up_load(32, ServerUrls::StatGetUrl, session_form("m_loadBlockPlayers"), read_blocked_players,
                         {.waits_after_failure = false, .players_words = true});
}
