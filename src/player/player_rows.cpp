/*
 * Opens the profile panel for a player tapped in a row. What the row already knows is copied at
 * once, and the rest is requested through CheckAnotherPlayer. Rows of the arena and of the leaders
 * go through the same template.
 */
#include "player/player_rows.h"

#include "chat/chat_text_info.h"
#include "engine/words.h"
#include "mail/mail.h"
#include "menu/game_control.h"
#include "net/load_data.h"
#include "net/server_urls.h"
#include "player/player_look.h"
#include "start/bundle_holder.h"

void open_profile(const PlayerInRow& player, const std::string& list) {
    const Game_Control& menu = *Game_Control::GC;
    ServerUrls::SwitchAnotherServer(player.server);
    menu.Another_Player_Avatar->picture = player.avatar->picture;
    menu.Another_Player_Ramka->picture = player.frame->picture;
    menu.Text_Another_Player_Id->text = "<#FFCA61>Id:<#ffff> " + std::to_string(player.id);
    menu.Text_Another_Player_Server->text = localized("CurrentServer", player.server);
    menu.Text_Account_Player_Name->text = player.name;
    menu.Text_Another_Player_Level->text = std::to_string(player.level);

    // Badge and background share the row's colour, and with it the strength of the reputation, but
    // the background has a picture of its own, chosen by the sign.
    const Ref<Node> badge = menu.Reputation_back_Another_Player, back = menu.BackgroundReputation_AnotherPlayer;
    badge->picture = player.reputation_back->picture;
    badge->colour = back->colour = player.reputation_back->colour;
    back->picture = reputation_background(player.reputation);
    // Mail and chat both take this player as their target, even if his profile then fails to load.
    Mail::SelectedTargetMailID = Chat_text_info::selected_player_id = player.id;
    LoadData::LD->start(LoadData::LD->CheckAnotherPlayer(player.id, list));
}

// Rows of both kinds have the same members.
static void open_profile_of(const auto& row) {
    // Both kinds pass "arena", which is none of the lists that OtherPlayer treats specially, so
    // the relation decides about the friend buttons.
    open_profile({row.Player_Id, row.Player_Level, row.serv_number, row.reputation, row.Text_Name->text,
                  row.Player_Avatar, row.Player_Ramka, row.Reputation_back},
                 "arena");
}
void Player_Arena::ShowPlayer_From_Arena() { open_profile_of(*this); }
void Player_Leaders::ShowPlayer_From_Leaders() { open_profile_of(*this); }

OPERATIONS(Player_Arena, ShowPlayer_From_Arena)
OPERATIONS(Player_Leaders, ShowPlayer_From_Leaders)
