// The boards of who hurt the world boss most: the current one and the one before it, and the player's own place.
#include "boss/bosses.h"
#include "engine/text.h"
#include "engine/words.h"
#include "menu/control_panel.h"
#include "menu/filling.h"
#include "menu/game_control.h"
#include "menu/int_to_text.h"
#include "net/load_data.h"
#include "net/server_urls.h"
#include "net/take_fields.h"
#include "player/player_look.h"
#include "player/player_rows.h"

namespace {

// False when that can't be read, or the player did no damage.
bool show_leader(const Fields& player, Player_Leaders& row) {
    // A record holds id, damage, name, level, avatar, frame and reputation, in that order.
    if (player[1] == "0" || !take_fields(player, {{0, row.Player_Id}, {3, row.Player_Level}, {6, row.reputation}}))
        return false;
    row.serv_number = ServerUrls::ActiveServer;
    row.Text_leader_value->text = IntToText::CheckNumber(player[1]);
    row.Text_Name->text = player[2];
    row.Text_Level->text = player[3];
    show_player(row.Player_Avatar, row.Player_Ramka, row.Reputation_back, player[4], player[5], row.reputation);
    return true;
}

void show_leaders(const Fields& board) {
    const Ref<Node> light = Bosses::BO->light_leader_bossGlobal;
    // Parks the light far outside the view, where it stays if the player is not among the leaders.
    light->position = {0, -5000};
    // The first three fields tell of the player himself: his place, his damage, and his damage to
    // the other boss. Leaders follow in groups of seven, so 17 fields make two leaders, the second
    // starting at field 10.
    const std::vector<Fields> players = records(board, 7, 3);
    for (std::size_t place = 0; auto& row : Game_Control::GC->Leader_GlobalBoss) {
        // Rows past the end of the board are hidden, as are those whose record show_leader turns
        // down.
        const bool filled = place < players.size() && show_leader(players[place], *row);
        row->Father->show(filled);
        // The test of filled matters, because a hidden row may still carry the player's id from
        // the board shown before.
        if (filled && row->Player_Id == Game_Control::Player_ID) lay_behind(light, row->Father, {216, 2.5f});
        ++place;
    }
}

// Below the board.
void show_own_row(const Bosses& boss, std::string_view place, std::string_view damage) {
    const Game_Control& menu = *Game_Control::GC;
    // Without damage the old place and value stay in the row; both callers of load_board then make
    // the row transparent.
    if (damage != "0") {
        show_place(
            read_int(place).value_or(0),
            {boss.Top_1_icon_placeBoss_Global, boss.Top_2_icon_placeBoss_Global, boss.Top_3_icon_placeBoss_Global},
            boss.Text_PlaceBossGlobal_root);
        boss.Text_leader_bossesGlobal_value->text = IntToText::CheckNumber(damage);
    }
    // The board tells only the player's place and damage, so his name, level and look are taken
    // from the menu.
    Player_Leaders& row = *boss.Player_LeaderBossGlobal_root;
    row.Player_Id = Game_Control::Player_ID;
    row.Player_Level = read_int(menu.Text_Player_Level->text).value_or(0);
    row.serv_number = ServerUrls::ActiveServer;
    row.reputation = menu.reputation;
    boss.Text_Name_root_bossesGlobal->text = menu.Text_Name_avatar_panel->text;
    boss.Text_Level_LeaderBossGlobal_root->text = menu.Text_Player_Level->text;
    show_player(boss.Player_AvatarBossGlobal_root, boss.Ramka_avatar_bossGlobal_root,
                boss.Reputation_back_BossesGlobal_level, Game_Control::Selected_Avatar, Game_Control::Selected_Frame,
                menu.reputation);
}

// An empty answer is an empty board, on which the player has no damage.
std::string_view own_damage(const Fields& board) { return board.size() > 1 ? board[1] : "0"; }

// Both boards are told alike. None when there was no answer.
Task<std::optional<std::string>> load_board(const char* method, bool current) {
    const Filling filling(Game_Control::GC->Scroll_Leader_Boss);
    const Reply reply = co_await post(ServerUrls::StatGetUrl, session_form(method), {.players_words = true});
    // Leaves before anything on the screen has changed, so the board shown before stays along with
    // its flag.
    if (!reply) co_return std::nullopt;
    const Bosses& boss = *Bosses::BO;
    boss.Text_boss_champ_today->show(current);
    boss.Text_boss_champ_before->show(!current);
    // SwitchBossLeaderGlobal decides by this which board to ask for next.
    Bosses::show_current_leader = current;
    co_await seconds(0.075);
    const Fields board = split(reply.text, mark::dash);
    show_leaders(board);
    Game_Control::GC->Scroll_Leader_Boss->show();
    show_own_row(boss, board[0], own_damage(board));
    boss.button_switch_boss_leader->show();
    // Hands back the whole text, which both callers split again to learn whether the player has
    // damage on this board.
    co_return reply.text;
}

// The player's own place, on the boss's screen.
Ref<Node> standing() { return Bosses::BO->Boss_place_Current->parent(); }

// Everything starts hidden or transparent, so that rows of an earlier visit don't show while the
// request runs. The smooth load then brings the board in.
bool open_board(Control_Panel&) {
    Bosses::BO->button_switch_boss_leader->hide();
    Game_Control::GC->Scroll_Leader_Boss->hide();  // an empty one tells that nobody has a place
    for (auto& row : Game_Control::GC->Leader_GlobalBoss) row->CG_Father->opacity = 0;
    Bosses::BO->LeaderBossGuild_root_player->opacity = 0;
    LoadData::LD->M_GetLeadersBossGlobalButtons(true);
    return true;
}
ENGINE_AT_START(panel_preparations()["Panel_Boss_leader"] = open_board;)

}  // namespace

