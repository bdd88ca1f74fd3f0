// What the guild's leaders change: its rules, its sign and its name. And the last step before they dissolve it.
#include "engine/rich_text.h"
#include "engine/text.h"
#include "guild/guild.h"
#include "guild/guild_rules.h"
#include "menu/control_panel.h"
#include "menu/game_control.h"
#include "net/send_data.h"
#include "net/server_urls.h"

// Sends the leaders' changes to a guild's settings and name, and applies them here only after the
// server has accepted them. Settings wait in the _change fields, which the pickers fill, until
// ChangeGuildInfo sends them and copies them to the main ones. Renaming is a request of its own
// with its own price. The two Check methods send nothing and only switch buttons by what stands in
// the input fields.
OPERATIONS(Guild, CheckCanChangeNameGuild, m_ChangeGuildName, CheckGuildDismiss)
OPERATIONS(SendData, M_ChangeGuildInfo)

Task<> SendData::ChangeGuildInfo() {
    Guild& guild = *Guild::GLD;
    const Blocked blocked;
    const Pressed pressed(guild.Button_Accept_Guild_Change_Info);
    Form form = viewer_form("m_ChangeGuildInfo");
    // Shape 1 with colour 4 is sent as "14", the same form that founding uses.
    form.add("infoGuild", guild.Input_GuildInfoChange->text)
        .add("guild_flag_type",
             std::to_string(guild.guild_flag_type_change) + std::to_string(guild.guild_flag_color_change))
        .add("guild_flag_logo", guild.guild_flag_logo_change)
        .add("guild_requirement", guild.guild_requirement_change)
        .add("guild_language", guild.guild_language_change);
    const Reply reply = co_await post(ServerUrls::ViewerStatGetUrl, form, {.changes = true});
    if (reply) {
        // After a refusal this is skipped: the guild keeps its old look, the window stays open and
        // the choices remain pending.
        guild.guild_language = guild.guild_language_change;
        guild.guild_requirement = guild.guild_requirement_change;
        guild.guild_flag_type = guild.guild_flag_type_change;
        guild.guild_flag_color = guild.guild_flag_color_change;
        guild.guild_flag_logo = guild.guild_flag_logo_change;
        guild.GuildFlagRoot->picture = guild.GuildChangeFlag->picture;
        guild.GuildLogoRoot->picture = guild.GuildChangeLogo->picture;
        guild.show_description(with_plain_tags(guild.Input_GuildInfoChange->text));
        Control_Panel::close_around(guild.Button_Accept_Guild_Change_Info);
    }
    co_await seconds(0.2);
}

static Task<> rename_guild(Guild& guild) {
    const Blocked blocked;
    // Copied before the wait, so the name stored afterwards is the one that was sent, even if the
    // input field has changed since.
    const std::string name = guild.Input_Change_NameGuild->text;
    const Form form = session_form("m_ChangeGuildName").add("nameGuild", name);
    const Reply reply = co_await post(ServerUrls::StatSetUrl, form);
    if (reply) {
        guild.guild_name = with_plain_tags(name);
        guild.show_progress();
        // Unlike founding, this reads no number of crystals from the answer and passes on the
        // price alone.
        Game_Control::GC->spend_crystals(renaming_price);
        Control_Panel::close_around(guild.Button_Change_NameGuild);
    }
    co_await seconds(0.2);
}

void Guild::m_ChangeGuildName() {
    if (!Control_Panel::ignores_presses()) start(rename_guild(*this));
}

void Guild::CheckCanChangeNameGuild() {
    const bool fits = fits_guild_name(length_in_units(Input_Change_NameGuild->text));
    enable(Button_Change_NameGuild, fits && Game_Control::Crystals >= renaming_price);
}

void Guild::CheckGuildDismiss() {
    // guild_name is kept in the form that with_plain_tags gives, so the typed name has to go
    // through it too; otherwise a name with tags might not match.
    enable(Button_AcceptDismissGuild, with_plain_tags(Input_GuildInfoAcceptDismiss->text) == guild_name,
           Game_Control::GC->Button_red);
}
