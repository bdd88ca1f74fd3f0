// The best guilds, and what has happened in the player's own.
#include "chat/relative_time.h"
#include "engine/numbers.h"
#include "engine/text.h"
#include "engine/words.h"
#include "guild/guild.h"
#include "menu/filling.h"
#include "menu/game_control.h"
#include "net/request.h"
#include "net/server_urls.h"
#include "net/take_fields.h"
#include "player/player_look.h"

namespace {

// Fields 0 to 3 are name, flag, emblem and the value shown beside the name. Without a name or with
// unreadable numbers the row isn't touched, and false tells the caller that it is still free.
bool show_guild(const Guild& guild, const Fields& told, Guild_Leader& row) {
    int flag = 0, emblem = 0;
    if (told[0].empty() || !take_fields(told, {{1, flag}, {2, emblem}})) return false;
    row.Text_Name->text = told[0];
    row.Text_leader_value->text = told[3];
    guild.show_sign(row.Guild_Flag, row.Guild_Logo, flag, emblem);
    return true;
}

// The place of the player's guild; 0 when it isn't among them.
int show_guilds(const Guild& guild, const Fields& board) {
    int own_place = 0, place = 0;
    const auto& rows = guild.Array_Guild_Leader;
    // Field 0 of the board stands before the records and is read by GetLeader_Guild(), so the
    // records of five begin at field 1.
    for (const Fields& told : records(board, 5, 1)) {
        if (place == std::ssize(rows)) break;
        // A refused record uses up no row: if the second of three is refused, the third goes to
        // row 2 and counts as place 2.
        if (!show_guild(guild, told, *rows[place])) continue;
        rows[place++]->node()->show();
        // The place has already been moved on here, so it counts from 1, and 0 stays free for "not
        // among them".
        if (told[4] == std::to_string(guild.guild_id)) own_place = place;
    }
    // Rows left over from a longer board would otherwise stay in sight.
    for (; place < std::ssize(rows); ++place) rows[place]->node()->hide();
    return own_place;
}

void show_own_guild(const Guild& guild, int place) {
    guild.Own_guild->show();
    guild.Text_leader_guild_name_my->text = guild.guild_name;
    guild.Text_leader_guild_value_my->text = std::to_string(guild.level);
    guild.Guild_Flag_my->picture = guild.GuildFlagRoot->picture;
    guild.Guild_Logo_my->picture = guild.GuildLogoRoot->picture;
    const Ref<Node> number = guild.Text_PlaceInLeader_Guild_my;
    show_place(place,
               {guild.Top_1_Icon_myplace_leader_guild_my, guild.Top_2_Icon_myplace_leader_guild_my,
                guild.Top_3_Icon_myplace_leader_guild_my},
               number);
    if (place > 0) return;
    number->show();
    number->text = "50+";
}

// The rows are taken by value, so that the coroutine holds its own list while it waits. One row
// begins to appear per frame, from the top down.
Task<> reveal_guilds(std::vector<Ref<Guild_Leader>> rows) {
    for (auto& row : rows) {
        row->alpha_anim->play();
        co_await end_of_frame();
    }
}

}  // namespace

Task<> Guild::GetLeader_Guild() {
    // Both objects last until the coroutine ends, whichever return it takes, and so cover the
    // whole wait for the reply.
    const Blocked blocked;
    const Filling filling(Scroll_Leader_Guild);
    const Reply reply =
        co_await post(ServerUrls::ViewerStatGetUrl, viewer_form("m_GetLeader_Guild"), {.players_words = true});
    if (!reply) co_return;
    const Fields board = split(reply.text, mark::dash);
    const int place = show_guilds(*this, board), told_place = read_int(board[0]).value_or(0);
    // The place found in the list goes first. The place told in field 0 counts only when the guild
    // isn't listed and only up to 3: a told 2 is shown as 2, while 57 or a negative number becomes
    // 0 and is shown as "50+".
    show_own_guild(*this, place || told_place > 3 ? place : std::max(told_place, 0));
    start(Game_Control::RefreshScroll(Scroll_Leader_Guild));
    // The flag is used up here, so the rows appear one by one only the first time after it was
    // set; otherwise they are made visible at once.
    if (std::exchange(Game_Control::block_alpha_leader, false)) {
        start(reveal_guilds(Array_Guild_Leader));
    } else {
        for (auto& row : Array_Guild_Leader) row->CV->opacity = 1;
    }
}

Task<> Guild::GetHistoryGuild() {
    const Blocked blocked;
    const Filling filling(Scroll_History_Guild);
    const Form form = viewer_form("m_GetHistoryGuild").add("targetGuild", guild_id);
    const Reply reply = co_await post(ServerUrls::ViewerStatGetUrl, form, {.players_words = true});
    if (!reply) co_return;
    Scroll_History_Guild->show();
    std::size_t place = 0;
    for (const Fields& event : records(split(reply.text, mark::dash), 3)) {
        const Ref<Node> time = at(Text_History_Guild, place), text = at(Text_History_Guild_text, place);
        // An event without a time, or one for which no line is left, is passed over, and the place
        // moves on only for events that are shown, so no gaps arise. Text_History_Guild_text has
        // to be as long as Text_History_Guild, for only the latter is checked.
        if (event[0].empty() || !time) continue;
        time->show();
        time->text = UnixRelativeTime::ToRelative(std::string(event[0]));
        // The second field picks the sentence and the third is put into it: a 3 takes the text
        // "history_guild_3".
        text->text = localized("history_guild_" + std::string(event[1]), event[2]);
        ++place;
    }
}