void Bosses::show_standing(std::string_view place, std::string_view damage, std::string_view other_damage) {
    // Damage that can't be read counts as 0, and so as no rating.
    best_damage = Decimal::from(damage).value_or(0);
    const bool rated = !place.empty() && best_damage > 0;
    Text_NoRating->show(!rated);
    Boss_place_Current->show(rated);
    Smoke_boss_place_current->show(rated);
    // Without a place current_place keeps its old value. mark_own_place also looks at
    // Text_NoRating, so that old place gets no light.
    if (place.empty()) return;
    Text_PlaceCurrent->text = place;
    current_place = read_int(place).value_or(0);
    Text_DamageBossRoot->text =
        localized("BossDamageStatRoot", IntToText::CheckNumber(damage), IntToText::CheckNumber(other_damage));
}

void LoadData::M_GetLeadersBossGlobalPreview() { start(LoadGlobalBossPreview()); }
void LoadData::M_GetLeadersBossGlobalButtons(bool smooth) { start(LoadGlobalBossLeaderboard(smooth)); }

Task<> LoadData::LoadGlobalBossPreview() {
    Blocked blocked;
    const Filling filling(standing());
    const Reply reply = co_await post(ServerUrls::StatGetUrl, session_form("m_GetLeadersBossGlobalPreview"));
    if (!reply) co_return;
    Bosses& boss = *Bosses::BO;
    const Fields fields = split(reply.text, mark::dash);
    // The answer holds place, damage, damage to the other boss, place_reward and _get_reward.
    // Fields 1 and 2 are indexed only after take_fields has found the later ones; an answer that
    // is empty or can't be read shows the player as unrated.
    if (!fields[0].empty() && take_fields(fields, {{3, boss.place_reward}, {4, boss._get_reward}})) {
        boss.show_standing(fields[0], fields[1], fields[2]);
    } else {
        boss.show_standing("", "0", "0");
    }
    // Comes after the fields are taken, since reward_waits() depends on place_reward and
    // _get_reward.
    boss.Red_Point_Boss_Reward->show(boss.reward_waits());
    boss.Red_Point_Boss_Reward_Root->show(boss.reward_waits());
}

// Opening the panel passes true for smooth and the switch button passes false, which shows the
// rows without the fade.
Task<> LoadData::LoadGlobalBossLeaderboard(bool smooth) {
    Blocked blocked;
    const Filling filling(standing());  // the board tells it, too
    const auto answer = co_await load_board("m_getLeadersGlobalBoss", true);
    if (!answer) co_return;
    const Fields board = split(*answer, mark::dash);
    const bool rated = own_damage(board) != "0";
    // A place without damage is passed on as empty, so the player appears unrated even if the
    // board names a place.
    Bosses::BO->show_standing(rated ? board[0] : "", own_damage(board), at(board, 2));
    const Ref<Node> own_row = Bosses::BO->LeaderBossGuild_root_player;
    // On a smooth load the row stays transparent here, and play() below brings it in if the player
    // is rated.
    own_row->opacity = rated && !smooth;
    if (!smooth) co_return;
    if (rated) own_row->play();
    start(Game_Control::GC->SmoothShowBossGlobal());
}

Task<> Bosses::PreviousBossLeadersRoutine() {
    Blocked blocked;
    const auto answer = co_await load_board("m_getLeadersGlobalBoss_Before", false);
    // Sets only the row below the board. show_standing is not called, because the standing on the
    // boss's screen belongs to the current boss.
    if (answer) LeaderBossGuild_root_player->opacity = own_damage(split(*answer, mark::dash)) != "0";
}
