// The best players of the arena, and the player's own place.
#include "arena/arena_reward.h"
#include "battle/results/return_from_battle.h"
#include "engine/numbers.h"
#include "engine/text.h"
#include "heroes/experience_table.h"
#include "menu/filling.h"
#include "menu/game_control.h"
#include "menu/int_to_text.h"
#include "net/load_data.h"
#include "net/send_data.h"
#include "net/server_urls.h"
#include "net/take_fields.h"
#include "player/player_look.h"
#include "player/player_rows.h"

namespace {

// While it is shown, the place stays as it was when the arena was opened.
void show_own_place(std::string_view place) {
    const Game_Control& menu = *Game_Control::GC;
    const bool placed = !place.empty();
    // If the arena was opened at place 40 and the player has since risen to 25, PositionTop stays
    // 40 while the text below says 25. The reward tiers go by PositionTop. A place that can't be
    // read as a number becomes 0.
    if (placed && !menu.My_Place_objects->shown()) Arena_reward::PositionTop = read_int(place).value_or(0);
    menu.My_Place_objects->show(placed);
    menu.Text_NoHave_Place->show(!placed);
    menu.Panel_Select_Enemy->show(placed);
    menu.Panel_costAttackArena->show(placed);
    if (!placed) return;
    show_place(Arena_reward::PositionTop, {menu.Top_1_Icon_myplace, menu.Top_2_Icon_myplace, menu.Top_3_Icon_myplace},
               menu.Text_Player_Arena_place);
    if (Arena_reward::PositionTop > 3) menu.Text_Player_Arena_place->text = place;  // even when it has moved
}

// False when a number is missing.
bool show_best_player(const Fields& player, Player_Arena& row) {
    int points = 0;
    if (!take_fields(player, {{0, row.Player_Id}, {2, row.Player_Level}, {4, points}, {7, row.reputation}}))
        return false;
    const Game_Control& menu = *Game_Control::GC;
    row.CV->opacity = 1;  // a battle may have begun while it was fading in
    // These records carry no server number, so the players are taken to be on the active one.
    row.serv_number = ServerUrls::ActiveServer;
    row.Text_Name->text = player[1];
    row.Text_Level->text = player[2];
    row.Text_Power->text = IntToText::CheckNumber(player[5]);
    show_player(row.Player_Avatar, row.Player_Ramka, row.Reputation_back, player[3], player[6], row.reputation);
    // When no rank is found for the points, the row keeps the picture it had.
    if (const auto rank = arena_rank(ExperienceTable::ET->Exp_Arena_Rank, points))
        row.Player_Rank->picture = menu.Arena_Ranks_Image[*rank];
    if (row.Player_Id == Game_Control::Player_ID) {
        // ParseArenaTop hides the light before the rows are filled, so it shows only if the player
        // is in this list.
        menu.light_Leader_Arena->show();
        lay_behind(menu.light_Leader_Arena, row.Father);
    }
    return true;
}

}  // namespace

void LoadData::M_GetArenaTop(bool smooth) {
    start(GetArenaTop(smooth));
    // The opponents are fetched along with the list until a first answer for them has come:
    // refresh_opponents clears the flag then, so after a failure the next opening asks again.
    if (firstOpenArena) SendData::SD->M_RefreshEnemy();
}

Task<> LoadData::GetArenaTop(bool smooth) {
    const Game_Control& menu = *Game_Control::GC;
    Blocked blocked;
    const Filling filling(menu.Content_Arena_Top);
    const Reply reply = co_await post(ServerUrls::StatGetUrl, session_form("m_getArenaTop_New"),
                                      {.limit_seconds = return_limit, .players_words = true});
    if (!reply) {  // whoever has a place can attack the opponents that are known
        // The note for having no place is the only sign used here, as the answer that would tell
        // the place is missing.
        const bool placed = !menu.Text_NoHave_Place->shown();
        for (const auto& part : {menu.Panel_Select_Enemy, menu.Panel_costAttackArena}) part->show(placed);
        co_return;
    }
    if (smooth) co_await seconds(0.075);
    ParseArenaTop(reply.text);
    if (smooth) start(Game_Control::GC->SmoothShowArena());
}

void LoadData::ParseArenaTop(const std::string& answer) {
    const Game_Control& menu = *Game_Control::GC;
    menu.light_Leader_Arena->hide();
    // The answer is the player's place, a segment mark, and then 8 fields for each of the best.
    // Without the mark both parts are empty, and he counts as having no place.
    show_own_place(before_last(answer, mark::segment).value_or(""));

    auto row = menu.Arena_Top_Player.begin();
    const Fields fields = split(after_first(answer, mark::segment).value_or(""), mark::dash);
    for (const Fields& player : records(fields, 8)) {
        if (row == menu.Arena_Top_Player.end()) break;
        // The row moves on only after a player was shown, so an empty or unreadable record leaves
        // no gap. The rows left over are hidden below, or they would keep players of an earlier
        // list.
        if (player[0].empty() || !show_best_player(player, **row)) continue;
        (**row++).Father->show();
    }
    for (; row != menu.Arena_Top_Player.end(); ++row) (**row).Father->hide();
    menu.Content_Arena_Top->show();
}
