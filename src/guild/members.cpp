// The members of the player's guild, the highest ranks first, and what their leaders do with them.
#include "engine/text.h"
#include "engine/words.h"
#include "guild/guild.h"
#include "guild/guild_rules.h"
#include "menu/control_panel.h"
#include "menu/filling.h"
#include "menu/game_control.h"
#include "net/load_data.h"
#include "net/server_urls.h"
#include "net/take_fields.h"
#include "player/friend_info.h"
#include "player/player_look.h"

// Loads the guild's members into a fixed set of rows and sends the leaders' orders about the
// selected one. LoadMembersGuild posts the request, ParseGuildMembers parts the player's own rank
// from the records, and show_member fills a row from each. An order goes through rule_member,
// which loads the list again instead of editing rows. The player's rank has to be stored before
// rows are filled, because show_rank compares it with each member's.
MEMBERS(Guild, array_MembersGuild)
OPERATIONS(Guild, m_KickMember, m_UpMember, m_DownMember, m_NewLeader)

namespace {

struct GuildMember {
    int id = 0, rank = 0, level = 0, server = 0, seconds_away = 0, reputation = 0;
    Decimal earned = {};
    Fields told;  // his name is field 2, his avatar 4, and its frame 7
};

// Cuts the answer into records of ten fields. A record whose numbers can't be read is skipped, and
// the others still count.
std::vector<GuildMember> read_members(std::string_view answer) {
    std::vector<GuildMember> members;
    for (const Fields& told : records(split(answer, mark::dash), 10)) {
        GuildMember one;
        if (!take_fields(told, {{0, one.id},
                                {1, one.rank},
                                {3, one.level},
                                {5, one.server},
                                {6, one.seconds_away},
                                {8, one.earned},
                                {9, one.reputation}}))
            continue;
        one.told = told;
        members.push_back(std::move(one));
    }
    // Within a rank, whoever was away for the shortest time comes first, and ties keep the
    // server's order. ParseGuildMembers relies on this sorting when it looks for the leader in the
    // first place.
    std::ranges::stable_sort(members, [](const GuildMember& a, const GuildMember& b) {
        return a.rank != b.rank ? a.rank > b.rank : a.seconds_away < b.seconds_away;
    });
    return members;
}

// It tells the rank, and opens the window of those whom the player may rule.
void show_rank(const Guild& guild, Ref<Node> button, int rank) {
    const bool plain = rank == plain_member;
    // The badge of a plain member appears only to officers and above; that of any other rank is
    // there for everyone.
    button->image_on = !plain || guild.player_rights >= officer;
    // The player must outrank the member. The maximum lifts a rank below plain_member up to it, so
    // a player of plain rank can't open anybody's window, and the leader's badge never takes
    // touches.
    button->takes_touches = rank < guild_leader && guild.player_rights > std::max<int>(rank, plain_member);
    button->picture = rank == guild_leader ? guild.Leader_sprite
                      : rank == officer    ? guild.Admin_sprite
                                           : guild.soldier_sprite;
}

void show_member(const Guild& guild, Friend_info& row, const GuildMember& member) {
    row.friend_id = member.id;
    row.guild_rights = member.rank;
    row.friend_level = member.level;
    row.serv_number = member.server;
    row.time_online = member.seconds_away;
    row.reputation = member.reputation;
    row.friend_name = row.Text_Friend_Name->text = member.told[2];
    row.Text_Friend_level->text = std::to_string(member.level);
    row.Text_expedit_stat->text = formatted("{0}", member.earned);
    row.show_presence();
    show_player(row.friend_avatar_image, row.friend_ramka_image, row.Reputation_back, member.told[4], member.told[7],
                member.reputation);
    show_rank(guild, row.Member_right_button, member.rank);
    // There is a single light for the whole list, so it is moved behind the row that holds the
    // player's own id.
    if (member.id != Game_Control::Player_ID) return;
    const Ref<Node> light = Game_Control::GC->light_guild_player;
    light->show();
    lay_behind(light, row.node());
}

// What was open of a member may no longer be true.
void close_member_windows(const Guild& guild) {
    for (auto& window : {guild.Panel_Confirm_kick, guild.Panel_Confirm_leader, guild.Panel_ControlPlayer})
        Control_Panel::close_around(window);
}

// Whatever the server says to it, the list shows how things are.
Task<> rule_member(Guild& guild, const char* method, int Guild::*told = nullptr) {
    const Blocked blocked;
    // The member's id is read before the first wait, so selecting another row later doesn't change
    // whom the order concerns.
    const Form form = viewer_form(method).add("targetMember", guild.SelectedMember->friend_id);
    const Reply reply = co_await post(ServerUrls::ViewerStatGetUrl, form, {.changes = true});
    // Only m_KickMember passes a field, current_player, which then takes its new value from the
    // start of the answer. For the other orders it is null and the answer's text isn't read.
    if (reply && told && take_fields({reply.text}, {{0, guild.*told}})) guild.show_progress();
    if (reply.arrived) guild.start(LoadData::LD->LoadMembersGuild());
    co_await seconds(0.2);
}

}  // namespace

Task<> LoadData::LoadMembersGuild() {
    const Blocked blocked;
    const Filling filling(list_of(Guild::GLD->array_MembersGuild));
    const Reply reply =
        co_await post(ServerUrls::ViewerStatGetUrl, viewer_form("m_getMembersguild"), {.players_words = true});
    if (reply) ParseGuildMembers(reply.text);
    if (reply.text == "Error 127") Guild::GLD->close();  // the player isn't one of them any more
    co_await seconds(0.2);
}

void LoadData::ParseGuildMembers(const std::string& answer) {
    Guild& guild = *Guild::GLD;
    // The player's own rank stands before the double line and the records after it. If the rank
    // can't be read, the rows, the light and the open windows stay as they were.
    const std::string_view own_rank = before_last(answer, mark::double_line).value_or("");
    if (!take_fields({own_rank}, {{0, guild.player_rights}})) return;
    const auto members = read_members(after_first(answer, mark::double_line).value_or(""));
    // Counted over the whole answer, so officers for whom no row is left are included.
    guild.haveAdmin = static_cast<int>(std::ranges::count(members, int(officer), &GuildMember::rank));
    // Hidden first, because show_member brings it back only when the player is in one of the
    // filled rows.
    Game_Control::GC->light_guild_player->hide();
    // Rows are used again at each load: with 3 members and 10 rows, the first 3 are filled and the
    // other 7 hidden. Members beyond the last row aren't shown.
    for (std::size_t place = 0; auto& row : guild.array_MembersGuild) {
        const bool filled = place < members.size();
        row->node()->show(filled);
        if (filled) show_member(guild, *row, members[place++]);
    }
    if (!members.empty() && members[0].rank == guild_leader)
        guild.Text_RootLeaderGuild->text = localized("guild_leader", members[0].told[2]);
    close_member_windows(guild);
}

void Guild::m_KickMember() {
    if (!Control_Panel::ignores_presses()) start(rule_member(*this, "m_kickMember", &Guild::current_player));
}
void Guild::m_UpMember() {
    if (!Control_Panel::ignores_presses()) start(rule_member(*this, "m_upMember"));
}
void Guild::m_DownMember() {
    if (!Control_Panel::ignores_presses()) start(rule_member(*this, "m_downMember"));
}
void Guild::m_NewLeader() {
    if (!Control_Panel::ignores_presses()) start(rule_member(*this, "m_newLeader"));
}
