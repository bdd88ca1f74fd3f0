// The player's past arena battles: against whom, how they ended, and what became of his place.
#include "arena/history_arena.h"
#include "engine/words.h"
#include "menu/elapsed_time.h"
#include "menu/filling.h"
#include "menu/game_control.h"
#include "net/load_data.h"
#include "net/server_urls.h"
#include "net/take_fields.h"
#include "player/player_look.h"
#include "player/player_rows.h"

OPERATIONS(LoadData, M_GetArenaHistory)

// False when a number is missing.
static bool show_battle(const Fields& battle, Player_Arena& row) {
    int age = 0, place_before = 0, place_after = 0;
    // The numbers are read before the texts and pictures are touched. The last one, timeRecord, is
    // what LoadBattleStats later sends to ask for this battle.
    if (!take_fields(battle, {{1, row.Player_Id},
                              {2, row.serv_number},
                              {4, row.Player_Level},
                              {7, row.reputation},
                              {8, age},
                              {9, place_before},
                              {10, place_after},
                              {12, row.timeRecord}}))
        return false;
    const Game_Control& menu = *Game_Control::GC;
    const bool attacked = battle[0] == "a";
    // Any other letter leaves the icon and the result text alone. Both matter beyond this row:
    // show_result takes the player's side from the icon and his success from the text's colour.
    if (attacked || battle[0] == "d") {
        row.icon_history_result->picture = attacked ? menu.icon_attack : menu.icon_armor;
        show_arena_result(row.Text_History_result, attacked, battle[11] == "1");
    }
    row.Text_Name->text = battle[3];
    row.Text_Level->text = battle[4];
    show_player(row.Player_Avatar, row.Player_Ramka, row.Reputation_back, battle[5], battle[6], row.reputation);
    row.Text_History_time->text = localized("ago", recent_time(age));
    row.Text_History_place_before->text = battle[9];
    row.Text_History_place_after->text = battle[10];
    // A smaller place is a better one: from 120 to 95 the arrow points up, from 95 to 120 down.
    row.Arrow_history_result->picture = place_after < place_before   ? menu.Arrow_History_up
                                        : place_after > place_before ? menu.Arrow_History_down
                                                                     : menu.Arrow_History_equal;
    row.Father->show();
    return true;
}

void LoadData::ParseArenaHistory(const std::string& answer) {
    const Game_Control& menu = *Game_Control::GC;
    bool any = false;
    for (int place = 0; const Fields& battle : records(split(answer, mark::dash), 13)) {
        // The place moves on for each record, even an empty one, so record and row keep the same
        // index; records beyond the last row are dropped.
        const Ref<Player_Arena> row = at(menu.Enemy_history, place++);
        // With |= show_battle runs for each filled record, while || would stop drawing after the
        // first success.
        if (row && !battle[0].empty()) any |= show_battle(battle, *row);
    }
    // The note also appears when there were records but none of them could be read.
    menu.Text_History_noRecords->show(!any);
}

Task<> LoadData::LoadArenaHistory() {
    Blocked blocked;
    // Hidden before the request, so a failed one doesn't claim that there are no battles; only
    // ParseArenaHistory can bring the note back.
    Game_Control::GC->Text_History_noRecords->hide();
    const Filling filling(list_of(Game_Control::GC->Enemy_history));
    const Reply reply =
        co_await post(ServerUrls::StatGetUrl, session_form("m_getArenaHistory_New"), {.players_words = true});
    if (reply) ParseArenaHistory(reply.text);
}
