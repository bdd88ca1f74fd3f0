// Founding a guild, joining one, and the ways out.
#include "chat/guild_channel.h"
#include "engine/numbers.h"
#include "engine/text.h"
#include "guild/guild.h"
#include "guild/guild_rules.h"
#include "guild/guild_search.h"
#include "menu/control_panel.h"
#include "menu/game_control.h"
#include "net/error_list.h"
#include "net/load_data.h"
#include "net/send_data.h"
#include "net/server_urls.h"
#include "quests/quest_numbers.h"

// Sends the requests that found, join, leave or dissolve a guild, and brings the game into line
// with the answers. Founding and joining have the same aftermath: the guild's info is requested,
// its channel opened, the pause before expeditions begun and the achievement counted. Leaving and
// dissolving share leave_guild and differ only in the server's method and the button.
OPERATIONS(SendData, M_CreateGuild, M_ExitFromGuild, M_DissolveGuild)

namespace {

void count_guild() {
    Game_Control::GC->QuestCheckAchievement(achievement::guilds_joined, 1);
    Game_Control::GC->QuestCheckAchievementSort();
}

Task<> found_guild() {
    const Game_Control& menu = *Game_Control::GC;
    const Guild& guild = *Guild::GLD;
    const Blocked blocked;
    const Pressed pressed(menu.Button_Accept_Create_Guild);
    Form form = session_form("m_createguild");
    // Shape and colour go out as one string, so shape 2 with colour 7 is sent as "27". The pickers
    // keep both to a single digit, which makes the string unambiguous.
    form.add("nameguild", menu.Input_GuildNameCreate->text)
        .add("infoguild", menu.Input_GuildInfoCreate->text)
        .add("guild_flag_type", std::to_string(guild.guild_flag_type) + std::to_string(guild.guild_flag_color))
        .add("guild_flag_logo", guild.guild_flag_logo)
        .add("guild_requirement", guild.guild_requirement)
        .add("guild_language", guild.guild_language);
    const Reply reply = co_await post(ServerUrls::StatSetUrl, form);
    // A successful answer is a number of crystals, which spend_crystals gets along with the price.
    // Without a readable number the window stays open and nothing is counted.
    const auto crystals = reply ? read_int(reply.text) : std::nullopt;
    if (!crystals) co_return;
    menu.spend_crystals(founding_price, *crystals);
    Control_Panel::close_around(menu.Button_Accept_Create_Guild);
    open_guild_channel();
    Guild::GLD->wait_for_expeditions(expedition_pause);
    count_guild();
    LoadData::LD->M_GetGuildInfo(false);
}

// Out of the window that has asked for it, and of the settings beneath.
Task<> leave_guild(const char* method, Ref<Node> button) {
    const Blocked blocked;
    const Pressed pressed(button);
    const Reply reply = co_await post(ServerUrls::ViewerStatGetUrl, viewer_form(method), {.changes = true});
    Guild& guild = *Guild::GLD;
    if (reply.text == "Error 127") guild.close();
    if (reply) {
        // The old guild is forgotten before the info is loaded anew; the other way round, what has
        // just arrived would be wiped.
        guild.forget();
        for (auto& part : {button, guild.Panel_ChangeGuildInfo}) Control_Panel::close_around(part);
        co_await LoadData::LD->GetGuildInfo();
    }
    co_await seconds(0.2);
}

}  // namespace

void SendData::M_CreateGuild() {
    // The name is checked before the price. A bad name shows an error, while too few crystals
    // simply send nothing.
    if (!fits_guild_name(length_in_units(Game_Control::GC->Input_GuildNameCreate->text)))
        return ErrorList::CheckError("Error: 050");
    if (Game_Control::Crystals >= founding_price) start(found_guild());
}

static const char* const tell_of_joining = "m_joinGuildQuest";  // for the achievement

Task<> SendData::JoinGuild(int selectedGuild) {
    const Blocked blocked;
    const Pressed pressed(GuildSearch::Selected_Button_Join_Guild_Image);
    const Form form = viewer_form("m_joinguild").add("Selectedguild", selectedGuild);
    const Reply joined = co_await post(ServerUrls::ViewerStatGetUrl, form, {.changes = true});
    // When the answer is lost, the joining may still have gone through, so the server is told of
    // it for the achievement all the same.
    if (joined.lost) co_await ask(ServerUrls::StatSetUrl, session_form(tell_of_joining));  // refused if he isn't in
    if (!joined) co_return;
    LoadData::LD->M_GetGuildInfo(false);
    open_guild_channel();
    Guild::GLD->wait_for_expeditions(expedition_pause);
    // The achievement is counted here only when the server has accepted its own count. The guild
    // is already open to the player by then, whatever this answer says.
    const Reply counted = co_await post(ServerUrls::StatSetUrl, session_form(tell_of_joining));
    if (counted) count_guild();
}

void SendData::M_ExitFromGuild() { start(leave_guild("m_exitguild", Guild::GLD->Button_AcceptExitGuild)); }
void SendData::M_DissolveGuild() { start(leave_guild("m_dissolveGuild", Guild::GLD->Button_AcceptDismissGuild)); }
