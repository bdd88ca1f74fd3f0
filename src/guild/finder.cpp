// The guilds that a player without one can join: those that the server proposes, or those that he has searched for.
#include "engine/text.h"
#include "engine/words.h"
#include "guild/guild.h"
#include "guild/guild_search.h"
#include "menu/game_control.h"
#include "net/load_data.h"
#include "net/send_data.h"
#include "net/server_urls.h"
#include "net/take_fields.h"

OPERATIONS(Guild, m_SearchGuild)
OPERATIONS(GuildSearch, SelectGuild)

bool GuildSearch::fill(const Fields& guild) {
    // The four numbers are read before a node is touched, so a record that can't be read leaves
    // the row's texts and pictures as they were. The other places, 1 to 4 and 8, are used as text.
    int flag = 0, emblem = 0, needed_level = 0;
    if (!take_fields(guild, {{0, id_guild}, {5, flag}, {6, emblem}, {7, needed_level}})) return false;
    TextName->text = guild[1];
    TextLevelGuild->text = localized("guild_level", guild[2]);
    TextMembers->text = formatted("<#FFDB64>{0}<#FFFFFF>/{1}", guild[3], guild[4]);
    TextLanguage->text = localized("guild_language_" + std::string(guild[8]));
    Guild::GLD->show_sign(Guild_Flag, Guild_Logo, flag, emblem);
    // A needed level of 0 means that the guild takes nobody. At player level 5, a needed level of
    // 10 gives too_low, 0 gives closed, and 5 gives neither.
    const bool too_low = Game_Control::Player_Level < needed_level, closed = needed_level == 0;
    // The text and the join button exclude each other: a row shows either why he can't join or the
    // way to do it.
    TextNeedLevel->show(too_low || closed);
    Button_Join_Guild->show(!too_low && !closed);
    TextNeedLevel->text = too_low ? localized("guild_needLevel", needed_level) : localized("guild_not_recruiting");
    return true;
}

void GuildSearch::SelectGuild() {
    // Row and button are noted before the request starts, so that they are known by the time the
    // answer comes.
    SelectedJoinGuild = this;
    Selected_Button_Join_Guild_Image = Button_Join_Guild;
    SendData::SD->start(SendData::SD->JoinGuild(id_guild));
}

void LoadData::ShowSearchGuildInfo(const std::string& dataLoad) {
    const Guild& guild = *Guild::GLD;
    guild.Panel_Find_Guild->show();
    const auto& rows = Game_Control::GC->GuildSearchArray;
    auto row = rows.begin();
    // An answer without the boxed dot is taken whole as the list.
    const Fields fields = split(after_first(dataLoad, mark::boxed_dot).value_or(dataLoad), mark::dash);
    // Nine fields make one guild. The row moves on after a successful fill, so an unreadable guild
    // leaves no gap: the next one gets the same row. Guilds beyond the last row are dropped.
    for (const Fields& found : records(fields, 9))
        if (row != rows.end() && (**row).fill(found)) (**row++).GuildSearchGO->show();
    // Rows left over from a longer list before this one would otherwise still show their old
    // guilds.
    for (; row != rows.end(); ++row) (**row).GuildSearchGO->hide();
    guild.Scroll_View_Find_Guild->opacity = 1;
    if (guild.needSmothSearch) guild.Scroll_View_Find_Guild->play();
}

static Task<> search_guilds() {
    const Blocked blocked;
    const Guild& guild = *Guild::GLD;
    const Form form = viewer_form("m_searchGuild").add("targetGuild", guild.Input_GuildSearch->text);
    const Reply reply = co_await post(ServerUrls::ViewerStatGetUrl, form, {.players_words = true});
    if (reply) {
        LoadData::LD->ShowSearchGuildInfo(reply.text);
        guild.Button_CloseSearchGuild->show();
        guild.Button_RefreshGuilds->hide();
    }
    // Blocked lives until the coroutine ends, so this wait prolongs it by 0.2 seconds, after a
    // failed request too.
    co_await seconds(0.2);
}

void Guild::m_SearchGuild() {
    // An empty field sends no request and leaves the list as it is.
    if (!Input_GuildSearch->text.empty()) start(search_guilds());
}
