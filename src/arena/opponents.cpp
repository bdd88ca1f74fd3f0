// Whom the player can attack in the arena.
#include "battle/results/return_from_battle.h"
#include "engine/text.h"
#include "formations/formations.h"
#include "menu/filling.h"
#include "menu/game_control.h"
#include "menu/int_to_text.h"
#include "net/load_data.h"
#include "net/send_data.h"
#include "net/server_urls.h"
#include "net/take_fields.h"
#include "player/energy_control.h"
#include "player/player_look.h"
#include "player/player_rows.h"

OPERATIONS(SendData, M_RefreshEnemy)
OPERATIONS(Player_Arena, SetupAttack)

namespace {

// False when a number is missing.
bool show_opponent(const Fields& player, Player_Arena& row) {
    int place = 0;
    if (!take_fields(player, {{0, row.Player_Id}, {1, place}, {3, row.Player_Level}, {7, row.reputation}}))
        return false;
    row.serv_number = ServerUrls::ActiveServer;
    // The place is shown as an icon or a text in the row, which gets the three icons for the top
    // places.
    show_place(place, {row.Top_1, row.Top_2, row.Top_3}, row.Text_Arena_Place);
    row.Text_Power->text = IntToText::CheckNumber(player[2]);
    row.Text_Level->text = player[3];
    row.Text_Name->text = player[5];
    show_player(row.Player_Avatar, row.Player_Ramka, row.Reputation_back, player[4], player[6], row.reputation);
    return true;
}

void show_opponents(const std::string& answer) {
    const auto& rows = Game_Control::GC->Arena_Select_Enemy;
    for (std::size_t place = 0; const Fields& player : records(split(answer, mark::dash), 8)) {
        const Ref<Player_Arena> row = at(rows, place++);
        // The place has already moved on here, so each opponent keeps the row of his index. An
        // empty id leaves that row as it is, while an id of 0 or a missing number hides it.
        if (!row || player[0].empty()) continue;
        row->Father->show(player[0] != "0" && show_opponent(player, *row));
    }
}

// New ones change nothing of the player's: when they don't come, they are asked for once more, and the old ones stay.
Task<> refresh_opponents(Ask* ask) {
    const Filling filling(list_of(Game_Control::GC->Arena_Select_Enemy));
    const Form form = session_form("m_refreshEnemy_New");
    const RequestOptions options{.limit_seconds = return_limit, .players_words = true, .changes = false};
    Reply reply = co_await post_quietly(ServerUrls::StatSetUrl, form, options);
    // Only a request that got no answer is repeated; one that arrived but was refused is not. The
    // first try is quiet in either case, and ask decides how the second is made.
    if (!reply.arrived) reply = co_await ask(ServerUrls::StatSetUrl, form, options);
    if (!reply) co_return;
    show_opponents(reply.text);
    // The very first list doesn't put the refresh button to rest; each later one does. The flag is
    // cleared here, after the rows are filled, so a failed request doesn't use up the first time.
    if (!std::exchange(LoadData::firstOpenArena, false)) EnergyControl::EC->rest_refresh_button();
}

}  // namespace

Task<> SendData::RefreshEnemy() {
    // Input stays blocked through both tries, unlike in the quiet version.
    const Blocked blocked;
    co_await refresh_opponents(post);
}
Task<> SendData::RefreshEnemyQuietly() { return refresh_opponents(post_quietly); }

void Player_Arena::SetupAttack() {
    // The choice is stored first, so whatever the setup reads from it is already this row's
    // player.
    SelectedEnemy_ID = Player_Id;
    Game_Control::GC->ArenaSetupAttack();
}
