/*
 * Fills the champions' boards from one server answer for the chosen ranking. M_GetLeadersButtons
 * starts load, which posts the ranking, moves the mark to its button and hands the answer to show.
 * That cuts it into the player's own value, the leaders of the six other rankings and the rows of
 * the chosen one. No number keeps which ranking is shown: shown_ranking finds it from the button
 * that is the mark's parent, so the mark must move with the rows.
 */
#include "arena/champions.h"
#include "engine/text.h"
#include "menu/filling.h"
#include "menu/game_control.h"
#include "net/load_data.h"
#include "net/server_urls.h"
#include "net/take_fields.h"
#include "player/book_shares.h"
#include "player/player_look.h"
#include "player/player_rows.h"

OPERATIONS(Champions, M_GetLeadersButtons)

namespace {

// Collections are told as shares of the whole book.
std::string champion_value(std::string_view value, int ranking) {
    constexpr std::array books = {whole_book::artefacts, whole_book::heroes, whole_book::gems};
    constexpr int first_book = 4;
    // Rankings 4, 5 and 6 pick artefacts, heroes and gems. For 1 to 3 and 7 the index falls
    // outside the array, and the code counts on at giving 0 there, so the value stays as it came.
    const int whole = at(books, ranking - first_book);
    return whole ? share_of_book(value, whole) : std::string(value);
}

// False when a number is missing.
bool show_champion(const Fields& player, Player_Leaders& row, int ranking) {
    if (!take_fields(player, {{0, row.Player_Id}, {2, row.Player_Level}, {6, row.reputation}, {7, row.serv_number}}))
        return false;
    row.Text_Name->text = player[1];
    row.Text_Level->text = player[2];
    const std::string value = champion_value(player[4], ranking);
    row.Text_leader_value->text = value == "100,00%" ? "100%" : value;
    show_player(row.Player_Avatar, row.Player_Ramka, row.Reputation_back, player[3], player[5], row.reputation);
    row.Father->show();
    return true;
}

Task<> fade_in_champions() {
    co_await fade_in(Game_Control::GC->Leader_Top_Player, Game_Control::stopCorountineSmoothChampions);
}

}  // namespace

void LoadData::M_GetLeaders() {
    Champions& champions = *Champions::CHP;
    // With the mark on none of the buttons the ranking is 0, and nothing is loaded.
    if (const int ranking = champions.shown_ranking()) champions.M_GetLeadersButtons(ranking);
}

void Champions::M_GetLeadersButtons(int typeLeader) { start(load(typeLeader)); }

int Champions::shown_ranking() const {
    const auto button = std::ranges::find(Button_Leader, Read_status_image->parent());
    return button == Button_Leader.end() ? 0 : int(button - Button_Leader.begin()) + 1;
}

void Champions::mark_button(int ranking) const {
    // The count is raised before it is compared, so it starts at 1 like the rankings; only the
    // button of the shown one refuses touches.
    for (int other = 0; auto& button : Button_Leader) button->takes_touches = ++other != ranking;
    lay_behind(Read_status_image, at(Button_Leader, ranking - 1), {8, 0});
}

Task<> Champions::load(int ranking) {
    const Blocked blocked;
    const Filling filling(Scroll_Champions);
    const bool everywhere = Game_Control::GC->SelectedTabLeader != 1;
    Form form = session_form("m_getLeaders_0436", {{"typeLeader", ranking}});
    form.add("global", everywhere ? "1" : "0");
    const Reply reply = co_await post(ServerUrls::StatGetUrl, form, {.players_words = true});
    if (!reply) co_return;
    co_await seconds(0.075);
    // The mark moves only once an answer is there. After a failed request it still lies on the
    // ranking whose rows are on the screen.
    mark_button(ranking);
    show(reply.text, ranking);
    start(Game_Control::RefreshScroll(Scroll_Champions));
}

// "place—value ⌓ first places ⁐ rows"
void Champions::show(const std::string& answer, int ranking) const {
    // A missing separator isn't an error: without it the whole text counts as the part before it,
    // and the part after it is empty.
    const std::string_view head = before_first(answer, mark::close_up).value_or(answer);
    const Fields own = split(before_first(head, mark::segment).value_or(head), mark::dash);
    show_own(own, ranking);
    show_first_places(after_first(head, mark::segment).value_or(""), ranking);
    const int place = show_rows(after_first(answer, mark::close_up).value_or(""), ranking);
    show_place(place, {Top_1_Icon_myplace_leader, Top_2_Icon_myplace_leader, Top_3_Icon_myplace_leader},
               Text_player_myplace_leader);
    if (!place) {  // he isn't among those shown
        Text_player_myplace_leader->text = own[0];
        Text_player_myplace_leader->show();
    }
    const auto& rows = Game_Control::GC->Leader_Top_Player;
    // The flag is used up here, so one board fades in each time it is set; otherwise the rows get
    // full opacity at once.
    if (std::exchange(Game_Control::block_alpha_champions, false)) {
        LoadData::LD->start(fade_in_champions());
    } else {
        set_opacity(rows, 1);
    }
}

void Champions::show_own(const Fields& own, int ranking) const {
    const std::string_view value = own.size() > 1 ? own[1] : "";
    // In the campaign, ranking 1, a value of 1 still counts as not begun; elsewhere only 0 or
    // nothing does.
    const bool at_the_start = value.empty() || value == "0" || (ranking == 1 && value == "1");
    Text_player_leader_value->text = champion_value(value, ranking);
    Leader_player_root->show(!at_the_start);
}

// Where nobody has begun, the card stays as it is.
void Champions::show_first_places(std::string_view champions, int ranking) const {
    // When ranking 1 is shown the order is 3, 2, 4, 5, 6, 7; when 5 is shown it is 1, 2, 3, 4, 6,
    // 7. The place moves on even past a skipped player, or the later leaders would land on the
    // wrong cards.
    const auto others = other_rankings(ranking);
    for (std::size_t place = 0; const Fields& player : records(split(champions, mark::dash), 8)) {
        const int other = at(others, place++);
        const Ref<Player_Leaders> card = at(Top1stLeader, other - 1);
        if (card && !player[0].empty() && player[4] != "0") show_champion(player, *card, other);
    }
}

// Gives the player's own place, 0 when he isn't there.
int Champions::show_rows(std::string_view champions, int ranking) const {
    const auto& rows = Game_Control::GC->Leader_Top_Player;
    int used = 0, own_place = 0;
    light_Leader->hide();
    for (const Fields& player : records(split(champions, mark::dash), 8)) {
        const Ref<Player_Leaders> row = at(rows, used);
        // A player with a missing number doesn't use up his row: the next one overwrites it, so
        // the list has no gaps.
        if (!row || !show_champion(player, *row, ranking)) continue;
        // The first row is also the leader of this ranking, whom the answer's first places leave
        // out.
        if (++used == 1)
            if (const Ref<Player_Leaders> card = at(Top1stLeader, ranking - 1)) show_champion(player, *card, ranking);
        if (row->Player_Id != Game_Control::Player_ID) continue;
        own_place = used;
        // The light is for places from 4 on; the first three have icons, which show_place gets in
        // show.
        light_Leader->show(used > 3);
        if (used > 3) lay_behind(light_Leader, row->Father);
    }
    for (std::size_t free = used; free < rows.size(); ++free) rows[free]->Father->hide();
    return own_place;
}
