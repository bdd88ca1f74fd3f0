#include "player/player_rows.h"

#include "net/load_data.h"
#include "net/server_urls.h"

static void open_profile(int player, int server, const char* list) {
    ServerUrls::SwitchAnotherServer(server);
    LoadData::LD->start(LoadData::LD->CheckAnotherPlayer(player, list));
}

void Player_Arena::ShowPlayer_From_Arena() { open_profile(Player_Id, serv_number, "arena"); }
void Player_Leaders::ShowPlayer_From_Leaders() { open_profile(Player_Id, serv_number, "leaders"); }

OPERATIONS(Player_Arena, ShowPlayer_From_Arena)
OPERATIONS(Player_Leaders, ShowPlayer_From_Leaders)
